namespace Veltrane.Game.Activities;

/// <summary>The collect-card wheel, in ascending level order.</summary>
[Form("Spin_Coin_CollectCard")]
public sealed class SpinCoin_CollectCardC : Table<SpinCoin_CollectCardC, FSpin_Coin_CollectCardCData>
{
    public static Dictionary<int, FSpin_Coin_CollectCardCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FSpin_Coin_CollectCardCDataID查找失败：{id}";
}

/// <summary>The collect-card wheel from a level upward.</summary>
public sealed class FSpin_Coin_CollectCardCData : FSpin_CoinCData;
