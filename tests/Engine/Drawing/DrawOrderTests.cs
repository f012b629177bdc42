/*
 * Checks which of several overlapping objects ends up on top, how canvas, world, screen and window
 * coordinates map to one another, and what drawing costs in memory. Most order tests stack objects
 * in the middle of the view, change one sorting value at a time and read the middle pixel again.
 * AssertPixel captures a new frame per call, so a change shows up without an explicit step. Where
 * the pointer matters, DrawOrder.GraphicAt is asked about the same spot.
 */
using System.Runtime.CompilerServices;

namespace Veltrane.Tests.Engine.Drawing;

public class DrawOrderTests : DrawingTest
{
    [Fact]
    public void Layer_counts_before_order_and_order_before_distance()
    {
        var (red, green) = (Square(Red), Square(Green));
        AssertPixel(Green);
        // The camera looks along +Z, so this brings red nearer. Each later change overrules the
        // one before it: order 1 beats the shorter distance, then a layer defined behind the
        // default one beats order 1.
        red.Node.Position = -Vector3.UnitZ;
        AssertPixel(Red);
        green.SortOrder = 1;
        AssertPixel(Green);
        SortLayers.Define("Behind", SortLayers.Default);
        green.SortLayer = "Behind";
        AssertPixel(Red);
    }

    [Fact]
    public void A_sort_group_sorts_as_one_object()
    {
        var group = Put(new SortGroup { SortOrder = 1 });
        // Inside the group 900 and 800 only rank red against blue. Against green's 2 the group's
        // own order counts, so 1 loses and 3 wins.
        Square(Red, 900, group.Node);
        Square(Blue, 800, group.Node);
        Square(Green, 2);
        AssertPixel(Green);
        group.SortOrder = 3;
        AssertPixel(Red);
    }

    [Fact]
    public void Canvases_and_sprites_share_one_order_which_the_pointer_follows()
    {
        var canvas = NewCanvas(order: 10);
        // Order 30 has no effect until OwnSorting is set; before that, red is drawn with its
        // parent canvas and green, added later, covers it.
        var nested = Put(new Canvas { SortOrder = 30 }, canvas);
        var red = Put(new Image { Color = Red }, nested.Node, 50, 50);
        var green = Put(new Image { Color = Green }, canvas, 50, 50);
        AssertPixel(Green);
        Assert.Same(green, DrawOrder.GraphicAt(Screen.Size / 2));

        Square(Blue, 20);
        AssertPixel(Blue);
        nested.OwnSorting = true;
        AssertPixel(Red);
        Assert.Same(red, DrawOrder.GraphicAt(Screen.Size / 2));

        // The ranking is now red 30, blue sprite 20, green 10. With red letting the pointer
        // through, the answer is green, although the sprite is painted over it.
        nested.Node.Add(new CanvasGroup { BlocksPointer = false });
        Assert.Same(green, DrawOrder.GraphicAt(Screen.Size / 2));
    }

    [Fact]
    public void A_deeper_camera_draws_its_own_layers_over_any_order()
    {
        // The two cameras see disjoint layers, so orders 30200 and 0 are not compared with each
        // other; only the cameras' Depth decides which picture lies on top.
        Camera.LayerMask = Camera.MaskOf(0);
        Square(Red, 30200);
        Square(Green).Node.Layer = 25;
        var overlay = Put(new Camera { Depth = 1, LayerMask = Camera.MaskOf(25) });
        AssertPixel(Green);
        overlay.Depth = -1;
        AssertPixel(Red);
    }

