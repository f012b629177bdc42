namespace Veltrane.Game.Configuration;

/// <summary>An item reward with its weight.</summary>
public sealed class FRewardPro
{
    public int itemId;
    public int count;
    public int pro;
}
