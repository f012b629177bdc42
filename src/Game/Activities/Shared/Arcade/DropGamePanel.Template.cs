/*
 * Lays out a machine's screen: the scenery, the machine in its tilted view, the common buttons and
 * whatever the concrete panel adds on and around them. Build is given the concrete panel type and
 * fills that panel's fields as the nodes are made, while Machine hooks the view's presses to the
 * panel.
 */
namespace Veltrane.Game.Activities;

public abstract partial class DropGamePanel<TSystem, TGame>
{
    /// <summary>From a side of the screen to the middle of its column of buttons.</summary>
    protected const float Column = GameScene.Column;

    protected RankButton btnRank = null!;

    private TiltedView view = null!;
    private Node Tap = null!;
    /// <summary>
    /// Stretched over the whole panel and last in Build's list, after the screen's layer; hidden
    /// until it is switched on.
    /// </summary>
    private Node UIMask = null!;

    /// <param name="hintAt">Where on the machine the hand invites a press.</param>
    /// <param name="onMachine">Laid over the machine, from its middle.</param>
    /// <param name="around">Placed on the screen.</param>
    protected static Node Build<TPanel>(
        string pier,
        Vector2 hintAt,
        Func<TPanel, IEnumerable<Node>> onMachine,
        Func<TPanel, IEnumerable<Node>> around
    )
        where TPanel : DropGamePanel<TSystem, TGame>, new() =>
        Kit.Panel<TPanel>(
            panel =>
                [
                    Kit.Layer(
                            "Screen",
                            [
                                Kit.Scenery(pier),
                                panel.Machine(hintAt, onMachine(panel)).At(Edge.Bottom, 0, Screen.DesignSize.Y / 2),
                                Kit.Countdown(190)
                                    .At(Edge.TopLeft, Column + 6, -112)
                                    .Set<CountdownLabel>(clock => panel.TimeLeft = clock),
                                Kit.CloseButton(panel.CloseUI).Pin(Edge.TopRight, -20, -16),
                                Kit.HelpButton(panel.OnClickTip).Pin(Edge.TopRight, -104, -20),
                                RankButton
                                    .Build("Ranking/Jetton_pc", panel.OnClickRank)
                                    .At(Edge.TopRight, -Column, -190)
                                    .Into(out panel.btnRank),
                                .. around(panel),
                            ]
                        )
                        .FadingIn(),
                    Kit.HitArea().Stretch().Hidden().Into(out panel.UIMask),
                ],
            PanelMotion.None
        );

    /// <summary>
    /// The box is as tall as the design, and Build sets its middle half that height above the
    /// screen's bottom edge, so its foot stays on that edge when a screen is taller.
    /// </summary>
    private Node Machine(Vector2 hintAt, IEnumerable<Node> parts)
    {
        view = new TiltedView();
        view.Pressed += Press;
        var pulse = new Clip("Pulse", 1, loop: true).Scale("", (0, 1), (0.5f, 1.3f, Ease.Linear), (1, 1, Ease.Linear));
        // The box has no size, so hintAt is the middle of the glow and the point the pulse grows
        // from; the hand is set off from it by (26, -40).
        var hint = Kit.Box(0, 0, Kit.Glow(150), Kit.Picture("Kit/Hand", 96).At(26, -40)).With(new ClipPlayer(pulse));
        return Kit.Box(900, Screen.DesignSize.Y, [.. parts, hint.At(hintAt.X, hintAt.Y).Named("Tap").Into(out Tap)])
            .Named("Machine")
            .With(view);
    }
}
