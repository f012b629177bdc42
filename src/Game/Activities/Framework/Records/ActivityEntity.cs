using Newtonsoft.Json;
using Veltrane.Game.Activities.AdvancedChallenge;
using Veltrane.Game.Activities.Balloons;
using Veltrane.Game.Activities.Bingo;
using Veltrane.Game.Activities.BlindBox;
using Veltrane.Game.Activities.CardTable;
using Veltrane.Game.Activities.Challenge;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.GemBoard;
using Veltrane.Game.Activities.GiftCards;
using Veltrane.Game.Activities.Jigsaw;
using Veltrane.Game.Activities.Linlink;
using Veltrane.Game.Activities.MermaidDice;
using Veltrane.Game.Activities.OpenCard;
using Veltrane.Game.Activities.PiggyBank;
using Veltrane.Game.Activities.PirateChest;
using Veltrane.Game.Activities.RankWheel;
using Veltrane.Game.Activities.RollDice;
using Veltrane.Game.Activities.Roulette;
using Veltrane.Game.Activities.SlotMachine;
using Veltrane.Game.Activities.SocialDice;
using Veltrane.Game.Activities.StarBoard;
using Veltrane.Game.Activities.StarfishDice;
using Veltrane.Game.Activities.StartBoxes;
using Veltrane.Game.Activities.Thanksgiving;

namespace Veltrane.Game.Activities;

/// <summary>
/// Holds every activity's record, each kind in a member of its own, and finds them by activity id. The members and
/// their order are the saved format, which is why this one shared class names the activities.
/// </summary>
public class ActivityEntity() : BaseEntity<ActivityEntity>(GameInterface.ActivityData)
{
    public List<CardGameStartActivityData> CardGameStartActivityDatas = [];
    public DiceActivityData? DiceActivityData;
    public StarRankActivityData? RankActivityData;
    public SlotMachineRankActivityData? SlotMachineRankActivityData;
    public StorageCoinData? StorageCoinData;
    public List<ChallengeActivityData> ChallengeActivityDatas = [];
    public RollDiceRankActivityData? RollDiceRankActivityData;
    public ContinuousWinData? ContinuousWinData;
    public GemRankActivityData? GemRankActivityData;
    public TurntableRankActivityData? TurntableRankActivityData;
    public OpenCardActivityData? OpenCardActivityData;
    public PushCoinActivityData? pushCoinActivityData;
    public BinGORankActivityData? BinGORankActivityData;
    public AdvancedChallengeActivityData? AdvancedChallengeActivityData;
    public LinlinkRankActivityData? LinlinkRankActivityData;
    public RouletteActivityData? RouletteActivityData;
    public BlindBoxActivityData? BlindBoxActivityData;
    public GiftCardGrabActivityData? GiftCardGrabActivityData;
    public BalloonActivityData? BalloonActivityData;
    public CollectCardActivityData? CollectCardActivityData;
    public SocialDiceActivityData? SocialDiceActivityData;
    public ThanksgivingActivityData? ThanksgivingActivityData;
    public NewJigsawPuzzleActivityData? NewJigsawPuzzleActivityData;
    public MermaidDiceActivityData? MermaidDiceActivityData;
    public PirateTreasureChestActivityData? PirateTreasureChestActivityData;

    /// <summary>The opening of the run that <see cref="ActivityRota"/> last gave each activity.</summary>
    public Dictionary<int, DateTime> RotaRuns = [];

    [JsonIgnore]
    public Dictionary<int, BaseActivityData> AllActivityDataDic { get; } = [];

    /// <summary>Of two records with one id, the later one here is found.</summary>
    private BaseActivityData?[] Records =>
        [
            .. CardGameStartActivityDatas,
            .. ChallengeActivityDatas,
            DiceActivityData,
            RankActivityData,
            SlotMachineRankActivityData,
            RollDiceRankActivityData,
            ContinuousWinData,
            GemRankActivityData,
            TurntableRankActivityData,
            OpenCardActivityData,
            pushCoinActivityData,
            BinGORankActivityData,
            AdvancedChallengeActivityData,
            LinlinkRankActivityData,
            RouletteActivityData,
            BlindBoxActivityData,
            GiftCardGrabActivityData,
            BalloonActivityData,
            CollectCardActivityData,
            StorageCoinData,
            SocialDiceActivityData,
            ThanksgivingActivityData,
            NewJigsawPuzzleActivityData,
            MermaidDiceActivityData,
            PirateTreasureChestActivityData,
        ];

    public T? GetActivityData<T>(int activityId)
        where T : BaseActivityData => AllActivityDataDic.GetValueOrDefault(activityId) as T;

    /// <summary>Whether an activity's record is open. Unlike its system, that is known before the calendar has run.</summary>
    public bool IsOpen(int activityId) =>
        GetActivityData<BaseActivityData>(activityId)?.State == EActivityState.EActivityOpen;

    /// <summary>The open records of a class or an interface.</summary>
    public List<T> OpenRecords<T>() =>
        [.. AllActivityDataDic.Values.Where(record => IsOpen(record.ActivityId)).OfType<T>()];

    /// <summary>Adds the record of an activity that is met for the first time.</summary>
    public bool AddActivityData(BaseActivityData? activityData)
    {
        if (activityData == null)
            DebugEx.LogError("添加的活动数据为null");
        else if (activityData.ActivityId == 0)
            DebugEx.LogError($"添加的{activityData.GetType().Name}活动ID为0");
        else if (AllActivityDataDic.ContainsKey(activityData.ActivityId))
            DebugEx.LogError("该活动ID{0} 数据已存在", activityData.ActivityId);
        else
        {
            activityData.AddActivityData(this);
            // The record may have taken the member of another id's, which is then no longer saved and must not be found.
            IndexRecords();
            if (!AllActivityDataDic.ContainsKey(activityData.ActivityId))
                throw new InvalidOperationException(
                    $"{activityData.GetType().Name} is not listed in {nameof(Records)}."
                );
            SetChange();
            return true;
        }
        return false;
    }

    public void AddAllActivityDataDic(BaseActivityData? activityData)
    {
        if (activityData is { ActivityId: not 0 })
            AllActivityDataDic[activityData.ActivityId] = activityData;
    }

    public override void FinishInterrupted()
    {
        foreach (var record in Records.OfType<IThrowRecord>())
            record.ReturnThrown();
    }

    public override void CrossDayUtc()
    {
        foreach (var record in Records.OfType<IUtcDayRecord>())
            record.CrossDayUtc();
        SetChange();
    }

    protected override void OnInit() => IndexRecords();

    private void IndexRecords()
    {
        AllActivityDataDic.Clear();
        foreach (var record in Records)
            AddAllActivityDataDic(record);
    }
}
