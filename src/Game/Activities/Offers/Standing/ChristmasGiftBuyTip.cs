/*
 * Sells the holiday package through the shared promotion window, keeps the close button hidden for
 * the first seconds, and closes once a purchase result carries the package's own store id. The
 * base must open first, because it fills the buy button from which ProductID is read.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>The Christmas promotion, which has no end time and closes on its own purchase.</summary>
public sealed class ChristmasGiftBuyTip()
    : PromotionPanel(PurchaseType.CHRISTMAS_GIFT, "OFFER_PITCH_HOLIDAY", "Offers/Fir", Tone.Green)
{
    private const int PayType = 12;
    private const float SecondsWithoutClose = 3;

    private string iapId = "";

    public override void OpenWindow(object?[] param)
    {
        GameDotting.SetAfDotting(EAfDottingType.christmas_buy_windown_show);
        base.OpenWindow(param);
        PurchaseManager.Instance.SetPay_type(PayType);
        iapId = GameActivityItemInfoC.GetDataByID(ProductID)!.androidIAP;
        this.Listen(EGameEvet.PurchaseProcessingResult, PurchaseProcessingResult);
        board.CloseButton.Active = false;
        // The base's OnDisable calls CancelCalls, which covers this delayed call when the window
        // goes before the three seconds are over.
        CallAfter(SecondsWithoutClose, ShowBtnClose);
    }

    public override void OnBuyClick()
    {
        GameDotting.SetAfDotting(EAfDottingType.christmas_buy_button_click);
        base.OnBuyClick();
    }

    [Template(nameof(ChristmasGiftBuyTip), PrefabType.UI)]
    private static Node Build() => Build<ChristmasGiftBuyTip>();

    private void ShowBtnClose() => board.CloseButton.Active = true;

    private void PurchaseProcessingResult(object? productId, EventArgs? args)
    {
        // Equals compares by value and accepts null, so a null or another product's id leaves the
        // window open.
        if (iapId.Equals(productId))
            ClosePanel();
    }
}
