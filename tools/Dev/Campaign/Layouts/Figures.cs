/*
 * Each shape holds only 9 to 12 cards, and the MoveUp feature takes its layouts from here through
 * FieldLayout.Small.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Small layouts, one for each board of a move-up level.</summary>
internal static class Figures
{
    public static Shape Hillocks => Rows(1, 2).Times(3, 3.2f);

    public static Shape Bough => Fan(9, 56, 6.5f).Woven;

    public static Shape Nest => Bowl(7, 64, 4.2f).Woven + Row(2, 1.7f);

    public static Shape Canopy => Rows(2, 3, 4);

    public static Shape Blossoms => Fan(5, 56, 2.6f).Woven.Times(2, 4.6f);

    public static Shape Cones => Rows(2, 1, 2).Times(2, 3.8f);

    [FromLevel(383)]
    public static Shape Ledges => Rows(2, 3).Times(2, 4.6f);

    [FromLevel(637)]
    public static Shape Hammock => Bowl(9, 56, 6.5f).Woven;

    /// <summary>
    /// Three figures of four cards at x -3.2, 0 and 3.2 make 12, the largest count here.
    /// </summary>
    [FromLevel(891)]
    public static Shape Steeples => Rows(1, 1, 2).Times(3, 3.2f);
}
