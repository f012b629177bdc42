/*
 * Plays the card collection, a table of four rows with 13 cards each where full rows, full columns
 * and the full table earn rewards. Cards left over at the end of a level wait in the record's
 * cache until the table is opened and lays them down; those already laid become tokens for the
 * wheel. OpenCardTable starts with chosen cards laid, and adding one to the cache with the panel
 * closed completes a set on the next visit. Rewards, the wheel and the end of the run are checked
 * through the player's coins.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CardTable;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class CardTableJourneys
{
    private const EGameActivityId Id = EGameActivityId.CollectCard;

    [Journey]
    public void Leftover_cards_turn_up_on_the_table_or_become_tokens(Player player)
    {
        var table = player.StartActivity<CollectCardActivitySystem>(Id);
        var record = table.Record!;
        // Sets 13 bits, one for each card of the row, so rows 0 and 1 are already full.
        record.cardStateDatas[0] = record.cardStateDatas[1] = (1 << 13) - 1;

        player.StartLevel(field: "8H", pile: "7C 2D 2S 2H 3D 3S 3H 4D 4S 4H 5D 5S 5H");
        player.Merge("8H");
        player.LeaveResult();
        var won = record.cardCacheDatas.ToList();
        Assert.InRange(won.Count, 1, 11);
        // Of the 13 cards in the pile one is dealt, which leaves 12 over: those not yet on the
        // table are won, and the others give a token each.
        Assert.Equal(12 - won.Count, table.Tokens);

        player.DropPopups();
        player.TapEntrance(Id);
        var panel = player.WaitFor<UICollectCardPanel>();
        player.Wait(3);
        // Compares only rows 2 and 3, as the first two were full from the start.
        Assert.Equal(
            won.ToHashSet(),
            panel.Cards.Keys.Where(card => card.x > 1 && panel.Cards[card].State).ToHashSet()
        );
        // The cache is emptied once the cards lie on the table, or they would be laid again at the
        // next visit.
        Assert.Empty(record.cardCacheDatas);
    }

    [Journey]
    [Case("Reward1300", 2000, 4)]
    [Case("Reward4", 100, 13)]
    [Case("Reward1304", 8000, 16)]
    public void The_last_card_earns_rewards_that_pay_once(Player player, string button, int prize, int stillLit)
    {
        var record = player.OpenCardTable(laid: card => card != new CardPlace(0, 0)).Activity.Record!;
        var coins = player.Coins;
        // Tapped while the card is missing, which must pay nothing; the coins are compared only at
        // the end.
        player.TapEach(button, "Close");
        record.AddCardCacheDatas([new(0, 0)]);

        player.TapEntrance(Id);
        player.Tap(button);
        player.ClaimReward();
        // The last card completes a row of 13 and a column of 4 that share it, 16 lit cards in
        // all. Claiming the row leaves the 4 of the column, claiming the column leaves the 13, and
        // claiming the full table leaves all 16.
        Assert.Equal(stillLit, player.WaitFor<UICollectCardPanel>().Cards.Values.Count(card => card.IsLit));
        player.TapEach(button, "Close");
        player.TapEntrance(Id);
        player.Tap(button);
        player.Wait(1);

        Assert.Equal((coins + prize, false), (player.Coins, player.IsActive<UIGeneralAward>()));
    }

    [Journey]
    [Case(false)]
    [Case(true)]
    public void The_end_of_the_run_pays_what_was_earned_and_not_claimed(Player player, bool isAway)
    {
        var table = player.OpenCardTable(laid: card => card.x == 0 && card.y > 0).Activity;
        var coins = player.Coins;
        player.Tap("Close");
        // Completes row 0 while the panel is closed, so its 2000 coins are earned but not yet
        // claimed when the run ends.
        table.Record!.AddCardCacheDatas([new(0, 0)]);
        if (!isAway)
        {
            player.TapEntrance(Id);
            player.Tap("Wheel");
        }

        // The run ends either with the player at home or with the wheel open on top of the table;
        // both ways must lead to the same payment.
        player.PassTime(table.GetCountDownTime());
        if (isAway)
            player.TapEntrance(Id);
        else
            player.Tap("Close");

        player.Tap("bgContinueButton");
        player.ClaimReward();
        player.WaitUntilGone<UICollectCardPanel>();

        Assert.Equal((coins + 2000, EActivityState.EActivityEnd), (player.Coins, table.State));
    }

    [Journey]
    public void Tokens_spin_the_wheel_which_stays_until_it_has_paid(Player player)
    {
        var table = player.OpenCardTable(laid: _ => false, tokens: 15).Activity;
        var coins = player.Coins;
        // Gives all sectors the same 70 coins, so the result does not depend on where the wheel
        // stops.
        SpinCoin_CollectCardC.Infos[1].SpinPro.ForEach(sector => (sector.Id, sector.Num) = (1008, 70));

        player.TapEach("Wheel", "ButtonSpin");
        Assert.False(player.CanTap("Close"));
        player.ClaimReward();
        // A spin costs 8 tokens and 15 - 8 = 7 are left, one too few for another.
        Assert.False(player.CanTap("ButtonSpin"));
        player.Tap("Close");
        player.WaitUntilGone<UICollectCardTurntablePanel>();

        Assert.Equal((coins + 70, 7, true), (player.Coins, table.Tokens, player.Sees("7/8")));
    }

    [Journey]
    public void A_spin_that_the_wheel_cannot_show_costs_nothing(Player player)
    {
        var table = player.OpenCardTable(laid: _ => false, tokens: 15).Activity;
        var sectors = SpinCoin_CollectCardC.Infos[1].SpinPro;
        player.Tap("Wheel");
        // Added after the wheel has been drawn, so the winning sector has no place on it, and the
        // spin has to be refused before tokens are taken.
        sectors.Add(new() { Id = 1008, Num = 70 });
        Player.RigWheel(sectors, winner: sectors.Count - 1);

        player.Tap("ButtonSpin");
        Assert.Equal(15, table.Tokens);

        // A sector that the wheel does show spins as usual, so the refused attempt has not blocked
        // the button.
        Player.RigWheel(sectors, winner: 0);
        player.Tap("ButtonSpin");
        Assert.Equal(7, table.Tokens);
    }
}
