/*
 * Covers the screen with a large digit that counts down to the start of a game. The layer is built
 * hidden; Count shows it, beats once a second and hides it again, but only while a routine steps
 * through it.
 */
namespace Veltrane.Game.Activities;

/// <summary>The five seconds between paying for a game and its start.</summary>
public sealed class StartCountdown : Component
{
    private const int Seconds = 5;

    private readonly HeldSound countdown = new("countdown");
    private Label digit = null!;
    private ClipPlayer beat = null!;

    public static Node Build()
    {
        var counter = new StartCountdown();
        var pop = new Clip("Beat", 0.4f).Scale("", (0, 1.6f), (0.4f, 1, Ease.OutBack));
        return Kit.Layer(
                "TimeDown",
                Kit.Backdrop().Set<Image>(shade => shade.BlocksPointer = false),
                Kit.Rays(620),
                Kit.Value("", TextLook.Prize.Sized(230))
                    .At(0, 0)
                    .Into(out counter.digit)
                    .With(counter.beat = new ClipPlayer(pop)),
                Kit.Text("GAME_GET_READY", TextLook.Outlined.Sized(44)).Sized(700, 64).At(0, 200)
            )
            .With(counter)
            .Hidden();
    }

    /// <summary>For the panel's routine to wait for.</summary>
    public IEnumerable<Wait> Count()
    {
        Node.Active = true;
        countdown.Play();
        // Shows 5 down to 1 for a second each; 0 is not shown.
        for (var left = Seconds; left > 0; left--)
        {
            digit.Text = $"{left}";
            beat.Play();
            yield return Wait.Seconds(1);
        }

        Node.Active = false;
    }

    /// <summary>
    /// Hiding the node at the end of Count leads here too, so the sound stops after a full count as
    /// well as after one cut short.
    /// </summary>
    protected override void OnDisable() => countdown.Stop();
}
