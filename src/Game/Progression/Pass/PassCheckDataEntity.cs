using Veltrane.Game.Map;

namespace Veltrane.Game.Progression.Pass;

/// <summary>The running season of the pass: its steps, tasks, claims and purchase. Its times are the server's, in the local zone.</summary>
public sealed class PassCheckDataEntity() : BaseEntity<PassCheckDataEntity>(GameInterface.PassCheckData)
{
    public const int LastStep = 31;
    public const int FirstTask = 1;
    private const int LastTask = 6;

    /// <summary>The reward table as it was when the season started.</summary>
    public Dictionary<int, FPassCheckData> PassDataInfos
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The last task takes the progress. Those before it are finished, and each is worth a step.</summary>
    public List<PassTaskInfo> OpenTaskInfos
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public int OpenPassCount
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Offers shown today.</summary>
    public int OpenPassLevelCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Seasons started.</summary>
    public int ResetPassCheckCount
    {
        get;
        set => Update(ref field, value);
    }

    public int IsOpenPassCheck
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The end of the season.</summary>
    public DateTime PassCheckResetTime
    {
        get;
        set => Update(ref field, value);
    }

    public int PassCheckBuyCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>A step whose row asks for no more levels than this is granted at the start.</summary>
    public int PassCheckFinishLevelCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The steps whose free reward has been claimed.</summary>
    public List<int> NewPassCheckFreeReward
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> NewPassCheckVipReward
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The step that has been reached.</summary>
    public int OpenRoadCount
    {
        get;
        set => Assign(ref field, Math.Min(value, LastStep));
    } = 1;

    /// <summary>The task bar as it was last shown, from 0 to 1.</summary>
    public float EnergySliderValue
    {
        get;
        set => Assign(ref field, value);
    }

    public FormerPass MFormerPass { get; set; } = new();

    private static TimeSpan SeasonLength => TimeSpan.FromDays(ConstConfig.mData.battlepass_time + 1);

    public int GetOpenLevel() => OpenRoadCount;

    /// <summary>The time left of the season, which is negative once it is over.</summary>
    public TimeSpan TimeLeft(DateTime now) => Cooldown.Left(PassCheckResetTime, now, SeasonLength, saveEnd: _ => { });

    /// <summary>Whether a new season is due. The running one, which may be bought, does not end on the device's word.</summary>
    public bool IsOver(DateTime now)
    {
        if (!NetTimeTool.Instance.IsGetNetDone)
            return false;
        FollowClock(now);
        return TimeLeft(now) < TimeSpan.Zero;
    }

    /// <summary>Leaves one task in the queue, or none if the table lacks it.</summary>
    public void ResetPassTask(int taskid)
    {
        OpenTaskInfos = [];
        AppendTask(taskid);
    }

    public void OpenNextTask() => AppendTask(TaskAfter(OpenTaskInfos[^1].TaskId));

    /// <summary>Exchanges a task that asks for new stars, when the player can win none any more.</summary>
    public void SkipStars()
    {
        if (OpenTaskInfos is not [.., var task] || task.IsFinish() || !IsOutOfReach(task.TaskType))
            return;
        OpenTaskInfos.Remove(task);
        AppendTask(TaskAfter(task.TaskId));
        SetChange();
    }

    /// <param name="addnum">Negative takes progress back, or ends a run of wins.</param>
    public void SetPassTaskInfo(EPassTaskType taskType, int addnum)
    {
        if (!FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.Pass))
            return;
        SetChange();
        if (OpenTaskInfos is not [.., var task] || task.TaskType != taskType)
            return;

