/*
 * Builds the figures of the sky as sums of Shape parts, computed at each reading. Several of them
 * point sideways, so they are set out part by part or turned by 90 degrees instead of being
 * mirrored.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts of the sky and the stars.</summary>
[FromLevel(891)]
internal static class Sky
{
    public static Shape Comet =>
        Line(7, (-4.4f, 1.9f), (0.9f, 1.7f)).Reversed
        + Line(8, (-5.4f, 0), (0.7f, 0)).Woven
        + Line(6, (-3.5f, -1.9f), (0.9f, -1.7f)).Reversed
        + Ring(8, 1.5f).Woven.At(4, 0)
        + Card(4, 0);

    /// <summary>
    /// So large a radius makes the band nearly flat: its ends lie at x ±4.97 and only 0.74 above
    /// its middle. Laid after the rows, it passes in front of them.
    /// </summary>
    public static Shape RingedPlanet =>
        Rows(2, 3, 4, 3, 2) + Bowl(11, 34, 17).Woven.At(0, -0.7f) + Card(5, 1.8f, 20).Paired;

    public static Shape Crescent =>
        Arc(11, 2, 20, 200).Woven.At(2.6f, 0)
        + Arc(4, 0.9f, 50, 170).At(2.6f, 0)
        + Rows(1, 2, 1).At(-1.4f, 0.9f)
        + Rows(1, 2, 1).At(-4.4f, -0.9f)
        + Card(-4.8f, 1.8f)
        + Card(-1.2f, -1.9f);

    /// <summary>
    /// The turn by 90 degrees puts the single card of the first row at the right end, x 4.4, and
    /// each column lies on the one nearer that end.
    /// </summary>
    public static Shape Rocket =>
        Fan(5, 64, 2.6f).Woven.Turned(-90).At(-5.2f, 0)
        + Line(2, (-2.9f, 1.9f), (-1.8f, 1.6f), 105)
        + Line(2, (-2.9f, -1.9f), (-1.8f, -1.6f), 75)
        + Rows(1, 2, 3, 2, 3, 2, 3, 2).Turned(90).At(1.6f, 0);

    public static Shape Airship =>
        Fan(3, 70, 1.3f).Turned(90).At(5.6f, 0.8f) + Rows(6, 7, 6).At(-0.4f, 1) + Bowl(5, 30, 7).Woven.At(-0.4f, -1.9f);

    public static Shape Clouds =>
        Rows(2, 3).At(4.2f, 1.4f).Paired + Rows(2, 3, 4).At(0, 0.5f) + Rows(2, 3).At(4.4f, -1.5f).Paired;

    public static Shape Constellation =>
        Rows(1, 2, 1).At(5.2f, 1).Paired
        + Rows(1, 2, 1).At(2.6f, -1).Paired
        + Rows(1, 2, 3, 2, 1).At(0, 0.4f)
        + Card(2.8f, 1.8f, 30).Paired
        + Card(5.4f, -1.8f, -30).Paired;

    /// <summary>
    /// The strings stand 1.8 apart and so do the six cards below, which therefore fall midway
    /// between them.
    /// </summary>
    public static Shape Harp =>
        Line(2, (-3.6f, -1.1f), (-3.6f, -0.3f))
        + Line(3, (-1.8f, -1.1f), (-1.8f, 0.3f))
        + Line(3, (0, -1.1f), (0, 0.7f))
        + Line(4, (1.8f, -1.1f), (1.8f, 1.3f))
        + Line(5, (3.6f, -1.1f), (3.6f, 2))
        + Row(6, -1.9f, 1.8f)
        + Card(-4.6f, 1.7f, -20);
}
