/*
 * Drives a paid wheel's screen, while the shared rule system of type TSystem holds the spins and
 * the prize. A purchase adds a spin there and raises RRefreshUI, which brings the counter, price
 * and close button up to date. A spin comes back as RStartMove, then RTurnOver, and after a short
 * wait Pay opens the prize window. GoOn runs when that closes: it frees the wheel, refreshes the
 * screen and calls OnPaid. Subclasses decide how to leave and may add steps through the virtual
 * hooks.
 */
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Activities.Wheels;

/// <summary>The look and the reports of one of the two prices.</summary>
public sealed record PaidWheelTier(
    string TitleKey,
    string Emblem,
    string Scene,
    WheelLook Look,
    string Label,
    bool CountsForTask
)
{
    /// <summary>
    /// Spins on this tier count towards the daily task; those on Mega do not.
    /// </summary>
    public static readonly PaidWheelTier Super = new(
        "WHEEL_SUPER_TITLE",
        "Wheels/EmblemSuper",
        "Wheels/StageViolet",
        new("Royal", "Violet", LampRing.Super),
        "pay_2.99",
        CountsForTask: true
    );

    public static readonly PaidWheelTier Mega = new(
        "WHEEL_MEGA_TITLE",
        "Wheels/EmblemMega",
        "Wheels/StageTeal",
        new(
            "Ruby",
            "Gold",
            [
                LampRing.Alternating(8, "UITurntableAtlas/img_spin_light_on", null),
                LampRing.Alternating(8, "UITurntableAtlas/img_super_smalllight", null).RoundHub(),
            ]
        ),
        "pay_5.99",
        CountsForTask: false
    );
}

