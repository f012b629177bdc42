using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>
/// A promotion that runs for some hours from the moment its window opens, with a home button for as long. Any purchase
/// closes the window.
/// </summary>
/// <param name="payType">What the reports call this way into the store; 0 for no report.</param>
public abstract class StandingOfferPanel(EActivityType kind, int payType, string pitchKey, string picture, Tone tone)
    : PromotionPanel((PurchaseType)kind, pitchKey, picture, tone)
{
    protected override bool IsTimed => true;

    public override void OpenWindow(object?[] param)
    {
        base.OpenWindow(param);
        if (payType != 0)
            PurchaseManager.Instance.SetPay_type(payType);
        GameDotting.SetAfDotting(EAfDottingType.lucky_gift_show);
        this.Listen(EGameEvet.BuyFinish, ClosePanel);
        if (PlayerBuyMangr.IsActivityEndTime(kind))
        {
            PlayerBuyMangr.buyData.SetOpenBuyCoinOnce(kind);
            EventListenerManager.Trigger(EGameEvet.OpenBuyActivity, kind);
        }
        SetTimeText();
        CallEvery(1, 1, SetTimeText);
    }

    public override void OnBuyClick()
    {
        DebugEx.Log("pkUIGoldAddPanel => OnBuyClick");
        base.OnBuyClick();
    }

    private void SetTimeText() => board.TimeLeft.Text = PlayerBuyMangr.GetActivityEndTimeStr(kind);
}

/// <summary>Coins and helpers, for a player who has not bought anything yet.</summary>
public sealed class FirstPurchasePackPanel()
    : StandingOfferPanel(EActivityType.kFirstPurchasePack, payType: 9, "OFFER_PITCH_FIRST", Picture, Tone.Green)
{
    public const string Picture = "Offers/Gifts";

    protected override void FillIcon(ItemIcon icon, int itemId, int count) =>
        icon.FirstPurchasePackItemInit(itemId, count);

    [Template(nameof(FirstPurchasePackPanel), PrefabType.UI)]
    private static Node Build() => Build<FirstPurchasePackPanel>();
}

/// <summary>Coins alone, for the same player.</summary>
public sealed class FirstRechargePanel()
    : StandingOfferPanel(EActivityType.kFirstRecharge, payType: 8, "OFFER_PITCH_FIRST", Picture, Tone.Blue)
{
    public const string Picture = "Offers/Palm";

    [Template(nameof(FirstRechargePanel), PrefabType.UI)]
    private static Node Build() => Build<FirstRechargePanel>();
}

/// <summary>A coin pack for anyone.</summary>
public sealed class pkUIGoldAddPanel()
    : StandingOfferPanel(EActivityType.kBuyCoin, payType: 0, "OFFER_PITCH_COINS", Picture, Tone.Purple)
{
    public const string Picture = "Offers/Chest";

    [Template(nameof(pkUIGoldAddPanel), PrefabType.UI)]
    private static Node Build() => Build<pkUIGoldAddPanel>();
}
