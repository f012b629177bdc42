namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The vaults of the social-dice board.</summary>
[Form("SocialDiceburse")]
public sealed class SocialDiceburseC : Table<SocialDiceburseC, FSocialDiceburseCData>
{
    public static Dictionary<int, FSocialDiceburseCData> DataDic => Infos;

    protected override string MissMessage(int id) => $"FSocialDiceburseCDataID查找失败：{id}";
}

/// <summary>One vault.</summary>
public sealed class FSocialDiceburseCData
{
    public int id;

    /// <summary>The range of its coins, without the top.</summary>
    public List<IntClass> Rewardinterval = [];

    /// <summary>The bounds of a bag's share of the remaining coins.</summary>
    public List<FloatClass> Divide = [];
    public List<IntClass> Probability = [];

    /// <summary>The chance, from 0 to 1, of a key at the third opening.</summary>
    public float keyprobability;
}
