namespace Veltrane.Game.Activities;

/// <summary>
/// The system of a game with a league: how a run is matched, and the ways into its panel. The panel is opened with the
/// activity's id and three flags: run the ending, fetch the list, the player has been matched.
/// </summary>
public abstract class LeagueActivitySystem<TRecord, TParam> : BaseGameActivitySystem<TRecord, TParam>, IRankedActivity
    where TRecord : LeagueActivityData, new()
    where TParam : class
{
    private const int RunsInRankLevel = 3;

    /// <summary>A list that the entrance has asked for has come after the panel opened.</summary>
    public RAction RListArrived = new();

    public abstract League League { get; }

    long IRankedActivity.StartTime => Record?.starttime ?? 0;

    Dictionary<long, int> IRankedActivity.History => League.History(PlayerDataEntity.Current);

    /// <summary>The value of <see cref="EGameEvet.CloseOpenRemindPanel"/> for which its reminder waits.</summary>
    protected abstract int ReminderSignal { get; }

    /// <summary>Logged with the size of a final list that has lost the player.</summary>
    protected abstract string LostPlayerMessage { get; }

    private bool IsMatched => League.Board.HoldsPlayer();

    /// <summary>Whether the server has, or is about to have, a place for the player.</summary>
    private bool IsRanked => IsMatched || League.HasEntered;

    /// <summary>What the player owns, in coins, weighted by how well the last runs went.</summary>
    public static int MatchScore(IEnumerable<int> pastRanks)
    {
        var rankLevel = pastRanks.Sum() / RunsInRankLevel;
        var row = RankCoefficientC.GetDataList().MinBy(row => Math.Abs(row.ranklevel - rankLevel));
        var items = ItemInfoC
            .GetDataList()
            .Sum(item => (long)item.exchangeRate * PlayerItemManager.GetItemCount(item.id));
        return (int)((row?.coefficient ?? 1) * (items + PlayerItemManager.GetCoinCout()));
    }

    void IRankedActivity.RequestOwnRank(Action<int?> answer) =>
        League.Fetch(() => answer(IsMatched ? League.Board.self_rankinglist.ranking : null));

    public override void OpenHomeEntrance()
    {
        if (!IsOnShow)
            return;
        var isOver = !CheckOpen();
        if (IsRanked && isOver)
        {
            FetchFinal(() =>
            {
                PlayerDataEntity.Current.LeagueRankingNew = League.Board.self_rankinglist.league_level;
                Open();
            });
        }
        else if (IsMatched)
        {
            Open();
            League.Fetch(RListArrived.Dispatch);
        }
        else if (IsRanked)
            League.Fetch(Open, failed: Open);
        else
            Open();

        void Open() =>
            OpenPanelMangr.OpenUIWindow(
                FGameActivityData.activityPanelName,
                ActivityId,
                new LeagueOpening(isOver, IsGetData: false)
            );
    }

    public override void OpenHomeEntranceByQueueWindow()
    {
        if (!IsOnShow || PanelWindow is not { } window)
            return;
        var isOver = !CheckOpen();
        if (isOver && IsRanked)
            FetchFinal(() => Insert(EWindowTaskType.ENormal, isGetData: false));
        else if (isOver)
            Insert(EWindowTaskType.ENormal, isGetData: false);
        else
        {
            Insert(EWindowTaskType.ERank, isGetData: IsRanked);
            EventListenerManager.Trigger(EGameEvet.CloseOpenRemindPanel, null, new EventInt(ReminderSignal));
        }

        void Insert(EWindowTaskType type, bool isGetData)
        {
            var queue = WindowsTaskManager.Instance;
            queue.InsertWindowInfo(queue.GetTaskInfo(type, window, ActivityId, new LeagueOpening(isOver, isGetData)));
        }
    }

    public override bool AutoEject() =>
        IsWorthOpening
        && QueueOwnPanel(EWindowTaskType.ERank, ActivityId, new LeagueOpening(IsGetReward: false, IsGetData: true));

    public override bool AutoEjectWindow() => true;

    protected override void FetchFinalRank(ERankingType board, Action arrived, Action failed) =>
        League.Fetch(arrived, failed);

    protected override void NoteFinalRank()
    {
        League.RecordFinalRank();
        League.ChangeLevel();
    }

    protected override void StartRun(TRecord record)
    {
        record.CoinRewardBet1 = CoinBet;
        record.matchScore = MatchScore(League.History(PlayerDataEntity.Current).Values);
        (record.starttime, record.collectId) = (NetTimeTool.Instance.GetUTCTimeStamp(), TokenId);
        Overwrite(TokenId, 0);
    }

    private void FetchFinal(Action matched) =>
        League.Fetch(
            () =>
            {
                if (IsMatched)
                {
                    matched();
                    return;
                }
                CloseActivity();
                DebugEx.LogError(LostPlayerMessage, League.Board.rankinglist_list.Count);
            },
            failed: ShowNoConnection
        );

    /// <summary>The final rank is paid from the server's list, so an ending waits for it.</summary>
    private void ShowNoConnection() => OpenPanelMangr.OpenUnConnectTipPanel(retryAction: OpenHomeEntrance);
}
