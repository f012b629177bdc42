/*
 * Plays the dice game on screen. Show resets the view, settles a prize left on the last cell and,
 * while the activity is open, starts Welcome, which lifts the mask when it is done. BtDice asks
 * the activity for a roll, whose outcome is already in the record, and Play then acts it out under
 * the mask. Ordinary prizes fly in through Collect while the board goes on, and UpdateStarfishData
 * redraws the counts. The mask is the shared lock between these routines, and _curAnchorIndex
 * holds the cell that is shown.
 */
namespace Veltrane.Game.Activities.StarfishDice;

/// <summary>The reef trail: a fish swims up a long track, one roll at a time, and the view follows it.</summary>
public sealed partial class UiDicePanel : DiceGamePanel<DiceActivitySystem>
{
    private const float FirstVisitAfter = 0.3f;
    private const float ScrollSeconds = 1;
    /// <summary>
    /// How far below the top the view must be before the prize hint in the corner appears.
    /// </summary>
    private const float PrizeOutOfView = 100;
    private const int RollsBeforeRules = 2;
    private const int StarfishPerCheat = 5;

    /// <summary>
    /// In track order, with cell 1 at index 0.
    /// </summary>
    private readonly List<UiDiceRewardItem> _diceRewards = [];
    private Node objHow = null!,
        mask = null!,
        maxRewardTips = null!,
        invitation = null!,
        maxRewardGuidRoot = null!,
        useDiceGuidRoot = null!,
        collectionPos = null!;
    private Label txtDiceCount = null!,
        maxRewardText = null!,
        summitText = null!;
    private ClipPlayer diceAni = null!;
    private ScrollView scrollRect = null!;
    private SwimmingToken fish = null!;
    private ProgressBar starfishSlider = null!;
    private UiDiceEffect die = null!;
    /// <summary>
    /// The state whose clip was last started. Non matches neither real state, so setting it forces
    /// the next ChangeDiceState to play a clip.
    /// </summary>
    private EDiceState _diceState;
    /// <summary>
    /// The cell where the fish is drawn, which can differ from the record: after a roll to the last
    /// cell the record is already at 0 while the fish still swims.
    /// </summary>
    private int _curAnchorIndex;

    /// <summary>What the die button shows.</summary>
    public enum EDiceState
    {
        Non,

        /// <summary>No die is left, so the button asks for starfish.</summary>
        Starfish,
        Dice,
    }

    /// <summary>Something moves, and the board takes no taps.</summary>
    public bool IsMasked => mask.Active;

    private DiceActivityData Record => Activity.Record!;

    /// <summary>How far the view is below the top of the track.</summary>
    private float View
    {
        get => scrollRect.Content.AnchoredPosition.Y;
        set => scrollRect.Content.AnchoredPosition = new Vector2(0, value);
    }

    /// <summary>
    /// Does nothing while the activity is open. After that, leftover dice or starfish lead to
    /// CloseRun, and an empty balance only to the notice.
    /// </summary>
    public override void OpenPanelOver()
    {
        if (Activity.CheckOpen())
            return;
        if (Record.IsHaveNoGetAward())
            CloseRun();
        else
            SayOver();
    }

    public void BtDice()
    {
        if (IsMasked)
            return;
        // The roll is decided and its prize owed before any animation begins, so Play must not
        // change the record's position. CheckOpen is asked only when there is no roll, so it does
        // not hold back dice that are left.
        if (Activity.Roll() is { } roll)
        {
            Guard(roll.Prize);
            StartRoutine(Play(roll));
        }
        // A prize that is still in the air may bring another die.
        else if (!Activity.CheckOpen() && Flights.Node.Children.Count == 0)
            SayOver();
    }

    public void BtGift() => OpenPanelMangr.OpenUIWindow(UiDiceShop.Template);

    public override void CloseUI() => CloseUIWindow();

    public override void HowToPlayClick() => objHow.Active = true;

    public void BtHowClose() => objHow.Active = false;

