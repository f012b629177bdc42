/*
 * Connects the jigsaws to the rest of the game: it takes fragments for cells, hands out rewards
 * and reports both. JigsawFloor holds the rules of one picture and writes to the same record, so
 * TryOpen and GetUnlockReward let it change the progress and then deal with items and tracking. A
 * floor's last claim may advance or clear the record, which makes the order of steps in
 * GetUnlockReward matter. ClaimReached pays whatever has been reached and not yet claimed.
 */
namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>The jigsaws: marked cards in levels earn the fragments that uncover five pictures in turn.</summary>
[Activity(EGameActivitType.NewJigsawPuzzle)]
public sealed class NewJigsawPuzzleActivitySystem
    : BaseGameActivitySystem<NewJigsawPuzzleActivityData, NewJigsawPuzzleActivitySystem.NewJigsawPuzzleData>,
        ICardElementCollect,
        ILevelEndReporter
{
    private const int FragmentsWorthOpening = 300;

    public override ActivityTheme Theme { get; } =
        new("JIGSAW_NAME", "UIPinTuActivity/entrance", Tone.Blue)
        {
            Poster = "UIPinTuActivity/poster",
            PitchKey = "JIGSAW_PITCH",
            Music = "bgm_jigsaw",
        };

    public Item_position CollectSource => Item_position.jigsawpuzzle;

    public override QueueID? PanelWindow => QueueID.UIJigsawPuzzleActivityPanel;

    public override QueueID? LastDayWindow => QueueID.JigsawPizzleActivityWithin24Hours;

    public override QueueID? DayWindow => QueueID.UIJigsawPuzzleActivityTripleGuide;

    /// <summary>
    /// No reminders before the player has tried to open a cell; TryOpen sets isPlayed even when the
    /// fragments are short.
    /// </summary>
    protected override IEnumerable<int> ReminderDays => Record is { isPlayed: true } ? Param.DaysPopup : [];

    protected override bool IsWorthOpening => Tokens >= FragmentsWorthOpening;

    public override bool AutoEjectWindow() => true;

    /// <summary>
    /// CheckOpen goes first because the cell test reads the record without a null check.
    /// </summary>
    public override bool IsHaveRed() => CheckOpen() && IsHaveUnClockPizzle();

    public override void StageCommonTGA(Dictionary<string, object?> tGaInfo)
    {
        if (!CheckOpen() || Record is not { } record)
            return;
        tGaInfo[$"Collect_Man{ActivityId}"] = record.OpenedCells() > 0 ? 1 : 0;
        tGaInfo[$"man_total{ActivityId}"] = record.collectNum;
        tGaInfo[$"man_number{ActivityId}"] = Tokens;
    }

    public void StageEndTga(Dictionary<string, object?> stageEnd)
    {
        // Unlike the common stage data, this asks only for a record and not for an open activity.
        if (Record is not { } record)
            return;
        stageEnd[$"puzzle_number{ActivityId}"] = record.OpenedCells();
        stageEnd[$"puzzle_reward{ActivityId}"] = record.ClaimedGroups();
    }

    /// <summary>Pays for a closed cell and opens it; false when the fragments are short.</summary>
    public bool TryOpen(JigsawFloor floor, int cell)
    {
        // The price is read before anything changes. The attempt counts as played and sets or
        // clears OutOfResources, whatever its outcome, so the record is marked as changed before
        // the early return.
        var (record, price) = (Record!, floor.PriceOf(cell));
        (record.isPlayed, record.OutOfResources) = (true, Tokens < price);
        record.SetChange();
        if (record.OutOfResources)
        {
            TGATrackManager.TGATrackEvent(ETGAEvent.christmas_open, new() { ["christmas_on"] = 2 });
            return false;
        }

        floor.Open(cell);
        PlayerItemManager.SetChangeItemCount(TokenId, -price);
        TGATrackManager.ItemChangeDot(TokenId, -price, CollectSource);
        Attribute(EAfDottingType.christmas_puzzle_click_success, record.unClockPuzzleID.Count);
        ReportLists(ETGAEvent.puzzle_click_success, record.unClockPuzzleID.Count, record.cumulativeUnClockID.Count);
        // The number of cells runs on across resets, each of which stands for 5 floors of 15
        // cells: after one reset and 10 new cells it is 85.
        TGATrackManager.TGATrackEvent(
            ETGAEvent.christmas_open,
            new()
            {
                ["christmas_on"] = 1,
                ["christmas_num"] = record.OpenedCells() + record.resetCount * JigsawFloor.Most * JigsawFloor.Cells,
                ["christmas_success"] = price,
            }
        );
        return true;
    }

    /// <summary>Claims a reward group and owes its items. A floor's last group opens the next floor, or the first again.</summary>
    /// <returns>The ledger entry, and the coins in it that the run's factor has added.</returns>
    public (OwedRewards Prize, int CoinBonus) GetUnlockReward(JigsawFloor floor, int group)
    {
        // Both the listed and the scaled reward are needed: the first for the comparison below,
        // the second for what the player receives.
        var (record, listed) = (Record!, floor.RewardOf(group));
        var paid = listed.Scaled(record.CoinRewardBet1);
        // Must be counted before Claim, which adds this group and, at the very end, empties the
        // lists and raises resetCount. The thirtieth claim of a first round gives 29 + 1 + 0 = 30;
        // counted afterwards it would give 0 + 1 + 30 = 31.
        var claims = record.ClaimedGroups() + 1 + record.resetCount * JigsawFloor.Most * JigsawFloor.Groups;
        floor.Claim(group);
        record.SetChange();

        var (listedCoins, paidCoins) = (Leaderboards.CoinsIn(listed), Leaderboards.CoinsIn(paid));
        TGATrackManager.TGATrackEvent(ETGAEvent.christmas_level, new() { ["christmas_number"] = claims });
        if (listedCoins > 0)
        {
            TGATrackManager.AddCoinEvent("puzzle_reward", listedCoins);
            TGATrackManager.AddCoinEvent("jigsawpuzzle", paidCoins);
        }

        paid.ForEach(entry => TGATrackManager.ItemChangeDot(entry.Id, entry.Num, CollectSource));
        Attribute(EAfDottingType.christmas_reward_success, floor.ThresholdOf(group));
        ReportLists(ETGAEvent.puzzle_reward_success, record.unClockPuzzleID, record.cumulativeUnClockID);
        // The claim may have opened a new floor with cells the player can afford, so the red mark
        // is worked out again.
        UpdateRed();
        // The items are entered as owed here, and the caller receives the entry. The bonus is the
        // difference alone: 100 listed coins paid as 150 give 50.
        return (OwedRewards.Owe(paid), paidCoins - listedCoins);
    }

    /// <summary>The floors start over, with the coin factor of the player's present level.</summary>
    public void Restart()
    {
        // Clears no floors itself; JigsawFloor.Claim does that with the last group of the last
        // floor. What changes here is the coin factor for the claims that follow.
        Record!.CoinRewardBet1 = CoinBet;
        Record.SetChange();
        ReportStart(type: 2);
        TGATrackManager.TGATrackEvent(ETGAEvent.christmas_reset, new() { ["christmas_number"] = Record.resetCount });
    }

    void IElementCollect.OnCollectCredited(float amount) =>
        TGATrackManager.TGATrackEvent(ETGAEvent.christmas_get, new() { ["christmas_get_num"] = amount });

    protected override IEnumerable<OwedRewards> ClaimReached()
    {
        // The floor is made anew on each pass, because a claim can move curMaxFloor on. A record
        // starts at floor 0 and the table at 1, hence the Max. As an iterator it claims only as
        // far as the caller enumerates.
        while (new JigsawFloor(Record!, Math.Max(Record!.curMaxFloor, 1)) is var floor && floor.DueGroup() is { } group)
            yield return GetUnlockReward(floor, group).Prize;
    }

    protected override void StartRun(NewJigsawPuzzleActivityData record)
    {
        (record.collectId, record.levelId, record.CoinRewardBet1) = (TokenId, MapLevel, CoinBet);
        // Fragments left from an earlier run must not pay for cells in this one.
        Overwrite(TokenId, 0);
        ReportStart(type: 1);
    }

    /// <summary>
    /// Type 1 marks a new run and type 2 a restart within it.
    /// </summary>
    private static void ReportStart(int type) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.christmas_start,
            new() { ["christmas_stagemax"] = MapLevel, ["christmas_type"] = type }
        );

    /// <summary>
    /// Sends the event twice, once plain and once with the count in its name, such as
    /// christmas_reward_success_3 for a group that needs 3 cells.
    /// </summary>
    private static void Attribute(EAfDottingType type, int count)
    {
        GameDotting.SetAfDotting(type);
        GameDotting.SetAfDotting($"{type}_{count}");
    }

    private bool IsHaveUnClockPizzle()
    {
        // Looks at all 15 cells, since prices differ by cell and a later one may be the affordable
        // one. A floor without prices has no cell to open and gives false.
        var floor = new JigsawFloor(Record!, Math.Max(Record!.curMaxFloor, 1));
        return Enumerable.Range(0, JigsawFloor.Cells).Any(cell => floor.CanOpen(cell) && floor.PriceOf(cell) <= Tokens);
    }

    /// <summary>
    /// The parameters are objects because TryOpen passes counts and GetUnlockReward passes the
    /// lists themselves.
    /// </summary>
    private void ReportLists(ETGAEvent type, object cells, object groups) =>
        TGATrackManager.TGATrackEvent(
            type,
            new() { [$"puzzle_number{ActivityId}"] = cells, [$"puzzle_reward{ActivityId}"] = groups }
        );

    /// <summary>The jigsaws' settings in the calendar.</summary>
    public sealed class NewJigsawPuzzleData
    {
        /// <summary>The least seconds between two offers to a player who has run out.</summary>
        public long Time;

        /// <summary>The days of a run, from 1, on which a player who has begun is reminded.</summary>
        public List<int> DaysPopup = [];
    }
}
