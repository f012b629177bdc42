namespace Veltrane.Game.Battle;

/// <summary>The boosters that are bought before a level, by item id.</summary>
[Form("startskillprice")]
public sealed class StartskillpriceC : Table<StartskillpriceC, StartskillpriceData>
{
    protected override string MissMessage(int id) => $"StartskillpriceData not find id: {id}";
}

/// <summary>One start booster.</summary>
public sealed class StartskillpriceData
{
    public int id;

    /// <summary>What the generated levels ask for it, in percent of their entry price.</summary>
    public List<ItemPrice> Price = [];
    public int appearOrder;
    public int unlocklevel;
}

/// <summary>A price.</summary>
public sealed class ItemPrice
{
    public int price;
}
