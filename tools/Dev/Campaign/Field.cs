/*
 * Lay turns each spot of a shape into a card, fits the cards into the free area, shifts and
 * mirrors them for moving levels, and hands them to Settle. Settle spreads cards that barely
 * touch, then derives depths from the final places, then ids from the depths, so these steps can't
 * swap. The order of the list decides the stacking, and the cards' transforms carry the state from
 * step to step.
 */
using Veltrane.Dev.Campaign.Layouts;
using Veltrane.Dev.Checks;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Campaign;

/// <summary>Turns a shape into a level's cards: inside the free area, clearly overlapping or clearly apart, and in layers.</summary>
public static class Field
{
    /// <summary>
    /// Fit leaves this much free along each edge; ten rounds of Separate with a push of length 1
    /// use it up.
    /// </summary>
    private const float Margin = 0.12f;
    /// <summary>
    /// Lies 0.02 past the threshold of the level rules, so a pair that Separate leaves alone has
    /// some to spare.
    /// </summary>
    private const float Clearance = LevelRules.ClearOverlap + 0.02f;
    private const float Nudge = 0.012f;
    private const int MostNudges = 200;

    /// <summary>Where the first card of a moving level lies.</summary>
    private const float ParadeStart = -5.8f;

    public static LevelGameData Lay(Shape shape, LevelMoveType moveType = LevelMoveType.Fixed)
    {
        var level = new LevelGameData { MoveType = moveType };
        var cards = level.OpreationCardDatas;
        cards.AddRange(CardsOf(shape));
        Fit(cards, keepsWidth: moveType != LevelMoveType.Fixed);
        if (moveType != LevelMoveType.Fixed)
        {
            // With the leftmost card at -9 the shift is 3.2. Fit has to run before this, since it
            // centres the cards and would undo it.
            var shift = ParadeStart - cards.Min(card => card.Place().X);
            cards.ForEach(card => card.CurTransform._position.X += shift);
        }
        // Puts the first card at 5.8 instead. It comes before Settle so that Number counts over
        // the final places.
        if (moveType == LevelMoveType.MoveRight)
            cards.ForEach(Mirror);
        Settle(cards);
        return level;
    }

    /// <summary>Works out depths and ids. Of two cards that overlap, the later in the list lies on top.</summary>
    public static void Settle(List<OCardData> cards)
    {
        Separate(cards);
        // Runs from the last card back, as a depth needs those above it to be final. If A, B and C
        // touch only their neighbours, C gets 0, B 1 and A 2.
        for (var index = cards.Count - 1; index >= 0; index--)
        {
            var above = cards.Skip(index + 1).Where(cards[index].Touches);
            cards[index].CurTransform._position.Z = above.Select(card => card.Depth() + 1).DefaultIfEmpty().Max();
        }

        Number(cards);
    }

    /// <summary>
    /// The deepest layer has key 1, and ids rise from left to right within a layer. With depths 0
    /// to 2, the leftmost card at depth 0 gets 3 * IdsPerLayer + 1. More than IdsPerLayer cards in
    /// a layer would run into the next one's ids, and an empty list makes Max throw.
    /// </summary>
    public static void Number(List<OCardData> cards)
    {
        var deepest = cards.Max(Depth);
        foreach (var layer in cards.GroupBy(card => deepest - card.Depth() + 1))
        foreach (var (place, card) in layer.OrderBy(card => card.Place().X).Index())
            card.CardIndexID = layer.Key * StageCardDataBase.IdsPerLayer + place + 1;
    }

    public static List<OCardData> CardsOf(Shape shape) => [.. shape.Spots.Select(CardAt)];

    public static Vector2 Place(this OCardData card) => card.CurTransform._position.AsVector2();

    public static int Depth(this OCardData card) => (int)card.CurTransform._position.Z;

    /// <summary>
    /// Smaller Z lies on top, so this holds only once Settle has set the depths; until then a fresh
    /// card has 0.
    /// </summary>
    public static bool Covers(this OCardData card, OCardData below) =>
        card.CurTransform._position.Z < below.CurTransform._position.Z && card.Touches(below);

    public static bool Touches(this OCardData card, OCardData other) => OverlapOf(card, other) > 0;

    /// <summary>
    /// The lean is folded into -90 to 90, rounded to whole degrees and negated: 96 becomes -84 and
    /// is stored as 84.
    /// </summary>
    private static OCardData CardAt(Spot spot) =>
        new()
        {
            CardID = ECardType.Empty,
            // Half a turn leaves the outline as it is, and keeps the rank the right way up.
            CurTransform = new(
                new(spot.X, spot.Y, 0),
                new(0, 0, -MathF.Round(float.Ieee754Remainder(spot.Lean, 180))),
                Vector3.One
            ),
        };

    private static void Mirror(OCardData card)
    {
        card.CurTransform._position.X *= -1;
        card.CurTransform._eulerAngle.Z *= -1;
    }

    /// <summary>Centres the cards, and draws them together if they need more room than there is.</summary>
    private static void Fit(List<OCardData> cards, bool keepsWidth)
    {
        const float Squeeze = 0.99f;
        var room = CardOutline.FreeArea.Size - new Vector2(2 * Margin);
        // Only the places shrink, not the cards, so each pass measures the corners again. The pass
        // that finds nothing too large still centres the cards before it returns.
        while (true)
        {
            var corners = cards.SelectMany(card => CardOutline.Of(card).Corners).ToList();
            var (low, high) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
            var scale = new Vector2(
                high.X - low.X > room.X && !keepsWidth ? Squeeze : 1,
                high.Y - low.Y > room.Y ? Squeeze : 1
            );
            foreach (var card in cards)
                card.CurTransform._position = new(
                    (card.Place() - (low + high) / 2) * scale + CardOutline.FreeArea.Center,
                    0
                );
            if (scale == Vector2.One)
                return;
        }
    }

    /// <summary>Moves cards that barely touch apart. All move at once, so that a symmetric shape stays so.</summary>
    private static void Separate(List<OCardData> cards)
    {
        for (var round = 0; round < MostNudges; round++)
        {
            // A negative overlap is a gap, so pairs just overlapping and pairs just apart both
            // count. Each card of a lone pair moves 0.012 a round, until the gap reaches
            // Clearance.
            var pushes = cards.ConvertAll(card =>
                cards
                    .Where(other => other != card && Math.Abs(OverlapOf(card, other)) < Clearance)
                    .Aggregate(Vector2.Zero, (sum, other) => sum + Vector2.Normalize(card.Place() - other.Place()))
            );
            if (pushes.TrueForAll(push => push == Vector2.Zero))
                break;
            foreach (var (card, push) in cards.Zip(pushes))
                card.CurTransform._position += new Vector3(push * Nudge, 0);
        }
        foreach (var card in cards)
            card.CurTransform = new(card.CurTransform._position, card.CurTransform._eulerAngle, Vector3.One);
    }

    /// <summary>
    /// Negative infinity fails both callers' tests: it isn't above 0, and its absolute value isn't
    /// below Clearance.
    /// </summary>
    private static float OverlapOf(OCardData card, OCardData other)
    {
        const float OutOfReach = 2.5f;
        return Vector2.Distance(card.Place(), other.Place()) > OutOfReach
            ? float.NegativeInfinity
            : CardOutline.Of(card).Overlap(CardOutline.Of(other));
    }
}