    [Fact]
    public void A_scaled_canvas_fills_the_view_of_its_camera()
    {
        (Camera.Size, Camera.Node.Position) = (4.4f, new Vector3(100, 3, -10));
        var canvas = NewCanvas().With(new CanvasScaler { ReferenceSize = new Vector2(500, 384), Match = 1 });
        var corner = Put(new Image(), canvas, 20, 20).Node.Anchor(1, 1);

        // Match 1 follows the reference height alone: 384 units high, with the width taken from
        // the screen's shape rather than from the 500.
        Assert.Equal(new Vector2(683, 384), canvas.Size);
        // Camera.Size is half the height of the view, so the top edge lies at 3 + 4.4. One canvas
        // unit covers two screen pixels, which turns the 10 pixels below into 5.
        Assert.Equal(7.4f, corner.Position.Y, 0.001f);
        Assert.True(Vector2.Distance(Screen.Size, Camera.WorldToScreen(corner.Position).XY()) < 0.01f);
        Assert.True(
            Vector3.Distance(corner.Position, Camera.ViewportToWorld(Camera.WorldToViewport(corner.Position))) < 0.001f
        );
        Assert.True(
            Vector2.Distance(new Vector2(-5, -5), Camera.ScreenToLocal(corner, Screen.Size - new Vector2(10))) < 0.01f
        );
    }

    [Fact]
    public void A_window_of_another_shape_is_letterboxed()
    {
        Camera.Background = Red;
        using var surface = new MemorySurface(683, 584);
        surface.DrawFrame();

        // At 683 wide the picture is 384 high, which leaves 200 of 584, or 100 for each bar; row
        // 100 is the first of the picture. It maps to the largest screen y, as window y runs the
        // other way.
        Assert.Equal([Color.Black, Red], [surface.ColorAt(new Vector2(5, 99)), surface.ColorAt(new Vector2(5, 100))]);
        Assert.Equal(Screen.Size, new Letterbox(Screen.Size, new Vector2(683, 584)).ToScreen(new Vector2(683, 100)));
    }

    [Fact]
    public void A_frame_in_which_nothing_changed_allocates_nothing()
    {
        var canvas = NewCanvas();
        var mask = Put(new ClipMask { CornerRadius = 9 }, canvas, 300, 300).Node;
        Put(new Image { Sprite = Flag(new Border(20)), Color = Green }, mask, 200, 80);
        Put(
            new Image
            {
                Sprite = Flag(),
                Fill = FillMode.Clockwise,
                FillAmount = 0.3f,
                Greyed = true,
            },
            mask,
            50,
            50
        );
        Put(new Label("Well done") { Outline = new TextOutline(Red, 3) }, mask, 200, 80);
        Put(new HoleMask { Radius = 30 }, canvas, 100, 100);
        Put(new SpriteRenderer { Sprite = Flag(), Mode = SpriteMode.Tiled });
        Put(new LineRenderer { Points = [Vector2.Zero, Vector2.One] });
        Put(new Rope { From = Square(Red).Node, To = canvas });
        Put(new ParticleEmitter { Burst = 5 });
        Step(5);
        using var surface = MemorySurface.Capture();
        // Drawn before counting starts, so that what is set up on first use isn't charged to the
        // measured frame.
        surface.DrawFrame();

        var before = GC.GetAllocatedBytesForCurrentThread();
        surface.DrawFrame();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_part_in_a_pool_does_not_keep_the_panel_alive_in_which_it_lay()
    {
        var part = new Node("Part").With(new Image(), new CanvasGroup(), new ClipMask());
        var panel = ShowInPanel(part);

        // The part has to leave the panel first, or it would be destroyed along with it. The frame
        // drawn after that gives the renderer the chance to drop what it remembers of the panel.
        part.SetParent(new Node("Pool") { Active = false }.Spawn());
        Destroy(panel);
        Step(2);
        MemorySurface.Capture().Dispose();
        GC.Collect();

        Assert.Null(panel.Target);
    }

    /// <summary>
    /// Not inlined, so that the strong reference made by the cast is gone with this call's stack
    /// frame before the collection runs.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void Destroy(WeakReference panel) => ((Node)panel.Target!).DestroyNow();

    /// <summary>Apart from the test, whose own variables would hold the panel.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference ShowInPanel(Node part)
    {
        var panel = NewCanvas().With(new CanvasGroup(), new ClipMask()).AddChildren(part);
        // Drawing once while the part lies in the panel lets the part and its masks and groups
        // pick up any links to the panel that the test is after.
        MemorySurface.Capture().Dispose();
        return new(panel);
    }
}
