namespace Veltrane.Game.Activities.Bingo;

/// <summary>The progress at bingo.</summary>
public class BinGORankActivityData : CollectingActivityData
{
    public int LastRanking;
    public int collectId;

    /// <summary>How often the leaderboard was opened from the panel.</summary>
    public int ShowRankCount;
    public BingoArchivedData bingoArchivedData = new();

    /// <summary>The numbers drawn in this run.</summary>
    public int showCount;

    /// <summary>Numbers may be drawn.</summary>
    public bool canPlay = true;

    /// <summary>The games started, over all runs.</summary>
    public int PlayCount;

    /// <summary>The lines of the current game.</summary>
    public int BingoCount;

    /// <summary>The cells opened in the current game.</summary>
    public int OpenCellCount;

    /// <summary>The presses of the close button in this run.</summary>
    public int CloseCount;

    public override void RestData()
    {
        base.RestData();
        LastRanking = collectId = ShowRankCount = showCount = CloseCount = 0;
        canPlay = true;
        bingoArchivedData.ClearData();
    }

    public override void AddActivityData(ActivityEntity entity) => entity.BinGORankActivityData = this;
}
