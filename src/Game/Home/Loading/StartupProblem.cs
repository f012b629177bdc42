namespace Veltrane.Game.Home;

/// <summary>
/// Tells the player why start-up cannot go on. It is built on the spot and speaks English, because the registries
/// and the language table may be what is broken.
/// </summary>
public sealed class StartupProblem : Component
{
    public static void ShowDamagedFile(string file)
    {
        Log.Error($"Start-up stopped: {file} is missing or damaged.");
        Show($"The game file \"{file}\" is missing or damaged. Please install the game again.", retry: null);
    }

    public static void ShowFailedUpdate(Action retry) =>
        Show("The game could not be updated. Please check your connection and try again.", retry);

    private static void Show(string message, Action? retry)
    {
        if (World.Find<StartupProblem>() != null)
            return;
        var dialog = Build(message, retry);
        dialog.Set<Canvas>(canvas => (canvas.OwnSorting, canvas.SortOrder) = (true, MainScene.CurtainOrder));
        UIManager.Instance.HeightTopCanvas.AddChildren(dialog);
    }

    private static Node Build(string message, Action? retry) =>
        Kit.Dialog<StartupProblem>(
            "Oh no!",
            Kit.Medium,
            panel =>
                [
                    Kit.Picture("Notices/RainCloud", 150),
                    Kit.Value(message, TextLook.Body),
                    Kit.Footer([
                        Kit.Warning("Quit", World.Host.RequestQuit), // Not a key
                        .. retry == null ? (Node[])[] : [Kit.Primary("Retry", () => panel.Retry(retry))], // Not a key
                    ]),
                ],
            closable: false,
            motion: PanelMotion.None
        );

    private void Retry(Action retry)
    {
        Node.DestroyNow();
        retry();
    }
}
