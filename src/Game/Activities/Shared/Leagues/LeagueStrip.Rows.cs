/*
 * Lays out the league's rows and carries them, and the flying chip, from one state to the next.
 * Rebuild fills the rows at the rank last shown; Settle, run through Play, then has ChangeMyRank
 * scroll and slide them to the board's ranks. These moves change each row's Slot and the shared
 * scroll, which OnLateUpdate turns into positions. Play queues moves so that two do not drive the
 * slots at once, while FlyChip runs beside the queue because it touches neither. Open must have
 * set the league before moves are played.
 */
namespace Veltrane.Game.Activities;

// The rows, and how they move.
public sealed partial class LeagueStrip
{
    private const float Speed = 1000;
    private const float LongestScroll = 1.5f;
    private const float Delay = 0.3f;
    private const float SlideSeconds = 1;
    private const float ChipSeconds = 0.6f;

    /// <summary>
    /// A pool that only grows: Rebuild reuses its rows and switches off those beyond the current
    /// count.
    /// </summary>
    private readonly List<LeagueRow> others = [];
    private readonly Queue<IEnumerable<Wait>> moves = [];
    private StripGeometry geometry = null!;
    private Func<Node> newRow = null!;
    private Node RankContent = null!,
        chip = null!;
    private ParticleEmitter burst = null!;
    private RewardTipSlot tips = null!;
    private LeagueRow ownRow = null!;
    private Routine? moving;
    private float scroll;

    public LeagueRow OwnRow => ownRow;

    /// <summary>
    /// The active rivals in list order, with the player's own row last whatever its rank. Slot, not
    /// the index here, decides where a row stands.
    /// </summary>
    public List<LeagueRow> Shown { get; } = [];

    /// <summary>The rows are sliding, or about to.</summary>
    public bool IsMoving => moving is { IsOver: false };

    /// <summary>A strip of cards, 116 high.</summary>
    public static Node Across(string scoreIcon, int shown, float pitch) =>
        Build(new StripGeometry(pitch, shown), 116, scoreIcon, () => LeagueRow.Card(pitch - 10, scoreIcon));

    /// <summary>A strip of bars.</summary>
    public static Node Down(string scoreIcon, int shown, float width, float pitch = 93) =>
        Build(new StripGeometry(pitch, shown, RunsDown: true), width, scoreIcon, () => LeagueRow.Bar(width, scoreIcon));

