/*
 * Each property builds one wing around x 0, moves it out by 4.1 to 4.4 or draws it there, and lets
 * Paired add the other side. FieldLayout.Winged finds the properties by reflection, so each has to
 * be public and static and return a Shape, and its name becomes the layout's name.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts of two wings, which leave x ±2 free for a prop and its cards.</summary>
internal static class Courts
{
    public static Shape Gateposts => Rows(1, 2, 3, 2).At(4.1f, 0).Paired;

    public static Shape Bastions => Rows(1, 2, 3, 2, 3).At(4.1f, 0).Paired;

    public static Shape Rosettes => (Ring(8, 1.4f).Woven + Card(0, 0)).At(4.35f, 0).Paired;

    public static Shape Curtains =>
        (Bowl(5, 50, 2.8f).Woven.At(4.2f, 1.1f) + Bowl(5, 50, 2.8f).Woven.At(4.2f, -1.3f)).Paired;

    /// <summary>
    /// The leans follow the slopes: the first line rises 0.3 for each 0.9 across, which is about 18
    /// degrees.
    /// </summary>
    public static Shape Wings =>
        (
            Line(4, (2.9f, 1), (5.6f, 1.9f), -18)
            + Line(3, (2.9f, -0.7f), (4.9f, -0.05f), -18).Reversed
            + Line(2, (3.2f, -2), (4.1f, -1.7f), -18)
        ).Paired;

    /// <summary>
    /// The columns stand at x 2.8, 4.2 and 5.6, with cards at y 1, 0.1 and -0.8.
    /// </summary>
    public static Shape Colonnade => Line(3, (0, 1), (0, -0.8f)).Times(3, 1.4f).At(4.2f, 0).Paired;

    public static Shape Urns => (Fan(5, 64, 2.2f).Woven.At(0, 1.7f) + Rows(2, 1, 2).At(0, -1)).At(4.2f, 0).Paired;

    [FromLevel(322)]
    public static Shape Drifts => (Rows(2, 3).At(0, 1.4f) + Rows(2, 3).At(0, -1.4f)).At(4.2f, 0).Paired;

    [FromLevel(383)]
    public static Shape Sphinxes => (Rows(1, 2, 2).At(-0.4f, 0.7f) + Rows(2, 3).At(0, -1.3f)).At(4.3f, 0).Paired;

    [FromLevel(383)]
    public static Shape Plumes =>
        (Card(0, -1.7f) + Fan(2, 40, 1.6f).At(0, -0.6f) + Fan(7, 84, 2.2f).Woven.At(0, 1)).At(4.4f, 0).Paired;

    /// <summary>
    /// The inner Paired sets two posts 0.9 either side of the wing's own middle, at 3.4 and 5.2, so
    /// it must come before At.
    /// </summary>
    [FromLevel(510)]
    public static Shape Arbours =>
        (Line(2, (0.9f, -1.8f), (0.9f, -0.9f)).Paired + Fan(5, 60, 2.6f).Woven.At(0, 1.5f)).At(4.3f, 0).Paired;

    [FromLevel(637)]
    public static Shape Willows => (Row(3, 1.8f) + Rows(2, 3, 2).At(0, 0.2f)).At(4.2f, -0.3f).Paired;

    [FromLevel(764)]
    public static Shape Goblets => (Rows(3, 2, 1).At(0, 1) + Rows(2, 3).At(0, -1.1f)).At(4.2f, 0).Paired;

    [FromLevel(891)]
    public static Shape Orbits => (Ring(6, 1.15f).Woven.At(0, 0.7f) + Card(0, 0.7f) + Row(3, -2)).At(4.3f, 0).Paired;
}
