namespace Veltrane.Game.Configuration.Cells;

/// <summary>An item reward with its weight.</summary>
public sealed class FRewardPro
{
    public int itemId;
    public int count;
    public int pro;
}
