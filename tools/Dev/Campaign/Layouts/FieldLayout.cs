using System.Reflection;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>A designed field. Each property of <see cref="Patterns"/>, <see cref="SeaLife"/> and <see cref="Things"/> is one.</summary>
public sealed record FieldLayout(string Name, Shape Shape)
{
    public static IReadOnlyList<FieldLayout> All { get; } = In(typeof(Patterns), typeof(SeaLife), typeof(Things));

    /// <summary>The fields that are wider than the screen, for moving levels.</summary>
    public static IReadOnlyList<FieldLayout> Long { get; } = In(typeof(Parades));

    public static IReadOnlyList<FieldLayout> Winged { get; } = In(typeof(Courts));
    public static IReadOnlyList<FieldLayout> Small { get; } = In(typeof(Figures));

    public int CardCount => Shape.Spots.Count;

    private static List<FieldLayout> In(params Type[] collections) =>
        [
            .. collections
                .SelectMany(collection => collection.GetProperties(BindingFlags.Public | BindingFlags.Static))
                .Select(property => new FieldLayout(property.Name, (Shape)property.GetValue(null)!))
                .OrderBy(layout => layout.Name, StringComparer.Ordinal),
        ];
}
