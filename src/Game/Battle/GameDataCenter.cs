namespace Veltrane.Game.Battle;

/// <summary>The level being played, and the launch around it.</summary>
// Pending: battle (the other members)
public static class GameDataCenter
{
    public static int GameStageLevelID { get; set; }
    public static int OfflineDay { get; set; }
    public static int OpenLevelID { get; set; }
    public static int CurDayGameCount { get; set; }
    public static int CurLaunchGameCount { get; set; }
    public static int CurLaunchCoin { get; set; } = -1;
    public static float CurLaunchCoinRate { get; set; }
    public static int CurLaunchOfflineDay { get; set; } = -1;
    public static int FLevelGameDataVariantCardChangeOrder { get; set; }
    public static GameModeBase? CurGameMode { get; set; }
    public static EGameMode GameMode => CurGameMode?.GetGameModeType() ?? EGameMode.Normal;
    public static StageInfoData? StageInfoData { get; set; }
    public static LevelGameData? LevelGameData { get; set; }
    public static int CurBuyJokerCount { get; set; }
    public static int CurBuyUndoCound { get; set; }
    public static int CurBuyAddCardCount { get; set; }

    /// <summary>Works out the whole days between two login stamps, the later one first.</summary>
    public static void ComputeOfflineDay(string? t1, string? t2)
    {
        OfflineDay = 0;
        if (string.IsNullOrEmpty(t1) || string.IsNullOrEmpty(t2))
            return;
        OfflineDay = (NetTimeTool.ConvertToUtcDateTime(t1) - NetTimeTool.ConvertToUtcDateTime(t2)).Days;
        if (CurLaunchOfflineDay == -1)
            CurLaunchOfflineDay = OfflineDay;
    }
}
