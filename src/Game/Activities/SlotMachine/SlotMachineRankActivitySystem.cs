using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.SlotMachine;

/// <summary>The slot machine: streaks earn gems, gems buy spins, and the chips of every spin rank the player in a league.</summary>
[Activity(EGameActivitType.SlotMachineRank)]
public sealed partial class SlotMachineRankActivitySystem
    : LeagueActivitySystem<SlotMachineRankActivityData, SlotData>,
        IWinsElementCollect,
        ISpinningGame
{
    private const int GemsWorthOpening = 200;

    /// <summary>Told each new bet.</summary>
    public event Action<int>? BetChanged;

    public override ActivityTheme Theme { get; } =
        new("SLOT_TITLE", "SlotMachine/Emblem", Tone.Blue)
        {
            Poster = "SlotMachine/Poster",
            PitchKey = "SLOT_PITCH",
            Music = "bgm_slot_machine",
        };

    public override League League =>
        new(
            ERankingType.SLOT,
            Param.Threshold,
            saved => saved.SlothistoricalRanking,
            new(EGuideID.SlotEnd, Item_position.slot) { Paid = ReportFinalRank }
        );

    public override QueueID? PanelWindow => QueueID.UISlotMachineRankActivityPanel;

    public Item_position CollectSource => Item_position.slot;

    /// <summary>The bet: the row that prices and weights a spin, and the factor of its prize.</summary>
    public int DoubleNum { get; private set; } = 1;

    public int Cost => CostAt(DoubleNum);

    protected override bool IsWorthOpening => Tokens >= GemsWorthOpening;

    protected override int ReminderSignal => SlotMachineActivityOpenRemind.PanelQueued;

    protected override string LostPlayerMessage => "The final slot league of {0} rows has lost the player.";

    protected override EGuideID[] Guides =>
        [EGuideID.SlotFristGetIntegral, EGuideID.SlotFirstEnterActivity, EGuideID.SlotDouble];

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    public static int GetMaxDoubleNum() => SlotRankActivity_CoinC.DataDic.Count;

    public override bool IsHaveRed() => Tokens >= CostAt(1);

    public void SetDoubleNum(int doubleNum)
    {
        if (doubleNum > GetMaxDoubleNum() || doubleNum == DoubleNum)
            return;
        DoubleNum = doubleNum;
        BetChanged?.Invoke(doubleNum);
    }

    /// <summary>The bet that a press of the bet button leads to; null when the gems cover no raised bet at all.</summary>
    public int? NextBet() =>
        DoubleNum >= GetMaxDoubleNum() ? 1
        : Tokens >= CostAt(DoubleNum + 1) ? DoubleNum + 1
        : Tokens < CostAt(2) ? null
        : DoubleNum + 1 == GetMaxDoubleNum() ? 1
        : DoubleNum;

    public void ShowOffer() =>
        GameActivityController.AddActivityModelBuyBtn(ActivityId, isOpenPanel: true, isTop: false);

    void IElementCollect.OnCollectCredited(float amount) =>
        TGATrackManager.TGATrackEvent(ETGAEvent.slot_get, new() { ["slot_get_num"] = (int)amount });

    protected override void StartRun(SlotMachineRankActivityData record)
    {
        base.StartRun(record);
        Player.PlaySlotCountGuide = 0;
    }

    /// <summary>No balance covers a bet that has no row.</summary>
    private static int CostAt(int bet) => SlotRankActivity_CoinC.GetDataByID(bet)?.consumption ?? int.MaxValue;

    private void ReportFinalRank(int rank) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.slot_leaderboard,
            new() { ["slot_rank_num"] = rank, ["slot_rank_chip"] = League.Board.self_rankinglist.num }
        );
}

/// <summary>The slot machine's settings in the calendar.</summary>
public sealed class SlotData
{
    /// <summary>The chips from which the player is in the league.</summary>
    public int Threshold;
}
