namespace Veltrane.Game.Activities;

/// <summary>An activity with a leaderboard whose last few results are kept: dice rolls, slot machine and turntable.</summary>
public interface IRankedActivity
{
    EActivityState State { get; }

    /// <summary>When the running period began; 0 while that is not known.</summary>
    long StartTime { get; }

    /// <summary>The player's rank by the start time of each period, in the saved player entity.</summary>
    Dictionary<long, int> History { get; }

    /// <summary>Fetches the board and answers with the player's rank, or null when the board does not hold them.</summary>
    void RequestOwnRank(Action<int?> answer);
}
