using System.Globalization;

namespace Veltrane.Engine.Widgets;

/// <summary>
/// Text that the player types. A tap gives it the keyboard; Enter, Escape or a tap elsewhere takes it away, and Tab
/// hands it to the next field. The label, the caret and the highlight are moved within their parent, which should clip them.
/// </summary>
/// <param name="highlight">Lies behind the characters that are selected.</param>
/// <param name="hint">Shown while the text is empty.</param>
public sealed partial class TextField(Label label, Node caret, TextHighlight highlight, Node? hint = null)
    : Control,
        IDragHandler
{
    private const float DoubleClickSeconds = 0.4f;

    private string text = "";
    private int caretIndex;

    /// <summary>Where the selection began; it reaches to the caret.</summary>
    private int anchorIndex;

    private float pressTime = float.NegativeInfinity;
    private long focusFrame;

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

    public string SelectedText => text[SelectionStart..SelectionEnd];

    public bool IsFocused => Focused == this;

    private int SelectionStart => Math.Min(anchorIndex, caretIndex);

    private int SelectionEnd => Math.Max(anchorIndex, caretIndex);

    private int NextIndex => caretIndex + StringInfo.GetNextTextElementLength(text, caretIndex);

    private int PreviousIndex => StringInfo.ParseCombiningCharacters(text[..caretIndex]).LastOrDefault();

    public void Focus()
    {
        if (IsFocused)
            return;
        Focused?.Blur();
        (Focused, focusFrame) = (this, Clock.Frame);
        MoveCaret(text.Length);
    }

    public void SelectAll()
    {
        MoveCaret(0);
        MoveCaret(text.Length, extends: true);
    }

    public void Blur()
    {
        if (!IsFocused)
            return;
        Focused = null;
        MoveCaret(caretIndex);
        EditingEnded?.Invoke(text);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsUsable)
            return;
        var index = IndexNear(pointer.PositionIn(label.Node));
        var isSecond = IsFocused && index == caretIndex && Clock.RealTime - pressTime < DoubleClickSeconds;
        var extends = IsFocused && Keyboard.IsDown(Key.Shift);
        pressTime = Clock.RealTime;
        Focus();
        if (isSecond)
            SelectWordAt(index);
        else
            MoveCaret(index, extends);
    }

    /// <summary>A drag up or down a single line is left to the list that the field stands in.</summary>
    public bool TakesDrag(Vector2 direction) =>
        IsFocused && (Multiline || MathF.Abs(direction.X) > MathF.Abs(direction.Y));

    public void OnBeginDrag(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer)
    {
        if (IsFocused)
            MoveCaret(IndexNear(pointer.PositionIn(label.Node)), extends: true);
    }

    public void OnEndDrag(PointerEvent pointer) { }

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
        // What was typed in the step that brought the keyboard here was meant for the field before.
        if (focusFrame != Clock.Frame)
        {
            Insert(Keyboard.Typed);
            Obey(Keyboard.Stroke);
        }
        Blink();
    }

    private void Obey(Key key)
    {
        var (extends, isCommand) = (Keyboard.IsDown(Key.Shift), Keyboard.IsDown(Key.Control));
        var collapses = SelectedText != "" && !extends;
        switch (key)
        {
            case Key.Backspace or Key.Delete when SelectedText != "":
                Replace(SelectionStart, SelectionEnd, "");
                break;
            case Key.Backspace:
                Replace(PreviousIndex, caretIndex, "");
                break;
            case Key.Delete:
                Replace(caretIndex, NextIndex, "");
                break;
            case Key.Left:
                MoveCaret(collapses ? SelectionStart : PreviousIndex, extends);
                break;
            case Key.Right:
                MoveCaret(collapses ? SelectionEnd : NextIndex, extends);
                break;
            case Key.Home:
                MoveCaret(0, extends);
                break;
            case Key.End:
                MoveCaret(text.Length, extends);
                break;
            case Key.A when isCommand:
                SelectAll();
                break;
            case Key.V when isCommand:
                Insert(World.Host.Clipboard);
                break;
            case Key.C when isCommand:
                World.Host.Clipboard = SelectedText is "" ? text : SelectedText;
                break;
            case Key.X when isCommand && SelectedText != "":
                World.Host.Clipboard = SelectedText;
                Replace(SelectionStart, SelectionEnd, "");
                break;
            case Key.Tab:
                HandOn(extends ? -1 : 1);
                break;
            case Key.Enter when Multiline:
                Insert("\n");
                break;
            case Key.Enter or Key.Escape:
                Blur();
                break;
        }
    }

    /// <summary>Gives the keyboard to the next field of the same canvas that a tap could reach.</summary>
    private void HandOn(int direction)
    {
        var fields = Node.GetInParents<Canvas>()!.Node.GetAllInChildren<TextField>();
        var place = fields.IndexOf(this);
        var next = Enumerable
            .Range(1, fields.Count - 1)
            .Select(distance => fields[(place + direction * distance + fields.Count) % fields.Count])
            .FirstOrDefault(field => field.IsUsable && field.IsInReach);
        next?.Focus();
        next?.SelectAll();
    }

    private void SelectWordAt(int index)
    {
        var (start, end) = (index, index);
        while (start > 0 && !char.IsWhiteSpace(text[start - 1]))
            start--;
        while (end < text.Length && !char.IsWhiteSpace(text[end]))
            end++;
        MoveCaret(start);
        MoveCaret(end, extends: true);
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
        if (allowed == "")
            return;
        var kept = text.EnumerateRunes().Count() - SelectedText.EnumerateRunes().Count();
        var room = MaxLength > 0 ? Math.Max(0, MaxLength - kept) : int.MaxValue;
        Replace(SelectionStart, SelectionEnd, string.Concat(allowed.EnumerateRunes().Take(room)));
    }

    private void Replace(int start, int end, string insertion)
    {
        var before = text;
        text = text[..start] + insertion + text[end..];
        MoveCaret(start + insertion.Length);
        if (text != before)
            Changed?.Invoke(text);
    }

    /// <param name="extends">Selects what lies between, and keeps what is selected already.</param>
    private void MoveCaret(int index, bool extends = false)
    {
        (caretIndex, blinkStart) = (index, Clock.RealTime);
        if (!extends)
            anchorIndex = index;
        Show();
    }
}
