using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Veltrane.Game.Configuration;

/// <summary>
/// Turns the text of one cell into a value. A member whose name starts with a capital is composite: an element's
/// fields are separated by commas, and the entries of a list by semicolons. A fault inside a composite cell is only
/// logged, and the cell keeps what was read before it.
/// </summary>
public static class CellParser
{
    private static readonly Dictionary<Type, FieldInfo[]> Fields = [];

    public static bool IsComposite(string memberName) => char.IsUpper(memberName[0]);

    public static bool IsList(string cell) => cell.Contains(';');

    /// <summary>A decimal comma is refused. The usual conversion would skip it, and read 1,5 as 15.</summary>
    public static object Scalar(Type type, string cell) =>
        cell.Contains(',') && Type.GetTypeCode(type) is TypeCode.Single or TypeCode.Double or TypeCode.Decimal
            ? throw new FormatException($"{cell} is not a number: decimals follow a point.")
            : Convert.ChangeType(cell, type, CultureInfo.InvariantCulture);

    public static object Composite(Type type, string cell, string context) =>
        IsList(cell) || type.IsAssignableTo(typeof(IList))
            ? GetTList(type, cell, context)
            : GetTClasee(type, cell, context);

    /// <summary>A type's public fields in declaration order: its own first, then those that it inherits.</summary>
    public static FieldInfo[] FieldsOf(Type type)
    {
        if (Fields.TryGetValue(type, out var known))
            return known;
        var own = type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .OrderBy(field => field.MetadataToken);
        return Fields[type] = [.. own, .. type.BaseType is { } parent ? FieldsOf(parent) : []];
    }

    /// <summary>Whether an exception says that a text is no value of the type asked for.</summary>
    public static bool IsBadValue(Exception exception) =>
        exception is FormatException or OverflowException or InvalidCastException;

    /// <summary>Reads one element. A part that does not convert leaves its field at the default.</summary>
    public static object GetTClasee(Type type, string cell, string context)
    {
        var element = Create(type);
        var parts = PartsOf(cell);
        var fields = FieldsOf(type);
        for (var i = 0; i < parts.Length && HasFieldFor(i, fields, context); i++)
        {
            if (TrySet(element, fields[i], parts[i]) is not { } fault)
                continue;
            DebugEx.LogError($"{context}  第{i + 1}个数据，应为{fields[i].FieldType}");
            DebugEx.LogError(fault);
        }
        return element;
    }

    /// <summary>Reads a list, which ends at its first empty or faulty entry.</summary>
    public static IList GetTList(Type listType, string cell, string context)
    {
        if (Create(listType) is not IList list)
            throw new FormatException($"A {listType.Name} is one element, but the cell holds a list.");

        var elementType = listType.GenericTypeArguments[0];
        foreach (var parts in cell.Split(';').Select(PartsOf).TakeWhile(parts => parts.Length > 0))
        {
            if (ReadEntry(elementType, parts, list.Count + 1, context) is not { } entry)
                break;
            list.Add(entry);
        }
        return list;
    }

    private static object? ReadEntry(Type type, string[] parts, int position, string context)
    {
        var entry = Create(type);
        var fields = FieldsOf(type);
        for (var i = 0; i < parts.Length; i++)
        {
            if (!HasFieldFor(i, fields, context))
                return null;
            if (TrySet(entry, fields[i], parts[i]) is not { } fault)
                continue;
            DebugEx.LogError($"{fault}{context}");
            DebugEx.LogError($"{context}  第{position}组，第{i + 1}个数据，应为{fields[i].FieldType}");
            return null;
        }
        return entry;
    }

    private static object Create(Type type) =>
        type.GetConstructor([])?.Invoke(null) ?? throw new FormatException($"A {type.Name} has no composite form.");

    private static string[] PartsOf(string element) =>
        element.Replace("\"", "") is { Length: > 0 } text ? text.Split(',') : [];

    private static bool HasFieldFor(int part, FieldInfo[] fields, string context)
    {
        if (part >= fields.Length)
            DebugEx.LogError($"Value {part + 1} has no field to go to. {context}");
        return part < fields.Length;
    }

    private static Exception? TrySet(object element, FieldInfo field, string part)
    {
        try
        {
            field.SetValue(element, Scalar(field.FieldType, part));
            return null;
        }
        catch (Exception fault) when (IsBadValue(fault))
        {
            return fault;
        }
    }
}
