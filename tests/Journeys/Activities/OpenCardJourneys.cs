/*
 * Plays the card table activity, in which tickets turn cards, cards bring gems and coins, and gem
 * totals open boxes and set the rank. The journeys start or enter the activity, turn cards by
 * index and compare the record, the tickets and the balances. Where a nearly finished round is
 * needed, the record is filled before the entrance is tapped, so that the table opens in that
 * state. Config rows changed through prepare belong to the setup of that one journey.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.OpenCard;
using static Veltrane.Game.Activities.OpenCard.OpenCardActivitySystem;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class OpenCardJourneys
{
    private const EGameActivityId Id = EGameActivityId.OpenCard;

    [Journey]
    public void Three_tickets_turn_the_scripted_cards_and_more_come_from_a_video_and_from_leftover_cards(Player player)
    {
        var game = player.EnterActivity<OpenCardActivitySystem>(Id, level: 33);
        // The draw chances are percentages, so a row added or changed in the table has to keep the
        // sum at 100.
        Assert.Equal(100, OpencardRewardC.GetDataList().Sum(row => row.rewardprobability));
        var (coins, tickets) = (player.Coins, game.Tokens);

        foreach (var card in (int[])[5, 0, 17])
            player.TurnCard(card);
        // The cards are picked out of order on purpose: the first three rewards follow the order
        // of turning and not the place on the table.
        Assert.Equal([2, 3, 12], game.Record!.CardReward.Values.Select(card => card.id));
        Assert.Equal((3, 0, coins + 200, 60), (tickets, game.Tokens, player.Coins, Gems));
        Assert.Equal(60, player.FetchBoard(ERankingType.OPEN_CARD).self_rankinglist.num);

        // With no ticket left, a tap on a closed card offers a purchase instead of turning it.
        player.Tap(player.WaitFor<OpenCardRewardPanel>().Cards[1]);
        player.WaitFor<PurchaseOpenCardPanel>().ClosePanel();
        player.WatchVideo("CARD_RV_BUTTON");
        player.WaitToSee("Tickets: 1");
        player.Tap("Close");

        // The 8H goes onto the 7C, which leaves five cards of the pile unused. Each is worth a
        // ticket, so the one from the video becomes 6.
        player.DealSketch(33, "8H", "7C 2D 3D 4D 5D 2S");
        player.OpenStartPanel(33);
        player.PressPlay();
        player.Merge("8H");
        player.WaitForResult();
        Assert.Equal(6, game.Tokens);
    }

    [Journey]
    public void The_last_card_adds_its_bonus_pays_every_box_passed_once_and_deals_a_new_round(Player player)
    {
        var game = player.StartActivity<OpenCardActivitySystem>(
            Id,
            prepare: () => RankStarsC.Infos[2].openCardBoxGemNum = 305
        );
        // Only entry 1 stays empty, so turning the card at index 0 completes the round.
        for (var card = 2; card <= MaxCount; card++)
            game.Record!.CardReward[card] = OpencardRewardC.Infos[1];
        PlayerItemManager.SetChangeItemCount(Gem, 195);
        var coins = player.Coins;
        player.TapEntrance(Id);

        player.TurnCard(0);
        // The single turn lifts the gems from 195 to 305, which takes the last card's bonus as
        // well as its own reward.
        Assert.Equal((305, coins + 200 + 600 + 1200), (Gems, player.Coins));
        Assert.True(player.Sees("Round 2"));
        Assert.DoesNotContain(player.WaitFor<OpenCardRewardPanel>().Cards, card => card.GetIsOpen());

        // The gems lie exactly on the second box, which a new opening must not offer again.
        player.Tap("Close");
        player.TapEntrance(Id);
        player.TurnCard(3);
        // The card adds 20 gems, while the coins stay where they were: a box reached exactly has
        // been paid and must not pay again.
        Assert.Equal((325, coins + 2000), (Gems, player.Coins));
    }

    [Journey]
    public void A_card_that_is_tapped_while_another_turns_comes_next(Player player)
    {
        var game = player.EnterActivity<OpenCardActivitySystem>(Id, tokens: 3);
        var table = player.WaitFor<OpenCardRewardPanel>();
        player.Tap(table.Cards[3]);
        // Half a second lands in the middle of the turn, before the reward can be claimed.
        player.Wait(0.5f);
        // The second touch on card 3 must not cost a ticket, while card 7 has to be remembered
        // until the reward is claimed. Two of three tickets are spent in the end.
        foreach (var card in (int[])[3, 7])
            player.TapAt(UIManager.CameraUI.WorldToScreen(table.Cards[card].Node.Position).XY());
        player.ClaimReward();

        player.WaitUntil(() => table.Cards[7].GetIsOpen());
        Assert.Equal((2, 1), (game.Record!.OpenCardCount, game.Tokens));
    }

    [Journey]
    public void When_time_runs_out_at_the_table_the_rank_is_paid_and_everything_closes(Player player)
    {
        var game = player.EnterActivity<OpenCardActivitySystem>(Id);
        player.TurnCard(0);
        // Read after the card has been turned, so that the 400 coins below are the rank reward
        // alone.
        var coins = player.Coins;

        player.PassTime(game.GetCountDownTime());
        player.WaitForGuide(EGuideID.OpenCardEnd);
        player.FollowGuide();
        player.Tap("bgContinueButton");
        player.WaitFor<OpenCardRankRewardPanel>();
        // No tap closes this panel; it has to go by itself and take the table and the ranking with
        // it.
        player.WaitUntilGone<OpenCardRankRewardPanel>();

        Assert.Equal((coins + 400, EActivityState.EActivityEnd), (player.Coins, game.State));
        Assert.False(player.IsActive<OpenCardRewardPanel>() || player.IsActive<OpenCardRankingPanel>());
        player.WaitUntil(() => player.IsMapIdle);
    }
}
