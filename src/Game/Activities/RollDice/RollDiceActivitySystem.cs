namespace Veltrane.Game.Activities.RollDice;

/// <summary>The activity's settings.</summary>
public sealed class RollDiceData
{
    /// <summary>The coupons for a roll at a bet of one.</summary>
    public int DiceCost;

    /// <summary>The points from which the player is matched into a league.</summary>
    public int Threshold;
}

/// <summary>One roll, as it has been decided and saved.</summary>
/// <param name="Prize">What the landing cell pays, if anything.</param>
/// <param name="LapPrize">What the start cell pays, if passing it has reached the lap target.</param>
public sealed record IslandRoll(
    RingThrow Dice,
    int Bet,
    FDiceMapRewardtData Cell,
    OwedRewards? Prize,
    OwedRewards? LapPrize
);

/// <summary>The island race: streaks earn coupons, coupons buy rolls round the island, and every step scores in a league.</summary>
[Activity(EGameActivitType.RollDiceRannk)]
public sealed class RollDiceActivitySystem
    : LeagueActivitySystem<RollDiceRankActivityData, RollDiceData>,
        IWinsElementCollect,
        ISpinningGame
{
    public const int PointsPerStep = 10;
    public const Item_position Source = Item_position.rolldice;

    private const int CouponsWorthOpening = 200;
    private const string CoinKey = "dicemap";

    public static readonly ActivityTheme Look = new("ROLL_DICE_NAME", "UIRollDiceRankActivity/entrance", Tone.Green)
    {
        Poster = "UIRollDiceRankActivity/poster",
        PitchKey = "ROLL_DICE_PITCH",
        Music = "bgm_roll_dice",
    };

    /// <summary>The lap targets, which come round in this order, and what each pays.</summary>
    private static readonly List<(int Laps, GeneralItemData Reward)> tasks =
    [
        (1, new(commonRewardType.coin, 100)),
        (2, new(commonRewardType.coin, 500)),
        (4, new(commonRewardType.life, 1)),
    ];

    public override ActivityTheme Theme => Look;

    public override League League =>
        new(
            ERankingType.ROLLDICE,
            Param.Threshold,
            saved => saved.HistoricalRanking,
            new(EGuideID.RollDiceEnd, Source) { CoinKey = CoinKey, Settled = ReportRank }
        );

    public override QueueID? PanelWindow => QueueID.UIRollDiceRankActivityPanel;

    public Item_position CollectSource => Source;

    /// <summary>The token has yet to reach the cell of the last roll.</summary>
    public bool IsMove { get; set; }

    /// <summary>The bet, from one to three, which multiplies a roll's cost, its points and its cell.</summary>
    public int DoubleNum { get; set; } = 1;

    public int Cost => Param.DiceCost * DoubleNum;

    public int CurPoint => Record!.CurPointIndex;

    /// <summary>The laps made towards <see cref="CurTask"/>.</summary>
    public int CurTurn => Record!.LastNumberOfTurns;

    public int CurTask => Record!.curTask;

    public GeneralItemData LapReward => tasks[TaskIndex].Reward.Scaled(Record!.CoinRewardBet1);

    protected override bool IsWorthOpening => Tokens >= CouponsWorthOpening;

    protected override int ReminderSignal => DiceActivityOpenRemind.PanelQueued;

    protected override string LostPlayerMessage => "获取骰子排行榜数据失败 rankinglist_listCount{0}";

    protected override EGuideID[] Guides =>
        [EGuideID.RollDiceFristGetIntegral, EGuideID.RollDiceFirstEnterActivity, EGuideID.RollDiceDouble];

    private int TaskIndex => Math.Max(tasks.FindIndex(task => task.Laps == CurTask), 0);

    public override bool IsHaveRed() => Tokens >= Param.DiceCost;

    void IElementCollect.OnCollectCredited(float amount) =>
        TGATrackManager.TGATrackEvent(ETGAEvent.dicemap_get, new() { ["dicemap_get_num"] = (int)amount });

    /// <summary>Charges a roll, moves the token in the record, scores it and owes its prizes. Null when it cannot.</summary>
    public IslandRoll? Roll()
    {
        if (Record is not { } record || Tokens < Cost)
            return null;
        var target = RingThrow.ByWeightGetNextPoint(CurPoint, cell => DiceMapRewardC.Infos[cell].rewardProbability);
        if (RingThrow.ByIndexGetDicePoint(CurPoint, target ?? RingThrow.StartCell) is not { } dice)
            return null;

        record.rollDiceCount++;
        ReportRoll(dice);
        DicePrizes.Change(TokenId, -Cost, Source);
        record.CurPointIndex = dice.To;
        League.AddPoints(dice.Steps * PointsPerStep * DoubleNum);
        var lapPrize = dice.Path.Contains(RingThrow.StartCell) ? CountLap(record) : null;
        var cell = DiceMapRewardC.Infos[dice.To];
        return new(dice, DoubleNum, cell, Owe(cell.Paid.Scaled(record.CoinRewardBet1, DoubleNum)), lapPrize);
    }

    protected override bool Fits(RollDiceRankActivityData record) =>
        record.CurPointIndex is >= RingThrow.StartCell and <= RingThrow.Cells;

    protected override bool IsUsable(RollDiceData param) => param.DiceCost > 0;

    private static OwedRewards? Owe(List<GeneralItemData> rewards)
    {
        foreach (var coins in rewards.Where(DicePrizes.IsCoins))
            TGATrackManager.AddCoinEvent(CoinKey, coins.Num);
        return rewards.Count > 0 ? DicePrizes.Owe(Source, rewards) : null;
    }

    private OwedRewards? CountLap(RollDiceRankActivityData record)
    {
        record.AllRound++;
        var isReached = ++record.LastNumberOfTurns >= CurTask;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.dicemap_ring,
            new() { ["dicemap_ring_reward"] = isReached ? TaskIndex + 1 : 0, ["dicemap_ring_num"] = record.AllRound }
        );
        if (!isReached)
            return null;
        var prize = Owe([LapReward]);
        (record.LastNumberOfTurns, record.curTask) = (0, tasks[(TaskIndex + 1) % tasks.Count].Laps);
        return prize;
    }

    private void ReportRoll(RingThrow dice) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.dicemap_start,
            new()
            {
                ["diceticket_num"] = Tokens,
                ["dicemap_multiple"] = DoubleNum,
                ["dicemap_start_times"] = Record!.rollDiceCount,
                ["dicemap_start_num"] = dice.Steps,
                ["dicemap_reward_id"] = dice.To,
                ["dicemap_rank"] = League.Board.OwnRow()?.rankLevel ?? 0,
            }
        );

    private void ReportRank()
    {
        var own = League.Board.self_rankinglist;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.rank_end,
            new() { ["rank_id"] = own.ranking, ["dicemap_ranking_num"] = own.num }
        );
    }
}
