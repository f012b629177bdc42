/*
 * Checks the dice track: how starfish turn into dice, how a roll moves the player along the cells,
 * what the last cell pays, and what the shop and the end of the run do with the dice. Dice and
 * starfish sit in static data that the journeys read through Held, while the place on the track is
 * kept in the activity's record. Ten starfish make one die and the remainder stays as starfish. A
 * roll has to be rigged before its button is pressed.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StarfishDice;

namespace Veltrane.Tests.Journeys.Activities;

public class StarfishDiceJourneys
{
    private const EGameActivityId Id = EGameActivityId.DiceActivity;

    /// <summary>
    /// Read afresh at each use, so a comparison after a tap sees the counts of that moment.
    /// </summary>
    private static (int Dice, int Starfish) Held => (DiceActivityData.DiceCount, DiceActivityData.CollectionItem);

    [Journey]
    public void Starfish_become_dice_and_the_first_two_rolls_follow_the_table(Player player)
    {
        var trail = player.EnterStarfishDice(dice: 0, starfish: 27, rollsMade: 0);
        var coins = player.Coins;
        // The 27 starfish were changed on entry into two dice, with 7 left over.
        Assert.Equal((2, 7), Held);
        Assert.True(player.Sees("7/10") && player.Sees("X2"));

        player.Tap("BtShaiZi");
        player.Wait(1.2f);
        // Rolling and leaving are both locked while the roll plays out, yet the record already
        // stands on the new cell.
        Assert.False(player.CanTap("BtShaiZi") || player.CanTap("Close"));
        Assert.Equal((4, 4), (player.WaitFor<UiDiceEffect>().Face, trail.Record!.PosIndex));
        player.WaitUntil(() => player.Coins == coins + DiceMapC.Infos[4].rewardNumber);

        player.Tap("BtShaiZi");
        // The second roll of the table is a 3, from cell 4 to cell 7.
        Assert.Equal(7, trail.Record.PosIndex);
        player.Tap("HowToPlayClose");
        // No die is left, so this press moves nothing and uses nothing.
        player.Tap("BtShaiZi");
        Assert.Equal((7, 2, 0), (trail.Record.PosIndex, trail.Record.UseDiceCount, Held.Dice));
    }

    [Journey]
    public void The_last_cell_pays_the_big_prize_once_and_restarts_the_track(Player player)
    {
        var trail = player.EnterStarfishDice(dice: 3, cell: 93);
        var (coins, prize) = (player.Coins, DiceMapC.Infos[96].rewardNumber);
        // Cell 96 ends the track and lies three steps from 93, within reach of one roll.
        Player.RigStarfishDice(96);
        player.TapEach("BtShaiZi", "REWARD_CLAIM");
        Assert.Equal((0, coins + prize), (trail.Record!.PosIndex, player.Coins));

        // No cell within reach of the start has a weight now.
        player.Tap("BtShaiZi");
        // A roll that finds no cell to go to costs nothing: 3 dice less the one for the big prize
        // are still 2.
        Assert.Equal((0, 2), (trail.Record.PosIndex, Held.Dice));

        player.Tap("Close");
        player.WaitUntilGone<UiDicePanel>();
        // Puts the player back on the last cell, as if the track had been left before its restart.
        // Entering must then pay the prize and return to 0, which makes two prizes in all.
        trail.Record.PosIndex = 96;
        player.TapEntrance(Id);
        player.TapEach("REWARD_CLAIM", "Close");
        Assert.Equal((0, coins + 2 * prize), (trail.Record.PosIndex, player.Coins));
    }

    [Journey]
    public void A_won_level_pays_starfish_which_the_result_bar_counts_into_dice(Player player)
    {
        player.StartActivity<DiceActivitySystem>(Id, level: 26);
        DiceActivityData.CollectionItem = 7;
        // An attempt may bring no starfish, so up to six are made. If none succeeds, the total
        // stays at 7 and the check for at least 12 fails.
        for (var attempt = 0; attempt < 6 && !DiceActivitySystem.IsDiceCollection; attempt++)
        {
            player.EnterLevel(26);
            player.PlayLevel();
        }
        // Has to be read before the bar comes, because the starfish are changed by then. A total
        // of 12, for example, becomes one die and 2 starfish.
        var total = Held.Starfish;
        Assert.True(total >= 12);

        var bar = player.WaitFor<UiDiceCollection>(seconds: 20);
        Assert.Equal((total / 10, total % 10), Held);
        // The counts are already booked, but the bar starts from the old 7/10 and runs up to the
        // new values afterwards.
        Assert.True(player.Sees("7/10"));
        player.Wait(2.3f);
        Assert.Equal(
            [$"{total % 10}/10", $"{total / 10}"],
            bar.Node.GetAllInChildren<Label>().Select(label => label.Text)
        );
    }

    [Journey]
    public void The_shop_sells_without_the_mermaid_and_cheat_keys_need_GM_mode(Player player)
    {
        var trail = player.EnterStarfishDice(dice: 1, starfish: 2);
        // Without GM mode the key does nothing; with the mode on, the same key takes the dice from
        // 11 to 12.
        player.Type("d");
        Assert.Equal((1, 2), Held);

        player.Tap("Gift");
        player.WaitToSee("2d 05:29");
        player.TapEach("$0.99", "STORE_PAY", "REWARD_CLAIM", "Close");
        Assert.Equal((11, 2), Held);

        GameSetting.Instance.EnableGMMode = true;
        player.Type("d");
        Assert.Equal(12, Held.Dice);

        player.Tap("Gift");
        player.WaitFor<UiDiceShop>();
        // The end of the run has to close the shop without a tap.
        player.PassTime(trail.GetCountDownTime());
        player.WaitUntilGone<UiDiceShop>();
        player.WaitUntil(() => !player.CanTap("Gift"));
    }

    [Journey]
    public void A_guide_that_cannot_open_leaves_the_board_free_and_the_end_exchanges_what_is_left(Player player)
    {
        player.LeaveGuides(EGuideID.DiceMaxReward, EGuideID.DiceUse);
        var trail = player.StartActivity<DiceActivitySystem>(Id);
        // Without its row in the table this guide cannot open. The next guide must come up
        // nevertheless, which shows that the first does not hold the board.
        GuideInfoC.Infos.Remove((int)EGuideID.DiceMaxReward);
        player.TapEntrance(Id);
        player.Tap("REWARD_CLAIM");
        player.WaitForGuide(EGuideID.DiceUse);
        player.FollowGuide();
        player.Tap("Close");

        player.PassTime(trail.GetCountDownTime());
        // Read after the run has ended but before the next entry, since that entry is what turns
        // the dice into coins.
        var (coins, dice) = (player.Coins, Held.Dice);
        player.TapEntrance(Id);
        player.WaitFor<UIGeneralExchangProps>();
        player.WaitUntilGone<UiDicePanel>();
        Assert.Equal((EActivityState.EActivityEnd, 0), (trail.State, Held.Dice));
        Assert.Equal(coins + dice * ItemInfoC.Infos[DiceActivityData.DiceItem].exchangeRate, player.Coins);
    }
}
