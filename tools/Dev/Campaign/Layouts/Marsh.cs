/*
 * Figures are drawn around their own middle, then moved, paired or repeated, which gives fields of
 * 24 to 30 cards. The order of those calls matters, since Paired mirrors around x 0 and not around
 * the figure.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts of the marsh by night.</summary>
[FromLevel(637)]
internal static class Marsh
{
    public static Shape Toadstools => (Line(3, (0, -1.9f), (0, -0.1f)) + Rows(2, 3).At(0, 1.1f)).Times(3, 4.2f);

    public static Shape Frog =>
        (Line(3, (2.6f, -1.3f), (3.9f, 0), 40) + Line(3, (4.4f, -0.6f), (5.2f, -1.9f), -25)).Paired
        + Rows(3, 4, 3, 4).At(0, -0.5f)
        + Card(1.3f, 1.6f).Paired;

    public static Shape Owl =>
        Line(3, (2.6f, 0.6f), (4.9f, -0.2f), 20).Paired
        + Row(9, -2, 1.2f)
        + Rows(2, 3, 4, 3).At(0, 0.2f)
        + Card(1.7f, 1.9f, 25).Paired;

    /// <summary>
    /// The outer strands climb 0.65 over 3.2, about 12 degrees, and the lower ones take the
    /// opposite lean to match.
    /// </summary>
    public static Shape Cobweb =>
        Line(4, (1.3f, 0), (4.6f, 0), 90).Paired
        + Line(5, (1, 1.35f), (4.2f, 2), -12).Paired
        + Line(5, (1, -1.35f), (4.2f, -2), 12).Paired
        + Card(0, 0);

    /// <summary>
    /// The inner Paired gives a bat its second wing while it is still around x 0; the outer one,
    /// after At, adds a second bat at -3.5.
    /// </summary>
    public static Shape Bats =>
        (Fan(3, 50, 1.9f).Turned(-14).At(1.4f, 0.3f).Paired + Rows(2, 1).At(0, 0)).At(3.5f, 1.1f).Paired
        + Fan(3, 50, 1.9f).Turned(-14).At(1.3f, -1.3f).Paired
        + Card(0, -1.7f);

    public static Shape Cauldron =>
        Card(2, -2, -25).Paired
        + Rows(6, 5, 4).At(0, -0.5f)
        + Card(0, 1.9f).Times(3, 1.9f)
        + Arc(4, 1, 20, 160).At(4.4f, 0).Paired;

    public static Shape Rushes =>
        (Line(3, (0.5f, -1.3f), (1.4f, 0.7f), 18).Paired + Line(4, (0, -1.8f), (0, 1.8f))).Times(3, 4.4f);

    /// <summary>
    /// The single cards repeat the centres of the rings, so move both together.
    /// </summary>
    public static Shape LilyPads =>
        Ring(5, 1).At(4.9f, 0.7f).Paired
        + Ring(5, 1).At(1.7f, -0.7f).Paired
        + Card(4.9f, 0.7f).Paired
        + Card(1.7f, -0.7f).Paired
        + Row(3, 2);
}
