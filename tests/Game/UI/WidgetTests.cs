/*
 * Runs widgets on a bare test canvas: a table that recycles its cells, a page view, a link label,
 * a popup that rises, and a component that lifts sort orders. Trees are built with Kit or as plain
 * nodes and put under Stage; Step and Run then move time on, while Tap and Drag send input.
 * Results are read back from the nodes, from locals that callbacks fill in, and from Host. The
 * tests share no fields of their own, so each can be changed alone.
 */
namespace Veltrane.Tests.Game.UI;

public class WidgetTests : CanvasTest
{
    [Fact]
    public void A_table_reuses_its_cells_also_after_it_has_shown_a_short_list()
    {
        var table = new TableView(() => Kit.Box(300, 100));
        Stage.AddChildren(Kit.Scroll(300, 450, Kit.Box(300, 0)).With(table).Into(out ScrollView view));
        string Shown() =>
            string.Join(
                ' ',
                view.Content.Children.Where(cell => cell.Active)
                    .OrderByDescending(cell => cell.Position.Y)
                    .Select(cell => cell.Name)
            );

        table.Init(3, (cell, index) => cell.Name = $"a{index}");
        Step();
        Assert.Equal("a0 a1 a2", Shown());

        table.Init(10, (cell, index) => cell.Name = $"b{index}");
        // Ten rows of 100 make 1000 units in a view of 450, which leaves 550 to scroll. Position 1
        // is the top, so this is 260 down: the view covers 260 to 710 and touches rows 2 to 7.
        view.VerticalPosition = 1 - 260f / 550;
        Step();
        Assert.Equal("b2 b3 b4 b5 b6 b7", Shown());
        // Inactive cells count here too, so six means the three cells of the short list were taken
        // up again.
        Assert.Equal(6, view.Content.Children.Count);
    }

    [Theory]
    [InlineData(-60, 2)]
    [InlineData(-25, 1)]
    public void Pages_settle_a_little_beyond_where_the_finger_let_go(float drag, int page)
    {
        var pages = Kit.Row(0, Enumerable.Range(0, 5).Select(_ => Kit.Box(100, 100)));
        Stage.AddChildren(Kit.Scroll<PageView>(100, 100, pages, horizontal: true).Into(out PageView view));
        var told = -1;
        view.Init(1, index => told = index);

        // From page 1 of width 100, a drag of -60 lets go at 1.6 and settles on page 2, while -25
        // lets go at 1.25 and falls back to page 1.
        Drag(Point(40, 0), Point(40 + drag, 0));
        Run(0.3f);

        Assert.Equal(page, told);
        // Five pages in a view one page wide leave four steps to scroll, so page 2 rests at 0.5.
        Assert.Equal(page / 4f, view.HorizontalPosition, 3);
    }

    [Theory]
    [InlineData("https://example.org/terms", 1)]
    [InlineData("file:///etc/passwd", 0)]
    [InlineData("/bin/sh", 0)]
    public void Only_web_links_are_opened(string target, int opened)
    {
        var link = new LinkNewText();
        string? clicked = null;
        link.onHrefClick += address => clicked = address;
        Stage.AddChildren(Kit.Box(300, 60).With(new Label($"<a href={target}>the terms</a>"), link));

        Tap();

        // The callback gets the address in all three cases; the host opens a link for the https
        // one alone.
        Assert.Equal((target, opened), (clicked, Host.OpenedLinks.Count));
    }

    [Fact]
    public void A_rising_popup_ignores_taps_at_first_and_takes_its_time_to_close()
    {
        var (taps, opened, closed) = (0, false, false);
        var root = Kit.Dialog<BaseUiWindow>(
            "",
            Kit.Small,
            _ => [Kit.HitArea(500, 400).With(new Button(() => taps++))],
            motion: PanelMotion.Rise
        );
        Stage.AddChildren(root);
        var (panel, window) = (root.Require<BaseUiWindow>(), root.Child("Window"));
        var rest = window.AnchoredPosition;

        panel.openPanel(root, () => opened = true);
        Run(0.5f);
        Tap();
        Assert.Equal((0, false), (taps, opened));
        // The content is still below its resting place after half a second, which is why the tap
        // above neither counted nor found the popup opened.
        Assert.True(window.Child("Content").LocalPosition.Y < -1);
        Run(0.1f);
        Tap();
        Assert.Equal((1, true), (taps, opened));

        panel.closePanel(root, () => closed = true);
        Run(0.75f);
        Assert.False(closed);
        Run(0.1f);
        // The window is back where it started, though invisible, so that it can be opened again
        // from the same place.
        Assert.Equal((true, rest, 0f), (closed, window.AnchoredPosition, window.Require<CanvasGroup>().Alpha));
    }

    [Fact]
    public void Lifting_an_object_keeps_the_order_among_its_parts()
    {
        SpriteRenderer[] parts = [new() { SortOrder = 0 }, new() { SortOrder = 5 }];
        var lifter = new Node("Effect", parts.Select(part => new Node().With(part))).Add<SetRenderSortOrder>();
        lifter.SetSortOrder(100);
        // The second call replaces the first instead of adding to it: the lowest part gets 20, and
        // the other keeps its distance of 5 and gets 25.
        lifter.SetSortOrder(20);
        Assert.Equal([20, 25], parts.Select(part => part.SortOrder));

        Stage.AddChildren(
            new Node("Panel", lifter.Node).With(new Canvas { OwnSorting = true, SortOrder = 40 }, new AutoSetCanvas())
        );
        // Under a canvas that sorts at 40 the parts start one above it, still 5 apart.
        Assert.Equal([41, 46], parts.Select(part => part.SortOrder));
    }
}
