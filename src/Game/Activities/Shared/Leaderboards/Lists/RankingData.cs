namespace Veltrane.Game.Activities;

/// <summary>A whole leaderboard, which keeps its order when the player's score changes between two replies.</summary>
public sealed class RankingData
{
    public UserRankingInfo self_rankinglist = new();
    public List<RankUserInfo> rankinglist_list = [];

    public bool HasRows() => rankinglist_list.Count > 0;

    /// <summary>Whether the server has put the player on this board.</summary>
    public bool HoldsPlayer() => self_rankinglist.user_id > 0 && HasRows();

    public bool IsOwn(RankUserInfo row) => row.is_robot == 0 && row.user_id == self_rankinglist.user_id;

    public RankUserInfo? OwnRow() => rankinglist_list.Find(IsOwn);

    /// <summary>The row at the player's rank; null when the server has sent a rank that the list does not have.</summary>
    public RankUserInfo? RowAtOwnRank() => rankinglist_list.ElementAtOrDefault(self_rankinglist.ranking - 1);

    /// <summary>Sorts and renumbers the rows, if the player's is among them.</summary>
    public void RecalculateRankingData()
    {
        if (OwnRow() is not { } own)
            return;
        Renumber(own);
        Trace("RecalculateRankingData ");
    }

    /// <summary>Adds to the player's score and saves. Before the first list has come, only the score is kept.</summary>
    public void RecalculateRankingData(int num)
    {
        self_rankinglist.num += num;
        if (OwnRow() is { } own)
        {
            own.num += num;
            Renumber(own);
        }
        RankingController.RankData.SaveToLocal();
        Trace("RecalculateRankingData1 ");
    }

    private void Renumber(RankUserInfo own)
    {
        rankinglist_list.Sort((a, b) => (b.num, a != own, a.user_id).CompareTo((a.num, b != own, b.user_id)));
        foreach (var (index, row) in rankinglist_list.Index())
            row.rankLevel = index + 1;
        (self_rankinglist.num, self_rankinglist.ranking) = (own.num, own.rankLevel);
    }

    private void Trace(string prefix)
    {
        if (DebugEx.IsEnableLog)
            DebugEx.Log(prefix + StoredJson.Write(this));
    }
}

/// <summary>The player's own standing on a board.</summary>
public sealed class UserRankingInfo
{
    public int ranking;
    public int num;
    public int user_id;
    public string name = "";

    /// <summary>1 once the final reward has been claimed.</summary>
    public int state;
    public int league_level;
}

/// <summary>One row of a board.</summary>
public sealed class RankUserInfo
{
    public string name = "";
    public int user_id;
    public int num;
    public int is_robot;
    public int robot_id;
    public int rankLevel;

    public RankUserInfo Copy() => (RankUserInfo)MemberwiseClone();
}

/// <summary>A final rank with what it pays.</summary>
public sealed class RankRewardInfo
{
    public int rankLevel;
    public List<GeneralItemData> rewards = [];
}
