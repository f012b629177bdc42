/*
 * Readies the panel for a loaded level: Init clears what the last level left, restarts stars and
 * combo, reports the start and then decides which controls are visible. Its order matters, because
 * ResetCombo draws icons from the bet that Init reads first, and the reports use that bet too.
 * Visibility depends on unlocked functions, on whether the level is a tutorial and on whether
 * level one is being replayed.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Battle;

// Setting the HUD up for a level.
public sealed partial class UIBattelPanel
{
    private const int FirstLevel = 1;
    private const int HighestBet = 3;
    private const string TutorialLevelMark = "noob_";

    /// <summary>Prepares the HUD for the level that is loaded.</summary>
    public void Init()
    {
        SetStageSimuText("");
        pkUIBtnCoin.EndCoinActionState();
        DailyTasksMangr.ClearFinishTips();
        WinEff.Node.Active = false;
        // A granted undo makes one use free; the price check and the undo guide both look at this
        // count.
        backFreeNum = BattleActivities.IsGranted((int)commonRewardType.goBackItem) ? 1 : 0;
        (_UIBtnBackParent, _coinTransform, _RwardTransform) = (m_UIBtnBackParent, CoinBtnTrans, RwardTransform);
        // Static members such as CheckInitComb and GetCombCardPos work through these references,
        // so they must point at this panel before play starts.
        _pkUICombleArea = pkUICombleArea;
        PropCounters.Release();
        ScheduleTurntable();

        // Must be read before ResetCombo, which passes it to the reward icons.
        battledouble = PlayerDataEntity.Current.BattleDouble;
        if (battledouble == HighestBet)
            NoviceDotManager.Instance.FirstDay3multiple();
        isFirstShowAddCard = false;
        OpenPanelMangr.IsOpenMainPanel = false;
        MapLevelController.IsAutoNextLevel = false;
        LevelBoard.Stars.HasNews = LevelBoard.Gems.HasNews = false;

        ChangeState(EUIBattelState.Enter);
        // Also clears isLost, so that ShowOutlook sees a fresh change and can give its tip again
        // in this level.
        OfferCards(canHelp: true);
        Node.Require<Animator>().Play(nameof(EUIBattelState.Enter));
        // Sets maxBranch, on which the star score of combo rewards is based.
        ResetStars();
        ResetCombo();
        HideCollectors();
        // The battle clears the last level's purchases, which set the price, only after this call.
        World.Post(updateBackStepUI);
        m_BtSkillJoker.ResetForLevel();
        PlaceBesidePiles();

        CountLevelStart();
        ReportLevelStart();
        ShowUnlockedControls();
        PrepareClouds();
    }

    private static int StarsOf(int level) => MapLevelController.Instance.GetLevelStarCount(level);

    private static void CountLevelStart()
    {
        var talents = TalentDataEntity.Current;
        // Counts starts in a row with the talent held; one start without it returns the count to
        // zero.
        talents.StartGameCount = TalentController.Instance.CheckTalentContains(ETalentType.ETalent2)
            ? talents.StartGameCount + 1
            : 0;
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte17, 0, 1);
    }

    private void ReportLevelStart()
    {
        var level = GameDataCenter.GameStageLevelID;
        if (GameDataCenter.CurGameMode != null)
        {
            // Each id is followed by a bar, so ids 3 and 7 give "3|7|" and no boosters give an
            // empty string.
            var boosters = string.Concat(GameDataCenter.StareSkillList.Select(id => $"{id}|"));
            if (boosters == "")
                NoviceDotManager.Instance.FirstDayUseProp();
            if (GameDataCenter.GameMode == EGameMode.Normal)
                ReportStageStart(level, boosters);
            else
                ReportChallengeStart(level, boosters);
        }
        // Stands outside the mode check, so the first level is reported even when no game mode is
        // set.
        if (level == FirstLevel)
            GameDotting.SetAfDotting(EAfDottingType.level1_show);
    }

    private void ReportStageStart(int level, string boosters) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.stage_start,
            new()
            {
                ["stage_level"] = level,
                ["start_prop"] = boosters,
                ["level_multiple_num"] = battledouble,
                ["stage_firstpass"] = StarsOf(level) == 0 ? 1 : 2,
            }
        );

    /// <summary>The tutorial brings the controls in one by one; a replay of the first level has them all but the joker.</summary>
    private void ShowUnlockedControls()
    {
        // Stars on level one mark a replay, which also rules out the tutorial limits below.
        var isReplay = GameDataCenter.GameStageLevelID == FirstLevel && StarsOf(FirstLevel) > 0;
        // Comparing with true makes missing level data or a missing id count as no tutorial.
        var isTutorial = !isReplay && GameDataCenter.LevelGameData?.LevelID?.Contains(TutorialLevelMark) == true;

        // Settings and exit stay hidden until unlocked even outside the tutorial, except in a
        // replay; the card, combo and undo controls need the unlock only in a tutorial.
        m_pkUIBtnSettingsParent.Active = isReplay || IsOpen(FunctionOpenID.BtnSettings);
        m_pkUIBtnExitParent.Active = isReplay || IsOpen(FunctionOpenID.BtnEndGame);
        m_BtSkillAddCardParent.Active = IsOpen(FunctionOpenID.BtnSkillAddCard) || !isTutorial;
        m_BtSkillJokerParent.Active = IsOpen(FunctionOpenID.BtnSkillJoker);
        battleSkillPanel.Init();
        CombleArea.Active = IsOpen(FunctionOpenID.UICombleArea) || !isTutorial;
        m_UIBtnBackParent.Active = IsOpen(FunctionOpenID.BtnBack) || !isTutorial;
        m_UIBtnGMWin.Active = m_UIBtnGMFail.Active = stageSimuText.Node.Active = GameSetting.Instance.IsEnableGmMode;

        static bool IsOpen(FunctionOpenID function) => FunctionOpenManager.Instance.GetIsOpenFunction(function);
    }

    /// <summary>The piles stand in the world, so their buttons follow them rather than the screen's edges.</summary>
    private void PlaceBesidePiles()
    {
        Place(dealPileAnchor, BirthManager.GetDealFieldPos(0));
        Place(recyclePileAnchor, BirthManager.GetRecycleFieldPos(0));

        // Turns the pile's world position into the parent's coordinates, with Z set to zero to
        // keep the anchor in its parent's plane.
        void Place(Node anchor, Vector3 pile) => anchor.LocalPosition = anchor.Parent!.ToLocal(pile) with { Z = 0 };
    }
}
