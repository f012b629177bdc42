/*
 * Draws animals and plants by joining Shape's arcs, fans, lines and rows, worked out afresh at
 * each reading. Symmetrical figures give only their right half and let Paired add the left, while
 * the fish, the whale, the snail and the serpent face one way. Bodies such as the crab's or the
 * turtle's are the last term, so that they cover the inner ends of the limbs; moving them forward
 * in the sum would put them beneath.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts that show creatures and plants.</summary>
internal static class SeaLife
{
    /// <summary>
    /// The three arcs share the centre (0, -1.9), with radii of 1.7, 2.8 and 3.9, so they stay 1.1
    /// apart. The innermost is laid first and the woven rim last, with its top at y 2.
    /// </summary>
    public static Shape Scallop =>
        Card(0.85f, -2, 90).Paired
        + Arc(3, 1.7f, -44, 44).At(0, -1.9f)
        + Arc(6, 2.8f, -54, 54).At(0, -1.9f).EndsUp
        + Arc(13, 3.9f, -66, 66).Woven.At(0, -1.9f);

    public static Shape ThreeShells =>
        (Fan(5, 100, 1.5f).MiddleUp.At(0, 1.2f) + Fan(2, 50, 0.9f).At(0, 0.3f) + Card(0, -0.7f, 90)).Times(3, 4.3f);

    public static Shape Oyster =>
        Fan(11, 80, 5.5f).MiddleUp.At(0, 2) + Bowl(11, 70, 6.4f).EndsUp.At(0, -2) + Row(3, 0, 0.7f).MiddleUp;

    /// <summary>
    /// Turned swings a part about the origin, so each fan of the right wing is turned first and
    /// then moved into place. The line down the middle stands outside Paired, since mirroring would
    /// double its cards on the same spots.
    /// </summary>
    public static Shape Butterfly =>
        (
            Fan(6, 64, 3).Woven.Turned(68).At(4.4f, 1.1f)
            + Fan(3, 44, 2).MiddleUp.Turned(66).At(3.1f, 0.9f)
            + Card(1.6f, 0.5f, 66)
            + Fan(3, 60, 1.4f).Turned(140).At(2, -1.7f)
            + Card(1.3f, -1, -40)
        ).Paired
        + Card(0.7f, 2, 25).Paired
        + Line(3, (0, 1), (0, -1));

    /// <summary>
    /// A turn by 90 degrees takes (x, y) to (y, -x), so the highest row becomes the rightmost
    /// column. Columns of 1, 2 and 3 run in from x 2.4 to 0.8, and Reversed makes those from -2.4
    /// to -0.8 do the same, so the four at x 0 lie on top.
    /// </summary>
    public static Shape Fish =>
        Fan(5, 84, 1.9f).EndsUp.Turned(90).At(3.8f, 0)
        + (Rows(1, 2, 3).At(0, 1.6f) + Rows(3, 2, 1).Reversed.At(0, -1.6f) + Row(4, 0)).Turned(90)
        + Line(3, (-4.4f, -0.4f), (-5.2f, 1.6f));

    public static Shape KissingFish =>
        (Fan(3, 70, 1.3f).Turned(90).At(5.7f, 0) + Rows(1, 2, 3, 2, 1).Turned(90).At(2.7f, 0)).Paired
        + Line(2, (0, 1.4f), (0, 2));

    public static Shape Starfish =>
        Line(3, (0, 2), (0, 0.9f)).Around(5) + Card(0, 0) + (Ring(5, 1) + Card(0, 0)).At(4.7f, -0.4f).Paired;

    public static Shape Crab =>
        (
            Line(2, (2.6f, -0.9f), (3.8f, -1.1f), -75)
            + Line(2, (2.2f, -1.6f), (3, -2), -50)
            + Line(2, (2.3f, 0.2f), (3.3f, 0.7f), 55)
            + Fan(2, 60, 1.1f).Turned(20).At(4.1f, 1.8f)
        ).Paired
        + Card(0.7f, 1.5f).Paired
        + Rows(3, 4, 3).At(0, -0.4f);

    /// <summary>
    /// Bowl is a fan turned by 180 degrees and so lays its cards from right to left. Reversed makes
    /// the right arms run outwards, with the tip on top.
    /// </summary>
    public static Shape Octopus =>
        (Bowl(5, 80, 2.4f).Reversed.At(3.9f, -0.2f) + Bowl(4, 50, 2.8f).Reversed.At(2.6f, -1.9f)).Paired
        + Rows(2, 3, 4, 3, 2).At(0, 0.4f);

    public static Shape Jellyfish =>
        (Line(3, (0.75f, 0.2f), (0.95f, -1.8f), -6).Paired.Reversed + Fan(5, 100, 1.5f).MiddleUp.At(0, 1.7f)).Times(
            3,
            4.3f
        );

    public static Shape Turtle =>
        (Line(2, (2, 0.6f), (3, 1.5f), 45) + Line(2, (2, -0.9f), (2.9f, -1.8f), -45)).Paired
        + Card(-3.3f, -0.1f, 90)
        + Line(3, (2.9f, -0.1f), (4.4f, -0.1f), 90)
        + Rows(2, 3, 4, 3, 2).At(0, -0.1f);

    public static Shape Whale =>
        Arc(5, 2.6f, 100, 175).At(1.4f, 0.7f).Reversed
        + Fan(3, 80, 1.2f).EndsUp.At(4, 1.3f)
        + Rows(3, 4, 5, 4).At(-1.4f, -0.75f)
        + Fan(2, 70, 1.3f).At(-2, 2.4f);

    public static Shape Seagulls => Gull.At(0, -1.3f) + Gull.At(3.4f, 1.3f).Paired;

    public static Shape Manta =>
        Line(3, (0, -0.6f), (0, -2)).Reversed
        + (Line(6, (1.5f, -0.4f), (5.6f, 1.5f), -22) + Line(3, (3.6f, 1.5f), (2, 0.9f), -18)).Paired
        + Rows(2, 3, 2).At(0, 1.1f);

    public static Shape Coral =>
        (
            Line(5, (1.5f, -1.6f), (5.4f, -0.2f), 62)
            + Line(3, (3.1f, 0), (3.9f, 1.7f), 24)
            + Line(4, (0.9f, -0.6f), (2, 1.8f), 22)
        ).Paired + Line(5, (0, -1.9f), (0, 1.9f));

    public static Shape PalmTrees =>
        (Line(4, (0.4f, -1.9f), (0, 0.6f), -8) + Fan(7, 130, 1.9f).Woven.At(0, 1.9f)).At(3.3f, 0).Paired
        + Rows(1, 2).At(0, -1.5f);

    public static Shape Lotus =>
        Arc(3, 1.2f, -45, 45).EndsUp.At(0, -1.5f)
        + Arc(6, 2.3f, -60, 60).EndsUp.At(0, -1.5f)
        + Arc(9, 3.4f, -72, 72).Woven.At(0, -1.5f)
        + Line(3, (2.6f, -1.9f), (5.2f, -1.9f), 90).Paired;

    public static Shape Daisies =>
        (Ring(6, 1.3f) + Card(0, 0)).At(4.3f, -0.5f).Paired + (Ring(8, 1.45f).Woven + Card(0, 0)).At(0, 0.4f);

    public static Shape Tulips =>
        (Line(2, (0, -1.8f), (0, -0.4f)) + Card(0.95f, -1.5f, 40).Paired + Fan(3, 50, 1.7f).MiddleUp.At(0, 1.2f)).Times(
            3,
            4.2f
        );

    public static Shape Snail =>
        Row(11, -1.95f, 0.9f).Woven
        + Line(2, (-4.7f, -1), (-4.9f, -0.1f))
        + Fan(2, 50, 1.6f).At(-4.9f, 1.3f)
        + Arc(9, 1.9f, -105, 105).Woven.At(0.8f, 0.1f)
        + Fan(3, 90, 0.8f).MiddleUp.At(0.8f, 0.5f);

    /// <summary>
    /// Times sets the humps at x -2.4 and 2.4, and the At after it shifts both to -3.9 and 0.9,
    /// which leaves room on the right for the neck and head.
    /// </summary>
    public static Shape SeaSerpent =>
        Fan(7, 150, 1.6f).EndsUp.At(0, 0.4f).Times(2, 4.8f).At(-1.5f, 0)
        + Line(4, (4.6f, -1.1f), (4.6f, 1.2f))
        + Line(2, (5, 1.8f), (5.9f, 1.7f), 96);

    public static Shape Dragonfly =>
        (Line(5, (1.1f, 0.9f), (5.2f, 1.8f), 78) + Line(4, (1.1f, -0.2f), (4.3f, -1.2f), -72)).Paired
        + Line(5, (0, -2), (0, 1.1f))
        + Card(0.6f, 1.9f).Paired;

    /// <summary>
    /// Four cards a wing and one between them make nine, so Seagulls takes 27.
    /// </summary>
    private static Shape Gull => Fan(4, 54, 2.2f).Turned(-12).At(1.5f, 0.4f).Paired + Card(0, -0.3f);
}
