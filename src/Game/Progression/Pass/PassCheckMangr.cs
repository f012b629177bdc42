namespace Veltrane.Game.Progression.Pass;

/// <summary>The season pass.</summary>
// Pending: season pass
public static class PassCheckMangr
{
    public static PassCheckDataEntity passData { get; } = new();

    public static bool CheckRewardIdContanis(int rewardId) => false;
}

/// <summary>The player's progress in the season pass.</summary>
// Pending: season pass (it is a saved entity)
public sealed class PassCheckDataEntity
{
    public void SetPassTaskInfo(int taskType, int count) { }
}
