namespace Veltrane.Game.Core;

/// <summary>
/// A panel's fit: whether its canvas scales with the screen's width or height. The "T" canvases lie
/// above the others, and the automatic fits choose by the screen's shape.
/// </summary>
public enum UIMatchType
{
    Non = 0,
    Width = 1,
    Height = 2,
    TWidth = 3,
    THeight = 4,
    Auto = 5,
    TAuto = 6,
}
