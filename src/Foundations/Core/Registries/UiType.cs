namespace Veltrane.Game.Core;

/// <summary>A panel's layer: what opening it does to the panels that are already there.</summary>
public enum UiType
{
    /// <summary>On no stack; only recorded as a child of its parent panel.</summary>
    Non = 0,

    /// <summary>A full-screen base panel, which hides the current one.</summary>
    Full = 1,

    /// <summary>A part inside another panel.</summary>
    Cell = 2,

    /// <summary>A pop-up, which hides the pop-up below it.</summary>
    Top = 3,

    /// <summary>A full-screen panel above the pop-ups, on no stack.</summary>
    FullTop = 4,

    /// <summary>A pop-up that hides only another <see cref="SecondTop"/> below it.</summary>
    SecondTop = 5,
}