/// <summary>A paid wheel with its counter, its price and its close button. It buys spins and shows their prizes.</summary>
/// <param name="source">Names the wheel in the reports of what it pays.</param>
public abstract partial class PaidWheelView<TSystem>(PaidWheelTier tier, Item_position source) : WheelView
    where TSystem : PaidWheelSystem<TSystem>, new()
{
    private const float PayAfter = 0.6f;
    private const float CountMoveSeconds = 0.5f;

    /// <summary>
    /// Taken over when the spin starts, for the delayed payment and for OnDisable. Null until then.
    /// </summary>
    private OwedRewards? prize;

    public override string Scene => tier.Scene;

    protected static TSystem Rules => DravikSingletion<TSystem>.Instance;

    /// <summary>Whether a spin that was bought must be made before the view can be left.</summary>
    protected virtual bool HoldsUntilSpun => true;

    public override void Init(params object?[] param)
    {
        confetti.Active = false;
        wheel.Init();
        RefreshUI();
    }

    public override void MoveOver()
    {
        DebugEx.Log("PayTurntable MoveOver");
        wheel.MoveCenterOver();
    }

    /// <summary>Sets the marks of a spin, in the step that owes its prize.</summary>
    protected virtual void OnSpun() { }

    /// <summary>The prize's window has closed.</summary>
    protected virtual void OnPaid() { }

    /// <summary>The buy button has bought a spin.</summary>
    protected virtual void OnBought() { }

    protected abstract void Leave();

    protected override void OnEnable()
    {
        Rules.RStartMove += RStartMove;
        Rules.RTurnOver += RTurnOver;
        Rules.RRefreshUI += RefreshUI;
    }

    /// <summary>
    /// Besides the delayed payment, the counter's movement has to stop, since its end would show
    /// the price on a view that has gone. A prize still held is settled here.
    /// </summary>
    protected override void OnDisable()
    {
        Rules.RStartMove -= RStartMove;
        Rules.RTurnOver -= RTurnOver;
        Rules.RRefreshUI -= RefreshUI;
        CancelCalls();
        count.KillTweens();
        prize?.Settle();
    }

    /// <summary>
    /// With spins left, the counter stands alone and shows their number. With none, it moves up and
    /// the price follows. If the store has no such product, the counter keeps its text and the buy
    /// button stays hidden.
    /// </summary>
    private void RefreshUI()
    {
        if (Rules.Row is not { } row)
            return;
        wheel.ChangePaoMaDengState(LampState.Idle);
        vipValueTab.InitTab(row.PayId);
        topPrize.Text = Kit.Grouped(row.TopPrize);
        // On a wheel that holds the player, one unused spin hides the close button and zero brings
        // it back. The offer's wheels do not hold, so theirs stays.
        buttonClose.Active = Rules.Spins == 0 || !HoldsUntilSpun;
        buttonPay.Active = false;
        // Ends an earlier move before its completion can bring up the buy button after a spin has
        // been bought.
        count.KillTweens();
        if (Rules.Spins > 0)
        {
            ShowSpins();
            count.MoveAnchoredTo(CountAlone, CountMoveSeconds);
        }
        else if (PaidWheelPurchase.PriceOf(row.PayId) is { } price)
        {
            countnum.SetKey("STORE_WHEEL_SPIN");
            count.MoveAnchoredTo(CountPlace, CountMoveSeconds).OnComplete(() => ShowPrice(price));
        }
    }

    /// <summary>
    /// Also runs when a spin starts. If that was the last one, the count is 0 and the hub's small
    /// line is hidden until ShowPrice brings it back.
    /// </summary>
    private void ShowSpins()
    {
        countnum.SetKey("WHEEL_SPINS_LEFT", Rules.Spins);
        spinText.SetKey("WHEEL_TIMES", Rules.Spins);
        spinText.Node.Active = Rules.Spins > 0;
    }

    /// <summary>
    /// Runs only after the counter has finished moving, so the button does not appear under it.
    /// Each showing is reported, including the one after a prize when no spins remain.
    /// </summary>
    private void ShowPrice(string price)
    {
        buttonPay.Active = spinText.Node.Active = true;
        payText.SetKey("WHEEL_BUY", price);
        spinText.SetKey("WHEEL_FOR", price);
        TGATrackManager.TGATrackEvent(ETGAEvent.super_spin_show, new() { ["pay_spin_show_type"] = tier.Label });
    }

    /// <summary>
    /// OnBought follows AddSpin, so the new spin is already counted and shown when it runs. A
    /// purchase started by pressing the wheel itself passes no callback and skips OnBought.
    /// </summary>
    private void BuyClick() => Rules.Buy(OnBought);

    private void Closelick()
    {
        if (!Rules.IsMove)
            Leave();
    }

    private void RStartMove()
    {
        prize = Rules.Prize;
        confetti.Active = false;
        ShowSpins();
        OnSpun();
    }

    private void CheerTopPrize(int sector)
    {
        // The last sector holds the big prize, the same slot from which TopPrize is read.
        if (sector != WheelSpinner.SectorCount - 1)
            return;
        AudioManager.PlaySound("big_reward");
        confetti.Active = true;
    }

    private void RTurnOver(IPaidWheelRow row, int index)
    {
        if (tier.CountsForTask)
            DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte21, 0, 1);
        CallAfter(PayAfter, () => Pay(prize!));
    }

    private void Pay(OwedRewards owed)
    {
        foreach (var reward in owed.Items)
            TGATrackManager.ItemChangeDot(reward.Id, reward.Num, source);
        // Without a coin reward, or with one of 0, neither coin report is sent.
        if (owed.Items.LastOrDefault(reward => reward.Id == (int)commonRewardType.coin) is { Num: not 0 } coins)
        {
            TGATrackManager.TGATrackEvent(ETGAEvent.super_spin_reward, new() { ["spin_coin_num"] = coins.Num });
            TGATrackManager.AddCoinEvent("superSpin", coins.Num);
        }
        OpenPanelMangr.OpenUIGeneralAward(owed, GoOn);
    }

    private void GoOn()
    {
        // The flag lives in the shared rules, so it is released even when this view has gone.
        Rules.IsMove = false;
        if (!IsLive)
            return;
        // The refresh comes before OnPaid, because OnPaid may slide the window to another wheel.
        RefreshUI();
        OnPaid();
    }
}
