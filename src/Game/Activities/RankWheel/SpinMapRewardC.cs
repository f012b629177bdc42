namespace Veltrane.Game.Activities.RankWheel;

/// <summary>The wheel of the turntable rank activity.</summary>
[Form("SpinMapReward")]
public sealed class SpinMapRewardC : Table<SpinMapRewardC, FSpinMapRewardCData>
{
    public static Dictionary<int, FSpinMapRewardCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FSpinMapRewardCData not find id: {id}";
}

/// <summary>The rank activity's wheel.</summary>
public sealed class FSpinMapRewardCData : RewardWheelRow<FSpinRewardProData>;

/// <summary>A slot of the rank activity's wheel.</summary>
public sealed class FSpinRewardProData : RewardSlot;
