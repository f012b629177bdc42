namespace Veltrane.Game.Core;

/// <summary>The curtain behind which a panel is loaded and removed.</summary>
public enum LoadType
{
    None = 0,
    Normal = 1,

    /// <summary>The cloud curtain.</summary>
    Yun = 2,
}
