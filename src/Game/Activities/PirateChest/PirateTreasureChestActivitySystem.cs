/*
 * Runs the stages of the chest activity, in which muskets are held as tokens and spent on chests.
 * RefreshLevelInfo draws a level and stores it in Record; when it has been played, OnOwnResult
 * counts a win, may start the buff and clears the level. CountMuskets then saves the balance, buys
 * the chest if the balance suffices and moves Record to the next stage. OnOwnResult compares
 * against the balance that CountMuskets saved last, so the order of these two matters.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.PirateChest;

/// <summary>The <c>specialParam</c> of the pirate's chest.</summary>
public sealed class PirateTreasureChestData
{
    /// <summary>The seconds for which a stage's chest is doubled after its first win.</summary>
    public long BuffExistencetime;
    public string levelBg = "";
}

/// <summary>A chest that has just been paid for with muskets.</summary>
public sealed record OpenedChest(FPirateTreasureChestProgressRewardData Row, OwedRewards Prize);

/// <summary>The pirate's chests: each is won with the muskets that are snatched, against the clock, in levels of its own.</summary>
[Activity(EGameActivitType.PirateTreasure)]
public sealed partial class PirateTreasureChestActivitySystem
    : AdventureSystem<PirateTreasureChestActivityData, PirateTreasureChestData>,
        ICardElementCollect
{
    public override ActivityTheme Theme { get; } =
        new("PIRATE_NAME", "PirateTreasureChestActivity/entrance", Tone.Coral)
        {
            PitchKey = "PIRATE_PITCH",
            Music = "bgm_pirateChest",
        };

    public override QueueID? PanelWindow => QueueID.PirateTreasureChestActivityPanel;

    public override string LevelBackground => Param.levelBg;

    public override int StageNumber => Record!.TreasureChestStage;

    /// <summary>Its levels are drawn and have no numbers of their own, so the wins of the run are counted.</summary>
    public override int LevelNumber => Record!.StageLevels.Values.Sum() + 1;

    public override bool AllowsRetry => false;

    public Item_position CollectSource => Item_position.pirateTreasureChestActivity;

    int? IElementCollect.CollectBetRow => null;

    /// <summary>
    /// IsUsable demands ids that run 1, 2, 3 and so on, so the last id is also the number of
    /// stages.
    /// </summary>
    public static int FinalStage => PirateTreasureChestProgressRewardC.GetDataList()[^1].id;

    /// <summary>
    /// The null-forgiving mark rests on Fits, which turns down a record whose stage has no row, and
    /// on CountMuskets, which does not step past FinalStage.
    /// </summary>
    public FPirateTreasureChestProgressRewardData StageRow =>
        PirateTreasureChestProgressRewardC.GetDataByID(StageNumber)!;

    protected override EGameMode Mode => EGameMode.PirateTreasureChest;

    /// <summary>Chooses the next level, unless one is chosen. A stage goes through all its levels before any comes again.</summary>
    public void RefreshLevelInfo()
    {
        // A level already chosen is kept, so repeated calls do not draw again; whoever wants a new
        // one must set GameLevelId to 0 first.
        if (Record is not { GameLevelId: 0 } record)
            return;
        // Pairs levels and musket counts by position. Zip would silently drop the surplus of a
        // longer list, which is why IsUsable asks for equal counts.
        var all = StageRow
            .LevelId.Zip(StageRow.CollectNumInLevel, (level, muskets) => (Level: level.Value, Muskets: muskets.Value))
            .ToList();
        var played = record.curStagePlayLevels.GetValueOrDefault(StageNumber) ?? [];
        var fresh = all.FindAll(candidate => !played.Contains(candidate.Level));
        // With levels 11, 12 and 13 all played, the history is emptied and all three are open
        // again; if 12 is drawn, the new history is just 12. The level played last can therefore
        // come straight back.
        if (fresh.Count == 0)
            (record.curStagePlayLevels, played, fresh) = ([], [], all);

        (record.GameLevelId, record.MusketCount) = Rng.Pick(fresh);
        record.curStagePlayLevels[StageNumber] = [.. played, record.GameLevelId];
        record.SetChange();
    }

    /// <summary>What the current chest holds.</summary>
    public List<GeneralItemData> Rewards(int times = 1) =>
        ActivityCoinRewardbetC.Scale(
            StageRow.Reward.Select(item => new GeneralItemData(item.Id, item.Num * times)),
            Record!.CoinRewardBet1
        );

    /// <summary>Counts the player's muskets onto the bar. When they fill it, the chest is bought and the next stage begins.</summary>
    public OpenedChest? CountMuskets()
    {
        // Taken before anything changes: EndBuff clears the doubling, and StageRow follows the
        // stage number, which moves on below.
        var (record, row, isDoubled) = (Record!, StageRow, IsBuffInEffect);
        var prize = OwedRewards.TryBuy(new(TokenId, row.collectNum), () => Rewards(isDoubled ? 2 : 1));
        // Read after the purchase, so only the remainder is saved: 25 muskets at a price of 20
        // leave 5 for the next stage. Without a purchase the whole balance is saved.
        record.currentStageMusketsNum = Tokens;
        record.SetChange();
        if (prize == null)
            return null;

        // The report and EndBuff come before the stage advances, because EndBuff looks up the buff
        // under the current StageNumber.
        ReportChest(row, prize, isDoubled);
        EndBuff();
        if (row.id >= FinalStage)
            HideActivity();
        else
        {
            (record.TreasureChestStage, record.GameLevelId) = (row.id + 1, 0);
            // Works only because the level was set to 0 just above, and draws from the new stage's
            // list.
            RefreshLevelInfo();
        }
        // Returns the row that was paid for, not StageRow, which may already be the next chest.
        return new(row, prize);
    }

    bool IElementCollect.EnterLevel(int levelId) => GameDataCenter.GameMode == Mode;

    bool ICardElementCollect.IsNormalCollect(bool nologic)
    {
        // Uses the count drawn together with the level, so GameLevelId and MusketCount must be set
        // as a pair.
        if (nologic)
            CardElementCollectSystem.Instance.MarkCards<CardCollectActivityAdditionalEffectController>(
                Record!.MusketCount
            );
        return false;
    }

    protected override IEnumerable<OwedRewards> ClaimReached()
    {
        // One large balance can buy several chests in a row, each as the caller asks for the next.
        // The state is tested before each purchase because the final stage does not advance, and
        // leftover muskets could otherwise buy its chest again.
        while (State != EActivityState.EActivityHide && CountMuskets() is { } chest)
            yield return chest.Prize;
    }

    protected override bool Fits(PirateTreasureChestActivityData record) =>
        PirateTreasureChestProgressRewardC.GetDataByID(record.TreasureChestStage) != null;

    /// <summary>
    /// Turns down an empty table, a stage without a price or levels, and ids with gaps.
    /// RefreshLevelInfo needs at least one level to pick from, and CountMuskets finds the next
    /// stage as id + 1.
    /// </summary>
    protected override bool IsUsable(PirateTreasureChestData param) =>
        PirateTreasureChestProgressRewardC.GetDataList() is [_, ..] rows
        && rows.Index()
            .All(stage =>
                stage.Item is { collectNum: > 0, LevelId.Count: > 0 } row
                && row.id == stage.Index + 1
                && row.LevelId.Count == row.CollectNumInLevel.Count
            );

    protected override void StartRun(PirateTreasureChestActivityData record)
    {
        (record.levelId, record.CoinRewardBet1) = (MapLevel, CoinBet);
        // Muskets left from an earlier run must not count towards the first chest.
        Overwrite(TokenId, 0);
    }

    protected override void OnOwnResult(LevelResult result)
    {
        // This level's muskets have come too late for a buff that ran out before its end.
        EndBuffIfRunOut(Record!.currentStageMusketsNum);
        // The win must be counted before ReSetGameLevelID, whose StartBuffIfDue starts a buff only
        // when the stage has exactly one win. The level is cleared after a loss too, so the next
        // game draws a new one.
        if (result.IsWin)
            SetStageLevels();
        ReSetGameLevelID();
        ReportEnd(result);
    }

    /// <summary>
    /// A stage without an entry reads as 0, so its first win stores 1.
    /// </summary>
    private void SetStageLevels() =>
        Record!.StageLevels[StageNumber] = Record.StageLevels.GetValueOrDefault(StageNumber) + 1;

    private void ReSetGameLevelID()
    {
        StartBuffIfDue();
        Record!.GameLevelId = 0;
        Record.SetChange();
    }

    private void ReportChest(FPirateTreasureChestProgressRewardData row, OwedRewards prize, bool isDoubled)
    {
        // The price is reported as a negative change ahead of the prizes: a chest for 20 muskets
        // gives -20.
        foreach (var change in prize.Items.Prepend(new(TokenId, -row.collectNum)))
            TGATrackManager.ItemChangeDot(change.Id, change.Num, CollectSource);
        TGATrackManager.TGATrackEvent(
            ETGAEvent.piratechest_award,
            new() { ["piratechest_award_level"] = row.id, ["piratechest_award_type"] = isDoubled ? 2 : 1 }
        );
    }

    /// <summary>
    /// Called after the buff step, so the win that starts a buff already counts as type 2. The
    /// muskets gained are the balance less the one last saved: 17 against 12 gives 5.
    /// </summary>
    private void ReportEnd(LevelResult result) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.piratechest_end,
            new()
            {
                ["piratechest_level"] = StageNumber,
                ["piratechest_id"] = result.Level,
                ["piratechest_type"] = BuffLeft > TimeSpan.Zero ? 2 : 1,
                ["piratechest_exist"] = Record!.MusketCount,
                ["piratechest_get"] = Tokens - Record.currentStageMusketsNum,
                ["piratechest_result"] = result.IsWin ? 1 : 2,
                ["piratechest_cardincrease"] = GameDataCenter.CurUseAddCardCount,
                ["piratechest_back"] = GameDataCenter.CurUseUndoCound,
                ["piratechest_joker"] = GameDataCenter.CurUseJokerCount,
            }
        );
}
