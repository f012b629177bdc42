using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>What the two streak activities agree on.</summary>
public static class WinStreakRules
{
    /// <summary>The chosen level is the newest of the map, or any once all are won.</summary>
    public static bool IsNewestLevel =>
        GameDataCenter.GameMode == EGameMode.Normal
        && (GameDataCenter.GameStageLevelID == MapDataEntity.Current.LevelID || Map.IsAllWon);

    /// <summary>The streak pays in the chosen level, and ends if that is lost.</summary>
    public static bool IsAtStake => IsNewestLevel && Map.GetStarsToBeat(GameDataCenter.GameStageLevelID) == 0;

    private static MapLevelController Map => MapLevelController.Instance;
}
