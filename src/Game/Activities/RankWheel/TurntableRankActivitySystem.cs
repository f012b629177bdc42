using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.RankWheel;

/// <summary>The rank wheel: streaks earn tickets, tickets buy spins, and the points that are spun rank the player in a league.</summary>
[Activity(EGameActivitType.TurntableRank)]
public sealed class TurntableRankActivitySystem
    : LeagueActivitySystem<TurntableRankActivityData, TurntableRankData>,
        IWinsElementCollect,
        IWheelSystem,
        ISpinningGame
{
    private const int TicketsWorthOpening = 200;
    private const int MostSpinsWithoutItem = 5;
    private const int PitySector = 0;

    /// <summary>Where a player's first spins ever land.</summary>
    private static readonly int[] FirstSectors = [0, 4, 3];

    /// <summary>The wheel has rested on the sector of this spin.</summary>
    public RAction<RankSpin> RTurnOver = new();

    public override ActivityTheme Theme { get; } =
        new("RANK_WHEEL_TITLE", "Wheels/EmblemRank", Tone.Coral)
        {
            Poster = "RankWheel/Poster",
            PitchKey = "RANK_WHEEL_PITCH",
            Music = "bgm_rank_wheel",
        };

    public override League League =>
        new(
            ERankingType.TURNTABLE,
            Param.Threshold,
            saved => saved.TurnablehistoricalRanking,
            new(EGuideID.TurntableEndRank, Item_position.turntable)
            {
                CoinKey = "spinleaderboard",
                Settled = ReportRank,
            }
        );

    public override QueueID? PanelWindow => QueueID.TurnableRankActivityPanel;

    public Item_position CollectSource => Item_position.turntable;

    public bool IsMove { get; set; }

    public int ResultIndex { get; private set; }

    /// <summary>The bet, from one to three, which multiplies a spin's cost and all that it pays.</summary>
    public int DoubleNum { get; set; } = 1;

    public int Cost => Param.SpinCost * DoubleNum;

    public static List<FSpinRewardProData> Sectors => SpinMapRewardC.GetDataList().FirstOrDefault()?.SpinPro ?? [];

    /// <summary>The latest spin, paid for and owed from its press.</summary>
    public RankSpin? Spin { get; private set; }

    protected override bool IsWorthOpening => Tokens >= TicketsWorthOpening;

    protected override int ReminderSignal => TurntableActivityOpenRemind.PanelQueued;

    protected override string LostPlayerMessage => "获取骰子排行榜数据失败 rankinglist_listCount{0}";

    protected override EGuideID[] Guides =>
        [EGuideID.TurntableFristGetIntegral, EGuideID.TurntableFirstEnterActivity, EGuideID.TurntableDouble];

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    public override bool IsHaveRed() => Tokens >= Param.SpinCost;

    /// <summary>What a sector pays at the present bet; nothing for the blank one.</summary>
    public List<GeneralItemData> RewardsOf(FSpinRewardProData sector) =>
        [
            .. sector
                .rewards.Where(reward => reward.Id > 0)
                .Select(reward => new GeneralItemData(
                    reward.Id,
                    Leaderboards.IsCoins(reward)
                        ? ActivityCoinRewardbetC.Scale(reward.Num * DoubleNum, Record!.CoinRewardBet1)
                        : reward.Num * DoubleNum
                )),
        ];

    /// <summary>Decides a spin. Without the tickets for one, it shows the offer instead.</summary>
    public bool SetTurntableSate()
    {
        if (IsMove)
            return false;
        if (Tokens < Cost)
        {
            ShowOffer();
            return false;
        }
        var isPitied = Player.RankTurntableturnCountRealTime >= MostSpinsWithoutItem;
        // Cleared here, for a table whose sector pays no item would repeat it for ever.
        if (isPitied)
            Player.RankTurntableturnCountRealTime = 0;
        ResultIndex =
            isPitied ? PitySector
            : Player.TurntableActivityPlayCount < FirstSectors.Length ? FirstSectors[Player.TurntableActivityPlayCount]
            : WheelDraw.Sector(Sectors);
        return IsMove = ResultIndex != WheelDraw.Nothing;
    }

    /// <summary>Takes the tickets and books all that the sector pays.</summary>
    public void StartMove()
    {
        PlayerItemManager.SetChangeItemCount(TokenId, -Cost);
        TGATrackManager.ItemChangeDot(TokenId, -Cost, Item_position.turntable);
        Player.TurntableActivityPlayCount++;
        Player.TurntableActivityPlayCountTemp++;

        var rewards = RewardsOf(Sectors[ResultIndex]);
        var points = rewards.FindLast(reward => reward.Id == RankSpin.PointsId)?.Num ?? 0;
        var item = rewards.Find(reward => reward.Id != RankSpin.PointsId);
        Player.RankTurntableturnCountRealTime = item == null ? Player.RankTurntableturnCountRealTime + 1 : 0;
        if (points > 0)
            League.AddPoints(points);
        Spin = new(ResultIndex, points, item == null ? null : OwedRewards.Owe([item]));
        SaveDataManager.Instance.MarkAllChanged();
    }

    public void TurnOver() => RTurnOver.Dispatch(Spin!);

    public void Reset() => (IsMove, ResultIndex) = (false, 0);

    public void ShowOffer() =>
        GameActivityController.AddActivityModelBuyBtn(ActivityId, isOpenPanel: true, isTop: false);

    void IElementCollect.OnCollectCredited(float amount) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.spinleaderboard_get,
            new() { ["spinleaderboard_get_num"] = (int)amount }
        );

    protected override bool IsUsable(TurntableRankData param) => param.SpinCost > 0;

    protected override void StartRun(TurntableRankActivityData record)
    {
        base.StartRun(record);
        Player.TurntableActivityPlayCountTemp = Player.RankTurntableturnCountRealTime = 0;
    }

    private void ReportRank()
    {
        var own = League.Board.self_rankinglist;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.spinrank_end,
            new() { ["spinrank_id"] = own.ranking, ["dicemap_ranking_num"] = own.num }
        );
    }
}

/// <summary>The rank wheel's settings in the calendar.</summary>
public sealed class TurntableRankData
{
    /// <summary>The tickets of a spin at the lowest bet.</summary>
    public int SpinCost;

    /// <summary>The points from which the player is in the league.</summary>
    public int Threshold;
}

/// <summary>What one spin has won, which is still to be shown.</summary>
/// <param name="Prize">Its one item, if it has any.</param>
public sealed record RankSpin(int Sector, int Points, OwedRewards? Prize)
{
    public const int PointsId = 1050;
}
