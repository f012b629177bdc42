/*
 * Plays the mermaid dice activity through its screens: a helper enters the board with a chosen
 * stock of starfish, floor and position, taps go by button name, and the activity's record is
 * compared with the coins and tokens. RigMermaidDice fixes the throws and has to come before the
 * tap that uses them. Moves and floor changes are animated, so the journeys wait for the dice
 * button or for isSwitchTween to clear before they read a position. Some steps write to the record
 * directly to reach a late state without playing up to it.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.MermaidDice;

namespace Veltrane.Tests.Journeys.Activities;

public class MermaidDiceJourneys
{
    private const EGameActivityId Id = EGameActivityId.MermaidDice;

    /// <summary>
    /// The second launch reads what the first one saved: two throws of 2 leave the fish on cell 4,
    /// and 4 starfish remain.
    /// </summary>
    [Journey(Launches = 2)]
    public void Each_cell_passed_pays_once_and_the_fish_stays_where_it_stopped(Player player)
    {
        if (player.Launch == 2)
        {
            var resumed = player.StartActivity<MermaidDiceActivitySystem>(Id);
            Assert.Equal((4, 4), (resumed.Record!.curWeight, resumed.Tokens));
            return;
        }
        var dive = player.EnterMermaidDice(starfish: 16);
        // The rate shows in the payout: the 30-coin cell is expected to bring 40.
        dive.Record!.CoinRewardBet1 = 12_500;
        var coins = player.Coins;
        Player.RigMermaidDice(2);
        player.TapEach("BtDice", "BtDice");
        // The button comes back only after the move, so the balances are not read halfway through
        // it.
        player.WaitUntil(() => player.CanTap("BtDice"));

        // The cells hold 30 coins, nothing, 4 starfish and nothing.
        Assert.Equal((coins + 40, 4), (player.Coins, dive.Tokens));
        // Two throws took 16 starfish and 4 were found on the way, so a throw costs 8. The
        // remaining 4 do not cover another, and this tap opens the shop instead of moving the
        // fish.
        player.Tap("BtDice");
        player.WaitFor<UiDiceShop>();
        Assert.True(dive.Record.OutOfResources);

        // Reading the help sends a player without starfish back to the map, but not one who has bought some.
        PlayerItemManager.SetChangeItemCount(dive.TokenId, 4);
        player.TapEach("Close", "Help", "HowToPlayClose");
        Assert.True(player.CanTap("BtDice"));
        // Taking the 4 back leaves less than the price of a throw, and it also restores the
        // balance that the second launch expects.
        PlayerItemManager.SetChangeItemCount(dive.TokenId, -4);
        player.TapEach("Help", "HowToPlayClose");
        player.WaitUntilGone<MermaidDiceActivityPanel>();
    }

    [Journey]
    [Case(EGameActivityId.MermaidDice, "100")]
    [Case(EGameActivityId.DiceActivity, "X10")]
    public void Starfish_that_are_verified_after_their_shop_has_closed_show_on_the_board(
        Player player,
        EGameActivityId id,
        string shown
    )
    {
        // Both boards start from zero, so the number looked for at the end can come only from the
        // purchase.
        if (id == Id)
            player.EnterMermaidDice(starfish: 0);
        else
            player.EnterStarfishDice(dice: 0);
        player.Tap("Gift");
        player.WaitFor<UiDiceShop>();
        player.Tap("$0.99");
        player.WaitFor<LocalStoreDialog>();
        // Going offline before paying holds the verification back. The shop can then close first,
        // and the board has to update itself when the reward is claimed later.
        player.Host.IsOnline = false;
        player.TapEach("STORE_PAY", "Close");
        player.WaitUntilGone<UiDiceShop>();
        player.Host.IsOnline = true;

        player.Tap("REWARD_CLAIM");
        player.WaitUntilGone<UIGeneralAward>();
        Assert.True(player.Sees(shown));
    }

    [Journey]
    public void Chests_open_in_turn_and_the_last_floor_leads_back_to_the_first(Player player)
    {
        var dive = player.EnterMermaidDice(starfish: 100, floor: 4, position: 41);
        var (record, panel) = (dive.Record!, player.WaitFor<MermaidDiceActivityPanel>());
        // Chest indices start at 0, so removing 2 makes the third chest unclaimed again; the claim
        // below must put it back.
        record.cumulativeUnClockIDDic[4].Remove(2);
        player.Tap("Chest3");
        Assert.True(player.Sees("x1,200"));
        Player.RigMermaidDice(6);
        player.Tap("BtDice");
        // A throw of 6 from 41 would reach 47, but the floor ends at 44 and the fish stops there.
        Assert.Equal(44, record.curWeight);

        player.Tap("REWARD_CLAIM");
        Assert.Equal([0, 1, 2], record.cumulativeUnClockIDDic[4]);
        player.WaitUntil(() => record.curMaxFloor == 5);
        player.Tap("REWARD_CLAIM");
        player.WaitUntil(() => !panel.isSwitchTween);
        Assert.Equal((5, 0), (panel.ShownFloor, record.curWeight));
        Assert.False(player.Sees("x1,200"));

        (record.curWeight, record.cumulativeUnClockIDDic[5]) = (53, [0, 1, 2]);
        var coins = player.Coins;
        player.TapEach("BtDice", "REWARD_CLAIM", "ButtonEnd");
        player.WaitUntil(() => !panel.isSwitchTween);
        Assert.Equal((1, 1, coins + 3000), (panel.ShownFloor, record.resetCount, player.Coins));
        Assert.Empty(record.cumulativeUnClockIDDic);
    }

    [Journey]
    public void After_the_end_a_chest_that_was_reached_still_pays_and_starfish_are_exchanged(Player player)
    {
        var dive = player.EnterMermaidDice(starfish: 8);
        player.Tap("Close");
        // The position is moved by hand, which reaches the chest without claiming it. With the
        // panel closed, the payment has to wait for the next tap on the entrance.
        dive.Record!.curWeight = 6;
        player.PassTime(dive.GetCountDownTime());
        var coins = player.Coins;

        player.TapEntrance(Id);
        player.TapEach("REWARD_CLAIM", "bgContinueButton");
        player.WaitFor<UIGeneralExchangProps>();
        player.WaitUntilGone<MermaidDiceActivityPanel>();
        // The chest brings 200 coins, and the 8 starfish are exchanged for 80, ten coins each.
        Assert.Equal((EActivityState.EActivityEnd, 0, coins + 200 + 80), (dive.State, dive.Tokens, player.Coins));
    }

    [Journey]
    public void A_player_who_stays_past_the_end_dives_on_until_the_starfish_are_gone(Player player)
    {
        var dive = player.EnterMermaidDice(starfish: 24, position: 10);
        var panel = player.WaitFor<MermaidDiceActivityPanel>();
        // Time runs out while the panel is open, which must not stop a player who still has
        // starfish.
        player.PassTime(dive.GetCountDownTime());
        Player.RigMermaidDice(6);
        player.TapEach("BtDice", "REWARD_CLAIM");
        player.WaitUntil(() => !panel.isSwitchTween);
        // The new floor starts at 0, whatever is left of the throw.
        Assert.Equal((2, 0), (panel.ShownFloor, dive.Record!.curWeight));

        player.TapEach("BtDice", "REWARD_CLAIM", "BtDice");
        player.WaitUntil(() => !panel.isSwitchTween);
        // At 8 a throw the 24 starfish are gone after three throws, so this fourth tap brings the
        // farewell instead of a move.
        player.TapEach("BtDice", "bgContinueButton");
        player.WaitUntilGone<MermaidDiceActivityPanel>();
        Assert.Equal(EActivityState.EActivityEnd, dive.State);
    }
}
