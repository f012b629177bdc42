using System.Text.RegularExpressions;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Driver;

// Pictures of the screen, and the faults in them that can be found without eyes.
public sealed partial class Player
{
    /// <summary>In design pixels. A template may choose a smaller size, but no text may shrink to one.</summary>
    private const float LeastReadableSize = 14;

    private readonly HashSet<string> seenBlemishes = [];

    /// <summary>What was wrong in the pictures so far, each fault with the first picture that showed it.</summary>
    public List<string> Blemishes { get; } = [];

    /// <summary>The templates of the panels that were open in any picture so far.</summary>
    public HashSet<string> PicturedPanels { get; } = [];

    /// <summary>Saves a picture of the screen, notes its <see cref="Blemishes"/>, and returns its path.</summary>
    public string Snap(string name)
    {
        if (Options.StopsAtPicture is { } last)
            return name == last ? throw new PictureReachedException() : "";

        Directory.CreateDirectory(Options.PictureFolder);
        var path = Path.Combine(Options.PictureFolder, $"{name}.png");
        Painter.SavePng(path);
        PicturedPanels.UnionWith(
            World.FindAll<UiObject>().Select(panel => Path.GetFileNameWithoutExtension(panel.Node.Name))
        );
        Blemishes.AddRange(BlemishesOnScreen().Where(seenBlemishes.Add).Select(blemish => $"{name}: {blemish}"));
        return path;
    }

    /// <summary>What keeps a label from being read, or null.</summary>
    public static string? BlemishOf(Label label) =>
        label switch
        {
            { LacksGlyph: true } => "has a character that no font has",
            _ when KeyOrPlaceholder().IsMatch(label.Text) => "shows a text key or a placeholder",
            _ when BareThousands().IsMatch(label.Text) && !NamesLevel(label) => "runs its thousands together",
            { Overflows: true } => "overflows its box",
            { SplitsWord: true } => "breaks a word",
            _ when label.ShownFontSize < Math.Min(label.FontSize, LeastReadableSize) =>
                $"has shrunk from {label.FontSize:0} to {label.ShownFontSize:0.#}",
            _ => null,
        };

    /// <summary>A level goes by its number, which is a name and no count.</summary>
    private static bool NamesLevel(Label label) =>
        label.Node.GetInParents<MapLevelItem>() != null
        || label.Text == StrUtil.GetText("LEVEL_X", string.Concat(label.Text.Where(char.IsDigit)));

    private static IEnumerable<string> BlemishesOnScreen()
    {
        foreach (var label in ShownLabels)
            if (BlemishOf(label) is { } blemish)
                yield return $"\"{label.Text.ReplaceLineEndings(" ")}\" {blemish} ({label.Node.Path})";
        foreach (var art in Sprite.MissingNames)
            yield return $"the sprite {art} is missing";
    }

    /// <summary>Identifiers and addresses are no numbers, and stay in one piece.</summary>
    [GeneratedRegex(@"(?<![:/] ?|[\w.#-])[xX]?\d{4,8}\b")]
    private static partial Regex BareThousands();

    [GeneratedRegex(@"\b[A-Z][A-Z0-9]+(_[A-Z0-9]+)+\b|\{\d+\}")]
    private static partial Regex KeyOrPlaceholder();
}

/// <summary>Breaks off the script of a visit, at the picture that was asked for.</summary>
public sealed class PictureReachedException : Exception;
