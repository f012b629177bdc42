/*
 * Follows a card into the storage tank and back, and checks that such moves can be undone among
 * ordinary merges. Tapping the tank parks the pile's top card when the tank is empty and fetches
 * the parked card when it is not. Parked and the player's top card together show where a card is,
 * and the second journey taps again before cards have landed.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Boosters;

public class TankJourneys
{
    private static string? Parked => BattleFieldStorageTank.CurCard is { } card ? LevelSketch.NameOf(card) : null;

    [Journey]
    public void A_card_is_parked_and_fetched_and_each_move_is_taken_back(Player player)
    {
        player.StartLevel("8H 3S KS", "7C 2D 5D");
        player.UnlockTank();
        var start = BoardPicture.Of(player);

        // 7C is the pile's only card, so parking it brings up 2D from the draw pile.
        player.TapTank();
        Assert.Equal(("7C", "2D"), (Parked, player.TopCard));
        player.Merge("3S");
        player.TapTank();
        player.Merge("8H");
        // Fetching 7C made room for 8H to be merged on it, so the tank is empty again and now
        // takes the eight.
        player.TapTank();
        Assert.Equal(("8H", "7C"), (Parked, player.TopCard));
        player.TapTank();
        player.UndoForFree();
        Assert.Equal(("8H", 2), (Parked, BattleFieldRecycle.RecyclePokerData.Count));

        for (var i = 0; i < 6; i++)
            player.UndoForFree();
        Assert.Equal(start, BoardPicture.Of(player));

        // A card is left parked on purpose: the next level must start with the tank empty and
        // inactive.
        player.TapTank();
        player.StartLevel("8H", "7C 2D");
        Assert.Equal((null, false), (Parked, BirthManager.StorageTank.Active));
    }

    [Journey]
    public void The_tank_and_undo_wait_for_cards_in_flight(Player player)
    {
        player.StartLevel("8H~a KS~a 6S 2C", "7C 2D");
        player.UnlockTank();

        player.TapNow(Card("6S").Find()!);
        player.TapTankNow();
        player.WaitForRest();
        Assert.Null(Parked);

        // The first tap parks 6S. The second tap and the undo come 0.2 seconds later, in
        // mid-flight, and must both be ignored, or the six would not be parked at rest.
        player.TapTankNow();
        player.Wait(0.2f);
        player.TapTankNow();
        BattleCenter.UndoStep();
        player.WaitForRest();
        Assert.Equal("6S", Parked);

        BattleCenter.UndoStep();
        player.TapTankNow();
        player.WaitForRest();
        Assert.Equal((null, "6S"), (Parked, player.TopCard));

        // The pair lies on top again, but the last move was the tank's alone.
        player.UndoForFree();
        // Merging 8H brings KS along. The tank then parks the king and fetches it, so undo must
        // send the king alone back and leave the eight on the pile.
        player.Merge("8H");
        player.TapTank();
        player.TapTank();
        player.Use("Undo");
        Assert.Equal(("KS", "8H"), (Parked, player.TopCard));
    }
}
