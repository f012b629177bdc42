namespace Veltrane.Game.Debugging;

/// <summary>Switches the log console on and off at a run of quick clicks that ends in a long hold.</summary>
public sealed class OpenChanker : HolmarSingleton<OpenChanker>
{
    private int _clickCount;
    private double _intervalTimer;
    private double _holdTimer;
    private TimeSpan _lastFrameTime = World.Host.Uptime;

    public LogConsole Console { get; } = new();

    public bool IsOpen
    {
        get => Console.Enabled;
        set => Console.Enabled = value;
    }

    public override void InitInstance()
    {
        Node.AddChildren(new Node(nameof(LogConsole)).With(Console));
        IsOpen = false;
    }

    protected override void OnUpdate()
    {
        if (!GameSetting.Instance.IsEnableLog)
            return;
        var setting = LogSetting.Instance;
        // By the wall, since the steps of a busy machine take longer than they count, and a hand doesn't wait for them.
        var passed = (World.Host.Uptime - _lastFrameTime).TotalSeconds;
        _lastFrameTime = World.Host.Uptime;
        _intervalTimer += passed;
        if (Pointer.WasReleased)
            (_intervalTimer, _clickCount) = (0, _clickCount + 1);
        else if (_intervalTimer > setting.ClickInterval && !Pointer.IsDown)
            _clickCount = 0;

        _holdTimer = Pointer.IsDown ? _holdTimer + passed : 0;
        if (_clickCount >= setting.OpenEntryClickCount && _holdTimer > setting.OpenEntryHoldPointerTime)
            (IsOpen, _clickCount) = (!IsOpen, 0);
    }
}
