/*
 * Adds boosters and challenge tasks to the shared start panel. OpenWindow lets Show clear the
 * booster list and then initialises the slots, which put chosen and granted boosters into
 * GameDataCenter.StareSkillList; purchases wait in BoosterPurchases. The start buttons lead
 * through StartInTurn to the base class's Start, which calls Pay here to spend the boosters, pay
 * for the purchases and charge the entry. Cancelling, or disabling the panel, drops purchases that
 * are still waiting.
 */
using Veltrane.Game.Map;
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Game.Battle;

/// <summary>The start panel with boosters, for the map's later levels and for every challenge.</summary>
public sealed class pkUIStartGamePanel : LevelStartPanel
{
    private readonly List<pkUIBtnSkillCardChoose> skillCardChooseInfos = [];
    private Node obj_btnOK = null!;
    private Node obj_btnTryAgain = null!;
    private Node challengeRoot = null!;
    private TaskCardRow challengeCardRoot = null!;
    private Node challengeActivityRoot = null!;
    private Label activityTaskCaption = null!;
    private UIActivityChallengeTask1 activityTask = null!;

    public enum PanelShowType
    {
        EnterGame = 0,
        FailedAndTryAgain = 1,
    }

    /// <param name="param">The <see cref="PanelShowType"/> and the <see cref="EPageType"/>.</param>
    public override void OpenWindow(object?[] param)
    {
        var mode = GameDataCenter.ActiveMode;
        var info = mode.GetStartLevelInfo();
        DebugEx.Log($"StartGame Panel Player Start Game Level ID: {GameDataCenter.GameStageLevelID}");
        Show(
            (EPageType)param[1]!,
            info.isChalleng ? info.title : StrUtil.GetText("STAGE_TITLT", $"{info.lvevl}"),
            // After a retry the map has not yet shown the stars that were just won.
            IsOnMap ? MapLevelController.Instance.GetLevelStarCount(info.lvevl) : mode.GetStageStarCount()
        );

        // Anything but FailedAndTryAgain, null included, shows the start button, so exactly one of
        // the two buttons is active.
        obj_btnTryAgain.Active = param[0] is PanelShowType.FailedAndTryAgain;
        obj_btnOK.Active = !obj_btnTryAgain.Active;
        // Has to follow Show, which empties StareSkillList; the other way round, granted boosters
        // would be missing from it until the next refresh.
        skillCardChooseInfos.ForEach(slot => slot.Init());
        GameDotting.SetAfDotting(EAfDottingType.start_boosters_show);
        ChallengeInfoInit();
        ChallengeActivityInfoInit();
    }

    public override void OpenPanelOver()
    {
        // With another window on top no guide starts, since its target would not be in front.
        if (UIManager.Instance.CurTopActiveUI?.Node != Node)
            return;

        skillCardChooseInfos.ForEach(slot => slot.TriggerGuid());
        base.OpenPanelOver();
    }

    public void BtnClickOK() =>
        StartInTurn(
            Page == EPageType.gameEnd ? GameDataCenter.ActiveMode.NextBattle : GameDataCenter.ActiveMode.EnterPaidBattle
        );

    public void BtnClickTryAgain() => StartInTurn(GameDataCenter.ActiveMode.RetryBattle);

    protected override void CancelPurchases()
    {
        BoosterPurchases.CancelAll();
        // The slots read the purchases again, so bought boosters leave StareSkillList at once.
        // Those from the stock stay chosen, because that choice is held in the slot itself.
        skillCardChooseInfos.ForEach(slot => slot.ReFlashData());
    }

    protected override void Pay(EntryCost cost)
    {
        DebugEx.Log("扣除入场金币资源:{0}", cost.Coins + BoosterPurchases.Total);
        // The boosters are spent first. That freezes the chosen slots, so item events during the
        // payments cannot recompute them and drop boosters from the list.
        CheckStartItem();
        BoosterPurchases.PayAll();
        base.Pay(cost);
        // On the map, coins stand in only for missing lives, so they are reported under life.
        // Coins is the amount really paid and can be lower than FullCoins.
        if (IsOnMap && cost.FullCoins > 0)
            BoosterPurchases.ReportCoinsFor((int)commonRewardType.life, cost.Coins);
    }

