using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts that show creatures and plants.</summary>
internal static class SeaLife
{
    public static Shape Scallop => Arc(11, 3.3f, -70, 70).Woven.At(0, -1.5f) + Arc(6, 2.2f, -58, 58).EndsUp.At(0, -1.5f) + Arc(3, 1.1f, -42, 42).MiddleUp.At(0, -1.5f) + Card(0.8f, -1.9f, 90).Paired;

    public static Shape ThreeShells => (Fan(5, 100, 1.5f).MiddleUp.At(0, 1.2f) + Fan(2, 50, 0.9f).At(0, 0.3f) + Card(0, -0.7f, 90)).Times(3, 4.3f);

    public static Shape Oyster => Fan(11, 80, 5.5f).MiddleUp.At(0, 2) + Bowl(11, 70, 6.4f).EndsUp.At(0, -2) + Row(3, 0, 0.7f).MiddleUp;

    public static Shape Butterfly => (Arc(6, 1.3f, -40, 130).At(2.7f, 0.7f) + Arc(4, 1.1f, 100, 210).At(1.9f, -0.9f) + Card(2.2f, 0.5f, 50) + Card(1.2f, -0.5f, -40)).Paired + Card(0.6f, 1.9f, 25).Paired + Line(3, (0, 1), (0, -1.2f));

    public static Shape Fish => Fan(5, 80, 1.8f).MiddleUp.Turned(90).At(4.9f, 0) + Rows(1, 2, 3, 4, 3, 2, 1).Turned(90).At(-0.2f, 0) + Line(3, (-4.4f, -0.4f), (-5.6f, 1.8f), -15);

    public static Shape KissingFish => (Fan(3, 70, 1.3f).Turned(90).At(5.7f, 0) + Rows(1, 2, 3, 2, 1).Turned(90).At(2.7f, 0)).Paired + Line(2, (0, 1.4f), (0, 2));

    public static Shape Starfish => Line(3, (0, 2), (0, 0.9f)).Around(5) + Card(0, 0) + Ring(5, 0.85f).At(4.7f, -0.5f).Paired;

    public static Shape Crab => (Line(2, (2.6f, -0.9f), (3.8f, -1.1f), -75) + Line(2, (2.2f, -1.6f), (3, -2), -50) + Line(2, (2.3f, 0.2f), (3.3f, 0.7f), 55) + Fan(2, 60, 1.1f).Turned(20).At(4.1f, 1.8f)).Paired + Card(0.7f, 1.5f).Paired + Rows(3, 4, 3).At(0, -0.4f);

    public static Shape Octopus => (Bowl(5, 80, 2.4f).Reversed.At(3.9f, -0.2f) + Bowl(4, 50, 2.8f).Reversed.At(2.6f, -1.9f)).Paired + Rows(2, 3, 4, 3, 2).At(0, 0.4f);

    public static Shape Jellyfish => (Line(3, (0.75f, 0.2f), (0.95f, -1.8f), -6).Paired.Reversed + Fan(5, 100, 1.5f).MiddleUp.At(0, 1.7f)).Times(3, 4.3f);

    public static Shape Turtle => (Line(2, (2, 0.6f), (3, 1.5f), 45) + Line(2, (2, -0.9f), (2.9f, -1.8f), -45)).Paired + Card(-3.3f, -0.1f, 90) + Line(3, (2.9f, -0.1f), (4.4f, -0.1f), 90) + Rows(2, 3, 4, 3, 2).At(0, -0.1f);

    public static Shape Whale => Fan(3, 70, 1.2f).MiddleUp.At(5, 1.5f) + Line(4, (2, -1.3f), (4.8f, 0.2f), -25).Reversed + Rows(4, 5, 6, 5).At(-1.7f, -0.8f) + Fan(2, 60, 1.3f).At(-2.3f, 2.15f);

    public static Shape Seagulls => Gull.At(0, -1.3f) + Gull.At(3.4f, 1.3f).Paired;

    public static Shape Manta => Line(3, (0, -0.6f), (0, -2)).Reversed + (Line(5, (5.6f, 1.3f), (1.6f, -0.4f), -22) + Line(3, (3.9f, 1.4f), (1.7f, 0.8f), -14)).Paired + Rows(2, 3, 2).At(0, 1.1f);

    public static Shape Coral => (Line(5, (1.5f, -1.6f), (5.4f, -0.2f), 62) + Line(3, (3.1f, 0), (3.9f, 1.7f), 24) + Line(4, (0.9f, -0.6f), (2, 1.8f), 22)).Paired + Line(5, (0, -1.9f), (0, 1.9f));

    public static Shape PalmTrees => (Line(4, (0.4f, -1.9f), (0, 0.6f), -8) + Fan(7, 130, 1.9f).Woven.At(0, 1.9f)).At(3.3f, 0).Paired + Rows(1, 2).At(0, -1.5f);

    public static Shape Lotus => Arc(9, 3.4f, -72, 72).At(0, -1.5f) + Arc(6, 2.3f, -60, 60).At(0, -1.5f) + Arc(3, 1.2f, -45, 45).MiddleUp.At(0, -1.5f) + Line(3, (2.6f, -1.9f), (5.2f, -1.9f), 90).Paired;

    public static Shape Daisies => (Ring(6, 1.3f) + Card(0, 0)).At(4.3f, -0.5f).Paired + (Ring(8, 1.45f).Woven + Card(0, 0)).At(0, 0.4f);

    public static Shape Tulips => (Line(2, (0, -1.8f), (0, -0.4f)) + Card(0.95f, -1.5f, 40).Paired + Fan(3, 50, 1.7f).MiddleUp.At(0, 1.2f)).Times(3, 4.2f);

    public static Shape Nautilus => Arc(13, 2, -120, 170).Woven.At(0.6f, 0) + Arc(4, 0.7f, -90, 135).At(0.6f, 0) + Line(4, (-1.6f, -1.8f), (-4.8f, -1.8f), 90) + Fan(2, 50, 1.4f).At(-4.7f, -0.4f) + Line(2, (2.8f, -1.9f), (4, -1.9f), 90);

    public static Shape SeaSerpent => Wave(17, 10, 1.3f, 2).Woven.At(-0.6f, 0) + Rows(2, 1).Turned(-70).At(5.2f, 1.3f) + Card(-0.6f, -1.6f) + Card(4.4f, -1.6f);

    public static Shape Dragonfly => (Line(5, (1.1f, 0.9f), (5.2f, 1.8f), 78) + Line(4, (1.1f, -0.2f), (4.3f, -1.2f), -72)).Paired + Line(5, (0, -2), (0, 1.1f)) + Card(0.6f, 1.9f).Paired;

    private static Shape Gull => Fan(4, 54, 2.2f).Turned(-12).At(1.5f, 0.4f).Paired + Card(0, -0.3f);
}
