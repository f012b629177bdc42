/*
 * Runs the island board: it shows the saved state, plays each roll and starts the next one while
 * the button is held on. Show resets and draws the panel, and Welcome unlocks it. DiceRollClick
 * then has the activity decide, charge and record a roll, Play animates that finished result, and
 * RollOn may call DiceRollClick again. IsLocked keeps rolls, bets and windows from overlapping, so
 * each path must clear what it has locked before it rolls on.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.RollDice;

/// <summary>
/// The island over its league. After the activity's id it is opened with two flags: run the ending, and fetch the league's
/// list.
/// </summary>
public sealed partial class UIRollDiceRankActivityPanel : DiceGamePanel<RollDiceActivitySystem>
{
    private const float StartAfter = 0.75f;
    private const float ChipAfter = 0.3f;
    private const float RollAgainAfter = 1;
    private const float LapPrizeAfter = 0.5f;
    private const float PointsGuideAfter = 0.5f;
    private const int RollsBeforeBetGuide = 2;

    private RingBoard board = null!;
    private LeagueStrip strip = null!;
    private UIRollDiceRankActivitySpinBtnLogic rollButton = null!;
    private BetButton betButton = null!;
    private BetBanner banner = null!;
    private Label TurnText = null!,
        RollDiceButtonText = null!;
    private ItemIcon lapReward = null!;
    private Image medal = null!;
    private Node howToPlay = null!,
        holdHint = null!,
        stopHint = null!,
        couponIcon = null!;
    private bool isOpening;

    /// <summary>
    /// Three separate causes lock the panel: the opening wait, a token on its way, and the strip
    /// while its isGetReward is set.
    /// </summary>
    private bool IsLocked => isOpening || Activity.IsMove || strip.isGetReward;

    private bool IsBetExplained => NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.RollDiceDouble);

    /// <summary>
    /// Holds only while the count of rolls is exactly 2 and a higher bet is on offer. A third roll
    /// makes the count 3 and ends the chance until RestData sets it back to 0.
    /// </summary>
    private bool IsBetToExplain =>
        !IsBetExplained
        && Activity.CheckOpen()
        && Activity.Record!.rollDiceCount == RollsBeforeBetGuide
        && BetBanner.NextBet(Activity.DoubleNum, Activity.Tokens, Activity.Param.DiceCost) > Activity.DoubleNum;

    /// <summary>A guide has yet to show, for which the automatic rolls must not run on.</summary>
    private bool isHaveGuide =>
        !NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.RollDiceFirstEnterActivity)
        || (!IsBetExplained && Activity.Record!.rollDiceCount < RollsBeforeBetGuide)
        || IsBetToExplain;

    public override void OpenPanelOver() => StartRoutine(Welcome());

    /// <summary>
    /// The cases are tried in order: an ended activity goes to the league's ending, too few coupons
    /// open the shop, and otherwise a roll is made. A press that starts no roll falls through to
    /// Reset, which stops the automatic rolls; a successful one returns early to keep them going.
    /// </summary>
    public void DiceRollClick()
    {
        if (!Activity.CheckOpen() && !Activity.IsMove)
            strip.OverLogic();
        else if (!IsLocked && Activity.Tokens < Activity.Cost)
            OpenActivityBuy();
        else if (!IsLocked && Activity.Roll() is { } roll)
        {
            // Roll has already taken the coupons and moved the player's cell in the record, so
            // what follows only shows a settled result. Either prize may be null.
            Guard(roll.Prize);
            Guard(roll.LapPrize);
            // Set before the routine starts, so that another press finds the panel locked.
            Activity.IsMove = true;
            StartRoutine(Play(roll));
            return;
        }
        rollButton.Reset();
    }

    public void Doublelick()
    {
        if (IsLocked || banner.TipShow)
            return;
        Activity.DoubleNum = betButton.Press(
            Activity.DoubleNum,
            Activity.Tokens,
            Activity.Param.DiceCost,
            banner.ShowBet
        );
        RefershDoubleUI();
    }

    public void OpenActivityBuy() =>
        Interrupt(() =>
            GameActivityController.AddActivityModelBuyBtn(Activity.ActivityId, isOpenPanel: true, isTop: false)
        );

    public void OpenLeaguePromotionPanel() =>
        Interrupt(() => OpenPanelMangr.OpenUIWindow(nameof(LeaguePromotionPanel)));

    public override void HowToPlayClick() => Interrupt(() => howToPlay.Active = true);

    public override void CloseUI() => Interrupt(() => CloseUIWindow(isAnimator: false));

    protected override void Show(object?[] param)
    {
        // Locks the panel until Welcome has finished its wait and any daily gift.
        isOpening = true;
        (Activity.IsMove, Activity.DoubleNum, howToPlay.Active) = (false, 1, false);
        // The record moves as soon as a roll is made, so a panel reopened after an interrupted
        // roll shows the landing cell.
        board.Place(Activity.CurPoint);
        RefershDoubleUI();
        UpdateQuan();
        medal.Show(LeaguePromotionPanel.MedalOf(PlayerDataEntity.Current.LeagueRanking));
        rollButton.Init(Activity);
        rollButton.clickAction = DiceRollClick;
        strip.Open(
            Activity.League,
            close: () => CloseUIWindow(isAnimator: false),
            param.OfType<LeagueOpening>().FirstOrDefault()
        );
        Activity.RListArrived += strip.ReLoadRank;
        // Pairs with the line above; without it, each further opening would add another handler to
        // the activity.
        AtNextDisable(() => Activity.RListArrived -= strip.ReLoadRank);

        TGATrackManager.TGATrackEvent(
            ETGAEvent.dicemap_show,
            new() { ["diceticket_num"] = Activity.Tokens, ["dicemap_start_times"] = Activity.Record!.rollDiceCount }
        );
        ReportPlayed();
    }

    protected override void OnUpdate()
    {
        // The lock and the hold change in several places, so the controls are read afresh here
        // instead of being told of each change.
        holdHint.Active = !rollButton.keepRotate;
        stopHint.Active = rollButton.keepRotate;
        (CloseButton.Interactable, betButton.Interactable) = (!IsLocked, !IsLocked && !banner.TipShow);
    }

    /// <summary>Acts between two rolls, which ends the automatic ones.</summary>
    private void Interrupt(Action act)
    {
        if (IsLocked)
            return;
        rollButton.Reset();
        act();
    }

    /// <summary>The roll button takes no presses of its own once the activity is over.</summary>
    private void OnRollButton()
    {
        if (!Activity.CheckOpen())
            DiceRollClick();
    }

    private void RefershDoubleUI()
    {
        RollDiceButtonText.Text = Kit.Grouped(Activity.Cost);
        betButton.Show(Activity.DoubleNum);
        foreach (var row in DiceMapRewardC.GetDataList())
        {
            // A row of type Flies needs at least one reward, as indexing an empty Paid would
            // throw. Other types show no count.
            var shown = row.rewardtype == FDiceMapRewardtData.Flies ? row.Paid[0] : null;
            var count = shown?.Scaled(Activity.Record!.CoinRewardBet1, Activity.DoubleNum).Num;
            // Counts of 1 are left off, and a null count compares as false, so both give an empty
            // text.
            board.ShowCell(
                row.id,
                PadOf(row),
                row.icon == "" ? null : $"{Atlas}/{row.icon}",
                count > 1 ? $"{count}" : ""
            );
        }
    }

    private void UpdateQuan()
    {
        TurnText.Text = $"{Activity.CurTurn}/{Activity.CurTask}";
        lapReward.Init(Activity.LapReward.Id, Activity.LapReward.Num);
    }

    private IEnumerable<Wait> Welcome()
    {
        yield return Wait.Seconds(StartAfter);
        strip.Start();
        // Read after the strip has started, since isGetReward may change there; a player who is
        // being shown the ending gets neither gift nor guide.
        var isPlayable = !strip.isGetReward && Activity.CheckOpen();
        if (isPlayable)
            yield return DailyGift(couponIcon, RollDiceActivitySystem.Source);
        isOpening = false;
        if (isPlayable)
            Guide(EGuideID.RollDiceFirstEnterActivity, rollButton.Node);
    }

    private IEnumerable<Wait> Play(IslandRoll roll)
    {
        AudioManager.PlaySound("dicemap");
        yield return board.Throw(roll.Dice);
        foreach (var cell in roll.Dice.Path)
        {
            yield return board.Hop(cell);
            // At a bet of 2 each step shows 20. Roll has already booked the whole sum, such as 4 ×
            // 10 × 2 = 80 for four steps.
            Flights
                .Launch<RollDiceRewardItem>(RollDiceRewardItem.Build(), board.PositionOf(cell))
                .Init(RollDiceActivitySystem.PointsPerStep * roll.Bet);
            // Runs even without a lap prize, because the lap counter on the sign has to be
            // redrawn.
            if (cell == RingThrow.StartCell)
                StartRoutine(ShowLap(roll.LapPrize));
        }
        // Must be cleared before RollOn, whose next roll would be refused while the panel is
        // locked. The bet is then fitted to the coupons left, before its cost is drawn.
        Activity.IsMove = false;
        Activity.DoubleNum = BetBanner.CoveredBet(Activity.DoubleNum, Activity.Tokens, Activity.Param.DiceCost);
        RefershDoubleUI();
        if (roll.Prize != null)
            StartRoutine(Pay(roll.Prize, roll));
        StartRoutine(ShowPoints(roll));
        // Pay calls RollOn itself once the window is done, so going on here would ask for a second
        // roll.
        if (roll.Cell.rewardtype == FDiceMapRewardtData.OpensWindow && roll.Prize != null)
            yield break;
        if (roll.Prize != null)
            yield return Wait.Seconds(RollAgainAfter);
        RollOn();
    }

    private IEnumerable<Wait> Pay(OwedRewards prize, IslandRoll roll)
    {
        // The list has an entry here, because the activity gives a null prize when a cell pays
        // nothing.
        var (item, cell) = (prize.Items[0], board.PositionOf(roll.Dice.To));
        if (roll.Cell.rewardtype == FDiceMapRewardtData.OpensWindow)
        {
            yield return Award(prize, DicePrizes.BonusOf(roll.Cell.Reward, Activity.Record!.CoinRewardBet1, roll.Bet));
            RollOn();
            yield break;
        }
        yield return Wait.For(Deliver(prize, cell, item.Id == Activity.TokenId ? couponIcon : CoinIcon));
    }

    private IEnumerable<Wait> ShowLap(OwedRewards? prize)
    {
        if (prize != null)
        {
            yield return Wait.Seconds(LapPrizeAfter);
            AudioManager.PlaySound("diceLap");
            Flights.Announce(prize.Items[0], board.PositionOf(RingThrow.StartCell));
            prize.Settle();
        }
        ArrivalPulse.Play(TurnText.Node, lapReward.Node, 1.5f);
        // The record already holds the next target, but the sign changes only now. After the
        // one-lap target is met it reads 0/2, and after the four-lap one 0/1.
        UpdateQuan();
    }

    private IEnumerable<Wait> ShowPoints(IslandRoll roll)
    {
        // It comes before the points, as a roll that starts while they fly may take the coupons for a higher bet.
        while (IsBetToExplain && IsUnderWindow)
            yield return Wait.Frame;
        if (IsBetToExplain)
            yield return Guide(EGuideID.RollDiceDouble, betButton.Node);
        yield return Wait.Seconds(ChipAfter);
        // Resumes only when the strip reports that the points have landed, so the guide to the
        // player's row cannot come before them.
        yield return Wait.Callback(landed => strip.ShowPoints(board.PositionOf(roll.Dice.To), _ => landed()));

        yield return Wait.Seconds(PointsGuideAfter);
        // It would hide a roll that is under way, so it waits for a later one.
        if (!IsLocked && Activity.CheckOpen() && !IsUnderWindow && !howToPlay.Active && !Activity.League.HasEntered)
            Guide(EGuideID.RollDiceFristGetIntegral, strip.OwnRow.Node);
    }

    /// <summary>
    /// Goes on only while the button is held on and no guide is due or running. Otherwise it
    /// releases the button, and after a single press it does nothing.
    /// </summary>
    private void RollOn()
    {
        if (rollButton.keepRotate && !isHaveGuide && !NoviceGuideManager.Instance.IsRun)
            DiceRollClick();
        else if (rollButton.keepRotate)
            rollButton.Reset();
    }
}

/// <summary>The roll button, which rolls on by itself after a long press.</summary>
public sealed class UIRollDiceRankActivitySpinBtnLogic : HoldToSpinButton;
