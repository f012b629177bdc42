/*
 * Shows the open chapter and leads the player from one chapter to the next. Lay starts loading the
 * map, and Arrive waits for the loading callback to set the map field before it looks at the
 * progress. An uncleared chapter gets its tip, guide and unlock sound; a cleared one goes to
 * EndChapter, which shows the chest and then ends the activity or swaps the map behind a loading
 * curtain. The state that must outlast the window lies in Progress and its entity.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.AdvancedChallenge;

/// <summary>The advanced challenge's window: the lives that are left, over the map of the open chapter.</summary>
public sealed class AdvancedChallengePanel : AdventurePanel<AdvancedChallengeSystem>
{
    private const int GuideWelcomeStep = 11270;
    private const float UnlockDelay = 1;
    private const float ChestDelay = 2;
    private const float CurtainSeconds = 2;
    private const float TipSeconds = 3;

    private Node uiBkRoot = null!;
    private Label HPText = null!;
    private Label chapterName = null!;
    private Node Tip = null!;
    private Label TipText = null!;
    private RewardTipSlot _RewardTip = null!;
    private AdvancedChallengChapterMap? map;

    private AdvancedChallengeMangr Progress => Activity.Progress;

    private static AdvancedChallengeEntity Entity => AdvancedChallengeMangr.Entity;

    /// <summary>
    /// Serves both the start button and the open island. In a cleared chapter OpenLevelIndex equals
    /// the level count, so reading the level list at that index would throw; the guard prevents it.
    /// </summary>
    public void OnStartGame()
    {
        if (IsPerforming || Progress.IsChapterCleared)
            return;
        GameDataCenter.GameStageLevelID = Progress.Chapter.ChapterLevels[Entity.OpenLevelIndex].Value;
        GameDataCenter.ActiveMode.OpenStagePanel(pkUIStartGamePanel.PanelShowType.EnterGame, EPageType.homePanel);
    }

    public void OpenRewardTip(Node chest) => _RewardTip.Show(chest, Progress.Chapter.ChapterRewards);

    protected override void Lay()
    {
        ReportPlayed();
        // Clearing the field makes Arrive wait for the map that is loaded next, and keeps the
        // loader from removing an earlier one.
        map = null;
        AdvancedChallengNextChapter();
    }

    protected override IEnumerable<Wait> Arrive()
    {
        yield return Wait.Until(() => map != null);
        // A cleared chapter ends here, before the guide and the tip for playing on.
        if (Progress.IsChapterCleared)
        {
            yield return Wait.For(EndChapter());
            yield break;
        }
        ShowEntryTip();
        CreateFishGuide();
        if (Progress.NewUnLocakLevel)
            CallAfter(UnlockDelay, CelebrateNewLevel);
    }

    /// <summary>
    /// If the window closes before the unlock sound, NewUnLocakLevel stays set and the next visit
    /// plays it. A tip left showing is hidden by the next Lay.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    [Template(nameof(AdvancedChallengePanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<AdvancedChallengePanel>(
            panel =>
                [
                    Kit.Backdrop(),
                    Kit.Layer("uiBkRoot").Into(out panel.uiBkRoot),
                    panel.Heading("ADVANCED_NAME", Tone.Purple),
                    Kit.Text("", TextLook.Outlined.Sized(28))
                        .Sized(400, 40)
                        .Pin(Edge.Top, 0, -108)
                        .Into(out panel.chapterName),
                    Kit.Pill("Icons/Heart", width: 140).Pin(Edge.TopLeft, 22, -134).Into(out panel.HPText),
                    Kit.HelpButton(OpenTipInfo).Pin(Edge.TopRight, -104, -22),
                    Kit.Primary("STAGE_START_BUTTON", panel.OnStartGame, Kit.BigButton)
                        .Named("StartGame")
                        .Into(out panel.LevelButton)
                        .Pin(Edge.BottomRight, -36, 28),
                    Kit.Toast("Icons/Heart", "CHALLENGE_STAGE_ENTER")
                        .Named("Tip")
                        .At(0, 170)
                        .Hidden()
                        .Into(out panel.Tip)
                        .Into(out panel.TipText),
                    RewardTipSlot.Build().Into(out panel._RewardTip),
                ],
            PanelMotion.None
        );

    private static void OpenTipInfo() => OpenPanelMangr.OpenUIWindow(nameof(AdvancedChallengeTipInfoPanel));

    /// <summary>Loads the map of the open chapter, in place of the one before.</summary>
    private void AdvancedChallengNextChapter()
    {
        if (map != null)
            UIManager.Instance.RemoveUI(map.Node);
        (map, Tip.Active, HPText.Text) = (null, false, $"{Progress.LivesLeft}");
        chapterName.SetKey("ADVANCED_CHAPTER", Entity.OpenChapterIndex + 1, Progress.MaxChapterCount);
        // The map is stored before its Init runs, and Init reads the chapter from Progress, so the
        // progress must be up to date before this is called.
        UIManager.Instance.AddUI(
            Progress.Chapter.bgFileName,
            uiBkRoot,
            Node,
            UiType.Cell,
            (loaded, _) => (map = loaded.Stretch().Require<AdvancedChallengChapterMap>()).Init(this, Progress)
        );
    }

    /// <summary>
    /// Runs when the window opens on a cleared chapter. The chest has to be dealt with before
    /// OpenNextChapter, because Progress.Chapter and ChallengeInfo follow the open chapter and
    /// would then describe the next one.
    /// </summary>
    private IEnumerable<Wait> EndChapter()
    {
        // The pause lets the map be seen before the chest opens, and is dropped when the rewards
        // were already taken.
        if (!Progress.ChallengeInfo.IsGetReward)
            yield return Wait.Seconds(ChestDelay);
        // Null means the rewards were already owed; the reward window is then skipped and the
        // chapter still moves on. Otherwise the routine waits until that window reports that it
        // has closed.
        if (Progress.OpenChest() is { } prize)
        {
            yield return Wait.Callback(closed =>
                OpenPanelMangr.OpenUIWindow(
                    nameof(CommonOpenBoxRewardPanel),
                    new RewardShow(prize, closed) { EffBoxName = $"EFF_UI_CommonOpenBox{Progress.Chapter.boxImgName}" }
                )
            );
        }
        // After the last chapter the progress stays as it is, still cleared, and the activity
        // finishes.
        if (!Progress.HasNextChapter)
        {
            DebugEx.Log("进阶挑战赛关卡全部完成  活动结束！");
            Finish();
            yield break;
        }

        // This also resets the level index and the attempt, and sets ShowChallengeTip, which the
        // ShowEntryTip call at the end depends on.
        Progress.OpenNextChapter();
        yield return Wait.Callback(MapLoadingPanel.OpenLoadingPanel);

        // On its own, so that the curtain lifts even if this window is closed behind it.
        var curtain = Tween.Delay(CurtainSeconds, MapLoadingPanel.CloseLoadingPanel);
        AdvancedChallengNextChapter();
        // Waiting for the curtain keeps the tip's three seconds from passing behind it.
        yield return curtain.Ended();
        ShowEntryTip();
    }

    /// <summary>
    /// Shows the tip once per cause, a new chapter or a restart after the last life. If both are
    /// pending, the restart text wins and both flags are cleared. The text must be chosen before
    /// the flags are reset.
    /// </summary>
    private void ShowEntryTip()
    {
        if (!Entity.ShowChallengeTip && !Progress.HasStartedOver)
            return;
        TipText.SetKey(
            Progress.HasStartedOver ? "ADVANCED_RESTART" : "CHALLENGE_STAGE_ENTER",
            Progress.Chapter.charterHP
        );
        (Entity.ShowChallengeTip, Progress.HasStartedOver, Tip.Active) = (false, false, true);
        CallAfter(TipSeconds, () => Tip.Active = false);
    }

    /// <summary>
    /// The welcome step gets no object to point at; other steps get the parent of the lives label.
    /// </summary>
    private void CreateFishGuide() =>
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.GuideAdvanced)
            .OnBeforeStepStart(step =>
                new() { GaoLiangGameObject = step == GuideWelcomeStep ? null : HPText.Node.Parent }
            );

    private void CelebrateNewLevel()
    {
        // Cleared only now, when the delayed call runs, so the unlock is marked as celebrated once
        // it has been.
        Progress.NewUnLocakLevel = false;
        AudioManager.PlaySound("levelUnlock");
    }
}

/// <summary>The rules of the advanced challenge.</summary>
public sealed class AdvancedChallengeTipInfoPanel : UiWindow
{
    /// <summary>
    /// The rules are fixed in the template, so nothing passed in is used.
    /// </summary>
    public override void OpenWindow(object?[] param) { }

    [Template(nameof(AdvancedChallengeTipInfoPanel), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.HelpSheet<AdvancedChallengeTipInfoPanel>(
            "ACTIVITY_HOW_TO_PLAY",
            [
                (Kit.Picture("AdvancedChallenge/entrance", 190), "ADVANCED_HELP_WIN"),
                (Kit.Picture("Map/zeroHp", 160), "ADVANCED_HELP_LIVES"),
                (Kit.Picture("Chests/box4opened", 190), "ADVANCED_HELP_CHEST"),
            ]
        );
}
