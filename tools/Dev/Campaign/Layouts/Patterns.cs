/*
 * Composes abstract card layouts from Shape's builders and keeps no state: each property works out
 * a new shape whenever it is read. The right side of + is laid later and lies on top, so the order
 * of the terms matters as much as their places. Paired mirrors about x = 0, so a part is moved
 * sideways with At before it is paired.
 */
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Layouts of plain geometry: peaks, fans, rings and weaves.</summary>
internal static class Patterns
{
    /// <summary>
    /// Three columns of 1.2 make the step of 3.6, so the feet of the peaks join into nine evenly
    /// spaced cards at y -0.4. The row of ten lies 0.8 lower and half a column off, as one more row
    /// of Rows would.
    /// </summary>
    public static Shape ThreePeaks => Rows(1, 2, 3).At(0, 0.4f).Times(3, 3.6f) + Row(10, -1.2f);

    public static Shape TwinPeaks => Rows(1, 2, 3, 4).Times(2, 5.6f);

    public static Shape Mountain => Rows(1, 2, 3, 4, 5, 6) + Rows(1, 2).At(4.9f, -1.6f).Paired;

    public static Shape Valley => Rows(1, 2, 3, 4).At(3.9f, 0.3f).Paired + Rows(3, 2, 1).At(0, 1.1f);

    public static Shape Diamonds => Rows(1, 2, 3, 2, 1).Times(3, 4.2f);

    public static Shape Jewel => Rows(3, 4, 5, 4, 3, 2) + Rows(1, 2, 1).At(4.9f, 0).Paired;

    public static Shape Hourglasses => (Rows(3, 2, 1).At(0, 0.8f) + Rows(2, 3).At(0, -1.2f)).Times(3, 4.3f);

    public static Shape Zigzag =>
        Rows(1, 2, 3).At(4.4f, -1).Paired + Rows(3, 2, 1).At(2.2f, 1.1f).Paired + Rows(1, 2, 3).At(0, -1);

    public static Shape ThreeFans =>
        Fan(7, 90).MiddleUp.At(0, 1.6f) + Fan(7, 90).Turned(14).At(3.9f, -0.2f).Paired + Row(3, -1.4f);

    public static Shape GrandFan =>
        Fan(13, 84, 7).Woven.At(0, 1.9f) + Fan(8, 66, 5.9f).At(0, 0.8f).EndsUp + Fan(3, 32, 4.8f).At(0, -0.4f);

    public static Shape FourHands =>
        Fan(5, 56, 2.4f).At(2.2f, 1.5f).Paired + Fan(5, 56, 2.4f).At(4.2f, -1.1f).Paired + Rows(1, 2).At(0, -1.2f);

    public static Shape TwinRings => (Ring(12, 1.9f).Woven + Card(0, 0)).At(3.3f, 0).Paired;

    public static Shape Wreath =>
        Fan(11, 70, 7.4f).Woven.At(0, 2)
        + Bowl(11, 70, 7.4f).Woven.At(0, -2)
        + Card(5.1f, 0).Paired
        + Row(5, 0, 0.8f).MiddleUp;

    public static Shape Chain => Ring(8, 1.55f).Woven.Times(3, 4.3f);

    public static Shape Rainbow =>
        Fan(15, 100, 6.4f).MiddleUp.At(0, 2) + Fan(9, 76, 4.7f).EndsUp.At(0, 0.3f) + Rows(1, 2).At(0, -1.7f);

    public static Shape Ripples => Wave(13, 11, 0.5f, 2).Woven.At(0, 1.3f) + Wave(13, 11, 0.5f, 2).Woven.At(0, -1.2f);

    /// <summary>
    /// Cards are 1.2 apart in all three waves (12/10, 10.8/9, 9.6/8) and a crest takes a width of
    /// 12, so the waves run parallel, each half a step off the one above.
    /// </summary>
    public static Shape Swell =>
        Wave(11, 12, 0.9f, 1).At(0, 0.9f) + Wave(10, 10.8f, 0.9f, 0.9f) + Wave(9, 9.6f, 0.9f, 0.8f).At(0, -0.9f);

    public static Shape Chevrons =>
        Card(0, 0.75f)
        + Card(0, -1.95f)
        + (Line(6, (0.75f, 0.9f), (5, 2), -15) + Line(6, (0.75f, -1.8f), (5, -0.7f), -15)).Paired;

    public static Shape Pillars => Line(4, (0, 1.5f), (0, -0.9f)).Times(6, 1.9f) + Row(5, -1.7f, 1.9f);

    public static Shape Basket => Rows(7, 8, 7, 6, 5);

    /// <summary>
    /// Around turns about the origin, so it has to come before At.
    /// </summary>
    public static Shape Pinwheels => (Line(2, (0.4f, 1.8f), (0.2f, 1), 25).Around(5) + Card(0, 0)).At(3.2f, 0).Paired;

    public static Shape Crossroads =>
        Line(6, (0.75f, 0.5f), (5.2f, 1.8f), -14).Paired
        + Line(6, (0.75f, -0.5f), (5.2f, -1.8f), 14).Paired
        + Card(0, 0);

    public static Shape Staircase =>
        (Line(6, (1.4f, 1.9f), (5.9f, -1.1f)) + Line(4, (1.4f, 0.1f), (4.1f, -1.7f))).Paired
        + Line(5, (0, 1.9f), (0, -1.7f));

    public static Shape Garland =>
        Bowl(7, 84, 2.5f).MiddleUp.At(0, 1.1f).Times(3, 4.1f) + Bowl(5, 60, 2.5f).EndsUp.At(0, -1.5f).Times(2, 4.4f);

    public static Shape Honeycomb =>
        Rows(2, 3, 2).At(4.3f, 0.9f).Paired + Rows(2, 3, 4, 3, 2).At(0, -0.2f) + Row(2, -1.8f).At(4.3f, 0).Paired;

    /// <summary>
    /// From -55 to 235 degrees the arc leaves a gap of 70 towards the centre, which the leaning
    /// cards bridge.
    /// </summary>
    public static Shape Infinity =>
        (Arc(11, 1.9f, -55, 235).EndsUp.At(3, 0) + Card(0.9f, 0.75f, 45) + Card(0.9f, -0.75f, -45) + Card(3, 0)).Paired
        + Card(0, 0);
}
