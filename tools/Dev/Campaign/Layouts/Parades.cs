/*
 * Each shape repeats a figure along x to make 28 to 32 cards. Field.Lay keeps their width for a
 * moving level and squeezes only the height, so the gap given to Times lasts until Separate.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts of moving levels: figures in a line, none of which covers another.</summary>
internal static class Parades
{
    public static Shape MountainRange => Rows(1, 2, 3).Times(5, 4.1f);

    public static Shape Convoy => (Rows(1, 2).At(0, 1) + Bowl(5, 44, 3.6f).Woven.At(0, -1.2f)).Times(4, 4.6f);

    /// <summary>
    /// The upper figures stand at x ±2.8 and ±8.4, the lower ones at 0 and ±5.6, so they take turns
    /// every 2.8.
    /// </summary>
    public static Shape Necklace =>
        Rows(1, 2, 1).At(0, 0.8f).Times(4, 5.6f) + Rows(1, 2, 1).At(0, -0.8f).Times(3, 5.6f);

    public static Shape Meadow => (Ring(6, 1.3f) + Card(0, 0)).Times(4, 4.8f);

    public static Shape Shoal =>
        (Fan(2, 60, 1.3f).Turned(90).At(1.6f, 0) + Rows(1, 2, 1).Turned(90).At(-0.4f, 0)).Times(5, 4.6f);

    [FromLevel(383)]
    public static Shape Caravan => (Rows(1, 2).At(0, 0.6f) + Row(3, -0.6f) + Card(1.2f, -1.4f).Paired).Times(4, 4.6f);

    [FromLevel(510)]
    public static Shape Pennants =>
        Rows(3, 2, 1).At(0, 0.9f).Times(3, 7.6f) + Rows(1, 2, 3).At(0, -0.9f).Times(2, 7.6f);

    /// <summary>
    /// Each wave is 4.2 wide and they repeat every 6, which leaves 1.8 between the end cards of
    /// neighbours.
    /// </summary>
    [FromLevel(637)]
    public static Shape Glowworms => Wave(7, 4.2f, 0.5f, 1).Woven.Times(4, 6);

    [FromLevel(764)]
    public static Shape SweetTrolley => (Rows(1, 2, 1).At(0, 0.8f) + Row(2, -1.8f)).Times(5, 3.6f);
}
