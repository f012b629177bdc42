namespace Veltrane.Engine.Input;

/// <summary>The keys as they are in this step. Escape stands for the back key.</summary>
public static class Keyboard
{
    private static readonly HashSet<Key> Held = [];
    private static readonly HashSet<Key> Released = [];
    private static bool isRepeat;

    /// <summary>The characters typed in this step.</summary>
    public static string Typed { get; internal set; } = "";

    /// <summary>The key that went down or repeated in this step, for text editing.</summary>
    public static Key Stroke { get; private set; }

    public static bool IsDown(Key key) => Held.Contains(key);

    /// <summary>True in the one step in which the key went down.</summary>
    public static bool WasPressed(Key key) => Stroke == key && !isRepeat;

    public static bool WasReleased(Key key) => Released.Contains(key);

    internal static void Reset()
    {
        Held.Clear();
        TextField.Focused = null;
        BeginStep();
    }

    internal static void BeginStep()
    {
        (Typed, Stroke) = ("", Key.None);
        Released.Clear();
    }

    internal static void Press(Key key) => (Stroke, isRepeat) = (key, !Held.Add(key));

    internal static void Release(Key key)
    {
        if (Held.Remove(key))
            Released.Add(key);
    }
}
