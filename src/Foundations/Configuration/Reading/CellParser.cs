using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Veltrane.Game.Configuration;

/// <summary>
/// Turns the text of one cell into a value. A member whose name starts with a capital is composite: an element's
/// fields are separated by commas, and the entries of a list by semicolons. A fault inside a composite cell is only
/// reported, and the cell keeps what was read before it.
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

    public static object Composite(Type type, string cell, Action<CellFault> report) =>
        IsList(cell) || type.IsAssignableTo(typeof(IList))
            ? GetTList(type, cell, report)
            : GetTClasee(type, cell, report);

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
    public static object GetTClasee(Type type, string cell, Action<CellFault> report)
    {
        var element = Create(type);
        var parts = PartsOf(cell);
        for (var i = 0; i < parts.Length; i++)
        {
            if (TrySet(element, 0, i, parts[i]) is not { } fault)
                continue;
            report(fault);
            if (fault.Expected == null)
                break;
        }
        return element;
    }

    /// <summary>Reads a list, which ends at its first empty or faulty entry.</summary>
    public static IList GetTList(Type listType, string cell, Action<CellFault> report)
    {
        if (Create(listType) is not IList list)
            throw new FormatException($"A {listType.Name} is one element, but the cell holds a list.");

        foreach (var parts in cell.Split(';').Select(PartsOf).TakeWhile(parts => parts.Length > 0))
        {
            var entry = Create(listType.GenericTypeArguments[0]);
            for (var i = 0; i < parts.Length; i++)
            {
                if (TrySet(entry, list.Count + 1, i, parts[i]) is not { } fault)
                    continue;
                report(fault);
                return list;
            }
            list.Add(entry);
        }
        return list;
    }

    private static object Create(Type type) =>
        type.GetConstructor([])?.Invoke(null) ?? throw new FormatException($"A {type.Name} has no composite form.");

    private static string[] PartsOf(string element) =>
        element.Replace("\"", "") is { Length: > 0 } text ? text.Split(',') : [];

    /// <summary>Puts a part into its field; gives the fault if there is none, or the text does not convert.</summary>
    private static CellFault? TrySet(object element, int entry, int part, string text)
    {
        if (FieldsOf(element.GetType()).ElementAtOrDefault(part) is not { } field)
            return new CellFault(entry, part + 1, text);
        try
        {
            field.SetValue(element, Scalar(field.FieldType, text));
            return null;
        }
        catch (Exception fault) when (IsBadValue(fault))
        {
            return new CellFault(entry, part + 1, text) { Expected = field.FieldType, Cause = fault };
        }
    }
}
