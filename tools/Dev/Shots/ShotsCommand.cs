/*
 * Runs the picture scripts, each in a child process, and gathers their results. The parent's Run
 * chooses the scripts and starts this same command again with --only and one name; the child then
 * goes to Take, which plays the script and writes the pictures. A child reports the panels it
 * showed on a marked output line, which the parent strips from the log and uses to list panels
 * that no picture shows. Contact sheets come last, once every child has ended.
 */
using System.Reflection;

namespace Veltrane.Dev.Shots;

/// <summary>
/// Marks a static method that takes a <see cref="Player"/>, brings the game into lifelike states and calls
/// <see cref="Player.Snap"/> for each picture.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ShotAttribute : Attribute
{
    /// <summary>
    /// Handed to the player's options by OptionsFor, for a visit as well as for a picture run.
    /// </summary>
    public bool Offline { get; set; }

    /// <summary>Plays on a 4:3 screen, unless a size is asked for.</summary>
    public bool IsSquare { get; set; }
}

/// <summary>
/// Takes the pictures of every <see cref="ShotAttribute"/> method, each in a game of its own, and fails when one of them
/// has a blemish.
/// </summary>
internal static class ShotsCommand
{
    /// <summary>
    /// Child and parent must agree on this prefix: Take writes it and Run looks for it at the start
    /// of a line.
    /// </summary>
    private const string PicturedMark = "pictured ";

    public static int Run(Arguments arguments)
    {
        var folder = Path.GetFullPath(arguments[0] ?? throw new UsageException("Name the folder for the pictures."));
        if (arguments["font"] is { } font && !Painter.PreferFont(font))
            throw new UsageException($"The font {font} is not installed.");
        var scripts = FindScripts();
        // The child's branch. The name must be a key of FindScripts exactly, or the lookup throws.
        if (arguments["only"] is { } only)
            return Take(scripts[only], folder, arguments);

        var chosen = Scripts.Choose(scripts, WithScriptsOf(arguments[1]));
        // A mistake in the options is told here once, and not by every script.
        _ = OptionsFor(scripts[chosen[0]], folder, arguments);
        Directory.CreateDirectory(folder);

        var unpictured = PanelTemplates();
        // Taken before the first child starts, so that older pictures in the same folder stay out
        // of the contact sheets.
        var started = DateTime.UtcNow;
        var failures = ChildProcess.RunEach(
            chosen,
            TimeSpan.FromMinutes(5),
            name => ["shots", .. arguments.Words, "--only", name],
            (name, outcome) =>
            {
                var lines = outcome.Output.Split('\n').ToLookup(line => line.StartsWith(PicturedMark));
                // The mark itself is among the split words, which does no harm, as removing a name
                // that is not in the set does nothing. A child that failed before its marked line
                // removes nothing.
                unpictured.ExceptWith(lines[true].SelectMany(line => line.Trim().Split(' ')));
                Console.Write($"{name}{(outcome.Succeeded ? "" : " FAILED")}\n{string.Join('\n', lines[false])}");
            }
        );
        // Told only after a full run, since a filtered one naturally leaves panels out.
        if (chosen.Count == scripts.Count && unpictured.Count > 0)
            Console.WriteLine($"No picture shows: {string.Join(", ", unpictured)}");
        ContactSheets.Write(
            folder,
            Directory.GetFiles(folder, "*.png").Where(file => File.GetLastWriteTimeUtc(file) >= started)
        );
        return failures == 0 ? 0 : 1;
    }

    public static SortedDictionary<string, MethodInfo> FindScripts() => Scripts.Marked<ShotAttribute>();

    /// <summary>
    /// Shared with VisitCommand, so a visit sees the game as the picture does. A given size wins
    /// over IsSquare, and a missing language passes as null, while an unknown one is refused. The
    /// script must carry the attribute.
    /// </summary>
    public static PlayerOptions OptionsFor(MethodInfo script, string profile, Arguments arguments) =>
        new(profile)
        {
            Screen = arguments.Size(
                "size",
                script.GetCustomAttribute<ShotAttribute>()!.IsSquare ? new Vector2(1024, 768) : Screen.DesignSize
            ),
            Offline = script.GetCustomAttribute<ShotAttribute>()!.Offline,
            Language =
                arguments["language"] is not { } language || Enum.TryParse<SystemLanguage>(language, true, out _)
                    ? arguments["language"]
                    : throw new UsageException($"There is no language {language}."),
        };

    /// <summary>Adds the scripts of the pictures that a filter names, as <c>./dev visit</c> lists them.</summary>
    private static string? WithScriptsOf(string? filter) =>
        filter == null
            ? null
            : string.Join(
                ',',
                filter
                    .Split(',')
                    .Select(part => VisitCommand.ScriptOf(part) is { } script ? $"{part},{NameOf(script)}" : part)
            );

    /// <summary>
    /// For example "SocialShots.Mail", the form in which the scripts are looked up and passed to
    /// --only.
    /// </summary>
    private static string NameOf(MethodInfo script) => $"{script.DeclaringType!.Name}.{script.Name}";

    /// <summary>
    /// Collects the names from the template attributes on the game's static methods. Cells are left
    /// out as parts of panels, and names with a brace because they stand for several names and
    /// would match no pictured one.
    /// </summary>
    private static SortedSet<string> PanelTemplates() =>
        [
            .. typeof(UiWindow)
                .Assembly.GetTypes()
                .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
                .SelectMany(method => method.GetCustomAttributes<TemplateAttribute>())
                .Where(template =>
                    template is { Type: PrefabType.UI, UiType: not UiType.Cell } && !template.Name.Contains('{')
                )
                .Select(template => template.Name),
        ];

    private static int Take(MethodInfo script, string folder, Arguments arguments)
    {
        using var profile = new TemporaryFolder();
        var options = OptionsFor(script, profile.Path, arguments) with { PictureFolder = folder };
        List<string> blemishes = [];
        var exitCode = Player.Perform(
            options,
            NameOf(script),
            player =>
            {
                // Kept before the script runs, so that blemishes found up to an exception are
                // still at hand afterwards.
                blemishes = player.Blemishes;
                // Without DoNotWrapExceptions a failure would arrive inside a
                // TargetInvocationException.
                script.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [player], null);
                Console.WriteLine(PicturedMark + string.Join(' ', player.PicturedPanels));
            }
        );
        blemishes.ForEach(blemish => Console.Error.WriteLine($"  {blemish}"));
        // A blemish fails the script even when the game itself ended well.
        return blemishes.Count > 0 ? 1 : exitCode;
    }
}
