using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>What the two streak activities agree on.</summary>
public static class WinStreakRules
{
    /// <summary>The chosen level is the newest of the map.</summary>
    public static bool IsNewestLevel =>
        GameDataCenter.GameMode == EGameMode.Normal && GameDataCenter.GameStageLevelID == MapDataEntity.Current.LevelID;

    /// <summary>The streak pays in the chosen level, and ends if that is lost.</summary>
    public static bool IsAtStake => IsNewestLevel && GameDataCenter.StarsOfLevel == 0;
}