    /// <summary>
    /// Turns full tens of starfish into dice, and redraws both counts. After some rolls the rules open, but not over a die
    /// that rolls.
    /// </summary>
    public void UpdateStarfishData()
    {
        DiceActivitySystem.ConvertStarfish();
        starfishSlider.Show(DiceActivityData.CollectionItem, DiceActivitySystem.StarfishPerDie);
        ChangeDiceState();
        // The rules open once in a run, from the second roll on. While the mask is up the flag
        // stays unset, so a later call can still open them.
        if (Record.IsShowHow || IsMasked || Record.UseDiceCount < RollsBeforeRules)
            return;
        Record.IsShowHow = objHow.Active = true;
        Record.SetChange();
    }

    protected override void Show(object?[] param)
    {
        // The order matters in this method. The mask goes up before UpdateStarfishData so that the
        // rules cannot open during setup, and GetMaxReward runs before PlaceFish because it may
        // send the record back to the start.
        _diceState = EDiceState.Non;
        mask.Active = true;
        objHow.Active = false;
        die.Node.Active = false;
        foreach (var (index, cell) in _diceRewards.Index())
            cell.Init(index + 1);
        maxRewardText.Text = summitText.Text = Kit.Grouped(DiceMapC.GetDataList()[^1].rewardNumber);
        var overdue = Activity.GetMaxReward();
        Guard(overdue);
        UpdateStarfishData();
        this.Listen(UpdateStarfishData, EGameEvet.PurchaseProcessingResult);
        PlaceFish(Record.PosIndex);
        // A scroll still running from before would overwrite the position set on the next line.
        Tween.KillAll(scrollRect);
        View = ViewOf(_curAnchorIndex);
        TgaDotingMapShow();
        if (Activity.CheckOpen())
            StartRoutine(Welcome(overdue));
        else
            overdue?.Settle();
    }

    protected override void OnUpdate()
    {
        maxRewardTips.Active = View > PrizeOutOfView;
        invitation.Active = Activity.CheckOpen();
        if (GameSetting.Instance.IsEnableGmMode && Keyboard.Typed != "")
            Cheat(char.ToUpperInvariant(Keyboard.Typed[0]));
    }

    private static bool IsDue(EGuideID guide) => !NoviceGuideManager.Instance.CheckGuideIdFinish(guide);

    /// <summary>A guide for which the home queue leaves no room is not kept for later.</summary>
    private static bool Admit(EGuideID guide)
    {
        // When TackGuide refuses, the guide is marked as completed, and the closing check then
        // decides whether to show it.
        var guides = NoviceGuideManager.Instance;
        if (!guides.TackGuide())
            guides.CompleteGuid(guide);
        return IsDue(guide);
    }

    /// <summary>
    /// Runs under the mask until the fixed sequence is over: the overdue prize, the guide to the
    /// big prize, then the daily gift.
    /// </summary>
    private IEnumerable<Wait> Welcome(OwedRewards? overdue)
    {
        yield return Wait.Seconds(FirstVisitAfter);
        if (overdue != null)
            yield return Award(overdue);
        // Read before Admit and Guide, which can finish the guides and so hide that this was a
        // first visit.
        var isFirstVisit = IsDue(EGuideID.DiceMaxReward) || IsDue(EGuideID.DiceUse);
        if (Admit(EGuideID.DiceMaxReward))
        {
            yield return ScrollTo(0);
            yield return Guide(EGuideID.DiceMaxReward, maxRewardGuidRoot);
            // The guide took the view to the top, so it is brought back to the fish.
            yield return ScrollTo(ViewOf(_curAnchorIndex));
        }
        if (isFirstVisit)
            TGATrackManager.TGATrackEvent(ETGAEvent.function_guide, new() { ["guide_type"] = "lucky_mermaid" });
        yield return DailyGift(useDiceGuidRoot, Item_position.other);
        // Redraws the die count after the daily gift, before the board is released.
        ChangeDiceState();
        // The mask must be down before the next guide, which points at the die button, since
        // BtDice ignores taps under it.
        mask.Active = false;
        if (Admit(EGuideID.DiceUse))
            Guide(EGuideID.DiceUse, useDiceGuidRoot);
    }

