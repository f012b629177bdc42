namespace Veltrane.Game.Social;

/// <summary>
/// One mail in the box: a title, the time that it has left and two lines of its text, which an arrow unfolds. A title or
/// a text that is a text key is shown in the player's language.
/// </summary>
public abstract class MailBoxItem(long startTime, long endTime) : Component
{
    protected const float TextLeft = 124;

    private const float TextHeight = 56;
    private const float HeadHeight = 132;
    private const int EllipsisRoom = 3;

    private Label desc = null!,
        time = null!;
    private Node arrow = null!;
    private string fullText = "";

    public long StartTime => startTime;

    public ArrowType ArrowType { get; private set; }

    /// <summary>The room under the text.</summary>
    protected virtual float FootHeight => 0;

    public abstract Node Build(float width);

    /// <summary>Shows as much of a text as fits the label's box, and an ellipsis for the rest.</summary>
    public static void SetTextWithEllipsis(Label label, string value)
    {
        if (Fits(value))
            return;
        var (fitting, tooMany) = (0, value.Length);
        while (tooMany - fitting > 1)
        {
            var middle = (fitting + tooMany) / 2;
            (fitting, tooMany) = Fits(value[..middle]) ? (middle, tooMany) : (fitting, middle);
        }
        var kept = Math.Max(0, fitting - EllipsisRoom);
        label.Text = value[..(char.IsLowSurrogate(value[kept]) && kept > 0 ? kept - 1 : kept)] + "…";

        bool Fits(string text)
        {
            label.Text = text;
            return label.PreferredHeight <= label.Node.Size.Y;
        }
    }

    public void ArrowBtn()
    {
        var unfolds = ArrowType == ArrowType.ON;
        ArrowType = unfolds ? ArrowType.DOWN : ArrowType.ON;
        arrow.Turned(unfolds ? 0 : 180);
        desc.Text = fullText;
        desc.Node.High(unfolds ? desc.PreferredHeight + 1 : TextHeight);
        Node.High(HeadHeight + FootHeight + desc.Node.Size.Y - TextHeight);
        SetTextWithEllipsis(desc, fullText);
    }

    protected Node Letter(float width, string picture, string? title, string? text, params Node[] foot)
    {
        var card = Kit.Card(width, HeadHeight + FootHeight, golden: foot.Length > 0)
            .AddChildren([
                Kit.Picture(picture, 92).Pin(Edge.TopLeft, 20, -18),
                Kit.Value(StrUtil.GetText(title), TextLook.Heading.Sized(28))
                    .Sized(width - TextLeft - 200, 40)
                    .Aligned(Edge.Left)
                    .Pin(Edge.TopLeft, TextLeft, -14)
                    .Set<Label>(label => label.RichText = false),
                Kit.Countdown(170).Pin(Edge.TopRight, -18, -10).Into(out time),
                Kit.Box(width - TextLeft - 72, TextHeight)
                    .With(desc = TextLook.Body.Sized(21).NewLabel())
                    .Pin(Edge.TopLeft, TextLeft, -58),
                Kit.Tappable(
                        Kit.Box(
                            48,
                            48,
                            Kit.Picture("Kit/GlyphUp", 34).Tinted(Palette.Wood).Turned(180).Into(out arrow)
                        ),
                        ArrowBtn
                    )
                    .Named("arrow")
                    .Pin(Edge.TopRight, -18, -62)
                    .Into(out Node arrowButton),
                .. foot,
            ]);
        (desc.Wrap, desc.RichText, desc.Align) = (true, false, TextAlign.TopLeft);
        SetTextWithEllipsis(desc, fullText = StrUtil.GetText(text));
        arrowButton.Active = desc.Text != fullText;
        return card.Named(GetType().Name).With(this);
    }

    /// <summary>Takes the mail out of its saved list.</summary>
    protected abstract void Forget();

    protected override void OnEnable()
    {
        time.Text = CountdownLabel.Precise(TimeLeft());
        CallEvery(0, 1, updateEndTime);
    }

    protected override void OnDisable() => CancelCalls();

    private TimeSpan TimeLeft() => NetTimeTool.ConvertToUtcDateTime(endTime) - NetTimeTool.Instance.GetNetTime();

    private void updateEndTime()
    {
        time.Text = CountdownLabel.Precise(TimeLeft());
        if (TimeLeft().TotalSeconds > -1)
            return;
        CancelCalls();
        Forget();
        EventListenerManager.Trigger(EGameEvet.collectEndUpdate, null);
    }
}

/// <summary>Whether a mail's text is folded (<see cref="ON"/>) or shown whole.</summary>
public enum ArrowType
{
    ON,
    DOWN,
}
