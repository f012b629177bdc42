/*
 * Dresses the clam in the art for its surroundings and leaves the choice between closed, open and
 * finished looks to MapStop. Build names each half after its art, and Init finds the halves by
 * those names. Opening finishes the stop at once, without waiting for the panel's outcome.
 */
namespace Veltrane.Game.Map;

/// <summary>A giant clam on the road, which opens the game of reward shells.</summary>
public sealed class MapLevelBox(Node[] looks) : MapStop(looks)
{
    private const string Art = "Map/E_UI_010_BeiKe_";

    private static readonly string[] Halves = ["Close", "Shang", "Xia"];

    public override void Init(MapPositionInfo info)
    {
        // On land the lower half becomes Map/E_UI_010_BeiKe_Xia1, elsewhere
        // Map/E_UI_010_BeiKe_Xia.
        var variant = MapCollectC.IsLand(info.levelId) ? "1" : "";
        foreach (var half in Node.Descendants().Where(part => Halves.Contains(part.Name)))
            half.Require<Image>().Show(Art + half.Name + variant);
        base.Init(info);
    }

    protected override void OpenPanel()
    {
        // Finishing first turns the button off, so a second tap cannot open the panel again.
        SetBoxState(BoxStateType.StateFinish);
        OpenPanelMangr.OpenUIStageRewardPanel();
    }

    [Template(nameof(MapLevelBox), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        new MapLevelBox([
            Half("Close"),
            Kit.Box(0, 0, Kit.Glow(200), Half("Shang"), Half("Xia"), Kit.Picture("Map/Pearl"), Kit.Twinkles(120, 110))
                .Pulsing(),
            Kit.Box(0, 0, Half("Shang"), Half("Xia")),
        ]).Assemble();

    private static Node Half(string name) => Kit.Picture(Art + name, 112).Named(name).At(0, 16);
}
