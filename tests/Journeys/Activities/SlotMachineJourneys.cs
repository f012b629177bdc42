/*
 * Plays the slot machine activity through its own buttons and checks what the gems, coins, chips
 * and league hold afterwards. A journey opens the machine with a set number of gems and past
 * spins, rigs the draw where the result matters, spins by tap, by hold or through the helper, and
 * compares the totals with values read before. A spin costs 20 gems times the bet, and the token
 * sums below rest on that. Rigging has to come before the spin it should shape.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.SlotMachine;

namespace Veltrane.Tests.Journeys.Activities;

public class SlotMachineJourneys
{
    /// <summary>
    /// Passed to Rig as the index of the row that wins. In the first table it gives a spin without
    /// three alike, as the 2 or 3 different symbols in the first journey show.
    /// </summary>
    private const int Loss = 0;

    /// <summary>
    /// Each read searches the world anew, so the strip of the panel now open is found. The ! just
    /// quiets the compiler: before a panel is open the caller gets null.
    /// </summary>
    private static LeagueStrip Strip => World.Find<LeagueStrip>()!;

    private static SlotRankActivitySpinBtnLogic SpinButton => World.Find<SlotRankActivitySpinBtnLogic>()!;

    [Journey]
    public void The_first_and_third_spins_are_scripted_and_the_league_fills_past_the_threshold(Player player)
    {
        var slots = player.OpenSlotMachine(gems: 20);
        // Of the three spins below the rig shapes the second; the first and third are scripted,
        // whatever the draw would say.
        Player.Rig(SlotRankActivity_CoinC.Infos[1], Loss);
        var coins = player.Coins;

        Assert.Equal([2, 2, 2], player.SpinSlotMachine(slots));
        var different = player.SpinSlotMachine(slots).Distinct().Count();
        Assert.False(Strip.isMatch);
        Assert.Equal([9, 9, 9], player.SpinSlotMachine(slots));

        // Three alike bring 100 chips, a pair 30 and three different symbols 10. The total is
        // therefore 130 or 110 after the second spin, when the strip shows no match yet, and 230
        // or 210 after the third.
        var chips = 100 + (different == 2 ? 30 : 10) + 100;
        Assert.InRange(different, 2, 3);
        // The gems end at 0 because the first spin gives back 40: 20 - 20 + 40 leaves 40, which
        // pays for exactly two more.
        Assert.Equal((coins + 600, 0, chips), (player.Coins, slots.Tokens, PlayerItemManager.GetItemCount(1031)));
        player.WaitUntil(() => Strip.isMatch);
        Assert.Equal((30, chips), (Strip.Shown.Count, slots.League.Board.OwnRow()!.num));
    }

    [Journey]
    public void Holding_spins_on_through_the_pity_line_and_a_shortage_shows_the_rules_twice_then_the_offer(
        Player player
    )
    {
        // At 20 gems a spin, 130 gems pay for six spins and leave 10, too few for a seventh, so
        // the automatic run has to end there.
        var slots = player.OpenSlotMachine(gems: 130, spinsMade: 10);
        Player.Rig(SlotRankActivity_CoinC.Infos[1], Loss);
        var coins = player.Coins;

        player.Hold(SpinButton.Node, 3.1f);
        player.WaitUntil(() => player.CanTap("HowToPlayClose"), seconds: 60);

        // Three alike although the rig asks for a loss: the pity line overrules the draw.
        Assert.Equal([4, 4, 4], slots.Spin!.ResultIdList);
        Assert.Equal((coins + 150, 10, false), (player.Coins, slots.Tokens, SpinButton.keepRotate));
        // With 10 gems left, the first press on the button brings the rules again and the next one
        // the offer.
        player.TapEach("HowToPlayClose", "ButtonSPIN", "HowToPlayClose", "ButtonSPIN");
        player.WaitFor<BaseActivityPanel>();
    }

    [Journey]
    public void A_tap_on_the_button_stops_automatic_spins_also_through_a_prize(Player player)
    {
        var slots = player.OpenSlotMachine(gems: 100, spinsMade: 10);
        Player.Rig(SlotRankActivity_CoinC.Infos[1], 1);

        player.Hold(SpinButton.Node, 3.1f);
        player.WaitFor<GetRewardSlotRankPanel>();
        // The touch goes to the button's place on the screen, since the prize panel is up at that
        // moment. It must still count as the stop, or more spins would take the gems below 80.
        player.TapAt(UIManager.CameraUI.WorldToScreen(SpinButton.Node.Position).XY());
        player.WaitUntil(() => !slots.IsMove);

        Assert.Equal((80, false), (slots.Tokens, SpinButton.keepRotate));
    }

    [Journey]
    public void Automatic_spins_wait_for_both_lessons_even_one_that_missed_its_turn(Player player)
    {
        player.LeaveGuides(EGuideID.SlotDouble);
        var slots = player.OpenSlotMachine(gems: 100, spinsMade: 10);
        Player.Rig(SlotRankActivity_CoinC.Infos[1], Loss);
        // Sets the count by hand, without the spins that would have led up to it. The lesson must
        // still come up and stop the run after one paid spin: 100 - 20 = 80.
        PlayerDataEntity.Current.PlaySlotCountGuide = 5;

        player.Hold(SpinButton.Node, 3.1f);
        player.WaitForGuide(EGuideID.SlotDouble);

        Assert.Equal((80, false), (slots.Tokens, SpinButton.keepRotate));
    }

    [Journey]
    public void A_bet_multiplies_a_spin_is_locked_under_it_and_drops_when_it_cannot_be_paid(Player player)
    {
        var slots = player.OpenSlotMachine(gems: 60, spinsMade: 10);
        // An odd amount that would show at once in the coin total if the spin under a bet of two
        // paid it.
        slots.Record!.CoinRewardBet1 = 12_345;
        Player.Rig(SlotRankActivity_CoinC.Infos[2], 1);
        var coins = player.Coins;
        // The elements are evaluated from left to right, so these are four presses in a row. The
        // bet goes to 2, to 3, back to 1 and to 2, where it stays for the spin.
        Assert.Equal([2, 3, 1, 2], [PressBet(), PressBet(), PressBet(), PressBet()]);

        // One spin at a bet of two costs 40 of the 60 gems. That 20 remain shows that the second
        // tap paid for nothing.
        player.TapEach("ButtonSPIN", "ButtonSPIN");
        Assert.False(player.CanTap("ButtonDouble") || player.CanTap("Close"));
        player.WaitUntil(() => !slots.IsMove);

        Assert.Equal((coins + 200, 20, 200), (player.Coins, slots.Tokens, slots.Record.activityIntegral));
        // 20 gems do not cover a bet of two, so the bet has dropped to 1 by itself and a press
        // cannot raise it.
        Assert.Equal((1, 1), (slots.DoubleNum, PressBet()));
        Assert.True(player.Sees("Too few gems"));

        int PressBet()
        {
            player.Tap("ButtonDouble");
            return slots.DoubleNum;
        }
    }

    [Journey]
    public void A_list_without_the_player_still_lets_a_spin_pay_and_end(Player player)
    {
        var slots = player.OpenSlotMachine(gems: 20);
        slots.League.AddPoints(500);
        var board = player.FetchBoard(ERankingType.SLOT);
        // Takes the player's own row out of the fetched list and announces the list again, so the
        // panel has to work without a rank for the player.
        board.rankinglist_list.Remove(board.OwnRow()!);
        slots.RListArrived.Dispatch();

        player.SpinSlotMachine(slots);
        player.Tap("Close");

        player.WaitUntilGone<UISlotMachineRankActivityPanel>();
        Assert.Equal(40, slots.Tokens);
    }

    [Journey]
    public void An_ended_league_pays_its_rank_exchanges_the_gems_and_closes(Player player)
    {
        var slots = player.OpenSlotMachine(gems: 30, spinsMade: 10);
        slots.League.AddPoints(slots.Param.Threshold);
        // Passing exactly the time that is left ends the run while the panel is open. The payout
        // and the exchange come with the next entry.
        player.PassTime(slots.GetCountDownTime());
        Assert.False(SpinButton.Node.Require<Button>().Interactable);
        var coins = player.Coins;

        player.Tap("Close");
        player.TapEntrance(EGameActivityId.SlotMachine);
        player.WaitForGuide(EGuideID.SlotEnd);
        player.FollowGuide();
        player.TapEach("bgContinueButton", "ClaimBtn");

        player.WaitUntilGone<UISlotMachineRankActivityPanel>();
        var rank = Assert.Single(PlayerDataEntity.Current.SlothistoricalRanking.Values);
        Assert.InRange(rank, 21, 30);
        // A rank from 21 to 30 pays 500 coins and the 30 leftover gems go at 10 coins each, 800 in
        // all.
        Assert.Equal(
            (EActivityState.EActivityEnd, 0, coins + 500 + 30 * 10),
            (slots.State, slots.Tokens, player.Coins)
        );
    }

    [Journey]
    public void Without_the_server_a_player_who_waits_for_a_league_can_still_play(Player player)
    {
        var slots = player.StartActivity<SlotMachineRankActivitySystem>(EGameActivityId.SlotMachine, tokens: 20);
        // The points reach the threshold before the server stops, so the player is due a league
        // that cannot be delivered.
        slots.League.AddPoints(slots.Param.Threshold);
        player.StopServer();

        player.TapEntrance(EGameActivityId.SlotMachine);
        player.TakeDailyTokens();

        Assert.Equal([2, 2, 2], player.SpinSlotMachine(slots));
    }

    [Journey]
    public void A_run_that_ends_under_the_first_guide_can_still_be_left(Player player)
    {
        player.LeaveGuides(EGuideID.SlotFirstEnterActivity);
        var slots = player.OpenSlotMachine(gems: 20);
        player.WaitForGuide(EGuideID.SlotFirstEnterActivity);
        player.PassTime(slots.GetCountDownTime());

        player.FollowGuide();
        player.Tap("Close");

        player.WaitUntilGone<UISlotMachineRankActivityPanel>();
        // Closing right after the end keeps the 20 gems, as nothing has been exchanged yet.
        Assert.Equal(20, slots.Tokens);
    }
}
