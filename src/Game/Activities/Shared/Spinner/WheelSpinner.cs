namespace Veltrane.Game.Activities;

/// <summary>
/// A wheel of eight sectors. It never decides a prize: it brings the sector that its <see cref="IWheelSystem"/> has drawn
/// under the pointer, and then tells the system. Angles count counter-clockwise, so a spinning disc's angle falls.
/// </summary>
public abstract partial class WheelSpinner : Component
{
    public const int SectorCount = 8;
    public const float SectorAngle = 360f / SectorCount;

    private const float m_Velocity = 3000;
    private const float m_AcceleateTime = 1;
    private const float m_Duration = 2;
    private const float m_DecelerationDuration = 2;
    private const float m_SpringbackDuration = 2;
    private const Ease m_DecelerationCurve = Ease.OutQuart;
    private const float WindUpSeconds = 0.3f;
    private const float WindUpSpeed = 90;
    private const float Overshoot = 20;
    private const float SecondsToLook = 2;
    private const float LateBlinkSeconds = 0.5f;

    private readonly List<WheelCell> cells = [];
    private float _time;

    /// <summary>The wheel has come to rest on this sector. Its prize follows.</summary>
    public event Action<int>? Landed;

    public enum State
    {
        None = 0,

        /// <summary>Gathering speed, and spinning.</summary>
        Start = 1,

        /// <summary>Slowing down onto the sector.</summary>
        End = 2,
    }

    public State CurState { get; private set; }

    /// <summary>Where the disc comes to rest: more than one and less than three turns on from any angle.</summary>
    public float EndAngle
    {
        get;
        private set
        {
            DebugEx.Log("End Angle: {0}", value);
            field = -720 - Math.Abs(value) % 360;
        }
    }

    /// <summary>In slot order.</summary>
    public IReadOnlyList<WheelCell> Cells => cells;

    public int SlotUnderPointer => (int)((Angle + look.PointerAngle + 360) % 360 / SectorAngle) % SectorCount;

    protected abstract IWheelSystem Rules { get; }

    /// <summary>The wheel runs past its sector and springs back, which makes a spin eight seconds long instead of six.</summary>
    protected virtual bool SpringsBack => false;

    protected virtual float RestAngle => -382.7f;

    /// <summary>False greys the start button. A wheel that answers a press with an offer leaves it alone.</summary>
    protected virtual bool CanPay => true;

    /// <summary>False keeps the lamps dark between spins.</summary>
    protected virtual bool IsLitAtRest => true;

    private float Angle
    {
        get;
        set
        {
            var before = field;
            field = value % 360;
            node.LocalAngles = new Vector3(0, 0, field);
            if (CurState != State.None)
                pointer.Follow(before, field);
        }
    }

    public virtual void OnStartClick()
    {
        if (CurState != State.None || !Draw())
        {
            OnRefused();
            return;
        }
        var slot = Rules.ResultIndex;
        if (slot < 0 || slot >= cells.Count)
        {
            Rules.Reset();
            OnRefused();
            return;
        }

        OnSpin();
        ChangePaoMaDengState(LampState.Running);
        (CurState, _time) = (State.Start, 0);
        Tween.Delay(m_Duration, () => OnStopClick(360 - SlotCentre(slot) + look.PointerAngle)).For(this);
        Rules.StartMove();
    }

    /// <summary>The disc's angle, in (-360, 0].</summary>
    public float GetCurClockwiseAngle() => (Angle - 360) % 360;

    public void ChangePaoMaDengState(LampState shanType)
    {
        switch (shanType)
        {
            case LampState.Idle:
                lamps.Chase(IsLitAtRest);
                break;
            case LampState.Running:
                m_EFF_UI_ZhuanPan_HuoDeJiangLi.Active = m_EFF_UI_ZhuanPan_Stop.Active = false;
                AudioManager.PlaySound("wheel_rotate");
                lamps.Chase();
                break;
            case LampState.Win:
                AudioManager.PlaySound("wheel_win");
                lamps.Blink(SpringsBack ? LateBlinkSeconds : 0, Celebrate);
                break;
        }
    }

