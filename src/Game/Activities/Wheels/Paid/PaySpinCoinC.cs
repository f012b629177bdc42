namespace Veltrane.Game.Activities.Wheels;

/// <summary>The cheaper paid wheels, in ascending level order.</summary>
[Form("Spin_Coin_Pay")]
public sealed class PaySpinCoinC : Table<PaySpinCoinC, FPaySpin_CoinCData>
{
    public static Dictionary<int, FPaySpin_CoinCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FPaySpin_CoinCData not find id: {id}";
}

/// <summary>A paid wheel from a level upward.</summary>
public sealed class FPaySpin_CoinCData : PaidWheelRow<PaySpinRewardProData>
{
    public int payThreeId;
}

/// <summary>A slot of a paid wheel.</summary>
public sealed class PaySpinRewardProData : RewardSlot;
