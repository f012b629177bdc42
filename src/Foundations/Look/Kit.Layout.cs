namespace Veltrane.Game.Look;

// Containers. Rows, columns and grids are as large as what they hold, until they are given a size.
public static partial class Kit
{
    private const float Gap = 16;

    /// <summary>An empty rectangle whose children are placed by hand.</summary>
    public static Node Box(float width, float height, params IEnumerable<Node> children) =>
        new("Box", children) { Size = new Vector2(width, height) };

    /// <summary>A named node that fills its parent, to switch or move its children as one.</summary>
    public static Node Layer(string name, params IEnumerable<Node> children) => new Node(name, children).Stretch();

    public static Node Row(params IEnumerable<Node> children) => Row(Gap, children);

    public static Node Row(float gap, params IEnumerable<Node> children) =>
        new Node("Row", children).With(
            new RowLayout
            {
                Spacing = gap,
                FitWidth = true,
                FitHeight = true,
            }
        );

    public static Node Column(params IEnumerable<Node> children) => Column(Gap, children);

    public static Node Column(float gap, params IEnumerable<Node> children) =>
        new Node("Column", children).With(
            new ColumnLayout
            {
                Spacing = gap,
                FitWidth = true,
                FitHeight = true,
            }
        );

    public static Node Grid(int columns, params IEnumerable<Node> children) => Grid(columns, Gap, children);

    public static Node Grid(int columns, float gap, params IEnumerable<Node> children) =>
        new Node("Grid", children).With(
            new GridLayout
            {
                Columns = columns,
                Spacing = new Vector2(gap),
                CentreLastRow = true,
                FitWidth = true,
                FitHeight = true,
            }
        );

    /// <summary>Empty room in a row or column.</summary>
    public static Node Space(float length) => Box(length, length).Named("Space");

    /// <summary>Pushes its neighbours apart, in a row or column that has a size.</summary>
    public static Node Spring() => new Node("Spring").Growing();

    /// <summary>A row on a sandy plate, filled from the left: a line of a bill or of the settings.</summary>
    public static Node ListRow(float width, params IEnumerable<Node> children) =>
        PlatedRow("Kit/Row", new Vector2(width, 52), children);

    /// <summary>A taller row on a raised card, filled from the left: a task, a mail, a rank.</summary>
    public static Node CardRow(float width, params IEnumerable<Node> children) =>
        PlatedRow("Kit/Card", new Vector2(width, 104), children);

    /// <summary>A raised cream card, or a golden one for what should stand out. Its children are placed by hand.</summary>
    public static Node Card(float width, float height, bool golden = false) =>
        Plate(golden ? "Kit/CardGold" : "Kit/Card", width, height).Named("Card");

    /// <summary>A sunken sandy area that sets off a group. Its children are placed by hand.</summary>
    public static Node Well(float width, float height) => Plate("Kit/Row", width, height).Named("Well");

    /// <summary>A list that scrolls up and down. Add rows to the <see cref="ScrollView.Content"/> of its scroll view.</summary>
    public static Node ScrollList(float width, float height, params IEnumerable<Node> rows) =>
        Scroll(width, height, Column(10, rows).Padded(0, 6));

    /// <summary>A list that scrolls sideways.</summary>
    public static Node ScrollRow(float width, float height, params IEnumerable<Node> items) =>
        Scroll(width, height, Row(items).Padded(8, 0), horizontal: true);

    /// <summary>A clipped view onto any content, such as a grid or a long text.</summary>
    public static Node Scroll(float width, float height, Node content, bool horizontal = false) =>
        Scroll<ScrollView>(width, height, content, horizontal);

    public static Node Scroll<TView>(float width, float height, Node content, bool horizontal = false)
        where TView : ScrollView, new() =>
        HitArea(width, height)
            .Named("Scroll")
            .With(
                new ClipMask(),
                new TView
                {
                    Content = content,
                    Horizontal = horizontal,
                    Vertical = !horizontal,
                }
            )
            .AddChildren(content.Named("Content").Pin(horizontal ? Edge.Left : Edge.Top));

    private static Node PlatedRow(string sprite, Vector2 size, IEnumerable<Node> children) =>
        Plate(sprite, size.X, size.Y)
            .With(
                new RowLayout
                {
                    Spacing = 12,
                    Padding = new Margins(20, 0, 16, 3),
                    Alignment = Edge.Left,
                }
            )
            .AddChildren(children);
}
