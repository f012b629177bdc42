/*
 * Runs an offer of sold packages followed by a gift that is claimed by a tap. InitView takes the
 * last package as the gift, and CheckOpenFree compares its FinishIds with the record of bought ids
 * to set the button, the tick and the padlock. After a purchase, PlayOpen repeats that check with
 * a delay and plays the chest's clip.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>An offer whose last package is a gift, which unlocks when the others are bought.</summary>
public sealed class PurchaseActivity13Panel : BaseActivityPanel
{
    /// <summary>
    /// With three cards this is slot 2, so slots 0 and 1 are sold.
    /// </summary>
    private const int GiftSlot = OfferCard.MostOnBoard - 1;
    private const float UnlockDelay = 2;
    private const float TipSeconds = 2;

    private GrayBtn Btn = null!;
    private Node BtnTip = null!,
        LockTip = null!;
    private ClipPlayer ItemAnim = null!;
    private Tween? tip;

    public int FreeId { get; private set; }

    private static Dictionary<int, DateTime> Bought => PlayerBuyMangr.buyData.FinishActivityBuyIds;

    /// <summary>
    /// Only a claim made since this run opened counts: if the offer opened on the 10th, a gift
    /// taken on the 8th can be taken again, but one taken on the 12th cannot.
    /// </summary>
    private bool IsTaken => Bought.TryGetValue(FreeId, out var when) && Clock.ToLocal(when) >= _infoData.openTime;

    public override void InitView(int id)
    {
        base.InitView(id);
        // The gift must be the last entry, and an empty list would throw here.
        FreeId = Packages[^1].itemID;
        Btn.btnText.SetKey("FREE_COINS_BUTTON_1");
        Btn.btn.SetListener(GetFreeReward);
        // An unlocked gift starts at "End"; "UnLock" is kept for PlayOpen, after a purchase.
        ItemAnim.Play(CheckOpenFree() ? "End" : "Lock");
        LockTip.Active = false;
    }

    /// <summary>Shows whether the gift can be taken, and answers whether it is unlocked.</summary>
    public bool CheckOpenFree()
    {
        // Each needed id must be in the record: if 11 and 12 are needed and only 11 is bought, the
        // gift stays locked. An empty FinishIds counts as unlocked.
        var isUnlocked = GameActivityItemInfoC
            .GetDataByID(FreeId)!
            .FinishIds.TrueForAll(needed => Bought.ContainsKey(needed.Value));
        Btn.SetInteractable(isUnlocked && !IsTaken);
        Btn.Node.GetInParents<OfferCard>()!.MarkSold(IsTaken);
        BtnTip.Active = !isUnlocked;
        return isUnlocked;
    }

    public void GetFreeReward()
    {
        if (IsTaken)
            return;
        // Recorded first, because CheckOpenFree reads the record to set the button and the tick.
        PlayerBuyMangr.AddFinishActivityBuyId(FreeId);
        CheckOpenFree();
        EventListenerManager.Trigger(EGameEvet.ActivityFinishBuy, activityid);
        OpenPanelMangr.OpenUIGeneralAward(OfferShelf.ItemsOf(GameActivityItemInfoC.GetDataByID(FreeId)!));
    }

    public override void ActivityFinishBuy(object? sender, EventArgs? args)
    {
        if (!IsTaken)
            CallAfter(UnlockDelay, PlayOpen);
        base.ActivityFinishBuy(sender, args);
    }

    public void PlayOpen()
    {
        var isUnlocked = CheckOpenFree();
        ItemAnim.Play(isUnlocked ? "UnLock" : "Lock");
        if (isUnlocked)
            AudioManager.PlaySound("effect_ui_chest_pick");
    }

    public void SetTipShow()
    {
        // Without this, a tap 1.5 seconds after the first would have its tip hidden by the old
        // timer half a second later.
        tip?.Kill();
        LockTip.Active = true;
        tip = Tween.Sequence().Wait(TipSeconds).OnComplete(() => LockTip.Active = false);
    }

    [Template(nameof(PurchaseActivity13Panel), PrefabType.UI)]
    private static Node Build() =>
        Build<PurchaseActivity13Panel>(panel =>
            [.. Enumerable.Range(0, GiftSlot).Select(slot => OfferCard.Build(slot, isGolden: false)), panel.GiftCard()]
        );

    private Node GiftCard()
    {
        // These names are the ones that InitView and PlayOpen pass to Play, so they must change
        // together.
        ItemAnim = new ClipPlayer(ChestArt.Eager("Lock"), ChestArt.Opening("UnLock"), ChestArt.Opening("End"));
        var chest = ChestArt.Build("box3", 170).With(ItemAnim);
        var padlock = Kit.Box(230, 90, Kit.Picture("Icons/Lock", 58).At(-92, 14));
        // Passing the chest as the cover hides the heap, and Arrange then leaves the first item's
        // icon in place to bear its count.
        return OfferCard
            .Build(GiftSlot, isGolden: true, OfferCard.BuyButton(GiftSlot).Into(out Btn), chest)
            .AddChildren(
                Kit.Tappable(padlock, SetTipShow).Named("Locked").At(Edge.Bottom, 0, 56).Into(out BtnTip),
                Kit.Bubble("OFFER_GIFT_LOCKED", 220).Pin(Edge.Bottom, 0, 110).Into(out LockTip)
            );
    }
}
