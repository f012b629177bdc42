/*
 * Builds and runs one shared shop window for several picture puzzles, each of which adds only its
 * festival row, purchase type and template. Opening prepares the purchase manager, fills the shelf
 * from the festival row, sets the pay type and then waits for purchase results. A result that
 * matches a button on the shelf closes the window.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>
/// Sells the packages of a picture puzzle's offer without starting that offer, and closes when one is bought. Its
/// parameters are the offer level and the map level to which coins are scaled.
/// </summary>
public abstract class PinTuGiftBuyTip(int offerId, PurchaseType type) : UiWindow
{
    private const int PayType = 12;
    private const int PayTypesPerOfferLevel = 1000;

    private OfferBoard board = null!;

    public List<GrayBtn> Btns { get; private set; } = [];

    public override void OpenWindow(object?[] param)
    {
        // The casts unbox, so the caller must pass two ints, the offer level first; a missing or
        // null entry throws.
        var (level, levelId) = ((int)param[0]!, (int)param[1]!);
        PurchaseManager.Instance.Init(type, null);
        InitView(level, levelId);
        // The activity level goes in the thousands and the way of paying below it: level 3 gives 3
        // * 1000 + 12 = 3012.
        PurchaseManager.Instance.SetPay_type(
            GameActivityController.GetActivityLevel() * PayTypesPerOfferLevel + PayType
        );
        this.Listen(EGameEvet.PurchaseProcessingResult, PurchaseProcessingResult);
    }

    public void ClosePanel() => CloseUIWindow(isAnimator: false);

    /// <summary>
    /// The board is assigned while the tree is built, so it is there before OpenWindow shows
    /// anything on it.
    /// </summary>
    protected static Node Build<T>()
        where T : PinTuGiftBuyTip, new() =>
        Kit.Panel<T>(tip => OfferBoard.Build(out tip.board, tip.ClosePanel, OfferCard.BuildAll()));

    private void InitView(int level, int levelId)
    {
        // Emptied before the row is looked up, so that without a row no purchase result can match
        // a button from an earlier opening.
        Btns = [];
        if (GameFestivalActivityC.GetDataByID(offerId) is not { } row)
            return;
        board.Show(OfferLook.Of(row), isTimed: false);
        var shelf = new OfferShelf(this, levelId) { Skips = ItemInfoC.CheckItemTalent };
        Btns = shelf.ShowAll(GameFestivalActivityC.GetButItemList(row, level));
    }

    private void PurchaseProcessingResult(object? productId, EventArgs? args)
    {
        // The store id is looked up for each button until one matches, so a BuyId on the way that
        // has no row throws.
        if (Btns.Exists(button => GameActivityItemInfoC.GetDataByID(button.BuyId)!.androidIAP.Equals(productId)))
            ClosePanel();
    }
}

/// <summary>For the mermaid's puzzle.</summary>
public sealed class MeiRenYuPinTuGiftBuyTip() : PinTuGiftBuyTip(1001, PurchaseType.MEIRENYU)
{
    [Template(nameof(MeiRenYuPinTuGiftBuyTip), PrefabType.UI)]
    private static Node Build() => Build<MeiRenYuPinTuGiftBuyTip>();
}

/// <summary>For the sea treasure's puzzle.</summary>
public sealed class HaiDiBaoZangPinTuGiftBuyTip() : PinTuGiftBuyTip(1002, PurchaseType.HAIDIBAOZANG)
{
    [Template(nameof(HaiDiBaoZangPinTuGiftBuyTip), PrefabType.UI)]
    private static Node Build() => Build<HaiDiBaoZangPinTuGiftBuyTip>();
}

/// <summary>For the juice puzzle.</summary>
public sealed class JuicePinTuGiftBuyTip() : PinTuGiftBuyTip(1003, PurchaseType.JUCIE)
{
    [Template(nameof(JuicePinTuGiftBuyTip), PrefabType.UI)]
    private static Node Build() => Build<JuicePinTuGiftBuyTip>();
}

/// <summary>For the octopus's puzzle.</summary>
public sealed class ZhangYuPinTuGiftBuyTip() : PinTuGiftBuyTip(1004, PurchaseType.ZHANGYU)
{
    [Template(nameof(ZhangYuPinTuGiftBuyTip), PrefabType.UI)]
    private static Node Build() => Build<ZhangYuPinTuGiftBuyTip>();
}
