using Veltrane.Game.Activities;
using Veltrane.Game.Map;
using static Veltrane.Game.Battle.pkUIStartGamePanel;

namespace Veltrane.Game.Battle;

/// <summary>How the levels of one mode are chosen, entered, paid for and continued.</summary>
public abstract class GameModeBase
{
    /// <summary>The festive theme that replaces backs and backgrounds, while there is one.</summary>
    public static FGameThemeCData? Theme =>
        ThemeManager.Instance.GetThemeId() is > 0 and var id ? GameThemeC.GetDataByID(id) : null;

    /// <summary>The activity whose levels these are, if any.</summary>
    public ILevelHost? Host { get; set; }

    /// <summary>False once the cards left can't meet the level's task.</summary>
    public virtual bool IsTaskInReach => true;

    protected static int LevelId => GameDataCenter.GameStageLevelID;

    protected virtual string OwnBackground => Host?.LevelBackground ?? "";

    public abstract EGameMode GetGameModeType();

    public abstract StartLevelInfo GetStartLevelInfo();

    public bool IsRunning() => GameDataCenter.CurGameMode?.GetGameModeType() == GetGameModeType();

    public virtual bool CheckEnterCondition() => true;

    /// <summary>Whether the level's task names this very card, which no booster may take away.</summary>
    public virtual bool IsNamedByTask(PokerTemplate card) => false;

    /// <summary>Runs as the cards start to be dealt.</summary>
    public virtual void DeDuctEnterSource() { }

    /// <summary>The level's title on the result screen.</summary>
    public virtual string GetShowStrStageId() => GetStartLevelInfo().title;

    public string GetBattleBgName() => Theme is { levelBg: not "" } theme ? theme.levelBg : OwnBackground;

    public virtual void OpenStagePanel(PanelShowType showType, EPageType ePageType) =>
        PlayerStageManager.OpenStagePanelEx(showType, ePageType);

    public void OpenRetryUi() => OpenStagePanel(PanelShowType.FailedAndTryAgain, EPageType.gameEnd);

    /// <summary>The price at the player's furthest level; a booster that is not sold there has the opened level's.</summary>
    public int GetEnterGameCardPrice(int itemId) =>
        StageInfoC.GetLevelItemCoin(MapDataEntity.Current.LevelID, itemId) is > 0 and var price
            ? price
            : StageInfoC.GetLevelItemCoin(GameDataCenter.GameStageLevelID, itemId);

    /// <summary>Keeps the pop-ups and the marker of the home screen from opening anything over the level to come.</summary>
    public static void LeaveHome()
    {
        WindowsTaskManager.Instance.ClearData();
        if (MapPanel.Exists)
            MapPanel.Instance.RemoveEvent();
    }

    /// <summary>Enters a level without a start panel, and so without boosters and at the lowest bet.</summary>
    public void EnterBattle()
    {
        GameDataCenter.StareSkillList.Clear();
        if (GetGameModeType() == EGameMode.Normal)
            PlayerDataEntity.Current.BattleDouble = 1;
        EnterPaidBattle();
    }

    /// <summary>Enters a level with what its start panel has been paid for.</summary>
    public void EnterPaidBattle()
    {
        DebugEx.Log("GameMode >> EnterBattle");
        if (GameMain.CurGameFsmState == EGameFsmState.LobbyFinish)
        {
            LeaveHome();
            // Until the deal lifts this, a tap on the home screen would open its window over the level.
            UIManager.Instance.ShowScreenMask();
        }
        GameDataCenter.LoadGameStageLevelData(() => GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.BattleSub));
    }

    public void RetryBattle() => GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.BattleRetry);

    public virtual void NextBattle() => OpenStagePanel(PanelShowType.EnterGame, EPageType.gameEnd);

    /// <summary>The stars already earned on this level.</summary>
    public virtual int GetStageStarCount() =>
        Host?.StageStars ?? MapLevelController.Instance.GetShowInfo()?.starCount ?? 0;

    /// <summary>Names the level file to play, perhaps in a later frame.</summary>
    public virtual void GetStageID(Action<string>? callback) => callback?.Invoke($"{LevelId}");

    /// <summary>Reads the level to play; null when that fails.</summary>
    public virtual void ReadLevel(Action<LevelGameData?> done) => GetStageID(stageId => ReadStage(stageId, done));

    public virtual Item_position GetItem_positionByGameModule() => Item_position.elitestage;

    public virtual void ReportResult(EChallengeResultType result) { }

    protected static void ReadStage(string stageId, Action<LevelGameData?> done) =>
        new ReadForm().ReadStage(stageId, done);
}

/// <summary>What the start panel says of a level.</summary>
public sealed record StartLevelInfo(string title, int lvevl, bool isChalleng);
