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

    /// <summary>For a game's panel as it opens: asks for the board, unless the local one still serves.</summary>
    /// <param name="showRankCount">How often the player has looked at it in this run.</param>
    public static void Refresh(ERankingType kind, int showRankCount)
    {
        if (!RankingController.RankData[kind].HasRows() || showRankCount > 0 || SystemOf(kind)?.CheckOpen() != true)
            RankingController.RankingListRequest(kind);
    }

    /// <summary>False, with the notice shown, when the device is offline.</summary>
    public static bool RequireNetwork()
    {
        if (!NetworkHelper.checkNetwork())
            OpenPanelMangr.OpenUnConnectTipPanel(retryAction: null);
        return NetworkHelper.checkNetwork();
    }

    /// <summary>
    /// Opens a leaderboard window. The board is fetched first if there is none, and once the run is over, because the
    /// final rank is paid from it; if that fails the local one serves. An empty board is never shown.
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
        if (RankingController.RankData[kind].HasRows() && SystemOf(kind)?.CheckOpen() != false)
            Show(otherwise: failed);
        else
            RankingController.RankingListRequest(
                kind,
                () => Show(otherwise: empty + failed),
                () => Show(otherwise: failed)
            );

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

    private static List<GeneralItemData> TableRewardOf(ERankingType kind, int rank) =>
        GradeRankC.GetRankReward((int)kind, rank, RewardGrade);
}
