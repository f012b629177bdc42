/*
 * Pairs a price button with the package it sells: Build makes the parts, Init fills in the prices
 * for an id, and a tap hands that id to the purchase manager unless the builder was given another
 * action.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>A button that sells one package, whose id its template presets or its parameter gives.</summary>
public sealed class UIBuyButton : BaseUI
{
    public int BuyId { get; set; }

    /// <param name="onClick">Takes the place of <see cref="BuyClick"/>.</param>
    public static Node Build(Vector2 size, Action? onClick = null)
    {
        var buy = new UIBuyButton();
        var button = Kit.PriceButton(onClick ?? buy.BuyClick, size: size).Into(out PriceTag price);
        price.Label.Node.Part("Price");
        var usualPrice = Kit.Value("", TextLook.Number.Sized(24)).Part("Discount").At(Edge.Top, 0, 15);
        return button.AddChildren(usualPrice.AddChildren(Kit.StrikeThrough())).With(buy);
    }

    public override void Init(params object?[] param)
    {
        BuyId = (int)param[0]!;
        // BuyId is already set at this point; for 0 or an id without a row, the labels keep the
        // text they had.
        if (BuyId == 0 || GameActivityItemInfoC.GetDataByID(BuyId) is not { } package)
            return;
        var price = GameActivityItemInfoC.GetItemBuyInfo(package);
        Node.Require<PriceTag>().Show(price.itembuy);
        Part<Label>("Discount").Text = price.itemnormal;
        UI["Discount"].Child("Line").Active = true;
        // The VIP tab is optional: a button without that part skips the call.
        UI.GetValueOrDefault("VipValueTab")?.Require<VipValueTab>().InitTab(BuyId);
    }

    public void BuyClick() => PurchaseManager.Instance.Buy(BuyId, null, "");
}
