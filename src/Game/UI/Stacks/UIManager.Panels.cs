namespace Veltrane.Game.UI;

// Opening and removing panels.
public sealed partial class UIManager
{
    /// <summary>Opens a panel on the layer and with the fit that its template states.</summary>
    /// <inheritdoc cref="AddUI(string, UIMatchType, UiType, Action{Node, object[]}, object[], Action)"/>
    public void AddUI(string uiName, Action<Node> call, Action? refused = null)
    {
        var (fit, layer) = PlaceOf(uiName);
        AddUI(uiName, fit, layer, (panel, _) => call(panel), refused: refused);
    }

    /// <summary>Opens a panel on the canvas of its fit, behind a curtain if its registry row asks for one.</summary>
    /// <param name="call">Gets the panel and <paramref name="numStack"/>, and initialises the panel.</param>
    /// <param name="refused">
    /// Runs instead when the panel is already open, cannot be loaded, or must give way to the guide or to a curtain.
    /// </param>
    public void AddUI(
        string uiName,
        UIMatchType matchType,
        UiType type,
        Action<Node, object?[]>? call = null,
        object?[]? numStack = null,
        Action? refused = null
    )
    {
        var request = new Request(uiName, type, call, numStack ?? [], refused);
        var row = UIDataGroup.ResolveData(uiName);
        var path = row?.PrefabPath ?? uiName;
        if (CurrentScene.TopPanels.Any(ui => ui.mFullPrefabName == path))
            refused?.Invoke();
        else if (row is { LoadType: not LoadType.None })
            AddBehindCurtain(request, matchType, row.LoadType);
        else
            AddToCanvas(request, matchType);
    }

    /// <summary>Opens a panel under a node, as a child of the current full panel.</summary>
    public void AddUI(
        string uiName,
        Node hierarchy,
        UiType type,
        Action<Node, object?[]>? call = null,
        object?[]? numStack = null
    ) => Load(new Request(uiName, type, call, numStack ?? []), hierarchy, GameLayerType.UI, CurFullActiveUI);

    /// <summary>Opens a panel under a node, as a child of the panel whose root is <paramref name="uiPkParent"/>.</summary>
    public void AddUI(
        string uiName,
        Node hierarchy,
        Node? uiPkParent,
        UiType type,
        Action<Node, object?[]>? call = null,
        object?[]? numStack = null
    ) =>
        Load(
            new Request(uiName, type, call, numStack ?? []),
            hierarchy,
            GameLayerType.UI,
            uiPkParent.Alive()?.Get<UiObject>()
        );

    /// <summary>Removes a panel; one that is not open is left alone.</summary>
    /// <param name="isLoadind">Remove it behind its curtain, if it has one and no other curtain is shown.</param>
    public void RemoveUI(Node? uiObj, bool isLoadind = true)
    {
        if (uiObj.Alive()?.Get<UiObject>() is not { Scene: { } scene } ui)
            return;

        var curtain = isLoadind
            ? UIDataGroup.ResolveDataByPath(ui.Node.Name)?.LoadType ?? LoadType.None
            : LoadType.None;
        if (curtain == LoadType.None || !LoadingManager.Instance.OpenLoadingPanel(Covered, curtain))
            scene.RemoveUI(ui);

        void Covered()
        {
            ui.Node.LocalScale = Vector3.Zero;
            if (!LoadingManager.Instance.CloseLoadingPanel(curtain, Uncovered))
                Uncovered();
        }

        void Uncovered()
        {
            ui.Scene?.RemoveUI(ui);
            ui.Node.LocalScale = Vector3.One;
        }
    }

    /// <summary>Removes every pop-up of the current scene at once.</summary>
    public void RemvoeCurTopRootUI() => CurrentScene.RemoveCurTopRootUI();

    internal static (UIMatchType Fit, UiType Layer) PlaceOf(string uiName) =>
        UIDataGroup.ResolveData(uiName) is { } row ? (row.MatchType, row.Type) : (UIMatchType.Auto, UiType.Top);

    private void AddBehindCurtain(Request request, UIMatchType fit, LoadType curtain)
    {
        // The curtain opens again whatever becomes of the panel.
        var covered = request with
        {
            Finally = () => LoadingManager.Instance.CloseLoadingPanel(curtain),
        };
        if (!LoadingManager.Instance.OpenLoadingPanel(() => AddToCanvas(covered, fit), curtain))
            request.Refuse();
    }

    private void AddToCanvas(Request request, UIMatchType fit)
    {
        var canvas = fit switch
        {
            UIMatchType.Width => WidthCanvas,
            UIMatchType.Height => HeightCanvas,
            UIMatchType.TWidth => WidthTopCanvas,
            UIMatchType.THeight => HeightTopCanvas,
            UIMatchType.Auto => CameraManager.IsSquareScreen ? WidthCanvas : HeightCanvas,
            UIMatchType.TAuto => CameraManager.IsSquareScreen ? WidthTopCanvas : HeightTopCanvas,
            _ => null,
        };
        if (canvas == null)
            request.Refuse();
        else
            Load(request, canvas, (GameLayerType)canvas.Layer, CurFullActiveUI);
    }

    private void Load(Request request, Node under, GameLayerType layer, UiObject? parent) =>
        PoolManager.Instance.GetPrefab(
            request.Name,
            under,
            PrefabType.UI,
            panel => Admit(request, panel, layer, parent),
            onFailed: request.Refuse
        );

    private void Admit(Request request, Node panel, GameLayerType layer, UiObject? parent)
    {
        if (request.Type is UiType.Top or UiType.SecondTop && pkUIUserGuide.Instance != null)
        {
            PoolManager.Instance.RetrunPrefab(panel);
            request.Refuse();
            return;
        }

        L2Tools.ChangeGameObjectLayer(panel, layer);
        CurrentScene.AddUI(panel.GetOrAdd<UiObject>(), request.Type, parent);
        request.Deliver(panel);
    }

    private sealed record Request(
        string Name,
        UiType Type,
        Action<Node, object?[]>? Call,
        object?[] Arguments,
        Action? Refused = null
    )
    {
        public Action? Finally { get; init; }

        public void Deliver(Node panel)
        {
            Guard.Run(() => Call?.Invoke(panel, Arguments));
            Finally?.Invoke();
        }

        public void Refuse()
        {
            Refused?.Invoke();
            Finally?.Invoke();
        }
    }
}
