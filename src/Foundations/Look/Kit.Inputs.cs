/*
 * Builds the controls that hold a state: switch, checkbox, tabs, slider and text field. The
 * switch, the checkbox and each tab draw their off state first and then pass through Toggling,
 * which joins a Toggle to a callback that redraws the face and wraps it all in Pressable. Tabs
 * gathers such toggles in a ToggleGroup, which reports the choice for them. The slider and the
 * field wire their own components to the nodes they build.
 */
namespace Veltrane.Game.Look;

// What the player sets or types.
public static partial class Kit
{
    /// <summary>An on/off switch with a sliding knob; its component is a <see cref="Toggle"/>.</summary>
    public static Node Switch(Action<bool>? onChange = null)
    {
        const float Throw = 25;
        // The knob starts at -Throw with "On" hidden, which is what the callback below sets for
        // off, as nothing here runs it before the first flip.
        var face = Picture("Kit/SwitchOff")
            .AddChildren(
                Picture("Kit/SwitchOn").Hidden().Into(out Node on),
                Picture("Kit/Knob", 54).At(-Throw, -1).Into(out Node knob)
            );
        return Toggling(
                face,
                onChange,
                isOn =>
                {
                    on.Active = isOn;
                    var place = new Vector2(isOn ? Throw : -Throw, -1);
                    // Ends a slide still under way, so that a quick second flip does not leave two
                    // tweens moving the knob.
                    knob.KillTweens();
                    // The knob slides only when it is in view; otherwise it is put straight in
                    // place.
                    if (knob.ActiveInTree)
                        knob.MoveAnchoredTo(place, 0.12f).Unscaled();
                    else
                        knob.AnchoredPosition = place;
                }
            )
            .Named("Switch");
    }

    /// <summary>A box with a tick; its component is a <see cref="Toggle"/>.</summary>
    public static Node Checkbox(Action<bool>? onChange = null)
    {
        var face = Plate("Kit/Field", 48, 48)
            .AddChildren(Picture("Kit/Tick", 54).At(4, 4).Hidden().Into(out Node tick));
        return Toggling(face, onChange, isOn => tick.Active = isOn).Named("Checkbox");
    }

    /// <summary>A row of tabs with the first chosen; its component is a <see cref="ToggleGroup"/>. It stands well on a card or well.</summary>
    public static Node Tabs(IEnumerable<string> keys, Action<int>? onChange = null, float tabWidth = 190)
    {
        var row = Row(6, keys.Select(key => Tab(key, tabWidth))).Named("Tabs");
        var group = row.Add<ToggleGroup>();
        row.GetAllInChildren<Toggle>().ForEach(group.Add);
        // Chosen before onChange is attached, so the caller does not hear of this first choice.
        group.SelectSilently(0);
        group.Changed += onChange;
        return row;
    }

    public static Node Slider(float width, Action<float>? onChange = null)
    {
        var knob = Picture("Kit/Knob");
        var bar = Progress(width).Into(out ProgressBar fill);
        var slider = Sounding(new Slider(knob));
        // The bar follows the knob through Moved, while the caller listens to Changed.
        slider.Moved += () => fill.Value = slider.Fraction;
        slider.Changed += onChange;
        return HitArea(width, 52)
            .Named("Slider")
            .With(slider)
            .AddChildren(bar, Layer("Rail", knob).Stretch(left: 16, right: 16));
    }

    /// <summary>A box to type in; its component is a <see cref="TextField"/>. Taller than one line, it takes several.</summary>
    public static Node Field(float width, string hintKey = "", int maxLength = 0, float height = 58)
    {
        // A height of exactly 80 still gives one line; the default 58 does too.
        var multiline = height > 80;
        var corner = multiline ? Edge.TopLeft : Edge.Left;
        // The hint's size leaves out the margins of the Stretch below, 18 + 18 across and 10 + 6
        // down: a field 300 wide has a hint of 264.
        var view = Layer(
                "View",
                Text(hintKey, TextLook.Body.Colored(Palette.FadedInk.WithAlpha(0.7f)))
                    .Sized(width - 36, height - 16)
                    .Aligned(corner)
                    .Named("Hint")
                    .Into(out Node hint),
                new Node("Selection")
                    .With(new TextHighlight { Color = Palette.Blue.WithAlpha(0.3f) })
                    .Into(out TextHighlight selection),
                new Node("Text").With(TextLook.Body.NewLabel()).Into(out Label text),
                Box(2.5f, 28).Named("Caret").With(new Image { Color = Palette.Blue }).Into(out Node caret)
            )
            .Stretch(18, 10, 18, 6)
            .With(new ClipMask());
        return Plate("Kit/Field", width, height)
            .Blocking()
            .Named("Field")
            .AddChildren(view)
            .With(new TextField(text, caret, selection, hint) { MaxLength = maxLength, Multiline = multiline });
    }

    private static Node Tab(string key, float width)
    {
        var face = Box(
            width,
            60,
            Plate("Kit/TabOff").Stretch(),
            Plate("Kit/TabOn").Stretch().Hidden().Into(out Node chosen),
            Text(key, TextLook.Title.On(Tone.Gold).Sized(25)).Sized(width - 24, 44).At(0, -4)
        );
        // No onChange here, since the group reports the choice.
        return Toggling(face.Pin(Edge.Bottom), null, isOn => chosen.Active = isOn).Named(key);
    }

    /// <summary>
    /// The face must already have its size, because Pressable copies it to the hit area, and must
    /// look switched off, because show first runs on a flip.
    /// </summary>
    private static Node Toggling(Node face, Action<bool>? onChange, Action<bool> show)
    {
        var toggle = new Toggle();
        toggle.Flipped += () => show(toggle.IsOn);
        toggle.Changed += onChange;
        return Pressable(face, toggle, new ButtonLook(face));
    }
}
