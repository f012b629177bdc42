/*
 * Builds and runs one page of the VIP window. Build lays out both faces once: help steps and a
 * teaser for level 0, benefits and a gift card for the others. Init binds the page to a level and
 * can be called again to refresh it. From then on SetRewardInfo derives what the card shows from
 * what the manager has recorded as claimed and bought, and OnBtnClick claims or buys by the same
 * record.
 */
namespace Veltrane.Game.Shop;

/// <summary>One level's page of the VIP window. Its button claims the level's gift, and after that sells its offer once.</summary>
public sealed class VipItem : Component
{
    public const float Width = 980;
    public const float Height = 392;
    private const int Pictures = 6;
    private const float RearmSeconds = 2;

    private readonly CellSet benifits = new();
    private readonly List<ItemIcon> itemIcons = [];
    private Label name = null!,
        coin = null!,
        discount = null!,
        vipRewardTip = null!;
    private Node BenifitNode = null!,
        gift = null!,
        vipRewardTip1 = null!,
        discountTab = null!,
        sold = null!;
    private VipValueTab pointsTab = null!;
    private GrayBtn buyBtn = null!;
    private FVipData vipData = null!;
    /// <summary>
    /// False for RearmSeconds after a press, during which further presses are ignored.
    /// </summary>
    private bool isTouch;

    private static GameVipMangr Vip => GameVipMangr.Instance;

    /// <summary>
    /// Read afresh each time, so it changes as soon as Claim has recorded the level. It needs
    /// vipData, and so Init, first.
    /// </summary>
    private bool IsClaimed => Vip.CheckGetRewardId(vipData.id);

    public static Node Build()
    {
        var page = new VipItem();
        return Kit.Box(
                Width,
                Height,
                Kit.Well(520, Height - 8)
                    .At(-216, 0)
                    .AddChildren(
                        Kit.Heading("").Sized(480, 44).At(Edge.Top, 0, -34).Into(out page.name),
                        Kit.Column(2).Pin(Edge.Top, 0, -64).Into(out page.BenifitNode),
                        Kit.Column(
                                2,
                                GameVipPanel.HelpSteps.Select(step =>
                                    Kit.Row(
                                        18,
                                        Kit.Picture(step.Picture, 98),
                                        Kit.Body(step.TextKey).Sized(360, 90).Aligned(Edge.Left)
                                    )
                                )
                            )
                            .At(0, -24)
                            .Into(out page.vipRewardTip1)
                    ),
                Kit.Card(420, Height - 8, golden: true)
                    .At(266, 0)
                    .AddChildren(
                        Kit.Picture("ShopPanel/img_gift_2", 260).Named("Teaser"),
                        page.Gift().Into(out page.gift)
                    )
            )
            .With(page);
    }

    /// <param name="window">The root of the VIP window, with which the benefit lines go.</param>
    public void Init(int vipid, Node window)
    {
        // The level must have a row in the table, as the lines below use it unchecked.
        vipData = VipC.GetDataByID(vipid)!;
        name.SetKey("VIP_BENIFIT", vipid == 0 ? "" : vipid);
        // Level 0 passes an empty text for the number, which can leave two spaces side by side
        // where it would have stood.
        name.Text = name.Text.Replace("  ", " ");
        gift.Active = vipid > 0;
        vipRewardTip1.Active = gift.Parent!.Child("Teaser").Active = vipid == 0;
        // Init runs each time the window refreshes its pages, and without this the lines would
        // pile up.
        benifits.Clear();
        foreach (var benefit in vipData.VipBenifit)
            benifits.Add(
                nameof(VipBenifitItem),
                BenifitNode,
                window,
                line => line.Require<VipBenifitItem>().Init(benefit)
            );
        // Drops the timer of an earlier press. Otherwise, with a press at 0 s, Init at 1 s and a
        // press at 1.5 s, the old timer would rearm the button at 2 s, after only half a second.
        CancelCalls();
        isTouch = true;
        if (vipid == 0)
            return;
        buyBtn.btn.SetListener(OnBtnClick);
        SetRewardInfo();
    }

    private void OnBtnClick()
    {
        // The claim turns the button into a purchase, which a double tap must not start.
        if (!isTouch)
            return;
        isTouch = false;
        CallAfter(RearmSeconds, () => isTouch = true);
        if (IsClaimed)
            Buy(vipData);
        else
            Claim();
    }

    /// <summary>
    /// The event comes first, and GameVipPanel answers it by closing, so the purchase starts
    /// without the VIP window. The success is logged only if the id handed back is this level's
    /// offer.
    /// </summary>
    private static void Buy(FVipData level)
    {
        EventListenerManager.Trigger(EGameEvet.VipClose);
        PurchaseManager.Instance.Init(PurchaseType.ACTIVITY, null);
        PurchaseManager.Instance.Buy(
            level.vipBuy,
            bought =>
            {
                if (bought == level.vipBuy)
                    GameDotting.SetAfDotting($"vip_buy_success{level.id}");
            },
            ""
        );
    }

