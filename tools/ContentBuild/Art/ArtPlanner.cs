/*
 * Plans a rendered picture for each drawing that is not a piece. Add composes the SVG, reads size,
 * slice and scale from the root's attributes, and hands the plan a key and a function that can
 * render the PNG later. Large drawings may get a second asset at half density, and those under
 * "Texture/" also get a registry entry.
 */
using System.Xml.Linq;

namespace Veltrane.ContentBuild.Art;

/// <summary>Makes a sprite of each drawing, one bundle for each folder. The folder "Texture" feeds the texture registry.</summary>
internal static class ArtPlanner
{
    private const float DefaultScale = 2;

    /// <summary>From this area on, in design pixels, a drawing is also kept at half its resolution.</summary>
    private const float LargeArea = 400 * 400;

    private static readonly string Code = Keys.OfCode("Art");
    private static readonly string CheckCode = Keys.OfCode("CanvasCheck");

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
        if (
            Numbers.Of(svg, "width") is not [> 0 and var width]
            || Numbers.Of(svg, "height") is not [> 0 and var height]
        )
            throw new FormatException($"{drawing.Name} needs a width and a height.");

        // Without the attribute all four sides are zero, and one number stands for each side: "12"
        // gives 12, 12, 12, 12.
        var slice = Numbers.Of(svg, "data-slice") switch
        {
            [] => new float[4],
            [var all] => [all, all, all, all],
            [_, _, _, _] sides => sides,
            _ => throw new FormatException("data-slice is one number, or left, top, right and bottom."),
        };
        var scale = Numbers.Of(svg, "data-scale").FirstOrDefault(DefaultScale);
        var text = svg.ToString(SaveOptions.DisableFormatting);
        var path = AssetPaths.Art(drawing.Name);
        var isChecked = CanvasCheck.Covers(svg, width, height);
        // The key needs no separate size, slice or scale, as those attributes are part of the
        // text. The check's code joins it only for drawings that the check covers, so a change
        // there leaves the other keys alone.
        AddAt(path, scale, isChecked ? Keys.Of(Code, CheckCode, text) : Keys.Of(Code, text));
        // A drawing of 500 by 320 just reaches 160000 and gets a second picture at density 1; one
        // with another data-scale gets none. "half" keeps the two keys apart, as their text is the
        // same.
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
                () => Render(density)
            );

        byte[] Render(float density)
        {
            if (isChecked)
                CanvasCheck.Run(drawing.Name, svg, width, height);
            return SvgRasteriser.ToPng(text, width, height, density);
        }
    }
}
