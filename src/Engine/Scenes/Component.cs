namespace Veltrane.Engine.Scenes;

/// <summary>
/// A behaviour on a node. It is created when its node is first active, then enabled, and started just before its
/// first update. An exception in any callback is reported and the frame goes on.
/// </summary>
public abstract partial class Component : SceneObject
{
    private bool enabled = true;
    private bool created;
    private bool toldOfDestruction;
    private Action? atNextDisable;

    public Node Node { get; private set; } = null!;

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            World.NoteStructureChange();
            if (Node != null)
                SyncLife();
        }
    }

    /// <summary>True between <see cref="OnEnable"/> and <see cref="OnDisable"/>.</summary>
    public bool IsLive { get; private set; }

    internal bool Started { get; private set; }

    /// <summary>The per-step lists that hold this component at present.</summary>
    internal Phases ListedIn { get; set; }

    public T? Get<T>()
        where T : class => Node.Get<T>();

    /// <summary>Runs <paramref name="release"/> once, just before the component is next disabled or destroyed.</summary>
    public void AtNextDisable(Action release) => atNextDisable += release;

    public override void DestroyNow()
    {
        if (Destroyed)
            return;
        Enabled = false;
        NotifyDestroy();
        Destroyed = true;
        Node.Detach(this);
    }

    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnStart() { }

    protected internal virtual void OnFixedStep() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    protected virtual void OnDisable() { }

    /// <summary>Called only on components that were created.</summary>
    protected virtual void OnDestroy() { }

    protected internal virtual void OnPause(bool paused) { }

    protected internal virtual void OnFocus() { }

    protected internal virtual void OnQuit() { }

    internal void AttachTo(Node node)
    {
        if (Node != null)
            throw new InvalidOperationException($"This {GetType().Name} is already on {Node.Path}.");
        Node = node;
    }

    /// <summary>Makes the calls that the node's activity and the component's switch now call for.</summary>
    internal void SyncLife()
    {
        if (Destroyed || toldOfDestruction)
            return;
        if (!Node.ActiveInTree)
            StopRoutines();
        else if (!created)
        {
            created = true;
            Guard.Run(static self => self.OnCreate(), this);
        }

        if (IsLive == (enabled && Node.ActiveInTree))
            return;
        IsLive = !IsLive;
        if (IsLive)
        {
            UpdateLists.Enlist(this);
            Guard.Run(static self => self.OnEnable(), this);
        }
        else
        {
            Release();
            Guard.Run(static self => self.OnDisable(), this);
        }
    }

    internal void StartOnce()
    {
        Started = true;
        OnStart();
    }

    internal void NotifyDestroy()
    {
        if (toldOfDestruction)
            return;
        toldOfDestruction = true;
        Release();
        if (created)
            Guard.Run(static self => self.OnDestroy(), this);
    }

    private void Release()
    {
        if (atNextDisable is not { } release)
            return;
        atNextDisable = null;
        Guard.Run(static action => action(), release);
    }
}
