/*
 * Walks the dice board from cell to cell and checks what its vault, wheel, fragment boxes and gift
 * boxes pay, and where the board sends a player who is out of dice. Entering can take the number
 * of dice, the starting cell and a callback that edits the saved record; RollTo then names the
 * cell to land on. A landing may open panels of its own, so the journeys wait for the harbour
 * before they read totals or roll again. The bet button is pressed before the roll it should count
 * for.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.SocialDice;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Activities;

public class SocialDiceJourneys
{
    private const EGameActivityId Id = EGameActivityId.SocialDice;
    private const int VaultCell = 11;

    [Journey]
    public void Three_coin_bags_pay_the_vault_times_the_bet_and_rolling_goes_on(Player player)
    {
        player.LeaveGuides(EGuideID.SocialdiceValultGuide);
        var town = player.EnterSocialDice(dice: 100, cell: 9, StockVault);
        var coins = player.Coins;
        player.Tap("DoubleBtn");
        player.RollTo(VaultCell);
        player.WaitForGuide(EGuideID.SocialdiceValultGuide);
        player.FollowGuide();
        player.RaidVault(findsKey: false);
        player.Tap("jd2");
        player.Tap("REWARD_CLAIM");
        player.WaitForHarbour();
        // The vault's 1000 coins are paid at the bet of two.
        Assert.Equal(coins + 2000, player.Coins);
        // The emptied vault has been filled again with a new split, whose bags must once more add
        // up to the vault's coins.
        Assert.NotEqual([400, 350, 250], town.Record!.AllocatedGoldCoins);
        Assert.Equal(town.Record.ValutCoin, town.Record.AllocatedGoldCoins.Sum());

        // The cell holds 40 coins, on which the bet counts twice.
        player.RollTo(18);
        player.WaitForHarbour();
        // Two rolls at the double bet have used 40 of the 100 dice.
        Assert.Equal((coins + 2000 + 160, 60), (player.Coins, town.Tokens));
    }

    /// <summary>
    /// Runs once per launch of the game, with the saved record as the link between the two. The
    /// first launch taps two bags and returns with the vault unfinished; the second finds that
    /// vault again.
    /// </summary>
    [Journey(Launches = 2)]
    public void A_vault_that_was_left_opens_again_and_its_key_multiplies_two_bags(Player player)
    {
        if (player.Launch == 1)
        {
            player.EnterSocialDice(dice: 100, cell: 9, StockVault);
            player.Tap("DoubleBtn");
            player.RollTo(VaultCell);
            player.WaitFor<SocialDiceActivityVaultPanel>();
            // Gives the vault time to open before its bags are tapped.
            player.Wait(3.2f);
            player.TapEach("jd1", "jd2");
            return;
        }
        var town = player.EnterActivity<SocialDiceActivitySystem>(Id);
        var (record, coins) = (town.Record!, player.Coins);
        // The wheel has to be rigged before the raid, because finding the key already settles the
        // prize, before the wheel is seen to stop.
        Player.RigWheel(SocialDiceSpinC.Infos[1].SpinPro, winner: 1);
        player.RaidVault(findsKey: true);
        // Owed as the key is found: times three for the wheel, and two for the bet.
        var taken = PlayerItemDataEntity.Current.Owed[^1][0].Num / 6;
        // Two of three bags are open: 400 + 350, 400 + 250 or 350 + 250. The division by 6 would
        // drop a remainder, but the coin check at the end multiplies back and would then miss.
        Assert.Contains(taken, (int[])[750, 650, 600]);

        var wheel = player.WaitFor<SocialDiceActivityTurntableController>();
        // The panel shows the amount before the bet, with the bet beside it. For 750 that is 2,250
        // and x2, and 4,500 coins are paid.
        player.WaitUntil(() => player.Sees("x2 Bet") && player.Sees(Kit.Grouped(taken * 3)), seconds: 20);
        Assert.Equal(1, wheel.SlotUnderPointer);
        player.Tap("REWARD_CLAIM");
        player.WaitForHarbour();
        Assert.Equal((coins + taken * 3 * 2, false, 0), (player.Coins, record.UnclaimedVault, record.getSuiPian));
    }

    [Journey]
    public void Fragments_fill_one_box_after_another_and_the_top_box_starts_the_board_over(Player player)
    {
        var town = player.EnterSocialDice(
            dice: 100,
            prepare: record => (record.curProgressBarRank, record.curGetFragment) = (6, 220)
        );
        var (record, levels, coins) = (town.Record!, SocialDiceProgressRewardC.Infos, player.Coins);
        // Both edits must be in place before the roll. Each hop now brings 5 fragments, so 220 + 2
        // * 5 + 15 = 245; the first box takes 230 and the next one the 10 set here, which leaves
        // 5.
        levels[6].CollectCount = [new() { Num = 5, Pro = 1 }];
        levels[7].collectNum = 10;

        // Two hops and a cell of 15 make 245, of which the two boxes take 240.
        player.RollTo(3);
        player.Tap("REWARD_CLAIM");
        // Both claims carry the same label, so the first award must be gone before the second tap
        // can reach the next one.
        player.WaitUntilGone<UIGeneralAward>();
        player.Tap("REWARD_CLAIM");
        player.WaitForHarbour();
        Assert.Equal(
            (8, 5, 120, coins + 1000),
            (record.curProgressBarRank, record.curGetFragment, town.Tokens, player.Coins)
        );
        Assert.True(player.Sees("5/350"));

        // One fragment short of the 350 that the top box needs, so the hops to cell 6 fill it.
        record.curGetFragment = 349;
        player.RollTo(6);
        player.TapEach("REWARD_CLAIM", "ButtonEnd");
        player.WaitForHarbour();
        // The board is back at level 1 and cell 1 with 0 fragments: what the roll brought beyond
        // 350 is not carried over. The coins have risen by 4000 since the check above.
        Assert.Equal(
            (1, 0, 1, coins + 5000),
            (record.curProgressBarRank, record.curGetFragment, player.WaitFor<RingBoard>().ShownCell, player.Coins)
        );
        Assert.Equal(0, PlayerItemManager.GetItemCount(SocialDiceActivitySystem.Fragment));
    }

    [Journey]
    public void A_gift_box_holds_the_first_row_and_up_to_two_others_times_the_bet(Player player)
    {
        var town = player.EnterSocialDice(dice: 30);
        var coins = player.Coins;
        // Rows 2 and 3 become certain and the others impossible, which fixes the random extras.
        // The first row does not depend on its chance: it has 0 here and is in the box all the
        // same.
        foreach (var row in SocialDiceGiftBoxRewardC.GetDataList())
            row.possibility = row.id is 2 or 3 ? 1_000_000 : 0;
        player.Tap("DoubleBtn");
        player.RollTo(4);
        // 180 coins at the bet of two.
        player.WaitToSee("x360");
        player.WaitForHarbour();
        Assert.Equal((coins + 360, 20), (player.Coins, town.Tokens));
    }

    [Journey]
    public void Without_dice_come_the_offer_then_the_rules_and_then_the_next_level(Player player)
    {
        // Five dice do not pay for a roll, so the board has to lead the player on.
        var town = player.EnterSocialDice(dice: 5, prepare: record => record.OpenHowtoPlayCount = 1);
        player.WaitFor<BaseActivityPanel>();
        player.Tap("Close");
        player.WaitUntilGone<BaseActivityPanel>();
        player.TapEach("RollDiceButton", "HowToPlayClose");
        player.WaitFor<LevelStartPanel>();
        Assert.False(player.IsActive<SocialDiceActicityPanel>());

        player.Tap("Close");
        player.TapEntrance(Id);
        player.WaitForHarbour();
        // The offer and the rules had their turn on the first visit, so this press goes straight
        // to the next level.
        player.Tap("RollDiceButton");
        player.WaitFor<LevelStartPanel>();
        player.Tap("Close");

        // At the board, the end of the run also ends the sale of dice.
        var coins = player.Coins;
        player.TapEntrance(Id);
        player.WaitForHarbour();
        Assert.True(player.CanTap("Gift"));
        // The run ends while the board is open. The roll button then leads to the end window,
        // where the 5 dice become 50 coins.
        player.PassTime(town.GetCountDownTime());
        Assert.False(player.CanTap("Gift"));
        player.TapEach("RollDiceButton", "ButtonEnd");
        player.WaitUntilGone<SocialDiceActicityPanel>();
        Assert.Equal((EActivityState.EActivityEnd, coins + 50), (town.State, player.Coins));
    }

    /// <summary>
    /// The three bags must add up to the vault's 1000 coins. Their uneven sizes give each pair its
    /// own sum, which lets the journey with the key recognise the two that were opened.
    /// </summary>
    private static void StockVault(SocialDiceActivityData record) =>
        (record.curVaultId, record.socialdiceburseId, record.ValutCoin, record.AllocatedGoldCoins) = (
            7,
            1,
            1000,
            [400, 350, 250]
        );
}
