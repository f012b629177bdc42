using Veltrane.Game.Activities;

namespace Veltrane.Dev.Career;

/// <summary>
/// How the career's player plays one activity. Every subclass is found by itself, and made anew for each launch. The
/// player follows guides and answers pop-ups without it; an activity that has no habit is looked at and left.
/// </summary>
internal abstract class GameHabit(params EGameActivityId[] activities)
{
    private static readonly List<GameHabit> All =
    [
        .. typeof(GameHabit)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(GameHabit)) && !type.IsAbstract)
            .Select(type => (GameHabit)Activator.CreateInstance(type)!),
    ];

    private readonly EGameActivityId[] _activities = activities;

    /// <summary>Whether a run must pay something in its own windows to a player who never buys.</summary>
    public virtual bool MustPay => true;

    public static GameHabit Of(BaseGameActivitySystem activity) =>
        All.Find(habit => habit._activities.Contains((EGameActivityId)activity.ActivityId)) ?? new OnlookerHabit();

    /// <summary>How far the run has come, for a game that has a main prize and no leaderboard.</summary>
    public virtual string? Progress(BaseGameActivitySystem activity) =>
        activity.BaseActivityData is FloorActivityData record ? $"floor {record.curMaxFloor}" : null;

    /// <summary>Makes a move in the activity's own panel, if it takes one just now. It never waits for the outcome.</summary>
    /// <returns>Whether there is more to play.</returns>
    public abstract bool Play(Player player, BaseGameActivitySystem activity);
}

/// <summary>A game with one button, which is pressed for as long as the entrance would show its red dot.</summary>
internal abstract class ButtonHabit(EGameActivityId id, string button) : GameHabit(id)
{
    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        if (!activity.IsHaveRed())
            return false;
        player.TryTap(button);
        return true;
    }
}

/// <summary>The boards pay their boxes as they open.</summary>
internal sealed class OnlookerHabit() : GameHabit
{
    public override bool Play(Player player, BaseGameActivitySystem activity) => false;
}

/// <summary>The bank pays only a buyer; the streaks and the start boxes give their help inside the levels.</summary>
internal sealed class BystanderHabit()
    : GameHabit(
        EGameActivityId.StorageCoin,
        EGameActivityId.ContinuousWin,
        EGameActivityId.ContinuousWinUpgrades,
        EGameActivityId.CardGameStart
    )
{
    public override bool MustPay => false;

    public override bool Play(Player player, BaseGameActivitySystem activity) => false;
}
