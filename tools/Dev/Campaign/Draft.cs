using Veltrane.Dev.Campaign.Layouts;
using Veltrane.Dev.Checks;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Campaign;

/// <summary>Which cards of a field something may be put on.</summary>
public enum Zone
{
    Anywhere,

    /// <summary>Face up from the start.</summary>
    Open,
    Covered,

    /// <summary>Covered, and with cards beneath it: it turns in the middle of the game.</summary>
    Midway,

    /// <summary>With no card beneath it.</summary>
    Bottom,

    /// <summary>Covered, and with no card beneath it.</summary>
    Buried,
}

/// <summary>A level in the making, and the ways of putting something on its cards.</summary>
/// <param name="isIntroduction">
/// Open cards are taken first, since some guides only speak of what shows at the deal, and then those that come free early.
/// What must lie open is met upright.
/// </param>
public sealed class Draft(LevelGameData level, Dice dice, bool isIntroduction, int peer)
{
    /// <summary>The most cards that a player clears before an introduction begins, if it can be helped.</summary>
    private const int MostAboveALesson = 8;

    public LevelGameData Level => level;
    public Dice Dice => dice;
    public bool IsIntroduction => isIntroduction;

    /// <summary>See <see cref="LevelPlan.Peer"/>.</summary>
    public int Peer => peer;

    private List<OCardData> Cards => level.OpreationCardDatas;

    /// <summary>The harmonic mean of the number of open cards while the field is cleared. The fewer, the more draws a card costs.</summary>
    public float Breadth
    {
        get
        {
            const int Trials = 20;
            var beneath = Cards.ConvertAll(card =>
                Enumerable.Range(0, Cards.Count).Where(other => card.Covers(Cards[other])).ToList()
            );
            var (order, total) = (new Dice(0), 0f);
            for (var trial = 0; trial < Trials; trial++)
            {
                var covers = new int[Cards.Count];
                beneath.ForEach(cards => cards.ForEach(card => covers[card]++));
                for (var left = Enumerable.Range(0, Cards.Count).ToList(); left.Count > 0; )
                {
                    var open = left.FindAll(card => covers[card] == 0);
                    total += 1f / open.Count;
                    var taken = order.Pick(open);
                    left.Remove(taken);
                    beneath[taken].ForEach(card => covers[card]--);
                }
            }
            return Trials * Cards.Count / total;
        }
    }

    /// <summary>Lays more cards just where the shape has them, clear of the others, with the topmost at a depth.</summary>
    public List<OCardData> Add(Shape shape, int depth = 0)
    {
        var added = Field.CardsOf(shape);
        Field.Settle(added);
        added.ForEach(card => card.CurTransform._position.Z += depth);
        Cards.AddRange(added);
        Field.Number(Cards);
        return added;
    }

    /// <summary>This and those that follow return how many they could place.</summary>
    public int Put(AdditionalEffectID effect, int count, Zone zone = Zone.Anywhere, string? parameters = null) =>
        Change(count, zone, card => (card.AdditionalEffectID, card.additionalEffectParams) = (effect, parameters));

    public int Add(ScenePropsType prop, string? parameters, Vector3 at)
    {
        level.ScenePropsData.Add(
            new()
            {
                ScenePropsId = prop,
                ScenePropsParams = parameters,
                Pos = at,
            }
        );
        return 1;
    }

    /// <summary>A skill card lies face up, as its back looks like any other.</summary>
    public int Replace(int count, Zone zone, params ECardType[] kinds) =>
        Change(
            count,
            zone,
            card =>
            {
                card.CardID = dice.Pick(kinds);
                card.IsOpen = LevelRules.IsSkill(card);
            }
        );

    /// <summary>Only on covered cards, whose backs are seen.</summary>
    public int HideSurprises(int count) => Change(count, Zone.Covered, card => card.CardBackId = ECardBackID.Jingxi);

    public int Enlarge(int count)
    {
        var enlarged = Change(count, Zone.Anywhere, card => card.IsBig = true, HasRoomToGrow);
        Field.Settle(Cards);
        return enlarged;
    }

    /// <summary>Neither of a key and a lock lies beneath another, so all of them can be reached.</summary>
    public int PutKeysAndLocks(int pairs)
    {
        List<OCardData> chosen = [];
        foreach (var card in Candidates(Zone.Anywhere))
        {
            if (chosen.Count < 2 * pairs && !chosen.Exists(other => IsBeneath(card, other) || IsBeneath(other, card)))
                chosen.Add(card);
        }
        var placed = chosen.Count / 2;
        foreach (var (index, card) in chosen.Take(2 * placed).OrderBy(Field.Depth).Index())
            card.AdditionalEffectID = index < placed ? AdditionalEffectID.LockCard : AdditionalEffectID.KeyCard;
        return placed;
    }

