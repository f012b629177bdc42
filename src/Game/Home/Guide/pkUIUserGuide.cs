namespace Veltrane.Game.Home.Guide;

/// <summary>The tutorial's overlay. While it is up, no pop-up opens.</summary>
// Pending: tutorial
public sealed class pkUIUserGuide : BaseUiWindow
{
    public static pkUIUserGuide? Instance { get; set; }
}