    private IEnumerable<Wait> Play(StarfishRoll roll)
    {
        mask.Active = true;
        ChangeDiceState();
        // Not waited for, so the view returns to the fish while the die rolls.
        ScrollTo(ViewOf(roll.From), seconds: 0.3f);
        yield return Wait.For(die.Init(roll.Steps));
        yield return Wait.For(fish.Swim(Poss, roll.From, roll.To));
        _curAnchorIndex = roll.To;
        // The big prize is awarded in full under the mask, and only then does the fish return to
        // the start. Other prizes run in their own routine, so the next roll need not wait for
        // them.
        if (roll.To == StarfishTrack.LastCell)
        {
            yield return Award(roll.Prize!);
            PlaceFish(0);
        }
        else if (roll.Prize != null)
            StartRoutine(Collect(roll.Prize, _diceRewards[roll.To - 1]));
        yield return ScrollTo(ViewOf(_curAnchorIndex));
        mask.Active = false;
        // With a prize on an ordinary cell Collect redraws the counts on arrival. An empty cell
        // starts no such routine, so it is done here.
        if (roll.Prize == null)
            UpdateStarfishData();
    }

    private IEnumerable<Wait> Collect(OwedRewards prize, UiDiceRewardItem cell)
    {
        // Starfish fly to the collection bar, and every other kind of prize to the coin icon.
        var isStarfish = cell.DiceMapItemData!.rewardType == (int)EDiceRewardType.Collection;
        yield return Wait.For(Deliver(prize, cell.Node.Position, isStarfish ? collectionPos : CoinIcon));
        // Comes after the flight, so the bar moves, and a full ten becomes a die, only once the
        // prize has landed.
        UpdateStarfishData();
    }

    private void PlaceFish(int cell) => fish.Place(Poss, _curAnchorIndex = cell);

    /// <summary>The view that has a cell where the start is at first.</summary>
    private float ViewOf(int cell) => Math.Max(scrollRect.Travel.Y - (Poss[cell].Y - Poss[0].Y), 0);

    /// <summary>
    /// Stops the player's own scrolling and any earlier tween first, as they would compete for
    /// View. A distance under one unit costs a single frame. The caller may wait for the result or
    /// let it run.
    /// </summary>
    private Wait ScrollTo(float view, float seconds = ScrollSeconds)
    {
        scrollRect.StopMovement();
        Tween.KillAll(scrollRect);
        return Math.Abs(view - View) < 1
            ? Wait.Frame
            : Tween.To(() => View, value => View = value, view, seconds, scrollRect).Eased(Ease.InOutSine).Ended();
    }

    private void ChangeDiceState()
    {
        txtDiceCount.Text = $"X{Kit.Grouped(Activity.Tokens)}";
        // The clip is started only when the state changes, because restarting it on each redraw
        // would keep the hint from reaching its fifth second.
        var state = Activity.Tokens < 1 ? EDiceState.Starfish : EDiceState.Dice;
        if (state != _diceState)
            diceAni.Play($"{_diceState = state}");
    }

    private void Cheat(char key)
    {
        // S gives half a die's worth of starfish and D a whole die. C starts the run over and
        // forgets both guides, so that Show plays the first visit again.
        switch (key)
        {
            case 'S':
                DiceActivityData.CollectionItem += StarfishPerCheat;
                UpdateStarfishData();
                break;
            case 'D':
                DiceActivityData.DiceCount++;
                UpdateStarfishData();
                break;
            case 'C' when !IsMasked:
                Record.RestData();
                PlayerGuideDataEntity.Current.ClearDataByID((int)EGuideID.DiceMaxReward);
                PlayerGuideDataEntity.Current.ClearDataByID((int)EGuideID.DiceUse);
                Show([]);
                break;
        }
    }

    /// <summary>
    /// Called late in Show, so it reports the position after an overdue prize and the starfish left
    /// after conversion.
    /// </summary>
    private void TgaDotingMapShow()
    {
        var id = Activity.ActivityId;
        TGATrackManager.TGATrackEvent(
            $"dice_map_show_{id}",
            new()
            {
                [$"dice_number_{id}"] = Activity.Tokens,
                [$"starfish_number_{id}"] = DiceActivityData.CollectionItem,
                [$"dice_position_{id}"] = Record.PosIndex,
            }
        );
        GameDotting.SetAfDotting($"dice_map_show_{id}");
        ReportPlayed();
    }
}
