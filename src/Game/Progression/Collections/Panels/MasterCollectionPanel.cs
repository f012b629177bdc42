/*
 * Shows the wanted suit beside the present tier's bar, with ways to the tier list and to play.
 * Opening fills picture and text through MasterCollectionOpenNext, which also runs when a new suit
 * starts while the album is open. OpenPanelOver then chains two guides, and the end of the second
 * lets the buttons work.
 */
namespace Veltrane.Game.Progression.Collections;

/// <summary>The album's first spread: which suit is wanted, and how far the next reward is.</summary>
public sealed class MasterCollectionPanel : AlbumPanel
{
    private const float PageCentre = 268;

    private Label taskTip = null!;
    private Image suit = null!;
    private Node playButton = null!;

    public override void OpenWindow(object?[] param)
    {
        base.OpenWindow(param);
        // The base call has just set this to true, so it must be cleared afterwards; otherwise
        // play, rewards and close would answer while the guides are still running.
        isOpenBtn = false;
    }

    /// <summary>
    /// Guide calls its follow-up at once when no guide starts, so the chain still reaches the
    /// unlocking step, about 0.1 seconds later.
    /// </summary>
    public override void OpenPanelOver() =>
        Guide(EGuideID.MasterCollectionPlay1, SliderInfo.Node, () => CallAfter(0.1f, GuideToPlay));

    public void OpenRewardPanel() => LeaveFor(() => OpenPanelMangr.OpenUIWindow(nameof(MasterCollectionRewardPanel)));

    protected override void MasterCollectionOpenNext()
    {
        base.MasterCollectionOpenNext();
        // With no tier left to collect, the old text and picture stay.
        if (MasterCollectionMargr.Tier is not { } tier)
            return;
        taskTip.SetKey($"COLLECTOR_TIP_{tier.type}");
        suit.Show($"MasterCollection/newItem_{tier.type}");
    }

    private void GuideToPlay() => Guide(EGuideID.MasterCollectionPlay2, playButton, () => isOpenBtn = true);

    [Template(nameof(MasterCollectionPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<MasterCollectionPanel>(panel =>
            [
                Kit.Picture("MasterCollection/photo")
                    .At(-PageCentre, -34)
                    .Turned(3)
                    .AddChildren(
                        Kit.Rays(380),
                        Kit.Picture("MasterCollection/newItem_3", 300).Pulsing(0.03f).Into(out panel.suit),
                        Kit.Twinkles(300, 300)
                    ),
                Kit.Value("", TextLook.Heading).Sized(430, 150).At(PageCentre, 120).Into(out panel.taskTip),
                MasterCollectionSliderInfo.Build(460).At(PageCentre, -36).Into(out panel.SliderInfo),
                Kit.Secondary("COLLECTOR_REWARDS", panel.OpenRewardPanel).Wide(220).At(PageCentre - 118, -200),
                Kit.Primary("COLLECTOR_PLAY", panel.StartGame)
                    .Wide(220)
                    .At(PageCentre + 118, -200)
                    .Into(out panel.playButton),
            ]
        );
}
