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
        Show($"The game file \"{file}\" is missing or damaged. Please install the game again.");
    }

    /// <summary>In a world of its own, for a game that cannot be launched at all.</summary>
    public static void ShowAlone(string message, string detail)
    {
        var camera = new Node("Camera").Spawn().Add(new Camera { Background = Palette.Sand });
        new Node("Stage", Kit.Plate("Kit/Lagoon").Stretch(), Build(message, detail))
            .With(new Canvas { Camera = camera }, new CanvasScaler())
            .Spawn();
    }

    private static void Show(string message)
    {
        if (World.Find<StartupProblem>() != null)
            return;
        var dialog = Build(message);
        dialog.Set<Canvas>(canvas => (canvas.OwnSorting, canvas.SortOrder) = (true, MainScene.CurtainOrder));
        UIManager.Instance.HeightTopCanvas.AddChildren(dialog);
    }

    private static Node Build(string message, string detail = "") =>
        Kit.Dialog<StartupProblem>(
            "Oh no!",
            Kit.Medium,
            _ =>
                [
                    Kit.Picture("Notices/RainCloud", 150),
                    Kit.Value(message, TextLook.Body),
                    Kit.Value(detail, TextLook.Body.Sized(18))
                        .Sized(600, 48)
                        .Set<Label>(label => label.Node.Active = detail != ""),
                    Kit.Footer(Kit.Warning("Quit", World.Host.RequestQuit)), // Not a key
                ],
            closable: false,
            motion: PanelMotion.None
        );
}
