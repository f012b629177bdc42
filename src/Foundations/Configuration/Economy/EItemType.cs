namespace Veltrane.Game.Configuration;

/// <summary>The categories of items.</summary>
public enum EItemType
{
    Card = 1,
    FunItem = 2,
    Currency = 3,
    Package = 4,
    Buff = 10,
    Collect = 11,
}
