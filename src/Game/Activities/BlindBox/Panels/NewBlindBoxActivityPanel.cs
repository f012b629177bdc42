/*
 * Opens the shop on the highest unlocked floor and lets one show at a time run in it. Buttons that
 * start a show go through Perform, which drops the request while IsLocked holds. Inside a running
 * show, further steps are chained with Wait.For, since Perform would refuse them. ShowFloor keeps
 * the record's curFloor, the cabinet in view and the arrows in agreement, so a change of floor has
 * to pass through it.
 */
using Veltrane.Game.Activities.Offers;
using static Veltrane.Game.Activities.BlindBox.BlindBoxActivitySystem;

namespace Veltrane.Game.Activities.BlindBox;

/// <summary>The toy shop: a cabinet for each floor's dolls, and the counter on which boxes are opened.</summary>
public sealed partial class NewBlindBoxActivityPanel : ActivityPanel<BlindBoxActivitySystem>
{
    private const float WelcomePause = 1;
    private const float SlideSeconds = 0.7f;
    private const float LockTipSeconds = 1;

    /// <summary>
    /// Read once in Show and not again, so an activity that ends while the panel is open does not
    /// lock it.
    /// </summary>
    private bool activityEnd;
    private Routine? show;

    /// <summary>The buttons are refused: a show is under way, or the run is over.</summary>
    public bool IsLocked => activityEnd || show is { IsOver: false };

    public BlindBoxActivityFloor CurChapterRoot => shown;

    private BlindBoxActivityData Record => Activity.Record!;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    public void BoxClickBtn() => Perform(OpenOnTopFloor());

    /// <summary>
    /// On floor 1 this asks for floor 1 again, and SwitchChapter then ends at once.
    /// </summary>
    public void LeftClick() => Perform(SwitchChapter(Math.Max(Record.curFloor - 1, 1)));

    public void RightClick() => Perform(SwitchChapter(Math.Min(Record.curFloor + 1, Record.curMaxFloor)));

    public void RightClickLock()
    {
        // A tap while the tip is up is ignored, so it does not prolong the tip.
        if (Tips.Active)
            return;
        Tips.Active = true;
        Tips.GetOrAdd<GameObjectAutoHide>().SetDelay(LockTipSeconds);
    }

    public void OpenHowToPlay() => HowToPlayPanel.Active = true;

    /// <summary>When a lack of keys brought the rules up, the shop closes with them and the offer may follow.</summary>
    public void CloseHowToPlay()
    {
        HowToPlayPanel.Active = false;
        // The flag is set only when a box could not be opened for lack of keys. Rules opened with
        // the help button leave the shop open.
        if (!Player.OutOfResources)
            return;
        Player.OutOfResources = false;
        // Asked again because the activity may have ended while the rules were up.
        if (Activity.CheckOpen())
            QueueKeyOffer();
        CloseBtn();
    }

    public void GameActivityEntranceBtn()
    {
        if (!IsLocked)
            GameActivityController.AddActivityModelBuyBtn(Activity.ActivityId, isOpenPanel: true, isTop: false);
    }

    public void CloseBtn()
    {
        if (!IsLocked)
            CloseUIWindow(isAnimator: false);
    }

    /// <summary>
    /// A show ends without notifying the panel, so the button's state is read anew on each update.
    /// </summary>
    protected override void OnUpdate() => openButton.Interactable = !IsLocked;

    protected override void Show(object?[] param)
    {
        (activityEnd, show, Player.OutOfResources) = (!Activity.CheckOpen(), null, false);
        TGATrackManager.TGATrackEvent(ETGAEvent.giftbox_show);
        InitialInterface();
        this.Listen(PlayerItemManager.GetItemGameEvent(Activity.TokenId), ConsumableDisplay);
        if (!activityEnd)
        {
            Perform(Welcome());
            return;
        }
        TGATrackManager.AddKeyEvent("giftbox_finish", "giftbox_finish_get", Activity.Tokens);
        SayOver();
    }

    /// <summary>A player who is in the shop when the time runs out may go on spending keys.</summary>
    protected override void OnTimeUp() { }

    protected override string Describe(TimeSpan left) => TolvikTools.Format(left);

    private static IEnumerable<Wait> Guide(EGuideID guide, Node target, params object?[] textParams)
    {
        // A null result means that no guide started, and the show goes on without waiting.
        var started = NoviceGuideManager
            .Instance.OpenNoviceGuideView(guide)
            .OnBeforeStepStart(_ => new() { GaoLiangGameObject = target, InfoParams = textParams });
        if (started != null)
            yield return Wait.Until(() => !NoviceGuideManager.Instance.IsRun);
    }

