/*
 * Guards the shortcuts a renderer may take: repainting only what changed and leaving out what is
 * covered. One test keeps a surface through a chain of changes and compares it with a newly
 * captured one after each; the other probes single pixels around the edge of a mask, where wrongly
 * skipping the background would show.
 */
namespace Veltrane.Tests.Engine.Drawing;

public sealed class RetouchTests : DrawingTest
{
    [Fact]
    public void A_surface_that_is_kept_shows_each_change_as_a_fresh_one_does()
    {
        var canvas = NewCanvas();
        var back = Put(new Image { Sprite = Flag(new Border(20)) }, canvas, 700, 500);
        var mask = Put(new ClipMask(), canvas, 300, 300);
        var front = Put(new Image { Sprite = Flag() }, mask.Node, 400, 400);
        var label = Put(new Label { Text = "12" }, canvas, 100, 50);
        var veil = Put(new HoleMask { Radius = 60 }, canvas, 500, 300);
        // The changes build on one another, so order matters: FillAmount 0.6 needs the fill mode
        // set just before it. The empty first one checks that redrawing an unchanged scene keeps
        // the picture.
        Action[] changes =
        [
            () => { },
            () => back.Color = Green,
            () => front.Alpha = 0.5f,
            () => mask.CornerRadius = 80,
            () => mask.CornerRadius = 120,
            () => front.Node.LocalPosition = new(170, 33, 0),
            () => (front.Fill, front.FillAmount) = (FillMode.Clockwise, 0.9f),
            () => front.FillAmount = 0.6f,
            () => label.Text = "21",
            () => veil.Center = new(40, 0),
            () => back.Greyed = true,
            () => back.Node.Active = false,
        ];

        using var kept = MemorySurface.Capture();
        Assert.All(
            changes,
            change =>
            {
                change();
                kept.DrawFrame();
                using var fresh = MemorySurface.Capture();
                Assert.Equal(0, DifferingPixels(fresh, kept));
            }
        );
    }

    [Fact]
    public void Only_what_is_opaque_hides_what_lies_behind()
    {
        var canvas = NewCanvas();
        Put(new Image { Color = Green }, canvas, 900, 700);
        var mask = Put(new ClipMask(), canvas, 610, 610);
        var front = Put(new Image { Sprite = Flag() }, mask.Node, 800, 800);
        // The mask ends at 305, so 303 is inside and 306 outside.
        AssertPixel(Blue, 303, 0);
        AssertPixel(Green, 306, 0);

        mask.CornerRadius = 305;
        // With radius 305 the mask is a circle. This point is about 368 from the middle, outside
        // the circle but inside its square, so green must have been painted there.
        AssertPixel(Green, 260, -260);

        front.Alpha = 0.5f;
        AssertPixel(Color.Lerp(Green, Blue, 0.5f), 100, -100);
    }

    /// <summary>A picture that is painted in pieces may round a colour differently, which is not counted.</summary>
    private static int DifferingPixels(MemorySurface a, MemorySurface b)
    {
        var count = 0;
        // Looks at every fourth pixel in both directions, a sixteenth of the picture. The bounds
        // come from the first surface, so the second must be at least as large.
        for (var y = 0; y < a.Height; y += 4)
        for (var x = 0; x < a.Width; x += 4)
        {
            var (one, other) = (a.ColorAt(new(x, y)), b.ColorAt(new(x, y)));
            if (new Vector3(one.R - other.R, one.G - other.G, one.B - other.B).Length() > 0.05f)
                count++;
        }
        return count;
    }
}
