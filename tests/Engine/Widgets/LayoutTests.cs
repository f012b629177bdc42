/*
 * Checks sizes and places that rows, columns and grids give to their children. Nodes on the stage
 * are laid out in the next step, while RebuildNow does it at once for a tree that was never
 * spawned. Places are local, so each is measured from the centre of the direct parent.
 */
namespace Veltrane.Tests.Engine.Widgets;

public class LayoutTests : CanvasTest
{
    [Fact]
    public void Nested_layouts_follow_a_change_within_the_step()
    {
        var (first, second, below) = (Kit.Box(100, 40), Kit.Box(50, 60), Kit.Box(20, 20));
        // The row is 100 + 10 + 50 wide and 60 high, and the column 60 + 10 + 20 high. The box of
        // 900 is placed with At and so takes no part.
        var column = Kit.Column(10, Kit.Row(10, first, second), below, Kit.Box(900, 900).At(0, 0));
        Stage.AddChildren(column);
        Step();
        Assert.Equal(new Vector2(160, 90), column.Size);
        Assert.Equal([new(-30, 0), new(55, 0), new(0, -35)], Places(first, second, below));

        // A hidden child gives up its gap too: the width falls to 100 and the height to 40 + 10 +
        // 20.
        second.Active = false;
        Step();
        Assert.Equal(new Vector2(100, 70), column.Size);
        Assert.Equal([new(0, 0), new(0, -25)], Places(first, below));
    }

    [Fact]
    public void A_growing_child_takes_what_is_left()
    {
        var (growing, last) = (Kit.Spring(), Kit.Box(50, 20));
        Layout.RebuildNow(Kit.Row(10, Kit.Box(100, 20), growing, last).Padded(20, 0).Wide(400));

        // Of 400, the padding takes 40, the boxes 150 and the two gaps 20, which leaves 190. The
        // last box ends at 200 - 20, so its centre is at 155.
        Assert.Equal(190, growing.Size.X);
        Assert.Equal(155, last.LocalPosition.X);
    }

    [Fact]
    public void A_grid_reads_from_the_top_and_centres_its_last_row()
    {
        Node[] cells = [Kit.Box(100, 50), Kit.Box(100, 50), Kit.Box(60, 20)];
        Layout.RebuildNow(Kit.Grid(2, 10, cells));

        // Cells share the largest size, 100 by 50, so the small third box is centred in a
        // full-height row.
        Assert.Equal([new(-55, 30), new(55, 30), new(0, -30)], Places(cells));
    }

    [Fact]
    public void A_longer_text_widens_its_row_and_then_wraps()
    {
        var row = Kit.Row(Kit.Value("1", maxWidth: 200).Into(out Label label));
        Stage.AddChildren(row);
        Step();
        var oneDigit = row.Size;

        label.Text = "a text that is much too long for one line";
        Step();

        // No wider than its longest line.
        Assert.InRange(row.Size.X, label.TextRect.Width, MathF.Min(label.TextRect.Width + 1, 200));
        Assert.True(row.Size.Y > 2 * oneDigit.Y - 1);
        // The text wraps at its full font size and is not shrunk to fit.
        Assert.Equal(label.FontSize, label.ShownFontSize);
    }

    [Fact]
    public void A_settled_layout_leaves_a_moved_child_alone()
    {
        var child = Kit.Box(10, 10);
        Stage.AddChildren(Kit.Row(child, Kit.Box(10, 10)));
        Step();

        // Moving a child does not count as a change to the layout, so the next step must not put
        // it back.
        child.AnchoredPosition = new Vector2(70, 70);
        Step();

        Assert.Equal(new Vector2(70, 70), child.AnchoredPosition);
    }

    private static Vector2[] Places(params Node[] nodes) => [.. nodes.Select(node => node.LocalPosition.XY())];
}