    /// <summary>
    /// An iterator's body does not run until it is stepped through, so a refused show has drawn no
    /// box and changed no floor.
    /// </summary>
    private void Perform(IEnumerable<Wait> steps)
    {
        if (!IsLocked)
            show = StartRoutine(steps);
    }

    private void InitialInterface()
    {
        HowToPlayPanel.Active = Tips.Active = spare.Node.Active = false;
        shown.Node.AnchoredPosition = Vector2.Zero;
        Orign.Reset();
        ShowFloor(Record.curMaxFloor);
        Activity.ReportFloor();
    }

    private void ShowFloor(int floor)
    {
        Record.curFloor = floor;
        Record.SetChange();
        shown.InitFloor(floor, Activity);
        // With curMaxFloor 2, floor 1 shows the right arrow. Floor 2 shows the left arrow and the
        // lock, or no lock if it is the last floor.
        LeftArrow.Active = floor > 1;
        RightArrow.Active = floor < Record.curMaxFloor;
        RightLock.Active = floor >= Record.curMaxFloor && floor < Floors;
        ConsumableDisplay();
    }

    private void ConsumableDisplay()
    {
        var (keys, price) = (Activity.Tokens, Activity.OpenSeries.toyNum);
        (suipianCount.Text, suipianCount1.Text) = (Kit.Grouped(keys), $"/{price}");
        // With a price of 10, 3 keys show red and 10 show green. The button pulses from the first
        // key on, even when the price is out of reach.
        suipianCount.Color = keys < price ? TooFewKeys : EnoughKeys;
        blindboxBtn1.Play(keys > 0 ? "Idle" : "Stop");
    }

    private IEnumerable<Wait> Welcome()
    {
        yield return Wait.Seconds(WelcomePause);
        yield return Wait.For(ShowOffNewFloor());
        yield return Wait.Callback(given =>
            Activity.ActivityDailyReward(blindboxBtnClick, Activity.TokenId, given, Item_position.blindbox)
        );

        // Not waited for, unlike in Guide: the routine ends here, which unlocks the very button
        // that the guide highlights.
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.OpenBlindBoxGuide)
            .OnBeforeStepStart(_ => new() { GaoLiangGameObject = blindboxBtnClick });
    }

    private IEnumerable<Wait> ShowOffNewFloor()
    {
        if (Record.isFly.Contains(Record.curFloor))
            yield break;
        // Noted before the animation, so a floor whose show is cut short does not repeat it.
        Record.isFly.Add(Record.curFloor);
        Record.SetChange();
        yield return shown.IconFly();
    }

    private IEnumerable<Wait> SwitchChapter(int chapterId)
    {
        if (chapterId == Record.curFloor)
            yield break;
        // Worked out before ShowFloor overwrites curFloor. Going from floor 1 to 2 on a panel 1280
        // wide gives 1280: the new cabinet enters from the right and the old one leaves to -1280.
        var offset = new Vector2(Math.Sign(chapterId - Record.curFloor) * Node.Size.X, 0);
        (shown, spare) = (spare, shown);
        // Fills whichever cabinet is in shown, so the swap has to come first or the floor being
        // left would be redrawn.
        ShowFloor(chapterId);
        shown.Node.AnchoredPosition = offset;
        spare.Node.MoveAnchoredTo(-offset, SlideSeconds);
        yield return shown.Node.MoveAnchoredTo(Vector2.Zero, SlideSeconds).Ended();
        spare.Node.Active = false;
        yield return Wait.For(ShowOffNewFloor());
    }

    private void QueueKeyOffer()
    {
        var now = NetTimeTool.Instance.GetUTCTimeStamp();
        // Param.Time is in seconds and the stamps are in milliseconds: a Time of 3600 holds back
        // the next offer for 3,600,000.
        if (now - Player.OpenBlindBoxBuyTime < Activity.Param.Time * TimeSpan.MillisecondsPerSecond)
            return;
        // Stored before the offer is looked up, so the pause starts even when none is found.
        Player.OpenBlindBoxBuyTime = now;
        if (GameActivityController.GetActivityInfo(Activity.FGameActivityData.activityBuyId) is not { } offer)
            return;
        var queue = WindowsTaskManager.Instance;
        queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.BlindBoxCollectBuyPanel, offer));
        TGATrackManager.AddKeyEvent("giftbox_Shopshow", "giftbox_Shopshow_type", 2);
    }
}
