using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

/// <summary>The level being played, its counters, and the launch around it.</summary>
public static partial class GameDataCenter
{
    /// <summary>The level whose data is loaded.</summary>
    public static int OpenLevelID { get; set; }

    /// <summary>The level that the player has chosen.</summary>
    public static int GameStageLevelID { get; set; }

    public static int CurDayGameCount { get; set; }
    public static int CurLaunchGameCount { get; set; }
    public static int CurLaunchCoin { get; set; } = -1;
    public static float CurLaunchCoinRate { get; set; }
    public static int CurLaunchOfflineDay { get; set; } = -1;

    /// <summary>Whole days between this login and the one before.</summary>
    public static int OfflineDay { get; set; }

    public static GameModeBase? CurGameMode { get; set; }

    /// <summary>The current mode, which is that of the map until another is chosen.</summary>
    public static GameModeBase ActiveMode => CurGameMode ??= new NormalGameMode();

    /// <summary>Setting the kind that is current keeps its object.</summary>
    public static EGameMode GameMode
    {
        get => CurGameMode?.GetGameModeType() ?? EGameMode.Normal;
        set
        {
            if (CurGameMode?.GetGameModeType() == value)
                return;
            CurGameMode = value switch
            {
                EGameMode.Normal => new NormalGameMode(),
                EGameMode.ChallengeTask => new ChallengeTaskGameMode(),
                EGameMode.ChallengeNormal => new ChallengeNormalGameMode(),
                EGameMode.AdvancedChallenge => new AdvancedChallengeGameMode(),
                EGameMode.PirateTreasureChest => new PirateTreasureChestGameMode(),
                _ => throw new ArgumentOutOfRangeException(nameof(value), value, null),
            };
        }
    }

    public static StageInfoData? StageInfoData { get; set; }
    public static LevelGameData? LevelGameData { get; set; }

    /// <summary>The difficulty template in use, and by how much its ranks are shifted.</summary>
    public static FLevelGameDataVariant? FLevelGameDataVariant { get; set; }
    public static int FLevelGameDataVariantCardChangeOrder { get; set; }
    public static bool IsUseStagePokerData { get; set; }

    /// <summary>The items chosen as start boosters.</summary>
    public static List<int> StareSkillList { get; } = [];
    public static Dictionary<int, int> LevelBuyItem { get; } = [];

    /// <summary>The win streak that the level started with.</summary>
    public static int WinCount { get; set; }

    /// <summary>The score of a full star bar.</summary>
    public static int MaxBranch { get; set; }

    public static int CurUseJokerCount { get; set; }
    public static int CurUseAddCardCount { get; set; }
    public static int CurUseUndoCound { get; set; }

    /// <summary>The boosters that the level started with.</summary>
    public static int CurUseSkillCount => StareSkillList.Count;
    public static int CurUseRemoveCount { get; set; }

    /// <summary>Not reset with the level: the joker's price goes on rising.</summary>
    public static int CurBuyJokerCount { get; set; }
    public static int CurBuyJokerCountCoin { get; set; }
    public static int CurBuyUndoCound { get; set; }
    public static int CurBuyUndoCountCoin { get; set; }
    public static int CurBuyAddCardCount { get; set; }
    public static int CurBuyAddCardCountCoin { get; set; }
    public static int CurMissMergeCount { get; set; }
    public static int OpenDetainCount { get; set; }

    public static bool IsSuccess { get; set; }

    /// <summary>The coins for the cards left in the deal pile.</summary>
    public static int WinDealCoin { get; set; }
    public static int GetFieldDealCardCount { get; set; }

    public static int score { get; set; }
    public static int Comboreward { get; set; }
    public static int score_RemainingCard { get; set; }
    public static int Streaksreward { get; set; }
    public static int MoreThan5Combos { get; set; }
    public static int MoreThan5CombosInDiffLayer { get; set; }
    public static int SegmentNum { get; set; }
    public static int DealAddUseCardNum { get; set; }
    public static int DealCardMergeNum { get; set; }
    public static int MasterCardApplySceneNum { get; set; }
    public static int MasterCardApplySceneNumNew { get; set; }

    /// <summary>The coins that merges have paid in this level.</summary>
    public static int GetRewardCardCoin => BattleRewardCoin.CurRewardCoin;

    public static int GetOperationCardCount => LevelGameData?.CurOpreationCardCount ?? 0;

    /// <summary>The stars that the player holds on the chosen level.</summary>
    public static int StarsOfLevel => MapLevelController.Instance.GetLevelStarCount(GameStageLevelID);

    /// <summary>The head start on the first streak that a run of wins grants.</summary>
    public static int GetInitCombCount() => StreakHeadStart(WinCount);

    public static int StreakHeadStart(int wins) => Math.Clamp(wins - 3, 0, 2);

    /// <summary>The extra cards that a run of wins grants.</summary>
    public static int GetInitAddCardCount() => StreakCards(WinCount);

    public static int StreakCards(int wins) => Math.Clamp(wins, 0, 3) - StreakHeadStart(wins);

    /// <summary>Loads the chosen level. When that fails, the player is told and <paramref name="loadOver"/> is not called.</summary>
    public static void LoadGameStageLevelData(Action? loadOver) =>
        ReadLevel(isRead => (isRead ? loadOver : BattleCenter.AbandonLevel)?.Invoke());

    public static void ClearData()
    {
        BattleCombo.CurMaxComboCount = 0;
        CurUseJokerCount = CurUseUndoCound = CurUseAddCardCount = CurUseRemoveCount = 0;
        CurBuyAddCardCount = CurBuyUndoCound = CurBuyUndoCountCoin = CurBuyAddCardCountCoin = CurBuyJokerCountCoin = 0;
        CurMissMergeCount = OpenDetainCount = GetFieldDealCardCount = 0;
        score = Streaksreward = Comboreward = score_RemainingCard = 0;
        MoreThan5Combos = MoreThan5CombosInDiffLayer = SegmentNum = DealAddUseCardNum = DealCardMergeNum = 0;
        MasterCardApplySceneNum = MasterCardApplySceneNumNew = 0;
        IsSuccess = IsUseStagePokerData = false;
        (FLevelGameDataVariant, FLevelGameDataVariantCardChangeOrder) = (null, 0);
    }

    /// <summary>Takes this login's time and the last one's, in milliseconds.</summary>
    public static void ComputeOfflineDay(string? t1, string? t2)
    {
        OfflineDay = 0;
        if (!long.TryParse(t1, out var now) || !long.TryParse(t2, out var before))
            return;
        OfflineDay = (int)((now - before) / TimeSpan.MillisecondsPerDay);
        if (CurLaunchOfflineDay == -1)
            CurLaunchOfflineDay = OfflineDay;
    }

    internal static void ReadLevel(Action<bool> done)
    {
        OpenLevelID = GameStageLevelID;
        StageInfoData = StageInfoC.GetDataById(OpenLevelID);
        ActiveMode.ReadLevel(level =>
        {
            if (level != null && LevelFaults.Of(level).FirstOrDefault() is { } fault)
            {
                Log.Error($"The level {level.LevelID ?? $"{OpenLevelID}"} cannot be played: {fault}.");
                level = null;
            }
            level?.InitData();
            LevelGameData = level;
            done(level != null);
        });
    }
}
