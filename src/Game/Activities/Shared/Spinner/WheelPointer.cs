namespace Veltrane.Game.Activities;

/// <summary>The flapper of a wheel. Each peg between two sectors pushes it aside, and it falls back with a tick.</summary>
internal sealed class WheelPointer(Node flapper, float pointerAngle) : Component
{
    private const float Swing = 26;
    private const float FallSpeed = 260;

    /// <summary>Degrees of the disc, to either side of a peg, in which that touches the flapper.</summary>
    private const float Reach = 6;
    private const float SecondsBetweenTicks = 0.07f;

    private float deflection;
    private float leaning;
    private float lastTick;

    public static Node Build(float pointerAngle)
    {
        var flapper = Kit.Picture("UITurntableAtlas/Pointer");
        flapper.Pivot = new Vector2(0.5f, 0.7f);
        return Kit.Box(0, 0, flapper.At(0, 0)).Named("Pointer").With(new WheelPointer(flapper, pointerAngle));
    }

    public void Rest() => (deflection, leaning) = (0, 0);

    /// <summary>The disc has turned from one angle to another.</summary>
    public void Follow(float from, float to)
    {
        const float sector = WheelSpinner.SectorAngle;
        var turn = MathF.IEEERemainder(from - to, 360);
        var toNextPeg = (to + pointerAngle + 720) % sector;
        leaning = Swing * Math.Max(1 - toNextPeg / Reach, 0);
        if (toNextPeg + turn < sector)
            return;
        deflection = Swing;
        if (Clock.Time - lastTick < SecondsBetweenTicks || turn > sector * 2)
            return;
        lastTick = Clock.Time;
        AudioManager.PlaySound("wheel_tick");
    }

    protected override void OnLateUpdate()
    {
        flapper.LocalAngles = new Vector3(0, 0, deflection);
        deflection = Math.Max(deflection - FallSpeed * Clock.Delta, leaning);
    }
}
