/*
 * Moves calendar rows to the phase that the server's time gives them. Init runs one pass and then
 * switches on OnUpdate, which repeats it after each interval. A pass hands the rows one by one to
 * UpdateActivityById, which dates the row, gets its phase from CheckActivityState and lets Act
 * carry that out on the registered system or on one that NewSystem registers.
 */
using Veltrane.Game.Battle;
using static Veltrane.Game.Activities.EActivityState;

namespace Veltrane.Game.Activities;

// The calendar pass, which opens and closes activities by the server's time.
public sealed partial class GameActivitySystemManager
{
    /// <summary>Real seconds between two passes.</summary>
    public const float UpdateInterval = 3;

    private bool IsUpdate;
    private float LastUpdateTime;

    /// <summary>
    /// Until this holds a full pass does nothing, and the next one asks again.
    /// </summary>
    private static bool IsCalendarKnown =>
        NetTimeTool.Instance.IsGetNetDone
        && (!GameSetting.Instance.IsEnableRemoteConfig || FireBaseConfigManager.Instance.IsLoadOnlineConfig);

    /// <summary>Starts the passes.</summary>
    public static void Init()
    {
        if (Simulation.IsEnable)
            return;
        UpdateActivityState();
        SetUpdate(true);
    }

    public static void SetUpdate(bool isUpdate) => Instance.IsUpdate = isUpdate;

    /// <summary>The open ones come first: one may have to close before another takes over its record.</summary>
    public static void UpdateActivityState()
    {
        if (IsCalendarKnown)
            GameActivityC
                .GetDataList()
                .OrderByDescending(row => IsRunning(row.id))
                .ToList()
                .ForEach(UpdateActivityById);
    }

    /// <summary>Brings one activity up to date at once, as when its countdown has run out. A bad row stops no other.</summary>
    public static void UpdateActivityById(FGameActivityData? fGameActivityInfo)
    {
        if (fGameActivityInfo is not { } row || !UIManager.IsExitAsset(row.activityPanelName))
            return;
        try
        {
            ActivityRota.Date(row);
            Act(row.id, CheckActivityState(row.id));
        }
        catch (Exception fault)
        {
            DebugEx.LogError("UpdateActivityById {0}", fault);
            // RegisteSystem throws a FormatException for a row that no system can run, so that
            // kind is only logged.
            if (fault is not FormatException)
                Log.Fault(fault);
        }
    }

    public static GameActivityState CheckActivityState(int activityID) =>
        GameActivityC.GetDataByID(activityID) is { } row
            ? ActivityPhase.Of(
                row,
                ActivityEntity.Current.GetActivityData<BaseActivityData>(activityID),
                MapDataEntity.Current.LevelID,
                NetTimeTool.Instance.GetNetTime()
            )
            : GameActivityState.Non;

    protected override void OnUpdate()
    {
        // The gap must exceed the interval: after a pass at 10 s, 13 s is still too early.
        if (!IsUpdate || Clock.RealTime - LastUpdateTime <= UpdateInterval)
            return;
        UpdateActivityState();
        LastUpdateTime = Clock.RealTime;
    }

    private static void Act(int id, GameActivityState phase)
    {
        var system = GetSystem(id);
        switch (phase)
        {
            case GameActivityState.CanOpened:
                // A system left from an earlier run is initialised again; a new one has had its
                // Init in Register.
                system?.Init(id);
                (system ?? NewSystem(id))?.OpenActivity();
                break;
            case GameActivityState.Opening when system == null:
                NewSystem(id)?.OpeningActivity();
                break;
            // Once the record has left its run this no longer matches, so later passes do not
            // close it again.
            case GameActivityState.Ending
                when ActivityEntity.Current.GetActivityData<BaseActivityData>(id) is { IsInRun: true } record:
                End(id, record);
                break;
            case GameActivityState.EndingKeep:
                (system ?? NewSystem(id))?.EndingKeep();
                break;
            case GameActivityState.Hide:
                system?.HideActivity();
                break;
        }
    }

    private static BaseGameActivitySystem? NewSystem(int id)
    {
        RegisteSystem(id);
        var system = GetSystem(id);
        // Null also passes this test, as for a type that RegisteSystem skips. Only a run in
        // progress whose record is unusable is closed, and the null then keeps callers from
        // opening it.
        if (system is not { BaseActivityData.IsInRun: true, IsRecordUsable: false })
            return system;
        Log.Error($"The saved run of activity {id} cannot go on, and is given up.");
        system.CloseActivity();
        return null;
    }

    /// <summary>Closes a run through its system, which knows what it owes. One that no system can run closes without.</summary>
    private static void End(int id, BaseActivityData record)
    {
        BaseGameActivitySystem? system = null;
        try
        {
            system = GetSystem(id) ?? NewSystem(id);
            system?.CloseUnattended();
        }
        finally
        {
            // The system is null here when the lookup threw or found none; the record is then
            // ended directly, or each pass would try again. If CloseUnattended threw, the system
            // is set and the record is left alone.
            if (system == null && record.IsInRun)
            {
                record.State = EActivityEnd;
                record.SetChange();
            }
        }
    }
}
