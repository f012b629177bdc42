/*
 * Reads the text files, lets Sheet.Join match their columns by name and refuse repeated keys, and
 * adds the result to the bundle that TablePlanner's tables share.
 */
namespace Veltrane.ContentBuild.Tables;

/// <summary>Joins the features' texts into the one language table, numbering its rows.</summary>
public static class LanguagePlanner
{
    /// <summary>The columns of the languages that the game offers.</summary>
    public static readonly string[] Languages =
    [
        "english",
        "german",
        "french",
        "russian",
        "italian",
        "portuguese",
        "spanish",
        "chinese",
        "korean",
        "japanese",
    ];

    internal static void AddTo(Plan plan)
    {
        var origin = plan.Folder("text");
        plan.Try(
            origin,
            () =>
            {
                // The empty sheet comes first because Join takes the column order from it. It also
                // gives the table all its languages when no file has them; the missing cells are
                // empty.
                var texts = Sheet.Join([
                    new Sheet(["key", .. Languages], []),
                    .. plan.Files("text", "*.tsv").Select(file => Read(file.FullName)),
                ]);
                // Numbers start at 1 and follow the joined order, so a new row shifts those after
                // it.
                var rows = texts.Rows.Select((row, index) => (string[])[$"{index + 1}", .. row.Cells]);
                plan.AddText(
                    TablePlanner.Bundle,
                    AssetPaths.Table("language"),
                    origin,
                    Sheet.ToTableText(rows.Prepend(["index", .. texts.Header]))
                );
            }
        );
    }

    private static Sheet Read(string path)
    {
        // A file may leave out languages or order them differently, but an unknown column is
        // refused.
        var sheet = Sheet.Read(path);
        return sheet.Header[0] == "key" && sheet.Header.Skip(1).All(Languages.Contains)
            ? sheet
            : throw new ContentException(path, $"The columns of a text file are: key {string.Join(' ', Languages)}.");
    }
}
