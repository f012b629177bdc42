/*
 * Draws one lock as a plate with an icon, a caption and an arrow. Build makes the node tree and
 * hands the arrow, icon and caption to the component, so they exist before there is a record to
 * show. SetData has to follow, as WholeAreaLock does for each lock of its column; it keeps the
 * record and redraws from it.
 */
namespace Veltrane.Editor;

/// <summary>One lock of a zone, with an arrow to the side that it closes.</summary>
public sealed class AreaLockItem(Node ArrowGo, SpriteRenderer DecorGo, WorldText caption) : Component
{
    public static readonly Vector2 Size = new(1.1f);

    private const int Order = SortOrderDefine.AreaLockMask;

    public StageEditorAreaLockItemData? itemData { get; private set; }

    /// <summary>
    /// Centred on the node: a lock at (0, 0) covers -0.55 to 0.55 both ways.
    /// </summary>
    public Rect Bounds => new(Node.Position.XY() - Size / 2, Size);

    public static Node Build()
    {
        // The glyph hangs 0.45 to the right of this otherwise empty node, so half a turn of the
        // node both flips the glyph and swings it to the left side.
        var arrow = new Node(
            "Arrow",
            new Node { LocalPosition = new(0.45f, 0, 0) }.With(
                new SpriteRenderer("Kit/GlyphRight", Order + 1) { Size = new(0.34f) }
            )
        );
        var icon = new SpriteRenderer { SortOrder = Order + 1 };
        var caption = new WorldText { Style = TextLook.Outlined.Sized(20).Style, SortOrder = Order + 2 };
        return new Node(
            "LockItem",
            arrow,
            new Node("Decor").With(icon),
            new Node("Caption") { LocalPosition = new(0, -0.42f, 0) }.With(caption)
        ).With(
            new SpriteRenderer("Kit/Plate", Order) { Size = Size, Color = Palette.Purple.WithAlpha(0.8f) },
            new AreaLockItem(arrow, icon, caption)
        );
    }

    public void SetData(StageEditorAreaLockItemData record, AreaDirection direction)
    {
        // Stored first, because UpdateUI reads itemData, which is null until now.
        itemData = record;
        UpdateUI(direction);
    }

    private void UpdateUI(AreaDirection direction)
    {
        ArrowGo.Turned(direction == AreaDirection.Left ? 180 : 0);
        DecorGo.Sprite = StageEditorTool.LoadTextureDataInAsset(
            itemData!.unlockType switch
            {
                AreaUnlockType.A => "A.png",
                AreaUnlockType.K => "K.png",
                AreaUnlockType.Spade => "heitao.png",
                AreaUnlockType.Club => "meihua.png",
                AreaUnlockType.Diamond => "fangpian.png",
                _ => "hongtao.png",
            }
        );

        // The middle ranks have no icon of their own.
        caption.Text = $"{itemData.unlockType}".Replace("Poker", "Rank ");
    }
}
