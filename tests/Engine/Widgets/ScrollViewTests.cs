/*
 * Checks a scroll view whose rows are 1000 high in a window of 400, which gives a way of 600.
 * Scrolled is 0 at the top and grows as the content moves up. The constructor steps once so that
 * sizes are known before a test points at anything; the rows then have their centres at 150, 50,
 * -50 and so on downwards.
 */
namespace Veltrane.Tests.Engine.Widgets;

public class ScrollViewTests : CanvasTest
{
    private readonly ScrollView list;
    private readonly List<int> clicked = [];

    /// <summary>Ten rows of 100 in a view of 400.</summary>
    public ScrollViewTests()
    {
        var rows = Enumerable.Range(0, 10).Select(row => Block(300, 100, new Button(() => clicked.Add(row))));
        Stage.AddChildren(Kit.Scroll(300, 400, Kit.Column(0, rows)).Into(out list));
        Step();
    }

    private float Scrolled => list.Content.AnchoredPosition.Y;

    [Fact]
    public void A_small_slip_clicks_and_a_drag_scrolls_without_clicking()
    {
        // A slip of 5 still counts as a click on row 0. The drag of 120 moves the content instead,
        // and its speed carries the list on after the release.
        Drag(Point(0, 150), Point(0, 155));
        Drag(Point(0, -150), Point(0, -30));
        Assert.Equal([0], clicked);
        Assert.InRange(Scrolled, 120, 135);

        Run(3);
        Assert.InRange(Scrolled, 250, 600);
        Assert.Equal(Vector2.Zero, list.Velocity);
    }

    [Fact]
    public void Pulled_past_its_end_it_resists_and_springs_back()
    {
        Drag(Point(0, 150), Point(0, -50), hold: true);
        // Following the finger fully would give -200; the resistance lets through only a part of
        // that.
        Assert.InRange(Scrolled, -120, -40);

        Host.Input.Release(Point(0, -50));
        Run(1);
        Assert.Equal(0, Scrolled, 0.01f);
    }

    [Fact]
    public void The_wheel_stops_at_the_end_and_rows_out_of_view_cannot_be_tapped()
    {
        var reported = Vector2.One;
        list.Scrolled += position => reported = position;

        Host.Input.Move(Point(0, 0));
        Host.Input.Scroll(-20);
        Run(1);
        Tap(0, -150);
        // At the end, row 9 is centred at -150 and row 5 at 250. The window ends at 200, so the
        // second tap must hit nothing.
        Tap(0, 250);

        Assert.Equal(0, reported.Y, 0.001f);
        Assert.Equal([9], clicked);
    }

    [Fact]
    public void Positions_count_rows_added_in_the_same_step_and_a_short_list_rests_at_the_top()
    {
        // The content is now 1200 high and its way 800, so half of it is 400, with no step in
        // between.
        list.Content.AddChildren(Block(300, 200));
        list.VerticalPosition = 0.5f;
        Assert.Equal(400, Scrolled, 0.01f);

        // Row 3 has its centre 350 below the top, and half the window is 200, which leaves 150.
        list.CentreOn(list.Content.Children[3]);
        Assert.Equal(150, Scrolled, 0.01f);

        list.Content.DestroyChildren();
        list.Content.AddChildren(Block(300, 100));
        Run(1);
        Assert.Equal(0, Scrolled, 0.01f);
    }

    [Fact]
    public void A_sideways_list_inside_leaves_upright_drags_to_the_outer_one()
    {
        list.Content.Children[3].AddChildren(Kit.ScrollRow(300, 100, Block(900, 100)).Into(out ScrollView inner));
        Step();

        // The inner list has a way of 900 - 300, so a drag of 100 moves it by about 0.17 of that.
        // The main direction of the drag decides which list takes it.
        Drag(Point(100, -150), Point(0, -145));
        Assert.Equal(0, Scrolled, 0.01f);
        Assert.True(inner.HorizontalPosition > 0.1f);

        Drag(Point(0, -150), Point(5, -50));
        Assert.True(Scrolled >= 100);
    }
}
