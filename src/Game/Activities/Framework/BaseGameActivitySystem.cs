using static Veltrane.Game.Activities.EActivityState;

namespace Veltrane.Game.Activities;

/// <summary>
/// The rule object of one timed activity: it joins a calendar row to a saved record, and moves the record through its
/// states when <see cref="GameActivitySystemManager"/> says so. Activities derive from the generic forms.
/// </summary>
public abstract partial class BaseGameActivitySystem
{
    private const int NoDailyReward = -1;

    public int ActivityId;

    /// <summary>Fired whenever the answer of <see cref="IsHaveRed"/> may have changed.</summary>
    public RAction RRefreshRed = new();

    /// <summary>The calendar row, from <see cref="Init"/> on.</summary>
    public FGameActivityData FGameActivityData { get; private set; } = null!;

    /// <summary>Null until the activity has first opened. Never keep it: the server's save may take its place.</summary>
    public BaseActivityData? BaseActivityData =>
        SaveDataManager.Instance.GetData<ActivityEntity>()?.GetActivityData<BaseActivityData>(ActivityId);

    /// <summary>What it collects in levels, if anything.</summary>
    public FActivityCollectData? FActivityCollectData => ActivityCollectC.GetDataByActivityID(ActivityId);

    public EActivityState State => BaseActivityData?.State ?? ENotOpen;

    /// <summary>The item that the activity is played with; 0 for none. The red dot follows its balance.</summary>
    public virtual int TokenId => FActivityCollectData?.CollectItem.Id ?? 0;

    public int Tokens => PlayerItemManager.GetItemCount(TokenId);

    /// <summary>False for a run that was damaged in the save, or whose tables have shrunk since. It starts afresh.</summary>
    public virtual bool IsRecordUsable => true;

    /// <summary>Runs when the system is registered, and again before each new run.</summary>
    /// <exception cref="FormatException">The activity's configuration is unusable.</exception>
    public virtual void Init(int activityId)
    {
        ActivityId = activityId;
        FGameActivityData =
            GameActivityC.GetDataByID(activityId) ?? throw new FormatException($"No calendar row {activityId}.");
        if (TokenId != 0)
            EventListenerManager.Register(PlayerItemManager.GetItemGameEvent(TokenId), UpdateRed);
    }

    public virtual bool CheckActivityOpen() => CheckOpen();

    /// <summary>Whether it can be played. The keep period never counts.</summary>
    public bool CheckOpen() => State == EActivityOpen;

    /// <summary>Starts a new run.</summary>
    public virtual void OpenActivity()
    {
        if (BaseActivityData is not { State: not EActivityOpen })
            return;
        var player = PlayerDataEntity.Current;
        player.IsEjectIntrodiction.Remove(ActivityId);
        player.ActivityDailyReward.Remove(ActivityId);
        player.SetChange();
        PlayerGuideDataEntity.Current.ClearDataByID(FGameActivityData.guidId);
        Enter(EActivityOpen, "活动开启", EGameEvet.GameActivityOpen);
    }

    /// <summary>The run was under way before the game started.</summary>
    public virtual void OpeningActivity()
    {
        DebugEx.Log("活动ID：{0} 进行中", ActivityId);
        EventListenerManager.Trigger(EGameEvet.GameActivityOpen, ActivityId);
    }

    /// <summary>The time is up, but the entrance stays so that the player can fetch what is left.</summary>
    public virtual void EndingKeep() => Enter(EActivityEndRetain, "结束保留期", EGameEvet.GameActivityOpen);

    /// <summary>Takes the activity away for the rest of its window.</summary>
    public virtual void HideActivity() => Enter(EActivityHide, "已隐藏", EGameEvet.GameActivityClose);

    /// <summary>The time left; zero when there is no run, since the row may already hold the dates of the next.</summary>
    public virtual TimeSpan GetCountDownTime() =>
        BaseActivityData is { IsInRun: true }
            ? FGameActivityData.closeTimeDt - NetTimeTool.Instance.GetNetTime()
            : TimeSpan.Zero;

    public virtual TimeSpan GetCountStartTime() =>
        BaseActivityData == null ? TimeSpan.Zero : NetTimeTool.Instance.GetNetTime() - FGameActivityData.openTimeDt;

    /// <summary>Runs as the game quits, before the last save.</summary>
    public virtual void SaveData() { }

    /// <summary>Adds to the properties that every analytics event carries.</summary>
    public virtual void StageCommonTGA(Dictionary<string, object?> tGaInfo) { }

    /// <summary>The player has seen what the run is about, so that its details can be explained.</summary>
    public bool IsIntroduced =>
        FGameActivityData.guidId <= 0 || CurrentPlayer.HasFinishedGuide(FGameActivityData.guidId);

    /// <summary>The level's bet, if the activity takes part in it.</summary>
    public int GetBattleDouble() => FGameActivityData.openDouble == 1 ? PlayerDataEntity.Current.BattleDouble : 1;

    /// <summary>Gives the gift of the run's day, once, and then goes on with <paramref name="action"/>.</summary>
    /// <param name="transform">Where the gift flies.</param>
    public virtual void ActivityDailyReward(Node transform, int rewardId, Action? action, Item_position position)
    {
        var (counts, day) = (FGameActivityData.DailyRewardCount, GetCountStartTime().Days);
        if (counts is [] or [{ Value: NoDailyReward }, ..] || !CheckOpen() || !TryTakeDay(day))
        {
            action?.Invoke();
            return;
        }

        var count = counts[Math.Clamp(day, 0, counts.Count - 1)].Value;
        OpenPanelMangr.OpenUIGeneralAwardWithOkbtn(
            new RewardShow(OwedRewards.Owe([new(rewardId, count)]), action)
            {
                isShowTitle = false,
                isShowTitle1 = true,
                endPos = transform.Position,
                addDataAfterAnimation = true,
            }
        );
        TGATrackManager.ItemChangeDot(rewardId, count, position);
    }

    public void UpdateRed(object? sender = null, EventArgs? args = null) => RRefreshRed.Dispatch();

    private bool TryTakeDay(int day)
    {
        var player = PlayerDataEntity.Current;
        var given = player.ActivityDailyReward.GetValueOrDefault(ActivityId) ?? [];
        if (given.Contains(day))
            return false;
        player.ActivityDailyReward[ActivityId] = [.. given, day];
        player.SetChange();
        return true;
    }

    private void Enter(EActivityState state, string note, EGameEvet announcement)
    {
        if (BaseActivityData is not { } record || record.State == state)
            return;
        DebugEx.Log("活动ID：{0} {1}", ActivityId, note);
        record.State = state;
        record.SetChange();
        EventListenerManager.Trigger(announcement, ActivityId);
    }
}
