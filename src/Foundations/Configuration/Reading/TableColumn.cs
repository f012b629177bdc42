using System.Reflection;

namespace Veltrane.Game.Configuration;

/// <summary>The member of a row class that a column fills.</summary>
public sealed record TableColumn(string Name, Type Type, Action<object?, object?> Set)
{
    /// <summary>The member with the name of a header, whatever its capitals; null when the class has none.</summary>
    public static TableColumn? Find(Type rowType, string header)
    {
        var fields = CellParser
            .FieldsOf(rowType)
            .Select(field => new TableColumn(field.Name, field.FieldType, field.SetValue));
        var properties = rowType
            .GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(property => property.CanWrite)
            .Select(property => new TableColumn(property.Name, property.PropertyType, property.SetValue));
        return fields
            .Concat(properties)
            .FirstOrDefault(member => member.Name.Equals(header, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Fills the member of a row. What a composite cell has beyond use is reported and left out.</summary>
    /// <exception cref="Exception">The cell is no value of the member (<see cref="CellParser.IsBadValue"/>).</exception>
    public void Take(object? row, string cell, Action<CellFault> report)
    {
        if (CellParser.IsComposite(Name))
            Set(row, CellParser.Composite(Type, cell, report));
        else if (cell.Length > 0 || Type == typeof(string))
            Set(row, CellParser.Scalar(Type, cell));
    }
}
