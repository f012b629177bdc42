namespace Veltrane.Game.UI;

/// <summary>
/// Lets the screen follow the shape of the window. A level is laid out once, so it keeps its shape until it ends, and
/// open panels would not fit a screen that turns from wide to square, or back.
/// </summary>
public sealed class WindowShape : Component
{
    /// <summary>On a narrower screen, a level's outer cards would lie beyond its edges.</summary>
    private const float Narrowest = 1.25f;

    private const float Widest = 4;
    private const float Margin = 0.01f;

    protected override void OnUpdate()
    {
        var limit = CameraManager.SquareScreenRadio;
        var (narrowest, widest) = GameMain.CurGameFsmState switch
        {
            < EGameFsmState.LobbyFinish => (Narrowest, Widest),
            EGameFsmState.LobbyFinish when CameraManager.IsSquareScreen => (Narrowest, limit - Margin),
            EGameFsmState.LobbyFinish => (limit + Margin, Widest),
            _ => (Screen.Width / Screen.Height, Screen.Width / Screen.Height),
        };
        if (!Screen.FollowWindow(narrowest, widest))
            return;
        UIManager.Instance.FitScreen();
        // The canvases take up the new size at the end of this step.
        World.Post(MainScene.Measure);
    }
}
