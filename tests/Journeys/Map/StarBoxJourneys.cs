/*
 * Follows the star boxes on the map: how stars set the number of picks, what the cards pay, and
 * where the way to more stars leads. GoToStarBox takes the box's level and the stars of the levels
 * that lead up to it, starting ten levels earlier, so box 21 is fed by levels 11 to 20. A journey
 * then opens the box, picks cards and claims, and looks at balances, the next box and the level
 * offered.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Map;

public class StarBoxJourneys
{
    [Journey]
    public void A_box_below_the_top_warns_once_and_pays_exactly_its_picks(Player player)
    {
        // The ten values add up to 17, the count in the replay button's 17/21. Levels 11 and 12
        // have three stars, so 13 is the first that lacks one and the level that replay opens.
        player.GoToStarBox(21, 3, 3, 2, 2, 2, 1, 1, 1, 1, 1);
        // Three rows for three picks, so the total does not depend on which card holds what: 5000
        // coins, and 2 + 1 undos.
        StarBoxRewardC.Infos[1200].RewardPro =
        [
            new()
            {
                itemId = 1008,
                count = 50,
                pro = 51,
            },
            new()
            {
                itemId = 1002,
                count = 2,
                pro = 2,
            },
            new()
            {
                itemId = 1002,
                count = 1,
                pro = 1,
            },
        ];
        var (coins, undos) = (player.Coins, PlayerItemManager.GetItemCount(1002));
        player.Tap(player.Map.StarBox!);
        player.Tap("Pick 3 cards");
        player.Tap("Replay 17/21");
        player.WaitFor<LevelStartPanel>();
        Assert.Equal(13, GameDataCenter.GameStageLevelID);
        player.Tap("Close");
        player.WaitUntilGone<LevelStartPanel>();

        player.ScrollMapTo(player.Map.StarBox!.Node);
        player.Tap(player.Map.StarBox!);
        // The second time, the same button goes straight to the cards, without the warning that
        // offered a replay.
        player.Tap("Pick 3 cards");
        // Five taps open three cards: the repeated 11 uses up no pick, and the last tap comes when
        // none is left.
        player.PickStarBoxCards(11, 11, 0, 5, 6);
        Assert.Equal(3, World.FindAll<StarBoxRewardItem>().Count(card => card.GetIsOpen()));
        player.Tap("MAP_COLLECT");
        player.Tap("REWARD_CLAIM");
        player.WaitUntilGone<UIGeneralAward>();

        Assert.Equal((coins + 5000, undos + 3), (player.Coins, PlayerItemManager.GetItemCount(1002)));
        Assert.Equal(31, player.Map.StarBox!.GetMapPositionInfo().levelId);
        Assert.False(PlayerDataEntity.Current.MpaStarBoxIsShow);
        Assert.True(player.CanTap(player.LevelNode(21).Node));
    }

    [Journey]
    public void The_level_under_the_very_last_box_can_be_entered(Player player)
    {
        player.GoToStarBox(21, [.. Enumerable.Repeat(3, 10)]);
        // With the later boxes removed, 21 is the last one. Claiming it must leave no box at all,
        // and level 21 free to enter.
        MapLevelController.Instance.StarBoxId.RemoveAll(box => box > 21);
        player.Tap(player.Map.StarBox!);
        player.WaitToSee("Pick 5 cards");
        Assert.False(player.Sees("More stars"), "No level lacks a star");
        player.Tap("Pick 5 cards");
        player.PickStarBoxCards(0, 1, 2, 3, 4);
        player.Tap("MAP_COLLECT");
        player.Tap("REWARD_CLAIM");
        player.WaitUntilGone<UIGeneralAward>();

        Assert.Null(player.Map.StarBox);
        player.OpenStartPanel(21);
    }

    [Journey]
    public void A_map_prop_in_a_box_is_credited_with_it_and_then_shown(Player player)
    {
        const int gull = 2047;
        player.GoToStarBox(51, [.. Enumerable.Repeat(3, 10)]);
        player.Tap(player.Map.StarBox!);
        player.Tap("Pick 5 cards");
        player.PickStarBoxCards(0, 1, 2, 3, 4);
        player.Tap("MAP_COLLECT");
        player.WaitFor<UIGeneralAward>();
        // The prop is already credited before the claim is tapped. The count of 1 at the end shows
        // that the windows after it do not add it again.
        Assert.Contains(gull, PlayerDataEntity.Current.TimeCoinCollectProps);

        player.Tap("REWARD_CLAIM");
        player.WaitFor<CollectPropToCoin>();
        player.Tap("TIMED_COINS_COLLECT");
        player.WaitUntilGone<CollectPropToCoin>();
        Assert.Equal(1, PlayerItemManager.GetItemCount(gull));
    }

    [Journey]
    public void Stars_that_raise_the_box_are_celebrated_before_the_marker_walks_on_to_it(Player player)
    {
        // Nine values for levels 11 to 19 give 24 stars. Two more from level 20 reach the 26 at
        // which the box rises, matching the hint and the 26/26 below.
        player.GoToStarBox(20, 3, 3, 3, 3, 3, 3, 2, 2, 2);
        player.Tap(player.Map.StarBox!);
        player.WaitToSee("Stars to the next box level: 2");
        player.Tap("Close");

        player.StartLevel("8H", "7C 2D", level: 20);
        player.WinWithStars("8H", 2);
        player.LeaveResult();
        player.WaitFor<MapStarSlider>(seconds: 40);
        player.WaitToSee("26/26");
        player.Tap("STAR_BOX_CONTINUE");
        // The condition acts as well as looks: it is asked repeatedly and clears the level's
        // reward whenever that turns up, since that panel would otherwise block the box.
        player.WaitUntil(
            () =>
            {
                // The level's own reward comes first.
                if (player.CanTap("MAP_COLLECT"))
                    player.Tap("MAP_COLLECT");
                return player.IsActive<MapStarBoxPanel>();
            },
            what: "the box to be offered"
        );
        player.Tap("Pick 5 cards");
        player.WaitFor<MapStarBoxRewardPanel>();
    }

    [Journey]
    public void The_way_to_more_stars_leads_past_no_unopened_chest(Player player)
    {
        player.GoHome(16, prepare: StandOnTheChestAfterLevel15);
        player.WaitToSee("Level 16");
        player.ScrollMapTo(player.Map.StarBox!.Node);
        player.Tap(player.Map.StarBox!);
        player.Tap("STAR_BOX_REPLAY");

        player.WaitFor<StageRewardPanel>();

        // Levels 11 to 15 get full stars, so the only way to more leads on to 16. Stepping the
        // index back by one and removing that place from the opened list puts the marker on a
        // closed chest before it, which therefore has to open first.
        static void StandOnTheChestAfterLevel15()
        {
            var save = MapDataEntity.Current;
            foreach (var level in Enumerable.Range(11, 5))
                save.LeverStarCount[level] = 3;
            save.MapItemIndex--;
            save.OpenStageReward.Remove(save.MapItemIndex);
        }
    }

    [Journey]
    public void The_first_box_is_pointed_out_when_the_marker_reaches_its_first_level(Player player)
    {
        player.LeaveGuides(EGuideID.StageStarBox);
        player.GoHome(10);
        player.StartLevel("8H", "7C 2D", level: 10);
        player.WinWithStars("8H", 3);
        // Marks level 10's reward as already paid, so that its panel does not come up before the
        // guide.
        PlayerDataEntity.Current.OpenLittleStageReward.Add(10);
        player.LeaveResult();

        player.WaitForGuide(EGuideID.StageStarBox);
        player.FollowGuide();
        player.OpenStartPanel(11);
    }

    [Journey]
    [Case(false)]
    [Case(true)]
    public void Playing_again_from_the_start_of_a_chapter_goes_back_to_the_one_before(Player player, bool startsOnStop)
    {
        player.LoadSave();
        if (startsOnStop)
            RewardSettingC.Infos[130] = new() { type = 1 };
        // Levels 121 to 123 are full and 124 has two stars, so replay must go to 124, in the
        // chapter before the one that 131 belongs to. A stop in front of 131 must not change that.
        player.GoToStarBox(131, 3, 3, 3, 2);
        player.Tap(player.Map.StarBox!);
        player.Tap("STAR_BOX_REPLAY");
        player.Wait(2);
        player.DropPopups();

        Assert.Equal(124, GameDataCenter.GameStageLevelID);
        Assert.True(player.CanTap(player.LevelNode(124).Node));
    }
}
