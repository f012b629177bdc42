namespace Veltrane.Game.Data;

/// <summary>Every balance, as a count by item id. The game goes through <see cref="PlayerItemManager"/>.</summary>
public class PlayerItemDataEntity() : BaseEntity<PlayerItemDataEntity>(GameInterface.PlayerItemData)
{
    /// <summary>A larger single credit is taken for a mistake and refused.</summary>
    public const int LargestCredit = 999_999;

    private const int Coin = (int)commonRewardType.coin;

    private static readonly Dictionary<int, EAfDottingType> CoinMilestones = new()
    {
        [5000] = EAfDottingType.coin_over_5000,
        [7000] = EAfDottingType.coin_over_7000,
        [9000] = EAfDottingType.coin_over_9000,
        [10000] = EAfDottingType.coin_over_10000,
        [15000] = EAfDottingType.coin_over_15000,
        [20000] = EAfDottingType.coin_over_20000,
    };

    public Dictionary<int, int> ItemDataInfo
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The ledger of <see cref="OwedRewards"/>. It is kept here so that no merge can part it from the balances.</summary>
    public List<List<GeneralItemData>> Owed
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The serializer finds this by its name.</summary>
    public bool ShouldSerializeOwed() => Owed.Count > 0;

    public int GetItemCount(int itemId) => Math.Max(ItemDataInfo.GetValueOrDefault(itemId), 0);

    /// <summary>Adds to a count, or overwrites it. False when the change is refused as too large.</summary>
    public bool SetItemCount(int itemId, int changeValue, bool overWrite, bool playSound, bool isTrigger)
    {
        if (changeValue > LargestCredit)
            return false;
        var isKnown = ItemDataInfo.TryGetValue(itemId, out var before);
        if (isKnown && itemId == Coin && changeValue > 0 && isTrigger && playSound)
            AudioManager.PlaySound("uiCoinGet");
        Store(itemId, overWrite ? changeValue : (long)before + changeValue, isTrigger ? before : null);
        return true;
    }

    /// <summary>Sets a count, without an upper limit.</summary>
    public void SetItemNum(int itemId, int changeValue) => Store(itemId, changeValue, announcedBefore: 0);

    private void Store(int itemId, long wanted, int? announcedBefore)
    {
        var count = ItemDataInfo[itemId] = (int)Math.Clamp(wanted, 0, int.MaxValue);
        SetChange();
        if (announcedBefore is { } before)
        {
            EventListenerManager.Trigger(PlayerItemManager.GetItemGameEvent(itemId), before, new EventInt(count));
            EventListenerManager.Trigger(EGameEvet.PlayerItemCheage, null);
        }
        EnCode(itemId);
    }

    /// <summary>Reports a coin count that lands exactly on a milestone.</summary>
    private void EnCode(int itemId)
    {
        if (itemId == Coin && CoinMilestones.TryGetValue(GetItemCount(Coin), out var milestone))
            GameDotting.SetAfDotting(milestone);
    }
}
