using Veltrane.Game.Battle;

namespace Veltrane.Game.Progression.Collections;

/// <summary>
/// The master collection: for some hours the cleared cards of one suit count towards a row of tiers. Cards counted in
/// levels are pending until the home button's fill counts them towards a tier.
/// </summary>
public sealed class MasterCollectionMargr : HolmarSingleton<MasterCollectionMargr>
{
    /// <summary>The ledger's entry for the tiers reached in the running fill.</summary>
    private OwedRewards? earned;

    public static MasterCollectionEntity Entity => MasterCollectionEntity.Current;

    public static List<FMasterCollectionData> Tiers => MasterCollectionC.GetTypeCollectionData();

    /// <summary>The tier being collected, which is also the number of those reached.</summary>
    public static int CollectionIndex => Tiers.TakeWhile(tier => tier.count <= Entity.CollectionCount).Count();

    /// <summary>Null when the suit has no tiers, or all are reached.</summary>
    public static FMasterCollectionData? Tier => Tiers.ElementAtOrDefault(CollectionIndex);

    /// <summary>The cards collected within the present tier, and how many it takes.</summary>
    public static (int Done, int Span) Progress
    {
        get
        {
            var start = Tiers.ElementAtOrDefault(CollectionIndex - 1)?.count ?? 0;
            return (Entity.CollectionCount - start, (Tier?.count ?? start) - start);
        }
    }

    /// <summary>The pending cards.</summary>
    public int addCollectionCount
    {
        get => Entity.PendingCount;
        set => Entity.PendingCount = value;
    }

    private static DateTime Now => NetTimeTool.Instance.GetLocalNetTime();

    private static TimeSpan Length => TimeSpan.FromHours(ConstConfig.mData.collectorTaskTime);

    private static TimeSpan TimeLeft =>
        Cooldown.Left(
            Entity.StartCollectionTime + Length,
            Now,
            Length,
            end => Entity.StartCollectionTime = end - Length
        );

    public static string GetEndTimeStr() => CountdownLabel.Precise(TimeLeft);

    public override void InitInstance() => this.Listen(EGameEvet.GameToHome, GameToHome);

    public void ChageAddCollectionCount(EPokerSuit etype, int addn)
    {
        if (
            GameDataCenter.GameMode != EGameMode.Normal
            || !FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.MasterCollection)
            || (int)etype != Entity.CollectionType
        )
            return;
        var factor = (int)LevelbetC.GetLetTypeValue(ELetType.EmasterCollection);
        addCollectionCount = Math.Max(0, addCollectionCount + addn * factor);
    }

    /// <summary>Counts as many pending cards as the tier has room for. True when that reaches it, whose rewards are then owed.</summary>
    public bool ApplyPending(FMasterCollectionData tier)
    {
        var cards = Math.Min(addCollectionCount, tier.count - Entity.CollectionCount);
        addCollectionCount -= cards;
        Entity.CollectionCount += cards;
        if (Entity.CollectionCount < tier.count)
            return false;
        (earned ??= OwedRewards.Owe()).Add(tier.Rewards);
        return true;
    }

    /// <summary>Hands over the entry for the tiers reached since the last call, with equal items summed.</summary>
    public OwedRewards? TakeEarned()
    {
        (var tiers, earned) = (earned, null);
        if (tiers is not { IsSettled: false })
            return null;
        tiers.Forfeit();
        return OwedRewards.Owe(GeneralItemData.Merge(tiers.Items));
    }

    /// <summary>Starts the next suit if every tier of this one has been reached.</summary>
    public void CheckNextCollection()
    {
        if (Tiers.Count > 0 && Tier == null)
            Finish(MastercollectionEndType.EcollectionFinish, Tiers.Count);
    }

    /// <summary>Starts the next suit if the time of this one is up; true when it did.</summary>
    public bool CheckTimeEnd()
    {
        if (TimeLeft > TimeSpan.Zero)
            return false;
        Finish(MastercollectionEndType.EendTime, CollectionIndex + 1);
        return true;
    }

    public void OpenNextCollection()
    {
        addCollectionCount = 0;
        Entity.StartNextCollection();
        DebugEx.Log("OpenNextCollection== {0}", Entity.CollectionType);
    }

    /// <summary>Another copy of the save has taken over.</summary>
    public void RefreshUIByDataChange() => earned = null;

    private void Finish(MastercollectionEndType way, int level)
    {
        TGATrackManager.AddKeyEvent(
            "collect_finish",
            "collect_finish_type",
            Entity.CollectionType,
            "collect_finish_way",
            (int)way,
            "collect_finish_level",
            level
        );
        OpenNextCollection();
    }

    private void GameToHome(object? backFromLevel, EventArgs? args)
    {
        if (!GameSetting.Instance.EnableProgressionPopups)
            return;

        var queue = WindowsTaskManager.Instance;
        if (addCollectionCount > 0)
            queue.InsertWindowInfo(
                queue.GetTaskInfo(EWindowTaskType.EMasterCollection, QueueID.MasterCollectionTaskPanel)
            );
        else if (
            backFromLevel is not true
            && Entity.OpenModel != 0
            && Entity.OpenCollectionTime < Now
            && NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.MasterCollectionBtn)
        )
        {
            Entity.OpenCollectionTime = Now.AddHours(ConstConfig.mData.collectorPopTime);
            queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.MasterCollectionPanel));
        }
    }
}

/// <summary>Why a suit's collection has ended.</summary>
public enum MastercollectionEndType
{
    EcollectionFinish = 1,
    EendTime = 2,
}