        var endsRun = taskType == EPassTaskType.EPTaskType3 && addnum < 1;
        task.FinishCount = endsRun ? 0 : Math.Max(task.FinishCount + addnum, 0);
        if (task.IsFinish())
            OpenNextTask();
    }

    /// <summary>Whether a finished task waits for its step.</summary>
    public bool CanTakeStep() => OpenRoadCount < LastStep && OpenTaskInfos is [var task, ..] && task.IsFinish();

    /// <summary>Trades the first task for the next step.</summary>
    public void TakeStep()
    {
        var isAtEnd = ++OpenRoadCount == LastStep;
        EnergySliderValue = isAtEnd ? 1 : 0;
        if (isAtEnd)
            return;

        OpenTaskInfos.RemoveAt(0);
        if (OpenTaskInfos.Count > 0)
            return;
        DebugEx.LogError("新任务没开启 执行尝试开启！");
        ResetPassTask(FirstTask);
        if (OpenTaskInfos.Count == 0)
            DebugEx.LogError("没任务 执行尝试开启失败！");
    }

    /// <summary>
    /// For the end of the season: takes the steps that the finished tasks are worth, and claims every reward up to there.
    /// Whoever has neither finished nor bought anything has not taken part.
    /// </summary>
    public List<GeneralItemData> ClaimReached()
    {
        while (CanTakeStep())
            TakeStep();
        var isBought = PassCheckBuyCount > 0;
        if (OpenRoadCount == 1 && !isBought)
            return [];
        var free = Enumerable.Range(1, OpenRoadCount).Where(AddCollectFreeId);
        var premium = Enumerable.Range(1, isBought ? OpenRoadCount : 0).Where(AddCollectVipId);
        return PassCheckMangr.Merge([
            .. free.SelectMany(step => PassCheckMangr.RowOf(step)?.FreeRewards ?? []),
            .. premium.SelectMany(step => PassCheckMangr.RowOf(step)?.GoldRewards ?? []),
        ]);
    }

    /// <summary>Starts a season.</summary>
    public void ResetPassCheckData()
    {
        SetFormerPass();
        PlayerDataEntity.Current.IsNewPassTabel = 1;
        PassDataInfos = new(FormManager.GetPassInfo());
        ResetPassTask(FirstTask);
        ResetPassCheckCount++;
        PassCheckResetTime = NetTimeTool.Instance.GetLocalNetTime().Date + SeasonLength;
        IsOpenPassCheck = PassCheckBuyCount = PassCheckFinishLevelCount = 0;
        (NewPassCheckFreeReward, NewPassCheckVipReward, OpenRoadCount) = ([], [], 1);
        PlayerItemManager.SetChangeItemNun(commonRewardType.energy, 0);
    }

    /// <summary>A purchase of the pass has been verified.</summary>
    public void FinishPassCheckBuyCount()
    {
        if (!MFormerPass.TakesPurchase())
            PassCheckBuyCount = 1;
        EventListenerManager.Trigger(EGameEvet.FinishPassCheckBuy, null);
        SetChange();
    }

    /// <summary>False when that reward has been claimed already.</summary>
    public bool AddCollectFreeId(int _id) => Claim(NewPassCheckFreeReward, _id);

    /// <inheritdoc cref="AddCollectFreeId"/>
    public bool AddCollectVipId(int _id) => Claim(NewPassCheckVipReward, _id);

    protected override void OnInit()
    {
        if (PassCheckResetTime == default)
        {
            ResetPassCheckData();
            return;
        }
        var granted = FormManager.GetPassInfo().Values.LastOrDefault(row => row.level <= PassCheckFinishLevelCount);
        var OpenLevel = granted?.id ?? 0;
        DebugEx.Log($"PassCheck  OpenLevel=> {OpenLevel}");
        OpenRoadCount = Math.Max(OpenRoadCount, OpenLevel);
        if (MFormerPass.IsFinish || MFormerPass.State == 1)
            MFormerPass = new();
    }

    private static bool IsOn(DateTime end, DateTime now) => Cooldown.IsOn(end, now, SeasonLength);

    private void SetFormerPass() =>
        MFormerPass = new()
        {
            EndTime = PassCheckResetTime,
            IsBuy = PassCheckBuyCount > 0,
            OpenLevel = OpenRoadCount,
            NewPassCheckFreeReward = NewPassCheckFreeReward,
            NewPassCheckVipReward = NewPassCheckVipReward,
            IsFinish = false,
        };

    /// <summary>
    /// Goes back to the season that a wrong clock has ended. One that is yet to begin has begun with the clock ahead, or the
    /// clock is behind now: it goes on, no longer than any other, and its former end is kept for when the clock is right.
    /// </summary>
    private void FollowClock(DateTime now)
    {
        var (former, end) = (MFormerPass, PassCheckResetTime);
        if (IsOn(end, now))
            return;
        if (!IsOn(former.EndTime, now))
        {
            if (end > now)
                (MFormerPass, PassCheckResetTime) = (
                    new()
                    {
                        EndTime = end,
                        IsFinish = false,
                        IsRunning = true,
                    },
                    now.Date + SeasonLength
                );
            return;
        }
        if (former.IsRunning)
            MFormerPass = new();
        else
        {
            SetFormerPass();
            // What was bought while the clock was ahead was meant for this season.
            PassCheckBuyCount = former.IsBuy || (end > now && PassCheckBuyCount > 0) ? 1 : 0;
            OpenRoadCount = former.OpenLevel;
            NewPassCheckFreeReward = former.NewPassCheckFreeReward;
            NewPassCheckVipReward = former.NewPassCheckVipReward;
            ResetPassCheckCount++;
        }
        PassCheckResetTime = former.EndTime;
    }

    private static int TaskAfter(int id) => id >= LastTask ? FirstTask : id + 1;

    private static bool IsOutOfReach(EPassTaskType type) =>
        type == EPassTaskType.EPTaskType2 && MapLevelController.Instance.IsAllWon;

    private void AppendTask(int id)
    {
        for (var skipped = 0; skipped < LastTask && IsOutOfReach(TypeOf(id)); skipped++)
            id = TaskAfter(id);
        if (PassTaskC.Infos.TryGetValue(id, out var row))
            OpenTaskInfos.Add(
                new()
                {
                    TaskId = id,
                    TaskType = (EPassTaskType)row.taskType,
                    MaxCount = row.finishNum,
                }
            );
    }

    private static EPassTaskType TypeOf(int id) =>
        (EPassTaskType)(PassTaskC.Infos.GetValueOrDefault(id)?.taskType ?? 0);

    private bool Claim(List<int> claimed, int step)
    {
        if (claimed.Contains(step))
            return false;
        claimed.Add(step);
        SetChange();
        return true;
    }
}

/// <summary>The season before the running one, in case that only a wrong clock has ended it.</summary>
public sealed class FormerPass
{
    public DateTime EndTime;

    /// <summary>It is the running season itself, and only its end is kept here.</summary>
    public bool IsRunning;
    public bool IsBuy;
    public int OpenLevel = 1;
    public List<int> NewPassCheckFreeReward = [];
    public List<int> NewPassCheckVipReward = [];
    public bool IsFinish = true;
    public int State;

    /// <summary>Whether a purchase would be this season's rather than the running one's.</summary>
    public bool TakesPurchase() => IsFinish && State == 1;
}
