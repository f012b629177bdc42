using System.Reflection;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>A designed field. Each property of a collection such as <see cref="Patterns"/> is one.</summary>
public sealed record FieldLayout(string Name, Shape Shape, int FirstLevel)
{
    /// <summary>The fields that fill the screen.</summary>
    public static IReadOnlyList<FieldLayout> All { get; } =
        In(
            typeof(Patterns),
            typeof(SeaLife),
            typeof(Things),
            typeof(Winter),
            typeof(Desert),
            typeof(Garden),
            typeof(Marsh),
            typeof(Sweets),
            typeof(Sky)
        );

    /// <summary>The fields that are wider than the screen, for moving levels.</summary>
    public static IReadOnlyList<FieldLayout> Long { get; } = In(typeof(Parades));

    public static IReadOnlyList<FieldLayout> Winged { get; } = In(typeof(Courts));
    public static IReadOnlyList<FieldLayout> Small { get; } = In(typeof(Figures));

    public int CardCount => Shape.Spots.Count;

    private static List<FieldLayout> In(params Type[] collections) =>
        [
            .. collections
                .SelectMany(collection => collection.GetProperties(BindingFlags.Public | BindingFlags.Static))
                .Select(property => new FieldLayout(
                    property.Name,
                    (Shape)property.GetValue(null)!,
                    FirstLevelOf(property)
                ))
                .OrderBy(layout => layout.Name, StringComparer.Ordinal),
        ];

    private static int FirstLevelOf(PropertyInfo property) =>
        (
            property.GetCustomAttribute<FromLevelAttribute>()
            ?? property.DeclaringType!.GetCustomAttribute<FromLevelAttribute>()
        )?.Level
        ?? 1;
}

/// <summary>Holds a layout, or a collection of them, back until a map level. The levels before it are not dealt anew.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property)]
internal sealed class FromLevelAttribute(int level) : Attribute
{
    public int Level => level;
}

internal static class FieldLayouts
{
    public static IEnumerable<FieldLayout> KnownAt(this IEnumerable<FieldLayout> layouts, int level) =>
        layouts.Where(layout => layout.FirstLevel <= level);
}
