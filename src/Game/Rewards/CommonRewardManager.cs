namespace Veltrane.Game.Rewards;

/// <summary>Where lists of <see cref="CommonRewardData"/> go after they were credited.</summary>
public static class CommonRewardManager
{
    /// <summary>The balance counters already show these rewards, so no window opens and the caller goes on.</summary>
    public static void OpenRewardPanel(List<CommonRewardData> rewardDatas, Action? finishAction = null) =>
        finishAction?.Invoke();
}
