/*
 * Handles what surrounds the sliding field: the flag beyond its far end, the buoys at the borders,
 * and the visibility of cards that have not come in yet. Init places the flag and makes the first
 * visibility check; after that, CheckBorderState repeats the check whenever a slide has run its
 * course. Slide and ShowLag move the flag with the cards through _lastBorder and _lastBorderX. A
 * win or a loss makes the cards visible again, and ExitGame clears the shared state.
 */
namespace Veltrane.Game.Battle;

// The markers at the two ends of a moving field, and the fading of the cards that are still outside.
public static partial class OperationStage
{
    private const string LeftLastBorder = "pkLeftLastBorder";
    private const string RightLastBorder = "pkRightLastBorder";
    /// <summary>
    /// An overhang up to this still counts as wholly inside: 0.3 means that no more cards are to
    /// come, 0.31 that some are.
    /// </summary>
    private const float NearlyInside = 0.3f;
    private const float FadeTime = 1;
    private const int BehindTheCards = -10;

    /// <summary>From the middle of the outermost card to the marker beside it.</summary>
    private const float MarkerGap = 0.87f;

    /// <summary>
    /// Remembers the cards that were checked, since one may have left the field by the time
    /// ResetCardVisiable runs.
    /// </summary>
    private static readonly HashSet<CardTemplate> VisibleCards = [];

    private static Node? _lastBorder;
    /// <summary>
    /// The flag's stage position, which a slide changes at once; the node itself follows with the
    /// lag.
    /// </summary>
    private static float _lastBorderX;

    /// <summary>Fades the cards that lie beyond the HUD's mist, and keeps taps off them.</summary>
    public static void CheckCardVisibleRight()
    {
        foreach (var card in LiveCards)
        {
            // The test uses the place where the card is shown and not its stage position, so it
            // gives the final answer only once the slide has ended.
            card.IsOperation = card.IsVisible(EVisibleState.Move, !BattleCenter.IsOutSideRightScreen(card.Node));
            card.SortOrder.ShowVisibility(FadeTime);
            VisibleCards.Add(card);
        }
    }

    /// <summary>The buoy at which the field stops, for the border on the side of -1 or 1.</summary>
    internal static Node Buoy(int side) => Marker("Boosters/Buoy", side);

    [Template(LeftLastBorder, PrefabType.Item)]
    private static Node BuildLeftLastBorder() => new("", Marker("Boosters/FinishFlag", side: 1));

    [Template(RightLastBorder, PrefabType.Item)]
    private static Node BuildRightLastBorder() => new("", Marker("Boosters/FinishFlag", side: -1));

    private static Node Marker(string art, int side)
    {
        var picture = new SpriteRenderer(art, BehindTheCards) { FlipX = side < 0 };
        var bob = new Clip("Bob", 3, loop: true)
            .Y("Body", (0, 0), (1.5f, 0.07f, Ease.InOutSine), (3, 0, Ease.InOutSine))
            .Turn("Body", (0, -2), (1.5f, 2, Ease.InOutSine), (3, -2, Ease.InOutSine));
        // The bobbing moves only Body, so the marker's offset from its parent stays intact. Side
        // -1 puts it 0.87 to the left, side 1 as far to the right.
        var marker = new Node("Marker", new Node("Body").With(picture)) { LocalPosition = new(side * MarkerGap, 0, 0) };
        L2Tools.ChangeGameObjectLayer(marker, GameLayerType.CardTemplate);
        return marker.With(new ClipPlayer(bob));
    }

    private static void CreatLastBorder()
    {
        // The far end is the rightmost card when the field moves left, and the leftmost otherwise.
        // An empty field gets no flag.
        if ((MovesLeft ? _rightCard : _leftCard)?.StagePos is not { } farEnd)
            return;
        // Set before the flag is requested, so that a slide in the meantime shifts it and the
        // callback places the flag by the current value.
        _lastBorderX = farEnd.X;
        PoolManager.Instance.GetPrefab(
            MovesLeft ? LeftLastBorder : RightLastBorder,
            BirthManager.OriginalObj,
            PrefabType.Item,
            flag =>
            {
                // By the time the flag arrives, ExitGame may have emptied Cards, or another flag
                // may be standing; either way this one goes back to the pool.
                if (Cards.Count == 0 || _lastBorder != null)
                {
                    PoolManager.Instance.RetrunPrefab(flag);
                    return;
                }
                _lastBorder = flag;
                L2Tools.ChangeGameObjectLayer(flag, GameLayerType.CardTemplate);
                flag.Position = farEnd with { X = _lastBorderX };
            }
        );
    }

    private static void RemoveBorders()
    {
        BirthManager.HideBorder();
        PoolManager.Instance.RetrunPrefab(_lastBorder);
        // Without this, the next level's flag would be taken for a second one and returned.
        _lastBorder = null;
    }

    private static void CheckBorderState()
    {
        if (!BattleCenter.CurBattling)
            return;
        var hasMoreToCome = MathF.Round(Overhang, 2) > NearlyInside;
        if (MovesLeft)
            BirthManager.LeftBorder.Active = hasMoreToCome;
        else
            BirthManager.RightBorder.Active = !hasMoreToCome;
        EventListenerManager.Trigger(EGameEvet.DisplayCloud, hasMoreToCome);
        CheckCardVisibleRight();
        ConnectRopeManager.Instance.CheckPointState();
    }

    private static void ResetCardVisiable(object? sender, EventArgs? args)
    {
        foreach (var card in VisibleCards)
        {
            card.IsVisible(EVisibleState.Move, visible: true);
            card.SortOrder.ShowVisibility();
        }
        VisibleCards.Clear();
    }
}
