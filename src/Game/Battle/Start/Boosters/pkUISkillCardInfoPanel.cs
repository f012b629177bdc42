/*
 * Lists the boosters on offer, one row per slot of BoosterOffer. Build creates the rows and
 * collects them in cardInfoItems, and OpenWindow has each one read its booster again through Init,
 * so that icon and texts follow the current offer.
 */
namespace Veltrane.Game.Battle;

/// <summary>Names and explains the boosters of the level that is about to start.</summary>
public sealed class pkUISkillCardInfoPanel : UiWindow
{
    private readonly List<pkUISkillCardInfoItem> cardInfoItems = [];

    public override void OpenWindow(object?[] param) => cardInfoItems.ForEach(row => row.Init());

    [Template(nameof(pkUISkillCardInfoPanel), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.Dialog<pkUISkillCardInfoPanel>(
            "START_BOOSTERS",
            Kit.Medium,
            panel =>
                Enumerable
                    .Range(0, BoosterOffer.Slots)
                    .Select(slot =>
                        pkUISkillCardInfoItem.Build(slot).Set<pkUISkillCardInfoItem>(panel.cardInfoItems.Add)
                    ),
            ribbon: Tone.Blue
        );
}

/// <summary>The row of one slot; hidden when the slot is empty.</summary>
public sealed class pkUISkillCardInfoItem(int itemIndex) : Component
{
    private Image mShowIcon = null!;
    private Label mShowTopInfo = null!;
    private Label mShowCardInfo = null!;

    /// <summary>
    /// The row object comes first, because the out arguments write the built icon and labels into
    /// its private fields, which Init fills later.
    /// </summary>
    public static Node Build(int slot)
    {
        var row = new pkUISkillCardInfoItem(slot);
        return Kit.CardRow(
                640,
                Kit.Picture("Icons/Gift", 84).Into(out row.mShowIcon),
                Kit.Column(
                    0,
                    Kit.Heading("").Sized(500, 40).Aligned(Edge.Left).Into(out row.mShowTopInfo),
                    Kit.Body("").Sized(500, 40).Aligned(Edge.Left).Into(out row.mShowCardInfo)
                )
            )
            .With(row);
    }

    public void Init()
    {
        var itemID = BoosterOffer.At(itemIndex);
        // Set on every opening, so a row hidden for an empty slot comes back when the slot is
        // filled. An id of 0 stops here, before any item data is looked up.
        Node.Active = itemID > 0;
        if (!Node.Active || ItemInfoC.GetDataByID(itemID) is not { } item)
            return;

        mShowIcon.Show(BoosterOffer.IconOf(itemID));
        mShowTopInfo.SetKey(item.nameKey);
        mShowCardInfo.SetKey(item.desKey);
    }
}
