/*
 * Queues the start-up steps on entry and starts them from `OnUpdate` in order. A step reports back
 * by calling its `done` action, either at once or from the callback of a load. Where a load has a
 * failure handler, that shows a `StartupProblem` and leaves `done` uncalled, so the queue stops
 * there. The last step prepares the home panel, after which the loading panel's progress leads to
 * `EnterGame` and the condition `Lobby`.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Updates;

namespace Veltrane.Game.Flow;

/// <summary>
/// The start-up state. It brings the services up one step a frame, each waiting until the one before has reported
/// back, and then hands over to the loading panel, which logs in.
/// </summary>
public sealed class GameFSM_Login : StateBehaviour
{
    private const string LoadingPanelPath = "Assets/Update/UI/pkUILoadingPanel.prefab";
    /// <summary>
    /// Goes into `Config`, where `GameFSM_LobbyFinish` reads it as the time between two clearings
    /// of memory.
    /// </summary>
    private const float PooledObjectLife = 8;
    private const float TableProgress = 0.3f;
    private const float TableProgressTime = 5;
    private const float SecondsBetweenTries = 1;

    /// <summary>Each step calls the action that it is given when it has finished.</summary>
    private readonly Queue<Action<Action>> _actions = [];
    /// <summary>
    /// True while no step is running, and so from the start, or the first step would never begin.
    /// </summary>
    private bool _isNextAction = true;

    private static pkUILoadingPanel Panel => pkUILoadingPanel.Instance;

    public override void OnEnter(Animator animator, State state)
    {
        GameMain.ChangeFsmState(EGameFsmState.Login);
        NetHttpManager.AddManager();
        Config.Instance.PrefabLifeTimer = PooledObjectLife;
        // The order matters: the first step brings up the loading panel, which `ReadForm`,
        // `OpenSave` and `LoadHome` use through `Panel`, and the save is opened before
        // `LoadLocalData`.
        Action<Action>[] steps =
        [
            InitAssetUpdate,
            ReadScriptableData,
            CreateHttpNet,
            ReadForm,
            OpenSave,
            InitSDK,
            LoadLocalData,
            LoadLogicObject,
        ];
        Array.ForEach(steps, _actions.Enqueue);
        InputController.Instance.Init();
        RankingController.EmptyAvatarFolder();
    }

    public override void OnUpdate(Animator animator, State state)
    {
        if (!_isNextAction || !_actions.TryDequeue(out var step))
            return;
        // Must be cleared before the call. A step such as `InitSDK` calls `done` before it
        // returns, and clearing the flag afterwards would undo that and stall the queue.
        _isNextAction = false;
        step(() => _isNextAction = true);
    }

    private static void InitAssetUpdate(Action done)
    {
        AssetManager.EnableEditorSimulation = !GameSetting.Instance.IsEnableAssetBundle;
        // This first start does without the update, just to get the loading panel on screen. If
        // updates are enabled, `UpdateAssets` starts the manager a second time from `PanelLoaded`.
        AssetManager.Init(success =>
        {
            if (!success)
            {
                DebugEx.LogError("AssetManager 非热更模式初始化失败");
                StartupProblem.ShowDamagedFile(ABUtility.AssetBundleMapBundleName);
                return;
            }
            DebugEx.Log("AssetManager 非热更模式 初始化成功");
            UIManager.Instance.AddUI(
                LoadingPanelPath,
                UIMatchType.Height,
                UiType.Top,
                PanelLoaded,
                refused: () => StartupProblem.ShowDamagedFile(LoadingPanelPath)
            );
        });

        void PanelLoaded(Node panel, object?[] _)
        {
            panel.Require<pkUILoadingPanel>().Init();
            // Has to be set before `UpdateAssets` runs below.
            VersionManager.Instance.Services = new StartUpUpdateServices();
            if (GameSetting.Instance.IsEnableAssetsUpdate)
                UpdateAssets(done);
            else
                done();
        }
    }

    /// <summary>The update sees to its own failures, and answers only when the game can go on.</summary>
    private static void UpdateAssets(Action done) =>
        AssetManager.Init(
            _ =>
            {
                DebugEx.Log("AssetManager 初始化成功");
                done();
            },
            enableUpdate: true
        );

    private static void ReadScriptableData(Action done) =>
        ScriptableDataManager.ReadScriptableDatas(_ => done(), StartupProblem.ShowDamagedFile);

    private static void CreateHttpNet(Action done) =>
        PoolManager.Instance.GetPrefab(
            HttpNetController.Template,
            null,
            PrefabType.Logic,
            _ => done(),
            onFailed: () => StartupProblem.ShowDamagedFile(HttpNetController.Template)
        );

    private static void ReadForm(Action done)
    {
        Panel.OnMessage("");
        Panel.OnClear();
        Panel.OnProgressTween(TableProgress, TableProgressTime);
        DebugEx.Log($"ReadForm Start {Clock.RealTime}");
        FormManager.ReadFroms(_ => done(), StartupProblem.ShowDamagedFile);
    }

    /// <summary>Another program, such as a backup, may hold the file for a while.</summary>
    private static void OpenSave(Action done)
    {
        // Until the save opens, `done` stays uncalled and the later steps wait. Each failed try
        // books the next one a second later with the same `done`, without a limit, and returns, so
        // frames go on meanwhile.
        if (Prefs.TryOpen())
        {
            Panel.OnMessage("");
            done();
            return;
        }
        Panel.OnMessage("Waiting for another program to release the save...");
        MainTaskProcessor.DoDelayedAction(SecondsBetweenTries, () => OpenSave(done));
    }

    private static void InitSDK(Action done)
    {
        GameMain.Instance.Node.With(
            new TimerCountDownManager(),
            new GameDotting(),
            new AudioManager(),
            new VibratorManager()
        );
        LocalNotificationSystem.Instance.Init();
        done();
    }

    private static void LoadLocalData(Action done)
    {
        ServerManager.Instance.Init();
        done();
    }

    /// <summary>
    /// Finishes only after two loads in a row, the adverts' prefab and then the home panel.
    /// </summary>
    private static void LoadLogicObject(Action done)
    {
        SDKManager.Instance.Init();
        NoviceGuideManager.Instance.Init();
        DealCardProbability.Init();
        OperationCardProbability.Init();
        PoolManager.Instance.GetPrefab(
            AdsLogic.TemplateName,
            GameMain.Instance.Node,
            PrefabType.Logic,
            _ => LoadHome(done)
        );
    }

    private static void LoadHome(Action done)
    {
        UIManager.Instance.PretreatmentUI(
            nameof(pkUIHomePanel),
            () =>
            {
                // This was the last step, so `done` starts no other. What moves the game on is
                // `EnterGame`, handed to the loading panel below.
                done();
                PoolManager.Instance.Pretreatment();
                Panel.progress(EnterGame);
            }
        );
    }

    private static void EnterGame() => GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.Lobby);
}
