namespace Veltrane.Dev.Driver;

// What the player sees, and does with the mouse and the keys.
public sealed partial class Player
{
    private const float TapPatience = 15;

    /// <summary>Where on a rectangle the player tries to tap, in order, as fractions of it.</summary>
    private static readonly Vector2[] Aims =
    [
        new(0.5f, 0.5f),
        new(0.5f, 0.2f),
        new(0.5f, 0.8f),
        new(0.2f, 0.5f),
        new(0.8f, 0.5f),
        new(0.05f, 0.05f),
    ];

    /// <summary>A tap has been answered by the game.</summary>
    public event Action? Tapped;

    /// <summary>The texts that are on screen and not faded out, whether or not something lies over them.</summary>
    public IEnumerable<string> Texts => ShownLabels.Select(label => label.Text);

    private static IEnumerable<Label> ShownLabels => World.FindAll<Label>().Where(IsShowing);

    /// <summary>Whether some text on screen contains this one.</summary>
    public bool Sees(string text) => Texts.Any(shown => shown.Contains(text));

    public void WaitToSee(string text, float seconds = DefaultPatience) =>
        WaitUntil(() => Sees(text), seconds, $"the text \"{text}\"");

    /// <summary>Whether a tap could reach a usable control with this node name or text.</summary>
    public bool CanTap(string nameOrText) => AimAt(nameOrText) != null;

    public bool CanTap(Node node) => AimAt(node) != null;

    /// <summary>Waits until a control with this node name or text is within reach and at rest, and taps it.</summary>
    public void Tap(string nameOrText) => TapWhenSteady(() => AimAt(nameOrText), $"\"{nameOrText}\"");

    public void Tap(Node node) => TapWhenSteady(() => AimAt(node), node.Path);

    public void Tap(Component control) => Tap(control.Node);

    /// <summary>Taps a control if it is within reach just now.</summary>
    public bool TryTap(string nameOrText) => TryTapAt(AimAt(nameOrText));

    /// <inheritdoc cref="TryTap(string)"/>
    public bool TryTap(Node? node) => node != null && TryTapAt(AimAt(node));

    public void TapEach(params string[] targets)
    {
        foreach (var target in targets)
            Tap(target);
    }

    /// <summary>A chest may be called "ChestClosed".</summary>
    public static bool IsCloseButton(Node control) =>
        control.Name.Contains("Close") && !control.Name.EndsWith("Closed");

    /// <summary>Presses and releases at a screen point, whatever is there.</summary>
    public void TapAt(Vector2 screenPoint)
    {
        Host.Input.Tap(screenPoint);
        FinishInput();
        Tapped?.Invoke();
    }

    public void Drag(Vector2 from, Vector2 to, float seconds = 0.3f)
    {
        Host.Input.Press(from);
        var steps = Math.Max((int)(seconds * Clock.StepsPerSecond), 1);
        for (var i = 1; i <= steps; i++)
        {
            Step();
            Host.Input.Move(Vector2.Lerp(from, to, (float)i / steps));
        }
        Host.Input.Release(to);
        FinishInput();
    }

    /// <summary>Turns the wheel over a point; negative notches scroll towards the end.</summary>
    public void Scroll(Vector2 screenPoint, float notches)
    {
        Host.Input.Move(screenPoint);
        Host.Input.Scroll(notches);
        FinishInput();
    }

    public void Type(string text)
    {
        Host.Input.Type(text);
        FinishInput();
    }

    public void PressEscape()
    {
        Host.Input.TapKey(Key.Escape);
        FinishInput();
    }

    /// <summary>A screen point at which a tap would reach this node's control, or null.</summary>
    public static Vector2? AimAt(Node node)
    {
        var control = ControlOf(node);
        if (
            !node.ActiveInTree
            || control?.Get<Control>() is { IsUsable: false }
            || DrawOrder.CameraOf(node) is not { } camera
        )
            return null;

        var area = camera.ScreenRectOf(node);
        foreach (
            var point in Aims.Select(aim => area.Min + area.Size * aim).Where(new Rect(default, Screen.Size).Contains)
        )
        {
            if (
                ControlOf(HitTest.At(point)?.Node) is { } answering
                && (answering == control || answering.IsWithin(node))
            )
                return point;
        }
        return null;
    }

    // A text field answers the press, not the click.
    private static Node? ControlOf(Node? node) =>
        HitTest.HandlerFor<IClickHandler>(node) ?? node?.GetInParents<TextField>()?.Node;

    private static Vector2? AimAt(string nameOrText) =>
        World
            .Roots.Where(root => root.Active)
            .SelectMany(ActiveNodes)
            .Where(node => node.Name == nameOrText || node.Get<Label>()?.Text == nameOrText)
            .Select(AimAt)
            .FirstOrDefault(point => point != null);

    private static IEnumerable<Node> ActiveNodes(Node node) =>
        node.Children.Where(child => child.Active).SelectMany(ActiveNodes).Prepend(node);

    private static bool IsShowing(Label label)
    {
        for (var node = label.Node; node != null; node = node.Parent)
        {
            if (node.LocalScale.X == 0 || node.Get<AlphaGroup>() is { Alpha: < 0.05f })
                return false;
        }
        return label is { IsLive: true, Text: not "", Color.A: > 0.05f }
            && DrawOrder.CameraOf(label.Node)?.ScreenRectOf(label.Node).Overlaps(new Rect(default, Screen.Size))
                == true;
    }

    private void TapWhenSteady(Func<Vector2?> aim, string what)
    {
        Vector2? point = null;
        WaitUntil(IsSteady, TapPatience, $"{what} to come within reach");
        TapAt(point!.Value);

        bool IsSteady()
        {
            var before = point;
            point = aim();
            return before is { } was && point is { } now && Vector2.Distance(was, now) < 1 && Pointer.TakesPressAt(now);
        }
    }

    private bool TryTapAt(Vector2? aim)
    {
        if (aim is { } point)
            TapAt(point);
        return aim != null;
    }

    private void FinishInput()
    {
        while (!Host.Input.IsEmpty)
            Step();
    }
}
