namespace Veltrane.Game.Configuration.Cells;

/// <summary>A range of integers.</summary>
public sealed class NumRange
{
    public int Min;
    public int Max;
}
