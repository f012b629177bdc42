/*
 * Builds boats, buildings and other objects from Shape's parts, each figure computed anew when it
 * is read. Wide bowls with a large radius serve as hulls and basins, and stacked Rows as towers
 * and sails. What comes later in a sum lies in front, so the place of a term decides whether a
 * mast, a roof or a hull is covered.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts that show things of the harbour, the beach and the sky.</summary>
internal static class Things
{
    public static Shape Sailboat =>
        Bowl(11, 40, 11).EndsUp.At(0, -2)
        + Rows(1, 2, 3).At(-1.5f, 1.2f)
        + Rows(1, 2).At(1.9f, 0.8f)
        + Fan(2, 40, 1.4f).At(5.3f, 1.8f).Paired;

    public static Shape Regatta => (Rows(1, 2).At(0, 1) + Bowl(5, 44, 3.6f).Woven.At(0, -1.2f)).Times(3, 4.4f);

    public static Shape Galleon => Rows(1, 2, 2).At(0, 1.2f).Times(3, 2.9f) + Bowl(13, 44, 13).Woven.At(0, -1.95f);

    public static Shape Anchor =>
        Bowl(13, 110, 4.4f).EndsUp.At(0, -2)
        + Card(4, 0.7f, -20).Paired
        + Line(2, (1, 1.1f), (2, 1.1f), 90).Paired
        + Line(5, (0, -1.2f), (0, 2));

    public static Shape Crown =>
        Rows(1, 2, 3).At(0, 1.1f)
        + Rows(1, 2).Turned(16).At(3.3f, 0.9f).Paired
        + Row(6, -0.5f)
        + Row(7, -1.3f)
        + Row(6, -2);

    /// <summary>
    /// Woven closes around a ring only if the count is even: with 12 or 6 the last card is an upper
    /// one and the first a lower one, so they alternate there too.
    /// </summary>
    public static Shape Sun =>
        Ring(12, 2).Woven
        + Ring(6, 0.95f).Woven
        + Card(0, 0)
        + (
            Line(2, (3.8f, 0), (5, 0), 90)
            + Line(2, (3.5f, 1.3f), (4.6f, 1.8f), 66)
            + Line(2, (3.5f, -1.3f), (4.6f, -1.8f), -66)
        ).Paired;

    public static Shape Sunset =>
        Arc(7, 2.9f, -75, 75).At(0, -0.9f)
        + Arc(5, 1.6f, -64, 64).MiddleUp.At(0, -0.9f)
        + Wave(15, 12, 0.2f, 3).Woven.At(0, -1.8f);

    public static Shape Lighthouse =>
        (Line(4, (1.5f, 1.6f), (5.2f, 2), 82) + Rows(1, 2).At(3.9f, -1.5f)).Paired + Rows(1, 1, 2, 2, 3, 4);

    public static Shape Sandcastle =>
        Rows(1, 2, 2, 2, 2).At(4.6f, -0.3f).Paired + Rows(1, 2, 3).At(0, 1.2f) + Rows(4, 5).At(0, -1.3f);

    /// <summary>
    /// The tops of the piers follow the arch about 1.2 beneath it: at x 2.1 the deck is at y 1.5
    /// and the pier starts at 0.3, at x 4.7 they are at 0.65 and -0.6. A change to the fan's radius
    /// or height has to move them too.
    /// </summary>
    public static Shape Bridge =>
        Fan(13, 56, 11).Woven.At(0, 1.7f)
        + Line(3, (2.1f, 0.3f), (2.1f, -1.7f)).Paired
        + Line(2, (4.7f, -0.6f), (4.7f, -1.7f)).Paired
        + Row(2, -1.7f);

    public static Shape Heart =>
        (Arc(6, 1.3f, -50, 110).At(1.75f, 0.7f) + Line(3, (2.4f, -0.5f), (0.8f, -1.6f), 50)).Paired
        + Card(0, -1.95f)
        + Rows(2, 1).At(5.2f, -0.9f).Paired;

    public static Shape Trophy =>
        Arc(4, 1, 10, 170).At(2.7f, 1).Paired + Rows(4, 3, 2, 1).At(0, 0.8f) + Row(2, -1.3f) + Row(5, -2);

    public static Shape Parasols =>
        (Line(4, (0, 0.9f), (0, -1.8f)).Reversed + Fan(7, 76, 3.2f).Woven.At(0, 1.7f)).Turned(10).At(3.1f, 0).Paired;

    /// <summary>
    /// The outer cards are 45 degrees apart, so a turn by 22.5 sets the inner ones in the gaps.
    /// </summary>
    public static Shape Helm =>
        Ring(8, 2) + Ring(8, 1.25f).Turned(22.5f).Woven + Card(0, 0) + Bowl(4, 50, 2.4f).At(4.7f, -0.6f).Paired;

    /// <summary>
    /// Angles from 195 to 345 give the left half of a circle, open to the right. Its ends, at
    /// (2.55, ±1.69), lead into the outer prongs, which start at x 3.4.
    /// </summary>
    public static Shape Trident =>
        Line(6, (-5.6f, 0), (0.4f, 0), 90).Woven
        + Arc(6, 1.75f, 195, 345).EndsUp.At(3, 0)
        + Line(3, (3.4f, 1.8f), (5.4f, 1.8f), 90)
        + Line(3, (3.4f, -1.8f), (5.4f, -1.8f), 90)
        + Line(4, (2.4f, 0), (5.8f, 0), 90);

    public static Shape TreasureChest =>
        Fan(9, 50, 7).MiddleUp.At(0, 2) + Rows(6, 5, 6).At(0, -1.1f) + Rows(1, 2).At(5.3f, -1.5f).Paired;

    public static Shape Balloons => (Rows(2, 3, 2, 1).At(0, 0.8f) + Card(0, -1.6f, 90)).Times(3, 4.3f);

    public static Shape Kites =>
        (Line(3, (1.2f, -2), (3, -1.6f), -12) + Rows(1, 2, 3, 2, 1).Turned(16).At(4.2f, 0.4f)).Paired
        + Rows(1, 2, 1).At(0, 1.1f);

    /// <summary>
    /// The middle card is laid first here and lies at the bottom. Reversed puts the single card of
    /// the knot before its two outer ones, so the layers rise outwards.
    /// </summary>
    public static Shape Ribbon =>
        Card(0, 0)
        + (
            Rows(2, 1).Reversed.Turned(90).At(1.7f, 0)
            + Fan(4, 64, 2).Turned(90).At(3.4f, 0).EndsUp
            + Fan(7, 76, 3.4f).EndsUp.Turned(90).At(4.6f, 0)
        ).Paired;

    /// <summary>
    /// The roof lines run from the eaves up to the ridge, so each card covers the one below it, and
    /// the single card at the top covers last.
    /// </summary>
    public static Shape Temple =>
        Line(3, (0, -1.9f), (0, -0.3f)).Times(5, 2.2f) + Line(6, (5.2f, 0.6f), (0.8f, 1.7f), 14).Paired + Card(0, 2);

    public static Shape Fountain =>
        (Arc(6, 1.7f, -55, 95).At(2.3f, 0.3f) + Card(5.5f, -0.9f, -20)).Paired
        + Line(4, (0, 2), (0, -0.8f))
        + Bowl(9, 30, 13).Woven.At(0, -2);

    public static Shape Scales =>
        (Line(4, (0.9f, 1.7f), (4.2f, 1.7f), 90) + Card(4.2f, 0.4f) + Bowl(5, 70, 2.2f).Woven.At(4.2f, -1)).Paired
        + Rows(1, 1, 1, 1, 2, 3);

    public static Shape Volcano =>
        Fan(5, 110, 1.7f).MiddleUp.At(0, 2)
        + Rows(2, 3, 4, 5).At(0, -0.8f)
        + Arc(5, 2.4f, 0, 80).At(3.2f, -0.5f).Paired;

    /// <summary>
    /// Towers of 11 cards and a keep of 17 make 39. Their nearest columns are 1.4 apart, at x 3.2
    /// and 1.8.
    /// </summary>
    public static Shape Fortress => Rows(1, 2, 3, 2, 3).At(4.4f, -0.3f).Paired + Rows(1, 2, 3, 4, 3, 4);
}
