/*
 * Follows the card collection from a won level to its rewards, its change of suit and its guides.
 * Nearly all the journeys begin with Start, which gives Hearts three known tiers and a chosen
 * number of cards, and then win a level or hand over cards. Results are read from Record, the live
 * entity, and from the player's coins. Journeys that expect panels to come up by themselves call
 * AllowProgressionPopups first.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.Collections;

namespace Veltrane.Tests.Journeys.Progression;

public class CollectionJourneys
{
    private const int Hearts = (int)EPokerSuit.Hearts;

    private static MasterCollectionEntity Record => MasterCollectionMargr.Entity;

    [Journey]
    public void Cards_of_the_suit_fly_home_and_the_tier_that_they_reach_pays_once(Player player)
    {
        Player.AllowProgressionPopups();
        Start(player, count: 48);
        // Three of the four cards are hearts, so 48 + 3 = 51 passes the tier at 50. The next tier
        // counts from there: 1 of 150 - 50 = 100.
        player.WinNextLevel("8H 9S 8H 7H");
        player.LeaveResult();

        player.WaitFor<MasterCollectionTaskPanel>();
        var coins = player.Coins;
        player.ClaimReward();
        player.WaitUntilGone<MasterCollectionTaskPanel>();

        Assert.Equal((coins + 100, 51), (player.Coins, Record.CollectionCount));
        Assert.True(player.Sees("1/100"));
    }

    [Journey(Launches = 2)]
    public void Cards_on_the_result_screen_fly_home_after_a_restart(Player player)
    {
        Player.AllowProgressionPopups();
        // The first launch ends on the result screen, before the cards have flown. The second must
        // still bring them in: 10 + 3 = 13.
        if (player.Launch == 1)
        {
            Start(player, count: 10);
            player.WinNextLevel("8H 9S 8H 7H");
            return;
        }
        player.Arrive(38);
        player.WaitFor<MasterCollectionTaskPanel>();
        player.WaitUntilGone<MasterCollectionTaskPanel>();

        Assert.Equal(13, Record.CollectionCount);
    }

    [Journey]
    public void The_last_tier_drops_the_rest_and_starts_another_suit(Player player)
    {
        Start(player, count: 140);
        var coins = player.Coins;

        // 140 + 200 = 340 passes the tiers at 150 and 300, which pay 200 + 300 = 500 coins. The 40
        // cards left over are dropped rather than carried into the new suit.
        player.BringCollectedCards(200);
        player.WaitToSee("500");
        player.ClaimReward();

        Assert.Equal((coins + 500, 0), (player.Coins, Record.CollectionCount));
        Assert.NotEqual(Hearts, Record.CollectionType);
    }

    [Journey]
    public void A_save_that_has_every_tier_goes_on_with_another_suit_and_pays_nothing(Player player)
    {
        // The last tier is already reached in the save, so the player keeps exactly the initial
        // coins while the suit changes and the count returns to 0.
        Start(player, count: 300);

        Assert.Equal((ConstConfig.mData.initialCoins, 0), (player.Coins, Record.CollectionCount));
        Assert.NotEqual(Hearts, Record.CollectionType);
    }

    [Journey]
    public void A_suit_whose_time_runs_out_in_a_level_takes_its_cards_first(Player player)
    {
        Player.AllowProgressionPopups();
        Start(player, count: 49);
        player.WinNextLevel();
        // The whole running time passes between the win and the way home. The cards just won must
        // be added before the suit is closed, or the 49 would never reach the tier at 50 and its
        // 100 coins would be lost.
        player.Host.SkipTime(TimeSpan.FromHours(ConstConfig.mData.collectorTaskTime));
        player.LeaveResult();

        player.WaitFor<MasterCollectionTaskPanel>();
        var coins = player.Coins;
        player.ClaimReward();

        Assert.Equal((coins + 100, 0), (player.Coins, Record.CollectionCount));
        Assert.NotEqual(Hearts, Record.CollectionType);
    }

    [Journey]
    public void The_album_is_explained_though_every_win_brings_it_cards(Player player)
    {
        Player.AllowProgressionPopups();
        player.LeaveGuides(EGuideID.MasterCollectionBtn);
        // One card and one more heart make 2, far below the first tier, so no tier reward takes
        // part in the order of panels.
        Start(player, count: 1, level: 38);
        player.WinNextLevel("8H 9S");
        player.LeaveResult();

        player.WaitFor<MasterCollectionTaskPanel>();
        player.WaitFor<LevelRewardPanel>();
        player.Tap("Collect");
        player.WaitForGuide(EGuideID.MasterCollectionBtn);
        Assert.True(player.Sees("Level 39"));
    }

    [Journey]
    public void The_album_is_explained_also_on_the_way_to_a_level(Player player)
    {
        Player.AllowProgressionPopups();
        player.LeaveGuides(EGuideID.MasterCollectionBtn);
        Start(player, count: 1, level: 39);
        player.WinNextLevel("8H 9S");
        player.LeaveResult();

        // Leaves home for the next level at once; the guide has to step in before the level's
        // start panel opens.
        player.Tap("Level 40");
        player.WaitForGuide(EGuideID.MasterCollectionBtn);
        player.FollowGuideStep();
        player.WaitFor<MasterCollectionPanel>();
        player.Wait(1);
        player.Tap("COLLECTOR_PLAY");
        player.WaitFor<LevelStartPanel>();
    }

    /// <summary>
    /// The first launch goes through the guides, the second gets the album unasked, and the third,
    /// still ten minutes later, must not get it again.
    /// </summary>
    [Journey(Launches = 3, MinutesBetweenLaunches = 10)]
    public void The_guides_lead_through_the_album_which_then_pops_up_once_a_day(Player player)
    {
        EGuideID[] guides =
        [
            EGuideID.MasterCollectionBtn,
            EGuideID.MasterCollectionPlay1,
            EGuideID.MasterCollectionPlay2,
        ];
        Player.AllowProgressionPopups();
        player.LeaveGuides(guides);
        player.Arrive(37);
        if (player.Launch == 3)
        {
            // Absence can only be shown by waiting, so the journey gives the panel eight seconds
            // to appear.
            Assert.False(player.TryWaitUntil(player.IsActive<MasterCollectionPanel>, seconds: 8));
            return;
        }

        // The second launch loops over an empty list, so there the album must open without a guide
        // or a tap.
        foreach (var guide in player.Launch == 1 ? guides : [])
        {
            player.WaitForGuide(guide);
            player.FollowGuideStep();
        }
        player.WaitFor<MasterCollectionPanel>();
        player.Wait(1);
        player.Tap("COLLECTOR_PLAY");
        player.WaitFor<LevelStartPanel>();
    }

    /// <summary>With tiers at 50, 150 and 300 cards, which pay 100, 200 and 300 coins.</summary>
    private static void Start(Player player, int count, int level = 38) =>
        player.GoHome(
            level,
            prepare: () =>
            {
                // Rows of the other suits are kept, since a finished collection needs another suit
                // to go on with. Only the Hearts rows are replaced.
                var rows = MasterCollectionC.Infos.Where(row => row.Value.type != Hearts).ToDictionary();
                foreach (var (index, goal) in ((int[])[50, 150, 300]).Index())
                    rows[index] = new()
                    {
                        type = Hearts,
                        count = goal,
                        Rewards = [new(commonRewardType.coin, 100 * (index + 1))],
                    };
                MasterCollectionC.SetRows(rows);
                Player.GiveCollection(EPokerSuit.Hearts, count);
            }
        );
}
