/*
 * Lays out the loading panel: the title screen first, then the status text, the progress bar and
 * two empty nodes for tips. The title screen is a method of its own that other code in the
 * assembly can build too, and its band of water runs its own FishLayer.
 */
namespace Veltrane.Game.Home;

public sealed partial class pkUILoadingPanel
{
    /// <summary>
    /// Shared by TitleArt and TitleScreen, so the listed pictures are the ones shown.
    /// </summary>
    private const string Lagoon = "Loading/Lagoon";
    private const string CardFan = "Loading/CardFan";

    /// <summary>The large pictures of the first frame.</summary>
    public static string[] TitleArt => [Lagoon, CardFan];

    [Template("pkUILoadingPanel", PrefabType.UI, MatchType = UIMatchType.Height)]
    private static Node Build() =>
        Kit.Panel<pkUILoadingPanel>(
            panel =>
                [
                    TitleScreen(),
                    Kit.Value("", TextLook.Outlined).Sized(900, 40).At(Edge.Bottom, 0, 140).Into(out panel.LoadingText),
                    Kit.Progress(640, Tone.Gold, 44).At(Edge.Bottom, 0, 84).Into(out panel.mLoadingProgress),
                    new Node("rightTip").At(Edge.Right).Into(out panel.rightTip),
                    new Node("upTip").At(Edge.Top).Into(out panel.upTip),
                ],
            PanelMotion.None
        );

    /// <summary>The band of open water between the horizon and the beach.</summary>
    private static Node FishNode()
    {
        // Fish take their path from this node's rectangle, so the anchors set where they swim: 23
        // to 38 percent of the height, or 230 to 380 in a layer 1000 high.
        var water = Kit.Layer("FishNode").With(new FishLayer { AddFishTime = 1 });
        (water.AnchorMin, water.AnchorMax) = (new Vector2(0, 0.23f), new Vector2(1, 0.38f));
        return water;
    }

    /// <summary>The lagoon with the game's name over a fan of cards.</summary>
    internal static Node TitleScreen() =>
        Kit.Layer(
            "TitleScreen",
            Kit.Plate(Lagoon).Stretch().Blocking(),
            FishNode(),
            Kit.Rays(820).At(0, 150),
            Kit.Picture(CardFan).At(0, 190).Pulsing(0.02f),
            Kit.Value("Veltrane", TextLook.Prize.Sized(132)).At(0, 52),
            Kit.Plate("Kit/RibbonCoral", 560, 116)
                .At(0, -84)
                .AddChildren(Kit.Value("Solitaire", TextLook.Title.Sized(54)).At(0, 13))
        );
}
