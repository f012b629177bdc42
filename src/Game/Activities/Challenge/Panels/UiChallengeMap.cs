/*
 * Draws the challenge map and plays its progress as coroutines of waits. Lay places the cursor and
 * calls CreateStage, then Arrive shows a pending win, resumes at a box or offers the guide. WalkTo
 * and OpenBox call each other: a box leads on to the next point until a stage opens its start
 * panel, or the last point leads to InitSecond or Finish. Activity.AnchorIndex holds the cursor's
 * point across these steps, while Record.OpenStageIndex says how far the player may go.
 */
using Veltrane.Game.Battle;
using static Veltrane.Game.Activities.Challenge.ChallengeTrail;

namespace Veltrane.Game.Activities.Challenge;

/// <summary>
/// The map of a challenge. After a win it lights the stars and walks the cursor on, which opens the next stage's start
/// panel or pays the box that it comes to.
/// </summary>
public sealed partial class UiChallengeMap : AdventurePanel<ChallengeActivitySystem>
{
    private const float PauseAtABox = 2;
    private const float ChapterChangeSeconds = 2;
    private const float RippleStep = 0.05f;

    private ChallengeActivityData Record => Activity.Record!;

    protected override void Lay()
    {
        ReportPlayed();
        Activity.Theme.Dress(this);
        UIManager.Instance.AddUI(
            Activity.ChallengeInfoData.uiBk,
            uiBkRoot,
            Node,
            UiType.Cell,
            (scene, _) => scene.Stretch()
        );
        guide.Node.Active = chapterChange.Active = false;
        // With a win to show, the cursor starts on the won stage, so that Arrive can walk it
        // onward. Otherwise it stands on the newest open point, capped at Last because
        // OpenStageIndex may lie beyond it.
        Activity.AnchorIndex = Activity.UnshownWin?.Point ?? Math.Min(Record.OpenStageIndex, Last);
        CreateStage();
    }

    protected override IEnumerable<Wait> Arrive()
    {
        if (Activity.UnshownWin is { } win)
        {
            // Cleared before the first wait, so the win plays only once; the local copy serves the
            // rest of the sequence.
            Activity.UnshownWin = null;
            yield return Wait.For(stages[win.Point].ActiveStar(Activity.StageStars));
            ShowReach();
            yield return Wait.For(WalkTo(win.Point + 1));
        }
        // The game was left between a win and its box, or between the big box and the next chapter.
        else if (TypeAt(Activity.AnchorIndex) != EPointType.Stage)
            yield return Wait.For(OpenBox(Activity.AnchorIndex));
        else
            CreateFishGuide();
    }

    /// <summary>
    /// Drops a win that Arrive has not yet taken, so a later opening does not replay it.
    /// </summary>
    protected override void OnDisable() => Activity.UnshownWin = null;

    private void CreateStage()
    {
        GameDotting.SetAfDotting(EAfDottingType.challenge_map_show);
        TGATrackManager.TGATrackEvent(
            ETGAEvent.challenge_map_show,
            new() { ["challenge_level_id"] = Record.OpenStageIndex }
        );
        chapterName.SetKey("CHALLENGE_CHAPTER", Record.Chapter + 1);
        foreach (var (point, stage) in stages)
        {
            // The stage just won begins with its earlier stars, since ActiveStar lights only those
            // that are still dark.
            var stars =
                Activity.UnshownWin is { } win && win.Point == point
                    ? win.StarsBefore
                    : Record.StageStar.GetValueOrDefault(point);
            stage.Init(Activity.ChallengeInfoData.themeType, stars);
        }
        foreach (var (point, box) in boxes)
            box.Init(Activity.IsClaimed(point));
        curSelect.Init(PlaceOf(Activity.AnchorIndex));
        // After a first win the reach stays at the won stage until its stars are lit. With stage 3
        // newly won and OpenStageIndex at 4, stones unlock up to 3 here, and Arrive's ShowReach
        // then adds 4. A win that improves on earlier stars shows the full reach at once.
        ShowReach(Activity.UnshownWin is { StarsBefore: 0 } first ? first.Point : null);
    }

