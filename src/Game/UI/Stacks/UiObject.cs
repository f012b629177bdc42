namespace Veltrane.Game.UI;

/// <summary>The record of an open panel, on its root node: its layer, its scene and the panels opened under it.</summary>
public sealed class UiObject : Component
{
    private readonly List<UiObject> mChilds = [];

    /// <summary>Raised when the panel has gone back to its pool, for whatever reason. Listeners last for one opening.</summary>
    public event Action? Removed;

    public UiType mUiType { get; private set; }

    public UiObject? mParent { get; private set; }

    public Node mUiPrefab => Node;

    /// <summary>The panel's load path, which contains its template's name.</summary>
    public string mFullPrefabName { get; private set; } = "";

    /// <summary>The scene that holds the panel; null while it is not open.</summary>
    public UISceneObject? Scene { get; private set; }

    public void Init(UiType type, UiObject? parent, UISceneObject scene)
    {
        // The parent was chosen when the panel was asked for, and may have closed while it loaded.
        mUiType = type;
        mParent = parent?.Scene == null ? null : parent;
        Scene = scene;
        mFullPrefabName = Node.Name;
        Get<UIBase>()?.Init();
        mParent?.AddChildUI(this);
    }

    public void AddChildUI(UiObject ui) => mChilds.Add(ui);

    /// <summary>Gives the panel and its children back to the pool. A second call does nothing.</summary>
    public void RemoveUI()
    {
        if (Scene is not { } scene)
            return;

        Scene = null;
        foreach (var child in mChilds.ToArray())
            child.RemoveUI();
        scene.Forget(this);
        mParent?.mChilds.Remove(this);

        if (Node.IsAlive())
        {
            LiftingVeil.LeaveBehind(Node);
            Get<UIBase>()?.Removed();
            PoolManager.Instance.RetrunPrefab(Node);
            RevealParent();
        }
        else
        {
            DebugEx.LogError(
                "删除空对象：{0}， 父对象：{1}， 当前场景类型：{2}, 当前UI 类型：{3}",
                mFullPrefabName,
                mParent?.mFullPrefabName,
                scene.SceneType,
                mUiType
            );
        }

        var listeners = Removed;
        (Removed, mParent) = (null, null);
        listeners?.Invoke();
    }

    private void RevealParent()
    {
        if (mParent.Alive() is not { mUiType: UiType.Full } parent)
            return;

        parent.Node.LocalScale = Vector3.One;
        if (mUiType == UiType.Full)
            PanelAnimation.CancelExit(parent.Node);
    }
}
