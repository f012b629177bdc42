/*
 * Builds the node trees that panels and cameras live in. Spawn puts the interface tree into the
 * world first, then the cameras, and then Measure passes the height canvas's size to
 * CameraManager. WindowShape, attached to the interface root, has Measure run again after the
 * window changes shape. UIManager looks up the canvases, the UI camera and the screen mask by the
 * node names given here.
 */
namespace Veltrane.Game.UI;

/// <summary>
/// The scene that is there from start to end. Three cameras draw in turn: the board, then the panels, then the cards
/// that the tutorial lifts above its mask.
/// </summary>
public static class MainScene
{
    /// <summary>Curtains and the waiting spinner lie above every panel.</summary>
    public const int CurtainOrder = 1000;

    internal const string UICameraName = "UI_Main Camera";
    internal const string ScreenMaskName = "ScreenMask";

    /// <summary>
    /// UISceneObject numbers pop-ups in steps of 10, so the 90th in a stack would reach this order.
    /// </summary>
    private const int TopCanvasOrder = 900;
    private const int ScreenMaskOrder = 2000;
    private const float CameraDistance = 10;

    private static readonly Color BehindEverything = Color.Hex(0x0c7fb0);
    private static readonly Color DeepWater = Color.Hex(0x0b4668);

    /// <summary>Puts the cameras and the UI manager into the world, measured for this screen.</summary>
    public static void Spawn()
    {
        Letterbox.Bars = DeepWater;
        BuildInterface().Spawn();
        // Must follow the interface: BuildCameras reads UIManager.CameraUI, which UIManager
        // assigns in OnCreate.
        BuildCameras().Spawn();
        Measure();
    }

    /// <summary>Tells the cameras the size of the canvas.</summary>
    internal static void Measure()
    {
        var canvas = UIManager.Instance.HeightCanvas.Size;
        CameraManager.SetViewSize(canvas.X, canvas.Y);
    }

    private static Node BuildCameras()
    {
        // The board camera draws every layer but these. HideLayer is in no camera's mask, so nodes
        // moved there vanish from view.
        var notOnBoard = LayerMask(
            GameLayerType.UI,
            GameLayerType.TopUI,
            GameLayerType.GuideCard,
            GameLayerType.HideLayer
        );
        var battle = NewCamera("Camera", depth: 0, ~notOnBoard);
        var guide = NewCamera("GuideCamera", depth: 2, LayerMask(GameLayerType.GuideCard));
        battle.Background = BehindEverything;
        return new Node(nameof(CameraManager), battle.Node, guide.Node).With(
            new CameraManager
            {
                BattleCamera = battle,
                UICamera = UIManager.CameraUI,
                GuideCamera = guide,
            }
        );
    }

    private static Node BuildInterface()
    {
        var camera = NewCamera(UICameraName, depth: 1, LayerMask(GameLayerType.UI, GameLayerType.TopUI));
        // Invisible, yet it covers the screen to catch taps while active. Its order of 2000 puts
        // it above curtains at 1000, and UIManager switches it on and off.
        var screenMask = new Node(ScreenMaskName)
            .Stretch()
            .With(new Canvas { OwnSorting = true, SortOrder = ScreenMaskOrder }, new Image { Color = Color.Clear });

        return new Node(
            nameof(UIManager),
            camera.Node,
            Sheet(nameof(UIManager.WidthCanvas), GameLayerType.UI, match: 0),
            Sheet(nameof(UIManager.HeightCanvas), GameLayerType.UI, match: 1),
            Sheet(nameof(UIManager.WidthTopCanvas), GameLayerType.TopUI, match: 0),
            Sheet(nameof(UIManager.HeightTopCanvas), GameLayerType.TopUI, match: 1).AddChildren(screenMask)
        ).With(new UIManager(), new WindowShape());

        // Match 0 scales by width and 1 by height. UIManager.FitScreen later overwrites the value
        // on both height sheets, setting 0 on narrow screens.
        Node Sheet(string name, GameLayerType layer, float match) =>
            new Node(name) { Layer = (int)layer }.With(
                new CanvasScaler { ReferenceSize = Screen.DesignSize, Match = match },
                new Canvas
                {
                    Camera = camera,
                    Distance = CameraDistance,
                    SortOrder = layer == GameLayerType.TopUI ? TopCanvasOrder : 0,
                }
            );
    }

    private static Camera NewCamera(string name, int depth, int layerMask) =>
        new Node(name) { LocalPosition = new Vector3(0, 0, -CameraDistance) }.Add(
            new Camera { Depth = depth, LayerMask = layerMask }
        );

    private static int LayerMask(params GameLayerType[] layers) =>
        Camera.MaskOf([.. layers.Select(layer => (int)layer)]);
}
