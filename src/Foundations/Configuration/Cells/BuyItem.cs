namespace Veltrane.Game.Configuration;

/// <summary>An offer, by its row in <see cref="GameActivityItemInfoC"/>.</summary>
public sealed class BuyItem
{
    public int itemID;
}
