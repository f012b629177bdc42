/*
 * Builds the node tree of the home screen and fills the fields through which the rest of the class
 * reaches it. The Into calls assign those fields while the tree is being built, so they hold null
 * until Build has run. Rows, docks and columns are pinned to the screen's edges, and the right
 * side mirrors the left by negating the horizontal offset.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Debugging;

namespace Veltrane.Game.Home;

// The frame of the screen. What stands in its columns and rows is in pkUIHomePanel.Entrances.cs.
public sealed partial class pkUIHomePanel
{
    private const float Gap = 6;
    private const float SideMargin = 10;
    /// <summary>
    /// The docks are pinned at -88, so the columns start 122 units below the top of the docks.
    /// </summary>
    private const float ColumnTop = -210;

    private pkUIBtnCoin coins = null!;
    private Node m_BlackMask = null!;
    private EntranceColumn offerColumn = null!;
    /// <summary>
    /// Exists before Build runs, because Build attaches this very object to the activities' column.
    /// Init later has it load its data.
    /// </summary>
    private readonly UIGameActivityEntranceBtnManager activityEntrances = new();

    private Node CoinBtnTrans => coins.CoinIcon;

    /// <summary>
    /// The mask stands after the rows and columns but before the timed coins' places, in keeping
    /// with SetBack, which dims the screen behind those coins.
    /// </summary>
    [Template(nameof(pkUIHomePanel), PrefabType.UI, UiType = UiType.Full)]
    private static Node Build() =>
        Kit.Panel<pkUIHomePanel>(
            home =>
                [
                    Kit.Row(
                            pkUIBtnCoin.Build(opensShop: true).Into(out home.coins),
                            pkUIBtnStar.Build(),
                            pkUIBtnLife.Build()
                        )
                        .Pin(Edge.TopLeft, 22, -14),
                    Kit.Row(
                            12,
                            [
                                .. home.TopRow(),
                                Kit.IconButton(
                                    "Kit/GlyphGear",
                                    () => pkUISettingsPanel.Open(isGameing: false),
                                    size: 64
                                ),
                            ]
                        )
                        .Pin(Edge.TopRight, -20, -12),
                    Dock("LeftDock", home.LeftDock()).Pin(Edge.TopLeft, SideMargin + HomeDock.Rim, -88),
                    Dock("RightDock", home.RightDock()).Pin(Edge.TopRight, -SideMargin - HomeDock.Rim, -88),
                    EntranceColumn
                        .Build(StandingOffers())
                        .Named("Offers")
                        .Pin(Edge.TopLeft, SideMargin, ColumnTop)
                        .Into(out home.offerColumn),
                    EntranceColumn
                        .Build(home.TaskChallenge())
                        .Named("Activities")
                        .With(home.activityEntrances)
                        .Pin(Edge.TopRight, -SideMargin, ColumnTop),
                    Dock("BottomRow", home.BottomRow()).Pin(Edge.BottomLeft, SideMargin + HomeDock.Rim, 12),
                    pkUIBtnNextLevel.Build().Pin(Edge.BottomRight, -26, 20),
                    pkGMChangeButton.Build().Pin(Edge.Top, 0, -84),
                    Kit.Backdrop().Named("BlackMask").Hidden().Into(out home.m_BlackMask),
                    .. home.TimedCoinPlaces(),
                ],
            PanelMotion.None
        );

    /// <summary>
    /// The entrances line up from the left in every dock, the right one included. Callers add
    /// HomeDock.Rim to the side margin, which the columns do without.
    /// </summary>
    private static Node Dock(string name, Node[] entrances) =>
        HomeDock.Under(Kit.Row(Gap, entrances).Aligned(Edge.TopLeft)).Named(name);
}
