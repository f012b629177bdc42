/*
 * Reads the wheels from their table, each a list of weighted segments, of which the vault draws
 * one to multiply its coins.
 */
namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The wheel of the social-dice activity.</summary>
[Form("SocialDiceSpin")]
public sealed class SocialDiceSpinC : Table<SocialDiceSpinC, FSocialDiceSpinCData>
{
    public static Dictionary<int, FSocialDiceSpinCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FSocialDiceSpinCData not find id: {id}";
}

/// <summary>One wheel.</summary>
public sealed class FSocialDiceSpinCData : IDerivingRow
{
    public int id;
    public List<SocialDiceSpinRewardProData> SpinPro = [];
    public int TotalWeight;

    /// <summary>
    /// Needs SpinPro filled first, since the bands and their total are worked out from the
    /// segments' weights.
    /// </summary>
    public void InitData() => TotalWeight = WeightedEntry.AssignBands(SpinPro);
}

/// <summary>A segment that pays an amount.</summary>
public sealed class SocialDiceSpinRewardProData : WeightedEntry
{
    /// <summary>
    /// Used by the vault as a factor: 3 turns 200 taken coins into 600.
    /// </summary>
    public int Num;
}
