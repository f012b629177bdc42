namespace Veltrane.Game.Battle;

/// <summary>
/// Picks, when a level starts, the difficulty that the player's habits call for in place of the level's own: after
/// days away, in the day's first games, or by the coins held at launch.
/// </summary>
public static class CardProbability
{
    public const float Certain = 100;

    /// <summary>The difficulty by coins, once a draw has used it; for analytics.</summary>
    public static int coin_difficult { get; set; }

    /// <summary>The difficulty by days away, once a draw has used it; for analytics.</summary>
    public static int active_difficult { get; set; }

    public static int Activation_dispersionDifficulty { get; private set; }
    public static int Day_dispersionDifficulty { get; private set; }
    public static int Coin_dispersionDifficulty { get; private set; }

    public static void EnterLevel()
    {
        coin_difficult = active_difficult = 0;
        Activation_dispersionDifficulty = ByDaysAway();
        Day_dispersionDifficulty = ByGamesToday();
        Coin_dispersionDifficulty = GameDataCenter.OpenLevelID > ConstConfig.mData.level_difficulty ? ByCoins() : 0;
    }

    /// <summary>The first difficulty that is set, and the table that it comes from.</summary>
    internal static (int Difficulty, DifficultySource Source) Choose(int levelsOwn)
    {
        if (Activation_dispersionDifficulty != 0)
            return (Activation_dispersionDifficulty, DifficultySource.activationCardProbaility);
        if (Day_dispersionDifficulty != 0)
            return (Day_dispersionDifficulty, DifficultySource.dailyProb);
        if (Coin_dispersionDifficulty != 0)
            return (Coin_dispersionDifficulty, DifficultySource.coinCardProbaility);
        return (levelsOwn, DifficultySource.stageInfo);
    }

    private static int ByDaysAway() =>
        ActivationCardProbailityC.GetDataList().FindLast(row => GameDataCenter.CurLaunchOfflineDay >= row.activationNum)
            is { } found
        && found.playNum >= GameDataCenter.CurLaunchGameCount
            ? found.dispersionDifficulty
            : 0;

    private static int ByGamesToday() =>
        DailyProbC.GetDataList().Find(row => row.startStage >= GameDataCenter.CurDayGameCount)?.dispersionDifficulty
        ?? 0;

    private static int ByCoins() =>
        CoinCardProbailityC
            .GetDataList()
            .FindLast(row => GameDataCenter.CurLaunchCoinRate * row.coinNum <= GameDataCenter.CurLaunchCoin)
            is { } found
        && found.playNum >= GameDataCenter.CurLaunchGameCount
            ? found.dispersionDifficulty
            : 0;
}

/// <summary>The tables that can set a play's difficulty, by their names.</summary>
internal enum DifficultySource
{
    activationCardProbaility,
    dailyProb,
    coinCardProbaility,
    stageInfo,
}
