namespace Veltrane.Game.Activities;

/// <summary>What joins each kind of leaderboard to its activity.</summary>
public static class Leaderboards
{
    /// <summary>The three grades of the reward table pay alike.</summary>
    private const int RewardGrade = 1;

    private static readonly (ERankingType Kind, EGameActivityId Activity)[] Pairs =
    [
        (ERankingType.STAR, EGameActivityId.StarRank),
        (ERankingType.SLOT, EGameActivityId.SlotMachine),
        (ERankingType.ROLLDICE, EGameActivityId.RollDice),
        (ERankingType.GEM, EGameActivityId.GemRank),
        (ERankingType.TURNTABLE, EGameActivityId.TurntableRank),
        (ERankingType.OPEN_CARD, EGameActivityId.OpenCard),
        (ERankingType.BINGO, EGameActivityId.Bingo),
        (ERankingType.PUSHCOIN, EGameActivityId.PushCoin),
        (ERankingType.Linlink, EGameActivityId.Linlink),
        (ERankingType.Roulette, EGameActivityId.Roulette),
        (ERankingType.Balloon, EGameActivityId.Balloon),
    ];

    /// <summary>Null for an activity without a leaderboard.</summary>
    public static ERankingType? KindOf(int activityId) =>
        Pairs.Where(pair => (int)pair.Activity == activityId).Select(pair => (ERankingType?)pair.Kind).FirstOrDefault();

    public static BaseGameActivitySystem? SystemOf(ERankingType kind) =>
        GameActivitySystemManager.GetSystem((int)Array.Find(Pairs, pair => pair.Kind == kind).Activity);

    /// <summary>
    /// A moment of the run whose board is meant, in milliseconds since 1970, by which the server finds it: who comes back for
    /// the end of a run may find that the next has begun.
    /// </summary>
    public static long MomentOf(ERankingType kind)
    {
        var left = SystemOf(kind)?.GetCountDownTime() ?? TimeSpan.Zero;
        return TolvikTools.TotalMilliSeconds(
            NetTimeTool.Instance.GetNetTime() + TimeSpan.FromTicks(Math.Min(left.Ticks, 0))
        );
    }

    /// <summary>A copy of what a final rank pays. A league's coins are scaled by the bet of its run.</summary>
    public static List<GeneralItemData> RewardOf(ERankingType kind, int rank)
    {
        var bet = (SystemOf(kind)?.BaseActivityData as LeagueActivityData)?.CoinRewardBet1;
        return TableRewardOf(kind, rank)
            .ConvertAll(entry => new GeneralItemData(
                entry.Id,
                bet is { } factor && IsCoins(entry) ? ActivityCoinRewardbetC.Scale(entry.Num, factor) : entry.Num
            ));
    }

    /// <summary>The coins that the bet adds to a rank's reward.</summary>
    public static int BetBonusOf(ERankingType kind, int rank) =>
        CoinsIn(RewardOf(kind, rank)) - CoinsIn(TableRewardOf(kind, rank));

    public static bool IsCoins(GeneralItemData entry) => entry.Id == (int)commonRewardType.coin;

    public static int CoinsIn(IEnumerable<GeneralItemData> rewards) => rewards.Where(IsCoins).Sum(entry => entry.Num);

    /// <summary>False, with the notice shown, when the device is offline.</summary>
    public static bool RequireNetwork()
    {
        if (!NetworkHelper.checkNetwork())
            OpenPanelMangr.OpenUnConnectTipPanel(retryAction: null);
        return NetworkHelper.checkNetwork();
    }

    /// <summary>
    /// Opens a leaderboard window on the local board, which the game has asked for as it opened. If there is none it is
    /// fetched first, and an empty one is never shown. Once the run is over only the server's final list will do, because
    /// the rank is paid from it: without a connection the player can try again.
    /// </summary>
    /// <param name="opening">Runs just before the window is asked for.</param>
    /// <param name="failed">Runs instead when there is nothing to show.</param>
    /// <param name="empty">Runs before that when the server itself has no rows.</param>
    public static void Open(
        ERankingType kind,
        string window,
        Action? opening = null,
        Action? failed = null,
        Action? empty = null
    )
    {
        var isOver = SystemOf(kind)?.CheckOpen() == false;
        if (RankingController.RankData[kind].HasRows() && !isOver)
            Show(otherwise: failed);
        else
            RankingController.RankingListRequest(
                kind,
                () => Show(otherwise: empty + failed),
                isOver ? AskForConnection : () => Show(otherwise: failed)
            );

        void AskForConnection() =>
            OpenPanelMangr.OpenUnConnectTipPanel(retryAction: () => Open(kind, window, opening, failed, empty));

        void Show(Action? otherwise)
        {
            if (!RankingController.RankData[kind].HasRows())
            {
                DebugEx.Log("There is no {0} board to show.", kind);
                otherwise?.Invoke();
                return;
            }
            opening?.Invoke();
            OpenPanelMangr.OpenUIWindow(window);
        }
    }

    /// <summary>
    /// Asks the server for the list of a run that is over. Only the server knows whether the player is on it: the device may
    /// never have had a copy. Without a connection the player can try again.
    /// </summary>
    public static void FetchFinal(ERankingType kind, Action ranked, Action unranked)
    {
        RankingController.RankingListRequest(
            kind,
            () => (HasTakenPart() ? ranked : unranked)(),
            failed: () => OpenPanelMangr.OpenUnConnectTipPanel(retryAction: () => FetchFinal(kind, ranked, unranked))
        );

        // The server puts everybody who asks at the foot of a board. On those of the map only a won level counts.
        bool HasTakenPart()
        {
            var board = RankingController.RankData[kind];
            return board.HoldsPlayer()
                && (kind is not (ERankingType.STAR or ERankingType.GEM) || board.self_rankinglist.num > 0);
        }
    }

    private static List<GeneralItemData> TableRewardOf(ERankingType kind, int rank) =>
        GradeRankC.GetRankReward((int)kind, rank, RewardGrade);
}
