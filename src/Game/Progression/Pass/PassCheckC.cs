namespace Veltrane.Game.Progression.Pass;

/// <summary>
/// The season pass's first reward table. Ask <see cref="FormManager.GetPassInfo"/> for the one in use.
/// </summary>
[Form("battlePass")]
public sealed class PassCheckC : Table<PassCheckC, FPassCheckData>
{
    public static FPassCheckData? GetPassDataByID(int id) => GetDataByID(id);

    public static Dictionary<int, FPassCheckData> GetPassInfo() => Infos;

    protected override string MissMessage(int id) => $"FPassCheckData not find id: {id}";
}

/// <summary>The rewards of one pass level.</summary>
public sealed class FPassCheckData
{
    public int id;
    public int level;
    public float energy;
    public List<SignInRewardData> FreeRewards = [];
    public List<SignInRewardData> GoldRewards = [];

    /// <summary>0 a plain reward, 1 a chest.</summary>
    public int rewardsType;
    public BoxIcon Icon = new();
}

/// <summary>A chest's two sprites.</summary>
public sealed class BoxIcon
{
    public string close = "";
    public string open = "";
}

/// <summary>How a pass level's rewards are shown: as they are, or packed in a chest.</summary>
public enum PassRewardType
{
    TypeItem,
    TypePack,
}
