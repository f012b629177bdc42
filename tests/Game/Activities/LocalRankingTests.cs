/*
 * Checks the player's local copy of the ranking boards, alone and against a server. Points are
 * added to the copy first, survive a restart through the save, and are settled with the server
 * when a board is fetched. Tests with two launches run their body once per launch: the first
 * prepares the state and the second finds it in the save. Cleaning a board before a fetch shows
 * what the server itself holds, since the local copy can no longer supply the number.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Tests.Game.Activities;

public sealed class LocalRankingTests : SavedGameTest
{
    private static LocalRankingListDataEntity Copy => RankingController.RankData;

    [Isolated(Launches = 2)]
    public void Points_move_the_player_above_equal_rivals_and_outlast_a_restart()
    {
        Start();
        if (Launch == 1)
        {
            // A robot row shares the player's id 7, so the id alone does not identify the player's
            // row. The 40 points must go to the last row, 10 + 40 = 50, and not to the robot's 90.
            Copy.BingoRankData = new RankingData
            {
                self_rankinglist = new() { user_id = 7 },
                rankinglist_list = [Row(7, 90, isRobot: true), Row(9, 50), Row(3, 50), Row(7, 10)],
            };
            Copy.BingoRankData.RecalculateRankingData(40);
            // This board has no list yet, but its points must be held all the same.
            Copy.BalloonRankData.RecalculateRankingData(40);
            RunSavePass();
        }

        // Both launches check this. Three rows tie at 50: the player comes first, then the rivals
        // by rising id.
        Assert.Equal(
            ["1:7:90", "2:7:50", "3:3:50", "4:9:50"],
            Copy.BingoRankData.rankinglist_list.Select(row => $"{row.rankLevel}:{row.user_id}:{row.num}")
        );
        Assert.Equal((2, 50), (Copy.BingoRankData.self_rankinglist.ranking, Copy.HeldScore(ERankingType.BINGO)));
        Assert.Equal(40, Copy.HeldScore(ERankingType.Balloon));
    }

    [Isolated]
    public void A_damaged_record_gives_way_to_a_new_one()
    {
        // The text breaks off after StarInitShow was set to true, so a false below proves that
        // nothing from the damaged record was kept.
        Store(GameInterface.LocalRankingListDataEntity, """{"StarInitShow":true,"RankData":[1""");
        Start();

        Assert.False(Copy.StarInitShow);
        Assert.Contains("cannot be read", LoggedText);
    }

    [Isolated]
    public void An_empty_star_list_resets_that_board_only()
    {
        Start();
        (Copy.StarRankOpenLevelReward, Copy.GemStarRankOpenLevelReward) = (true, true);
        PlayerDataEntity.Current.StarRankBoxs = [1];
        // Listening has to begin before the list is set, or the event would be missed.
        var heard = Listen(EGameEvet.RankAvtivityUpState);

        Copy.SetRankingData(ERankingType.STAR, new RankingData());

        Assert.Equal((false, true), (Copy.StarRankOpenLevelReward, Copy.GemStarRankOpenLevelReward));
        Assert.Empty(PlayerDataEntity.Current.StarRankBoxs);
        Assert.Single(heard);
    }

    [Journey]
    public void The_server_gets_every_point_once_whether_it_missed_it_or_a_list_crossed_it(Player player)
    {
        const ERankingType kind = ERankingType.PUSHCOIN;
        player.GoHome();
        player.FetchBoard(kind);

        // Adds the points to the local copy without a request, as if the server had missed them.
        Copy[kind].RecalculateRankingData(150);
        player.FetchBoard(kind);
        Assert.Equal(150, Copy.HeldScore(kind));
        player.FetchBoard(kind);

        RankingController.RankingListRequest(kind);
        // Scores while the list request is still under way, so the arriving list may not know
        // these 5 points and must not wipe them out.
        RankingController.AddScore(kind, 5);
        player.Wait(1);
        Assert.Equal(155, Copy.HeldScore(kind));

        // Without the local copy, 155 can come only from the server: 150 + 5, each counted once.
        Copy.Clean(kind);
        player.FetchBoard(kind);
        Assert.Equal(155, Copy.HeldScore(kind));
    }

    [Journey(Launches = 2)]
    [Case(ERankingType.STAR, 17)]
    [Case(ERankingType.GEM, 2400)]
    [Case(ERankingType.BINGO, 90)]
    public void Points_won_without_the_server_or_whose_reply_was_lost_reach_the_board_once(
        Player player,
        ERankingType kind,
        int points
    )
    {
        using var link = new FaultyLink();
        player.GoHome();
        if (player.Launch == 1)
        {
            player.Host.IsOnline = false;
            // Splits the points into wins of at most 3, so 17 becomes five times 3 and once 2.
            // Each has to be kept while offline.
            for (var left = points; left > 0; left -= 3)
                RankingController.AddScore(kind, Math.Min(left, 3));
            player.Wait(3);
            player.Quit();
            return;
        }

        // The score requests get no reply, so the client cannot tell whether they arrived.
        // Counting the 2 points again on a later attempt would spoil the total.
        link.Decide = line => line.StartsWith("PUT") ? Fault.Unanswered : Fault.None;
        RankingController.AddScore(kind, 2);
        player.Wait(1);
        player.FetchBoard(kind);
        link.Decide = _ => Fault.None;

        player.FetchBoard(kind);
        Copy.Clean(kind);
        Assert.Equal(points + 2, player.FetchBoard(kind).self_rankinglist.num);
    }

    [Journey]
    public void The_higher_of_the_gem_balance_and_the_open_card_score_holds(Player player)
    {
        const ERankingType kind = ERankingType.OPEN_CARD;
        player.GoHome();
        // The balance leads at first: 40 gems raise the board's score to 40.
        PlayerItemManager.ResetItemCount(commonRewardType.openCardGem, 40);
        player.FetchBoard(kind);
        Assert.Equal(40, Copy[kind].OwnRow()?.num);

        // Now the score leads: 40 + 10 = 50, and the next fetch lifts the gem balance to match.
        RankingController.RankingPutDataRequest(kind, 10, levelId: 0);
        player.Wait(1);
        player.FetchBoard(kind);

        Assert.Equal(50, PlayerItemManager.GetItemCount(commonRewardType.openCardGem));
    }

    private static RankUserInfo Row(int user, int score, bool isRobot = false) =>
        new()
        {
            user_id = user,
            num = score,
            is_robot = isRobot ? 1 : 0,
        };
}
