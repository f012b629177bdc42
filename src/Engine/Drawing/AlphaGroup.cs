namespace Veltrane.Engine.Drawing;

/// <summary>Fades everything that is drawn on and under its node. Nested groups multiply.</summary>
public class AlphaGroup : Component
{
    public float Alpha
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    } = 1;

    /// <summary>Greys out everything in the group.</summary>
    public bool Greyed { get; set; }

    /// <summary>The next group up, as <see cref="DrawOrder"/> last found it.</summary>
    internal AlphaGroup? Outer { get; set; }

    protected override void OnDisable() => Outer = null;
}
