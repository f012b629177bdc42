/*
 * Draws one cell of the tile-link board and reports taps on it. Build makes the node once; init
 * then fills it from a TileData and can be called again to show another card or an empty cell. The
 * two overlays, one for selected and one for hinted, are never switched on together by the methods
 * here.
 */
namespace Veltrane.Game.Activities.Linlink;

/// <summary>One card of the board on screen, with its two highlights.</summary>
public sealed class LinlinkTile : Component
{
    private const string Shake = "E_TongHong_02_HuangDong_01";
    private const string Flip = "Flip";

    private static readonly Vector2 Size = new(90, 127);

    private Image image = null!;
    private Node maskLayer = null!;
    private Node maskLayer1 = null!;
    private ClipPlayer moves = null!;

    public TileData Data { get; private set; } = new();

    public bool IsHinted => maskLayer1.Active;

    public static Node Build(Action<LinlinkTile> onTap)
    {
        var tile = new LinlinkTile();
        // Each clip also resets what the other one animates: Shake starts at full width and Flip
        // starts upright. A flip cut short by a shake therefore doesn't leave the card narrow.
        tile.moves = new ClipPlayer(
            new Clip(Shake, 0.35f).Turn("", (0, 0), (0.07f, 9), (0.16f, -9), (0.26f, 5), (0.35f, 0)).ScaleX("", (0, 1)),
            new Clip(Flip, 0.3f).ScaleX("", (0, 0), (0.3f, 1, Ease.OutBack)).Turn("", (0, 0))
        );
        var face = Kit.Box(
            0,
            0,
            Kit.Picture("Cards/c1", Size.X, Size.Y).Into(out tile.image),
            Kit.Picture("Linlink/chosen").Hidden().Into(out tile.maskLayer),
            Kit.Picture("Linlink/hinted").Pulsing().Hidden().Into(out tile.maskLayer1)
        );
        return Kit.HitArea(LinlinkBoard.Pitch.X, LinlinkBoard.Pitch.Y)
            .With(new Button(() => onTap(tile)), tile)
            .AddChildren(face.With(tile.moves));
    }

    /// <summary>Turns its card up, or hides for an empty cell.</summary>
    public void init(TileData data)
    {
        Data = data;
        // Cleared before the check for an empty cell, so a reused tile brings no highlight along.
        maskLayer.Active = maskLayer1.Active = false;
        (Node.Active, Node.LocalPosition) = (data.type, data.position);
        if (!data.type)
            return;
        // The node's name doubles as the picture's file name on the next line.
        Node.Name = LinlinkBoard.FaceOf(data.idText);
        image.Show($"Cards/{Node.Name}");
        moves.Play(Flip);
    }

    /// <summary>Shows or hides that it is selected.</summary>
    public void setTileTexture(bool isOn) => (maskLayer.Active, maskLayer1.Active) = (isOn, maskLayer1.Active && !isOn);

    /// <summary>Shows that it is one of a pair.</summary>
    public void GuideShow() => (maskLayer.Active, maskLayer1.Active) = (false, true);

    public void TileNoLinkShake()
    {
        setTileTexture(false);
        moves.Play(Shake);
    }
}
