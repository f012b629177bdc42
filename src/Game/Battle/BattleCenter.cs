using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

/// <summary>
/// Runs one level, from reading its file to clearing its cards away. The game's states call in here, and it moves
/// them on. Taps, and the services for effects, props and the HUD, are in its other files.
/// </summary>
public sealed partial class BattleCenter : Component
{
    public const float ConnectMergeTime = 0.4f;
    public const float ConnectUndoTime = 0.1f;

    /// <summary>The seconds between two cards flying into the deal pile.</summary>
    public const float FieldDealTimer = 0.06f;

    private static int _curLevel;
    private static bool _isDecided = true;

    /// <summary>Stands for the attempt under way: its delays and loads end when this is replaced.</summary>
    private static object _attempt = new();

    public static BattleFieldDeal FieldDeal { get; } = new();

    public static BattleFieldRecycle FieldRecycle { get; } = new();

    public static BattleFieldOperation FieldOperation { get; } = new();

    public static BattleFieldStorageTank FieldStorageTank { get; } = new();

    public static BattleFieldUndo FieldUndo { get; } = new();

    /// <summary>The seconds between two cards flying into the field.</summary>
    public static float FieldOperationTimer { get; private set; }

    /// <summary>True from the end of the opening until the level is won or lost.</summary>
    public static bool CurBattling { get; set; }

    /// <summary>True from the reading of the level until it is won or lost.</summary>
    public static bool IsUndecided => !_isDecided;

    /// <summary>Behind a guide, a window, a reward or an advert nobody can play, so the clocks of the board wait.</summary>
    public static bool IsTableCovered =>
        GuideFsm.IsRun || UIManager.Instance.CurTopUICount > 0 || OpenPanelMangr.IsShowingReward || AdsLogic.IsBusy;

    public static TGATrackManager.TGA_StageEnd StageEnd { get; private set; } = new();

    public static UIBattelPanel? uiBattelPanel
    {
        get => field.Alive();
        private set;
    }

    public static int GetOperationCardCount => FieldOperation.Count;

    public static int GetDealCardCount => FieldDeal.GetCards().Count;

    public static CardTemplate? CurDealCard => FieldDeal.CurPoker;

    public static bool IsMovingLevel =>
        GameDataCenter.LevelGameData?.MoveType is LevelMoveType.MoveLeft or LevelMoveType.MoveRight;

    /// <summary>The loaded level pays for its cards by the streak alone, whatever the bet.</summary>
    public static bool IsAwardLevel => GameDataCenter.LevelGameData?.LevelID?.Contains("award_") == true;

    private static LevelGameData Level => GameDataCenter.LevelGameData!;

    /// <summary>A delay that is dropped when the level is given up or cleared away.</summary>
    public static Tween Delay(float seconds, Action action) => Tween.Delay(seconds, action).For(_attempt);

    /// <summary>Takes a card from the pool. One that arrives after the level has ended goes straight back.</summary>
    public static void GetCard<TCard>(string template, Action<TCard> arrived)
        where TCard : CardTemplate
    {
        var askedIn = _attempt;
        PoolManager.Instance.GetPrefab<TCard>(
            template,
            BirthManager.OriginalObj,
            PrefabType.Item,
            card =>
            {
                if (askedIn == _attempt)
                    arrived(card);
                else
                    PoolManager.Instance.RetrunPrefab(card.Node);
            }
        );
    }

    public static void GetPoker(Action<PokerTemplate> arrived) => GetCard(PokerTemplate.TemplateName, arrived);

    public static bool CheckGameOver()
    {
        var props = ScenePropsManager.Instance;
        if (BattleComboReward.IsPlayingComboReward || SkillManager._skilling)
            return false;
        if (ChallengeNormalGameMode.IsCollectLevel)
            return ChallengeNormalGameMode.TaskCollectState;
        if (props.CheckAllScenePropsAni())
            return false;
        return props.IsExitGameOverProps() ? props.IsOverGameOverProps() : FieldOperation.Count == 0;
    }

    public static void TryGameOver()
    {
        if (CurBattling && CheckGameOver())
            EndAsWon();
    }

    public static void EndAsWon()
    {
        if (_isDecided)
            return;
        Decide();
        GameMain.Instance.ChangeFsmCondition(nameof(EGameFsmCondition.GameWin));
    }

    public static void GameWin()
    {
        Decide();
        StageEnd.end_type = $"{(int)EEnd_type.winExit}.{Level.DealCardDatas.Count}";
        GameDataCenter.IsSuccess = true;
        EndPlay();
        FieldDeal.GameWin();
        FieldOperation.GameWin();
    }

    /// <summary>Loses the level, unless it is decided already. Only the player gives a level up.</summary>
    public static void GameFailed(EEnd_type eEndType)
    {
        if (_isDecided)
            return;
        Decide();
        EndAttempt();
        EntryDeposit.Return();
        GameDataCenter.IsSuccess = false;
        StageEnd.end_type =
            eEndType == EEnd_type.noCardExit ? $"{(int)eEndType}.{FieldOperation.Count}" : $"{(int)eEndType}";

        // By name, because a card that is still moving may write the condition again in this step.
        GameMain.Instance.ChangeFsmCondition(nameof(EGameFsmCondition.GameFailed));
        SkillManager.ResourceClear();
        FieldOperation.GameFailed();
        BattleActivities.GameFailed();
        AdditionalEffectManager.GameFailed();
        EndPlay();
        MapLevelController.Instance.AddLevelStarNum(0);
        GameDataCenter.FailedChangeTDP();
        if (!Simulation.IsEnable)
            PlayerStageManager.Settle(isCleared: false);
    }

    public static void ResourceClear()
    {
        Decide();
        EndAttempt();
        GameDataCenter.StareSkillList.Clear();
        SkillManager.ResourceClear();
        foreach (var field in (BattleFieldBase[])[FieldStorageTank, FieldDeal, FieldRecycle, FieldOperation, FieldUndo])
            field.ExitGame();
        BattleUndoManager.Instance.ExitGame();
        OperationStage.ExitGame();
        ReturnStrayCards();
    }

    private static void Decide() => (_isDecided, CurBattling) = (true, false);

    private static void EndAttempt()
    {
        Tween.KillAll(_attempt);
        _attempt = new();
    }

    private static void EndPlay()
    {
        uiBattelPanel?.BattleOver();
        ConnectRopeManager.Instance.ClearAllRope();
        if (IsAwardLevel)
            AwardLevelManager.Instance.LevelBattle();
    }

    /// <summary>A card that an effect or a booster was moving is in no field.</summary>
    private static void ReturnStrayCards()
    {
        foreach (var card in BirthManager.OriginalObj.GetAllInChildren<CardTemplate>(includeInactive: true))
        {
            card.ResourceClear();
            PoolManager.Instance.RetrunPrefab(card.Node);
        }
    }

    private static void Ask(EGameFsmCondition condition) => GameMain.Instance.ChangeFsmCondition(condition);

    [Template("pkBattleCenter", PrefabType.Logic)]
    private static Node Build() => new Node().With(new BattleCenter());
}
