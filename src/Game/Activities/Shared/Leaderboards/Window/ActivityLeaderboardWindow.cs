namespace Veltrane.Game.Activities;

/// <summary>The leaderboard of a game, opened over that game's panel, which it pauses and at the end closes.</summary>
public abstract class ActivityLeaderboardWindow(ERankingType ranktype) : LeaderboardWindow(ranktype)
{
    /// <summary>A shorter list is asked for again when the window closes.</summary>
    private const int FullList = 30;

    /// <summary>Points at the player's row the first time that it is seen.</summary>
    protected abstract EGuideID FirstPointsGuide { get; }

    /// <summary>Tells the game's panel to close, because the activity is over.</summary>
    protected abstract EGameEvet CloseGameEvent { get; }

    /// <summary>Raised with true as the window opens, and with false as the player closes it.</summary>
    protected virtual EGameEvet? PauseEvent => null;

    /// <summary>Raised as the player closes the window, for a game that has paused itself.</summary>
    protected virtual EGameEvet? ResumeEvent => null;

    protected virtual bool ReportsShowing => true;

    protected override void OnOpening()
    {
        Pause(true);
        if (ReportsShowing)
            base.OnOpening();
        if (PauseEvent != null)
            EventListenerManager.Trigger(EGameEvet.RankAvtivityUpState, null);
    }

    protected override IEnumerable<Wait> WhileOpen()
    {
        PointAtOwnRow(FirstPointsGuide);
        return [];
    }

    protected override void Close()
    {
        if (Board.rankinglist_list.Count < FullList)
            RankingController.RankingListRequest(Kind);
        base.Close();
        Pause(false);
        if (ResumeEvent is { } resume)
            EventListenerManager.Trigger(resume, null);
    }

    protected override void CloseForGood()
    {
        EventListenerManager.Trigger(CloseGameEvent, null);
        base.CloseForGood();
    }

    protected void Pause(bool isPaused)
    {
        if (PauseEvent is { } pause)
            EventListenerManager.Trigger(pause, isPaused);
    }

    protected void ReportRank(ETGAEvent type, string property) =>
        TGATrackManager.TGATrackEvent(type, new() { [property] = Ranking });
}
