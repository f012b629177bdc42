/*
 * The shapes combine rows, lines and fans into fields of 25 to 30 cards, mostly symmetric around x
 * 0. FieldLayout.All reads them by reflection, and Field.Lay later centres them and squeezes those
 * that are too large.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts of a garden in blossom.</summary>
[FromLevel(510)]
internal static class Garden
{
    public static Shape Pagoda =>
        Rows(1, 3, 2, 5, 4, 7) + (Card(0, 0.9f) + Fan(3, 70, 1.2f).MiddleUp.At(0, 1.9f)).At(5, -0.2f).Paired;

    public static Shape GardenGate =>
        Line(4, (2.4f, 0.7f), (2.4f, -1.9f)).Paired
        + Bowl(11, 30, 17).Woven.At(0, 1.6f)
        + Rows(1, 2).At(0, -1.2f)
        + Rows(1, 2).At(5, -1.4f).Paired;

    public static Shape Lanterns => (Card(0, 1.95f, 90) + Rows(2, 3, 2).At(0, 0.2f) + Card(0, -1.5f)).Times(3, 4.3f);

    /// <summary>
    /// Four stalks stand at x ±1.7 and ±5.1, and the three upper ones at 0 and ±3.4 fall midway
    /// between them.
    /// </summary>
    public static Shape Bamboo =>
        Line(4, (0, -1.8f), (0.3f, 0.9f), 6).Times(4, 3.4f)
        + Line(3, (0, 1.9f), (0.2f, 0.1f), -6).Times(3, 3.4f)
        + Card(0, -1.8f, 90).Times(3, 3.4f);

    /// <summary>
    /// The wings lean with their slope: 1.7 up over 4.3 across is about 21 degrees, and 0.8 over
    /// 2.4 about 18.
    /// </summary>
    public static Shape Crane =>
        Line(7, (1, 0.1f), (5.3f, 1.8f), -21).Paired
        + Line(4, (2.2f, -1.5f), (4.6f, -0.7f), -18).Paired
        + Rows(1, 2, 1, 1).At(0, -0.7f)
        + Line(2, (0, 1.3f), (0, 2));

    public static Shape Teapot =>
        Arc(5, 1.2f, 10, 170).At(3.3f, -0.4f) + Line(3, (-3.2f, -0.8f), (-4.9f, 0.9f), -40) + Rows(1, 2, 3, 4, 5, 4);

    public static Shape FoldingFans =>
        (Fan(3, 64, 1.2f).At(0, -0.7f) + Fan(9, 110, 2.7f).Woven.At(0, 0.8f)).At(3.3f, 0).Paired + Card(0, -1.7f);

    /// <summary>
    /// The same gap of 3.5 with four groups above and three below staggers them: x ±1.75 and ±5.25
    /// against 0 and ±3.5.
    /// </summary>
    public static Shape SteppingStones =>
        Rows(1, 2).At(0, 1.4f).Times(4, 3.5f) + Rows(2, 1, 2).At(0, -1.1f).Times(3, 3.5f);
}
