using System.Reflection;

namespace Veltrane.Dev.Support;

/// <summary>Finds the static methods that a command plays, by their mark. Each is named <c>Class.Method</c>.</summary>
internal static class Scripts
{
    public static SortedDictionary<string, MethodInfo> Marked<TMark>()
        where TMark : Attribute =>
        new(
            typeof(Scripts)
                .Assembly.GetTypes()
                .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
                .Where(method => method.IsDefined(typeof(TMark)))
                .ToDictionary(method => $"{method.DeclaringType!.Name}.{method.Name}")
        );

    /// <summary>The names that contain the filter, or one of several between commas.</summary>
    public static List<string> Choose(SortedDictionary<string, MethodInfo> scripts, string? filter) =>
        scripts
            .Keys.Where(name =>
                (filter ?? "").Split(',').Any(part => name.Contains(part, StringComparison.OrdinalIgnoreCase))
            )
            .ToList()
            is [_, ..] chosen
            ? chosen
            : throw new UsageException($"The filter matches none of: {string.Join(", ", scripts.Keys)}");
}
