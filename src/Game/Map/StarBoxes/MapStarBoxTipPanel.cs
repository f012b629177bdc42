/*
 * Shows the stars of the box described by the StarBoxStanding it is opened with. OpenWindow works
 * out the reached level from the stars and the row, then sets the message, the scale and the arrow
 * from it. The base class supplies the scale, the help button and the replay, which reads the
 * position kept here.
 */
namespace Veltrane.Game.Map;

/// <summary>A star box that still lies ahead: how far its stars have come, and how many the next level needs.</summary>
public sealed class MapStarBoxTipPanel : StarBoxScalePanel
{
    /// <summary>
    /// Kept from opening because OnReplay reads it, through Position, only after it has called
    /// CloseUI.
    /// </summary>
    private MapPositionInfo? levelInfo;
    private Label tip = null!;
    private Label StarNum = null!;
    private Node PosIndexTip = null!;

    protected override MapPositionInfo? Position => levelInfo;

    protected override void OpenWindow(StarBoxStanding standing)
    {
        var (stars, row) = (standing.Stars, standing.Row);
        // Below the first level this is -1, so the next level is 0: with 7 stars and a first step
        // of 10, the message asks for 3 more.
        var reached = row.LevelOf(stars);
        (levelInfo, StarNum.Text) = (standing.Position, $"{stars}");
        if (reached == FBoxInfo.TopLevel)
            tip.SetKey("STAR_BOX_HIGH");
        else
            tip.SetKey("STRA_BOX_MORE", row.StarsFor(reached + 1) - stars);
        // A level of -1 matches no marker, so none is lit.
        ShowScale(row, reached);
        PosIndexTip.Active = reached < 0;
    }

    [Template(nameof(MapStarBoxTipPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<MapStarBoxTipPanel>(
            "STAR_BOX_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Amount("Icons/Star", style: TextLook.Prize).Into(out panel.StarNum),
                    panel
                        .Scale()
                        .AddChildren(
                            Kit.Picture("Kit/GlyphRight", 34)
                                .Tinted(Palette.Coral)
                                .Pulsing(0.2f)
                                .At(Edge.Left, 20, 14)
                                .Into(out panel.PosIndexTip)
                        ),
                    Kit.Body("").Into(out panel.tip),
                    panel.InfoButton(),
                    Kit.Footer(Kit.Primary("STAR_BOX_REPLAY", panel.OnReplay)),
                ],
            onClose: panel => panel.CloseUI()
        );
}
