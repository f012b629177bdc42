using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>
/// Runs the activities that the calendar opens, and is where the game finds them. A system stays registered when its
/// activity has ended, so ask whether it is open, or use <see cref="Running{T}()"/>.
/// </summary>
public sealed partial class GameActivitySystemManager : HolmarSingleton<GameActivitySystemManager>
{
    private static readonly Dictionary<int, BaseGameActivitySystem> m_GameActiveSystemDic = [];
    private static readonly List<BaseGameActivitySystem> m_GameActiveSystemList = [];

    public static BaseGameActivitySystem? GetSystem(int activityId) =>
        m_GameActiveSystemDic.GetValueOrDefault(activityId);

    public static T? GetSystem<T>(int activityId)
        where T : class => GetSystem(activityId) as T;

    public static T? GetSystem<T>(EGameActivityId activityId)
        where T : class => GetSystem((int)activityId) as T;

    /// <summary>The systems of a class or an interface, open or not, in the order of their registration.</summary>
    public static List<T> GetSystems<T>() => [.. m_GameActiveSystemList.OfType<T>()];

    /// <summary>The open systems of a class or an interface, in the order of their ids.</summary>
    public static List<T> Running<T>() =>
        [.. m_GameActiveSystemList.Where(system => system.CheckActivityOpen()).OrderBy(s => s.ActivityId).OfType<T>()];

    public static bool IsRunning(int activityId) => GetSystem(activityId)?.CheckActivityOpen() == true;

    /// <summary>The look of any activity in the calendar, also of one that has not run for this player yet.</summary>
    public static ActivityTheme? ThemeOf(int activityId) =>
        GetSystem(activityId)?.Theme
        ?? (
            GameActivityC.Infos.GetValueOrDefault(activityId) is { } row
                ? Kinds<BaseGameActivitySystem, EGameActivitType>
                    .Create((EGameActivitType)row.type)
                    ?.PreviewTheme(activityId)
                : null
        );

    /// <summary>The activity that an offer accompanies.</summary>
    public static T? GetSystemByActivityBuyId<T>(int activityBuyId)
        where T : class =>
        m_GameActiveSystemList.Find(system => system.FGameActivityData.activityBuyId == activityBuyId) as T;

    /// <summary>Creates and initialises the system of a calendar row.</summary>
    /// <exception cref="FormatException">The row's type has no system, or the system cannot use its settings.</exception>
    public static void RegisteSystem(int activityId)
    {
        if (m_GameActiveSystemDic.ContainsKey(activityId))
        {
            DebugEx.LogError("BaseGameActivitySystem already registered: {0}", activityId);
            return;
        }
        var type = (EGameActivitType)(GameActivityC.GetDataByID(activityId)?.type ?? 0);
        if (type is EGameActivitType.Non or EGameActivitType.ChallengeNormal2)
            return;

        Register(
            activityId,
            Kinds<BaseGameActivitySystem, EGameActivitType>.Create(type)
                ?? throw new FormatException($"Activity {activityId} has the type {type}, which no system runs.")
        );
    }

    /// <summary>Puts a system in charge of a calendar row, whatever the row's type.</summary>
    public static void Register(int activityId, BaseGameActivitySystem system)
    {
        system.Init(activityId);
        DebugEx.Log("RegisteActivitySystem: {0}", activityId);
        m_GameActiveSystemDic.Add(activityId, system);
        m_GameActiveSystemList.Add(system);
    }

    public static void UnRegisteSystem(int activityId)
    {
        if (m_GameActiveSystemDic.Remove(activityId, out var system))
            m_GameActiveSystemList.Remove(system);
        else
            DebugEx.LogError($"BaseGameActivitySystem no Include: {activityId}");
    }

    public static void SaveData() => m_GameActiveSystemList.ForEach(system => system.SaveData());

    public static void StageCommonTGA(Dictionary<string, object?> tGaInfo) =>
        m_GameActiveSystemList.ForEach(system => system.StageCommonTGA(tGaInfo));

    /// <summary>Turns those of some rewards into coins that belong to a run which has closed since they were bought.</summary>
    public static void ExchangeLate(List<GeneralItemData> rewards) =>
        m_GameActiveSystemList.ForEach(system => system.ExchangeLate(rewards.Select(reward => reward.Id)));

    public static void Report(PlayerDeed deed, int value = 0, int count = 1) =>
        Running<IDeedCounter>().ForEach(activity => activity.CountDeed(deed, value, count));

    /// <summary>Counts a map level's result towards the streaks. It must come before the level's stars are recorded.</summary>
    public static void ChageWinCount(bool iswin)
    {
        if (MapLevelController.Instance.GetStarsToBeat(GameDataCenter.GameStageLevelID) == 0)
            Running<IWinCounter>().ForEach(streak => streak.CountFirstAttempt(iswin));
        CardElementCollectSystem.Instance.CurCardElementCollect?.AddContinuousWin(iswin);
    }

    /// <summary>The streak by which the open activity of a type scales its rewards; 0 when none is open.</summary>
    public static int GetContinuousWinCount(EGameActivitType type) =>
        Running<BaseGameActivitySystem>().Find(system => system.FGameActivityData.type == (int)type)?.BaseActivityData
            is IWinStreakRecord streak
            ? Math.Clamp(streak.WinCount, 0, IWinStreakRecord.Longest)
            : 0;
}
