/*
 * Runs the window that sells an activity's packages with a coin bonus won on a wheel. OpenWindow
 * copies the saved percentage from the activity record into shownPercent, and the texts are built
 * from that copy. The spin rules call back twice: RStartMove saves a better bonus and locks the
 * buy buttons, then RTurnOver leads to ShowResult, which brings the copy up to date, celebrates
 * and unlocks. A finished purchase sets both values back to NoBonus. AskToClose may put the recall
 * panel in between before the window goes.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.WishingWheel;

/// <summary>An offer whose coins grow by the best percentage spun on the wishing wheel, until a purchase spends that.</summary>
public sealed partial class WishingWheelBuyPanel : BaseActivityPanel
{
    /// <summary>The offer's coin percentage without a bonus.</summary>
    public const int NoBonus = 100;

    private const float ShowAfter = 0.5f;
    /// <summary>
    /// The wait between the wheel's stop and the change of the labels.
    /// </summary>
    private const float ResultAfter = 0.3f;
    private static readonly TimeSpan LastHours = TimeSpan.FromHours(6);

    /// <summary>A bonus is saved at the press, and shown only when the wheel has stopped.</summary>
    private int shownPercent;

    private static WishingWheelTurntableSystem Rules => WishingWheelTurntableSystem.Instance;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    /// <summary>
    /// Zero when the offer has no packages; it goes into tracking events only.
    /// </summary>
    private int FirstPackage => Packages.FirstOrDefault()?.itemID ?? 0;

    /// <summary>
    /// Holds just the part above 100: a shownPercent of 150 hands 50 to Percent.
    /// </summary>
    private string Bonus => StrUtil.Percent(shownPercent - NoBonus);

    public override void OpenWindow(object?[] param)
    {
        // The record is stored first because the rest of the method reads it, and shownPercent
        // must be set before UpdateShow and the coin labels use it.
        _infoData = (OpenActivityInfo)param[0]!;
        (shownPercent, confetti.Active, sparkles.Active) = (_infoData.mdiscount, false, false);
        InitData(_infoData.activityId);
        UpdateShow();
        wheel.Init(_infoData.activityLevel);
        CallAfter(ShowAfter, StartShow);
        TGATrackManager.TGATrackEvent(
            ETGAEvent.Wishing_Wheel_show,
            new() { ["Wheel_discount_now_"] = Bonus, ["show_id"] = FirstPackage }
        );
    }

    public override void InitView(int id)
    {
        Btns = new OfferShelf(this, _infoData.levelId) { Skips = ItemInfoC.CheckItemTalent }.ShowAll(Packages);
        Btns.ForEach(button => button.SetInteractable(true));
        foreach (var (label, coins) in CoinLabels())
            label.Text = Kit.Grouped(PurchaseCredit.WithWish(coins, shownPercent));
    }

    protected override void OnEnable()
    {
        this.Listen(WishingActivityFinishBuy, EGameEvet.WishingActivityFinishBuy);
        this.Listen(ShowDoubleTips, EGameEvet.Wishingwheelnospin);
        // Rules is a shared instance, so OnDisable must take both handlers off again, or a closed
        // panel would still react to spins.
        Rules.RStartMove += RStartMove;
        Rules.RTurnOver += RTurnOver;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Rules.RStartMove -= RStartMove;
        Rules.RTurnOver -= RTurnOver;
    }

    /// <summary>
    /// Pairs each coin item with a label by the package's place in the list: the first package
    /// looks for CoinReward0. Packages without table data or without such a label drop out, and so
    /// do items other than coins. The coins are the amount before the wheel's bonus, so callers
    /// apply WithWish themselves.
    /// </summary>
    private IEnumerable<(Label Label, int Coins)> CoinLabels() =>
        from package in Packages.Index()
        from item in GameActivityItemInfoC.GetDataByID(package.Item.itemID)?.Items ?? []
        where item.itemID == (int)commonRewardType.coin && UI.ContainsKey($"CoinReward{package.Index}")
        select (
            Part<Label>($"CoinReward{package.Index}"),
            GameActivityController.GetActivityCoinCount(_infoData.levelId, item.itemCount)
        );

    private void StartShow()
    {
        wheel.MoveCenterOver();
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.WishingSpin)
            .OnBeforeStepStart(_ => new() { GaoLiangGameObject = wheel.Node.Child("ButtonSpin") });
    }

    /// <summary>
    /// Works from shownPercent, not from the saved bonus, so it is harmless to call in mid-spin.
    /// For an unknown wheel the part after the slash stays empty.
    /// </summary>
    private void UpdateShow()
    {
        dispoint.Active = shownPercent > NoBonus;
        discount.Text = Bonus;
        wishes.Text =
            $"{WishingWheelTurntableSystem.Wishes}/{WishingWheelSpinC.GetDataByID(_infoData.activityLevel)?.consume}";
    }

    /// <summary>Shows the saved bonus, and counts the coins over to it.</summary>
    private void InitView2()
    {
        shownPercent = _infoData.mdiscount;
        UpdateShow();
        foreach (var (label, coins) in CoinLabels())
        {
            // A count still running on this label would go on writing its own numbers over the new
            // ones.
            Tween.KillAll(label);
            Tween
                .Count(
                    coins,
                    PurchaseCredit.WithWish(coins, shownPercent),
                    0.5f,
                    count => label.Text = Kit.Grouped(count)
                )
                .After(0.3f)
                .For(label);
        }
    }

    private void ShowDoubleTips() => banner.Show("WISH_NONE_LEFT", pace: 0.5f, stay: 1.5f);

    private void RStartMove()
    {
        var won = Rules.FSpinCoinCData!.SpinPro[Rules.ResultIndex].Num;
        // Bonuses don't add up; a better one replaces the saved one. With 130 saved, a sector of
        // 20 makes 120 and changes nothing, while a sector of 50 makes 150 and is stored before
        // the wheel stops.
        if (NoBonus + won > _infoData.mdiscount)
        {
            (Player.WishingWheelDiscount, _infoData.mdiscount) = (won, NoBonus + won);
            GameActivityController.entity.SetChange();
        }
        // A purchase made now would pay a bonus that the player has not seen yet.
        Btns.ForEach(button => button.SetInteractable(false));
        // Only the wish count can change here, as shownPercent still holds the old bonus.
        UpdateShow();
    }

    private void RTurnOver(FWishingWheelSpinCData fData, int index)
    {
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte21, 0, 1);
        CallAfter(ResultAfter, () => ShowResult(fData.SpinPro[index].Num));
    }

    private void ShowResult(int won)
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.Wishing_Wheel, new() { ["discount_"] = $"{won}%" });
        if (_infoData.mdiscount > shownPercent)
        {
            // Goes before the second event, because Bonus reads the new percentage only after this
            // call.
            InitView2();
            Celebrate();
            TGATrackManager.TGATrackEvent(ETGAEvent.Wheel_now, new() { ["discount_"] = Bonus });
        }
        Btns.ForEach(button => button.SetInteractable(true));
        // Cleared last: until then SetTurntableSate refuses another spin and AskToClose does
        // nothing.
        Rules.IsMove = false;
    }

    private void Celebrate()
    {
        AudioManager.PlaySound("wish_granted");
        // Both may still be on from an earlier win, and setting true again would then change
        // nothing.
        confetti.Active = sparkles.Active = false;
        confetti.Active = sparkles.Active = true;
        dispoint.Scaled(1.8f).ScaleTo(BonusScale, 0.4f).Eased(Ease.OutBack);
    }

    /// <summary>The purchase has taken the bonus with it.</summary>
    private void WishingActivityFinishBuy()
    {
        // Tracked before the reset, since Bonus would otherwise report the offer without its
        // bonus.
        TGATrackManager.TGATrackEvent(
            ETGAEvent.Wishing_Wheel_pay,
            new() { ["paydiscount_"] = Bonus, ["pay_id"] = FirstPackage }
        );
        // An offer that has run out is known to this panel only.
        _infoData.mdiscount = NoBonus;
        InitView2();
    }

    /// <summary>In the last hours, or with the daily tasks done, the first try to leave brings the recall.</summary>
    private void AskToClose()
    {
        if (Rules.IsMove)
            return;
        var isLastChance =
            DailyTasksMangr.tasksData.FinishAllReward() || GameActivityController.GetTimeLeft(activityid) < LastHours;
        // WishingWheelReCall is raised when the recall panel closes. The first try finds 0 and
        // opens that panel; the next finds 1, sets it back to 0 and closes this window. Without a
        // button there is no package to offer, so the window closes at once.
        if (isLastChance && Player.WishingWheelReCall == 0 && Btns is [var first, ..])
        {
            OpenPanelMangr.OpenUIWindow(nameof(WishingWheelReCallPanel), _infoData, first.BuyId);
            return;
        }
        Player.WishingWheelReCall = 0;
        CloseUIWindow(isAnimator: false);
    }
}
