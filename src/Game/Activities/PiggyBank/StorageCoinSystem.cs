using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>The piggy bank: every won level puts bonus coins into it, and one purchase pays them all out.</summary>
[Activity(EGameActivitType.StorageCoin)]
public sealed class StorageCoinSystem
    : BaseGameActivitySystem<StorageCoinData, StorageCoinParam>,
        ILevelResultListener,
        IResultPrelude
{
    private const int BetRow = 3;
    private const int LastUnscaledLevel = 200;

    public override ActivityTheme Theme { get; } =
        new("PIGGY_NAME", "PiggyBank/entrance", Tone.Purple) { Poster = "PiggyBank/poster", Music = "bgm_piggy_bank" };

    public override QueueID? PanelWindow => QueueID.StorageCoinActivity;

    public static int Coins => StorageCoinMangr.entity.StorageCoinCount;

    public int Capacity => OfThisSize(GetStorageCoinParam().MaxCoin);

    public int BuyID => OfThisSize(Param.BuyID);

    public bool IsFull => Coins >= Capacity;

    /// <summary>What the last level has put in, and what the bank held before. Null when it was nothing.</summary>
    public (int Before, int Bonus)? LastDeposit { get; private set; }

    private int BuyMark => OfThisSize(Param.OpenBuyCoin);

    /// <summary>The settings, with the capacities grown to the level at which the run began.</summary>
    public StorageCoinParam GetStorageCoinParam() =>
        Record is { LevelId: > LastUnscaledLevel and var level }
            ? Param with
            {
                MaxCoin = [.. Param.MaxCoin.Select(coins => GameActivityController.GetActivityCoinCount(level, coins))],
            }
            : Param;

    /// <summary>Puts a won level's share in, and answers how large that is. What does not fit is lost.</summary>
    public int Deposit(int levelCoins, int stars)
    {
        var (record, bank) = (Record!, StorageCoinMangr.entity);
        var bets = ActivitycollectbetC.GetDataByID(BetRow)!;
        var boost =
            Coins <= Capacity * 0.5 ? 3
            : Coins <= Capacity * 0.8 ? 2
            : 1;
        var bonus = (int)(levelCoins * boost * bets.Passbet[0].Value * bets.Starbet[Math.Max(stars, 1) - 1].Value);

        bank.StorageCoinCount = Math.Min(Coins + bonus, Capacity);
        if (IsFull)
        {
            record.FullCount++;
            bank.IsFull = 1;
            bank.SetChange();
        }
        else if (Coins < BuyMark)
            record.AddCount++;
        else
            record.AddOpenBuy++;
        record.SetChange();
        return bonus;
    }

    public void OnLevelResult(LevelResult result)
    {
        LastDeposit = null;
        if (result.IsWin && CheckOpen() && StorageCoinMangr.entity.IsFull == 0)
            LastDeposit = (Coins, Deposit(result.Coins, result.Stars));
    }

    public bool ShowBeforeResult()
    {
        if (LastDeposit == null)
            return false;
        OpenPanelMangr.OpenUIWindow(nameof(StorageCoinPanel), this);
        return true;
    }

    /// <summary>A new run empties the bank, so it waits while the last one's coins are bought but not yet paid.</summary>
    public override void OpenActivity()
    {
        if (!PlayerBuyMangr.IsAwaited(PurchaseType.STORAGE_PIG))
            base.OpenActivity();
    }

    /// <summary>When the bound activity has ended, the extras are those of another that runs.</summary>
    public void BindToNext()
    {
        if (CheckOpen())
            StorageCoinMangr.entity.StorageBingingActivityId = Param.BindingActivitys.Find(
                ActivityEntity.Current.IsOpen
            );
    }

    public override bool IsHaveRed() => CheckOpen() && Coins >= BuyMark;

    public override void OpenHomeEntrance()
    {
        if (State == EActivityState.EActivityEndRetain)
            OpenPanelMangr.OpenUIGeneralActivityOverPanel(ActivityId, CloseActivity);
        else
            base.OpenHomeEntrance();
    }

    public override void CheckToHomeOpen(bool isBattle)
    {
        if (!NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.StorageCoinBtn) || Record is not { } record)
            return;
        if ((isBattle ? TakeWindowAfterLevel(record) : TakeWindowOfTheDay(record)) is not { } window)
            return;
        var queue = WindowsTaskManager.Instance;
        var task = queue.GetTaskInfo(EWindowTaskType.ENormal, window);
        task.IsDue = DueUntilVisited();
        queue.AddWindowInfo(task);
        record.SetChange();
    }

    protected override bool IsUsable(StorageCoinParam param) =>
        param is { OpenBuyCoin.Count: > 0, MaxCoin.Count: > 0, BuyID.Count: > 0 }
        && param.MaxCoin.All(coins => coins > 0)
        && param.BuyID.All(GameActivityItemInfoC.Infos.ContainsKey);

    protected override void StartRun(StorageCoinData record)
    {
        record.LevelId = MapLevel;
        DebugEx.Log($"leveid ==== + {MapLevel}  StorageCoinLevel  {record.StorageCoinLevel}");
        StorageCoinData.SetBingingActivityId(Param.BindingActivitys);
    }

    /// <summary>The bank shows itself once when it has its first coins, and once when it is full.</summary>
    private static QueueID? TakeWindowAfterLevel(StorageCoinData record)
    {
        if (record is { AddCount: >= 1, AddOpenActivityPanel: 0 })
            record.AddOpenActivityPanel = 1;
        else if (record is { FullCount: >= 1, FullOpenActivityPanel: 0 })
            record.FullOpenActivityPanel = 1;
        else
            return null;
        return QueueID.StorageCoinActivity;
    }

    private QueueID? TakeWindowOfTheDay(StorageCoinData record)
    {
        if (!PlayerDataEntity.Current.LoginCheckStorage)
            return null;
        PlayerDataEntity.Current.LoginCheckStorage = false;
        return IsLastDay ? QueueID.StorageCoinLastChancePanel
            : record.FullCount < 1 ? QueueID.StorageCoinOngoingPanel
            : QueueID.StorageCoinMaxedOutPanel;
    }

    private int OfThisSize(List<int> bySize) => bySize[Math.Clamp(Record?.StorageCoinLevel ?? 0, 0, bySize.Count - 1)];
}
