/*
 * Checks that undo brings the board back exactly. The journeys take a BoardPicture at the start,
 * make moves, undo as many, and compare a new picture with the first. Chosen layouts cover hidden
 * faces, a draw during a card's departure and a bought joker, while seeded random runs cover
 * ordinary levels.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Battle;

public class UndoJourneys
{
    [Journey]
    public void Cards_show_the_same_faces_when_they_turn_again(Player player)
    {
        player.StartLevel(field: "8H/? 9S/? 10D", pile: "7C ? ?");
        var start = BoardPicture.Of(player);

        var seen = Play();
        // Play makes four moves, three merges and a draw.
        for (var i = 0; i < 4; i++)
            player.UndoForFree();

        Assert.Equal(start, BoardPicture.Of(player));
        // Replaying the same moves must show the same faces on cards that had no face at the
        // start.
        Assert.Equal(seen, Play());

        string[] Play()
        {
            player.Merge("8H 9S 10D");
            player.Draw();
            return [.. player.FieldCards, player.TopCard!];
        }
    }

    [Journey]
    public void A_draw_takes_the_top_card_also_when_the_old_one_leaves_in_that_very_step(Player player)
    {
        player.StartLevel(field: "8H+KangarooGiftCard KC", pile: "7C 2D 3D");
        var start = BoardPicture.Of(player);
        // Sweeps the delay step by step, so that one of the taps falls into the very step in which
        // the old card leaves.
        for (var steps = 30; steps < 45; steps++)
        {
            player.Merge("8H");
            BattleCenter.UndoStep();
            player.Step(steps);
            player.TapNow(BattleCenter.CurDealCard!);
            player.WaitForRest();

            // Empties the stack instead of counting, whatever number of moves the timing produced.
            while (BattleUndoManager.Instance.UndoStack.Count > 0)
                player.UndoForFree();
            Assert.Equal(start, BoardPicture.Of(player));
        }
    }

    [Journey]
    public void A_joker_fits_anything_and_its_undo_gives_the_price_back(Player player)
    {
        player.StartLevel(field: "2H KS", pile: "7C");
        var coins = player.Coins;

        // This call does not charge the 300 coins itself, so the refund leaves the player 300
        // above the start.
        BattleCenter.BuyJoker(new() { buyType = BuyJokerCardUndo.PaidWithCoins, coinNum = 300 });
        player.Tap(Card("2H"));
        Assert.Equal("2H", player.TopCard);
        // The first undo takes back 2H, the second the joker.
        player.UndoForFree();
        player.UndoForFree();

        Assert.Equal(("7C", coins + 300), (player.TopCard, player.Coins));
    }

    [Journey]
    [Case(4)]
    [Case(7)]
    [Case(12)]
    public void Any_run_of_moves_and_as_many_undos_restores_everything(Player player, int level)
    {
        for (var seed = 1; seed <= 6; seed++)
        {
            // The game and the choice of moves are both seeded, so a failing run can be repeated.
            Rng.Seed(seed);
            player.StartLevel(level);
            var start = BoardPicture.Of(player);
            var choice = new Random(seed);

            var moves = 0;
            // Runs grow from 5 to 30 moves and stop at the last field card, so that the level is
            // not won.
            while (moves < 5 * seed && player.FieldCards.Length > 1 && MakeAMove())
                moves++;
            Assert.NotEqual(start, BoardPicture.Of(player));
            for (; moves > 0; moves--)
                player.UndoForFree();

            Assert.Equal(start, BoardPicture.Of(player));

            bool MakeAMove()
            {
                // Plays a fitting card seven times in eight and otherwise draws, which mixes
                // broken and unbroken streaks. With no card to draw, the run ends.
                if (player.FittingCards is [_, ..] fitting && choice.Next(8) > 0)
                    player.Tap(fitting[choice.Next(fitting.Count)]);
                else if (player.CardsToDraw > 0)
                    player.Draw();
                else
                    return false;
                return true;
            }
        }
    }
}
