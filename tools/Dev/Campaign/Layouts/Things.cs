using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts that show things of the harbour, the beach and the sky.</summary>
internal static class Things
{
    public static Shape Sailboat => Rows(1, 2, 3).At(-1.5f, 1.2f) + Rows(1, 2).At(1.9f, 0.8f) + Bowl(11, 44, 11).Woven.At(0, -1.9f) + Row(2, -1.9f, 0.7f).At(5.7f, 0).Paired;

    public static Shape Regatta => (Rows(1, 2).At(0, 1) + Bowl(5, 44, 3.6f).Woven.At(0, -1.2f)).Times(3, 4.4f);

    public static Shape Galleon => Rows(1, 2, 2).At(0, 1.2f).Times(3, 2.9f) + Bowl(13, 44, 13).Woven.At(0, -1.95f);

    public static Shape Anchor => Bowl(13, 110, 4.4f).EndsUp.At(0, -2) + Card(4, 0.7f, -20).Paired + Line(2, (1, 1.1f), (2, 1.1f), 90).Paired + Line(5, (0, -1.2f), (0, 2));

    public static Shape Crown => Rows(1, 2, 3).At(0, 1.1f) + Rows(1, 2).Turned(16).At(3.3f, 0.9f).Paired + Row(6, -0.5f) + Row(7, -1.3f) + Row(6, -2);

    public static Shape Sun => Ring(12, 2).Woven + Ring(4, 0.75f) + (Line(2, (3.8f, 0), (5.4f, 0), 90) + Line(2, (3.5f, 1.3f), (4.6f, 1.8f), 66) + Line(2, (3.5f, -1.3f), (4.6f, -1.8f), -66)).Paired;

    public static Shape Sunset => Arc(7, 2.9f, -75, 75).At(0, -0.9f) + Arc(5, 1.6f, -64, 64).MiddleUp.At(0, -0.9f) + Wave(15, 12, 0.2f, 3).Woven.At(0, -1.8f);

    public static Shape Lighthouse => (Line(4, (1.5f, 1.6f), (5.2f, 2), 82) + Rows(1, 2).At(3.9f, -1.5f)).Paired + Rows(1, 1, 2, 2, 3, 4);

    public static Shape Sandcastle => Rows(1, 2, 2, 2, 2).At(4.6f, -0.3f).Paired + Rows(1, 2, 3).At(0, 1.2f) + Rows(4, 5).At(0, -1.3f);

    public static Shape Bridge => Fan(13, 56, 11).Woven.At(0, 1.7f) + Line(3, (2.1f, 0.3f), (2.1f, -1.7f)).Paired + Line(2, (4.7f, -0.6f), (4.7f, -1.7f)).Paired + Row(2, -1.7f);

    public static Shape Heart => (Arc(6, 1.3f, -50, 110).At(1.75f, 0.7f) + Line(3, (2.4f, -0.5f), (0.8f, -1.6f), 50)).Paired + Card(0, -1.95f) + Rows(2, 1).At(5.2f, -0.9f).Paired;

    public static Shape Trophy => Arc(4, 1, 10, 170).At(2.7f, 1).Paired + Rows(4, 3, 2, 1).At(0, 0.8f) + Row(2, -1.3f) + Row(5, -2);

    public static Shape Parasols => (Line(4, (0, 0.9f), (0, -1.8f)).Reversed + Fan(7, 76, 3.2f).Woven.At(0, 1.7f)).Turned(10).At(3.1f, 0).Paired;

    public static Shape Helm => Ring(8, 2) + Ring(8, 1.25f).Turned(22.5f).Woven + Card(0, 0) + Bowl(4, 50, 2.4f).At(4.7f, -0.6f).Paired;

    public static Shape Trident => Line(5, (0, -2), (0, 1.9f)) + (Arc(5, 3, 165, 95).At(0, 2) + Rows(1, 2).Reversed.At(3.1f, 1.8f)).Paired + Line(3, (5.5f, -1.8f), (5.5f, 0)).Paired;

    public static Shape TreasureChest => Fan(7, 50, 7.5f).Woven.At(0, 1.9f) + Rows(6, 5, 6).At(0, -1.1f) + Card(0, 0.3f) + Rows(1, 2).At(5.3f, -1.5f).Paired;

    public static Shape Balloons => (Rows(2, 3, 2, 1).At(0, 0.8f) + Card(0, -1.6f, 90)).Times(3, 4.3f);

    public static Shape Kites => (Wave(5, 3.4f, 0.25f, 1).At(2.9f, -1.8f).Reversed + Rows(1, 2, 3, 2, 1).Turned(24).At(3.7f, 0.6f)).Paired + Rows(1, 2, 1).At(0, 0.8f);

    public static Shape Ribbon => (Fan(7, 76, 2.9f).Woven.Turned(90).At(4.6f, 0) + Fan(4, 64, 2).Turned(90).At(3.4f, 0).EndsUp + Rows(2, 1).Turned(90).At(1.7f, 0)).Paired + Card(0, 0);

    public static Shape Temple => Line(3, (0, -1.9f), (0, -0.3f)).Times(5, 2.2f) + Line(6, (5.2f, 0.6f), (0.8f, 1.7f), 14).Paired + Card(0, 2);

    public static Shape Fountain => (Arc(6, 1.7f, -55, 95).At(2.3f, 0.3f) + Card(5.5f, -0.9f, -20)).Paired + Line(4, (0, 2), (0, -0.8f)) + Bowl(9, 30, 13).Woven.At(0, -2);

    public static Shape Scales => (Line(4, (0.9f, 1.7f), (4.2f, 1.7f), 90) + Card(4.2f, 0.4f) + Bowl(5, 70, 2.2f).Woven.At(4.2f, -1)).Paired + Rows(1, 1, 1, 1, 2, 3);

    public static Shape Volcano => Fan(5, 110, 1.7f).EndsUp.At(0, 2) + Rows(2, 3, 4, 7).At(0, -0.8f) + Line(3, (3.4f, 1.7f), (5.6f, -0.2f), 30).Paired;

    public static Shape Fortress => Rows(1, 2, 3, 2, 3).At(4.4f, -0.3f).Paired + Rows(1, 2, 3, 4, 3, 4);

}
