namespace Veltrane.Game.Core;

/// <summary>One hole in the tutorial's mask.</summary>
public sealed class GuideMaskParam
{
    /// <summary>The seconds for which even the hole swallows taps.</summary>
    public float dailyTime;
    public GuideMaskType maskType;

    /// <summary>The hole's centre in screen pixels.</summary>
    public Vector3 screenPos;

    /// <summary>The highlighted size in screen pixels; its larger side is the circle that taps pass through.</summary>
    public Vector2 screenSizeDelta;

    /// <summary>The hole's centre in the mask's own space.</summary>
    public Vector2 retPos;

    /// <summary>The highlighted size in canvas units; its larger side is the circle that is drawn.</summary>
    public Vector2 sizeDelta;
}

/// <summary>The shape of a guide mask's hole.</summary>
public enum GuideMaskType
{
    Nomal = 0,
    Circl = 1,
}
