using System.Globalization;

namespace Veltrane.Engine.Widgets;

/// <summary>
/// Text that the player types. A tap gives it the keyboard; Enter, Escape or a tap elsewhere takes it away. The label
/// and the caret are moved within their parent, which should clip them.
/// </summary>
/// <param name="hint">Shown while the text is empty.</param>
public sealed partial class TextField(Label label, Node caret, Node? hint = null) : Control
{
    private string text = "";
    private int caretIndex;

    /// <summary>Raised when the text changes, by typing or by code.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised with the text when the field gives up the keyboard.</summary>
    public event Action<string>? EditingEnded;

    /// <summary>The field that has the keyboard. Shortcuts should keep quiet while there is one.</summary>
    public static TextField? Focused { get; internal set; }

    /// <summary>The most characters that can be typed; 0 for no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Wraps the text, and makes Enter a line break.</summary>
    public bool Multiline { get; init; }

    /// <summary>Which characters can be typed, such as <see cref="char.IsAsciiDigit"/>; all when not set.</summary>
    public Predicate<char>? Accepts { get; set; }

    public string Text
    {
        get => text;
        set => Replace(0, text.Length, value);
    }

    public bool IsFocused => Focused == this;

    public void Focus()
    {
        if (IsFocused)
            return;
        Focused?.Blur();
        Focused = this;
        MoveCaret(text.Length);
    }

    public void Blur()
    {
        if (!IsFocused)
            return;
        Focused = null;
        Show();
        EditingEnded?.Invoke(text);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsUsable)
            return;
        var index = IndexNear(pointer.PositionIn(label.Node));
        Focus();
        MoveCaret(index);
    }

    protected override void OnEnable() => Show();

    protected override void OnDisable()
    {
        base.OnDisable();
        Blur();
    }

    protected internal override void OnUpdate()
    {
        if (!IsFocused)
            return;
        if (!IsUsable || (Pointer.WasPressed && PointerRouter.Target?.IsWithin(Node) != true))
        {
            Blur();
            return;
        }
        Insert(Keyboard.Typed);
        Obey(Keyboard.Stroke);
        Blink();
    }

    private int NextIndex => caretIndex + StringInfo.GetNextTextElementLength(text, caretIndex);

    private int PreviousIndex => StringInfo.ParseCombiningCharacters(text[..caretIndex]).LastOrDefault();

    private void Obey(Key key)
    {
        switch (key)
        {
            case Key.Backspace:
                Replace(PreviousIndex, caretIndex, "");
                break;
            case Key.Delete:
                Replace(caretIndex, NextIndex, "");
                break;
            case Key.Left:
                MoveCaret(PreviousIndex);
                break;
            case Key.Right:
                MoveCaret(NextIndex);
                break;
            case Key.Home:
                MoveCaret(0);
                break;
            case Key.End:
                MoveCaret(text.Length);
                break;
            case Key.V when Keyboard.IsDown(Key.Control):
                Insert(World.Host.Clipboard);
                break;
            case Key.C when Keyboard.IsDown(Key.Control):
                World.Host.Clipboard = text;
                break;
            case Key.Enter when Multiline:
                Insert("\n");
                break;
            case Key.Enter or Key.Escape:
                Blur();
                break;
        }
    }

    private void Insert(string typed)
    {
        if (typed == "")
            return;
        var allowed = string.Concat(
            typed.Where(letter =>
                (!char.IsControl(letter) || (Multiline && letter == '\n')) && (Accepts?.Invoke(letter) ?? true)
            )
        );
        var room = MaxLength > 0 ? Math.Max(0, MaxLength - text.EnumerateRunes().Count()) : int.MaxValue;
        Replace(caretIndex, caretIndex, string.Concat(allowed.EnumerateRunes().Take(room)));
    }

    private void Replace(int start, int end, string insertion)
    {
        var before = text;
        text = text[..start] + insertion + text[end..];
        MoveCaret(start + insertion.Length);
        if (text != before)
            Changed?.Invoke(text);
    }

    private void MoveCaret(int index)
    {
        (caretIndex, blinkStart) = (index, Clock.RealTime);
        Show();
    }
}
