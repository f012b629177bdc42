namespace Veltrane.Game.Look;

/// <summary>Shows the state of the control beside it: the face swells under the pointer, sinks when pressed and greys when disabled.</summary>
/// <param name="shape">For art that comes in tones, its sprite name without the tone.</param>
public sealed class ButtonLook(Node face, string? shape = null, Tone tone = Tone.Grey) : Component
{
    private const float HoverGrowth = 7;
    private const float PressShrink = 10;
    private static readonly Color Dimmed = new(0.72f, 0.72f, 0.72f);

    private Control control = null!;
    private Tone shown = tone;
    private bool isDimmed;

    public Node Face => face;

    /// <summary>The colour while the button can be used.</summary>
    public Tone Tone
    {
        get;
        set
        {
            field = value;
            if (IsLive)
                Paint();
        }
    } = tone;

    protected override void OnCreate()
    {
        control = Node.Require<Control>();
        control.StateChanged += Follow;
    }

    protected override void OnEnable()
    {
        face.KillTweens();
        face.LocalScale = Vector3.One;
        Paint();
    }

    private void Follow()
    {
        if (!IsLive)
            return;
        Paint();
        // Small and large buttons move by about the same number of pixels.
        var perPixel = 1 / Math.Max(face.Size.X, 100);
        var scale = control.State switch
        {
            ControlState.Hovered => 1 + HoverGrowth * perPixel,
            ControlState.Pressed => 1 - PressShrink * perPixel,
            _ => 1,
        };
        var sinking = control.State == ControlState.Pressed;
        face.KillTweens();
        face.ScaleTo(scale, sinking ? 0.06f : 0.18f).Eased(sinking ? Ease.OutQuad : Ease.OutBack).Unscaled();
    }

    private void Paint()
    {
        if (shape == null)
            Dim(!control.Interactable);
        else
            Recolour(control.Interactable ? Tone : Tone.Grey);
    }

    private void Dim(bool dim)
    {
        if (isDimmed == dim)
            return;
        isDimmed = dim;
        face.Get<Image>()?.Color = dim ? Dimmed : Color.White;
    }

    private void Recolour(Tone wanted)
    {
        if (shown == wanted)
            return;
        var (before, edge) = (Palette.Edge(shown), Palette.Edge(wanted));
        shown = wanted;
        face.Require<Image>().Show(shape + wanted);
        foreach (var label in face.GetAllInChildren<Label>(includeInactive: true))
        {
            if (label is { Outline: { } outline, Shadow: { } shadow } && outline.Color == before)
                (label.Outline, label.Shadow) = (outline with { Color = edge }, shadow with { Color = edge });
        }
    }
}
