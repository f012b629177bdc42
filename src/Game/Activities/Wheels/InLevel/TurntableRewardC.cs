namespace Veltrane.Game.Activities.Wheels;

/// <summary>The wheels shown to newly installed players.</summary>
[Form("TurntableReward")]
public sealed class TurntableRewardC : Table<TurntableRewardC, FSpin_CoinCData>
{
    public static Dictionary<int, FSpin_CoinCData> _dataItemDic => Infos;

    /// <summary>Draws a slot of a wheel; -1 when it has none.</summary>
    public static int GetRandRewardIndex(int id)
    {
        var slots = GetDataByID(id)?.SpinPro ?? [];
        DebugEx.Log($"TurntableRewardC id :{id}  Pro {slots.Sum(slot => slot.Pro)}");
        return RandomData.DrawBySubtraction(slots, slot => slot.Pro) is { } drawn ? slots.IndexOf(drawn) : -1;
    }

    protected override string MissMessage(int id) => $"FSpin_CoinCData not find id: {id}";
}
