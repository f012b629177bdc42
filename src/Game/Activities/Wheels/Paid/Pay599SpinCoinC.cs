namespace Veltrane.Game.Activities.Wheels;

/// <summary>The dearer paid wheels, in ascending level order.</summary>
[Form("Spin_Coin_Pay599")]
public sealed class Pay599SpinCoinC : Table<Pay599SpinCoinC, FPay599Spin_CoinCData>
{
    public static Dictionary<int, FPay599Spin_CoinCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FPay599Spin_CoinCData not find id: {id}";
}

/// <summary>A paid wheel from a level upward.</summary>
public sealed class FPay599Spin_CoinCData : PaidWheelRow<Pay599SpinRewardProData>
{
    public int payThreeId;
    public int payFiveId;
}

/// <summary>A slot of a dearer paid wheel.</summary>
public sealed class Pay599SpinRewardProData : RewardSlot;
