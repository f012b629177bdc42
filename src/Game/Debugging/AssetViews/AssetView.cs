/*
 * Keeps a table of rows up to date while its window is open. A subclass supplies the column shares
 * and the rows, and its template calls Frame, which builds the window and stores the list node
 * that Refresh fills. OpenWindow starts a half-second timer on Refresh, which asks Rows for the
 * present state and rebuilds the list if its text has changed; OnDisable stops the timer.
 */
namespace Veltrane.Game.Debugging;

/// <summary>One line of an <see cref="AssetView"/>.</summary>
/// <param name="Toggle">Opens or closes what lies under it.</param>
public sealed record AssetViewRow(
    string[] Cells,
    int Indent = 0,
    bool IsFresh = false,
    Action? Toggle = null,
    bool IsOpen = false
);

/// <summary>A draggable table over the game that follows some part of the asset pipeline. A developer opens it by hand.</summary>
public abstract class AssetView : UiWindow
{
    private const float Width = 1280,
        Height = 660,
        RowHeight = 26,
        ListWidth = Width - 60;
    private const float RefreshSeconds = 0.5f;

    private static readonly TextLook Lettering = TextLook.Light.Sized(16);

    private Node list = null!;
    private string shown = "";

    /// <summary>Each column's share of the width.</summary>
    protected abstract float[] Columns { get; }

    public override void OpenWindow(object?[] param) => CallEvery(0, RefreshSeconds, Refresh);

    /// <summary>
    /// Runs controls before list is set, so the buttons it returns may call Refresh when tapped,
    /// but not while they are being built.
    /// </summary>
    protected static Node Frame<T>(string title, Func<T, Node[]> controls)
        where T : AssetView, new() =>
        Kit.Panel<T>(
            view =>
            {
                var handle = new DragListener();
                var window = Kit.Plate("Kit/Pill", Width, Height)
                    .Blocking()
                    .AddChildren(
                        Kit.HitArea(Width, 60).With(handle).Pin(Edge.Top),
                        Kit.Value(title, TextLook.Light).Pin(Edge.TopLeft, 30, -18),
                        Kit.Row(controls(view)).Pin(Edge.TopRight, -70, -10),
                        Kit.CloseButton(() => view.CloseUIWindow()).At(Edge.TopRight, -20, -20),
                        Kit.Scroll(ListWidth, Height - 100, Kit.Column(0).Into(out view.list)).Pin(Edge.Top, 0, -80)
                    );
                // Turns both ends of the drag into the view's own units before subtracting, so the
                // window keeps pace with the pointer when the view is scaled.
                handle.Dragged += drag =>
                    window.AnchoredPosition +=
                        drag.PositionIn(view.Node) - HitTest.ToLocal(view.Node, drag.Position - drag.Delta);
                return [window];
            },
            PanelMotion.None
        );

    protected static Node Control(string caption, Action act) =>
        Kit.Secondary("", act, new Vector2(200, 50)).Named(caption).Set<Label>(label => label.Text = caption);

    protected abstract IEnumerable<AssetViewRow> Rows();

    protected override void OnDisable() => CancelCalls();

    protected void Refresh()
    {
        var rows = Rows().ToList();
        // Indent and Toggle stay out of the fingerprint, so a change in those alone redraws
        // nothing.
        var fingerprint = string.Join(
            '\n',
            rows.Select(row => $"{row.IsFresh}{row.IsOpen}{string.Join('\t', row.Cells)}")
        );
        if (fingerprint == shown)
            return;
        shown = fingerprint;
        list.Children.ToList().ForEach(row => row.DestroyNow());
        list.AddChildren([.. rows.Select(BuildRow)]).SetLayerDeep(list.Layer);
    }

    private Node BuildRow(AssetViewRow row)
    {
        var line = Kit.Box(ListWidth, RowHeight);
        var look = row.IsFresh ? Lettering.Colored(Color.Hex(0x8dff8a)) : Lettering;
        var left = 0f;
        // Zip stops at the shorter side, so a row may have fewer cells than there are columns.
        foreach (var (column, (text, share)) in row.Cells.Zip(Columns).Index())
        {
            var indent = column == 0 ? row.Indent + RowHeight : 0;
            // A letter counts as 0.6 of its size. A first column of 0.34 has 414.8, less 26 for
            // the arrow, over 9.6: that is room for 40 letters, and a longer text shows "…" and
            // its last 39, so a path keeps its file name.
            var room = (int)((share * ListWidth - indent) / (look.Size * 0.6f));
            var cut = text.Length > room && room > 1 ? "…" + text[^(room - 1)..] : text;
            line.AddChildren(Kit.Value(cut, look).Pin(Edge.Left, left + indent));
            left += share * ListWidth;
        }
        // Refresh is joined after the toggle, so the list shows the new state at once and not at
        // the next tick.
        if (row.Toggle != null)
            line.AddChildren(
                Kit.Tappable(Kit.Picture(row.IsOpen ? "Kit/GlyphDown" : "Kit/GlyphRight", 20), row.Toggle + Refresh)
                    .At(Edge.Left, row.Indent + RowHeight / 2)
            );
        return line;
    }
}
