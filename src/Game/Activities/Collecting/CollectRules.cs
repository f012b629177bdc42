using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>The usual rules by which a collecting activity takes a level on and is paid for it.</summary>
public static class CollectRules
{
    public const int CardBetRow = 1;
    public const int StreakBetRow = 2;

    private const int AllStars = 3;

    /// <summary>A map level with a star left to win collects if it would pay, until the run has reached its target.</summary>
    public static bool Accepts(IElementCollect collector, int levelId) =>
        GameDataCenter.GameMode == EGameMode.Normal
        && MapLevelController.Instance.GetStarsToBeat(levelId) < AllStars
        && LeftToCollect(collector) > 0
        && (collector.CreditsReplays || !RecordOf(collector)!.completeLevelID.Contains(levelId));

    /// <summary>A random amount within the row's range, and no more than the run still lacks.</summary>
    public static int PlanLevel(IElementCollect collector) =>
        collector.GetCollectConfig()?.CollectNumEveryGame is { } range
            ? Math.Min(Rng.Range(range.Id, range.Num + 1), LeftToCollect(collector))
            : 0;

    /// <summary>The two multipliers of the level that was just won.</summary>
    public static (float Pass, float Stars) BetsOf(IElementCollect collector)
    {
        var row = collector.CollectBetRow is { } id ? ActivitycollectbetC.GetDataByID(id) : null;
        var stars = Math.Max(UIBattelPanel.StarCount, 1);
        return (row?.Passbet.FirstOrDefault()?.Value ?? 1, row?.Starbet.ElementAtOrDefault(stars - 1)?.Value ?? 1);
    }

    /// <summary>Pays a won level's count times its bets, and notes the level in the record.</summary>
    public static void Credit(IElementCollect collector, int levelId, int collectNum)
    {
        if (RecordOf(collector) is not { } record)
        {
            DebugEx.LogError($"不存在当前活动数据 activityId:{collector.Activity.ActivityId}");
            return;
        }

        var item = collector.GetCollectItemId();
        var total = collectNum + PlayerItemManager.GetItemCount(item);
        DebugEx.Log($"该关卡Id${levelId}在活动中收集道具ID${item} 数量：${collectNum}个元素 收集总数量${total}");
        if (!MarkCompleted(record.completeLevelID, levelId) && !collector.CreditsReplays)
            return;

        var (pass, stars) = BetsOf(collector);
        var amount = pass * collectNum * stars;
        record.collectNum += (int)amount;
        Pay(collector.Activity, item, (int)amount, collector.CollectSource);
        collector.OnCollectCredited(amount);
    }

    /// <summary>Notes a won level; false when this run has had it before.</summary>
    public static bool MarkCompleted(List<int> completed, int levelId)
    {
        ActivityEntity.Current.SetChange();
        if (completed.Contains(levelId))
        {
            DebugEx.LogError($"该关卡已经在活动中完成收集 levelId:{levelId}");
            return false;
        }
        completed.Add(levelId);
        return true;
    }

    /// <summary>Pays tokens, which are coins by now if the run has closed during the level.</summary>
    internal static void Pay(BaseGameActivitySystem activity, int item, int count, Item_position source)
    {
        PlayerItemManager.SetChangeItemCount(item, count);
        TGATrackManager.ItemChangeDot(item, count, source);
        activity.ExchangeLate([item]);
        activity.RRefreshRed.Dispatch();
    }

    private static CollectingActivityData? RecordOf(IElementCollect collector) =>
        collector.Activity.BaseActivityData as CollectingActivityData;

    private static int LeftToCollect(IElementCollect collector) =>
        RecordOf(collector) is { } record && collector.GetCollectConfig() is { } row
            ? Math.Max(row.CollectItem.Num - record.collectNum, 0)
            : 0;
}
