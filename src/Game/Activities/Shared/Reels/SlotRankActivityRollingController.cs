namespace Veltrane.Game.Activities;

/// <summary>
/// One reel. Its strip of symbols rolls down, slows, and snaps onto the pay line at y = 0 with the symbol that it was
/// told. Speeds are design pixels a step.
/// </summary>
public sealed class SlotRankActivityRollingController : Component
{
    /// <summary>The reel snaps when its target is less than this above the pay line.</summary>
    private const float StopWindow = 130;

    /// <summary>A symbol below this goes back to the top, so a strip must be this much longer than what shows above the line.</summary>
    private const float WrapLine = -300;
    private const int LingeringReel = 2;

    public float MoveSpeed = 10;
    public float CheckMoveOverSpeed = 5;

    /// <summary>Speed lost in a second of slowing down.</summary>
    public float ReduceSpeed = 0.5f;

    /// <summary>Seconds at full speed.</summary>
    public float Duration = 1.5f;

    /// <summary>Seconds at full speed for a reel that keeps the player waiting.</summary>
    public float LongOverDelay = 2;
    public float OutBackTime = 0.2f;
    public Ease OutBackCurve = Ease.OutBack;

    /// <summary>The height of the first symbol, and the base of the spacing.</summary>
    public float num = 160;

    private readonly List<RollingItem> sprites = [];
    private Func<Node> m_SlotMachineRollingItemGo = null!;
    private ReelStrip? strip;
    private float itemSpaceY;
    private float speed;
    private bool IsCheckMoveOver;
    private int TargetIndex;
    private Action? rollingComplete;
    private Routine? slowingDown;
    private Tween? snap;

    /// <summary>Raised after every spin with the reel's index and the id on the pay line.</summary>
    public event Action<int, int>? Stopped;

    public bool IsMove { get; private set; }

    /// <summary>Its place in the machine, from the left.</summary>
    public int Index { get; private set; }

    /// <summary>The id of the symbol nearest to the pay line.</summary>
    public int? OnPayLine => sprites.MinBy(item => Math.Abs(item.Node.LocalPosition.Y))?.Row.id;

    /// <summary>A reel in a window of its own, set for a spin of about two seconds.</summary>
    public static Node Build<TItem>(Vector2 window, float iconSize, float num = 160)
        where TItem : RollingItem, new() =>
        Kit.Box(window.X, window.Y)
            .Named("Reel")
            .With(
                new ClipMask(),
                new SlotRankActivityRollingController
                {
                    m_SlotMachineRollingItemGo = () => RollingItem.Build<TItem>(iconSize),
                    num = num,
                    MoveSpeed = 46,
                    CheckMoveOverSpeed = 28,
                    ReduceSpeed = 45,
                    Duration = 0.7f,
                    LongOverDelay = 1.7f,
                    OutBackTime = 0.32f,
                }
            );

    /// <summary>Builds the strip the first time, and lays it out from the top.</summary>
    public void Init<T>(int index)
        where T : IReelSymbol
    {
        Index = index;
        if (strip == null)
            BuildStrip(T.Strip);
        for (var i = 0; i < sprites.Count; i++)
            MoveTo(sprites[i], num - itemSpaceY * i);
    }

    /// <summary>Sets what is called once, when the next spin has ended.</summary>
    public void SetRollingComplete(Action? action) => rollingComplete = action;

    /// <summary>Spins to a symbol. A moving reel ignores it, and so does one without that symbol.</summary>
    public void StartMove(int id, bool showLongTime = false)
    {
        if (IsMove || snap is { IsActive: true })
            return;
        TargetIndex = sprites.FindLastIndex(item => item.Row.id == id);
        if (TargetIndex < 0)
            return;
        (IsMove, speed) = (true, MoveSpeed);
        var lingers = showLongTime && Index == LingeringReel && strip is { CanLinger: true };
        slowingDown = StartRoutine(SlowDownAfter(lingers ? LongOverDelay : Duration));
    }

    /// <summary>Stops where it is, without a report.</summary>
    public void ResetData()
    {
        (IsMove, IsCheckMoveOver, speed) = (false, false, 0);
        slowingDown?.Stop();
        snap?.Kill();
    }

    protected override void OnUpdate()
    {
        if (!IsMove)
            return;
        Shift(speed);
        foreach (var item in sprites)
        {
            if (item.Node.LocalPosition.Y < WrapLine)
                MoveTo(item, sprites.Max(other => other.Node.LocalPosition.Y) + itemSpaceY);
        }
        if (IsCheckMoveOver && sprites[TargetIndex].Node.LocalPosition.Y is > 0 and < StopWindow)
            Snap(sprites[TargetIndex]);
    }

    protected override void OnDisable() => ResetData();

    private static void MoveTo(RollingItem item, float y) => item.Node.LocalPosition = new Vector3(0, y, 0);

    private void BuildStrip(ReelStrip symbols)
    {
        (strip, itemSpaceY) = (symbols, num * symbols.Spacing);
        foreach (var row in symbols.Rows)
        {
            var cell = m_SlotMachineRollingItemGo();
            cell.SetLayerDeep(Node.Layer);
            Node.AddChildren(cell);
            sprites.Add(cell.Require<RollingItem>());
            sprites[^1].Init(row, symbols.Atlas);
        }
    }

    private IEnumerable<Wait> SlowDownAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        while (speed > CheckMoveOverSpeed)
        {
            yield return Wait.Frame;
            speed -= ReduceSpeed * Clock.Delta;
        }
        IsCheckMoveOver = true;
    }

    private void Shift(float down)
    {
        foreach (var item in sprites)
            MoveTo(item, item.Node.LocalPosition.Y - down);
    }

    private void Snap(RollingItem target)
    {
        ResetData();
        snap = Tween
            .To(() => target.Node.LocalPosition.Y, y => Shift(target.Node.LocalPosition.Y - y), 0, OutBackTime, Node)
            .Eased(OutBackCurve)
            .OnComplete(() => Report(target));
    }

    private void Report(RollingItem target)
    {
        var complete = rollingComplete;
        (snap, rollingComplete) = (null, null);
        target.RollingOverSelect();
        Stopped?.Invoke(Index, target.Row.id);
        complete?.Invoke();
    }
}
