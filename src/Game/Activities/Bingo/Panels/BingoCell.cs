/*
 * Draws one cell of the card and passes its taps on. Build makes the nodes once, SetData binds a
 * cell's data and resets its look, and InitShow switches between the open, scoring and finished
 * looks. The marker is shown separately by ShowXiaoguo, so the panel can let it fly in after the
 * card. The pulse of the newest number runs on the face and its background, and StopClickTween has
 * to undo it before another look is set.
 */
namespace Veltrane.Game.Activities.Bingo;

/// <summary>One cell of the card on screen. It shows its <see cref="CellData"/> only when it is told to.</summary>
public sealed class BingoCell : Component
{
    public const float Size = 104;

    private const float PulseSeconds = 0.8f;
    private const float MarkerSeconds = 0.2f;

    private static readonly Vector2 MarkerPlace = new(35, 34);

    /// <summary>
    /// Holds the pictures and texts, and is what the pulse scales.
    /// </summary>
    private Node face = null!;
    private Image areabg = null!;
    private Node back = null!;
    private Node end = null!;
    private Label count = null!;
    private Label jinfen = null!;
    private Image xiaoguo = null!;
    private Node lineLight = null!;

    public CellData Data { get; private set; } = new();

    /// <summary>A bonus that is also a bomb is played as a bonus.</summary>
    public bool Explodes => Data is { isBomb: true, isBonus: false };

    public bool HasMarker => Data.isBonus || Data.isBomb;

    /// <summary>
    /// The panel passes its handler, which gets the cell itself and reads the data from it at the
    /// time of the tap, so SetData can bind new data to the same node.
    /// </summary>
    public static Node Build(Action<BingoCell> onTap)
    {
        var cell = new BingoCell();
        cell.face = Kit.Box(
            Size,
            Size,
            Kit.Picture("BingoPanel/diban0", Size).Into(out cell.areabg),
            Kit.Picture("BingoPanel/back", Size).AddChildren(Kit.SparkleBurst(70)).Hidden().Into(out cell.back),
            Kit.Stamped(Kit.Picture("BingoPanel/daub", 92)).At(0, 3).Into(out cell.end),
            Kit.Value("", TextLook.Heading.Sized(44)).Sized(84, 56).At(0, 3).Into(out cell.count),
            Kit.Value("", TextLook.Caption.Sized(17)).Sized(70, 22).At(0, -29).Into(out cell.jinfen),
            Kit.Picture("BingoPanel/bonus", 36).At(MarkerPlace.X, MarkerPlace.Y).Into(out cell.xiaoguo),
            Kit.Box(0, 0, Kit.Picture("BingoPanel/lit", Size).Pulsing(0.08f), Kit.SparkleBurst(90))
                .Hidden()
                .Into(out cell.lineLight)
        );
        // The button sits on the hit area around the face, so the area for taps keeps its size
        // while the face pulses.
        return Kit.HitArea(Size, Size).With(new Button(() => onTap(cell)), cell).AddChildren(cell.face);
    }

    /// <summary>Shows a cell without its marker; one that was opened is shown as done.</summary>
    public void SetData(CellData cellData)
    {
        Data = cellData;
        Node.Name = $"Cell{Data.count}";
        areabg.Show($"BingoPanel/diban{BingoCard.BlockOf(Data.count)}");
        xiaoguo.Show(Data.isBonus ? "BingoPanel/bonus" : "BingoPanel/zhadan");
        (count.Text, jinfen.Text) = ($"{Data.count}", $"+{Data.integral}");
        // The marker stays hidden until ShowXiaoguo, even for a bonus or a bomb, and the light of
        // a line from an earlier card is put out.
        xiaoguo.Node.Active = lineLight.Active = false;
        InitShow(Data.completed ? CellState.END : CellState.START);
    }

    /// <summary>
    /// GETINTEGRAL shows the back picture while the points fly; END shows the daub with a white
    /// number and hides the points. The state is also written to the cell's data.
    /// </summary>
    public void InitShow(CellState state)
    {
        StopClickTween();
        Data.CellState = state;
        (back.Active, end.Active) = (state == CellState.GETINTEGRAL, state == CellState.END);
        count.Color = state == CellState.END ? Color.White : Palette.Ink;
        jinfen.Node.Active = state != CellState.END;
    }

    /// <param name="from">The point of the world from which the marker flies in, if it does.</param>
    public void ShowXiaoguo(Vector3? from = null)
    {
        var marker = xiaoguo.Node;
        // An earlier flight is ended first, or it would go on moving the marker after its position
        // is set.
        marker.KillTweens();
        marker.Active = HasMarker;
        // Without a starting point the marker is put on its place at once, and the move below
        // covers no distance.
        marker.Position = from ?? face.ToWorld(MarkerPlace.WithZ());
        marker.MoveLocalTo(MarkerPlace.WithZ(), MarkerSeconds);
    }

    public void ShowSG(bool isLit) => lineLight.Active = isLit;

    public void CanClickTween()
    {
        // The old pulse is cleared first, so loops do not pile up and the new one starts from full
        // size and white.
        StopClickTween();
        face.ScaleTo(0.9f, PulseSeconds).Loop(mode: LoopMode.Yoyo);
        areabg.ColorTo(Palette.Gold, PulseSeconds).Loop(mode: LoopMode.Yoyo);
    }

    /// <summary>
    /// Killing a pulse leaves the face at whatever size and colour it had reached, so both are set
    /// back.
    /// </summary>
    public void StopClickTween()
    {
        face.KillTweens();
        Tween.KillAll(areabg);
        (face.LocalScale, areabg.Color) = (Vector3.One, Color.White);
    }

    /// <summary>
    /// The pulse loops without an end of its own, so it is stopped when the cell is disabled.
    /// </summary>
    protected override void OnDisable() => StopClickTween();
}
