/*
 * Shows the number of elements left on the current board, or a flag on the last one. Init binds
 * the cell to the board controller and registers it there, and must succeed before RefreshUI,
 * Show, Hide or PlayEff is called. RefreshUI reads everything shown from that controller, so no
 * count is kept here. Slides and pulses move the inner Orgin node, not the cell itself.
 */
namespace Veltrane.Game.Battle;

/// <summary>Shows how many lowest cards the board in play has left, or the summit's flag on the last board.</summary>
public sealed class UIScenePropsMoveUpBoard : UIScenePropsBase
{
    private const string Sparkle = "EFF_UI_ShangYiPaiJu_ShuZi";
    private const string Leaves = "EFF_UI_ShangYiPaiJu_LuoYe";
    private const float SlideTime = 0.5f;
    private const float PulseTime = 0.3f;
    private const float OutOfSight = 150;

    /// <summary>
    /// Zero at both ends and 1 halfway, so the pulse grows from 1 to 1.2 in 0.15 seconds and is
    /// back at 1 after 0.3.
    /// </summary>
    private static readonly Curve _ScaleCurve = new((0, 0), (0.5f, 1), (1, 0));

    private SceneMoveUpBoardController _sceneMoveUpBoardController = null!;
    private Node Orgin = null!,
        Match = null!,
        End = null!;

    /// <summary>Where the markers fly to.</summary>
    public Node tizi { get; private set; } = null!;

    public override void Init(params object?[] param)
    {
        // The first prop of the list must be the board controller. With an empty list or another
        // prop first, nothing is bound.
        if (param is not [List<ScenePropsBasic> and [SceneMoveUpBoardController board, ..], ..])
            return;
        _sceneMoveUpBoardController = board;
        board.UIScenePropsMoveUpBoard = this;
        // Running tweens are stopped before the reset, or they would go on to overwrite it.
        Orgin.KillTweens();
        Orgin.ResetLocal();
        RefreshUI();
    }

    public void RefreshUI()
    {
        var board = _sceneMoveUpBoardController;
        (Match.Active, End.Active) = (!board.IsOnLastBoard, board.IsOnLastBoard);
        if (Match.Active)
            Num.Text = $"{board.MoveUpBoardDatas[board.CurBoardIndex].GetMoveUpBoardElements().Count}";
    }

    public void Show() => Slide(0);

    public void Hide() => Slide(OutOfSight);

    /// <summary>A marker has arrived, and its card left so many behind.</summary>
    public void PlayEff(int surplusColleNum)
    {
        if (_sceneMoveUpBoardController.IsOnLastBoard)
            return;
        // With 2 markers left on the card this plays up_collection, with 0 up_finish.
        AudioManager.PlaySound(surplusColleNum > 0 ? "up_collection" : "up_finish");
        Tween
            .Value(1, 1.2f, PulseTime, scale => Orgin.LocalScale = new(scale))
            .Eased(_ScaleCurve)
            .For(Orgin)
            .OnComplete(() =>
            {
                // The number is refreshed only here, so it changes as the pulse ends and not when
                // the marker lands.
                Orgin.LocalScale = Vector3.One;
                tizi.PlayEffect(Sparkle);
                RefreshUI();
            });
    }

    /// <summary>Leaves fall past while the next board comes down.</summary>
    public void DropLeaves()
    {
        BoardEffects.Play(Leaves, new(0, Node.Position.Y, 0));
        AudioManager.PlaySound("leaf");
    }

    private void Slide(float height)
    {
        // Refreshed before the move, so the counter comes into view with the current board's
        // number or flag.
        RefreshUI();
        Orgin.MoveLocalYTo(height, SlideTime).Eased(Ease.InOutCubic);
    }

    [Template(nameof(UIScenePropsMoveUpBoard), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        // tizi becomes a sibling of Orgin, at the same offset as the icon, so the flight target
        // stays put while the body slides or pulses.
        var counter = new UIScenePropsMoveUpBoard { tizi = new Node(nameof(tizi)).At(Edge.Left, 28) };
        var body = Kit.Box(
            CellSize.X,
            CellSize.Y,
            Plate(),
            Icon("Props/Ladder"),
            Kit.Layer(nameof(Match), Number()).Into(out counter.Match),
            Kit.Picture("Props/Summit", 42).At(Edge.Left, 84).Named(nameof(End)).Into(out counter.End)
        );
        return Kit.Box(CellSize.X, CellSize.Y, body.Named(nameof(Orgin)).Into(out counter.Orgin), counter.tizi)
            .With(counter);
    }

    [Template(Sparkle, PrefabType.Effect)]
    private static Node BuildSparkle() => Kit.SparkleBurst(70);

    [Template(Leaves, PrefabType.Effect)]
    private static Node BuildLeaves() =>
        new Node().With(
            new ParticleEmitter("Props/FallingLeaf")
            {
                Burst = 36,
                Area = new(1500, 160),
                Direction = (250, 290),
                Speed = (260, 760),
                Life = (0.9f, 1.4f),
                Size = (24, 46),
                Angle = (0, 360),
                Spin = (-260, 260),
            }
        );
}
