namespace Veltrane.Game.Battle;

/// <summary>The ten minutes after a video in which starting a level costs fewer coins.</summary>
public static class StartVideoBonus
{
    private static readonly TimeSpan Length = TimeSpan.FromMinutes(10);

    public static TimeSpan TimeLeft =>
        Cooldown.Left(Player.StartGameAvEndTime, Clock.LocalNow, Length, end => Player.StartGameAvEndTime = end);

    public static bool IsRunning => TimeLeft > TimeSpan.Zero;

    public static int DiscountPercent => 100 - (int)ConstConfig.mData.start_rv;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    public static void Begin() => Player.StartGameAvEndTime = Clock.LocalNow + Length;

    /// <summary>Shows the video. When it has been watched to its end, the open start panel begins the bonus.</summary>
    public static void Watch(Action watched) =>
        RewardedVideo.Watch(
            GameAdType.game_start,
            panel: null,
            () =>
            {
                EventListenerManager.Trigger(EGameEvet.AvFinishPlay, GameAdType.game_start);
                watched();
            }
        );
}
