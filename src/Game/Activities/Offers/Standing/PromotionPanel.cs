/*
 * Shows one promotion row on an offer board and sells its first package through a single golden
 * card. Build wires the board and the buy button, OpenWindow fills both from the row, and
 * subclasses change the icon, the timing or what happens around a purchase.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>The window of a row of <see cref="PromotionInfoC"/>, which sells the row's first package.</summary>
public abstract class PromotionPanel(PurchaseType type, string pitchKey, string picture, Tone tone) : UiWindow
{
    protected OfferBoard board = null!;
    private UIBuyButton buy = null!;

    /// <summary>The package on sale.</summary>
    public int ProductID => buy.BuyId;

    /// <summary>A promotion's id is the number of its purchase type.</summary>
    private PromotionData Promotion => PromotionInfoC.GetDataByCardID((int)type)!;

    protected virtual bool IsTimed => false;

    public override void OpenWindow(object?[] param)
    {
        PurchaseManager.Instance.Init(type, null);
        board.Show(new(Promotion.name, pitchKey, picture, tone), IsTimed);
        // The slice keeps one package for the one card that Build makes; a row without packages
        // throws here.
        new OfferShelf(this, MapDataEntity.Current.LevelID) { FillIcon = FillIcon }.ShowAll(Promotion.BuyItems[..1]);
        // ProductID is this button's id, so subclasses can rely on it only after this call.
        buy.Init(Promotion.BuyItems[0].itemID);
    }

    public virtual void OnBuyClick() => buy.BuyClick();

    public void ClosePanel()
    {
        this.StopListening();
        CloseUIWindow();
    }

    protected static Node Build<T>()
        where T : PromotionPanel, new() =>
        Kit.Panel<T>(panel =>
        {
            // The virtual OnBuyClick replaces the button's own BuyClick, so a subclass's override
            // runs on a tap and reaches BuyClick through the base.
            var button = UIBuyButton.Build(OfferCard.ButtonSize, panel.OnBuyClick).Into(out panel.buy);
            return OfferBoard.Build(out panel.board, panel.ClosePanel, [OfferCard.Build(0, isGolden: true, button)]);
        });

    protected virtual void FillIcon(ItemIcon icon, int itemId, int count) => icon.Init(itemId, count);

    protected override void OnDisable() => CancelCalls();
}
