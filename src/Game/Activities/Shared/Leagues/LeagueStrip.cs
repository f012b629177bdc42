namespace Veltrane.Game.Activities;

/// <summary>
/// A league beside its game: one row for each member, which slide into their new order as the player scores, with the
/// player's own always in view. It waits for the server's match, and runs the league's ending.
/// </summary>
public sealed partial class LeagueStrip : Component
{
    private const int LeagueSize = 30;
    private const float FirstRequestAfter = 10,
        RequestEvery = 40;
    private const float ReloadAfter = 0.5f;
    private const float GuideAfter = 1;

    private League league = null!;
    private Action closeGame = null!;
    private Routine? RequestData;
    private Routine? settlement;

    /// <summary>The points whose chips have landed.</summary>
    private int shownPoints;

    /// <summary>The rows have come to rest after points or a new list. The argument says whether the rank has changed.</summary>
    public event Action<bool>? Rested;

    /// <summary>The strip shows a league, and not the places that wait for one.</summary>
    public bool isMatch { get; private set; }

    /// <summary>The ending has begun, or is about to. The game should take no more input.</summary>
    public bool isGetReward { get; private set; }

    /// <summary>The final list has been asked for.</summary>
    public bool Ending { get; private set; }

    public int Ranking => league.Board.self_rankinglist.ranking;

    /// <summary>Shows the league as the player last saw it. Call it as the game's panel opens.</summary>
    /// <param name="close">Closes the game's panel, at the end of the activity.</param>
    public void Open(League league, Action close, LeagueOpening? opening = null)
    {
        var (isGetReward, isGetData) = opening ?? new(false, false);
        StopRoutines();
        (this.league, closeGame, this.isGetReward) = (league, close, isGetReward);
        isMatch = league.Board.OwnRow() != null;
        Ending = false;
        settlement = null;
        RequestData = null;
        shownPoints = league.Record.activityIntegral;
        CatchUp(shownPoints);
        Rebuild(shownRank: league.Record.LastRanking);
        scroll = geometry.GetRankCenterPos(OwnRow.DisplayRankLevel, Shown.Count, 0);
        AwaitMatch();
        if (isGetData)
            league.Fetch(ReLoadRank);
    }

    /// <summary>Call it once the panel is in view: the player's row travels to its rank, and an ending that is due starts.</summary>
    public void Start() => Play(Settle());

    /// <summary>Takes a list that has just arrived.</summary>
    public void ReLoadRank()
    {
        if (Node.ActiveInTree && settlement == null)
            Play(Reload());
    }

    /// <summary>
    /// Shows points that <see cref="League.AddPoints"/> has counted: a chip flies to the player's row, and the league
    /// takes its new order.
    /// </summary>
    /// <param name="from">Where the chip starts, in the world.</param>
    /// <param name="landed">Runs as the chip lands, and is told whether the rank has changed.</param>
    public void ShowPoints(Vector3 from, Action<bool>? landed = null)
    {
        AwaitMatch();
        StartRoutine(Score(from, league.Record.activityIntegral, landed));
    }

    /// <summary>For a game that finds its activity over: fetches the final list and runs the ending.</summary>
    public void OverLogic()
    {
        if (Ending || isGetReward)
            return;
        Ending = true;
        league.Fetch(Arrived, Failed);

        void Arrived()
        {
            isGetReward = true;
            ReLoadRank();
        }

        void Failed()
        {
            Ending = false;
            OpenPanelMangr.OpenUnConnectTipPanel(retryAction: OverLogic);
        }
    }

    /// <summary>Raises the player's entry to a total of points. Adding each chip would count twice what a list has brought.</summary>
    private void CatchUp(int total)
    {
        if (total - league.Board.OwnRow()?.num is > 0 and var missing)
            league.Board.RecalculateRankingData(missing);
    }

    private void AwaitMatch()
    {
        if (!isMatch && RequestData == null && league.Record.activityIntegral >= league.Threshold)
            RequestData = StartRoutine(IntermittentRequestData());
    }

    private IEnumerable<Wait> IntermittentRequestData()
    {
        yield return Wait.Seconds(FirstRequestAfter);
        while (!isMatch && !isGetReward)
        {
            league.Fetch(ReLoadRank);
            yield return Wait.Seconds(RequestEvery);
        }
    }

    private IEnumerable<Wait> Reload()
    {
        yield return Wait.Seconds(ReloadAfter);
        // The list can lack a report that was lost.
        CatchUp(shownPoints);
        var shownRank = isMatch ? OwnRow.DisplayRankLevel : 0;
        isMatch = league.Board.OwnRow() != null;
        Rebuild(shownRank);
        yield return Wait.For(Settle());
    }

    /// <param name="total">The points as the chip sets off. The next spin may have added its own by the time it lands.</param>
    private IEnumerable<Wait> Score(Vector3 from, int total, Action<bool>? landed)
    {
        yield return Wait.For(FlyChip(from));
        var before = Ranking;
        shownPoints = total;
        CatchUp(total);
        OwnRow.RefershChouMa(total);
        landed?.Invoke(isMatch && Ranking != before);
        yield return Wait.Seconds(Delay);
        Play(Settle());
    }

    /// <summary>Brings the rows to the board's order, remembers the rank, and starts the ending if it is due.</summary>
    private IEnumerable<Wait> Settle()
    {
        var hasMoved = isMatch && OwnRow.DisplayRankLevel != Ranking;
        if (isMatch)
        {
            yield return Wait.For(ChangeMyRank(hasMoved));
            league.Record.LastRanking = OwnRow.DisplayRankLevel;
            league.Record.SetChange();
        }
        Rested?.Invoke(hasMoved);
        if (isGetReward)
            settlement ??= StartRoutine(GetReward());
    }

    private IEnumerable<Wait> GetReward()
    {
        yield return Wait.Seconds(GuideAfter);
        var ending = league.Ending with
        {
            Settled = Conversion + league.Ending.Settled,
            Farewell = OpenLeagueLevelChangeWindow,
        };
        var isClosed = false;
        yield return Wait.For(ending.Run(league.Kind, () => OwnRow.Node, Close));
        // An ending whose run has gone pays nothing, and must not leave the game locked.
        if (!isClosed)
            Close();

        void Close()
        {
            (isClosed, isGetReward, Ending) = (true, false, false);
            closeGame();
        }
    }

    private void Conversion()
    {
        if (isMatch)
            league.RecordFinalRank();
    }

    private IEnumerable<Wait> OpenLeagueLevelChangeWindow()
    {
        if (league.ChangeLevel() is { } move)
            yield return Wait.Callback(closed =>
                OpenPanelMangr.OpenUIWindow(nameof(LeaguePromotionTipsPanel), move with { Closed = closed })
            );
    }
}

/// <summary>Why the pop-up queue opens a league's game.</summary>
/// <param name="IsGetReward">The activity is over: <see cref="Start"/> will run its ending.</param>
/// <param name="IsGetData">Ask for a fresh list, and move on to its rank.</param>
public sealed record LeagueOpening(bool IsGetReward, bool IsGetData);
