using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts of moving levels: figures in a line, none of which covers another.</summary>
internal static class Parades
{
    public static Shape MountainRange => Rows(1, 2, 3).Times(5, 4.1f);

    public static Shape Convoy => (Rows(1, 2).At(0, 1) + Bowl(5, 44, 3.6f).Woven.At(0, -1.2f)).Times(4, 4.6f);

    public static Shape Necklace =>
        Rows(1, 2, 1).At(0, 0.8f).Times(4, 5.6f) + Rows(1, 2, 1).At(0, -0.8f).Times(3, 5.6f);

    public static Shape Meadow => (Ring(6, 1.3f) + Card(0, 0)).Times(4, 4.8f);

    public static Shape Shoal =>
        (Fan(2, 60, 1.3f).Turned(90).At(1.6f, 0) + Rows(1, 2, 1).Turned(90).At(-0.4f, 0)).Times(5, 4.6f);
}
