/*
 * Checks how sprites and images turn into pixels: rotation, tint, borders, tiles, fills, masks,
 * loading of art and particles. Most tests draw the 100-unit flag, whose upper left quarter is red
 * and the rest blue, so that one probed pixel tells which part of the picture landed there. Probes
 * are offsets from the middle of the view with y upwards, often placed just on either side of an
 * expected edge. Black means that nothing was drawn.
 */
namespace Veltrane.Tests.Engine.Drawing;

public class SpriteDrawingTests : DrawingTest
{
    [Fact]
    public void A_card_turned_about_y_vanishes_edge_on_and_then_shows_mirrored()
    {
        var card = Put(new SpriteRenderer { Sprite = Flag() });
        AssertPixel(Red, -45, 45);
        AssertPixel(Color.Black, -55, 45);

        // Edge on, the card has no width. At 180 degrees the red quarter moves from upper left to
        // upper right, FlipY takes it to the lower right, and OneSided then hides the card because
        // its back is showing.
        card.Node.LocalAngles = new Vector3(0, 90, 0);
        AssertPixel(Color.Black, 0, 25);
        card.Node.LocalAngles = new Vector3(0, 180, 0);
        AssertPixel(Red, 25, 25);
        card.FlipY = true;
        AssertPixel(Red, 25, -25);
        card.OneSided = true;
        AssertPixel(Color.Black, 25, -25);
    }

    [Fact]
    public void Tint_and_nested_alpha_groups_multiply()
    {
        var inner = Put(new AlphaGroup { Alpha = 0.5f }, Put(new AlphaGroup { Alpha = 0.8f }).Node);
        Put(new SpriteRenderer { Sprite = Flag(), Color = new Color(0.5f, 1, 1) }, inner.Node);

        // Red 1 × tint 0.5 × alpha 0.8 × alpha 0.5 = 0.2 over black.
        AssertPixel(new Color(0.2f, 0, 0), -25, 25);
    }

    [Fact]
    public void A_border_keeps_its_size_and_tiles_repeat()
    {
        var image = Put(new Image { Sprite = Flag(new Border(60, 60, 10, 10)) }, NewCanvas(), 400, 400);
        // The image begins at -200 and the border of 60 is wider than the 50 units of red, so red
        // must end at -150. Stretched as a whole, the flag would be red up to 0.
        AssertPixel(Red, -155, 155);
        AssertPixel(Blue, -145, 155);

        image.Mode = SpriteMode.Tiled;
        // Tiles repeat the whole flag per 100 units. One starts at x 0, so 25 falls in its red
        // half and 75 in its blue half.
        AssertPixel(Red, 25, -25);
        AssertPixel(Blue, 75, -25);
    }

    /// <summary>
    /// A quarter of 100 units covers 25 from the starting edge, so 40 from the middle is inside and
    /// the opposite point empty. The round fills start at the top: clockwise takes the upper right
    /// quarter first.
    /// </summary>
    [Theory]
    [InlineData(FillMode.LeftToRight, -40, 0)]
    [InlineData(FillMode.RightToLeft, 40, 0)]
    [InlineData(FillMode.BottomToTop, 0, -40)]
    [InlineData(FillMode.TopToBottom, 0, 40)]
    [InlineData(FillMode.Clockwise, 45, 45)]
    [InlineData(FillMode.CounterClockwise, -45, 45)]
    public void A_quarter_fill_shows_only_its_own_side(FillMode fill, float x, float y)
    {
        Put(
            new Image
            {
                Color = Red,
                Fill = fill,
                FillAmount = 0.25f,
            },
            NewCanvas(),
            100,
            100
        );

        AssertPixel(Red, x, y);
        AssertPixel(Color.Black, -x, -y);
    }

    [Fact]
    public void Nested_masks_clip_the_picture_and_the_pointer_but_not_what_follows()
    {
        var canvas = NewCanvas();
        // 100 × 400 and 400 × 100 overlap in a square reaching 50 from the middle. The green image
        // is a sibling outside both masks and must not inherit their clipping.
        var inner = Put(new ClipMask(), Put(new ClipMask(), canvas, 100, 400).Node, 400, 100);
        var clipped = Put(new Image { Color = Red }, inner.Node, 400, 400);
        Put(new Image { Color = Green }, canvas, 20, 20).Node.AnchoredPosition = new Vector2(150);

        AssertPixel(Red, 45, 45);
        AssertPixel(Color.Black, 55, 0);
        AssertPixel(Color.Black, 0, 55);
        AssertPixel(Green, 150, 150);
        Assert.Same(clipped, DrawOrder.GraphicAt(Screen.Size / 2));
        Assert.Null(DrawOrder.GraphicAt(Screen.Size / 2 + new Vector2(55, 0)));
    }

    [Fact]
    public void A_round_hole_shows_and_offers_what_lies_beneath()
    {
        var canvas = NewCanvas();
        var beneath = Put(new Image { Color = Red }, canvas, 400, 400);
        var veil = Put(
            new HoleMask
            {
                Color = Blue,
                Center = new Vector2(0, 100),
                Radius = 50,
                PointerPassesHole = true,
            },
            canvas,
            400,
            400
        );

        AssertPixel(Red, 45, 100);
        // This point is about 64 from the hole's centre: outside the radius of 50, yet inside the
        // square around it, so a test by bounds alone would fail here.
        AssertPixel(Blue, 45, 145);
        Assert.Same(beneath, DrawOrder.GraphicAt(Screen.Size / 2 + new Vector2(45, 100)));
        Assert.Same(veil, DrawOrder.GraphicAt(Screen.Size / 2 + new Vector2(45, 145)));
    }

    [Fact]
    public void Art_is_read_only_when_it_is_on_screen_and_missing_art_is_reported_once()
    {
        // The loader throws, so reading art that lies out of view would be noticed.
        Put(
            new SpriteRenderer { Sprite = new Sprite("Far", Vector2.One, () => throw new IOException()) }
        ).Node.Position = new Vector3(50);
        Put(new SpriteRenderer("No/SuchArt"));

        Painter.CapturePng();
        Painter.CapturePng();

        Assert.Contains("No/SuchArt", Assert.Single(Host.Logged).Message);
        Assert.Contains("No/SuchArt", Sprite.MissingNames);
    }

    [Fact]
    public void An_emitter_reports_its_end_once_and_leaves_the_games_randomness_alone()
    {
        Rng.Seed(7);
        // The first value after seeding is kept and the seed set again. If the emitter drew from
        // the same generator, the value at the end would differ.
        var untouched = Rng.Value;
        Rng.Seed(7);
        var emitter = Put(
            new ParticleEmitter
            {
                Burst = 5,
                Rate = 20,
                Duration = 0.5f,
                Life = 1,
            }
        );
        var ends = 0;
        emitter.Finished += () => ends++;

        Run(0.9f);
        // 5 at once plus 20 × 0.5 s = 15, none older than their life of 1. The last are born at
        // about 0.5 and so are gone by 1.9.
        Assert.Equal((15, 0, true), (emitter.Count, ends, emitter.IsPlaying));
        Run(1);

        Assert.Equal((0, 1, false), (emitter.Count, ends, emitter.IsPlaying));
        Assert.Equal(untouched, Rng.Value);
    }
}
