/*
 * Each shape joins a few figures into a field of 24 to 31 cards, which FieldLayout.All collects by
 * reflection. The level on the class holds for each property without one of its own.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts of the dunes and those who cross them.</summary>
[FromLevel(383)]
internal static class Desert
{
    public static Shape Pyramids =>
        Rows(1, 2, 3, 4, 5).At(0, 0.3f) + Rows(1, 2, 3).At(4.9f, -1.1f).Paired + Card(4.4f, 1.8f).Paired;

    public static Shape Cacti =>
        (Line(3, (0.9f, -0.6f), (1.7f, 1), 14).Paired + Line(5, (0, -1.9f), (0, 1.9f))).Times(2, 6.4f)
        + Rows(1, 2).At(0, -1.5f);

    /// <summary>
    /// Times spreads its copies around the middle, so At(2.1f, 0) makes up for half of 4.2: the
    /// legs stand at x -3.6 and 0.6, under humps at -3.3 and 0.3.
    /// </summary>
    public static Shape Camel =>
        Line(2, (-3.6f, -1), (-3.6f, -1.9f)).Times(2, 4.2f).At(2.1f, 0)
        + Rows(1, 2, 3).At(-1.5f, 0.8f).Times(2, 3.6f)
        + Line(4, (2.6f, -0.3f), (3.7f, 1.5f), 24)
        + Line(2, (4.4f, 1.8f), (5.3f, 1.7f), 96)
        + Line(2, (-5, -0.2f), (-5.6f, -1), 25);

    public static Shape Scarab =>
        (
            Line(5, (2.3f, 1), (5.4f, 1.9f), -16) + Line(4, (2.4f, -0.8f), (4.8f, -0.3f), -12) + Card(2.2f, -2, -50)
        ).Paired + Rows(2, 1, 2, 3, 2);

    public static Shape Oasis =>
        Bowl(9, 44, 8).Woven.At(0, -1.9f)
        + (Line(3, (0.3f, -1.6f), (0, 0.4f), -6) + Fan(5, 110, 1.6f).Woven.At(0, 1.8f)).At(4.6f, 0).Paired
        + Rows(1, 2).At(0, 1.2f);

    /// <summary>
    /// All three rows have a step of 1.1 (9.9 / 9 and 8.8 / 8), so the middle one sits half a step
    /// in. 1.33 waves over 8.8 keep the wave as long as 1.5 over 9.9, about 6.6.
    /// </summary>
    public static Shape MagicCarpet =>
        Wave(10, 9.9f, 0.4f, 1.5f).At(0, 0.9f)
        + Wave(9, 8.8f, 0.4f, 1.33f)
        + Wave(10, 9.9f, 0.4f, 1.5f).At(0, -0.9f)
        + Card(6.1f, 0, 90).Paired;

    public static Shape Obelisks => Rows(1, 1, 1, 1, 2).Times(5, 2.75f);

    public static Shape DuneRidges =>
        Fan(7, 60, 4.6f).Woven.At(3.3f, 1.6f).Paired
        + Fan(7, 60, 4.6f).Woven.At(0, -1.2f)
        + Rows(1, 2).At(5.2f, -1.5f).Paired;
}
