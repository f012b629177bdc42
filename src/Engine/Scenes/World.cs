namespace Veltrane.Engine.Scenes;

/// <summary>The one scene of the process, and the order in which things happen in a step.</summary>
public static class World
{
    internal static readonly List<Node> RootList = [];
    private static readonly Queue<Action> Posted = [];
    private static readonly Queue<SceneObject> Doomed = [];
    private static bool hasQuit;

    public static Host Host { get; private set; } = new HeadlessHost();

    public static IReadOnlyList<Node> Roots => RootList;

    public static bool IsPaused { get; private set; }

    /// <summary>Changes whenever a node or component is added, moved in the tree, switched or destroyed.</summary>
    public static int StructureVersion { get; private set; }

    /// <summary>Begins an empty world on a host.</summary>
    public static void Start(Host host)
    {
        Host = host;
        (hasQuit, IsPaused) = (false, false);
        RootList.Clear();
        Posted.Clear();
        Doomed.Clear();
        NoteStructureChange();
        Clock.Reset();
        Rng.Seed(host.Seed);
        Pointer.Reset();
        Keyboard.Reset();
        PointerRouter.Reset();
        Background.Reset();
        Web.Http.Reset();
        UpdateLists.Reset();
        Scheduler.Reset();
        TweenRunner.Reset();
        AnimatedComponent.ResetAll();
        CollisionBox.Live.Clear();
        Dynamics.Reset();
    }

    /// <summary>Moves the world on by one sixtieth of a second.</summary>
    public static void Step()
    {
        Clock.Advance();
        Host.Input.Step();
        RunPosted();
        Background.Deliver();
        UpdateLists.FixedStep();
        Dynamics.Step();
        PointerRouter.Step();
        UpdateLists.Update();
        Scheduler.Step();
        TweenRunner.Step();
        AnimatedComponent.StepAll();
        UpdateLists.LateUpdate();
        while (Doomed.TryDequeue(out var thing))
            thing.DestroyNow();
    }

    /// <summary>Runs an action at the start of the next step, after those posted before it. Main thread only.</summary>
    public static void Post(Action action) => Posted.Enqueue(action);

    /// <summary>The first active component of a type anywhere in the world.</summary>
    public static T? Find<T>()
        where T : class => FindAll<T>().FirstOrDefault();

    public static List<T> FindAll<T>(bool includeInactive = false)
        where T : class =>
        [
            .. RootList
                .Where(root => includeInactive || root.Active)
                .SelectMany(root => root.GetAllInChildren<T>(includeInactive)),
        ];

    /// <summary>Tells the active components that the window was minimised or restored.</summary>
    public static void SetPaused(bool paused)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
        Broadcast(component => component.OnPause(paused));
    }

    /// <summary>Tells the active components that the player has come back to the window.</summary>
    public static void NoteFocus() => Broadcast(component => component.OnFocus());

    /// <summary>Gives the active components their last call, in which the game saves.</summary>
    public static void Quit()
    {
        if (hasQuit)
            return;
        hasQuit = true;
        Broadcast(component => component.OnQuit());
    }

    internal static void NoteStructureChange() => StructureVersion++;

    internal static void DestroyLater(SceneObject thing) => Doomed.Enqueue(thing);

    private static void RunPosted()
    {
        for (var count = Posted.Count; count > 0; count--)
            Guard.Run(Posted.Dequeue());
    }

    private static void Broadcast(Action<Component> callback)
    {
        foreach (var component in FindAll<Component>())
            Guard.Run(callback, component);
    }
}