    /// <summary>Plays the opening show of <see cref="RevealedCell"/>s. No spin starts until it has ended.</summary>
    public virtual void MoveCenterOver()
    {
        Rules.IsMove = true;
        foreach (var (index, cell) in cells.OfType<RevealedCell>().Index())
            cell.PlayShowTween(index);
        Tween.Delay(RevealedCell.ShowSeconds, () => Rules.IsMove = false).For(this);
    }

    /// <summary>
    /// Asks the system for a spin; its <see cref="IWheelSystem.ResultIndex"/> is then set. The cost waits until it is
    /// clear that the wheel can show it.
    /// </summary>
    protected abstract bool Draw();

    /// <summary>A spin is about to start: the place for its reports.</summary>
    protected virtual void OnSpin() => GameDotting.SetAfDotting(EAfDottingType.spin_click);

    protected virtual void OnRefused() { }

    /// <summary>
    /// Puts the wheel at rest, with a cell for each entry. It is then ready to spin, unless the cells wait for
    /// <see cref="MoveCenterOver"/>.
    /// </summary>
    /// <param name="build">Makes a cell, for a slot that has none yet.</param>
    protected void Fill<TCell, TEntry>(IEnumerable<TEntry>? entries, Func<Node> build, Action<TCell, TEntry> show)
        where TCell : WheelCell
    {
        Tween.KillAll(this);
        cells.Clear();
        sprites.ForEach(slot => slot.Active = false);
        foreach (var (slot, entry) in sprites.Zip(entries ?? []))
        {
            if (slot.Children.Count == 0)
                slot.AddChildren(build()).SetLayerDeep(slot.Layer);
            slot.Active = true;
            var cell = slot.Children[0].Require<TCell>();
            show(cell, entry);
            cells.Add(cell);
        }

        (CurState, Angle, blur.Alpha) = (State.None, RestAngle, 0);
        m_EFF_UI_ZhuanPan_HuoDeJiangLi.Active = m_EFF_UI_ZhuanPan_Stop.Active = false;
        pointer.Rest();
        lamps.Rewind();
        ChangePaoMaDengState(LampState.Idle);
        Rules.IsMove = cells is [RevealedCell, ..];
    }

    protected void ReplayWinEffect() => Replay(m_EFF_UI_ZhuanPan_HuoDeJiangLi);

    protected override void OnUpdate()
    {
        btnStart?.Interactable = CurState == State.None && !Rules.IsMove && CanPay;
        if (CurState != State.Start)
            return;
        _time += Clock.Delta;
        var factor = Math.Clamp((_time - WindUpSeconds) / (m_AcceleateTime - WindUpSeconds), 0, 1);
        var windUp = WindUpSpeed * Math.Max(1 - _time / WindUpSeconds, 0);
        Angle += Clock.Delta * (windUp - factor * m_Velocity);
        blur.Alpha = factor;
    }

    protected override void OnDisable() => Tween.KillAll(this);

    private static float SlotCentre(int slot) => SectorAngle * (slot + 0.5f);

    private static void Replay(Node effect)
    {
        effect.Active = false;
        effect.Active = true;
    }

    private void OnStopClick(float endAngle)
    {
        (EndAngle, CurState) = (endAngle, State.End);
        var farthest = EndAngle - (SpringsBack ? Overshoot : 0);
        var stop = Tween
            .Sequence()
            .Then(Turn(GetCurClockwiseAngle(), farthest, m_DecelerationDuration).Eased(m_DecelerationCurve))
            .With(blur.FadeTo(0, m_DecelerationDuration / 4));
        if (SpringsBack)
            stop.Then(Turn(farthest, EndAngle, m_SpringbackDuration).Eased(Ease.InSine));
        stop.Then(Land).Wait(SecondsToLook).Then(() => Rules.TurnOver()).For(this);

        Tween Turn(float from, float to, float seconds) => Tween.Value(from, to, seconds, angle => Angle = angle);
    }

    private void Land()
    {
        CurState = State.None;
        ChangePaoMaDengState(LampState.Win);
        cells[SlotUnderPointer].Cheer();
        Landed?.Invoke(SlotUnderPointer);
    }

    private void Celebrate()
    {
        ReplayWinEffect();
        if (SpringsBack)
            Replay(m_EFF_UI_ZhuanPan_Stop);
    }
}
