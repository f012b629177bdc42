/*
 * Shows an offer's button with a countdown for as long as the offer runs. Build ties the component
 * to a home entrance whose condition is IsRunning, so the home screen's refresh brings the button
 * up, while the component itself takes it down. Enabling it starts a repeating check, which
 * rewrites the time or hides the node, and disabling it stops the check.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Home;

/// <summary>The entrance of a purchase offer, with the time that the offer has left.</summary>
public sealed class pkUIBtnActivity(EActivityType kType) : Component
{
    private Label timer = null!;

    /// <summary>
    /// Null when the table has no row for this type, which makes IsRunning false.
    /// </summary>
    private PromotionData? Offer => PromotionInfoC.Infos.GetValueOrDefault((int)kType);

    private bool IsRunning =>
        Offer?.itemswitch == 1 && !PlayerBuyMangr.GetActivityFinish(kType) && !PlayerBuyMangr.IsActivityEndTime(kType);

    public static Node Build(EActivityType type, string panel, string picture)
    {
        var offer = new pkUIBtnActivity(type);
        return HomeEntrance
            .Button(picture, "", offer.OnOpenActivity, Tone.Gold)
            .Named($"{type}")
            .Into(out offer.timer)
            .With(offer)
            .Leading(panel, () => offer.IsRunning);
    }

    public void RefreshUI()
    {
        CheckTimerDown();
        // RefreshUI runs again on data changes while enabled; without this cancel, each run would
        // add another repeating call.
        CancelCalls();
        CallEvery(1, 1, CheckTimerDown);
    }

    /// <summary>
    /// Only ever hides the node; showing it again is up to HomeEntrance.Refresh.
    /// </summary>
    public void CheckTimerDown()
    {
        if (IsRunning)
            timer.Text = PlayerBuyMangr.GetActivityEndTimeStr(kType);
        else
            Node.Active = false;
    }

    public void OnOpenActivity()
    {
        switch (kType)
        {
            case EActivityType.kBuyCoin:
                OpenPanelMangr.OpenGoldAddPanel();
                break;
            case EActivityType.kFirstRecharge:
                GameDotting.SetAfDotting(EAfDottingType.first_coin_enter);
                OpenPanelMangr.OpenFirstRechargePanel();
                break;
            case EActivityType.kFirstPurchasePack:
                GameDotting.SetAfDotting(EAfDottingType.first_prop_page);
                OpenPanelMangr.OpenFirstPurchasePackPanel();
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
