using System.Globalization;
using System.Xml.Linq;

namespace Veltrane.ContentBuild.Art;

/// <summary>Makes a sprite of each drawing, one bundle for each folder. The folder "Texture" feeds the texture registry.</summary>
internal static class ArtPlanner
{
    private const float DefaultScale = 2;

    /// <summary>From this area on, in design pixels, a drawing is also kept at half its resolution.</summary>
    private const float LargeArea = 400 * 400;

    private static readonly string Code = Keys.OfCode("Art");

    public static void AddTo(Plan plan)
    {
        var library = new ArtLibrary(plan);
        plan.ForEach(
            library.Drawings.Where(drawing => !drawing.IsPiece),
            drawing => drawing.Origin,
            drawing => Add(plan, drawing, library)
        );
    }

    private static void Add(Plan plan, Drawing drawing, ArtLibrary library)
    {
        var svg = new SvgComposer(library).Compose(drawing);
        if (Numbers(svg, "width") is not [> 0 and var width] || Numbers(svg, "height") is not [> 0 and var height])
            throw new FormatException($"{drawing.Name} needs a width and a height.");

        var slice = Numbers(svg, "data-slice") switch
        {
            [] => new float[4],
            [var all] => [all, all, all, all],
            [_, _, _, _] sides => sides,
            _ => throw new FormatException("data-slice is one number, or left, top, right and bottom."),
        };
        var scale = Numbers(svg, "data-scale").FirstOrDefault(DefaultScale);
        var text = svg.ToString(SaveOptions.DisableFormatting);
        var path = AssetPaths.Art(drawing.Name);
        AddAt(path, scale, Keys.Of(Code, text));
        if (scale == DefaultScale && width * height >= LargeArea)
            AddAt(AssetPaths.HalfSize(path), scale / 2, Keys.Of(Code, text, "half"));

        if (drawing.Name.StartsWith("Texture/", StringComparison.Ordinal))
        {
            var name = Path.GetFileName(drawing.Name);
            plan.Registries.Add(
                nameof(TextureDataGroup),
                name,
                new TextureData { PrefabName = name, PrefabPath = path },
                drawing.Origin
            );
        }

        void AddAt(string file, float density, string key) =>
            plan.AddRendered(
                $"art/{drawing.Folder}".TrimEnd('/'),
                file,
                drawing.Origin,
                AssetKind.Picture,
                [width, height, .. slice],
                key,
                () => SvgRasteriser.ToPng(text, width, height, density)
            );
    }

    private static float[] Numbers(XElement svg, string attribute) =>
        [
            .. (svg.Attribute(attribute)?.Value ?? "")
                .Split([" ", ",", "px"], StringSplitOptions.RemoveEmptyEntries)
                .Select(number => float.Parse(number, CultureInfo.InvariantCulture)),
        ];
}
