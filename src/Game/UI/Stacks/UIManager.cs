namespace Veltrane.Game.UI;

/// <summary>
/// The root of every panel: it owns the canvases, the UI camera and the panel stacks of the lobby and the battle,
/// and is the only way in which panels are taken from the pool and given back.
/// </summary>
public sealed partial class UIManager : Singleton<UIManager>
{
    /// <summary>Screens narrower than this (width over height) fit even the height canvases to their width.</summary>
    private const float NarrowScreenRatio = 0.6f;

    private Node _ScreenMask = null!;

    public UIManager() => CurrentScene = LobbyScene;

    public static Camera CameraUI { get; private set; } = null!;

    public Node WidthCanvas => Node.Child(nameof(WidthCanvas));

    public Node HeightCanvas => Node.Child(nameof(HeightCanvas));

    public Node WidthTopCanvas => Node.Child(nameof(WidthTopCanvas));

    public Node HeightTopCanvas => Node.Child(nameof(HeightTopCanvas));

    public UISceneObject LobbyScene { get; } = new(UISceneObject.ESceneType.Game);

    public UISceneObject BattleScene { get; } = new(UISceneObject.ESceneType.Battle);

    /// <summary>The scene that new panels go to.</summary>
    public UISceneObject CurrentScene { get; private set; }

    public UiObject? CurFullActiveUI => CurrentScene.mCurFullActiveUI;

    public UiObject? CurTopActiveUI => CurrentScene.CurTopActiveUI();

    public int CurTopUICount => CurrentScene.TopPanels.Count;

    public bool IsScreenMasked => _ScreenMask.Active;

    /// <summary>Whether the panel is registered and its bundle is on the device.</summary>
    public static bool IsExitAsset(string? uiName) =>
        UIDataGroup.ResolveData(uiName) is { } row && AssetManager.Instance.IsExitAsset(row.PrefabPath);

    /// <summary>Whether the name of an open pop-up contains <paramref name="uiName"/>.</summary>
    public bool CheckIsOpen(string uiName) =>
        CurrentScene.TopPanels.Any(ui => ui.IsAlive() && ui.mFullPrefabName.Contains(uiName));

    public bool CheckOpenTopPanel(string name) => CheckIsOpen(name);

    /// <summary>Swallows every tap until <see cref="HideScreenMask"/>.</summary>
    public void ShowScreenMask()
    {
        DebugEx.Log("ShowScreenMask  ");
        _ScreenMask.Active = true;
    }

    public void HideScreenMask()
    {
        _ScreenMask.Active = false;
        DebugEx.Log("HideScreenMask  ");
    }

    /// <summary>Loads one idle instance of a panel ahead of its first use.</summary>
    public void PretreatmentUI(string uiName, Action? finishCall = null, EPoolLifeType lifeType = EPoolLifeType.Time) =>
        PoolManager.Instance.PretreatmentPrefab(uiName, PrefabType.UI, 1, finishCall, lifeType);

    /// <summary>Puts an effect over the whole screen, on no stack.</summary>
    public void PlayFullScreenEffect(string effectname, PrefabType type, Action<Node>? loadCallback = null) =>
        PoolManager.Instance.GetPrefab(
            effectname,
            HeightCanvas,
            type,
            effect =>
            {
                effect.SetLayerDeep(HeightCanvas.Layer);
                loadCallback?.Invoke(effect);
            }
        );

    /// <summary>Scales the canvases for the screen's shape: by its height, or by its width on a narrow one.</summary>
    public void FitScreen()
    {
        var match = Screen.Width / Screen.Height > NarrowScreenRatio ? 1 : 0;
        HeightCanvas.Require<CanvasScaler>().Match = HeightTopCanvas.Require<CanvasScaler>().Match = match;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _ScreenMask = HeightTopCanvas.Child(MainScene.ScreenMaskName);
        _ScreenMask.Active = false;
        CameraUI = Node.Child(MainScene.UICameraName).Require<Camera>();

        FitScreen();
        EventListenerManager.Register(EGameEvet.EnterBattleUI, EnterBattleUI);
        EventListenerManager.Register(EGameEvet.EnterLobbyUI, EnterLobbyUI);
        EventListenerManager.Register(EGameEvet.ClearLastUI, ClearLastUI);
    }

    protected override void OnDestroy()
    {
        EventListenerManager.Remove(EGameEvet.EnterBattleUI, EnterBattleUI);
        EventListenerManager.Remove(EGameEvet.EnterLobbyUI, EnterLobbyUI);
        EventListenerManager.Remove(EGameEvet.ClearLastUI, ClearLastUI);
    }

    private void EnterBattleUI(object? sender, EventArgs? args)
    {
        if (SwitchTo(BattleScene))
            LobbyScene.RemoveSceneUI();
    }

    // The battle's panels stay in view until the lobby is ready and raises ClearLastUI.
    private void EnterLobbyUI(object? sender, EventArgs? args) => SwitchTo(LobbyScene);

    private void ClearLastUI(object? sender, EventArgs? args)
    {
        if (CurrentScene != BattleScene)
            BattleScene.RemoveSceneUI();
    }

    private bool SwitchTo(UISceneObject scene)
    {
        if (CurrentScene == scene)
            return false;

        CurrentScene = scene;
        WindowsTaskManager.Instance.ClearData();
        return true;
    }
}
