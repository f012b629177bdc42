namespace Veltrane.Game.Shop;

/// <summary>Makes a <see cref="PurchaseRule"/> the one for the offers of a purchase type.</summary>
public sealed class PurchaseRuleAttribute(PurchaseType type) : KindAttribute<PurchaseType>(type);

/// <summary>
/// What a feature adds to the purchases of its own type. It is asked whether or not the feature is running, since a
/// purchase can be verified launches later.
/// </summary>
public abstract class PurchaseRule
{
    public static PurchaseRule? Of(FActivityItemInfo offer) =>
        Kinds<PurchaseRule, PurchaseType>.Create((PurchaseType)offer.purchaseType);

    /// <summary>It pays the offer's own items, so the store's dialog can show them.</summary>
    public virtual bool PaysAsListed => false;

    /// <summary>The window that shows what was paid.</summary>
    public virtual string RewardWindow => nameof(UIGeneralAward);

    /// <summary>The store has delivered. What this changes is saved together with the purchase.</summary>
    public virtual void OnDelivered(BuyVerificationInfo purchase) { }

    /// <summary>What the offer's coins come to; null for the usual scaling.</summary>
    public virtual int? ScaleCoins(int coins) => null;

    /// <summary>The server has accepted the receipt: answers what is paid, given the offer's own items.</summary>
    public virtual List<GeneralItemData> Pay(BuyVerificationInfo purchase, List<GeneralItemData> items) => items;

    /// <summary>The window that showed what was paid has closed.</summary>
    public virtual void OnRewardsShown() { }
}
