namespace Veltrane.Game.Configuration;

/// <summary>An id with its weight.</summary>
public sealed class RewardProData : WeightedEntry
{
    public int Id;
}
