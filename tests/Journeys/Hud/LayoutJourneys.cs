/*
 * Checks that the battle HUD stays off the board at two screen shapes and that the scenery still
 * fills a window resized between levels. The two HUD tests differ in window size and share
 * CheckBoardIsFree, which starts a level and probes screen points for any graphic lying over them.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Hud;

public class LayoutJourneys
{
    [Journey]
    public void On_a_wide_screen_the_HUD_leaves_the_board_free(Player player) => CheckBoardIsFree(player);

    [Journey(Width = 1024, Height = 768)]
    public void On_a_square_screen_the_HUD_leaves_the_board_free(Player player) => CheckBoardIsFree(player);

    [Journey]
    public void A_window_that_was_widened_between_two_levels_is_filled_by_their_scenery(Player player)
    {
        player.StartLevel("8H KS", "7C 3D");
        player.GiveUp();
        player.LeaveResult();
        player.Host.WindowSize = new(1900, 768);

        player.StartLevel("8H KS", "7C 3D");

        // Viewport point (1, 1) is the far corner of the view. Its X is half the visible width
        // when the camera is centred on zero, hence the doubling below.
        var corner = CameraManager.Instance.BattleCamera.ViewportToWorld(new(1, 1, 0));
        Assert.True(BattleScene.Instance.Node.FindDeep("Orgin")!.LocalScale.X >= 2 * corner.X);
    }

    private static void CheckBoardIsFree(Player player)
    {
        player.StartLevel("8H KS+Seaweed", "7C 3D");
        // The grid runs from -6.8 to 6.8 across and from -2.2 to 3.4 upwards, in steps of 0.2
        // world units.
        var field =
            from x in Enumerable.Range(-34, 69)
            from y in Enumerable.Range(-11, 29)
            select new Vector3(x, y, 0) * 0.2f;
        Vector3[] piles =
        [
            BirthManager.GetDealFieldPos(0),
            BirthManager.GetDealFieldPos(20),
            BirthManager.GetRecycleFieldPos(0),
            BirthManager.GetStorageTankFieldPos(0),
        ];
        // Piles are probed 0.55 to the left and right of their centres, so a graphic that covers
        // just one edge is found too.
        var halfCard = Vector3.UnitX * 0.55f;

        Assert.All(
            field.Concat(piles.SelectMany(pile => (Vector3[])[pile - halfCard, pile + halfCard])),
            point => Assert.Null(DrawOrder.GraphicAt(CameraManager.Instance.BattleCamera.WorldToScreen(point).XY()))
        );
    }
}
