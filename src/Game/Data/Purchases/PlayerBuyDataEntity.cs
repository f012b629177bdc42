namespace Veltrane.Game.Data;

/// <summary>When the standing offers were last shown and each offer pack was last bought, in the server's time.</summary>
public class PlayerBuyDataEntity() : BaseEntity<PlayerBuyDataEntity>(GameInterface.PlayerBuyData)
{
    /// <summary>Levels finished since offers last had their turn. It runs on across days.</summary>
    public int ToDayLevelCont
    {
        get;
        set => Update(ref field, value);
    }

    public DateTime mLastOpenBuyCoinTimer
    {
        get;
        set => Update(ref field, value);
    }

    public int FinishFirstPurchasePackCount
    {
        get;
        set => Update(ref field, value);
    }

    public DateTime FirstPurchasePackOpenTime
    {
        get;
        set => Update(ref field, value);
    }

    public int FinishFirstRechargeCount
    {
        get;
        set => Update(ref field, value);
    }

    public DateTime FinishFirstRechargeOpenTime
    {
        get;
        set => Update(ref field, value);
    }

    public Dictionary<int, DateTime> FinishActivityBuyIds
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>Notes that an offer's panel opens now.</summary>
    public void SetOpenBuyCoinOnce(EActivityType type)
    {
        var now = NetTimeTool.Instance.GetNetTime();
        if (type == EActivityType.kBuyCoin)
            mLastOpenBuyCoinTimer = now;
        else if (type == EActivityType.kFirstRecharge)
            FinishFirstRechargeOpenTime = now;
        else if (type == EActivityType.kFirstPurchasePack)
            FirstPurchasePackOpenTime = now;
    }
}

/// <summary>The standing offers; also the ids of the promotion table.</summary>
public enum EActivityType
{
    kNull,
    kBuyCoin,
    kBuyLifeTime,
    kFirstRecharge,
    kFirstPurchasePack,
    kPassCheck,
}
