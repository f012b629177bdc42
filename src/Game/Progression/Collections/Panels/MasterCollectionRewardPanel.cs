/*
 * Lays out the running suit's tiers as a scrolling row of stamps over a gold progress bar. Strip
 * builds the empty row once, and MasterCollectionOpenNext fills it at opening and again when a new
 * suit starts meanwhile. Stamp positions, content width and bar length all derive from itemW, so
 * they stay aligned only if they change together.
 */
namespace Veltrane.Game.Progression.Collections;

/// <summary>The album's second spread: every tier of the running suit, as a row of stamps.</summary>
public sealed class MasterCollectionRewardPanel : AlbumPanel
{
    private const float viewW = 1000,
        itemW = 166;

    private Node content = null!,
        itemNode = null!,
        rewardSlider = null!;

    /// <summary>
    /// The base OpenWindow has already turned the buttons on, so nothing needs to follow this
    /// guide.
    /// </summary>
    public override void OpenPanelOver() => Guide(EGuideID.MasterCollectionPlay1, SliderInfo.Node);

    public void OpenMasterCollectionPanel() =>
        LeaveFor(() => OpenPanelMangr.OpenUIWindow(nameof(MasterCollectionPanel)));

    protected override void MasterCollectionOpenNext()
    {
        base.MasterCollectionOpenNext();
        var (tiers, reached) = (MasterCollectionMargr.Tiers, MasterCollectionMargr.CollectionIndex);
        // This method can run again while the panel is open, so the former suit's stamps go first.
        // ToList takes a copy, because destroying a cell changes the list being walked.
        itemNode.Children.ToList().ForEach(cell => cell.DestroyNow());
        foreach (var (index, tier) in tiers.Index())
            itemNode.AddChildren(Stamp(index + 1, tier, isReached: index < reached).At((index + 1) * itemW, 0));
        itemNode.SetLayerDeep(itemNode.Layer);

        // Stamp n is placed at n * 166, so the extra width leaves room after the last one.
        content.Wide(itemW * (tiers.Count + 1));
        // The fill ends at the place of the last reached stamp: three reached tiers give 498. With
        // none reached it is hidden.
        rewardSlider.Wide(itemW * reached).Active = reached > 0;
        // At first the lead-in before the first stamp is mostly out of view.
        var left = Math.Clamp(itemW * reached - viewW / 2, itemW / 2, Math.Max(itemW / 2, content.Size.X - viewW));
        // With 8 tiers and 5 reached, the content is 1494 wide and left is 830 - 500 = 330, which
        // puts the fifth stamp mid-view. With none reached, left is held at 83. The inner Max
        // keeps the upper bound from falling below the lower for short rows, where Clamp would
        // throw.
        content.AnchoredPosition = new Vector2(-left, 0);
    }

    private static Node Stamp(int number, FMasterCollectionData tier, bool isReached)
    {
        var cell = MasterCollectionRewardItem.Build().Into(out MasterCollectionRewardItem stamp);
        stamp.Init(number, tier, isReached);
        return cell;
    }

    [Template(nameof(MasterCollectionRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<MasterCollectionRewardPanel>(panel =>
            [
                MasterCollectionSliderInfo.Build(720).At(0, 152).Into(out panel.SliderInfo),
                Kit.Scroll(viewW, 280, panel.Strip(), horizontal: true).At(0, -56),
                Kit.Secondary("COLLECTOR_ABOUT", panel.OpenMasterCollectionPanel).At(-268, -246),
                Kit.Primary("COLLECTOR_PLAY", panel.StartGame).At(268, -246),
            ]
        );

    private Node Strip()
    {
        const float barY = MasterCollectionRewardItem.NumberY;
        // The two insets add up to 256 whatever barY is, which leaves a track 24 high in the 280
        // box, centred on barY.
        var track = Kit.Plate("Kit/Track", scale: 0.75f).Stretch(0, 128 - barY, 0, 128 + barY);
        return Kit.Box(
                viewW,
                280,
                track,
                Kit.Plate("Kit/FillGold", 0, 18, 0.75f).Pin(Edge.Left, 0, barY).Into(out rewardSlider),
                new Node("Stamps").At(Edge.Left).Into(out itemNode)
            )
            .Into(out content);
    }
}
