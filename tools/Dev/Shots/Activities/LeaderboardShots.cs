/*
 * Shows leaderboards, league strips and rank windows on activities opened bare, without playing
 * the games they belong to. Scores are set through the player, and boards are fetched where a
 * window needs their rows. The league shot builds its own screen over the map and opens the same
 * two strips twice, before and after points are added. That order gives the two states, matching
 * and ranked.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Bingo;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.RankWheel;
using Veltrane.Game.Activities.RollDice;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The pieces that the ranked games share, without their games.</summary>
internal static class LeaderboardShots
{
    [Shot]
    private static void Windows(Player player)
    {
        player.GoHome();
        Player.OpenBareActivity<BinGORankActivityData>(EGameActivityId.Bingo);
        player.ScoreUpTo(ERankingType.BINGO, 5);
        Leaderboards.Open(ERankingType.BINGO, nameof(BingoRankPanel));
        player.Wait(2.5f);
        // Taps the player's own row, which must be in the list; ScoreUpTo has put it at rank 5.
        player.Tap(player.WaitFor<BingoRankPanel>().OwnRow!);
        player.Wait(0.5f);
        player.Snap("leaderboard");
        player.CloseLeaderboard();

        var pusher = Player.OpenBareActivity<PushCoinActivityData>(EGameActivityId.PushCoin);
        player.ScoreUpTo(ERankingType.PUSHCOIN, 2);
        // The activity is put into its ending state before the board opens, so that the final-rank
        // guide comes up.
        pusher.EndingKeep();
        Leaderboards.Open(ERankingType.PUSHCOIN, nameof(UIPushCoinRankingPanel));
        player.WaitForGuide(EGuideID.PushCoinEnd);
        player.Wait(0.5f);
        player.Snap("leaderboard-final-rank");
    }

    [Shot]
    private static void Leagues(Player player)
    {
        player.GoHome();
        Player.OpenBareActivity<RollDiceRankActivityData>(EGameActivityId.RollDice);
        Player.OpenBareActivity<TurntableRankActivityData>(EGameActivityId.TurntableRank);
        var screen = Player.ShowOverMap(
            LeagueStrip.Across("ItemIcon/iconItem_1050", 7, 177.4f).At(0, 310).Into(out LeagueStrip cards),
            LeagueStrip.Down("ItemIcon/iconItem_1050", 6, 520).At(0, -70).Into(out LeagueStrip bars)
        );
        League[] leagues = [Describe(ERankingType.ROLLDICE), Describe(ERankingType.TURNTABLE)];
        // Opened before any points are added or boards fetched, which is what shows the matching
        // state.
        Open();
        player.Snap("league-matching");

        foreach (var league in leagues)
        {
            // Points come before the fetch, so that the fetched board counts them.
            league.AddPoints(5600);
            player.FetchBoard(league.Kind);
        }
        Open();
        player.Snap("league");

        // The strips' screen has to go first, or it would stay in the pictures of the windows
        // below.
        screen.Destroy();
        OpenPanelMangr.OpenUIWindow(nameof(LeaguePromotionPanel));
        player.Wait(1);
        player.Snap("league-rules");
        player.Tap("Close");
        OpenPanelMangr.OpenUIWindow(
            nameof(LeaguePromotionTipsPanel),
            new LeaguePromotionTipsPanel.Move(IsUpgrade: true, League: 3)
        );
        player.Wait(2);
        player.Snap("league-promotion");

        // Opens both strips afresh with the leagues as they now stand; each strip gets the
        // screen's Destroy as its callback.
        void Open()
        {
            cards.Open(leagues[0], screen.Destroy);
            bars.Open(leagues[1], screen.Destroy);
            player.Wait(1.2f);
        }

        // Only the kind differs between the two leagues, so a change to the other values alters
        // both strips.
        static League Describe(ERankingType kind) =>
            new(kind, 100, saved => saved.HistoricalRanking, new(EGuideID.RollDiceEnd, Item_position.rolldice));
    }

    [Shot]
    private static void Grades(Player player)
    {
        player.GoHome();
        // Fetched before the rank windows open, so that they have a board to show.
        player.FetchBoard(ERankingType.STAR);
        OpenPanelMangr.OpenUIRankingTip();
        player.Wait(1);
        player.Snap("rank-grades");
        OpenPanelMangr.OpenUIRankingUserInfo();
        player.Wait(1);
        player.Snap("rank-own-grade");
    }
}
