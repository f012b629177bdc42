/*
 * Reads lists of numbers from SVG attributes, splitting at spaces, commas and "px", so "0, 12px"
 * gives 0 and 12; other text throws a FormatException.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Veltrane.ContentBuild.Art;

internal static class Numbers
{
    /// <summary>The numbers in an attribute; none without it.</summary>
    public static float[] Of(XElement svg, string attribute) =>
        [
            .. (svg.Attribute(attribute)?.Value ?? "")
                .Split([" ", ",", "px"], StringSplitOptions.RemoveEmptyEntries)
                .Select(number => float.Parse(number, CultureInfo.InvariantCulture)),
        ];
}
