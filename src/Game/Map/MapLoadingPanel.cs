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
        if (!Exists)
            return;

        UIManager.Instance.RemoveUI(Instance.Node);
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
                new Node("ImgBG").Stretch().With(new Image("Map/SeaLagoon")),
                Kit.Glow(620).At(0, 30),
                Piece.Waves.Build(0).At(-220, -50),
                Piece.Waves.Build(0.4f).At(230, 10),
                Piece.Sailboat.Build(0).At(0, -60).Scaled(1.5f),
                Kit.Text("MAP_SETTING_SAIL", TextLook.Outlined.Sized(36)).At(0, -140)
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
