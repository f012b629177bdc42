namespace Veltrane.Game.Configuration;

/// <summary>A range of integers.</summary>
public sealed class NumRange
{
    public int Min;
    public int Max;
}
