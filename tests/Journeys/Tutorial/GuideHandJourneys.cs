/*
 * Checks that a guide's hand touches the edge of the hole that the guide opens. Each lesson starts
 * a level that brings up its guide, then walks through the steps, measuring the hand at each
 * before following it. Hand, hole and target are compared in the overlay's own coordinates, so
 * differing scales do not blur the result.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Tutorial;

public sealed class GuideHandJourneys
{
    private const float Tolerance = 16;

    /// <summary>On a square screen, where the board and the HUD are scaled apart.</summary>
    [Journey(Width = 1024)]
    public void The_hand_points_at_the_edge_of_what_a_guide_shows(Player player)
    {
        const EGuideID Mermaid = (EGuideID)408;
        (EGuideID Guide, string Field, Action<LevelGameData>? Edit, Func<Node>? Target)[] lessons =
        [
            (EGuideID.Recycle, "8H 9S KS", null, null),
            (EGuideID.GuideCombleTip, "8H KS", null, () => World.Find<pkUICombleArea>()!.GuideNode),
            (Mermaid, "8H+MedicinalLiquid@-4,0 [Mermaid:1]@0,1,0 KC@4,0", null, null),
            (EGuideID.GuideStageMove, "8H@-6,0 KS@0,0 2S@9,0", level => level.MoveType = LevelMoveType.MoveLeft, null),
        ];
        player.LeaveGuides([.. lessons.Select(lesson => lesson.Guide)]);

        foreach (var (guide, field, edit, target) in lessons)
        {
            player.StartLevel(field, "7C 2D", edit);
            do
            {
                var overlay = player.WaitForGuide(guide);
                AssertPointed(overlay);
                // The target is a function because its node can be looked up only once the level
                // is running.
                if (target != null)
                    AssertShown(overlay, target());
                if (guide == EGuideID.GuideStageMove)
                    Assert.True(overlay.Hole!.retPos.X > 0, "The cards come from the right");
                player.FollowGuideStep();
            } while (player.IsGuided);
        }
    }

    private static void AssertPointed(pkUIUserGuide overlay)
    {
        var hole = overlay.Hole!;
        var hand = overlay.Node.Child(
            overlay.IsWeak ? "WeakGuide/WeakUIFigerGuide/Hand" : "StrongGuide/StrongUIFigerGuide/Icon/Picture"
        );
        var (tip, wrist) = (At(1), At(0));
        Assert.True(hand.ActiveInTree);
        // Turning keeps the length and scaling does not, so this shows that the hand is drawn at
        // its own size.
        Assert.Equal(hand.Size.Y, Vector2.Distance(tip, wrist), 0.1f);
        Assert.Equal(hole.retPos.X, tip.X, 2f);
        // The tip may touch the upper or the lower edge: for a hole 200 high centred at Y 50 it
        // must be near 150 or -50, give or take 16.
        Assert.Equal(hole.sizeDelta.Y / 2, Math.Abs(tip.Y - hole.retPos.Y), Tolerance);

        // The forefinger is left of the picture's middle.
        Vector2 At(float height) =>
            overlay.Node.ToLocal(hand.ToWorld((hand.Rect.Min + hand.Size * new Vector2(0.385f, height)).WithZ())).XY();
    }

    private static void AssertShown(pkUIUserGuide overlay, Node target)
    {
        // The target's upper right corner, seen from the hole's centre. It must fall in that
        // quarter of the hole, with 1 unit to spare.
        var corner = overlay.Node.ToLocal(target.ToWorld(target.Rect.Max.WithZ())).XY() - overlay.Hole!.retPos;
        Assert.InRange(corner.X, 0, overlay.Hole.sizeDelta.X / 2 + 1);
        Assert.InRange(corner.Y, 0, overlay.Hole.sizeDelta.Y / 2 + 1);
    }
}
