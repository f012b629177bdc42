/*
 * Compares the language table's translations with the English text of the same row. Run walks the
 * rows and languages, and Fault judges a single pair and returns null when it is in order.
 */
using System.Text.RegularExpressions;
using Veltrane.ContentBuild.Tables;

namespace Veltrane.Dev.Checks;

/// <summary>Every text is there in each offered language, with the placeholders and tags of the English one.</summary>
public sealed partial class TextsCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        var texts = Sheet.Parse("language", ShippedAssets.Load<TextAsset>(AssetPaths.Table("language"))!.Text);
        foreach (var row in texts.Rows)
        foreach (var language in LanguagePlanner.Languages)
            if (Fault(texts.Cell(row, "english"), texts.Cell(row, language)) is { } fault)
                findings.Add($"text {texts.Cell(row, "key")}", $"{language} {fault}");
    }

    /// <summary>
    /// The marks are compared as sets, so a translation may reorder or repeat them. Only the first
    /// fault is named.
    /// </summary>
    public static string? Fault(string english, string translation) =>
        string.IsNullOrWhiteSpace(translation) ? "is missing"
        : !MarksOf(english).SetEquals(MarksOf(translation)) ? "has other placeholders or tags than the English text"
        : Mark().Replace(translation, "").ContainsAny('{', '}') ? "has a stray brace"
        : null;

    private static HashSet<string> MarksOf(string text) => [.. Mark().Matches(text).Select(mark => mark.Value)];

    /// <summary>
    /// A tag counts up to its name, so its attributes may differ; a placeholder counts with its
    /// format, so "{0}" and "{0:N0}" differ.
    /// </summary>
    [GeneratedRegex(@"\{\d+(:[^}]*)?\}|</?[a-z]+")]
    private static partial Regex Mark();
}
