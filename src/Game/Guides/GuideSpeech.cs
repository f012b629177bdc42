/*
 * Builds a row of an animated turtle and a text bubble, and fits it to each text. Say sets the
 * text and rebuilds the layout at once; PopUp then scales the row in and sets IsSettled when the
 * tween ends. Say has to come before PopUp, because it kills the node's tweens.
 */
namespace Veltrane.Game.Guides;

/// <summary>Shelly the turtle, who teaches the game, and the bubble with what she says.</summary>
public sealed class GuideSpeech : Component
{
    private const float PopSeconds = 0.3f;

    private Label text = null!;

    public bool IsSettled { get; private set; }

    public Vector2 TextSize => text.Node.Size;

    /// <param name="footnote">Goes under the text.</param>
    public static Node Build(string name, float textWidth, params Node[] footnote)
    {
        var speech = new GuideSpeech();
        var words = Kit.Body("", textWidth).Named($"{name}Text").Into(out speech.text);
        return Kit.Row(Shelly(), Kit.Bubble(Edge.Left, [words, .. footnote])).Named($"{name}Panel").With(speech);
    }

    /// <summary>Takes the size that a text needs; without one it hides.</summary>
    public void Say(string? key, object?[]? arguments)
    {
        // Tweens go before the flag is cleared, or an earlier pop-up could still mark the new text
        // as settled.
        Node.KillTweens();
        IsSettled = false;
        Node.Active = !string.IsNullOrEmpty(key);
        if (!Node.Active)
            return;
        text.SetKey(key!, arguments ?? []);
        Layout.RebuildNow(Node);
    }

    public void PopUp() =>
        Node.Scaled(0.7f).ScaleTo(1, PopSeconds).Eased(Ease.OutBack).OnComplete(() => IsSettled = true);

    private static Node Shelly()
    {
        var flipper = Kit.Picture("Guide/ShellyFlipper").Named("Flipper");
        flipper.Pivot = new Vector2(0.75f, 0.12f);
        var body = Kit.Box(
                140,
                150,
                flipper.At(-34, -26),
                Kit.Picture("Guide/Shelly"),
                Kit.Picture("Guide/ShellyBlink").Named("Eyelids").Hidden()
            )
            .Named("Body");
        // The clip addresses nodes by path, so renaming Body, Flipper or Eyelids above breaks it.
        // In each 3.2-second loop the flipper swings from 10 to 38 twice, and the eyelids show
        // from 2.2 to 2.35 seconds.
        var idle = new Clip("Idle", 3.2f, loop: true)
            .Y("Body", (0, 0), (0.8f, 4), (1.6f, 0), (2.4f, 4), (3.2f, 0))
            .Turn("Body/Flipper", (0, 10), (0.3f, 38), (0.6f, 10), (0.9f, 38), (1.2f, 10), (3.2f, 10))
            .Active("Body/Eyelids", (0, false), (2.2f, true), (2.35f, false));
        return Kit.Box(140, 130, body).Named("Shelly").With(new ClipPlayer(idle));
    }
}
