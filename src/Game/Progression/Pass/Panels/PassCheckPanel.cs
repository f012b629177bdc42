/*
 * Runs the pass window: it draws the season as stored, then plays the steps that finished tasks
 * have earned. OpenWindow calls ShowSeason, which starts one routine, the guide followed by
 * PlaySteps, and PlaySteps moves the record on through TakeStep. ScrollView.OpenHandler stays
 * false until that show is over and doubles as the sign that buying, help and closing are allowed.
 * The season field, 0 while nothing is shown, tells OnLateUpdate when to begin again.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Progression.Pass;

/// <summary>
/// The season as a dry river with rewards on its banks. Each finished task breaks the next stone here, and only here,
/// and the water runs on by a step.
/// </summary>
public sealed partial class PassCheckPanel : UiWindow
{
    private const string Music = "bgm_pass";
    private const float GuideDelay = 0.3f,
        AfterGuide = 1.1f,
        ScrollSpeed = 1000,
        BarSeconds = 0.6f,
        StrikeSeconds = 0.5f,
        FlowSeconds = 0.6f,
        EffectSeconds = 2;

    private readonly CellSet effects = new();

    /// <summary>A tap has cut the show of the waiting steps short.</summary>
    private bool isHurried;

    /// <summary>The number of the season that is shown.</summary>
    private int season;

    private static PassCheckDataEntity Record => PassCheckMangr.passData;

    private static int Steps => Record.OpenRoadCount;

    /// <summary>Up to the next stone, or out to the sea.</summary>
    private static float WaterLength => offX + itemW * (Steps + (Steps == PassCheckDataEntity.LastStep ? 1 : 0));

    public override void OpenWindow(object?[] param)
    {
        GameDotting.SetAfDotting(EAfDottingType.battlepass_show);
        PassPurchase.Prepare();
        this.Listen(FinishPassCheckBuy, EGameEvet.FinishPassCheckBuy);
        AudioManager.PlayBGAudio(Music);
        ShowSeason();
    }

    public void OnBuyClick()
    {
        if (!ScrollView.OpenHandler)
            return;
        GameDotting.SetAfDotting(EAfDottingType.battlepass_buy_click);
        // Clears what an earlier offer may have left, so that this purchase isn't reported as
        // coming from an automatic one.
        PassCheckBuyTip.AutoPassTipBuy = false;
        PassPurchase.Buy();
    }

    public void OnOpenPassTip()
    {
        if (ScrollView.OpenHandler)
            OpenPanelMangr.OpenUIWindow(nameof(PassTipInfoPanel));
    }

    /// <summary>While steps rise, this hurries them, as a tap anywhere does.</summary>
    public void ClosePanel()
    {
        if (ScrollView.OpenHandler)
            CloseUIWindow(isAnimator: false);
        else
            isHurried = true;
    }

    // The home button starts a new season even while this window is open.
    protected override void OnLateUpdate()
    {
        // The count also rises when a corrected clock brings the former season back, and the
        // window is redrawn then too.
        if (season != 0 && season != Record.ResetPassCheckCount)
            ShowSeason();
    }

    protected override void OnDisable()
    {
        CancelCalls();
        if (season != 0)
            MapPanel.ResumeTune();
        season = 0;
    }

    private static bool Guide(EGuideID id, Node target, Button? button = null) =>
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(id)
            .SetDelay(GuideDelay)
            .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = target, BtnObject = button })
        != null;

    private void ShowSeason()
    {
        // Without this, OnLateUpdate would start the season again in every frame.
        season = Record.ResetPassCheckCount;
        ScrollView.OpenHandler = Wave.Active = hurryArea.Active = false;
        // Leaves step 1 in view for the guide; PlaySteps moves the road to the current step
        // afterwards.
        ScrollView.ScrollToStart();
        foreach (var (index, item) in items.Index())
            item.Init(index + 1);
        var daysLeft = Record.TimeLeft(NetTimeTool.Instance.GetLocalNetTime()).Days;
        // Days drops the part of a day: 2 days and 23 hours show as 2, and the last hours as 1
        // rather than 0.
        endDays.SetKey("BATTLEPASS_DAYS", Math.Max(daysLeft, 1));
        BuyBtn.Show(PassPurchase.Price);
        FinishPassCheckBuy();
        ShowTask();
        CheckRoadOpen();
        SetWater(WaterLength);
        // Ends a show still running from the season before, so that two never take steps at once.
        // Concat starts PlaySteps only when the guide has ended.
        StopRoutines();
        StartRoutine(StartGuide().Concat(PlaySteps()));
    }

    private void FinishPassCheckBuy()
    {
        owned.Active = PassCheckMangr.IsFinishPassCheckBuy;
        BuyBtn.Node.Active = !owned.Active;
        items.ForEach(item => item.SetCollectState());
    }

    private void ShowTask()
    {
        finished.Active = Steps == PassCheckDataEntity.LastStep;
        taskBar.Active = !finished.Active;
        if (Record.OpenTaskInfos is not [var task, ..])
            return;
        slider.Show(task.FinishCount, task.MaxCount);
        // The bar starts where it was last left, and FillTaskBar runs it on from there.
        slider.Value = Record.EnergySliderValue;
        if (PassTaskC.GetDataByID(task.TaskId) is not { } row)
            return;
        TaskName.SetKey(row.nameKey, task.MaxCount);
        TaskIcon.Show($"PassCheck/{row.icon}");
    }

    private void CheckRoadOpen()
    {
        // At step 1 all 30 stones stand, at step 2 the first is gone, and at step 31 none is left.
        foreach (var (index, stone) in rocks.Index())
            stone.Rock.Active = index >= Steps - 1;
    }

    private void SetWater(float length) => loading.Wide(length);

    private IEnumerable<Wait> StartGuide()
    {
        var first = items[0].Free;
        if (!first.CanClaim || !Guide(EGuideID.GuidePassCheck, first.ClaimBtn.Node, first.ClaimBtn))
            yield break;
        while (NoviceGuideManager.Instance.IsRun)
            yield return Wait.Frame;
        yield return Wait.Seconds(AfterGuide);
        // That guide ends with a claim, whose window may still be open.
        while (IsUnderWindow)
            yield return Wait.Frame;
    }

    private IEnumerable<Wait> PlaySteps()
    {
        // In a view 1600 wide, CententX gives 800 - 340 = 460 at step 1, which is clamped to 0,
        // and 800 - 1220 = -420 at step 5.
        ScrollView.Content.AnchoredPosition = new Vector2(CententX(), 0);
        (isHurried, hurryArea.Active) = (false, true);
        yield return Wait.Seconds(0.2f);
        // The bar is filled before each check, so a finished task is shown full before its step,
        // and the open task's progress when the loop ends. A tap cuts strikes and pauses but not
        // TakeStep, so the record ends the same.
        for (FillTaskBar(); Record.CanTakeStep(); FillTaskBar())
        {
            if (!isHurried)
                yield return Wait.For(Strike());
            TakeStep();
            yield return Pause(0.4f);
            var distance = Math.Abs(CententX() - ScrollView.Content.AnchoredPosition.X);
            // One step of 220 takes 0.22 s; the shortest move takes 0.1 s and the longest 1 s.
            var seconds = Math.Clamp(distance / ScrollSpeed, 0.1f, 1);
            ScrollView.Content.KillTweens();
            ScrollView.Content.MoveAnchoredTo(new Vector2(CententX(), 0), seconds);
            yield return Pause(seconds);
        }
        hurryArea.Active = false;
        ScrollView.OpenHandler = true;
        if (taskBar.Active)
            Guide(EGuideID.GuidePassCheckTask, taskBar);
    }

    private IEnumerable<Wait> Strike()
    {
        yield return Pause(0.7f);
        Tween.Sequence().Then(ChuiTransform.ScaleTo(0.6f, 0.2f)).Then(ChuiTransform.ScaleTo(HammerScale, 0.15f));
        yield return Pause(1);
        AudioManager.PlaySound("stone_break");
        // The step isn't taken yet, so Steps - 1 is the stone ahead: index 0 at step 1.
        // CanTakeStep is false at step 31, which keeps the index within the 30 stones.
        PlayEffect("EFF_UI_TongXingZheng_ChuiZi", rocks[Steps - 1].Node);
        yield return Pause(StrikeSeconds);
    }

    /// <summary>Ends early when the player taps.</summary>
    private Wait Pause(float seconds)
    {
        var end = Clock.Time + seconds;
        return Wait.Until(() => isHurried || Clock.Time >= end);
    }

    /// <summary>Where the road lies when the next stone is as near the middle as its ends allow.</summary>
    private float CententX() => Math.Clamp(ScrollView.Node.Size.X / 2 - WaterLength, -ScrollView.Travel.X, 0);

    private void FillTaskBar()
    {
        if (!taskBar.Active || Record.OpenTaskInfos is not [var task, ..])
            return;
        // The cast keeps 2 of 5 from becoming 0 by whole-number division. A finished task fills
        // the bar but stores 0, so the bar fills anew if the window closes before the step is
        // taken.
        var share = task.IsFinish() ? 1 : (float)task.FinishCount / task.MaxCount;
        Record.EnergySliderValue = task.IsFinish() ? 0 : share;
        slider.FillTo(share, BarSeconds);
    }

    private void TakeStep()
    {
        // Checked again, because frames pass during Strike and the record may have changed
        // meanwhile.
        if (!Record.CanTakeStep())
            return;
        Record.TakeStep();
        TGATrackManager.AddKeyEvent("pass_unlock", "pass_id", Steps);
        CheckRoadOpen();
        // Comes after the record has moved, so that the items redraw with the new step reached.
        EventListenerManager.Trigger(EGameEvet.SetCollectState, null);
        if (!isHurried)
            AudioManager.PlaySound("river");
        Wave.Active = true;
        Tween.Value(loading.Size.X, WaterLength, FlowSeconds, SetWater).OnComplete(() => Wave.Active = false);
        ShowTask();
        if (taskBar.Active && !isHurried)
            PlayEffect("EFF_UI_VIP_RuKouShengJi", TaskIcon.Node);
    }

    private void PlayEffect(string template, Node place) =>
        effects.Add(
            template,
            place,
            Node,
            effect => CallAfter(EffectSeconds, () => UIManager.Instance.RemoveUI(effect))
        );
}
