namespace Veltrane.Game.Activities;

/// <summary>The streak of first wins. The two streak activities take turns in its one place in the save.</summary>
public class ContinuousWinData : BaseActivityData, IWinStreakRecord
{
    public int WinCount { get; set; }

    /// <summary>The window of the streak's reward is due.</summary>
    public bool OpenPanel;
    public bool OpenMask;

    /// <summary>The longest streak of this run.</summary>
    public int MaxWinCount;

    public void AddWinCount()
    {
        MaxWinCount = Math.Max(MaxWinCount, ++WinCount);
        OpenPanel |= WinCount == IWinStreakRecord.Longest;
        TGATrackManager.AddKeyEvent("streak_win", "level", WinCount);
        TGATrackManager.AddKeyEvent("streak_win_max", "level", MaxWinCount);
        SetChange();
    }

    public void ClearData()
    {
        (WinCount, OpenPanel, OpenMask) = (0, false, false);
        SetChange();
    }

    void IWinStreakRecord.ResetWinCount() => ClearData();

    public override void RestData()
    {
        base.RestData();
        MaxWinCount = 0;
        ClearData();
    }

    public override void AddActivityData(ActivityEntity entity) => entity.ContinuousWinData = this;
}