    /// <summary>
    /// SetRewardInfo has to come after AddGetRewardId: it reads IsClaimed, and so turns the card
    /// from the gift to the offer. The list that is tracked is also the one that is credited.
    /// </summary>
    private void Claim()
    {
        GameDotting.SetAfDotting($"vip_reward_get{vipData.id}");
        TGATrackManager.TGATrackEvent($"vip_{vipData.id}");
        var rewards = FreeRewards();
        foreach (var reward in rewards)
        {
            TGATrackManager.AddKeyEvent("vip_page_reward", "challenge_type", reward.Id);
            if (reward.Id == (int)commonRewardType.coin)
                TGATrackManager.AddCoinEvent("santa", reward.Num);
            TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.vip);
        }
        Vip.AddGetRewardId(vipData.id);
        OpenPanelMangr.CreditAndShow(rewards);
        SetRewardInfo();
    }

    /// <summary>
    /// Serves both the display and the claim, so the gift that is shown is the gift that is paid.
    /// </summary>
    private List<GeneralItemData> FreeRewards() =>
        vipData.VipReward.ConvertAll(gift => new GeneralItemData(gift.id, gift.count));

    private void SetRewardInfo()
    {
        // Null until the gift is claimed, and also when the level has no offer that can be found.
        // The card then shows the free gift, without a price.
        var offer = IsClaimed ? GameActivityItemInfoC.GetDataByID(vipData.vipBuy) : null;
        var isBought = Vip.CheckGetBuyId(vipData.id);
        ShowItems(offer?.Items.ConvertAll(item => new GeneralItemData(item.itemID, item.itemCount)) ?? FreeRewards());
        vipRewardTip.SetKey(offer == null ? "VIP_GIFT" : "VIP_OFFER");
        discountTab.Active = buyBtn.btnText1.Node.Active = offer != null && !isBought;
        sold.Active = isBought;
        // An id of 0 hides the badge.
        pointsTab.InitTab(offer == null || isBought ? 0 : offer.id);
        // Before the claim the player's level decides: at level 3, pages 1 to 3 can be claimed and
        // page 4 can't. After it, the button works only for an offer that hasn't been bought.
        buyBtn.SetInteractable(IsClaimed ? offer != null && !isBought : GameVipMangr.vip.VipLevel >= vipData.id);
        if (offer == null)
        {
            buyBtn.btnText.Text = StrUtil.GetText("VIP_GET");
            return;
        }
        var price = GameActivityItemInfoC.GetItemBuyInfo(offer);
        buyBtn.btnText.Text = price.itembuy;
        buyBtn.btnText1.Text = price.itemnormal;
        discount.Text = price.itemdiscount;
        buyBtn.btnText1.Node.Child("Line").Active = true;
    }

    /// <summary>The first entry is the coins.</summary>
    private void ShowItems(List<GeneralItemData> items)
    {
        // The list must not be empty, and its first entry is written here whatever its id, so the
        // order in the tables matters.
        coin.Text = Kit.Grouped(items[0].Num);
        foreach (var (index, picture) in itemIcons.Index())
        {
            // Icon 0 takes entry 1, and so on: four entries fill three icons and hide the other
            // three. Entries past the sixth icon aren't drawn. VIP points leave their place empty,
            // as pointsTab shows those of an offer.
            var item = items.ElementAtOrDefault(index + 1);
            picture.Node.Active = item != null && item.Id != (int)commonRewardType.vipValue;
            if (picture.Node.Active)
                picture.Init(item!.Id, item.Num);
        }
    }

    /// <summary>
    /// Fills the page's fields while building, so it has to run before Init. The icons enter
    /// itemIcons in the order they are built, which ShowItems relies on.
    /// </summary>
    private Node Gift() =>
        Kit.Layer(
            "Gift",
            Kit.Text("", TextLook.Title.On(Tone.Gold).Sized(30))
                .Sized(290, 42)
                .At(Edge.Top, 0, -36)
                .Into(out vipRewardTip),
            Kit.Amount("Icons/Coin", "", TextLook.Prize.Sized(46)).At(0, 92).Into(out coin),
            Kit.Grid(3, 4, Enumerable.Range(0, Pictures).Select(_ => ItemIcon.Build(92).Set<ItemIcon>(itemIcons.Add)))
                .Named("ItemNode")
                .At(0, -14),
            GrayBtn.Build(new Vector2(210, 76)).At(Edge.Bottom, 0, 56).Into(out buyBtn),
            VipValueTab.Build().At(Edge.BottomLeft, 56, 60).Into(out pointsTab),
            Kit.Picture("Kit/Tick", 60).At(Edge.Bottom, 110, 78).Into(out sold),
            Kit.Picture("ShopPanel/Burst", 92)
                .AddChildren(Kit.Value("", TextLook.Title.Sized(24)).Sized(68, 34).Turned(12).Into(out discount))
                .At(Edge.BottomRight, -56, 62)
                .Into(out discountTab)
        );
}
