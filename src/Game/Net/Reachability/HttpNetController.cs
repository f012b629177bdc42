namespace Veltrane.Game.Net;

/// <summary>Keeps the game's one answer to whether the device is online, by a state machine on the network object.</summary>
public sealed class HttpNetController : Component
{
    public const string Template = "pkHttpNet";

    private const string Parameter = "State";

    public static EHttpNetState CurHttpNetState { get; set; }

    public void ChangeState(EHttpNetState state)
    {
        Node.Require<Animator>().Set(Parameter, (int)state);
        CurHttpNetState = state;
    }

    public bool IsNet() => NetworkHelper.checkNetwork();

    public void Log(string info) => DebugEx.Log($"《HttpNet》 当前网络状态：{CurHttpNetState}------{info}");

    [Template(Template, PrefabType.Logic)]
    private static Node Build()
    {
        var controller = new HttpNetController();
        var machine = new StateMachine();
        machine.Add(nameof(EHttpNetState.Non), new HttpNetFsm_init(controller));
        machine.Add(nameof(EHttpNetState.NoNetwork), new HttpNetFsm_noNetwork(controller));
        machine.Add(nameof(EHttpNetState.Connection), new HttpNetFsm_connection(controller));
        machine.Add(nameof(EHttpNetState.ResetConnect), new HttpNetFsm_resetConnect(controller));
        foreach (var from in machine.States)
        foreach (
            var to in Enum.GetValues<EHttpNetState>().Where(to => to != EHttpNetState.Non && to.ToString() != from.Name)
        )
            from.To(to.ToString(), When.Is(Parameter, (int)to));
        return new Node(Template).With(controller, new Animator(machine));
    }
}

/// <summary>Whether the device is online. It says nothing about the server.</summary>
public enum EHttpNetState
{
    /// <summary>Not known yet; requests go out.</summary>
    Non,
    NoNetwork,
    Connection,
    ResetConnect,
}
