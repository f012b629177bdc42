namespace Veltrane.Game.Configuration;

/// <summary>A row whose settings are one text of values separated by semicolons.</summary>
public abstract class ParameterRow : IDerivingRow
{
    public int id;
    public string specialParameter = "";
    public List<string> specialParameterList = [];

    public void InitData() =>
        specialParameterList = [.. specialParameter.Split(';', StringSplitOptions.RemoveEmptyEntries)];
}
