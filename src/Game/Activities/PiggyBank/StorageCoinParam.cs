namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>The piggy bank's settings. The first three lists have an entry for each size of bank.</summary>
public sealed record StorageCoinParam
{
    /// <summary>The coins from which the entrance shows its red dot.</summary>
    public List<int> OpenBuyCoin { get; init; } = [];

    public List<int> MaxCoin { get; init; } = [];

    /// <summary>The package that buys the bank.</summary>
    public List<int> BuyID { get; init; } = [];

    /// <summary>The activities whose tokens can come with the bank, by preference.</summary>
    public List<int> BindingActivitys { get; init; } = [];
}

/// <summary>Reaches the saved bank.</summary>
public static class StorageCoinMangr
{
    public static StorageCoinDataEntity entity => StorageCoinDataEntity.Current;
}
