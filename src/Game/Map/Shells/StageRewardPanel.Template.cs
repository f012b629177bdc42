/*
 * Builds the window's node tree and holds the geometry of the shells. Build fills the panel's node
 * fields while the tree is made, and BuildShells fills its list of shells. PlaceOf gives the
 * places at the start of a game, and SlotOf those of the line in which the won shells gather at
 * its end.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Map;

public sealed partial class StageRewardPanel
{
    /// <summary>
    /// Shells 0 to 4 stand at x from -440 to 440, and shells 5 to 8 half a pitch inward, from -330
    /// to 330.
    /// </summary>
    private const int BackRow = 5;
    private const float ShellPitch = 220;
    private const float LineWidth = 1240;

    /// <summary>Five shells behind and four in front.</summary>
    private static Vector3 PlaceOf(int shell) =>
        shell < BackRow ? new((shell - 2) * ShellPitch, 100, 0) : new((shell - BackRow - 1.5f) * ShellPitch, -110, 0);

    /// <summary>
    /// Centres the line on x = 0: three shells stand at -220, 0 and 220. Up to five keep the full
    /// pitch; from six on the pitch shrinks to LineWidth / count, such as 155 for eight.
    /// </summary>
    private static Vector3 SlotOf(int index, int count) =>
        new((index - (count - 1) / 2f) * Math.Min(ShellPitch, LineWidth / count), 30, 0);

    [Template(nameof(StageRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<StageRewardPanel>(
            panel =>
                [
                    new Node("Water").Stretch().With(new Image("Curtains/Depths")),
                    Kit.Layer("FishNode").With(new FishLayer { AddFishTime = 2.5f }),
                    Seabed(),
                    Piece.Fish.Build(0).At(-480, 240).Scaled(1.5f),
                    Piece.Fish.Build(0.4f).At(500, -60).Scaled(1.3f),
                    Piece.Crab.Build(0).At(Edge.Bottom, -380, 14),
                    Kit.Ribbon("STAGE_SHELL_TITLE", 600).At(Edge.Top, 0, -84),
                    Kit.Text("STAGE_SHELL_TIP", TextLook.Outlined.Sized(30), 900).At(0, -262).Into(out panel.Tip),
                    new VipTip(EBenifitType.EBenifit3).Build(100).At(0, 196).Into(out panel.VipTip),
                    Kit.Box(0, 0, panel.BuildShells()).Named("Parent"),
                    Kit.Row(
                            40,
                            Kit.Advert("STAGE_SHELL_RV", panel.WatchBtnLogic).Into(out panel.WatchBtn),
                            Kit.Primary("MAP_COLLECT", panel.CollectBtnLogic).Into(out panel.CollectBtn)
                        )
                        .At(0, -220),
                    Kit.Box(0, 0).At(Edge.TopLeft, 60, -44).Into(out panel.m_TweenEndPoint),
                ],
            PanelMotion.Fade
        );

    /// <summary>Its plants keep to the sides of the screen, and the sand between them is as wide as it must be.</summary>
    private static Node Seabed()
    {
        const float height = 220;
        var seabed = Kit.Plate("StageReward/Seabed").Stretch(top: -height);
        seabed.AnchorMax = Edge.BottomRight;
        return seabed;
    }

    /// <summary>
    /// The list is filled before the nodes are handed over, and its order is the shell number that
    /// PlaceOf expects.
    /// </summary>
    private IEnumerable<Node> BuildShells()
    {
        while (items.Count < StageRewardInfo.ShellCount)
            items.Add(StageRewardItem.Build(this).Require<StageRewardItem>());
        return items.Select(shell => shell.Node);
    }
}
