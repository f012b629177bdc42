/*
 * Builds and draws one booster slot: a tile, an icon, and a mark for each state, such as a lock, a
 * tick or a price tag. Build creates all nodes up front and files the marks by state. Draw then
 * shows the mark that belongs to mShowState and fills in tile, icon and texts from itemID, so both
 * have to be up to date before it is called.
 */
namespace Veltrane.Game.Battle;

public sealed partial class pkUIBtnSkillCardChoose
{
    private const float TileSize = 136;

    private readonly Dictionary<showState, Node> marks = [];
    private Image tile = null!;
    private Image icon = null!;
    private Label mShowCanUseCount = null!;
    private Label mShowCanBuyPrice = null!;
    private Label TanelTime = null!;
    private Label unlockLevel = null!;
    private ParticleEmitter sparkles = null!;

    /// <summary>
    /// The index counts from 0 but the node's name from 1, so index 0 becomes Booster1.
    /// </summary>
    public static Node Build(int index)
    {
        var slot = new pkUIBtnSkillCardChoose(index);
        var tag = TextLook.Outlined.Sized(23);
        var face = Kit.Box(
            TileSize,
            TileSize + 22,
            Kit.Picture("Kit/Tile", TileSize).At(0, 11).Into(out slot.tile),
            Kit.Picture("Icons/Gift", 98).At(0, 19).Into(out slot.icon),
            slot.Mark(
                showState.locked,
                Kit.Picture("Icons/Lock", 64).At(0, 16),
                Kit.Caption("").Tinted(Palette.Ink).Sized(TileSize + 16, 26).At(0, -72).Into(out slot.unlockLevel)
            ),
            slot.Mark(showState.ChooseState, Kit.Picture("Kit/Tick", 66).At(46, -44)),
            slot.Mark(
                showState.BuyState,
                Tag(Tone.Green, Kit.Amount("Icons/Coin", style: tag.On(Tone.Green)).Into(out slot.mShowCanBuyPrice))
            ),
            slot.Mark(
                showState.HaveAndCanUseState,
                Tag(Tone.Blue, Kit.Value("", tag.On(Tone.Blue)).Into(out slot.mShowCanUseCount))
            ),
            slot.Mark(
                showState.ItemTanelTime,
                Tag(Tone.Purple, Kit.Value("", tag.On(Tone.Purple)).Sized(104, 30).Into(out slot.TanelTime))
            ),
            slot.Mark(
                showState.FreeOpen,
                Tag(Tone.Coral, Kit.Text("LIFE_FREE_PLAY", tag.On(Tone.Coral)).Sized(104, 30))
            ),
            Kit.SparkleBurst(70).Into(out slot.sparkles)
        );
        // Keeps the sparkles from going off whenever the slot is enabled; they have to be played
        // explicitly.
        slot.sparkles.PlayOnEnable = false;
        return Kit.Tappable(face, slot.OnTap).AsSwitch().Named($"Booster{index + 1}").With(slot);
    }

    private static Node Tag(Tone tone, Node content) =>
        Kit.Plate($"Kit/Button{tone}", 124, 46, scale: 0.52f).At(0, -58).AddChildren(content.At(0, 3));

    /// <summary>
    /// The layer starts hidden and is filed under its state. Each state can have only one: a second
    /// call would replace the entry, and Draw would no longer reach the first layer.
    /// </summary>
    private Node Mark(showState state, params Node[] parts) => marks[state] = Kit.Layer($"{state}", parts).Hidden();

    /// <summary>
    /// The flag only affects the tile, and a locked slot keeps its locked tile even when the flag
    /// is set.
    /// </summary>
    private void Draw(bool goesAlong)
    {
        // At most one mark shows, and a state without an entry hides them all.
        foreach (var (state, mark) in marks)
            mark.Active = state == mShowState;

        var isLocked = mShowState == showState.locked;
        tile.Show(
            isLocked ? "StartGamePanel/TileLocked"
            : goesAlong ? "StartGamePanel/TileChosen"
            : "Kit/Tile"
        );
        // An itemID of 0 means an empty slot: the tile stays, icon and unlock text are hidden, and
        // the lookups below are skipped because there is no item to look up.
        icon.Node.Active = unlockLevel.Node.Active = itemID > 0;
        if (itemID == 0)
            return;

        icon.Show(BoosterOffer.IconOf(itemID));
        icon.Color = Color.White.WithAlpha(isLocked ? 0.25f : 1);
        // The level shown is one above the stored one: 9 reads as 10. Without a row for the item
        // the sum is null.
        unlockLevel.SetKey("STAGE_TITLT", StartskillpriceC.GetDataByID(itemID)?.unlocklevel + 1);
        // This text and the two below are written whatever the state is; the marks decide which of
        // them can be seen.
        mShowCanUseCount.Text = $"x{Stock}";
        mShowCanBuyPrice.Text = Kit.Grouped(BoosterOffer.PriceOf(itemID));
        TanelTime.Text = TalentController.Instance.GetTalentEndTime(Perk);
    }
}
