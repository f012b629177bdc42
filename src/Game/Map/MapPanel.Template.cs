namespace Veltrane.Game.Map;

public sealed partial class MapPanel
{
    /// <summary>The arrows keep clear of the home panel's entrances: two on the left, and up to three on the right.</summary>
    private const float LeftInset = 330,
        RightInset = 450;

    /// <summary>Above the road, so that they cover no level.</summary>
    private const float ArrowHeight = 225;

    [Template(nameof(MapPanel), PrefabType.UI, UiType = UiType.Full, MatchType = UIMatchType.Height)]
    private static Node Build()
    {
        var panel = new MapPanel();
        return Kit.Layer(
                nameof(MapPanel),
                Kit.Layer("mapNode").Into(out panel.mapNode),
                Arrow(panel, -90).Named("leftTip").At(Edge.Left, LeftInset, ArrowHeight).Into(out panel.leftTip),
                Arrow(panel, 90).Named("rightTip").At(Edge.Right, -RightInset, ArrowHeight).Into(out panel.rightTip),
                Kit.HitArea().Stretch().Named("Mask").Into(out panel._Mask)
            )
            .With(MapOrder.Canvas(MapOrder.Panel), panel);
    }

    private static Node Arrow(MapPanel panel, float turn) =>
        Kit.Tappable(Kit.Box(96, 96, LevelIndexTip.Pin(turn).Pulsing()), panel.OnMoveMap);
}
