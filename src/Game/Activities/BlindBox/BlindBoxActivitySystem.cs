using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.BlindBox;

/// <summary>The <c>specialParam</c> of the blind boxes.</summary>
public sealed class BlindBoxData
{
    /// <summary>The seconds between two offers of keys to a player who has run out.</summary>
    public long Time;

    /// <summary>The days of the run on which the player is called back.</summary>
    public List<int> DaysPopup = [];
}

/// <summary>Blind boxes: keys from levels open boxes of dolls, and each floor's full set pays a grand prize.</summary>
[Activity(EGameActivitType.BlindBox)]
public sealed partial class BlindBoxActivitySystem
    : BaseGameActivitySystem<BlindBoxActivityData, BlindBoxData>,
        ICardElementCollect,
        ISceneElementCollect,
        ILevelResultListener
{
    public const int Floors = 5;

    private const int KeysWorthOpening = 10;

    public override ActivityTheme Theme { get; } =
        new("BLINDBOX_NAME", "BlindBoxPanel/entrance", Tone.Purple)
        {
            PitchKey = "BLINDBOX_PITCH",
            Music = "bgm_blindBox",
        };

    public override QueueID? PanelWindow => QueueID.NewBlindBoxActivityPanel;

    public override QueueID? LastDayWindow => QueueID.BlindBoxActivityWithin24Hours;

    public override QueueID? DayWindow => QueueID.BlindBoxActivityTripleGuide;

    public Item_position CollectSource => Item_position.blindbox;

    int? IElementCollect.CollectBetRow => CollectRules.CardBetRow;

    ScenePropsType ISceneElementCollect.HiddenProp => ScenePropsType.BlindBox;

    /// <summary>The series of the highest floor, the only one on which boxes open.</summary>
    public FBlindBoxSpinSerieData OpenSeries => SeriesOf(Record?.curMaxFloor ?? 1);

    protected override IEnumerable<int> ReminderDays => Record is { isPlayed: true } ? Param.DaysPopup : [];

    protected override bool IsWorthOpening => Tokens >= KeysWorthOpening;

    protected override EGuideID[] Guides =>
        [
            EGuideID.OpenBlindBoxGuide,
            EGuideID.GetBlindBoxRewardGuide,
            EGuideID.CollectBlindBoxRewardGuide,
            EGuideID.InGameBlindBoxGuide,
        ];

    /// <summary>The boxes that the level has hidden and the player uncovered, each of which holds a key.</summary>
    private static int BoxesFound => SceneElementCollectSystem.Instance.CurLevelCollectNum;

    public static FBlindBoxSpinSerieData SeriesOf(int floor) => BlindBoxSpinSerieC.GetDataByID(floor)!;

    public static List<FBlindBoxSpinDollData> DollsOf(int floor) =>
        SeriesOf(floor).Dollid.ConvertAll(doll => BlindBoxSpinDollC.GetDataByID(doll.Value)!);

    public static bool Owns(FBlindBoxSpinDollData doll) => PlayerItemManager.GetItemCount(doll.itemInfoId) > 0;

    public override bool IsHaveRed() => Tokens >= OpenSeries.toyNum;

    public override bool AutoEjectWindow() => true;

    /// <summary>The coins of a floor's grand prize.</summary>
    public int GrandPrizeCoins(int floor) =>
        ActivityCoinRewardbetC.Scale(SeriesOf(floor).FinalReward[0].Num, Record!.CoinRewardBet1);

    int IElementCollect.GetGameWinCollectNum() => CardElementCollectSystem.Instance.CurLevelCollectNum + BoxesFound;

    void IElementCollect.GameWin(int matchingLevelId, int collectNum) =>
        CollectRules.Credit(this, matchingLevelId, collectNum + BoxesFound);

    void IElementCollect.OnCollectCredited(float amount) =>
        TGATrackManager.AddKeyEvent("giftbox_get", "giftbox_get_num", amount);

    void ILevelResultListener.OnLevelResult(LevelResult result)
    {
        if (result is { Mode: EGameMode.Normal, IsWin: true } && CheckOpen())
            TGATrackManager.TGATrackEvent(ETGAEvent.giftbox_get);
    }

    protected override bool Fits(BlindBoxActivityData record) =>
        record is { curFloor: >= 1 and <= Floors, curMaxFloor: >= 1 and <= Floors, CollectComplete.Count: Floors };

    protected override bool IsUsable(BlindBoxData param) =>
        BlindBoxSpinSerieC.GetData().Count == Floors
        && Enumerable.Range(1, Floors).All(floor => IsSound(BlindBoxSpinSerieC.GetDataByID(floor)));

    protected override void StartRun(BlindBoxActivityData record)
    {
        (record.collectId, record.levelId) = (TokenId, MapLevel);
        StartCycle(record, isFirst: true);
        Overwrite(TokenId, 0, Item_position.blindbox_over_write);
    }

    private static bool IsSound(FBlindBoxSpinSerieData? series) =>
        series is { FinalReward: [{ Id: (int)commonRewardType.coin }, ..] }
        && series.Dollid.TrueForAll(doll => BlindBoxSpinDollC.GetDataByID(doll.Value) != null)
        && new[] { series.EquityA, series.EquityB, series.EquityC }.All(weights =>
            weights.Count == series.Dollid.Count && weights.Sum(weight => weight.Value) > 0
        );

    /// <summary>Empties the shelves, and takes the coin bet of the player's level.</summary>
    private static void StartCycle(BlindBoxActivityData record, bool isFirst)
    {
        foreach (var doll in BlindBoxSpinDollC.GetData())
            Overwrite(doll.itemInfoId, 0, isFirst ? Item_position.blindbox_over_write : null);
        record.ClearFloors();
        (record.curMaxFloor, record.CoinRewardBet1) = (1, CoinBet);
        TGATrackManager.AddKeyEvent("giftbox_start", "giftbox_stagemax", MapLevel, "giftbox_type", isFirst ? 1 : 2);
    }
}
