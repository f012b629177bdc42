/*
 * Searches the game's C# source for string literals at certain calls and reports those that name
 * no shipped sound, template, text, asset or sprite. Run reads the sources under src/Game and
 * hands them one by one to Scan. Scan pairs patterns with the Findings method that checks what
 * they match, and takes the name from their group "name". It works on plain text, so a name put
 * together at run time goes unseen.
 */
using System.Text.RegularExpressions;

namespace Veltrane.Dev.Checks;

/// <summary>The names that the game's source writes out at the usual calls exist.</summary>
public sealed partial class SourceNamesCheck : IContentCheck
{
    // A whole literal: not the start of a concatenation, and without a placeholder.
    private const string Name = """
        "(?<name>[\w/.\- ]+)"(?!\s*\+)
        """;

    private const string KitText =
        "Primary|Secondary|Warning|Advert|TextButton|Text|Title|Heading|Body|Caption|Ribbon|Bubble";
    /// <summary>
    /// A literal right after one of these calls is a child's path, which may start like an art
    /// folder, so the lookbehind in artName passes over it.
    /// </summary>
    private const string NodePathCall = "Find|Child|Track|X|Y|Scale|ScaleX|ScaleY|Turn|Flip|Active|Fade|Tint";

    // Any literal that starts with an art folder, unless it is the path of a child node.
    private readonly Regex artName = new(
        $"""(?<!\.({NodePathCall})(<\w+>)?\(\s*)"(?<name>({string.Join('|', ArtFolders())})/[\w/\-]*\w)"(?!\s*\+)"""
    );

    public void Run(Findings findings)
    {
        var root = Repository.Root;
        foreach (
            var file in Directory.EnumerateFiles(Path.Combine(root, "src", "Game"), "*.cs", SearchOption.AllDirectories)
        )
            Scan(Path.GetRelativePath(root, file), File.ReadAllText(file), findings);
    }

    public void Scan(string file, string source, Findings findings)
    {
        (Regex Call, Action<string, string> Require)[] rules =
        [
            (SoundCall(), findings.RequireSound),
            (TemplateCall(), findings.RequireTemplate),
            (TextCall(), findings.RequireText),
            (TextWord(), findings.RequireText),
            (AssetPath(), findings.RequireAsset),
            (SetSpriteCall(), findings.RequireSprite),
            (artName, RequireSpriteOrStem),
        ];

        // The dot stops before a line break, so a skipped line leaves an empty one behind and the
        // numbers counted below still fit the file.
        var code = SkippedLine().Replace(source, "");
        foreach (var (call, require) in rules)
        foreach (Match match in call.Matches(code))
        {
            var line = 1 + code.AsSpan(0, match.Index).Count('\n');
            // SetSpriteCall has the group twice, and its captures add up: "Kit" and "Button"
            // become "Kit/Button".
            require($"{file}({line})", string.Join('/', match.Groups["name"].Captures.Select(part => part.Value)));
        }

        // "Kit/Button" may be the stem to which a helper adds "Green" or "Blue".
        void RequireSpriteOrStem(string where, string name)
        {
            // Without the extension the path can be the start of longer ones. Two shipped paths
            // that start with it make it a stem; with fewer, the name must be a sprite itself.
            var stem = Path.ChangeExtension(AssetPaths.Art(name), null);
            if (
                !ShippedAssets.Exists(AssetPaths.Art(name))
                && ShippedAssets.Paths.Count(path => path.StartsWith(stem, StringComparison.Ordinal)) < 2
            )
                findings.RequireSprite(where, name);
        }
    }

    /// <summary>
    /// The folder is the fourth step of a path whose third is "Sprite". Art lying directly in
    /// "Sprite" has only four steps and adds no folder.
    /// </summary>
    private static IEnumerable<string> ArtFolders() =>
        ShippedAssets
            .Paths.Select(path => path.Split('/'))
            .Where(steps => steps is [_, _, "Sprite", _, _, ..])
            .Select(steps => Regex.Escape(steps[3]))
            .Append("Texture")
            .Distinct();

    [GeneratedRegex(@"^[ \t]*//.*|^.*// Not a key.*", RegexOptions.Multiline)]
    private static partial Regex SkippedLine();

    [GeneratedRegex($@"(\b(PlaySound|PlayBGAudio)\(|\bconst string \w*(Sound|Music) =|\b(Music|Tune) =)\s*{Name}")]
    private static partial Regex SoundCall();

    [GeneratedRegex($@"\b(GetPrefab|PretreatmentPrefab|AddUI|PretreatmentUI|PlayFullScreenEffect)(<\w+>)?\(\s*{Name}")]
    private static partial Regex TemplateCall();

    [GeneratedRegex(
        $@"(\b(GetText|Kit\.({KitText})|Kit\.(Dialog|Page|HelpSheet)<\w+>)\(\s*(title:)?|\bm_Key =)\s*{Name}"
    )]
    private static partial Regex TextCall();

    // Capitals with an underscore, unless they look up a part or an entry.
    [GeneratedRegex("""(?<!\w\[|\bPart(<\w+>)?\()"(?<name>[A-Z][A-Z0-9]*(_[A-Z0-9]+)+)"(?!\s*\+)""")]
    private static partial Regex TextWord();

    [GeneratedRegex("\"(?<name>Assets/[\\w/]+\\.(prefab|png|txt))\"")]
    private static partial Regex AssetPath();

    [GeneratedRegex($@"\bSetSprite\([^,;]+,\s*{Name},\s*{Name}")]
    private static partial Regex SetSpriteCall();
}
