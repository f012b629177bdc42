/*
 * Builds the figures of snow and ice from Shape's parts at each reading, with later terms lying
 * over earlier ones.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts of snow and ice.</summary>
[FromLevel(322)]
internal static class Winter
{
    /// <summary>
    /// Each arm runs inwards, so its inner card lies on top until the centre card covers all six.
    /// The small flakes are turned by 45 degrees into a diagonal cross before they are moved.
    /// </summary>
    public static Shape Snowflake =>
        Line(3, (0, 2), (0, 1)).Around(6)
        + Card(0, 0)
        + (Card(0, 1.15f).Around(4).Turned(45) + Card(0, 0)).At(4.8f, 0).Paired;

    public static Shape FirTrees => (Card(0, -2) + Rows(1, 2, 2, 3).At(0, 0.5f)).Times(3, 4.2f);

    public static Shape Igloo =>
        Arc(11, 3.7f, -80, 80).Woven.At(0, -1.8f)
        + Arc(6, 2.2f, -70, 70).EndsUp.At(0, -1.8f)
        + Card(0, -1.6f)
        + Rows(1, 2).At(5.7f, 1.4f).Paired;

    public static Shape Icicles =>
        Row(10, 1.9f) + Rows(3, 2, 1, 1).At(0, -0.1f) + Rows(2, 1, 1).At(4.2f, 0.3f).Paired + Card(2.4f, 1.1f).Paired;

    public static Shape Sledge =>
        Row(9, -1.9f, 1).Woven
        + Arc(4, 1.2f, 30, 150).At(4.6f, -0.6f)
        + Rows(2, 3, 4).At(-2.2f, 0.7f)
        + Rows(1, 2).At(2, 0.4f);

    /// <summary>
    /// Pairing after the move to x 3 makes both thumbs point outwards.
    /// </summary>
    public static Shape Mittens =>
        (Line(2, (1.9f, -0.5f), (2.4f, 0.2f), 35) + Rows(2, 3, 3, 2).At(0, 0.6f) + Row(2, -1.6f)).At(3, 0).Paired;
}
