namespace Veltrane.Game.Activities;

/// <summary>A record that counts the levels won in a row.</summary>
public interface IWinStreakRecord
{
    /// <summary>No reward grows beyond a streak of this length.</summary>
    const int Longest = 5;

    int WinCount { get; }

    void AddWinCount();

    void ResetWinCount();
}

/// <summary>The record of an activity that earns more for a streak of wins.</summary>
public abstract class StreakActivityData : CollectingActivityData, IWinStreakRecord
{
    public int WinCount { get; set; }

    /// <summary>The streak before its last change.</summary>
    public int LastWinCount { get; set; }

    protected virtual int StreakCap => IWinStreakRecord.Longest;

    /// <summary>What <see cref="LastWinCount"/> becomes at the start of a run.</summary>
    protected virtual int FirstLastWinCount => 0;

    public void AddWinCount() => SetStreak(Math.Min(WinCount + 1, StreakCap));

    public void ResetWinCount() => SetStreak(0);

    public override void RestData()
    {
        base.RestData();
        (LastWinCount, WinCount) = (FirstLastWinCount, 0);
    }

    private void SetStreak(int wins)
    {
        (LastWinCount, WinCount) = (WinCount, wins);
        SetChange();
    }
}
