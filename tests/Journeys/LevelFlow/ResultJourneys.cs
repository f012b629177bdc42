/*
 * Follows a level from its end through the result screen to what comes next: stars, coins, the
 * next level, a retry or the map. The tests share one short run of cards and a pile, and win with
 * a chosen number of stars or give up. They compare three things that change at different moments:
 * the stored balance, the label that counts up to it, and the total on the result panel.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.LevelFlow;

public class ResultJourneys
{
    private const string Run = "8H 9S 10D JC";
    private const string Pile = "7C 2D 3D";

    [Journey]
    public void A_first_win_lands_and_credits_three_stars_and_a_worse_replay_none(Player player)
    {
        List<string> landings = [];
        // The handler stays registered through the replay as well, so a star landing there would
        // lengthen the list. The last character of the clip's name tells which star it was.
        AudioSource.Played += source =>
        {
            if (source.Clip?.Name is { } name && name.Contains("effect_ui_star"))
                landings.Add(name[^1..]);
        };
        player.StartLevel(Run, Pile);
        player.GrantStartingBalances();
        var stars = PlayerItemManager.GetStarCount();

        // Holds the balance as of the latest StageLevelReFlash event, before the result's coins
        // are added. With 1000 coins and a reward of 250, the stored balance is soon 1250 while
        // the label still shows 1000.
        var coins = 0;
        EventListenerManager.Register(EGameEvet.StageLevelReFlash, (_, _) => coins = player.Coins);
        var balance = player.WinWithStars(Run, stars: 3).Node.GetInChildren<pkUIBtnCoin>()!.Node;
        string Shown() => balance.GetAllInChildren<Label>().First(label => label.IsLive).Text;

        // A player who quits while the stars land has been paid, though the screen does not show it yet.
        player.Wait(0.5f);
        Assert.Equal(3, MapLevelController.Instance.GetLevelStarCount(Player.SketchLevel));
        Assert.Equal(
            (coins + GameDataCenter.ResultInfo!.addCoin, stars + 3, Kit.Grouped(coins)),
            (player.Coins, PlayerItemManager.GetStarCount(), Shown())
        );
        player.WaitForResult();
        // The label has one second to catch up with the stored balance once the result is
        // complete.
        player.WaitUntil(() => Shown() == Kit.Grouped(player.Coins), seconds: 1);
        Assert.Equal(coins + GameDataCenter.ResultInfo.addCoin, player.Coins);

        player.RetryFromResult();
        player.PressPlay();
        player.WinWithStars(Run, stars: 2);
        player.WaitForResult();

        // Three landings after two wins mean that the two-star replay landed none, and the star
        // count below must not have moved either. The win count does rise to 2.
        Assert.Equal(["1", "2", "3"], landings);
        Assert.Equal(stars + 3, PlayerItemManager.GetStarCount());
        Assert.Equal(3, MapLevelController.Instance.GetLevelStarCount(Player.SketchLevel));
        Assert.Equal(2, MapLevelController.Instance.GetLevelWinCount(Player.SketchLevel));
    }

    [Journey]
    [Case(false)]
    [Case(true)]
    public void The_total_shown_is_what_the_balance_gained_since_the_deal(Player player, bool withPerk)
    {
        player.StartLevel(Run, Pile);
        // Balances are granted before the coins are read, as the grant would otherwise count as
        // part of the gain.
        player.GrantStartingBalances();
        if (withPerk)
            PlayerItemManager.SetChangeItemCount(commonRewardType.battleResultAddCoin1, 1);
        var coins = player.Coins;

        var result = player.WinWithStars(Run, stars: 2);
        player.WaitForResult();

        var total = result.Node.FindDeep("Total")!.GetInChildren<Label>()!.Text;
        Assert.Equal(Kit.Grouped(player.Coins - coins), total);
        Assert.Equal(withPerk, player.Sees("+50%"));
        player.LeaveResult();
        Assert.Equal(EGameFsmState.LobbyFinish, GameMain.CurGameFsmState);
    }

    [Journey]
    public void Next_leads_over_the_map_to_the_following_start_panel(Player player)
    {
        player.GoHome(level: 2);
        player.StartLevel(Run, Pile, level: 2);
        player.WinWithStars(Run, stars: 3);

        player.LeaveResult();

        player.WaitFor<LevelStartPanel>();
        player.WaitToSee("Level 3");
    }

    [Journey]
    [Case(4)]
    [Case(12)]
    public void A_lost_level_can_be_tried_again_for_a_life_and_left_by_closing(Player player, int level)
    {
        player.OpenStartPanel(level);
        var lives = player.Lives;
        player.PressPlay();
        player.GiveUp();
        player.WaitToSee("Oh no!");

        player.RetryFromResult();
        player.PressPlay();
        // Lives were read before the first start, so the first start and the retry have taken one
        // each by now.
        Assert.Equal((level, lives - 2), (GameDataCenter.OpenLevelID, player.Lives));

        player.GiveUp();
        // On level 4 Close is tapped after one more retry, without starting again. On level 12 it
        // is tapped straight on the result.
        if (level == 4)
            player.RetryFromResult();
        player.Tap("Close");
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.LobbyFinish);
        player.WaitUntilGone<pkUIBattleResultPanel>();
        Assert.Equal(0, MapLevelController.Instance.GetLevelStarCount(level));
    }

    [Journey]
    public void Retrying_in_the_middle_of_the_counting_leaves_nothing_to_the_next_result(Player player)
    {
        player.StartLevel(Run, Pile);
        player.GrantStartingBalances();
        PlayerItemManager.SetChangeItemCount(commonRewardType.battleResultAddCoin1, 1);
        player.WinWithStars(Run, stars: 1);

        // Retry is pressed without waiting for the result to finish, so the counting and the
        // perk's display are cut off midway.
        player.RetryFromResult();
        player.PressPlay();
        player.GiveUp();
        var result = player.WaitForResult();
        // Three seconds give any leftover counting time to show up in the new result, which has to
        // stay at 0.
        player.Wait(3);

        Assert.Equal("0", result.Node.FindDeep("Total")!.GetInChildren<Label>()!.Text);
        Assert.False(player.Sees("+50%"));
    }
}
