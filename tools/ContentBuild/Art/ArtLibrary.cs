/*
 * Reads the SVG sources of a plan into named drawings and answers which drawing a name or an id
 * refers to. The constructor reads the files and only then groups the pieces by folder, so lookups
 * work on a finished set. Read splits a file into drawings, and Add keeps their names unique.
 * ArtPlanner walks Drawings for its sprites, while SvgComposer calls Named and OwnerOf to follow
 * references between files.
 */
using System.Collections.Concurrent;
using System.Security;
using System.Xml.Linq;
using Veltrane.ContentBuild.Tables;

namespace Veltrane.ContentBuild.Art;

/// <summary>
/// Every drawing in content/art. A file is one drawing; or a family, with a row for each member in the
/// ".tsv" beside it; or a sheet, whose root has no size and holds one named "svg" element for each.
/// </summary>
internal sealed class ArtLibrary
{
    private const string SharedFolder = "_shared";

    private readonly ConcurrentDictionary<string, Drawing> drawings = [];
    private readonly ILookup<string, Drawing> piecesByFolder;

    public ArtLibrary(Plan plan)
    {
        plan.ForEach(
            plan.Files("art", "*.svg"),
            file => file.FullName,
            file => Read(plan.NameOf(file, "art"), file.FullName)
        );
        piecesByFolder = Drawings.Where(drawing => drawing.IsPiece).ToLookup(drawing => drawing.Folder);
    }

    /// <summary>
    /// Sorted by ordinal name, since a concurrent dictionary gives its values in no fixed order.
    /// </summary>
    public IEnumerable<Drawing> Drawings => drawings.Values.OrderBy(drawing => drawing.Name, StringComparer.Ordinal);

    /// <summary>A drawing by its name in the same folder, or by "Folder/name".</summary>
    public Drawing Named(string name, Drawing from) =>
        drawings.GetValueOrDefault($"{from.Folder}/{name}")
        ?? drawings.GetValueOrDefault(name)
        ?? throw new ContentException(from.Origin, $"There is no drawing {name}.");

    /// <summary>Who defines an id: the drawing itself, its sheet, the pieces of its folder, or the shared pieces.</summary>
    public Drawing OwnerOf(string id, Drawing from)
    {
        if (from.Find(id) is not null)
            return from;

        // Nearer scopes win: an id found in the folder's own pieces hides the same id in the
        // shared ones. Two owners within one scope are an error, and none moves the search on to
        // the next.
        var local = piecesByFolder[from.Folder];
        foreach (
            var scope in new[]
            {
                local.Where(piece => piece.Origin == from.Origin),
                local,
                piecesByFolder[SharedFolder],
            }
        )
            switch (scope.Where(piece => piece.Find(id) is not null).ToList())
            {
                case [var only]:
                    return only;
                case [var first, var second, ..]:
                    throw new ContentException(
                        from.Origin,
                        $"#{id} is defined in both {first.Name} and {second.Name}."
                    );
            }
        throw new ContentException(from.Origin, $"Nothing defines #{id}.");
    }

    private void Read(string name, string path)
    {
        // Keeps the slash: "Enemy/bat" gives "Enemy/", and a name without a folder gives ""
        // because LastIndexOf is -1.
        var folder = name[..(name.LastIndexOf('/') + 1)];
        var text = File.ReadAllText(path);
        var familyFile = Path.ChangeExtension(path, ".tsv");
        if (File.Exists(familyFile))
        {
            var family = Sheet.Read(familyFile);
            foreach (var row in family.Rows)
                Add(folder + row.Cells[0], path, XElement.Parse(Fill(text, family, row)));
            return;
        }

        var svg = XElement.Parse(text);
        var members = svg.Elements(svg.Name).ToList();
        if (svg.Attribute("width") is not null || members.Count == 0)
        {
            Add(name, path, svg);
            return;
        }

        // Detaching the members leaves the root with what they share. It is kept as a piece,
        // "Enemy/bat" becoming "Enemy/_sheet_bat", so OwnerOf finds its ids but no sprite is made
        // of it.
        members.Remove();
        Add($"{folder}_sheet_{name[folder.Length..]}", path, svg);
        foreach (var member in members)
            Add(
                folder
                    + (
                        member.Attribute("id")?.Value
                        ?? throw new FormatException("Each drawing of a sheet needs an id.")
                    ),
                path,
                member
            );
    }

    /// <summary>
    /// Puts a row's cells in place of "{column}" while the SVG is still text, so each cell is
    /// escaped: a raw ampersand in one would make the XML unreadable.
    /// </summary>
    private static string Fill(string pattern, Sheet family, Sheet.Row row) =>
        family.Header.Aggregate(
            pattern,
            (text, column) => text.Replace($"{{{column}}}", SecurityElement.Escape(family.Cell(row, column)))
        );

    private void Add(string name, string path, XElement svg)
    {
        if (!drawings.TryAdd(name, new Drawing(name, path, svg)))
            throw new ContentException(path, $"{name} is also drawn in {drawings[name].Origin}.");
    }
}
