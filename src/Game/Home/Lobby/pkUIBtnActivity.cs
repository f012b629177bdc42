namespace Veltrane.Game.Home;

/// <summary>The entrance of a purchase offer, with the time that the offer has left.</summary>
public sealed class pkUIBtnActivity(EActivityType kType) : Component
{
    private Node ParentNode = null!;
    private Label timer = null!;

    private PromotionData? Offer => PromotionInfoC.Infos.GetValueOrDefault((int)kType);

    /// <summary>When the offer opened; null once it is finished.</summary>
    private DateTime? OpenedAt =>
        (kType, PlayerBuyDataEntity.Current) switch
        {
            (EActivityType.kBuyCoin, var record) => record.mLastOpenBuyCoinTimer,
            (EActivityType.kFirstRecharge, { FinishFirstRechargeCount: 0 } record) =>
                record.FinishFirstRechargeOpenTime,
            (EActivityType.kFirstPurchasePack, { FinishFirstPurchasePackCount: 0 } record) =>
                record.FirstPurchasePackOpenTime,
            _ => null,
        };

    public static Node Build(EActivityType type, string picture)
    {
        var offer = new pkUIBtnActivity(type);
        var button = HomeEntrance.Button(picture, "", offer.OnOpenActivity, Tone.Gold).Into(out offer.timer);
        return Kit.Box(button.Size.X, button.Size.Y, button.Named($"{type}").Into(out offer.ParentNode)).With(offer);
    }

    public void RefreshUI()
    {
        ParentNode.Active = Offer?.itemswitch == 1;
        CheckTimerDown();
        CancelCalls();
        CallEvery(1, 1, CheckTimerDown);
    }

    public void CheckTimerDown()
    {
        if (Offer is { } offer && OpenedAt?.AddHours(offer.time) - Clock.LocalNow is { Ticks: >= 0 } left)
            timer.Text = CountdownLabel.Precise(left);
        else
            ParentNode.Active = false;
    }

    // Pending: coin offers (each panel opens through its own opener, which restarts an offer that has ended)
    public void OnOpenActivity()
    {
        switch (kType)
        {
            case EActivityType.kBuyCoin when Offer?.itemswitch == 1:
                OpenPanelMangr.OpenUIWindow("pkUIGoldAddPanel");
                break;
            case EActivityType.kFirstRecharge:
                GameDotting.SetAfDotting(EAfDottingType.first_coin_enter);
                OpenPanelMangr.OpenUIWindow("FirstRechargePanel");
                break;
            case EActivityType.kFirstPurchasePack:
                GameDotting.SetAfDotting(EAfDottingType.first_prop_page);
                OpenPanelMangr.OpenUIWindow("FirstPurchasePackPanel");
                break;
        }
    }

    protected override void OnEnable()
    {
        if (Offer?.itemswitch == 1 && kType == EActivityType.kFirstPurchasePack)
            GameDotting.SetAfDotting(EAfDottingType.first_prop_enter);
        if (Offer?.itemswitch == 1 && kType == EActivityType.kFirstRecharge)
            GameDotting.SetAfDotting(EAfDottingType.first_coin_enter);
        RefreshUI();
        this.Listen(RefreshUI, EGameEvet.RefreshUIByDataChange);
    }

    protected override void OnDisable() => CancelCalls();
}
