/*
 * Plays the toy shop, where keys open blind boxes and dolls fill the shelves of several floors.
 * OpenToyShop sets the keys, the floor and how many of its dolls are owned, and RigBlindBox picks
 * the doll that comes next, so it has to run before the open button is tapped. A new doll, a
 * duplicate and a completed floor pay differently, and the pay arrives through reward windows that
 * have to be claimed. The later journeys follow the keys: where they come from in levels, how they
 * are counted, and what leftovers are worth.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.BlindBox;
using Veltrane.Game.Battle;
using Veltrane.Tests.Journeys.Activities.Collecting;
using static Veltrane.Game.Activities.BlindBox.BlindBoxActivitySystem;

namespace Veltrane.Tests.Journeys.Activities;

public class BlindBoxJourneys
{
    private const EGameActivityId Id = EGameActivityId.BlindBox;
    private const string Open = "blindboxBtnClick";

    [Journey]
    public void A_new_doll_a_duplicate_and_the_last_doll_each_pay_their_own(Player player)
    {
        // Places 0 to 2 are owned, so place 3 is new the first time and a duplicate the second,
        // and place 4 completes the five dolls of the floor.
        var shop = player.OpenToyShop(keys: 29, owned: 3);

        Assert.Equal(200, CoinsOf(place: 3, windows: 1));
        Assert.Equal(
            [true, true, true, true, false],
            player.WaitForToyShop().CurChapterRoot.NewBlindBoxCollectItems.Select(tile => tile.IsOwned)
        );
        Assert.Equal(60, CoinsOf(place: 3, windows: 1));
        // A duplicate turns into 60 coins and is not added to the dolls.
        Assert.Equal(1, PlayerItemManager.GetItemCount(DollsOf(1)[3].itemInfoId));

        Assert.Equal(600 + 2000, CoinsOf(place: 4, windows: 2));
        // A box costs 8 keys, so three of them leave 29 - 24 = 5; the full floor has moved the
        // shop on to the second.
        Assert.Equal((2, 5), (player.WaitForToyShop().CurChapterRoot.FloorID, shop.Tokens));

        // Opens one rigged box and returns the coins it brought. The windows must be the exact
        // number of rewards to claim: one for a doll, two when it also completes the floor.
        int CoinsOf(int place, int windows)
        {
            var before = player.Coins;
            Player.RigBlindBox(floor: 1, place);

            // No second box can be paid for while the first is opening.
            player.Tap(Open);
            Assert.False(player.CanTap(Open));
            for (var window = 0; window < windows; window++)
                player.ClaimReward();
            player.WaitForToyShop();
            return player.Coins - before;
        }
    }

    [Journey]
    public void A_box_opens_on_the_top_floor_whose_last_prize_starts_the_shelves_over(Player player)
    {
        var shop = player.OpenToyShop(keys: 15, floor: Floors, owned: 8);
        // Brings the top floor's count to its musttime. Place 0, rigged below, is already owned,
        // so it is this count that forces the missing last doll.
        shop.Record!.MustHitCount = [0, 0, 0, 0, SeriesOf(Floors).musttime];
        Player.RigBlindBox(Floors, place: 0);
        // Looks at a lower floor before opening, to show that the box still comes from the top
        // one.
        player.Tap("LeftArrow");
        player.WaitForToyShop();
        var coins = player.Coins;

        player.Tap(Open);
        player.ClaimReward();
        player.ClaimReward();
        player.Tap("ButtonEnd");

        Assert.Equal(
            (1, 1, coins + 10_600),
            (player.WaitForToyShop().CurChapterRoot.FloorID, shop.Record.resetCount, player.Coins)
        );
        // Starting over takes away the dolls of all floors, not just those of the last.
        Assert.DoesNotContain(BlindBoxSpinDollC.GetData(), Owns);
    }

    [Journey]
    public void A_first_visit_gives_keys_and_is_guided_through_an_opening(Player player)
    {
        EGuideID[] guides = [EGuideID.GetBlindBoxRewardGuide, EGuideID.CollectBlindBoxRewardGuide];
        // These guides must be left open before the activity is entered, as the first of them
        // starts on that visit.
        player.LeaveGuides([EGuideID.OpenBlindBoxGuide, .. guides, EGuideID.CollectBlindBoxRewardGuide1]);
        var shop = player.EnterActivity<BlindBoxActivitySystem>(Id);
        player.Tap("REWARD_CLAIM");
        player.WaitForGuide(EGuideID.OpenBlindBoxGuide);
        player.FollowGuide();
        player.Tap(Open);
        foreach (var guide in guides)
        {
            player.WaitForGuide(guide);
            player.FollowGuideStep();
        }
        player.ClaimReward();
        player.WaitToSee("Fill both shelves to win 2,000 coins and more!");
        player.FollowGuide();

        player.WaitForToyShop();
        Assert.Equal(12, shop.Tokens);
    }

    [Journey]
    public void Too_few_keys_lead_through_the_rules_to_the_offer_and_become_coins_at_the_end(Player player)
    {
        // One key short of the 8 that a box costs, so the tap leads to the rules and then to the
        // offer.
        var shop = player.OpenToyShop(keys: 7);
        player.TapEach(Open, "HowToPlayClose");
        player.WaitFor<BlindBoxCollectBuyPanel>();
        player.DropPopups();
        var coins = player.Coins;

        player.PassTime(shop.GetCountDownTime());
        player.TapEntrance(Id);
        player.Tap("ACTIVITY_CONTINUE");

        player.WaitUntilGone<NewBlindBoxActivityPanel>();
        // Leftover keys are exchanged at 10 coins each: 7 keys make 70.
        Assert.Equal((coins + 70, 0, EActivityState.EActivityEnd), (player.Coins, shop.Tokens, shop.State));
    }

    [Journey]
    public void The_day_reminder_waits_for_a_first_box_and_leads_to_a_level_that_earns_keys(Player player)
    {
        var shop = player.StartActivity<BlindBoxActivitySystem>(Id, level: 72);
        player.PassTime(TimeSpan.FromDays(1));
        player.DropPopups();
        Assert.Null(shop.StartDay());
        shop.OpenBox();
        // The first number is the day of the run: one day has passed, so this is day 2. Without an
        // opened box the same call gave null.
        Assert.Equal([2, (int)QueueID.BlindBoxActivityTripleGuide], shop.StartDay());

        OpenPanelMangr.OpenUIWindow(nameof(NewBlindBoxActivityTripleGuide), shop);
        player.Tap("ACTIVITY_GO");
        player.PressPlay();

        Assert.Same(shop, CardElementCollectSystem.Instance.CurCardElementCollect);
    }

    [Journey]
    public void A_level_hides_a_box_with_a_key_which_is_paid_with_those_of_its_cards(Player player)
    {
        var shop = player.StartActivity<BlindBoxActivitySystem>(Id, level: 72);
        player.StartLevel("8H/9S", "7C 2D", SampleActivity.Markable(0), level: 72);
        player.Merge("8H");
        // The hidden box has not been counted yet at this point; its key turns up in the total
        // after the win.
        Assert.Equal(0, SceneElementCollectSystem.Instance.CurLevelCollectNum);
        var (cards, keys) = (CardElementCollectSystem.Instance.CurLevelCollectNum, shop.Tokens);

        player.WinWithStars("9S", stars: 3);
        var cell = player.WaitFor<UIBattleResultCollectItem>();
        player.WaitForResult();

        Assert.InRange(cards, 1, 2);
        // The box adds one key to those of the cards and the total is doubled: 2 cards give 2 * (2
        // + 1) = 6. What the cell shows must also be what was added.
        Assert.Equal((2 * (cards + 1), keys + cell.Shown), (cell.Shown, shop.Tokens));
    }

    [Journey]
    public void A_box_on_the_board_is_collected_once_until_that_is_undone(Player player)
    {
        player.StartLevel("8H/[BlindBox] KD", "7C 2D");
        var box = ScenePropsManager
            .Instance.GetSceneProps(ScenePropsType.BlindBox)
            .OfType<BlindBoxController>()
            .Single();

        player.Merge("8H");
        Assert.True(box.HasLeft);
        // Works out the card relations again, as happens during play; a box that has left must not
        // start its animation a second time.
        ScenePropsManager.Instance.CardsRelation();
        Assert.False(box.IsAnimation());

        player.UndoForFree();
        // Undo puts the box back, so the same merge can collect it again.
        Assert.False(box.HasLeft);
        player.Merge("8H");
        Assert.True(box.HasLeft);
    }
}