    /// <summary>A guide may take the panel away, and the coins that were set aside are then free again.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        BoosterPurchases.CancelAll();
    }

    private static void ReportUse(int booster)
    {
        // Only four boosters have an event of their own; the others give null and count for the
        // achievement alone.
        EAfDottingType? attribution = (commonRewardType)booster switch
        {
            commonRewardType.bigBossCard => EAfDottingType.start_boosters_wild,
            commonRewardType.Hurricane => EAfDottingType.start_boosters_hurricane,
            commonRewardType.cardAdd3 => EAfDottingType.start_boosters_add3,
            commonRewardType.dice => EAfDottingType.start_boosters_dice,
            _ => null,
        };
        if (attribution is { } type)
            GameDotting.SetAfDotting(type);
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement8, 1);
    }

    [Template(nameof(pkUIStartGamePanel), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.Panel<pkUIStartGamePanel>(panel =>
            panel.Frame(
                [
                    Kit.Row(
                            Kit.Body("CHALLENGE_PLAY", maxWidth: 220),
                            TaskCardRow.Build(1.3f).Into(out panel.challengeCardRoot)
                        )
                        .Into(out panel.challengeRoot),
                    Kit.Row(
                            Kit.Body("", maxWidth: 240).Into(out panel.activityTaskCaption),
                            UIActivityChallengeTask1.Build(1.3f).Into(out panel.activityTask)
                        )
                        .Into(out panel.challengeActivityRoot),
                    Kit.Row(
                        12,
                        Kit.Heading("STAGE_SELECT_TOOLS", maxWidth: 440).High(44),
                        Kit.RoundButton("Kit/GlyphInfo", OpenPanelMangr.OpenSkillCardInfoPanel, size: 46)
                    ),
                    Kit.Row(
                        28,
                        Enumerable
                            .Range(0, BoosterOffer.Slots)
                            .Select(index =>
                                pkUIBtnSkillCardChoose
                                    .Build(index)
                                    .Set<pkUIBtnSkillCardChoose>(panel.skillCardChooseInfos.Add)
                            )
                    ),
                ],
                Kit.Primary("STAGE_START_BUTTON", panel.BtnClickOK, Kit.BigButton).Into(out panel.obj_btnOK),
                Kit.Primary("STAGE_BUTTON_RETRY", panel.BtnClickTryAgain, Kit.BigButton)
                    .Hidden()
                    .Into(out panel.obj_btnTryAgain)
            )
        );

    /// <summary>The panel may be a step of the queue that follows a level, which then goes on first.</summary>
    private void StartInTurn(Action enter) =>
        Start(() =>
        {
            UIForceOpenQueueManager.GoNext();
            enter();
        });

    /// <summary>Puts the chosen boosters in the order in which they act, and takes those that come from the stock.</summary>
    private void CheckStartItem()
    {
        var chosen = GameDataCenter.StareSkillList;
        // Sorts the shared list itself, so the order lasts beyond this method. Missing data counts
        // as 0: boosters with appearOrder 2, 1 and no data come out as no data, 1, 2. Boosters
        // with equal values may come out either way round, as this sort is not stable.
        chosen.Sort((a, b) => OrderOf(a).CompareTo(OrderOf(b)));
        // Loops over a copy, because spending can set off a refresh that edits the list, and a
        // list changed during foreach throws.
        foreach (var booster in chosen.ToArray())
        {
            // A booster without a slot has nothing to spend here but is still reported.
            skillCardChooseInfos.Find(slot => slot.itemID == booster)?.Spend();
            ReportUse(booster);
        }

        static int OrderOf(int booster) => StartskillpriceC.GetDataByID(booster)?.appearOrder ?? 0;
    }

    private void ChallengeInfoInit()
    {
        // The task is looked up only in ChallengeTask mode; in any other mode, or when the level
        // has no task, the row is hidden.
        var task =
            GameDataCenter.GameMode == EGameMode.ChallengeTask
                ? ChallengeTaskC.OfLevel(GameDataCenter.GameStageLevelID)
                : null;
        challengeRoot.Active = task != null;
        if (task != null)
            challengeCardRoot.Show(task);
    }

    private void ChallengeActivityInfoInit()
    {
        // Works the same way for ChallengeNormal. The game is in one mode at a time, so at most
        // one of the two task rows shows.
        var task =
            GameDataCenter.GameMode == EGameMode.ChallengeNormal
                ? ChallengeTaskC.OfLevel(GameDataCenter.GameStageLevelID)
                : null;
        challengeActivityRoot.Active = task != null;
        if (task == null)
            return;
        activityTaskCaption.SetKey(task.CaptionKey);
        activityTask.Init(task);
    }
}
