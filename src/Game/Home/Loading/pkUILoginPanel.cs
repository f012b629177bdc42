namespace Veltrane.Game.Home;

/// <summary>The title screen with its invitation to start. Whoever opens it decides when to run the action.</summary>
public sealed class pkUILoginPanel : Component
{
    public Action? StartAction { get; private set; }

    public void Init(Action? action) => StartAction = action;

    [Template("pkUILoginPanel", PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<pkUILoginPanel>(
            _ => [pkUILoadingPanel.TitleScreen(), Kit.Title("LOGIN_START").At(Edge.Bottom, 0, 90).Pulsing()],
            PanelMotion.None
        );
}
