/*
 * Lays a dimmed screen with a fish and a speech bubble over the map, hidden until Init gives it a
 * text and a callback. A tap on the backdrop reaches BtClose, which hides it and runs the
 * callback.
 */
namespace Veltrane.Game.Activities.Challenge;

/// <summary>The fish who introduces a chapter of a challenge. A tap anywhere sends it off.</summary>
public sealed class ChallengeFishGuide : Component
{
    private Label info = null!;
    private Action? _call;

    public static Node Build()
    {
        var guide = new ChallengeFishGuide();
        // Starts and ends at -4 degrees, so the loop has no visible seam.
        var swim = new Clip("Swim", 2.4f, loop: true).Turn("", (0, -4), (1.2f, 5), (2.4f, -4));
        return Kit.Layer(
                nameof(ChallengeFishGuide),
                Kit.Backdrop(guide.BtClose).Tinted(Palette.Backdrop.WithAlpha(0.5f)).Named("FishGuide"),
                Kit.Picture("ActivityChallenge/fish").With(new ClipPlayer(swim)).At(-330, -60),
                Kit.Bubble(Edge.Left, Kit.Text("", TextLook.Body.Sized(30), maxWidth: 520).Into(out guide.info))
                    .Pin(Edge.Centre, 150, -30),
                Kit.TapToContinue().At(0, -330)
            )
            .Hidden()
            .With(guide);
    }

    public void Init(string textKey, Action callback)
    {
        (Node.Active, _call) = (true, callback);
        info.SetKey(textKey);
    }

    public void BtClose()
    {
        // Hidden before the callback runs, so a callback that calls Init for another text leaves
        // the guide visible.
        Node.Active = false;
        _call?.Invoke();
    }
}
