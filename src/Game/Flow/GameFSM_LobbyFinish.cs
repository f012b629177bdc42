using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Game.Flow;

/// <summary>
/// The state whenever no level is running. It shows the home panel and the map, or sends a new player straight into
/// the first level, and it is the only state in which idle pooled objects are destroyed.
/// </summary>
public sealed class GameFSM_LobbyFinish : StateBehaviour
{
    private float mCurLifeTimer;

    public override void OnEnter(Animator animator, State state)
    {
        UIManager.Instance.HideScreenMask();
        MapPanel.PlayTune();
        GameMain.ChangeFsmState(EGameFsmState.LobbyFinish);
        EventListenerManager.Trigger(EGameEvet.EnterLobbyUI, this);
        MapPanel.IsMapLoadFinish = false;

        if (IsNewPlayer())
            StartFirstLevel();
        else
            MapLoadingPanel.OpenLoadingPanel(ShowHomeAndMap);
        GameMain.ClearMemory();
    }

    public override void OnUpdate(Animator animator, State state)
    {
        mCurLifeTimer += Clock.Delta;
        if (mCurLifeTimer < Config.Instance.PrefabLifeTimer)
            return;
        GameMain.ClearMemory();
        mCurLifeTimer = 0;
    }

    private static bool IsNewPlayer() =>
        GameDataCenter.GameStageLevelID <= 1 && MapDataEntity.Current.LeverStarCount.GetValueOrDefault(1) == 0;

    private void StartFirstLevel()
    {
        // After a lost first level its HUD is still up, and a second one would be refused.
        EventListenerManager.Trigger(EGameEvet.ClearLastUI, this);
        GameDataCenter.GameStageLevelID = 1;
        GameDataCenter.GameMode = EGameMode.Normal;
        GameDataCenter.CurGameMode!.EnterBattle();
    }

    private void ShowHomeAndMap()
    {
        EventListenerManager.Trigger(EGameEvet.ClearLastUI, this);
        if (pkUILoadingPanel.Exists)
            pkUILoadingPanel.Instance.ClosePanel();
        ShowHome();
    }

    /// <summary>The stars land as the map comes, which nobody would see or hear behind an advert.</summary>
    private static void ShowHome()
    {
        if (AdsLogic.IsBusy)
            World.Post(ShowHome);
        else
            UIManager.Instance.AddUI(nameof(pkUIHomePanel), HomeLoaded);
    }

    private static void HomeLoaded(Node panel)
    {
        // Whatever fails on the home screen, the map shows.
        Guard.Run(panel.Require<pkUIHomePanel>().Init);
        EventListenerManager.Trigger(EGameEvet.GameToHome, MapLevelController.IsBattleToHome);
        WindowsTaskManager.Instance.NoteArrival();
        ShowMap();
    }

    private static void ShowMap() =>
        UIManager.Instance.AddUI(nameof(MapPanel), panel => panel.Require<MapPanel>().Init());
}
