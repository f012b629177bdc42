/*
 * Chooses, loads and scales the picture behind a level. PrepareBackground can fetch it early and
 * hand it back to the pool; Init then requests it under the same name and puts it below root. The
 * previous background stays until the new one arrives. SetScale passes the size of the screen to
 * the background, whose LevelBackground component does the fitting.
 */
namespace Veltrane.Game.Battle;

/// <summary>The backdrop of a level, fitted to the screen.</summary>
public sealed class BattleScene : Singleton<BattleScene>
{
    private const string FallbackBackground = "LevelBG4";
    /// <summary>
    /// Spare width and height, so that the area reaches a little past the edges of the screen.
    /// </summary>
    private const float Overscan = 0.2f;
    private const int BehindTheCards = -1000;

    private Node? _bg;
    private string? _bgName;

    private Node root => Node.Child(nameof(root));

    /// <summary>Has the background of the coming level built and decoded by the time the level opens.</summary>
    public static void PrepareBackground() =>
        PoolManager.Instance.GetPrefab(
            ChooseBackground(),
            GameMain.Instance.Node,
            PrefabType.Item,
            background =>
            {
                Painter.DecodeSoon(background);
                PoolManager.Instance.RetrunPrefab(background);
            }
        );

    /// <summary>Shows the level's background.</summary>
    public void Init(Action? loadOver)
    {
        ResetPos();
        Node.Active = true;
        var name = ChooseBackground();
        // The same background is kept, but it is measured again in case the camera's view has
        // changed.
        if (name == _bgName)
        {
            SetScale();
            loadOver?.Invoke();
            return;
        }

        _bgName = name;
        PoolManager.Instance.GetPrefab(name, root, PrefabType.Item, Show, onFailed: loadOver);

        void Show(Node background)
        {
            // The old picture is returned only now, so the screen is not bare while the new one
            // loads.
            PoolManager.Instance.RetrunPrefab(_bg);
            _bg = background;
            background.Require<SetRenderSortOrder>().SetSortOrder(BehindTheCards);
            SetScale();
            loadOver?.Invoke();
        }
    }

    public void ResetPos()
    {
        // A Move still under way would otherwise pull the node off the origin again.
        Node.KillTweens();
        Node.Position = Vector3.Zero;
    }

    public void Move(Vector3 pos, float duration) => Node.MoveTo(pos, duration);

    public void SetScale()
    {
        // Doubling the upper right corner gives the full size for a camera centred on the origin.
        // A corner at 8.9, 5 gives 17.8 by 10, rounded up to 18 by 10 and widened to 18.2 by 10.2.
        var corner = CameraManager.Instance.BattleCamera.ViewportToWorld(new(1, 1, 0));
        _bg?.Find("Orgin")?.LocalScale = new(
            MathF.Ceiling(2 * corner.X) + Overscan,
            MathF.Ceiling(2 * corner.Y) + Overscan,
            1
        );
    }

    /// <summary>
    /// The treetops come first, then the game mode's own choice, and the fallback where that choice
    /// has no asset.
    /// </summary>
    private static string ChooseBackground()
    {
        if (SceneMoveUpBoardController.GetBattleBgName() is { Length: > 0 } treetops)
            return treetops;
        var name = GameDataCenter.CurGameMode?.GetBattleBgName() ?? "";
        var path = PoolManager.Instance.GetPrefabLoadAssetPath(PrefabType.Item, name);
        return AssetManager.Instance.IsExitAsset(path) ? name : FallbackBackground;
    }

    [Template("pkBattleScene", PrefabType.Item)]
    private static Node Build() => new Node("", new Node(nameof(root))).With(new BattleScene());
}
