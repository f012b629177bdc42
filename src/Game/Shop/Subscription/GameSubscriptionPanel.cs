using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Home;

namespace Veltrane.Game.Shop;

/// <summary>Offers the subscription and lists its perks. Its first showing puts a button on the home screen for a while.</summary>
public sealed class GameSubscriptionPanel : UiWindow
{
    private static readonly OfferLook Look = new(
        "SUBSCRIPTION_TITLE",
        "SUBSCRIPTION_PITCH",
        "Offers/Crown",
        Tone.Purple
    );

    private OfferBoard board = null!;
    private SubscriptionPerks perks = null!;
    private PriceTag buyText = null!;
    private Label TRIAL_3 = null!;
    private Node Btn1 = null!,
        running = null!;
    private int buyItem1;

    public override void OpenWindow(object?[] param)
    {
        if (++PlayerDataEntity.Current.OpenSubscription == 1)
            SubscriptionBtn.Advertise();
        PurchaseManager.Instance.Init(PurchaseType.Non, null);
        board.Show(Look, isTimed: false);
        perks.Show(TalentController.Instance.CheckSubscriptionTalent());
        ShowSubscribed(TalentController.Instance.CheckSubscriptionTalent());

        buyItem1 = SubscriptionPerks.Plan.buyItemId;
        var price = GameActivityItemInfoC.GetItemBuyInfo(GameActivityItemInfoC.GetDataByID(buyItem1)!).itembuy;
        buyText.Show(price + StrUtil.GetText("NO_ADS_MONTH"));
        TRIAL_3.SetKey("TRIAL_3", price);
    }

    public void BuySubscription() => PurchaseManager.Instance.Buy(buyItem1, Bought, "");

    public void CloseUI() => CloseUIWindow();

    /// <summary>The store's page takes this panel's place, since it may end what is shown here.</summary>
    private void Manage()
    {
        CloseUI();
        PurchaseManager.Instance.ManageSubscription(buyItem1);
    }

    [Template(nameof(GameSubscriptionPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<GameSubscriptionPanel>(panel =>
            OfferBoard.Build(
                out panel.board,
                panel.CloseUI,
                [
                    Kit.Card(600, 468)
                        .AddChildren(
                            SubscriptionPerks.Build().Pin(Edge.Top, 0, -16).Into(out panel.perks),
                            Kit.PriceButton(panel.BuySubscription)
                                .At(Edge.Bottom, 0, 116)
                                .Into(out panel.Btn1)
                                .Into(out panel.buyText),
                            Kit.Row(
                                    Kit.Picture("Kit/Tick", 56),
                                    Kit.Heading("SUBSCRIPTION_RUNNING", 290),
                                    Kit.Secondary("SUBSCRIPTION_MANAGE", panel.Manage, new Vector2(170, 64))
                                )
                                .At(Edge.Bottom, 0, 116)
                                .Into(out panel.running),
                            Kit.Caption("").Sized(550, 52).At(Edge.Bottom, 0, 44).Into(out panel.TRIAL_3)
                        ),
                ]
            )
        );

    private void ShowSubscribed(bool isSubscribed) => (Btn1.Active, running.Active) = (!isSubscribed, isSubscribed);

    private void Bought(int packageId)
    {
        if (packageId == PurchaseManager.NotBought)
            return;
        ShowSubscribed(true);
        pkUIHomePanel.RefreshSubscription();

        var queue = WindowsTaskManager.Instance;
        queue._isOpenTask = false;
        queue.InsertWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.SubscriptionTipPanel));
        queue._isOpenTask = true;
        CloseUI();
    }
}
