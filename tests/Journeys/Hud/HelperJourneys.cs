/*
 * Checks the paid helpers of a level: undo, joker, extra cards and remover. Start begins a small
 * level with known prices, coins and stock; the journeys then use a helper and read its label, the
 * balance and the cards. Stock is spent before coins, and prices rise with use inside a level and
 * start over in the next.
 */
using Veltrane.Game.Battle;
using static Veltrane.Dev.Driver.Player;

namespace Veltrane.Tests.Journeys.Hud;

public class HelperJourneys
{
    [Journey]
    public void Undo_takes_the_stock_first_then_rising_prices_which_start_over_in_the_next_level(Player player)
    {
        Start(player, coins: 1000, commonRewardType.goBackItem, stock: 1);
        Assert.Equal("x1", CostOf("Undo"));

        int[] paid = [.. Enumerable.Range(0, 4).Select(_ => DrawAndUndo())];

        // The stock pays for the first undo, then come 100 and 200. The price list has two
        // entries, so its last one holds for further uses.
        Assert.Equal([0, 100, 200, 200], paid);
        Assert.Equal(0, PlayerItemManager.GetItemCount(commonRewardType.goBackItem));
        Assert.Equal("200", CostOf("Undo"));
        Assert.False(player.CanTap("Undo"));

        // No prices are set here, yet 100 is expected: the edit made by Start stays in the stage
        // data for later levels.
        player.StartLevel("8H KS", "7C 3D");
        Assert.Equal("100", CostOf("Undo"));

        int DrawAndUndo()
        {
            player.Draw();
            // Read after the draw, so the difference holds only the cost of the undo.
            var before = player.Coins;
            player.Use("Undo");
            Assert.Equal("7C", player.TopCard);
            return before - player.Coins;
        }
    }

    [Journey]
    public void An_undo_that_cannot_be_paid_is_neither_done_nor_counted(Player player)
    {
        // One coin short of the first price of 100. The use count must stay at 0, or the next undo
        // would be dearer.
        Start(player, coins: 99, commonRewardType.goBackItem, stock: 0);
        player.Draw();

        player.Use("Undo");

        Assert.Equal(("3D", 99, 0), (player.TopCard, player.Coins, (int)GameDataCenter.CurUseUndoCound));
    }

    [Journey]
    [Case(0, 300, "")] // too few coins for another, so a video is offered
    [Case(1, 1000, "700")]
    public void A_joker_fits_any_card_and_undoing_it_gives_back_what_was_paid(
        Player player,
        int stock,
        int coinsLeft,
        string nextCost
    )
    {
        Start(player, coins: 1000, commonRewardType.masterCard, stock);
        // An undo in stock costs no coins, so a balance of 1000 afterwards comes from the joker's
        // refund alone.
        PlayerItemManager.ResetItemCount(commonRewardType.goBackItem, 1);

        player.Use("Joker");
        Assert.Equal((coinsLeft, nextCost), (player.Coins, CostOf("Joker")));
        // The joker must fit both field cards, 8H and KS.
        Assert.Equal(2, player.FittingCards.Count);

        player.Use("Undo");
        Assert.Equal((1000, stock), (player.Coins, PlayerItemManager.GetItemCount(commonRewardType.masterCard)));
        Assert.Equal("7C", player.TopCard);
    }

    [Journey]
    public void An_empty_pile_offers_the_end_at_once_and_dearer_cards_half_a_second_later(Player player)
    {
        Start(player, coins: 1000, commonRewardType.addCardItem, stock: 0);
        Assert.False(player.CanTap("End"));

        player.TapNow(BattleCenter.CurDealCard!);
        player.WaitUntil(() => player.CanTap("End"));
        // The checks at 0.4 and 0.6 seconds close in on the half second by which the offer trails
        // the End button.
        player.Wait(0.4f);
        Assert.False(player.CanTap("AddCards"));
        player.Wait(0.2f);
        Assert.True(player.CanTap("AddCards"));

        player.Use("AddCards");
        player.WaitUntil(() => player.CardsToDraw >= 4);
        Assert.Equal(700, player.Coins);
        Assert.False(player.CanTap("End") || player.CanTap("AddCards"));

        // The new cards have to be used up before the offer returns, now at the second price: 300
        // first, then 500.
        while (player.CardsToDraw > 0)
            player.Draw();
        player.WaitUntil(() => player.CanTap("AddCards"));
        Assert.Equal("500", CostOf("AddCards"));
    }

    [Journey]
    public void The_remover_shows_only_with_a_clearable_obstacle_and_the_first_one_is_free(Player player)
    {
        Start(player, coins: 1000, commonRewardType.removeObstacles, stock: 0);
        Assert.False(player.CanTap("Remover"));

        player.StartLevel("8H KS+Seaweed", "7C 3D");
        // Start set the stock to 0, so this one remover comes with the first level that has
        // something to clear. The same field played again costs 450.
        Assert.Equal("x1", CostOf("Remover"));
        player.Use("Remover");
        Assert.False(player.CanTap("Remover"));
        Assert.Equal(1000, player.Coins);

        player.StartLevel("8H KS+Seaweed", "7C 3D");
        player.Use("Remover");
        Assert.Equal(1000 - 450, player.Coins);
    }

    [Journey]
    public void The_remover_is_on_offer_only_while_something_is_left_to_remove(Player player)
    {
        string[] fields =
        [
            "8H+ChangeBig KS",
            "8H+Seaweed KS",
            "8H+SeaweedMoster KS+Seaweed",
            "8H+Pumpkin@-4,0 KS@-2,0 [Pumpkin:1]@2,0,0",
            "8H@-4,0 KS@-2,0 2C@0,2 3D@-6,0 [ColorBanner:4;16]@2,1.4,-1",
        ];
        // In every layout merging 8H must leave nothing for the remover, and undoing the merge
        // must bring the offer back.
        foreach (var field in fields)
        {
            player.StartLevel(field, "7C 3D");
            Assert.True(player.CanTap("Remover"));
            player.Merge("8H");
            player.WaitUntil(() => !player.CanTap("Remover"), seconds: 3);
            player.UndoForFree();
            player.WaitUntil(() => player.CanTap("Remover"), seconds: 3);
        }
    }

    private static void Start(Player player, int coins, commonRewardType item, int stock)
    {
        player.StartLevel("8H KS", "7C 3D", edit: _ => SetPrices(StageInfoC.GetDataById(SketchLevel)!));
        // Stock and coins are set after the level has begun, which overwrites whatever its start
        // did to them.
        PlayerItemManager.ResetItemCount(item, stock);
        PlayerItemManager.ResetItemCount(commonRewardType.coin, coins);
    }

    private static void SetPrices(StageInfoData stage)
    {
        // Lists hold the price of each further use in a level; the joker and the remover have a
        // single price.
        stage.BackCoins = [new() { coin = 100 }, new() { coin = 200 }];
        stage.Extra = [new() { extra = 300 }, new() { extra = 500 }];
        (stage.wild, stage.clearPropsCoins) = (700, 450);
    }
}
