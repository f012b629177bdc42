using System.Globalization;

namespace Veltrane.Game.Configuration;

/// <summary>A row whose settings are one text of values separated by semicolons.</summary>
public abstract class ParameterRow : IDerivingRow
{
    public int id;
    public string specialParameter = "";
    public List<string> specialParameterList = [];

    public void InitData() =>
        specialParameterList = [.. specialParameter.Split(';', StringSplitOptions.RemoveEmptyEntries)];

    /// <exception cref="FormatException">The row has no such parameter.</exception>
    public string Text(int index) =>
        specialParameterList.ElementAtOrDefault(index)
        ?? throw new FormatException($"row {id} has no parameter {index}");

    /// <exception cref="FormatException">The row has no such parameter, or it is no whole number.</exception>
    public int Whole(int index) =>
        int.TryParse(Text(index), CultureInfo.InvariantCulture, out var number) ? number : throw NoNumber(index);

    /// <exception cref="FormatException">The row has no such parameter, or it is no number.</exception>
    public float Number(int index) =>
        float.TryParse(Text(index), CultureInfo.InvariantCulture, out var number) ? number : throw NoNumber(index);

    private FormatException NoNumber(int index) => new($"parameter {index} of row {id} is \"{Text(index)}\"");
}
