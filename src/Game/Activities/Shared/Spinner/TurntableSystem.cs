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
        type switch
        {
            ETurntableType.Normal => SetNormalTurntableSate(),
            ETurntableType.CollectCardActivity => SetCollectCardTurntableSate(),
            _ => false,
        };

    /// <summary>Whether the player holds what a spin of this wheel takes.</summary>
    public bool CanPay(ETurntableType type) =>
        type != ETurntableType.CollectCardActivity
        || PlayerItemManager.GetItemCount((int)commonRewardType.CollectCard) >= OneLuckCount;

    public override void StartMove()
    {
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

    private bool SetNormalTurntableSate()
    {
        if (IsMove || !Draw(ETurntableType.Normal))
            return false;
        TurntableData.Current.UseTurnableCount++;
        return true;
    }

    private bool SetCollectCardTurntableSate()
    {
        const int draws = (int)commonRewardType.CollectCard;
        if (IsMove || !CanPay(ETurntableType.CollectCardActivity) || !Draw(ETurntableType.CollectCardActivity))
            return false;
        var cost = OneLuckCount!.Value;
        PlayerItemManager.SetChangeItemCount(draws, -cost);
        TGATrackManager.ItemChangeDot(draws, -cost, Item_position.stagespin_receive);
        return true;
    }

    private bool Draw(ETurntableType type) => RowOf(type) is { } row && Decide(row, WheelDraw.Sector(row.SpinPro));
}
