namespace Veltrane.Game.Activities;

/// <summary>A ring of cells, the token that hops round it, and the two dice that are thrown into its middle.</summary>
public sealed class RingBoard : Component
{
    public const float HopSeconds = 0.3f;
    public const float HopHeight = 60;

    private const float ThrowSeconds = 0.95f;
    private const float SecondsToRead = 0.2f;
    private const float DieEdge = 72;

    private static readonly Vector3 TokenOffset = new(0, 48, 0),
        ShadowOffset = new(0, 5, 0);

    private readonly List<(Image Pad, Image Icon, Label Count)> DiceMapPoints = [];
    private readonly List<Die> Dices = [];
    private Node Flag = null!;
    private Image Shadow = null!;

    /// <summary>The cell on which the token is shown.</summary>
    public int ShownCell { get; private set; }

    /// <summary>What the two dice show together.</summary>
    public int ShownSteps => Dices.Sum(die => die.ShownFace);

    /// <param name="places">Of the cells, from cell 1.</param>
    /// <param name="token">It stands on the point 48 below its centre.</param>
    /// <param name="table">Where the dice come to rest.</param>
    public static Node Build(IEnumerable<Vector2> places, Node token, Vector2 table)
    {
        var board = new RingBoard();
        var cells = places.Select(board.Cell).ToList();
        var idle = new Clip("Idle", 1.4f, loop: true).Y(
            "Token",
            (0, 0),
            (0.7f, 5, Ease.InOutSine),
            (1.4f, 0, Ease.InOutSine)
        );
        return Kit.Box(
                0,
                0,
                [
                    .. cells.OrderByDescending(cell => cell.AnchoredPosition.Y),
                    Kit.Picture("Dice/Shadow", 76, 44).Into(out board.Shadow),
                    new Node(nameof(Flag), token.Named("Token")).With(new ClipPlayer(idle)).Into(out board.Flag),
                    Die.Ivory(DieEdge).At(table.X - 56, table.Y + 10).Set<Die>(board.Dices.Add),
                    Die.Ivory(DieEdge).At(table.X + 56, table.Y - 14).Set<Die>(board.Dices.Add),
                ]
            )
            .Named(nameof(RingBoard))
            .With(board);
    }

    /// <summary>Where a cell is, in the world.</summary>
    public Vector3 PositionOf(int cell) => NodeOf(cell).Position;

    /// <param name="icon">Null for a bare cell.</param>
    public void ShowCell(int cell, string pad, string? icon, string count = "")
    {
        var parts = DiceMapPoints[cell - 1];
        parts.Pad.Show(pad);
        parts.Pad.SetNativeSize();
        (parts.Icon.Enabled, parts.Count.Text) = (icon != null, count);
        if (icon != null)
            parts.Icon.Show(icon);
    }

    public void Place(int cell)
    {
        Tween.KillAll(this);
        var place = NodeOf(ShownCell = cell).LocalPosition;
        (Flag.LocalPosition, Shadow.Node.LocalPosition) = (place + TokenOffset, place + ShadowOffset);
        (Shadow.Alpha, Shadow.Node.LocalScale) = (1, Vector3.One);
    }

    /// <summary>The wait ends when the dice have settled and could be read.</summary>
    public Wait Throw(RingThrow dice) =>
        Tween
            .Sequence()
            .Then(Dices[0].Throw(dice.First, new Vector2(520, -150), ThrowSeconds))
            .With(Dices[1].Throw(dice.Second, new Vector2(470, -210), ThrowSeconds * 0.92f))
            .Wait(SecondsToRead)
            .Ended();

    /// <summary>The wait ends as the token comes down, which presses the cell in for a moment.</summary>
    public Wait Hop(int cell, float seconds = HopSeconds, float height = HopHeight)
    {
        var place = NodeOf(cell).LocalPosition;
        return Tween
            .Sequence()
            .At(0, Flag.JumpLocalTo(place + TokenOffset, height, 1, seconds).Eased(Ease.Linear))
            .At(0, Shadow.Node.MoveLocalTo(place + ShadowOffset, seconds).Eased(Ease.Linear))
            .At(0, Tween.Progress(seconds, time => Lift(MathF.Sin(time * MathF.PI))).Eased(Ease.Linear))
            .At(seconds - HopSeconds, () => AudioManager.PlaySound("effect_guide1_handcard"))
            .OnComplete(() =>
            {
                ShownCell = cell;
                NodeOf(cell).Require<ClipPlayer>().Play();
            })
            .For(this)
            .Ended();

        void Lift(float share) =>
            (Shadow.Alpha, Shadow.Node.LocalScale) = (1 - share / 2, new Vector3(1 - share * 0.8f));
    }

    private Node NodeOf(int cell) => DiceMapPoints[cell - 1].Pad.Node.Parent!;

    private Node Cell(Vector2 place, int index)
    {
        var pressed = new Clip("Pressed", 0.3f).Scale("", (0, 1), (0.08f, 0.88f), (0.3f, 1, Ease.OutBack));
        var cell = Kit.Box(
            0,
            0,
            Kit.Picture("Dice/PadSand").Into(out Image pad),
            Kit.Picture("Icons/Coin", 60).At(0, 16).Named("icon").Into(out Image icon),
            Kit.Value("", TextLook.Outlined.Sized(22)).Sized(84, 28).At(0, -18).Into(out Label count)
        );
        DiceMapPoints.Add((pad, icon, count));
        return cell.At(place.X, place.Y).Named($"{index + 1}").With(new ClipPlayer(pressed) { AutoPlay = false });
    }
}
