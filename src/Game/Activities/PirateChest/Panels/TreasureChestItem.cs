/*
 * Shows one chest of the row and moves it between its places. SetState puts it into a state at
 * once, with picture, tint and number, while SlideTo and PopIn only animate place or size. PlaceOf
 * and ScaleOf serve both ways, so a slide ends exactly where SetState would put the chest. The
 * tint changes only in SetState, so a chest that has slid keeps its old one until that is called.
 */
namespace Veltrane.Game.Activities.PirateChest;

/// <summary>A chest's place in the row on the pirate's deck.</summary>
public enum TreasureChestItemState
{
    /// <summary>In the middle.</summary>
    Collecting = 0,

    /// <summary>Open, on the left.</summary>
    Collected = 1,

    /// <summary>On the right.</summary>
    WaitingCollect = 2,
    /// <summary>
    /// Lies left of Collected at scale 0, so a slide to it shrinks the chest away past the left
    /// place.
    /// </summary>
    NotShown = 3,
}

/// <summary>One chest of the row, over the number of its stage.</summary>
public sealed class TreasureChestItem(Image chest, Label grade, Node light) : Component
{
    private const float SideScale = 0.66f;
    private const float SlideSeconds = 0.55f;

    private static readonly Color Dimmed = Color.Hex(0xb4b4c8);

    public static string SpriteOf(string name) => $"PirateTreasureChestActivity/{name}";

    /// <summary>
    /// The out variables are filled while the tree is built, before the component at the end of the
    /// chain is constructed with them.
    /// </summary>
    public static Node Build() =>
        Kit.Box(
                0,
                0,
                Kit.Box(0, 0, Kit.Rays(560), Kit.SparkleBurst(220)).Hidden().Into(out Node light),
                Kit.Picture(SpriteOf("chest1"), 290).Named("Image").Into(out Image chest),
                Kit.Picture(SpriteOf("plaque"))
                    .At(0, -124)
                    .AddChildren(Kit.Value("", TextLook.Outlined.Sized(32)).At(0, 2).Into(out Label grade))
            )
            .Floating()
            .With(new TreasureChestItem(chest, grade, light));

    public void SetState(TreasureChestItemState state, int stage)
    {
        // A slide still running would otherwise drag the chest away from the place set below.
        Node.KillTweens();
        (Node.Active, light.Active) = (state != TreasureChestItemState.NotShown, false);
        // The state is tested first, so NotShown needs no valid stage.
        if (!Node.Active || PirateTreasureChestProgressRewardC.GetDataByID(stage) is not { } row)
            return;
        (Node.LocalPosition, Node.LocalScale, grade.Text) = (PlaceOf(state), new(ScaleOf(state)), $"{stage}");
        chest.Show(SpriteOf(state == TreasureChestItemState.Collected ? row.openBox : row.closeBox));
        chest.Color = state == TreasureChestItemState.Collecting ? Color.White : Dimmed;
    }

    /// <summary>
    /// Leaves place, size and tint alone. The light stays on until SlideTo or SetState puts it out.
    /// </summary>
    public void Open(FPirateTreasureChestProgressRewardData row)
    {
        AudioManager.PlaySound("openBOX");
        chest.Show(SpriteOf(row.openBox));
        light.Active = true;
    }

    /// <summary>
    /// Size and place change over the same 0.55 seconds, so waiting for the returned move covers
    /// both.
    /// </summary>
    public Tween SlideTo(TreasureChestItemState state)
    {
        light.Active = false;
        Node.ScaleTo(ScaleOf(state), SlideSeconds);
        return Node.MoveLocalTo(PlaceOf(state), SlideSeconds);
    }

    /// <summary>
    /// Grows to the size of a side chest without setting a place, so the place must be set
    /// beforehand.
    /// </summary>
    public void PopIn()
    {
        Node.LocalScale = Vector3.Zero;
        Node.ScaleTo(SideScale, SlideSeconds).Eased(Ease.OutBack);
    }

    private static Vector3 PlaceOf(TreasureChestItemState state) =>
        state switch
        {
            TreasureChestItemState.Collecting => new(0, -108, 0),
            TreasureChestItemState.WaitingCollect => new(410, -128, 0),
            TreasureChestItemState.Collected => new(-410, -128, 0),
            _ => new(-600, -128, 0),
        };

    private static float ScaleOf(TreasureChestItemState state) =>
        state switch
        {
            TreasureChestItemState.Collecting => 1,
            TreasureChestItemState.NotShown => 0,
            _ => SideScale,
        };
}
