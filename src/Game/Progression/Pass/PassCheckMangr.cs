namespace Veltrane.Game.Progression.Pass;

/// <summary>The season pass.</summary>
// Pending: season pass
public static class PassCheckMangr
{
    public static PassCheckDataEntity passData { get; } = new();

    /// <summary>Queues the pass's offer if it is due; 1 when it did.</summary>
    public static int CheckAddWindow() => 0;

    public static bool CheckRewardIdContanis(int rewardId) => false;
}

/// <summary>The player's progress in the season pass.</summary>
// Pending: season pass (it is a saved entity)
public sealed class PassCheckDataEntity
{
    public void SetPassTaskInfo(int taskType, int count) { }
}
