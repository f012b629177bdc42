/*
 * Runs the board panel: it answers the buttons, keeps the display in step with the activity's
 * record and decides what a player without enough dice sees. Show prepares the panel with the
 * board locked, and OpenPanelOver then runs either Welcome or OpenEndTip. Longer sequences go
 * through Run, which holds canOperation false until they end, and the button handlers check that
 * flag before they act. Rolls are decided and saved by the activity system before Play shows them.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The harbour town's board. After the activity's id it may be told a <see cref="SocialDiceOpening"/>.</summary>
public sealed partial class SocialDiceActicityPanel : DiceGamePanel<SocialDiceActivitySystem>
{
    private const float EndAfter = 0.75f;
    private const float BannerPace = 0.5f,
        BannerStay = 1.5f;

    private RingBoard board = null!;
    private RollPrice price = null!;
    private BetButton betButton = null!;
    private BetBanner banner = null!;
    private UISlotMachinePaoMaDeng BigRewardDeng = null!;
    private VaultOwnerCard vaultOwner = null!;
    private Node howToPlay = null!,
        end = null!;

    /// <summary>No roll or reward is being shown.</summary>
    public bool canOperation { get; private set; }

    /// <summary>
    /// Assumes that the activity has a record; without one, the first member read throws.
    /// </summary>
    private SocialDiceActivityData Record => Activity.Record!;

    /// <summary>
    /// Cost is the price of a roll at the present bet, so a change of bet can change the answer.
    /// </summary>
    private bool IsShort => Activity.Tokens < Activity.Cost;

    /// <summary>
    /// Show leaves the board locked, and the unlocking at the end of Run is what first lets the
    /// player act.
    /// </summary>
    public override void OpenPanelOver() => Run(Activity.CheckOpen() ? Welcome() : OpenEndTip());

    public void DiceRollClick()
    {
        if (!canOperation)
            return;
        // CheckOpen is asked only when the dice have run out; with enough of them the press goes
        // on to Roll.
        if (IsShort && !Activity.CheckOpen())
            Run(OpenEndTip());
        else if (IsShort)
            TimeIntervalTrigger(isclose: true);
        else if (Activity.Roll() is { } roll)
        {
            // Comes before the animation because the prize is already decided. A roll that returns
            // null starts nothing and leaves the board unlocked.
            Guard(roll.Prize);
            Run(Play(roll));
        }
    }

    public void Doublelick()
    {
        // The banner of the last change must be gone first, so presses cannot pile up
        // announcements.
        if (!canOperation || banner.TipShow)
            return;
        Activity.DoubleNum = betButton.Press(
            Activity.DoubleNum,
            Activity.Tokens,
            Activity.Param.DiceCost,
            ShowDoubleTips
        );
        RefershDoubleUI();
    }

    /// <summary>The offer button.</summary>
    public void GameActivityEntranceBtn()
    {
        if (canOperation)
            ShowOffer(isAsked: true);
    }

    /// <summary>
    /// Assigns the flag instead of testing it, so a press on a locked board hides the sheet.
    /// </summary>
    public override void HowToPlayClick() => howToPlay.Active = canOperation;

    public void HowToPlayClose()
    {
        howToPlay.Active = false;
        // The flag separates rules that were shown for want of dice from rules that the player
        // opened, which simply close.
        if (!Record.OutOfResources)
            return;
        Record.OutOfResources = false;
        Record.SetChange();
        // A game that was closed over these rules may have earned dice since.
        if (IsShort)
            WindowsTaskManager.Instance.LeaveFor(this, MapPanel.Play);
    }

    public override void CloseUI()
    {
        if (canOperation)
            CloseUIWindow();
    }

    /// <summary>The button of the end screen.</summary>
    public void Conversion()
    {
        // Sent before CloseRun, so it reports the tokens and the level as they stand on the end
        // screen.
        TGATrackManager.TGATrackEvent(
            ETGAEvent.socialdice_finish,
            new() { ["socialdice_finish_get"] = Activity.Tokens, ["socialdice_finish_level"] = Record.levelAll }
        );
        (end.Active, canOperation) = (false, false);
        CloseRun();
    }

    public void RefreshConsume() => price.Show(Activity.Tokens, Activity.Cost);

    protected override void Show(object?[] param)
    {
        // The second argument is optional, and a missing or null one counts as the entrance.
        var openType = param.ElementAtOrDefault(1) ?? (int)SocialDiceOpening.Entrance;
        TGATrackManager.TGATrackEvent(ETGAEvent.socialdice_show, new() { ["socialdice_show_type"] = openType });
        // Must come before ResetRefersh, which writes the price and the cell amounts for this bet.
        Activity.DoubleNum = 1;
        canOperation = howToPlay.Active = end.Active = gift.Node.Active = openedBox.Active = false;
        // A vault has to be in the record before RefershValutTips shows its owner, so one is drawn
        // if the id or the coins are zero or VaultRaid finds none.
        if (Record.curVaultId == 0 || Record.ValutCoin == 0 || !VaultRaid.HasVault(Record))
            VaultRaid.DrawVault(Record);
        ResetRefersh();
        RefershValutTips();
        BigRewardDeng.ChangeState(UISlotMachinePaoMaDeng.State.Shan4);
        this.Listen(EGameEvet.UpdateVaultHeadImage, RefershValutTips);
        this.Listen(EGameEvet.SocialCouponReflash, RefreshConsume);
        this.Listen(EGameEvet.CloseInternalPurchase, CloseInternalPurchase);
    }

    /// <summary>
    /// Repeats the lock on the buttons each update, so no sequence has to switch them itself.
    /// </summary>
    protected override void OnUpdate() =>
        (CloseButton.Interactable, betButton.Interactable) = (canOperation, canOperation && !banner.TipShow);

    /// <summary>Shows steps with the board locked.</summary>
    private void Run(IEnumerable<Wait> steps)
    {
        // Locks at once, before the routine starts, so a second press cannot begin another
        // sequence.
        canOperation = false;
        StartRoutine(Locked());

        IEnumerable<Wait> Locked()
        {
            yield return Wait.For(steps);
            // Runs after the steps because they may have changed the tokens. The display is
            // refreshed next, and only then is the board unlocked.
            Activity.DoubleNum = BetBanner.CoveredBet(Activity.DoubleNum, Activity.Tokens, Activity.Param.DiceCost);
            RefershDoubleUI();
            canOperation = true;
        }
    }

    private IEnumerable<Wait> Welcome()
    {
        yield return DailyGift(price.Icon, Item_position.other);
        // Any of the three means that an earlier landing is still owed, and it is paid instead of
        // checking for an offer.
        var hasUnfinished = Record.UnclaimedSlotMachines || Record.UnclaimedVault || Record.getSuiPian > 0;
        if (hasUnfinished)
            yield return Wait.For(FinishLanding());
        else
            TimeIntervalTrigger(isclose: false);
    }

    /// <summary>A landing that was cut off is still paid after the end, before the dice are exchanged.</summary>
    private IEnumerable<Wait> OpenEndTip()
    {
        yield return Wait.Seconds(EndAfter);
        yield return Wait.For(FinishLanding());
        end.Active = true;
    }

    /// <summary>
    /// Redraws everything from the record, both on opening and after the top box has sent the token
    /// and the bar back to their start.
    /// </summary>
    private void ResetRefersh()
    {
        board.Place(Activity.CurPoint);
        RefershDoubleUI();
        ReShowProgressBar();
        ShowTopBox();
    }

    private void RefershValutTips() => vaultOwner.Show(Record);

    /// <summary>
    /// Bets above one build their text key from the number, so 5 needs a text named
    /// SOCIAL_DICE_BET5.
    /// </summary>
    private void ShowDoubleTips(int doubleNum) =>
        banner.Show(doubleNum == 1 ? "DICEMAP_WIN1" : $"SOCIAL_DICE_BET{doubleNum}", BannerPace, BannerStay);

    private void RefershDoubleUI()
    {
        RefreshConsume();
        betButton.Show(Activity.DoubleNum);
        // Item amounts depend on the bet, so the cells are redrawn with it. Other cells get an
        // empty count, and a row without an icon gets null.
        foreach (var row in SocialDiceMapRewardC.GetDataList())
        {
            var count = row.rewardType == (int)SocialCell.Item ? $"{Activity.RewardOf(row).Num}" : "";
            board.ShowCell(row.id, SlabOf(row), row.icon == "" ? null : $"{Atlas}/{row.icon}", count);
        }
    }

    /// <summary>A player without the dice for a roll is shown the offer, or the rules, or the way to a level.</summary>
    /// <param name="isclose">Whether it may come to the last.</param>
    private void TimeIntervalTrigger(bool isclose)
    {
        if (!IsShort)
            return;
        var now = NetTimeTool.Instance.GetUTCTimeStamp();
        // Whole seconds are compared. With a Time of 60, a gap of 59,999 counts as 59 and gives
        // the rules, while 60,000 gives the offer. A cleared stamp of 0 lies so far back that the
        // offer comes first.
        if ((now - Record.OpenBlindBoxBuyTime) / 1000 < Activity.Param.Time)
        {
            ExplainOrLeave(isclose);
            return;
        }
        Record.OpenBlindBoxBuyTime = now;
        Record.SetChange();
        ShowOffer(isAsked: false);
    }

    private void ExplainOrLeave(bool mayLeave)
    {
        // The count is saved in the record. With a limit of 2, the first two calls show the rules,
        // and later ones leave for the map if they may.
        if (Record.OpenHowtoPlayCount < Activity.Param.OpenHowToPlayCount)
        {
            Record.OpenHowtoPlayCount++;
            Record.OutOfResources = howToPlay.Active = true;
            Record.SetChange();
        }
        else if (mayLeave)
            WindowsTaskManager.Instance.LeaveFor(this, MapPanel.Play);
    }

    private void ShowOffer(bool isAsked)
    {
        // The same number picks the offer's trigger and labels the event: 1 for a press, 2 for an
        // offer that came by itself.
        var type = isAsked ? 1 : 2;
        OpenPanelMangr.OpenActivityOffer(
            Activity.ActivityId,
            $"socialdice_inappbuy_type_{type}",
            reportsClose: isAsked
        );
        TGATrackManager.TGATrackEvent(ETGAEvent.socialdice_inapp, new() { ["socialdice_inapp_type"] = type });
    }

    private void CloseInternalPurchase(object? sender, EventArgs? args)
    {
        // Closing another activity's offer raises the same event, so the id is compared. A player
        // who now has enough dice stays on the board.
        var isOurs = args is EventInt offer && offer.Value == GameActivityC.GetBuyActivityId(Activity.ActivityId);
        if (isOurs && IsShort && Activity.CheckOpen())
            ExplainOrLeave(mayLeave: true);
    }
}
