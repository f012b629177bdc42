/*
 * Gives selected cards the place or turn of a ruler card, mirrors them about a line, or pushes a
 * selection against the ruler's side. The methods for the two axes hand an axis index to one
 * shared private method. Taking a place or turn needs a live ruler and logs when there is none,
 * mirroring falls back to a given coordinate, and pushing just returns.
 */
namespace Veltrane.Editor;

// Lining cards up with a ruler card.
public sealed partial class StageEditorManager
{
    private const int X = 0;
    private const int Y = 1;
    private const float RulerMargin = 0.01f;

    public static void ReFlashPukePosInfoX(IEnumerable<Node> seleceObj, Node? staffPuke, bool mirror) =>
        TakePlace(seleceObj, staffPuke, X, mirror);

    public static void ReFlashPukePosInfoY(IEnumerable<Node> seleceObj, Node? staffPuke, bool mirror) =>
        TakePlace(seleceObj, staffPuke, Y, mirror);

    public static void ReFlashPukeRotInfo(IEnumerable<Node> seleceObj, Node? staffPuke) =>
        ByRuler(seleceObj, staffPuke, (card, ruler) => card.LocalAngles = ruler.LocalAngles);

    /// <summary>Mirrors about the upright through the ruler, or without one through <paramref name="pos_x"/>.</summary>
    public static void axialSymmetry_X(IEnumerable<Node> seleceObj, Node? staffPuke, float pos_x) =>
        Mirror(seleceObj, X, staffPuke.Alive()?.LocalPosition.X ?? pos_x);

    public static void axialSymmetry_Y(IEnumerable<Node> seleceObj, Node? staffPuke, float pos_Y) =>
        Mirror(seleceObj, Y, staffPuke.Alive()?.LocalPosition.Y ?? pos_Y);

    /// <summary>Pushes the nearest object against the ruler's side. The others keep their distances from it.</summary>
    public static void nearToCardX(IReadOnlyList<Node> seleceObj, Node? staffPuke) => Push(seleceObj, staffPuke, X);

    public static void nearToCardY(IReadOnlyList<Node> seleceObj, Node? staffPuke) => Push(seleceObj, staffPuke, Y);

    private static void TakePlace(IEnumerable<Node> selection, Node? ruler, int axis, bool mirror) =>
        ByRuler(
            selection,
            ruler,
            (card, model) =>
                card.LocalPosition = card.LocalPosition.WithElement(axis, model.LocalPosition[axis] * (mirror ? -1 : 1))
        );

    private static void ByRuler(IEnumerable<Node> selection, Node? ruler, Action<Node, Node> change)
    {
        if (ruler.IsAlive())
            GetPukeDataByObj(selection).ForEach(card => change(card.Node, ruler));
        else
            DebugEx.Log(Messages.NoRuler);
    }

    private static void Mirror(IEnumerable<Node> selection, int axis, float about)
    {
        foreach (var card in GetPukeDataByObj(selection).Select(card => card.Node))
        {
            // About 1, a card at 3 goes to 2 * 1 - 3 = -1.
            card.LocalPosition = card.LocalPosition.WithElement(axis, 2 * about - card.LocalPosition[axis]);
            // A reflection about either axis reverses the sense of the turn, so Z changes its
            // sign.
            card.LocalAngles = card.Angles with { Z = -card.Angles.Z };
        }
    }

    private static void Push(IReadOnlyList<Node> selection, Node? ruler, int axis)
    {
        // Nearness counts along this axis alone. An empty selection has no nearest node and ends
        // here.
        if (
            !ruler.IsAlive()
            || selection.MinBy(node => Math.Abs(node.Position[axis] - ruler.Position[axis])) is not { } nearest
        )
            return;
        // A half extent is null for a node that is no card, and a sum with null is null, so the
        // ruler and the nearest node must both be cards. The other nodes are not checked.
        if (HalfExtent(ruler, RulerMargin) + HalfExtent(nearest, 0) is not { } distance)
            return;

        // Read before the loop, because the loop moves the nearest node too.
        var (from, origin) = (nearest.Position[axis], ruler.Position[axis]);
        var side = from > origin ? 1 : -1;
        // With the ruler at 0, a distance of 2 and the nearest at 5, the nearest goes to 2 and a
        // node at 7 goes to 4. A node at -6 was 11 away from the nearest, so it goes to 13, on the
        // same side.
        foreach (var node in selection)
            node.Position = node.Position.WithElement(
                axis,
                origin + side * (distance + Math.Abs(node.Position[axis] - from))
            );

        // All cards are measured at the ruler's scale.
        float? HalfExtent(Node node, float margin) =>
            node.Get<StageEditorTempPoker>() == null
                ? null
                : new CardOutline(
                    default,
                    node.LocalAngles.Z,
                    CardOutline.CardSize * ruler.LocalScale.XY() + new Vector2(margin)
                )
                    .Bounds
                    .Max[axis];
    }
}
