namespace Veltrane.Game.UI;

/// <summary>The panels of the lobby or of the battle: the full-screen ones, and the stack of pop-ups above them.</summary>
public sealed class UISceneObject(UISceneObject.ESceneType sceneType)
{
    /// <summary>Each pop-up has this many sort orders for its own inner canvases and effects.</summary>
    private const int OrdersPerPanel = 10;

    private static readonly string[] BasePanels = ["pkUIFightPanel", "pkUIHomePanel"];

    private readonly List<UiObject> _allTopUI = [];
    private readonly List<UiObject> _fullUI = [];
    private int _canvasOrder;

    public enum ESceneType
    {
        Game = 0,
        Battle = 1,
    }

    public ESceneType SceneType => sceneType;

    /// <summary>The home panel or the HUD.</summary>
    public UiObject? mCurFullActiveUI { get; private set; }

    /// <summary>The pop-ups, oldest first.</summary>
    public IReadOnlyList<UiObject> TopPanels => _allTopUI;

    /// <summary>A full-screen window, such as the end of an activity, stands before the home panel.</summary>
    public bool IsCovered => _fullUI.Exists(ui => ui.Get<UiWindow>() != null);

    public UiObject? CurTopActiveUI() => _allTopUI.Peek();

    public void AddUI(UiObject ui, UiType type, UiObject? uiParent)
    {
        var panel = ui.Node;
        switch (type)
        {
            case UiType.Full:
                Hide(mCurFullActiveUI);
                if (BasePanels.Any(panel.Name.Contains))
                    mCurFullActiveUI = ui;
                StretchRoot(panel);
                _fullUI.Add(ui);
                break;
            case UiType.Cell when uiParent != null:
                panel.SetLayerDeep(uiParent.Node.Layer);
                break;
            case UiType.Top or UiType.SecondTop:
                if (type == UiType.Top || CurTopActiveUI()?.mUiType == UiType.SecondTop)
                    Hide(CurTopActiveUI());
                _allTopUI.Add(ui);
                Raise(panel);
                break;
            case UiType.FullTop:
                Raise(panel);
                break;
        }
        ui.Init(type, uiParent, this);
        PrefabOrder(panel);
    }

    public void RemoveUI(UiObject ui)
    {
        var (type, wasUppermost) = (ui.mUiType, ui == CurTopActiveUI());
        if (type != UiType.Non)
            ui.RemoveUI();

        var below = CurTopActiveUI();
        if (type is UiType.Top or UiType.SecondTop && below == null)
            WindowsTaskManager.Instance.OpenNextWindow();
        else if (type == UiType.Top && wasUppermost && below != null)
            ShowAgain(below, below.Get<UiWindow>() is { } window ? window.PassiveOpenPanelOver : null);
        else if (type == UiType.SecondTop && wasUppermost && below?.mUiType == UiType.SecondTop)
            ShowAgain(below, null);
        RestOrder();
    }

    /// <summary>Lifts the marked parts of a panel to their offset above the uppermost pop-up.</summary>
    public void PrefabOrder(Node uiObj)
    {
        foreach (var marker in uiObj.GetAllInChildren<LAutoOrder>(includeInactive: true))
            marker.Apply(_canvasOrder * OrdersPerPanel);
    }

    /// <summary>Numbers the pop-ups anew from the bottom.</summary>
    public void RestOrder()
    {
        _canvasOrder = 0;
        foreach (var ui in _allTopUI)
        {
            if (Raise(ui.Node))
                PrefabOrder(ui.Node);
            else
                DebugEx.LogError("RestOrder {0} canva is null", _canvasOrder++);
        }
    }

    public void RemvoeCurFullRootUI() => RemoveAll(_fullUI);

    /// <summary>Removes every pop-up at once, without animation and without asking for the next one.</summary>
    public void RemoveCurTopRootUI()
    {
        DebugEx.Log("_ScreenMask RemoveCurTopRootUI ");
        RemoveAll(_allTopUI);
        _canvasOrder = 0;
    }

    public void RemoveSceneUI()
    {
        RemvoeCurFullRootUI();
        RemoveCurTopRootUI();
    }

    /// <summary>Drops every reference to a panel that is leaving, since the pool may hand it out again.</summary>
    internal void Forget(UiObject ui)
    {
        _allTopUI.Remove(ui);
        _fullUI.Remove(ui);
        if (mCurFullActiveUI == ui)
            mCurFullActiveUI = ui.mParent?.Scene == this ? ui.mParent : null;
    }

    private static void RemoveAll(List<UiObject> panels)
    {
        foreach (var ui in panels.ToArray())
            ui.RemoveUI();
    }

    private static void Hide(UiObject? ui)
    {
        if (!ui.IsAlive())
            return;

        if (ui.Get<IUIAnimatorInter>() is { } animated)
            animated.closePanel(ui.Node);
        else
            DebugEx.LogError($"{ui.Node.Name} 缺少 IUIAnimatorInter 组件");
    }

    private static void ShowAgain(UiObject ui, Action? shown) => ui.Get<IUIAnimatorInter>().openPanel(ui.Node, shown);

    private static void StretchRoot(Node panel)
    {
        if (panel.Get<Canvas>() != null)
            panel.Stretch();
    }

    /// <summary>Gives a panel the next sort order; false when it has no canvas of its own to take it.</summary>
    private bool Raise(Node panel)
    {
        if (panel.Alive()?.Get<Canvas>() is not { } canvas)
            return false;

        panel.Stretch();
        canvas.OwnSorting = true;
        canvas.SortOrder = ++_canvasOrder * OrdersPerPanel;
        panel.GetOrAdd<AutoSetCanvas>().AutoSetSortOderByParentCanvas();
        return true;
    }
}
