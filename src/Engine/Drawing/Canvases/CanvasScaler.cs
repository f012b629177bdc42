namespace Veltrane.Engine.Drawing;

/// <summary>Sizes the root canvas on its node so that a layout made for one screen size fits the actual one.</summary>
public sealed class CanvasScaler : Component
{
    public Vector2 ReferenceSize
    {
        get;
        set
        {
            field = value;
            Refit();
        }
    } = Screen.DesignSize;

    /// <summary>0 keeps the reference width, 1 keeps the reference height, and values between blend the two.</summary>
    public float Match
    {
        get;
        set
        {
            field = value;
            Refit();
        }
    }

    /// <summary>Screen pixels to a canvas unit.</summary>
    public float ScaleFactor =>
        MathF.Pow(Screen.Width / ReferenceSize.X, 1 - Match) * MathF.Pow(Screen.Height / ReferenceSize.Y, Match);

    protected override void OnEnable() => Refit();

    private void Refit() => Node?.Get<Canvas>()?.FitToCamera();
}
