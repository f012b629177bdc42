/*
 * Runs the per-step callbacks of components, one phase at a time. Enlist finds which callbacks a
 * class overrides and adds the component to those lists, while ListedIn on the component records
 * which lists hold it and must change together with them. Each phase first starts the newcomers,
 * then calls its own list, then drops the components that are no longer live.
 */
using System.Reflection;

namespace Veltrane.Engine.Scenes;

[Flags]
internal enum Phases
{
    None = 0,
    Start = 1,
    FixedStep = 2,
    Update = 4,
    LateUpdate = 8,
}

/// <summary>
/// The live components that want each per-step callback, in the order in which they were enabled. A component is
/// listed only for the callbacks that its class overrides, so idle scenery costs nothing.
/// </summary>
internal static class UpdateLists
{
    private static readonly Dictionary<Type, Phases> PhasesByType = [];
    private static readonly PhaseList Starting = new(Phases.Start, "OnStart");
    private static readonly PhaseList Fixed = new(Phases.FixedStep, nameof(Component.OnFixedStep));
    private static readonly PhaseList Updating = new(Phases.Update, nameof(Component.OnUpdate));
    private static readonly PhaseList Late = new(Phases.LateUpdate, nameof(Component.OnLateUpdate));
    private static readonly PhaseList[] All = [Starting, Fixed, Updating, Late];

    public static void Enlist(Component component)
    {
        var wanted = PhasesOf(component.GetType());
        // A component with any callback passes through the starting list until it has started,
        // even if its class does not override OnStart, because Run skips whatever is not Started.
        if (wanted != Phases.None && !component.Started)
            wanted |= Phases.Start;
        else
            wanted &= ~Phases.Start;

        foreach (var list in All)
        {
            // Leaves out lists that already hold the component, so switching it off and on within
            // a step does not make it run twice: with Update (4) wanted and already listed, 4 & ~4
            // is 0.
            if ((wanted & ~component.ListedIn & list.Phase) != 0)
                list.Members.Add(component);
        }
        component.ListedIn |= wanted;
    }

    public static void FixedStep() => Run(Fixed, static component => component.OnFixedStep());

    public static void Update() => Run(Updating, static component => component.OnUpdate());

    public static void LateUpdate() => Run(Late, static component => component.OnLateUpdate());

    public static void Reset() => Array.ForEach(All, list => list.Members.Clear());

    private static void Run(PhaseList list, Action<Component> callback)
    {
        StartNewcomers();
        var members = list.Members;
        // The count is taken beforehand, so a component enlisted by a callback waits for the next
        // run of this phase.
        for (int i = 0, count = members.Count; i < count; i++)
        {
            if (members[i] is { IsLive: true, Started: true } component)
                Guard.Run(callback, component);
        }
        list.DropSleepers();
    }

    private static void StartNewcomers()
    {
        var members = Starting.Members;
        // Count is read afresh each time round, so a component enabled by another one's start is
        // started in this same pass.
        for (var i = 0; i < members.Count; i++)
        {
            members[i].ListedIn &= ~Phases.Start;
            if (members[i] is { IsLive: true, Started: false } component)
                Guard.Run(static newcomer => newcomer.StartOnce(), component);
        }
        members.Clear();
    }

    private static Phases PhasesOf(Type type)
    {
        if (PhasesByType.TryGetValue(type, out var phases))
            return phases;
        foreach (var list in All)
        {
            var method = type.GetMethod(list.Callback, BindingFlags.Instance | BindingFlags.NonPublic, []);
            if (method?.DeclaringType != typeof(Component))
                phases |= list.Phase;
        }
        return PhasesByType[type] = phases;
    }

    private sealed record PhaseList(Phases Phase, string Callback)
    {
        public List<Component> Members { get; } = [];

        public void DropSleepers()
        {
            // Packs the live members to the front in their order. A dropped one loses its bit,
            // without which Enlist would not add it again.
            var kept = 0;
            for (var i = 0; i < Members.Count; i++)
            {
                if (Members[i].IsLive)
                    Members[kept++] = Members[i];
                else
                    Members[i].ListedIn &= ~Phase;
            }
            Members.RemoveRange(kept, Members.Count - kept);
        }
    }
}
