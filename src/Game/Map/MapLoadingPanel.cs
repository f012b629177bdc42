/*
 * Covers the screen while the caller's callback builds what lies behind it, then starts what had
 * to wait for the map. OpenLoadingPanel adds the curtain and keeps it as Instance; MapPanel closes
 * it from Uncover, which also runs after each later chapter load.
 */
namespace Veltrane.Game.Map;

/// <summary>The curtain behind which the home panel and the map are built.</summary>
public sealed class MapLoadingPanel : Singleton<MapLoadingPanel>
{
    private const string TemplateName = "MapLoading";

    public static void OpenLoadingPanel(Action call)
    {
        DebugEx.Log("Map OpenLoadingPanel");
        UIManager.Instance.AddUI(
            TemplateName,
            curtain =>
            {
                // Set before the callback runs, so that a close made from within it already finds
                // the curtain.
                Instance = curtain.Require<MapLoadingPanel>();
                call();
            },
            refused: call
        );
    }

    /// <summary>Takes the curtain away, if it is up.</summary>
    public static void CloseLoadingPanel()
    {
        DebugEx.Log("Map CloseLoadingPanel");
        // With no curtain up, as on a mere change of chapter, the window queue is not advanced and
        // MainMapShow is not sent again.
        if (!Exists)
            return;

        UIManager.Instance.RemoveUI(Instance.Node);
        // Cleared only after RemoveUI has used its node, but before the listeners of MainMapShow
        // run.
        Instance = null!;
        MapLoadFinsih();
    }

    private static void MapLoadFinsih()
    {
        WindowsTaskManager.Instance.OpenNextWindow();
        EventListenerManager.Trigger(EGameEvet.MainMapShow, null);
    }

    [Template(TemplateName, PrefabType.UI, UiType = UiType.Full, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Layer(
                TemplateName,
                Kit.Scenery("Map/Voyage"),
                Piece.Gull.Build(0).At(-260, 150).Scaled(1.2f),
                Piece.Gull.Build(0.5f).At(250, 210),
                Piece.Sailboat.Build(0).At(0, -130).Scaled(2.2f),
                Piece.Waves.Build(0).At(-250, -150).Scaled(1.5f),
                Piece.Waves.Build(0.4f).At(260, -100).Scaled(1.5f),
                Kit.Text("MAP_SETTING_SAIL", TextLook.Outlined.Sized(44)).At(0, -236)
            )
            .With(
                new Canvas
                {
                    OwnSorting = true,
                    SortOrder = MainScene.CurtainOrder,
                    AppearsAtOnce = true,
                },
                new MapLoadingPanel()
            );
}
