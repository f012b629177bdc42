/*
 * Builds the figures of sweets from Shape's parts, mostly as one piece that Times repeats or
 * Paired mirrors.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts from the confectioner's window.</summary>
[FromLevel(764)]
internal static class Sweets
{
    public static Shape LayerCake =>
        Card(0, 2).Times(3, 1.8f) + Rows(4, 5, 6, 7).At(0, -0.6f) + Rows(2, 1).At(5.6f, 1).Paired;

    public static Shape Lollipops =>
        (Line(2, (0, -1.9f), (0, -1.1f)) + Ring(6, 1.05f).Woven.At(0, 0.9f) + Card(0, 0.9f)).Times(3, 4.2f);

    /// <summary>
    /// Reversed lays the cone from its tip at y -1.9 upwards, so the two cards at its rim cover the
    /// stem, and the fan then comes over them.
    /// </summary>
    public static Shape IceCreams =>
        (Rows(2, 1, 1).Reversed.At(0, -1.1f) + Fan(5, 110, 1.3f).Woven.At(0, 1.4f)).Times(3, 4.2f);

    public static Shape Bonbon =>
        (Fan(5, 76, 2.2f).Woven.Turned(90).At(5.4f, 0) + Card(3.7f, 0, 90)).Paired + Rows(3, 4, 5, 4, 3);

    /// <summary>
    /// The arc's radius equals its shift of 1.1, so the hook starts almost straight above the
    /// stick, at x 0.07 before the move to 3.
    /// </summary>
    public static Shape CandyCanes =>
        (Line(4, (0, -1.9f), (0, 0.3f)) + Arc(5, 1.1f, -70, 100).At(1.1f, 0.9f)).At(3, 0).Paired + Rows(1, 2, 3, 2, 1);

    public static Shape Cupcakes => (Rows(1, 2, 3, 4).At(0, 0.7f) + Bowl(3, 24, 5.6f).At(0, -1.5f)).Times(2, 6.2f);

    public static Shape Pretzel =>
        (
            Arc(9, 1.7f, -60, 200).Woven.At(2.6f, 0.2f)
            + Line(2, (0.7f, -0.4f), (1.1f, -1.7f), -20)
            + Card(5.8f, -1.5f, -20)
            + Card(5.8f, 1.5f, 20)
        ).Paired + Card(0, 0.6f);

    public static Shape Waffle => Rows(8, 7, 8, 7).At(0, -0.2f) + Card(5.9f, 1.4f, 15).Paired;
}
