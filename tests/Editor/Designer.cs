/*
 * Drives a real editor window for the tests through the input of a headless host, so a test goes
 * the same way as a user's clicks and keys. The constructor opens the window and settles it.
 * Gestures turn level coordinates or control names into screen points, queue the input on the host
 * and then call Settle, which steps the host until the input has been consumed. Tests read the
 * outcome from the desk, its journal, the list of played levels or the files in the data folder,
 * which lies inside the profile of the current isolated run.
 */
using Veltrane.Dev.Edit;
using Veltrane.Editor;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Editor;

/// <summary>Someone at the level editor, on a headless host. Clicks, drags and keys go through real hit-testing.</summary>
public sealed class Designer
{
    private readonly EditorWindow window;

    public Designer()
    {
        window = EditCommand.Open(Host, DataFolder, Played.Add);
        Settle();
    }

    public static string DataFolder => Path.Combine(IsolatedRun.Current!.Profile, "editor");

    public static string[] Files =>
        Directory.Exists(DataFolder)
            ?
            [
                .. Directory
                    .GetFiles(DataFolder, "*", SearchOption.AllDirectories)
                    .Select(file => Path.GetFileName(file))
                    .Order(StringComparer.Ordinal),
            ]
            : [];

    public HeadlessHost Host { get; } = new() { ScreenSize = EditorWindow.Size };

    public List<string> Played { get; } = [];

    public Desk Desk => window.Desk;

    public SceneView View => window.View;

    public StageEditorManager Manager => Desk.Manager;

    /// <summary>
    /// Reads index 0, so it relies on the journal keeping its newest line at the front.
    /// </summary>
    public string LastMessage => Desk.Journal.Lines[0].Text;

    public static LevelGameData Saved(string id) =>
        StageDataManager.StringToDataForGame(File.ReadAllText(StageDataManager.GameFileOf(id)));

    /// <summary>
    /// The null-forgiving mark only quiets the compiler: a number that no card has can still come
    /// back as null.
    /// </summary>
    public StageEditorTempPoker Card(int number) => Manager.PukeContentManager.Find(number)!;

    /// <summary>Clicks the foremost control of each name in turn.</summary>
    public void Click(params string[] names)
    {
        foreach (var name in names)
        {
            // A name can occur more than once in the tree, so the last node in tree order that can
            // be aimed at wins.
            var point = window
                .Node.Descendants()
                .Where(node => node.Name == name)
                .Select(Player.AimAt)
                .LastOrDefault(aim => aim != null);
            Assert.True(point != null, $"\"{name}\" is out of reach.");
            Host.Input.Tap(point.Value);
            Settle();
        }
    }

    public void Enter(string field, string text)
    {
        // The click gives the field focus; its old text must be emptied before typing, and Enter
        // commits the new text.
        Click(field);
        TextField.Focused!.Text = "";
        Host.Input.Type(text);
        Press(Key.Enter);
    }

    public void ClickAt(float x, float y, Key held = Key.None) =>
        Holding(held, () => Host.Input.Tap(window.View.ToScreen(new(x, y))));

    public void Drag(Vector2 from, Vector2 to, Key held = Key.None) =>
        Holding(held, () => DragOnScreen(from, View.ToScreen(to)));

    public void Scroll(Vector2 over, float notches)
    {
        // The pointer has to be over the point first, because the wheel acts where the pointer is.
        Host.Input.Move(View.ToScreen(over));
        Host.Input.Scroll(notches);
        Settle();
    }

    public void Drag(Vector2 from, string control) =>
        DragOnScreen(from, Player.AimAt(window.Node.FindDeep(control)!)!.Value);

    public void Press(Key key, Key held = Key.None) => Holding(held, () => Host.Input.TapKey(key));

    /// <summary>Lays a card at each x, in a layer.</summary>
    public void Lay(int layer, float y, params float[] xs)
    {
        Click($"Layer {layer}", "Lay cards");
        foreach (var x in xs)
            ClickAt(x, y);
        Click("Select");
    }

    public void Settle()
    {
        // Drains the queued input first, then gives the window two more steps to react to it.
        while (!Host.Input.IsEmpty)
            Host.Step();
        Host.Step(2);
    }

    private void DragOnScreen(Vector2 from, Vector2 screenPoint)
    {
        Host.Input.Press(window.View.ToScreen(from));
        Host.Input.Move(screenPoint);
        // Settling between move and release lets the window see a drag in progress, not a press
        // and release in one go.
        Settle();
        Host.Input.Release(screenPoint);
        Settle();
    }

    private void Holding(Key key, Action input)
    {
        Host.Input.PressKey(key);
        input();
        // The key must still be down while the queued input is handled, so it is released only
        // after settling.
        Settle();
        Host.Input.ReleaseKey(key);
        Settle();
    }
}
