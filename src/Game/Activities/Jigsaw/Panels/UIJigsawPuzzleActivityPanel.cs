/*
 * Runs the jigsaw panel from its opening to the end of the run. Show resets the view, selects the
 * newest floor and starts Welcome; after that, taps on cells and tabs start further shows. Perform
 * wraps each show and holds IsShowing for its whole length, while IsPlayTween covers just the
 * first part of Uncover. Rules is made anew from Record and Floor at each use, so Floor must be
 * set before anything is redrawn.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>
/// The jigsaws on their easel. A cell is paid for and opened at its tap; what follows is one show at a time, during which
/// tabs take no taps. A cell that is tapped while another is being opened comes next.
/// </summary>
public sealed partial class UIJigsawPuzzleActivityPanel : ActivityPanel<NewJigsawPuzzleActivitySystem>
{
    private const float FlySpeed = 14;
    private const float nTime = 0.15f;
    private const float FillSeconds = 0.5f;
    private const float SlideSeconds = 0.7f;
    private const float LockedTipSeconds = 1;
    private const int FragmentsStep = 10520;

    /// <summary>A cell is being opened, which also holds the close, help and shop buttons.</summary>
    private bool IsPlayTween;

    /// <summary>
    /// Holds one tap: a later one replaces it, and SelectFloor drops it, since the id was meant for
    /// the floor before.
    /// </summary>
    private int? nextCell;

    public bool IsShowing { get; private set; }

    /// <summary>The floor on screen.</summary>
    public int Floor { get; private set; }

    protected override bool IsBusy => IsShowing;

    private NewJigsawPuzzleActivityData Record => Activity.Record!;

    private JigsawFloor Rules => new(Record, Floor);

    public void Exchange(int id)
    {
        // Only taps made while a cell is being opened are remembered. During slides, gifts and
        // chests IsPlayTween is false, so a tap is dropped by the IsShowing test below.
        if (IsPlayTween)
            nextCell = id;
        if (IsShowing || !Activity.CheckOpen() || !Rules.CanOpen(id))
            return;
        // When TryOpen refuses, the help page opens instead, and closing it may lead on to the
        // offer.
        if (Activity.TryOpen(Rules, id))
            Perform(Uncover(CurChapterRoot.Items[id]));
        else
            HowToPlayClick();
    }

    public void BtnYeQian(int floor)
    {
        if (IsShowing || floor == Floor)
            return;
        if (floor <= Record.curMaxFloor)
            Perform(SlideTo(floor));
        else if (!lockedTip.Active || lockedTip.Position != tabs[floor - 1].Node.Position)
        {
            (lockedTip.Active, lockedTip.Position) = (true, tabs[floor - 1].Node.Position);
            lockedTip.GetOrAdd<GameObjectAutoHide>().SetDelay(LockedTipSeconds);
        }
    }

    public void HowToPlayClick() => helpPage.Active = !IsPlayTween;

    /// <summary>A player who has run out of fragments is led back to the map, now and then by way of the offer.</summary>
    public void HowToPlayClose()
    {
        helpPage.Active = false;
        if (!Record.OutOfResources)
            return;
        var now = NetTimeTool.Instance.GetUTCTimeStamp();
        // The gap is divided by 1000 before the comparison: with a Time of 60, a gap of 59000
        // queues nothing and one of 60000 queues the offer.
        if ((now - Record.OpenBlindBoxBuyTime) / 1000 >= Activity.Param.Time)
        {
            Record.OpenBlindBoxBuyTime = now;
            QueueOffer();
        }

        // Cleared and saved before closing, so that the next closing of the help page only hides
        // it unless the flag has been set again.
        Record.OutOfResources = false;
        Record.SetChange();
        Closelick();
    }

    public void ShopBtnClick()
    {
        if (!IsPlayTween)
            GameActivityController.AddActivityModelBuyBtn(Activity.ActivityId, isOpenPanel: true, isTop: false);
    }

    public void Closelick()
    {
        if (!IsPlayTween)
            CloseUIWindow(isAnimator: false);
    }

    protected override void Show(object?[] param)
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.christmas_show);
        ReportPlayed();
        IsPlayTween = helpPage.Active = lockedTip.Active = black.Active = cheers.Active = spareRoot.Node.Active = false;
        effects.DestroyChildren();
        // A slide that was broken off may have left this floor out of its place.
        CurChapterRoot.Node.KillTweens();
        CurChapterRoot.Node.LocalPosition = Vector3.Zero;
        // Floors start at 1, so a record still at 0 is raised here; SelectFloor then marks the
        // record as changed.
        SelectFloor(Record.curMaxFloor = Math.Max(Record.curMaxFloor, 1));
        Perform(Welcome());
    }

    protected override string Describe(TimeSpan left) => CountdownLabel.ToTheSecond(left);

    protected override void OnTimeUp() => DuiHuanReward();

    private void Perform(IEnumerable<Wait> show)
    {
        StartRoutine(Steps());

        IEnumerable<Wait> Steps()
        {
            IsShowing = true;
            yield return Wait.For(show);
            // Must come before Exchange, which would turn the remembered tap away while IsShowing
            // is true.
            IsShowing = false;
            if (nextCell is not { } next)
                yield break;
            // Emptied first, so a tap that Exchange refuses is not tried again after a later show.
            nextCell = null;
            Exchange(next);
        }
    }

    private IEnumerable<Wait> Welcome()
    {
        // Once the run is closed, due chests are still handed out before the closing message; the
        // gift and the guide are skipped.
        if (!Activity.CheckOpen())
        {
            yield return Wait.For(RefreshUnClockReward());
            DuiHuanReward();
            yield break;
        }

        yield return Wait.For(FirstShowReward());
        yield return DailyGift(CollectItemIcon, Activity.CollectSource);
        yield return Wait.For(RefreshUnClockReward());
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.GuidZhangYuPinTuPanel)
            .OnBeforeStepStart(step =>
                new() { GaoLiangGameObject = step == FragmentsStep ? CollectItemIcon : CurChapterRoot.Items[0].Node }
            );
    }

    private void SelectFloor(int floor)
    {
        (Floor, nextCell) = (Record.curFloor = floor, null);
        Record.SetChange();
        CurChapterRoot.InitPinTuFloor(Rules);
        tips.Close();
        ShowProgress(seconds: 0);
        ShowGroups();
        UpdateYeQian();
    }

    private void UpdateYeQian()
    {
        foreach (var (index, tab) in tabs.Index())
        {
            var floor = index + 1;
            // Tabs are built for the highest possible number of floors, and those without an entry
            // in the table are hidden.
            tab.Node.Active = ActivityPuzzleSetC.Infos.ContainsKey(floor);
            if (tab.Node.Active)
                tab.Show(floor <= Record.curMaxFloor, floor == Floor, new JigsawFloor(Record, floor).IsComplete);
        }
    }

    private void ShowProgress(float seconds)
    {
        var opened = Rules.OpenedCells;
        UnlockPinTuNum.Text = $"{opened}/{JigsawFloor.Cells}";
        JinDuTiao.FillTo((float)opened / JigsawFloor.Cells, seconds);
    }

    private IEnumerable<Wait> Uncover(UIJigsawPuzzleActivityItem cell)
    {
        IsPlayTween = true;
        yield return Wait.For(Fly(FragmentIcon, CollectItemIcon, cell.Node));
        AudioManager.PlaySound("icebreak");
        GameScene.Burst(effects, cell.Node.Position, 130);
        cell.Uncover();
        yield return Wait.Seconds(nTime);

        yield return Wait.For(Fly("Icons/Star", cell.Node, UnlockPinTuNum.Node));
        AudioManager.PlaySound("Iceincrease");
        GameScene.Burst(effects, UnlockPinTuNum.Node.Position, 60);
        ShowProgress(FillSeconds);
        // The bar is given time to fill only when a chest is due; otherwise the next cell can
        // follow at once.
        if (Rules.DueGroup() != null)
            yield return Wait.Seconds(FillSeconds);
        // From here the close, help and shop buttons work again, while IsShowing still holds back
        // cells and tabs during the chests.
        IsPlayTween = false;
        yield return Wait.For(RefreshUnClockReward());
    }

    private IEnumerable<Wait> Fly(string sprite, Node from, Node to)
    {
        // The time follows from the distance, so trails keep one speed: 7 units take 0.5 seconds.
        var seconds = Vector3.Distance(from.Position, to.Position) / FlySpeed;
        var trail = GameScene.Place(GameScene.Comet(sprite, 64), effects, from.Position);
        trail.MoveTo(to.Position, seconds).Eased(Ease.Linear).OnComplete(trail.Destroy);
        yield return Wait.Seconds(seconds);
    }

    private IEnumerable<Wait> SlideTo(int floor)
    {
        // Towards a higher floor both pictures move up, the new one starting one height below.
        // Towards a lower or the same floor they move down.
        var travel = UIJigsawPuzzleActivityFloor.Size.Y * (floor > Floor ? 1 : -1);
        (CurChapterRoot, spareRoot) = (spareRoot, CurChapterRoot);
        CurChapterRoot.Node.KillTweens();
        (CurChapterRoot.Node.Active, CurChapterRoot.Node.LocalPosition) = (true, new Vector3(0, -travel, 0));
        // CurChapterRoot is already the incoming floor, so this fills that one and the outgoing
        // floor keeps its pieces while it slides away.
        SelectFloor(floor);
        AudioManager.PlaySound("stageSlide");
        spareRoot.Node.MoveLocalYTo(travel, SlideSeconds);
        CurChapterRoot.Node.MoveLocalYTo(0, SlideSeconds);
        yield return Wait.Seconds(SlideSeconds);
        spareRoot.Node.Active = false;
        yield return Wait.For(FirstShowReward());
    }

    private void QueueOffer()
    {
        // Without an offer nothing is queued, yet HowToPlayClose has already stamped the time, so
        // the next attempt waits the full span.
        if (GameActivityController.GetActivityInfo(Activity.FGameActivityData.activityBuyId) is not { } offer)
            return;
        var queue = WindowsTaskManager.Instance;
        queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.JigsawPizzleBuyPanel, offer));
    }

    /// <summary>The run is over: what is left of the fragments becomes coins.</summary>
    private void DuiHuanReward()
    {
        // Tokens is read before SayOver is called, so the event carries the count held at this
        // point.
        TGATrackManager.TGATrackEvent(ETGAEvent.christmas_finish, new() { ["christmas_finish_get"] = Activity.Tokens });
        SayOver();
    }
}
