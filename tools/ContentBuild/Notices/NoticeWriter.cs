/*
 * Gathers the licence texts of packages into one text file with a section for each. Write takes
 * the distinct package folders in order of name, reads each one's nuspec, and uses the notice
 * files it finds there or, failing those, a standard text from StandardText. The extra licence
 * files follow in the order given. Folders that yield no text still get a section, and are
 * returned to the caller.
 */
using System.Text;
using System.Xml.Linq;

namespace Veltrane.ContentBuild.Notices;

/// <summary>Writes the licences and notices of the packages that a packed game contains, as found in the packages.</summary>
public static class NoticeWriter
{
    private static readonly string[] NoticeFiles = ["LICENSE*", "LICENCE*", "THIRD*PARTY*NOTICE*", "NOTICE*"];

    private static readonly string Line = new('=', 100);

    private static readonly EnumerationOptions AnyCase = new() { MatchCasing = MatchCasing.CaseInsensitive };

    /// <param name="licences">Files with the licences of works that come in no package.</param>
    /// <returns>The packages that tell no licence.</returns>
    public static IReadOnlyList<string> Write(string file, IEnumerable<string> packages, IEnumerable<string> licences)
    {
        var text = new StringBuilder("This game contains the following works of others.\n");
        var silent = new List<string>();
        foreach (var folder in packages.Distinct().Order(StringComparer.OrdinalIgnoreCase))
        {
            // Single throws unless the folder holds exactly one nuspec. Elements are later matched
            // by local name, so the XML namespace of the nuspec plays no part.
            var facts = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single()).Descendants().ToList();
            var notices = NoticeFiles
                .SelectMany(pattern => Directory.GetFiles(folder, pattern, AnyCase))
                .Select(File.ReadAllText)
                .ToList();
            var licence = facts.Find(fact =>
                fact is { Name.LocalName: "license" } && (string?)fact.Attribute("type") == "expression"
            );
            // The standard text stands in when the package brings no notice file. A licence of
            // another type than "expression" does not count here, so such a package is silent
            // unless a file matched.
            if (licence != null && notices.Count == 0)
                notices.Add($"Copyright: {Fact("copyright") ?? Fact("authors")}\n\n{StandardText(licence.Value)}");
            if (notices.Count == 0)
                silent.Add(folder);

            text.Append($"\n{Line}\n{Fact("id")} {Fact("version")}, by {Fact("authors")}");
            text.Append($"\n{Fact("projectUrl")}\n\n{string.Join("\n\n", notices.Select(notice => notice.Trim()))}\n");

            string? Fact(string name) => facts.Find(fact => fact.Name.LocalName == name)?.Value;
        }
        foreach (var licence in licences)
            text.Append($"\n{Line}\n{File.ReadAllText(licence).Trim()}\n");
        File.WriteAllText(file, text.ToString().ReplaceLineEndings("\n"));
        return silent;
    }

    /// <summary>The words of a licence that a package only names.</summary>
    private static string StandardText(string name)
    {
        // The licence expression itself is the resource name, so "MIT" needs an embedded resource
        // called exactly that.
        using var words =
            typeof(NoticeWriter).Assembly.GetManifestResourceStream(name)
            ?? throw new InvalidDataException($"The text of the licence {name} is missing; put it beside the others.");
        return new StreamReader(words).ReadToEnd();
    }
}
