/*
 * Pictures the card table with many cards, with none, and the level end that feeds it. The table
 * shots state which cards lie there through a test on each card's place.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CardTable;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The card table, its wheel, and the end of a level that feeds it.</summary>
internal static class CardTableShots
{
    [Shot]
    private static void Table(Player player)
    {
        // The whole row y = 2 is laid, the rest in a fixed scatter: at y = 1, x = 1 gives 12 % 9 =
        // 3 and is laid, x = 3 gives 26 % 9 = 8 and is not.
        player.OpenCardTable(
            laid: card => card.y == 2 || (card.x * 7 + card.y * 5) % 9 < 4,
            won: card => card.y == 10,
            tokens: 34
        );
        player.Tap("Reward204");
        player.ClaimReward();
        player.Wait(3);
        player.Snap("card-table");
        player.Tap("Help");
        player.Wait(1);
        player.Snap("card-table-rules");
        player.TapEach("Backdrop", "Wheel");
        player.Wait(1);
        player.Snap("card-table-wheel");
    }

    [Shot]
    private static void EmptyTable(Player player)
    {
        player.OpenCardTable(laid: _ => false);
        player.Wait(1);
        player.Snap("card-table-empty");
    }

    [Shot]
    private static void Leftovers(Player player)
    {
        player.StartActivity<CollectCardActivitySystem>(EGameActivityId.CollectCard);
        // One merge clears the field, with seven cards of the pile unused as leftovers.
        player.StartLevel(field: "8H", pile: "7C 2D 2S 3D 3S 4D 4S 5D");
        player.Merge("8H");
        player.WaitUntil(() => Player.Hud.CollectCardIcon.Active);
        player.Wait(0.45f);
        player.Snap("card-table-leftovers");
    }
}
