/*
 * Does its work on entry: it settles which save data to use, creates the battle objects, starts
 * the activity systems and advert loading, reports the install and sets up the daily tasks. It has
 * no update of its own. The way on is the callback of the battle center's prefab, which sets the
 * condition `LobbyFinish`.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Battle;
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Flow;

/// <summary>The state between start-up and the map. It runs once, and makes what every level needs.</summary>
public sealed class GameFSM_Lobby : StateBehaviour
{
    public override void OnEnter(Animator animator, State state)
    {
        GameMain.ChangeFsmState(EGameFsmState.Lobby);
        // Comes before the player's data and the activity systems are used, so that they meet the
        // data chosen here.
        FallBackOnLocalData();
        PlayerDataEntity.Current.SetCloudMessage();
        CreateBattleObjects();
        GameActivityController.Instance.Init();
        GameActivitySystemManager.Init();
        // Needs the systems that the line above has set up.
        RankHistory.GetRankData(GameActivitySystemManager.GetSystems<IRankedActivity>());
        PayTurntable599System.Instance.Init();
        AdsManager.Preload();
        ReportInstall();
        DailyTasksMangr.tasksData.InfoTask();
    }

    private static void FallBackOnLocalData()
    {
        var saves = SaveDataManager.Instance;
        if (saves.IsLoadAllOnlineData)
            return;
        // Only the message depends on debugging; the switch to local data happens either way.
        if (saves.IsDebug)
            DebugEx.Log("网络不好没获取服务器数据就直接用本地数据");
        saves.SetLocalModel();
    }

    private static void CreateBattleObjects()
    {
        PoolManager.Instance.GetPrefab("pkBirthManager", GameMain.Instance.Node, PrefabType.Logic);
        OperationVipProbabilityCompensation.Init();
        pkUIExitLevelPanel.GuardWindow();
        // Requested after the other battle objects, because its callback asks for the next state.
        PoolManager.Instance.GetPrefab(
            "pkBattleCenter",
            GameMain.Instance.Node,
            PrefabType.Logic,
            _ => LoadedBattleCenter()
        );
    }

    private static void LoadedBattleCenter() => GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.LobbyFinish);

    private static void ReportInstall()
    {
        TGATrackManager.TGATrackUserResourceInfoByEvent(
            ETGAUserEvent.user_AdGroup,
            ConstConfig.mData.ad_Group,
            ETGAUserSetType.setOnce
        );
        TGATrackManager.TGATrackUserResourceInfoByEvent(
            ETGAUserEvent.user_AF_ID,
            PlatformServices.Attribution.InstallId,
            ETGAUserSetType.setOnce
        );
    }
}
