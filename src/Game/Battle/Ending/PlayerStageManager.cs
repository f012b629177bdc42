using Veltrane.Game.Map;
using static Veltrane.Game.Battle.UIForceOpenQueueManager;

namespace Veltrane.Game.Battle;

/// <summary>The two ends of a level as the player meets them: its start panel, and the steps up to its result.</summary>
public static class PlayerStageManager
{
    /// <summary>How a level ended.</summary>
    public enum stageState
    {
        win = 0,
        lose = 1,

        /// <summary>The field was cleared, but the level's challenge task was not met.</summary>
        loseTask = 2,
    }

    public static PlayerStageDataEntity stageData => PlayerStageDataEntity.Current;

    public static int GetPlayerMaxLevelId => stageData.MaxStageLevelID;

    /// <summary>Loads the chosen level, then opens the start panel that has boosters.</summary>
    public static void OpenStagePanelEx(pkUIStartGamePanel.PanelShowType showType, EPageType ePageType)
    {
        // Boosters that were chosen on an earlier panel would have a say in which table is read.
        GameDataCenter.StareSkillList.Clear();
        GameDataCenter.LoadGameStageLevelData(() =>
            OpenPanelMangr.OpenUIWindow(nameof(pkUIStartGamePanel), showType, ePageType)
        );
    }

    /// <summary>Settles a level in the step in which it is decided, before its last cards pay out or fall.</summary>
    public static void Settle(bool isCleared)
    {
        GameDataCenter.StageEnd();
        if (!isCleared || !UIBattelPanel.IsChallengeTaskMet())
        {
            LevelSettlement.Settle(isCleared ? ForceType.GameWinAndChallengeFailed : ForceType.loseEffect);
            return;
        }
        PassToGiveReward(GetWinRewardData());
        RaiseLevelChanged(GameDataCenter.GameStageLevelID);
        LevelSettlement.Settle(ForceType.winEffect);
    }

    /// <summary>Leads from the level to its result.</summary>
    public static void StageGameEnd(stageState state)
    {
        switch (state)
        {
            case stageState.win:
                QueueWin();
                break;
            case stageState.lose:
                QueueLoss(ForceType.loseEffect);
                break;
            case stageState.loseTask:
                QueueLoss(ForceType.GameWinAndChallengeFailed);
                break;
        }
        GoNext();
    }

    /// <summary>The items that winning the current level gives.</summary>
    public static List<CommonRewardData> GetWinRewardData() =>
        StageInfoC
            .GetDataById(GameDataCenter.GameStageLevelID)
            ?.Unlocklevel.ConvertAll(item => new CommonRewardData((commonRewardType)item.itemID, item.itemCount))
        ?? [];

    public static void PassToGiveReward(List<CommonRewardData> rewardDatas) =>
        rewardDatas.ForEach(reward => ChangeItem(reward.rewardType, (int)reward.RewardCount, Item_position.create));

    public static void ExitBattle()
    {
        DebugEx.Log("PlayerStageManager >> ExitBattle");
        GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.LobbyFinish);
    }

    /// <summary>Queues an interstitial, without starting the queue.</summary>
    public static void CheckAppendAds() => AddUIEnQueue(ForceType.showInter, null, GameAdType.game_pass);

    public static void GoToNextStageLevel() => GoToSpticalStageLevel(GetPlayerMaxLevelId + 1);

    public static void GoToSpticalStageLevel(int stageLevelID)
    {
        stageData.MaxStageLevelID = stageLevelID;
        RaiseLevelChanged(stageLevelID);
    }

    public static int GetOperationAreaCardCount() => GameDataCenter.GetOperationCardCount;

    /// <summary>Changes a balance, and reports it as coming from an action in the current game mode.</summary>
    internal static void ChangeItem(commonRewardType item, int change, Item_position action)
    {
        PlayerItemManager.SetChangeItemCount(item, change);
        TGATrackManager.ItemChangeDot((int)item, change, SourceOf($"{action}"));
    }

    internal static string SourceOf(string action) =>
        $"{action}_{GameDataCenter.ActiveMode.GetItem_positionByGameModule()}";

    private static void QueueWin()
    {
        AddUIEnQueue(ForceType.audio, null, "eLevelSuccess");
        AddUIEnQueue(ForceType.action, RaiseLevelOver);
        AddUIEnQueue(ForceType.taskPanel);

        if (
            GameDataCenter.GameMode == EGameMode.Normal
            && (!GameDataCenter.ResultInfo!.HadStars || MapLevelController.Instance.IsAllWon)
        )
            AddUIEnQueue(ForceType.ContinuousWin);
        AddUIEnQueue(ForceType.winEffect);
    }

    private static void QueueLoss(ForceType result)
    {
        AddUIEnQueue(ForceType.action, RaiseLevelOver);
        AddUIEnQueue(ForceType.taskPanel);
        AddUIEnQueue(ForceType.audio, null, "pkaudio_seLevelFail");
        AddUIEnQueue(result);
    }

    private static void RaiseLevelOver() => EventListenerManager.Trigger(EGameEvet.StageGameEnd);

    private static void RaiseLevelChanged(int level) =>
        EventListenerManager.Trigger(EGameEvet.StageLevelReFlash, null, new EventInt(level));
}
