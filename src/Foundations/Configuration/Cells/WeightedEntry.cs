namespace Veltrane.Game.Configuration;

/// <summary>An entry of a weighted list. In a cell, the weight follows the fields of the derived class.</summary>
public abstract class WeightedEntry
{
    public int Pro;

    /// <summary>The first number of the entry's band.</summary>
    public int MinWeight;

    /// <summary>The first number past the entry's band.</summary>
    public int MaxWeight;

    /// <summary>Lays the entries' bands end to end from 0 and gives the total weight.</summary>
    public static int AssignBands(IEnumerable<WeightedEntry> entries)
    {
        var sum = 0;
        foreach (var entry in entries)
        {
            entry.MinWeight = sum;
            entry.MaxWeight = sum += entry.Pro;
        }
        return sum;
    }
}