    /// <summary>Marks the points that can be reached, and the newest of them.</summary>
    private void ShowReach(int? upTo = null)
    {
        var reach = Math.Min(upTo ?? Record.OpenStageIndex, Last);
        foreach (var (point, stage) in stages)
            stage.UpdateUnlock(point <= reach);
        objNewStageEffect.LocalPosition = PlaceOf(reach);
    }

    private void SelectPoint(int point)
    {
        // Taps are ignored during a running sequence, as a second walk would compete for the same
        // cursor and AnchorIndex.
        if (IsPerforming)
            return;
        if (point > Record.OpenStageIndex)
        {
            lockedTip.Init(PlaceOf(point));
            // In GM mode the tip still shows, but the walk goes ahead to the locked point.
            if (!GameSetting.Instance.IsEnableGmMode)
                return;
        }
        AudioManager.PlaySound("effect_ui_sharptip");
        Perform(WalkTo(point));
    }

    private IEnumerable<Wait> WalkTo(int point)
    {
        if (point != Activity.AnchorIndex)
            yield return curSelect.MovePos(PlaceOf(point)).Ended();
        // Set only once the cursor has arrived, and before EnterBattle, which takes its level from
        // this index.
        Activity.AnchorIndex = point;
        if (TypeAt(point) == EPointType.Stage)
            EnterBattle();
        else
            yield return Wait.For(OpenBox(point));
    }

    private IEnumerable<Wait> OpenBox(int point)
    {
        var isShowing = false;
        // A null prize means there is nothing to pay here; the walk still goes on, so a box passed
        // before does not stop it.
        if (Activity.OpenBox(point) is { } prize)
        {
            // Raised before the award panel opens, so that its callback can only lower it
            // afterwards. The wait below then holds the cursor until that happens.
            isShowing = true;
            boxes[point].OnOpenBox();
            OpenPanelMangr.OpenUIGeneralAward(prize, () => isShowing = false);
            ShowReach();
        }
        if (point < Last)
            yield return Wait.Seconds(PauseAtABox);
        yield return Wait.Until(() => !isShowing);

        if (point < Last)
            yield return Wait.For(WalkTo(point + 1));
        else if (Activity.HasNextChapter)
            yield return Wait.For(InitSecond());
        else
            Finish();
    }

    /// <summary>Moves on to the next chapter, whose stages go dark one after another.</summary>
    private IEnumerable<Wait> InitSecond()
    {
        // The record must move to the new chapter first, because CreateStage reads the chapter,
        // stars and reach from it.
        Activity.OpenNextChapter();
        chapterChange.Active = true;
        AudioManager.PlaySound("effect_mission_clear");
        yield return Wait.Seconds(ChapterChangeSeconds);
        CreateStage();
        // Lights all stones, then darkens them 0.05 seconds apart. Each falls back to its open or
        // locked look, which CreateStage has already set through ShowReach.
        foreach (var stage in stages.Values)
            stage.InitPointBk(isActive: true);
        foreach (var stage in stages.Values)
        {
            yield return Wait.Seconds(RippleStep);
            stage.InitPointBk(isActive: false);
        }
        chapterChange.Active = false;
        CreateFishGuide();
    }

    private void CreateFishGuide()
    {
        if (!Record.IsShowGuide)
            return;
        // The flag is spent and marked for saving before the guide appears, so leaving midway does
        // not bring it back.
        Record.IsShowGuide = false;
        Record.SetChange();
        var info = Activity.ChallengeInfoData;
        guide.Init(Record.Chapter == 0 ? info.guideInfo : info.guideInfo2, () => Perform(WalkTo(0)));
    }

    private void EnterBattle()
    {
        // Set before the panel opens, as the call below names only the panel type and page, not
        // the level.
        GameDataCenter.GameStageLevelID = Activity.LevelAt(Activity.AnchorIndex);
        DebugEx.Log("进入关卡:{0}", GameDataCenter.GameStageLevelID);
        GameDataCenter.ActiveMode.OpenStagePanel(pkUIStartGamePanel.PanelShowType.EnterGame, EPageType.homePanel);
    }
}