    /// <summary>
    /// Puts an effect that lives on the cards cleared after its own has turned where the most are left. A card above is
    /// worse than one beneath, as its turn may come late.
    /// </summary>
    public int PutAside(AdditionalEffectID effect, int count)
    {
        const int CardAbove = 3;
        var chosen = Candidates(Zone.Anywhere)
            .OrderBy(card =>
                Cards.Sum(other =>
                    IsBeneath(card, other) ? CardAbove
                    : IsBeneath(other, card) ? 1
                    : 0
                )
            )
            .Take(count)
            .ToList();
        chosen.ForEach(card => card.AdditionalEffectID = effect);
        return chosen.Count;
    }

    /// <summary>Ties near cards of one layer, so that no two ropes can wait for each other.</summary>
    public int Tie(int ropes)
    {
        const float Shortest = 1.7f,
            Longest = 3.8f,
            Steepest = 0.6f;
        var tied = 0;
        foreach (var card in Candidates(Zone.Anywhere).OrderBy(Field.Depth))
        {
            var partner = Cards.Find(other =>
                IsPlain(other)
                && other.Depth() == card.Depth()
                && Vector2.Distance(card.Place(), other.Place()) is > Shortest and < Longest
                && Math.Abs(card.Place().Y - other.Place().Y) < Steepest
                && !Cards.Exists(third => third.Depth() <= card.Depth() && LiesBetween(third, card, other))
            );
            if (tied == ropes || partner == null || !IsPlain(card))
                continue;
            card.connectCardIds.Add(partner.CardIndexID);
            partner.connectCardIds.Add(card.CardIndexID);
            tied++;
        }
        return tied;
    }

    private static bool LiesBetween(OCardData card, OCardData one, OCardData other) =>
        Vector2.Distance(card.Place(), (one.Place() + other.Place()) / 2) < CardOutline.CardSize.Y / 2;

    private static bool IsPlain(OCardData card) =>
        card
            is {
                CardID: ECardType.Empty,
                AdditionalEffectID: AdditionalEffectID.Non,
                TagID: ECardTagID.Non,
                IsBig: false,
                PokerData: null,
                connectCardIds: []
            };

    /// <summary>A big card stays on the board, and neither hides its neighbours nor covers more of them than before.</summary>
    private bool HasRoomToGrow(OCardData card)
    {
        var grown = CardOutline.Of(card) with { Size = CardOutline.CardSize * (CardOutline.BigScale + 0.1f) };
        return grown.Corners.All(CardOutline.FreeArea.Contains)
            && !Cards.Exists(other =>
                other != card && other.Depth() == card.Depth() && grown.Overlap(CardOutline.Of(other)) > 0
            );
    }

    private bool IsBeneath(OCardData card, OCardData top)
    {
        List<OCardData> reached = [top];
        foreach (var lower in Cards.OrderBy(Field.Depth))
        {
            if (reached.Exists(upper => upper.Covers(lower)))
                reached.Add(lower);
        }
        return card != top && reached.Contains(card);
    }

    private int Change(int count, Zone zone, Action<OCardData> change, Func<OCardData, bool>? suits = null)
    {
        var chosen = Candidates(zone).Where(card => suits?.Invoke(card) != false).Take(count).ToList();
        chosen.ForEach(change);
        return chosen.Count;
    }

    /// <summary>The plain cards of a zone in a random order, each followed by its mirror image.</summary>
    private List<OCardData> Candidates(Zone zone) =>
        [
            .. dice.Shuffled(Cards.Where(card => IsPlain(card) && IsIn(zone, card)))
                .GroupBy(card => (MathF.Round(Math.Abs(card.Place().X), 1), MathF.Round(card.Place().Y, 1)))
                .SelectMany(twins => twins)
                .OrderBy(card => isIntroduction && !IsIn(Zone.Open, card))
                .ThenBy(card => isIntroduction && Cards.Count(top => IsBeneath(card, top)) > MostAboveALesson)
                .ThenBy(card => isIntroduction && zone == Zone.Open && LiesOnItsSide(card)),
        ];

    private static bool LiesOnItsSide(OCardData card) => Math.Abs(card.CurTransform._eulerAngle.Z) >= 45;

    private bool IsIn(Zone zone, OCardData card)
    {
        var (isCovered, covers) = (Cards.Exists(other => other.Covers(card)), Cards.Exists(card.Covers));
        return zone switch
        {
            Zone.Open => !isCovered,
            Zone.Covered => isCovered,
            Zone.Midway => isCovered && covers,
            Zone.Bottom => !covers,
            Zone.Buried => isCovered && !covers,
            _ => true,
        };
    }
}
