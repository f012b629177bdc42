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

    public static Shape Wings =>
        (
            Line(4, (2.9f, 1), (5.6f, 1.9f), -18)
            + Line(3, (2.9f, -0.7f), (4.9f, -0.05f), -18).Reversed
            + Line(2, (3.2f, -2), (4.1f, -1.7f), -18)
        ).Paired;

    public static Shape Colonnade => Line(3, (0, 1), (0, -0.8f)).Times(3, 1.4f).At(4.2f, 0).Paired;

    public static Shape Urns => (Fan(5, 64, 2.2f).Woven.At(0, 1.7f) + Rows(2, 1, 2).At(0, -1)).At(4.2f, 0).Paired;
}
