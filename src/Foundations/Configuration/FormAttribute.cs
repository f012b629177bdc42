using System.Reflection;

namespace Veltrane.Game.Configuration;

/// <summary>Starts the load of a form; the callback gets whether it succeeded and the table's type.</summary>
public delegate Type FormReader(string formName, Action<bool, Type> loadCallBack);

/// <summary>Names the file of <c>content/tables</c> that a table class reads at start-up, through its static <c>Read</c>.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class FormAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>Whether the form is read before the others, whose rows may need it.</summary>
    public bool IsFirst { get; init; }

    public static IEnumerable<(string Name, FormReader Read)> FindAll() =>
        from type in GameTypes.All
        let form = type.GetCustomAttribute<FormAttribute>()
        where form != null
        orderby form.IsFirst descending
        select (form.Name, ReaderOf(type));

    private static FormReader ReaderOf(Type table) =>
        table
            .GetMethod("Read", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!
            .CreateDelegate<FormReader>();
}
