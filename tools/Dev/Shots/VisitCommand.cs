using System.Reflection;
using System.Text.RegularExpressions;
using Veltrane.Desktop.Window;

namespace Veltrane.Dev.Shots;

/// <summary>
/// Plays a picture's script, unseen and on a scratch profile, up to that picture, and then shows the game in the real
/// window and hands over the mouse. The clock goes on from where the script left it.
/// </summary>
internal static partial class VisitCommand
{
    public static int Run(Arguments arguments)
    {
        var pictures = FindPictures();
        if (arguments[0] is not { } name)
        {
            foreach (var script in pictures.GroupBy(picture => picture.Script.DeclaringType!.Name))
                Console.WriteLine(
                    $"{script.Key, -24} {string.Join(' ', script.Select(picture => picture.Name).Distinct())}"
                );
            return 0;
        }

        return Visit(
            name,
            ScriptOf(name, pictures)
                ?? throw new UsageException($"There is no picture \"{name}\". ./dev visit alone lists them."),
            arguments
        );
    }

    /// <summary>The script that takes a picture; null when none does.</summary>
    public static MethodInfo? ScriptOf(string picture) => ScriptOf(picture, FindPictures());

    /// <summary>Shows the game, on a scratch profile, once a script has been played unseen.</summary>
    public static int Show(string title, Action<Player> script)
    {
        using var profile = new TemporaryFolder();
        using var window = OpenWindow(title, Screen.DesignSize, fitDisplay: true);
        using var speaker = Speaker.TryOpen();
        using var player = new Player(new(profile.Path));
        script(player);
        return HandOver(player, window, speaker);
    }

    private static GameWindow OpenWindow(string title, Vector2 size, bool fitDisplay) =>
        GameWindow.TryOpen($"Veltrane Solitaire: {title}", size, fitDisplay, out var problem)
        ?? throw new UsageException($"Cannot open a window: {problem}");

    private static int Visit(string picture, MethodInfo script, Arguments arguments)
    {
        using var profile = new TemporaryFolder();
        var options = ShotsCommand.OptionsFor(script, profile.Path, arguments) with
        {
            Dev = arguments["dev"] != null,
            StopsAtPicture = picture,
        };
        using var window = OpenWindow(picture, options.Screen, fitDisplay: arguments["size"] == null);
        using var speaker = Speaker.TryOpen();
        using var player = new Player(options);
        try
        {
            script.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [player], null);
        }
        catch (PictureReachedException)
        {
            Console.WriteLine($"Showing {picture}. Close the window to end the visit.");
            return HandOver(player, window, speaker);
        }
        Console.Error.WriteLine($"{script.DeclaringType!.Name}.{script.Name} took no picture \"{picture}\".");
        return 1;
    }

    private static int HandOver(Player player, GameWindow window, Speaker? speaker)
    {
        window.SetIcon(Sprite.Named("App/Icon"));
        new FrameLoop(window, player.Host, speaker).Run();
        foreach (var error in player.LoggedErrors)
            Console.Error.WriteLine(error);
        player.Quit();
        return 0;
    }

    private static MethodInfo? ScriptOf(string name, List<Picture> pictures) =>
        (pictures.Find(picture => picture.Name == name) ?? pictures.Find(picture => picture.CanBe(name)))?.Script;

    /// <summary>Reads the names from the scripts' sources, as playing every script to learn them would take minutes.</summary>
    private static List<Picture> FindPictures()
    {
        var scripts = ShotsCommand.FindScripts();
        List<Picture> pictures = [];
        foreach (
            var file in Directory.GetFiles(Repository.PathOf("tools/Dev"), "*.cs", SearchOption.AllDirectories).Order()
        )
        {
            var source = File.ReadAllText(file);
            var owner = ClassName().Match(source).Groups[1].Value;
            foreach (Match method in ShotMethod().Matches(source))
                if (scripts.TryGetValue($"{owner}.{method.Groups["name"].Value}", out var script))
                    pictures.AddRange(
                        SnapCall().Matches(method.Value).Select(call => new Picture(call.Groups["name"].Value, script))
                    );
        }
        return pictures;
    }

    [GeneratedRegex(@"^\w[\w ]* class (\w+)", RegexOptions.Multiline)]
    private static partial Regex ClassName();

    [GeneratedRegex(@"\[Shot[^\]]*\]\s+[\w ]+ (?<name>\w+)\(.*?(?=\[Shot|\z)", RegexOptions.Singleline)]
    private static partial Regex ShotMethod();

    /// <summary>The first text given to a Snap, and any text spelt like a picture's name, which a helper may snap.</summary>
    [GeneratedRegex(@"Snap\w*\([^""();]*""(?<name>[^""]+)""|""(?<name>[a-z]+(-[a-z0-9]+|-\{[^}]*\})+)""")]
    private static partial Regex SnapCall();

    [GeneratedRegex(@"\\\{[^}]*\}")]
    private static partial Regex EscapedHole();

    /// <param name="Name">As the script writes it; a part in braces stands for any text.</param>
    private sealed record Picture(string Name, MethodInfo Script)
    {
        public bool CanBe(string name) => Regex.IsMatch(name, $"^{EscapedHole().Replace(Regex.Escape(Name), ".+")}$");
    }
}
