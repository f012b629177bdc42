namespace Veltrane.Game.Debugging;

/// <summary>Keeps all that is logged for as long as it exists, and shows the button "Log" while it is enabled.</summary>
public sealed class LogConsole : Component
{
    private LogConsoleView? _view;

    public LogConsole() => Control = new LogConsoleControl(Model);

    public LogConsoleModel Model { get; } = new(LogSetting.Instance.PageLength);

    public LogConsoleControl Control { get; }

    protected override void OnCreate() => Log.Written += Control.LogMessageReceived;

    protected override void OnDestroy() => Log.Written -= Control.LogMessageReceived;

    protected override void OnEnable() => Control.SetToLastPage();

    protected override void OnDisable() => _view?.Hide();

    protected override void OnUpdate()
    {
        Control.ApplyUpdate();
        // Not before it is wanted: the console exists earlier than the art can be read.
        (_view ??= new LogConsoleView(Model, Control)).DrawLogConsole();
    }
}
