/*
 * Follows the references in a drawing and gathers copies of their targets until the SVG stands
 * alone. Compose links a clone of the root; Link rewrites ids and references, calling Copy for
 * targets outside the element; Copy links each new copy in turn, so the two recurse. The copies
 * collect in shared fields and become the defs at the end. A composer therefore serves a single
 * drawing, as a second Compose would carry over the first one's copies.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Veltrane.ContentBuild.Art;

/// <summary>
/// Makes one drawing self-contained, by copying in the gradients, pieces and whole drawings that it
/// takes from other files. Copies get ids of their own, so two files may use the same ones.
/// </summary>
internal sealed partial class SvgComposer(ArtLibrary library)
{
    private static readonly string[] RootOnlyAttributes = ["width", "height", "viewBox", "x", "y"];

    private readonly Dictionary<(string Drawing, string Id), string> copies = [];
    private readonly List<XElement> definitions = [];

    public XElement Compose(Drawing drawing)
    {
        var svg = new XElement(drawing.Svg);
        if (svg.Name.Namespace == XNamespace.None)
            throw new FormatException("The root needs xmlns=\"http://www.w3.org/2000/svg\".");

        Link(svg, drawing, prefix: "");
        svg.AddFirst(new XElement(svg.Name.Namespace + "defs", definitions));
        return svg;
    }

    private void Link(XElement root, Drawing owner, string prefix)
    {
        // Collected before the loop renames ids, since references are matched by their old names.
        var inside = root.DescendantsAndSelf().Attributes("id").Select(id => id.Value).ToHashSet();
        string Local(string id) => inside.Contains(id) ? prefix + id : Copy(library.OwnerOf(id, owner), id);

        foreach (var attribute in root.DescendantsAndSelf().Attributes().ToList())
            switch (attribute.Name.LocalName, attribute.Value.Split('#'))
            {
                case ("id", _):
                    attribute.Value = prefix + attribute.Value;
                    break;
                case ("href", [""] or ["", ""]):
                    // A family member without this piece.
                    attribute.Parent!.Remove();
                    break;
                case ("href", ["", var id]):
                    attribute.Value = "#" + Local(id);
                    break;
                // "Enemy/bat.svg#wing" copies one element, while "Enemy/bat.svg" has no id and
                // copies the whole drawing.
                case ("href", [var file, .. var id]):
                    attribute.Value = "#" + Copy(library.Named(file.Replace(".svg", ""), owner), id.FirstOrDefault(""));
                    break;
                // A plain colour such as "#ff0000" comes here too, but holds no url(...) and stays
                // as it is.
                case (_, [_, _, ..]):
                    attribute.Value = Url().Replace(attribute.Value, url => $"url(#{Local(url.Groups[1].Value)})");
                    break;
            }
    }

    /// <summary>Copies an element in, or the whole drawing for an empty id, and returns the copy's id.</summary>
    private string Copy(Drawing owner, string id)
    {
        if (copies.TryGetValue((owner.Name, id), out var known))
            return known;

        var prefix = $"c{copies.Count}-";
        var copy =
            id.Length == 0
                ? AsGroup(owner.Svg)
                : new XElement(owner.Find(id) ?? throw new FormatException($"{owner.Name} has no #{id}."));
        // Recorded before Link runs, so that a reference back to this element finds the id instead
        // of copying forever. In the first copy "glow" becomes "c0-glow".
        var copyId = copies[(owner.Name, id)] = prefix + copy.Attribute("id")!.Value;
        Link(copy, owner, prefix);
        definitions.Add(copy);
        return copyId;
    }

    private static XElement AsGroup(XElement svg)
    {
        // As a group the copy is drawn in its own units, with no viewBox to scale it.
        var group = new XElement(svg) { Name = svg.Name.Namespace + "g" };
        group.Attributes().Where(attribute => RootOnlyAttributes.Contains(attribute.Name.LocalName)).Remove();
        group.SetAttributeValue("id", "whole-drawing");
        return group;
    }

    [GeneratedRegex(@"url\(['""]?#([^)'""]+)['""]?\)")]
    private static partial Regex Url();
}
