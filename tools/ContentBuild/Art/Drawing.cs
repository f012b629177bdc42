using System.Xml.Linq;

namespace Veltrane.ContentBuild.Art;

/// <summary>One SVG picture, named "Folder/name". A name or folder that starts with "_" is only a piece for others.</summary>
internal sealed record Drawing(string Name, string Origin, XElement Svg)
{
    private readonly ILookup<string, XElement> byId = Svg.Descendants()
        .Where(element => element.Attribute("id") is not null)
        .ToLookup(element => element.Attribute("id")!.Value);

    public string Folder => Name[..Math.Max(0, Name.LastIndexOf('/'))];
    public bool IsPiece => Name.StartsWith('_') || Name.Contains("/_");

    public XElement? Find(string id) => byId[id].FirstOrDefault();
}