    protected override void OnLateUpdate()
    {
        foreach (var row in Shown)
            row.Node.AnchoredPosition = geometry.PlaceOf(row.Slot, scroll, isPinned: row.IsMeSelf);
    }

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        // The chip's flight belongs to the chip, so killing the strip's own tweens does not reach
        // it.
        chip.KillTweens();
        chip.Active = false;
        moves.Clear();
    }

    private static Node Build(StripGeometry geometry, float breadth, string scoreIcon, Func<Node> newRow)
    {
        var strip = new LeagueStrip { geometry = geometry, newRow = newRow };
        var (width, height) = geometry.RunsDown ? (breadth, geometry.Length) : (geometry.Length, breadth);
        var root = Kit.Box(
            width,
            height,
            Kit.Box(
                    width,
                    height,
                    Kit.Layer("RankContent").Into(out strip.RankContent),
                    newRow().Into(out strip.ownRow)
                )
                .With(new ClipMask()),
            Kit.Picture(scoreIcon, 64).AddChildren(Kit.Twinkles(70, 70)).Hidden().Into(out strip.chip),
            Kit.SparkleBurst(80).Hidden().Into(out strip.burst),
            RewardTipSlot.Build().Into(out strip.tips)
        );
        strip.ownRow.Clicked += strip.ShowRankReward;
        return root.Named(nameof(LeagueStrip)).With(strip);
    }

    /// <param name="shownRank">Where the player's row stands for now; 0 for its real place.</param>
    private void Rebuild(int shownRank)
    {
        var own = isMatch ? league.Board.OwnRow() : null;
        var rivals = league.Board.rankinglist_list.FindAll(entry => entry != own);
        // Without a match, 29 waiting rows and the player's own make up a league of 30.
        var count = own == null ? LeagueSize - 1 : rivals.Count;
        while (others.Count < count)
        {
            RankContent.AddChildren(newRow().Set<LeagueRow>(others.Add));
            // Subscribed once, when the row is made, so refilling it does not make one tap count
            // twice.
            others[^1].Clicked += ShowRankReward;
        }
        RankContent.SetLayerDeep(RankContent.Layer);
        foreach (var (index, row) in others.Index())
            row.Node.Active = index < count;
        Shown.Clear();
        Shown.AddRange([.. others.Take(count), OwnRow]);

        // The rank shown earlier is kept so that the next move can slide from it. It is capped at
        // the number of rows: 30 in a league of 25 becomes 25.
        var ownRank = own == null ? 1 : Math.Min(shownRank > 0 ? shownRank : own.rankLevel, Shown.Count);
        foreach (var (index, row) in Shown.Index())
        {
            if (own == null)
                row.InitUnmatched(isMeSelf: row == OwnRow);
            else
                row.Init(league, row == OwnRow ? own : rivals[index]);
            // Rivals leave a gap at the player's rank. With ownRank 3, indexes 0 and 1 get ranks 1
            // and 2, and index 2 gets 4.
            row.SetRank(league, row == OwnRow ? ownRank : index + (index + 1 < ownRank ? 1 : 2));
        }
    }

    /// <summary>Runs a move once those before it have ended.</summary>
    private void Play(IEnumerable<Wait> move)
    {
        moves.Enqueue(move);
        if (!IsMoving)
            moving = StartRoutine(PlayAll());

        IEnumerable<Wait> PlayAll()
        {
            // Its first wait comes before any move, so that a move which asks for another finds this one running.
            yield return Wait.Frame;
            // Also picks up moves that were queued while an earlier one ran.
            while (moves.TryDequeue(out var next))
                yield return Wait.For(next);
        }
    }

    /// <summary>Scrolls to the player's rank, and then lets every row slide to its place.</summary>
    private IEnumerable<Wait> ChangeMyRank(bool hasMoved)
    {
        // A list that has arrived since the rows were filled has entries of its own.
        var places = Shown.ConvertAll(row => (Row: row, From: row.Slot, Rank: RankNow(row)));
        var target = geometry.GetRankCenterPos(Ranking, Shown.Count, scroll);
        if (target != scroll)
        {
            // A distance of 500 takes half a second; one of 3000 would take 3 and is cut to 1.5.
            var seconds = Math.Min(Math.Abs(scroll - target) / Speed, LongestScroll);
            Tween.To(() => scroll, value => scroll = value, target, seconds, this).Eased(Ease.InOutQuad);
            yield return Wait.Seconds(seconds);
        }
        if (hasMoved)
        {
            yield return Wait.Seconds(Delay);
            // A smaller number is a better rank. The row still holds its old rank here, as SetRank
            // comes last.
            AudioManager.PlaySound(Ranking < OwnRow.DisplayRankLevel ? "rankClimb" : "rankSlip");
            Tween.Progress(SlideSeconds, Slide, this).Eased(Ease.InOutQuad);
            yield return Wait.Seconds(SlideSeconds);
        }
        // Completing the tweens puts scroll exactly on its target, and ending the slide first
        // keeps it from overwriting the Slot that SetRank sets.
        Tween.KillAll(this, complete: true);
        places.ForEach(place => place.Row.SetRank(league, place.Rank));

        // Slots count from 0 and ranks from 1: from slot 4 to rank 2, the row passes slot 2.5
        // halfway and ends at 1.
        void Slide(float share) =>
            places.ForEach(place => place.Row.Slot = float.Lerp(place.From, place.Rank - 1, share));
    }

    /// <summary>
    /// Looks the member up by id and robot flag, since a new list brings new entry objects. A
    /// member that the list lacks keeps the rank on show.
    /// </summary>
    private int RankNow(LeagueRow row) =>
        league
            .Board.rankinglist_list.Find(entry =>
                (entry.user_id, entry.is_robot) == (row.RankUserInfo?.user_id, row.RankUserInfo?.is_robot)
            )
            ?.rankLevel
        ?? row.DisplayRankLevel;

    private IEnumerable<Wait> FlyChip(Vector3 from)
    {
        var to = OwnRow.Node.Position;
        // The path first dips below its start by 0.4 of the height difference: from (0, 0) to
        // (100, 100) it bends at (60, -40).
        var bend = new Vector3(float.Lerp(from.X, to.X, 0.6f), from.Y - 0.4f * Math.Abs(to.Y - from.Y), from.Z);
        // There is one chip, so a new flight takes it over from one still under way.
        chip.KillTweens();
        (chip.Position, chip.Active, burst.Node.Active) = (from, true, false);
        chip.MoveAlong([bend, to], ChipSeconds).Eased(Ease.InOutCubic);
        yield return Wait.Seconds(ChipSeconds);
        // The row may have moved during the flight, so the burst reads its position again instead
        // of using the chip's target.
        AudioManager.PlaySound("seStar");
        (chip.Active, burst.Node.Position, burst.Node.Active) = (false, OwnRow.Node.Position, true);
    }

    private void ShowRankReward(LeagueRow row)
    {
        // A waiting row has no entry and gives no tip. The rank on show is used, so the tip agrees
        // with the row even before it has slid.
        if (row.RankUserInfo != null)
            tips.Show(row.Node, Leaderboards.RewardOf(league.Kind, row.DisplayRankLevel));
    }
}
