using Veltrane.Game.Activities;

namespace Veltrane.Dev.Driver;

// The two win streaks.
public sealed partial class Player
{
    /// <summary>Starts a streak activity as <see cref="StartActivity{T}"/> does, with so many wins behind the player.</summary>
    public T StartStreak<T>(EGameActivityId id, int wins, int? level = null)
        where T : BaseGameActivitySystem<ContinuousWinData>
    {
        var streak = StartActivity<T>(id, level: level);
        PlayerItemManager.SetChangeItemNun(commonRewardType.coin, 20_000);
        streak.Record!.WinCount = wins;
        streak.Record.SetChange();
        streak.UpdateRed();
        return streak;
    }
}
