using System.Reflection;

namespace Veltrane.Game.Core;

/// <summary>Marks a class as the one that stands for a value of an enumeration.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public abstract class KindAttribute<TKey>(TKey key) : Attribute
    where TKey : struct, Enum
{
    public TKey Key => key;
}

/// <summary>Makes the marked classes of a family, so that a new effect, prop or card state is only a new file.</summary>
public static class Kinds<TBase, TKey>
    where TBase : class
    where TKey : struct, Enum
{
    private static readonly Dictionary<TKey, Type> Classes = GameTypes
        .All.Where(type => type.IsSubclassOf(typeof(TBase)))
        .SelectMany(
            type => type.GetCustomAttributes<KindAttribute<TKey>>(inherit: false),
            (type, mark) => (mark.Key, type)
        )
        .ToDictionary();

    public static IEnumerable<TKey> Known => Classes.Keys;

    public static TBase? Create(TKey key) =>
        Classes.TryGetValue(key, out var type) ? (TBase?)Activator.CreateInstance(type) : null;
}
