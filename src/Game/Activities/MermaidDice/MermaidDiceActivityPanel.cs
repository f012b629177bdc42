/*
 * Turns taps on the dice board into rolls and plays back what the activity system has already
 * decided and saved. Opening runs Welcome, or End when CheckOpen is false; a tap on the dice runs
 * Play, which shows the throw, the swim, the prizes and then the due chests. These sequences go
 * through Run, which keeps the mask up for their length, and BtDice refuses taps while it is up.
 * Because the saved record moves first, the board can lag behind it until the animation catches
 * up.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>The mermaid's board: one floor of the deep at a time, under the bar of its chests.</summary>
public sealed partial class MermaidDiceActivityPanel : DiceGamePanel<MermaidDiceActivitySystem>
{
    private const float SecondsBeforePay = 0.5f;
    private const float DiveSeconds = 0.7f;

    private MermaidDiceActivityFloor CurChapterRoot = null!;
    private UiDiceEffect die = null!;
    private RollPrice price = null!;
    private Image water = null!;
    private Label depth = null!;
    private ParticleEmitter dive = null!;
    private Node mask = null!,
        howToPlay = null!;

    /// <summary>A move, a chest or a change of floor is being shown, and the board takes no taps.</summary>
    public bool isSwitchTween => mask.Active;

    /// <summary>
    /// The floor as drawn, which may trail the record: once floor 3's last chest is claimed the
    /// record says 4, while this stays 3 until InitCurFloor runs.
    /// </summary>
    public int ShownFloor => CurChapterRoot.Floor;

    private MermaidDiceActivityData Record => Activity.Record!;

    public override void OpenPanelOver() => Run(Activity.CheckOpen() ? Welcome() : End());

    public void BtDice()
    {
        if (isSwitchTween)
            return;
        // CheckOpen matters only when starfish run short, so a closed activity still lets the rest
        // be spent. At a price of 10, a player with 25 rolls twice, prizes aside, and the next tap
        // runs End.
        if (!Activity.IsHaveRed() && !Activity.CheckOpen())
            Run(End());
        else if (!Activity.IsHaveRed())
        {
            BtGift();
            // Read by CloseHowToPaly, which leaves the board only for a player who was sent to the
            // shop.
            Record.OutOfResources = true;
            Record.SetChange();
        }
        else if (Activity.Roll() is { } roll)
        {
            DebugEx.Log("点击骰子");
            foreach (var prize in roll.Prizes.Values)
                Guard(prize);
            // Roll has already taken the price and saved the new position, so closing the window
            // during Play does not undo the move.
            Run(Play(roll));
        }
    }

    public void BtGift() => OpenPanelMangr.OpenUIWindow(UiDiceShop.Template);

    public override void CloseUI() => CloseUIWindow();

    public override void HowToPlayClick() => howToPlay.Active = true;

    /// <summary>A player who has run out of starfish and has read how to get more is sent back to the map.</summary>
    public void CloseHowToPaly()
    {
        howToPlay.Active = false;
        if (!Record.OutOfResources || Activity.IsHaveRed())
            return;
        var now = NetTimeTool.Instance.GetUTCTimeStamp();
        // The stamps are in milliseconds and Time is in seconds. With Time at 3600, a gap of
        // 3,599,999 divides down to 3599 and is too short.
        if ((now - Record.OpenBlindBoxBuyTime) / 1000 >= Activity.Param.Time)
        {
            // Stored before the offer is looked up, so the interval restarts even when no offer is
            // found.
            Record.OpenBlindBoxBuyTime = now;
            var queue = WindowsTaskManager.Instance;
            if (GameActivityController.GetActivityInfo(UiDiceShop.OfferId) is { } offer)
                queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.pkUiDiceShop, offer));
        }
        Record.OutOfResources = false;
        Record.SetChange();
        CloseUI();
    }

    public void ConsumableDisplay() => price.Show(Activity.Tokens, Activity.Floor.dicenum);

    protected override void Show(object?[] param)
    {
        // Stays up until the routine started by OpenPanelOver ends, so the board takes no roll
        // while the window opens.
        mask.Active = true;
        howToPlay.Active = false;
        die.Node.Active = false;
        black.Active = false;
        // Floor clamps the saved number to 1..MaxFloor, so this also writes a corrected value
        // back: a stored 0 becomes 1.
        Record.curFloor = Record.curMaxFloor = Activity.Floor.id;
        TGATrackManager.TGATrackEvent(ETGAEvent.mermaid_show);
        // A tween left from a dive that was cut short would otherwise go on moving the board after
        // the reset below.
        CurChapterRoot.Node.KillTweens();
        CurChapterRoot.Node.AnchoredPosition = Vector2.Zero;
        InitCurFloor();
        this.Listen(ConsumableDisplay, EGameEvet.PurchaseProcessingResult);
    }

    /// <summary>Shows steps behind the mask.</summary>
    private void Run(IEnumerable<Wait> steps)
    {
        // One mask serves all sequences: if two overlapped, the first to finish would lower it
        // under the other. Start a second one only after checking isSwitchTween.
        mask.Active = true;
        StartRoutine(Masked());

        IEnumerable<Wait> Masked()
        {
            yield return Wait.For(steps);
            mask.Active = false;
        }
    }

    private void InitCurFloor()
    {
        var floor = Activity.Floor;
        water.Show($"Reef/Deep{MermaidDiceActivityFloor.LookOf(floor.id)}");
        depth.SetKey("MERMAID_DICE_DEPTH", floor.id, MermaidDiceActivitySystem.MaxFloor);
        CurChapterRoot.InitFloor(floor, Record.curWeight, Record.CoinRewardBet1);
        InitSlider();
        ConsumableDisplay();
    }

    private IEnumerable<Wait> Welcome()
    {
        if (Activity.TakePresentation())
            yield return Wait.For(FirstShowReward());
        yield return DailyGift(price.Icon, MermaidDiceActivitySystem.Source);
        ConsumableDisplay();
        // Chests are claimed at the end of Play, so a roll whose showing was interrupted can leave
        // some due until the next opening.
        yield return Wait.For(ClaimDueChests());
    }

    private IEnumerable<Wait> End()
    {
        // Chests already reached are claimed before the run is closed, and CloseRun waits for the
        // over panel's callback.
        yield return Wait.For(ClaimDueChests(isLeaving: true));
        TGATrackManager.TGATrackEvent(
            ETGAEvent.mermaid_finish,
            new() { ["mermaid_finish_get"] = PlayerItemManager.GetItemCount(Record.collectId) }
        );
        yield return Wait.Callback(read => OpenPanelMangr.OpenUIGeneralActivityOverPanel(Activity.ActivityId, read));
        CloseRun();
    }

    private IEnumerable<Wait> Play(MermaidRoll roll)
    {
        ConsumableDisplay();
        // Not awaited, so the board scrolls back to the fish while the die is thrown.
        CurChapterRoot.TrySceneMove(roll.From, seconds: 0.3f);
        yield return Wait.For(die.Init(roll.Steps));
        yield return Wait.For(CurChapterRoot.Swim(roll.From, roll.To));
        yield return Wait.Seconds(SecondsBeforePay);
        // ToList starts all flights at once and only once; the lazy query would start them anew
        // each time it was read. Without prizes the list is empty and the wait below ends
        // immediately.
        var flights = roll.Prizes.Select(prize => StartRoutine(Collect(prize.Key, prize.Value))).ToList();
        yield return Wait.Until(() => flights.TrueForAll(flight => flight.IsOver));
        // Started here and awaited after the slider, so both move together and the chests wait for
        // both.
        var scroll = CurChapterRoot.TrySceneMove(roll.To);
        yield return RefreshSlider(istween: true);
        yield return scroll;
        yield return Wait.For(ClaimDueChests());
    }

    private IEnumerable<Wait> Collect(int position, OwedRewards prize)
    {
        var cell = CurChapterRoot.CellAt(position)!;
        var target = cell.fMermaidMapData.IsForDieCounter ? price.Icon : CoinIcon;
        cell.Node.SetParent(Flights.Node);
        yield return cell.FlyTo(target.Position).Ended();
        // Settled on landing, before the counter is redrawn below.
        prize.Settle();
        ArrivalPulse.Play(target, target, 1);
        ConsumableDisplay();
    }

    /// <summary>The old floor rises out of view, and the one that the record has reached comes up from below.</summary>
    private IEnumerable<Wait> SwitchingChapters()
    {
        var (floor, height) = (CurChapterRoot.Node, Node.Size.Y);
        AudioManager.PlaySound("mermaidDive");
        dive.Play();
        yield return floor.MoveAnchoredTo(new Vector2(0, height), DiveSeconds).Eased(Ease.InQuad).Ended();
        // Must come before InitCurFloor, while ShownFloor still names the floor being left.
        ClearWaters();
        InitCurFloor();
        // Moved while out of sight: with a height of 1000, the board leaves at 1000 and comes back
        // in from -1000.
        floor.AnchoredPosition = new Vector2(0, -height);
        yield return floor.MoveAnchoredTo(Vector2.Zero, DiveSeconds).Ended();
        if (Activity.TakePresentation())
            yield return Wait.For(FirstShowReward());
    }

    /// <summary>Lets the water of the floor that is left fade from over the next one's.</summary>
    private void ClearWaters()
    {
        var upper = Kit.Scenery($"Reef/Deep{MermaidDiceActivityFloor.LookOf(ShownFloor)}");
        Node.AddChildren(upper);
        upper.SetLayerDeep(Node.Layer);
        // Directly above the new water, so it covers that but not the siblings drawn after it.
        upper.SiblingIndex = water.Node.SiblingIndex + 1;
        upper.Require<Image>().FadeTo(0, DiveSeconds).OnComplete(upper.Destroy);
    }
}
