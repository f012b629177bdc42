namespace Veltrane.Game.Shop;

/// <summary>The VIP levels, from 0 without gaps.</summary>
[Form("Vip")]
public sealed class VipC : Table<VipC, FVipData>
{
    public static Dictionary<int, FVipData> infos => Infos;

    protected override string MissMessage(int id) => $"VipC 查找失败：{id}";
}

/// <summary>One VIP level.</summary>
public sealed class FVipData
{
    public int id;
    public string vipButton = "";
    public List<VipBenifits> VipBenifit = [];
    public List<VipRewards> VipReward = [];

    /// <summary>The level's offer.</summary>
    public int vipBuy;

    /// <summary>The points at which the player leaves this level.</summary>
    public float vipCondition;
}

/// <summary>A benefit: of type 1 its value is a factor, otherwise an amount.</summary>
public sealed class VipBenifits
{
    public int id;
    public int type;
    public float value;
}

/// <summary>An item paid for reaching a level.</summary>
public sealed class VipRewards
{
    public int id;
    public int count;
}
