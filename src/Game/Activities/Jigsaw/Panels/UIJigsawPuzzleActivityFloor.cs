/*
 * Lays a grid of covering pieces over one picture and shows which of them are open. Build makes
 * the pieces once, in id order, and InitPinTuFloor refits the same nodes to another floor, so a
 * piece's list index must stay equal to its id. Init sets a piece's look at once, whereas Uncover
 * and SetStateEnd fade it; none of them changes the saved record.
 */
namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>A picture under the pieces that cover it. The panel has two, so that one can slide after the other.</summary>
public sealed class UIJigsawPuzzleActivityFloor : Component
{
    /// <summary>
    /// Whole-number division gives the rows, so Cells must be a multiple of Columns for the pieces
    /// to fit the box.
    /// </summary>
    public static readonly Vector2 Size =
        new Vector2(Columns, JigsawFloor.Cells / Columns) * UIJigsawPuzzleActivityItem.Size;

    private const int Columns = 5;

    private readonly List<UIJigsawPuzzleActivityItem> items = [];
    private Image picture = null!;

    public IReadOnlyList<UIJigsawPuzzleActivityItem> Items => items;

    public static Node Build(Action<int> onTap)
    {
        var floor = new UIJigsawPuzzleActivityFloor();
        return Kit.Box(
                Size.X,
                Size.Y,
                [
                    Kit.Picture("UIPinTuActivity/lighthouse", Size.X, Size.Y).Into(out floor.picture),
                    .. Enumerable.Range(0, JigsawFloor.Cells).Select(Cell),
                ]
            )
            .With(floor);

        Node Cell(int id)
        {
            // The centre of the cell from the top left, with y going down: id 7 is column 2, row
            // 1, so (2.5, -1.5) * 160 = (400, -240).
            var place = new Vector2(id % Columns + 0.5f, -(id / Columns + 0.5f)) * UIJigsawPuzzleActivityItem.Size;
            return UIJigsawPuzzleActivityItem
                .Build(id, () => onTap(id))
                .At(Edge.TopLeft, place.X, place.Y)
                .Set<UIJigsawPuzzleActivityItem>(floor.items.Add);
        }
    }

    public void InitPinTuFloor(JigsawFloor floor)
    {
        // The node is reused between floors, so a floor without a picture name keeps the picture
        // already shown.
        if (floor.Picture != "")
            picture.Show($"UIPinTuActivity/{floor.Picture}");
        foreach (var (id, item) in items.Index())
            item.Init(floor.PriceOf(id), floor.IsOpen(id), isWhole: floor.OpenedCells == JigsawFloor.Cells);
    }

    /// <summary>The seams fade from the finished picture.</summary>
    public void SetStateEnd() => items.ForEach(item => item.SetStateEnd());
}

/// <summary>One piece that covers a part of the picture, with its price.</summary>
public sealed class UIJigsawPuzzleActivityItem : Component
{
    public const float Size = 160;

    /// <summary>An opened piece stays faintly, so that the seams show.</summary>
    private const float SeamAlpha = 25 / 255f;
    private const float FadeSeconds = 0.4f;

    private Image IconMask = null!;
    private Node CollectIcon = null!;
    private Label CollectNum = null!;

    public static Node Build(int id, Action onTap)
    {
        var item = new UIJigsawPuzzleActivityItem();
        var price = Kit.Box(
            0,
            0,
            Kit.Picture("ItemIcon/iconItem_1142", 58).At(0, 18),
            Kit.Value("", TextLook.Outlined.Sized(32)).At(0, -26).Into(out item.CollectNum)
        );
        return Kit.HitArea(Size, Size)
            .Named($"Piece{id + 1}")
            .With(new Button(onTap), new ButtonLook(price), item)
            .AddChildren(
                Kit.Picture($"UIPinTuActivity/piece{id}").Into(out item.IconMask),
                price.Into(out item.CollectIcon)
            );
    }

    public void Init(int price, bool isOpen, bool isWhole)
    {
        // A fade still running from Uncover or SetStateEnd would overwrite the alpha set below.
        Tween.KillAll(IconMask);
        (CollectNum.Text, CollectIcon.Active) = ($"{price}", !isOpen && price > 0);
        // Whole is tested first, since in a finished floor each piece is also open and would
        // otherwise keep its seam.
        IconMask.Alpha =
            isWhole ? 0
            : isOpen ? SeamAlpha
            : 1;
    }

    public void Uncover()
    {
        CollectIcon.Active = false;
        IconMask.FadeTo(SeamAlpha, FadeSeconds);
    }

    public void SetStateEnd() => IconMask.FadeTo(0, FadeSeconds);
}
