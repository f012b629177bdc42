using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities;

/// <summary>The activity whose draws pay for the collect-card wheel.</summary>
public interface ICollectCardWheel
{
    /// <summary>The draws that one spin takes.</summary>
    int OneLuckCount { get; }
}

/// <summary>Decides the spins of the free wheel and of the collect-card wheel.</summary>
public sealed class TurntableSystem : WheelSystem<TurntableSystem, FSpin_CoinCData>
{
    public RAction<FSpin_Coin_CollectCardCData, int> RTurnOverCC = new();

    private int? OneLuckCount =>
        field ??= GameActivitySystemManager.GetSystems<ICollectCardWheel>().FirstOrDefault()?.OneLuckCount;

    /// <summary>The prize of the latest spin, with the VIP benefit. It is owed from the press; the wheel's window settles it.</summary>
    public OwedRewards? Prize { get; private set; }

    /// <summary>The row that a wheel shows, and draws from.</summary>
    public static FSpin_CoinCData? RowOf(ETurntableType type) =>
        WheelDraw.RowForLevel<FSpin_CoinCData>(
            type switch
            {
                ETurntableType.Normal => SpinCoinC.GetDataList(),
                ETurntableType.CollectCardActivity => SpinCoin_CollectCardC.GetDataList(),
                _ => [],
            },
            row => row.level
        );

    public bool SetTurntableSate(ETurntableType type) =>
        !IsMove && CanPay(type) && RowOf(type) is { } row && Decide(row, WheelDraw.Sector(row.SpinPro));

    /// <summary>Whether the player holds what a spin of this wheel takes.</summary>
    public bool CanPay(ETurntableType type) =>
        type != ETurntableType.CollectCardActivity
        || PlayerItemManager.GetItemCount((int)commonRewardType.CollectCard) >= OneLuckCount;

    public override void StartMove()
    {
        Charge();
        var sector = FSpinCoinCData!.SpinPro[ResultIndex];
        var count = GameVipMangr.Instance.GetBenifitReward(sector.Num, EBenifitType.EBenifit6);
        Prize = OwedRewards.Owe([new(sector.Id, count)]);
        base.StartMove();
    }

    public override void TurnOver()
    {
        if (FSpinCoinCData is FSpin_Coin_CollectCardCData row)
            RTurnOverCC.Dispatch(row, ResultIndex);
        else
            base.TurnOver();
    }

    private void Charge()
    {
        if (FSpinCoinCData is not FSpin_Coin_CollectCardCData)
        {
            TurntableData.Current.UseTurnableCount++;
            return;
        }
        const int draws = (int)commonRewardType.CollectCard;
        var cost = OneLuckCount!.Value;
        PlayerItemManager.SetChangeItemCount(draws, -cost);
        TGATrackManager.ItemChangeDot(draws, -cost, Item_position.stagespin_receive);
    }
}
