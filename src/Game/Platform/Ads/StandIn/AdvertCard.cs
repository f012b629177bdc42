namespace Veltrane.Game.Platform;

/// <summary>
/// A poster over the whole game, which goes by itself after a few seconds and can be closed before that. Like a real
/// advert it is on no panel stack, so that neither a change of scene nor a guide can take it away.
/// </summary>
public sealed class AdvertCard : Component
{
    private const int AboveEverything = 31000;

    private readonly HeldSound jingle = new("advertJingle");
    private ProgressBar progress = null!;
    private Label secondsLeft = null!;
    private Action<bool>? ended;
    private float length;
    private float elapsed;

    /// <param name="ended">Told whether the card stayed to its end.</param>
    public static void Show(Poster poster, bool isRewarded, float seconds, Action<bool> ended)
    {
        var card = new AdvertCard { ended = ended, length = seconds };
        var ui = UIManager.Instance;
        var canvas = CameraManager.IsSquareScreen ? ui.WidthTopCanvas : ui.HeightTopCanvas;
        var root = card.Build(poster, isRewarded);
        root.SetLayerDeep(canvas.Layer);
        canvas.AddChildren(root);
        card.jingle.Play();
    }

    protected override void OnUpdate()
    {
        elapsed += Clock.RealDelta;
        progress.Value = elapsed / length;
        secondsLeft.Text = $"{(int)MathF.Ceiling(Math.Max(length - elapsed, 0))}";
        if (elapsed >= length || Keyboard.WasReleased(Key.Escape))
            End();
    }

    private void End()
    {
        var report = ended;
        ended = null;
        jingle.Stop();
        Node.Destroy();
        report?.Invoke(elapsed >= length);
    }

    private Node Build(Poster poster, bool isRewarded)
    {
        var arrive = new Clip("Arrive", 0.35f).Scale("", (0, 0.85f), (0.35f, 1, Ease.OutBack));
        var board = Kit.Box(
            1000,
            600,
            Kit.Plate("Kit/Frame", 1000, 600),
            Kit.Box(920, 440, [Kit.Picture(poster.Backdrop), .. poster.Scene()]).At(0, 36),
            Kit.Ribbon(poster.TitleKey, 660, poster.Tone).At(0, 296),
            Kit.Heading(poster.SloganKey).Sized(860, 60).At(0, -222),
            Kit.CloseButton(End).Named("CloseAdvert").At(Edge.TopRight, -14, -18)
        );
        var timer = Kit.Row(
            14,
            Kit.Text(isRewarded ? "ADVERT_REWARD_IN" : "ADVERT_ENDS_IN", TextLook.Light),
            Kit.Progress(300, Tone.Gold).Into(out progress),
            Kit.Value($"{length}", TextLook.Light).Sized(30, 36).Into(out secondsLeft)
        );
        return Kit.Layer(
                nameof(AdvertCard),
                Kit.Text("ADVERT_MARK", TextLook.Light.Sized(20)).Pin(Edge.TopLeft, 20, -14),
                board.With(new ClipPlayer(arrive)).At(0, 6),
                timer.At(0, -336)
            )
            .With(
                new Canvas { OwnSorting = true, SortOrder = AboveEverything },
                new Image { Color = Palette.Navy },
                this
            );
    }
}
