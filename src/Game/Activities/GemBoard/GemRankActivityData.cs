namespace Veltrane.Game.Activities.GemBoard;

/// <summary>The gem leaderboard's streak. The player's standing is in the local copy of the rankings.</summary>
public class GemRankActivityData : BaseActivityData, IWinStreakRecord
{
    /// <summary>The levels won in this run, each once.</summary>
    public List<int> completeLevelID = [];

    /// <summary>The longest streak of this run, counted before the cap.</summary>
    public int MaxWinCount;

    public int WinCount { get; set; }

    public void AddWinCount()
    {
        RankingController.GemLostWin = WinCount;
        MaxWinCount = Math.Max(MaxWinCount, WinCount + 1);
        WinCount = Math.Min(WinCount + 1, IWinStreakRecord.Longest);
        TGATrackManager.AddKeyEvent("rank_streak_win_max", "win_max", MaxWinCount);
        SetChange();
    }

    public void ResetWinCount()
    {
        (RankingController.GemLostWin, WinCount) = (WinCount, 0);
        SetChange();
    }

    public override void RestData()
    {
        base.RestData();
        (completeLevelID, WinCount, MaxWinCount) = ([], 0, 0);
        RankingController.GemLostWin = 0;
    }

    public override void AddActivityData(ActivityEntity entity) => entity.GemRankActivityData = this;
}
