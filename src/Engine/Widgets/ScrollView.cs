namespace Veltrane.Engine.Widgets;

/// <summary>
/// Moves its <see cref="Content"/> within the content's parent, by drag and wheel, gliding on after a flick and
/// springing back from beyond the ends. Content smaller than the view rests where its pivot points.
/// </summary>
public class ScrollView : Component, IDragHandler, IWheelHandler
{
    private const float WheelNotch = 110;
    private const float WheelEasing = 0.3f;
    private const float SpringEasing = 0.2f;
    private const float BrakeBeyondEnd = 0.55f;
    private const float StretchResistance = 0.55f;
    private const float VelocitySmoothing = 0.35f;
    private const float RestSpeed = 6;
    private const float RestDistance = 0.1f;

    private Vector2 grabOffset;
    private Vector2 wheelLeft;
    private (Vector2 Position, Vector2 Travel) seen;

    /// <summary>Raised with <see cref="NormalizedPosition"/> at the end of any step in which the content moved.</summary>
    public event Action<Vector2>? Scrolled;

    public Node Content { get; set; } = null!;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Lets the content be pulled past its ends; otherwise it stops dead there.</summary>
    public bool Elastic { get; set; } = true;

    public bool Inertia { get; set; } = true;

    /// <summary>The share of a glide's speed that is left after one second.</summary>
    public float Deceleration { get; set; } = 0.06f;

    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    public Node Viewport => Content.Parent!;

    /// <summary>How far the content can move on each axis.</summary>
    public Vector2 Travel => Vector2.Max(ContentSize - Viewport.Size, Vector2.Zero);

    /// <summary>(0, 0) shows the content's lower left corner and (1, 1) its upper right. Setting it stops any glide.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (gone, travel) = (Highest - Position, Travel);
            return new Vector2(travel.X > 0 ? gone.X / travel.X : 0, travel.Y > 0 ? gone.Y / travel.Y : 1);
        }
        set
        {
            Layout.RebuildNow(Content);
            StopMovement();
            Position = Highest - value * Travel;
        }
    }

    /// <summary>0 at the left end, 1 at the right.</summary>
    public float HorizontalPosition
    {
        get => NormalizedPosition.X;
        set => NormalizedPosition = NormalizedPosition with { X = value };
    }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition
    {
        get => NormalizedPosition.Y;
        set => NormalizedPosition = NormalizedPosition with { Y = value };
    }

    public virtual bool TakesWheel => Travel * Axes != Vector2.Zero;

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    private Vector2 ContentSize => Content.Size * Content.LocalScale.XY();

    /// <summary>The content's position when it is as far right and up as it may rest.</summary>
    private Vector2 Highest => Viewport.Rect.Min + Vector2.Max(ContentSize, Viewport.Size) * Content.Pivot;

    private Vector2 Position
    {
        get => Content.LocalPosition.XY();
        set => Content.AnchoredPosition += (value - Position) * Axes;
    }

    public void StopMovement() => Velocity = wheelLeft = Vector2.Zero;

    public void ScrollToStart() => NormalizedPosition = Vector2.UnitY;

    /// <summary>Brings a node of the content as near to the middle of the view as the ends allow.</summary>
    public void CentreOn(Node item)
    {
        Layout.RebuildNow(Content);
        StopMovement();
        var centre = Viewport.ToLocal(item.ToWorld(item.Rect.Center.WithZ())).XY();
        Position = Clamp(Position + Viewport.Rect.Center - centre);
    }

    public virtual bool TakesDrag(Vector2 direction) =>
        Math.Abs(direction.X) > Math.Abs(direction.Y) ? Horizontal : Vertical;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        StopMovement();
        IsDragging = true;
        grabOffset = Position - HitTest.ToLocal(Viewport, pointer.PressPosition);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!IsDragging)
            return;
        var wanted = pointer.PositionIn(Viewport) + grabOffset;
        var allowed = Clamp(wanted);
        Position = Elastic ? allowed + Resist(wanted - allowed) : allowed;
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        IsDragging = false;
        if (!Inertia)
            StopMovement();
    }

    public virtual void OnWheel(float notches)
    {
        Velocity = Vector2.Zero;
        wheelLeft += (Vertical ? -Vector2.UnitY : Vector2.UnitX) * notches * WheelNotch;
    }

    protected override void OnDisable()
    {
        IsDragging = false;
        StopMovement();
    }

    protected internal override void OnLateUpdate()
    {
        if (IsDragging)
            Velocity = Vector2.Lerp(Velocity, (Position - seen.Position) / Clock.RealDelta, VelocitySmoothing);
        else
        {
            FollowWheel();
            Glide();
        }

        if (seen == (Position, Travel))
            return;
        seen = (Position, Travel);
        Scrolled?.Invoke(NormalizedPosition);
    }

    private Vector2 Clamp(Vector2 position) => Vector2.Clamp(position, Highest - Travel, Highest);

    /// <summary>The further past an end, the less the content follows; never by more than the view's size.</summary>
    private Vector2 Resist(Vector2 excess) =>
        excess
        * StretchResistance
        / (Vector2.One + Vector2.Abs(excess) * StretchResistance / Vector2.Max(Viewport.Size, Vector2.One));

    private void FollowWheel()
    {
        if (wheelLeft == Vector2.Zero)
            return;
        var goal = Clamp(Position + wheelLeft);
        Position = Approach(Position, goal, WheelEasing);
        wheelLeft = Vector2.Distance(Position * Axes, goal * Axes) < RestDistance ? Vector2.Zero : goal - Position;
    }

    private void Glide()
    {
        if (Velocity != Vector2.Zero)
        {
            Position += Velocity * Clock.RealDelta;
            Velocity *= Velocity.Length() < RestSpeed ? 0 : MathF.Pow(Deceleration, Clock.RealDelta);
        }

        var allowed = Clamp(Position);
        var excess = (Position - allowed) * Axes;
        if (excess == Vector2.Zero)
            return;
        Velocity *= new Vector2(excess.X == 0 ? 1 : BrakeBeyondEnd, excess.Y == 0 ? 1 : BrakeBeyondEnd);
        Position = Elastic ? Approach(Position, allowed, SpringEasing) : allowed;
    }

    private Vector2 Approach(Vector2 from, Vector2 to, float easing) =>
        ((to - from) * Axes).Length() * easing < RestDistance ? to : Vector2.Lerp(from, to, easing);
}
