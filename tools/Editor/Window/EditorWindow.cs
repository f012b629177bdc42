/*
 * Runs the editor's window from set-up to saving. Open spawns the cameras and the scenery, makes
 * the desk and the view, hands both to the constructor and starts a new level. After that the
 * desk's and the journal's Changed events only raise isStale; OnUpdate obeys the keyboard,
 * refreshes the view and lets Rebuild refill the holders from their content functions. Opening a
 * level and closing the window both pass through AfterSaving, which carries the next step as a
 * callback until unsaved work is saved or dropped.
 */
using static Veltrane.Editor.Controls;

namespace Veltrane.Editor;

/// <summary>
/// The level editor's window: bars and lists round a <see cref="SceneView"/>. Each part is a function of the
/// <see cref="Desk"/>, and is built anew after every change.
/// </summary>
public sealed partial class EditorWindow : Component
{
    public static readonly Vector2 Size = new(WindowWidth, 900);

    private const string RowPage = "Row";

    /// <summary>
    /// A holder stays in place while its children are thrown away and made again from Content, so a
    /// content function must read the current state at each call and keep nothing in its nodes.
    /// </summary>
    private readonly List<(Node Holder, Func<IEnumerable<Node>> Content)> parts = [];
    private readonly Dictionary<string, Func<IEnumerable<Node>>> pages;
    private readonly LevelLists lists;
    private string page = "Edit";
    /// <summary>
    /// Starts true, so that the first update fills the parts.
    /// </summary>
    private bool isStale = true;
    /// <summary>
    /// OnUpdate writes to this without a null check, so it must be set before the first update.
    /// </summary>
    private Label cursor = null!;

    private EditorWindow(Desk desk, SceneView view)
    {
        (Desk, View, lists) = (desk, view, new(desk));
        var tools = new ToolPages(desk, view);
        pages = new()
        {
            ["Edit"] = tools.Selection,
            ["Add"] = tools.Add,
            ["Align"] = tools.Arrange,
            [RowPage] = tools.Row,
            ["Level"] = tools.Level,
        };
        // Only a flag is raised here: many changes in one frame then cost one rebuild, and the
        // control whose callback made the change is not removed while that callback still runs.
        desk.Changed += () => isStale = true;
        desk.Journal.Changed += () => isStale = true;
        desk.Opened += view.Fit;
    }

    public Desk Desk { get; }

    public SceneView View { get; }

    /// <summary>Fills an empty world, whose registries and tables are loaded, with the editor on a new level.</summary>
    public static EditorWindow Open(Workshop workshop)
    {
        AssetManager.EnableEditorSimulation = GameSetting.Instance.EnableLog = true;
        var scene = new Node("SceneCamera") { LocalPosition = new(0, 0, -200) }
            .Spawn()
            .Add(new Camera { Background = Palette.Navy });
        var front = new Node("WindowCamera").Spawn().Add(new Camera { Depth = 1, LayerMask = 0 });
        SceneView.SpawnScenery();
        new Node(nameof(Guides)).Spawn().Add(new Guides(scene));

        var desk = new Desk(workshop);
        var window = new EditorWindow(desk, new SceneView(desk, scene));
        new Node(nameof(EditorWindow), window.Build()).With(new Canvas { Camera = front }, window).Spawn();
        // Comes last, when the constructor has attached its handlers, so that the events of the
        // new level reach the window.
        desk.New();
        return window;
    }

    protected override void OnEnable()
    {
        Log.Written += Desk.Journal.Overhear;
        // The answer is false each time. The quitting is left to RequestQuit, which AfterSaving
        // runs at once when nothing is unsaved, or after the designer's answer.
        World.Host.MayClose = _ =>
        {
            TextField.Focused?.Blur();
            AfterSaving(World.Host.RequestQuit);
            return false;
        };
    }

    protected override void OnDisable() => Log.Written -= Desk.Journal.Overhear;

    protected override void OnUpdate()
    {
        // Obey runs only while no field has the focus, so without this Ctrl+S would do nothing
        // during typing.
        if (Keyboard.Stroke == Key.S && Keyboard.IsDown(Key.Control))
            TextField.Focused?.Blur();
        cursor.Text = $"x {Written(View.Cursor.X)}   y {Written(View.Cursor.Y)}";
        if (Dialogs.IsOpen && Keyboard.WasPressed(Key.Escape))
            Dialogs.Close();
        else if (!Dialogs.IsOpen && TextField.Focused == null && !Pointer.IsDown)
            Obey(Keyboard.Stroke);

        // A control that is being pressed or typed in must not be replaced.
        if (isStale)
            View.Refresh();
        // The view is refreshed in each stale frame, but the controls wait for the pointer and the
        // focus to be let go. The flag stays up until then, so the rebuild is late but not lost.
        if (isStale && !Pointer.IsDown && TextField.Focused == null)
            Rebuild();
    }

    private void Rebuild()
    {
        // Lowered before the contents are made, so that a change raised while they are built
        // brings another rebuild.
        isStale = false;
        foreach (var (holder, content) in parts)
        {
            holder.ClearChildren();
            Layout.RebuildNow(holder.AddChildren(content()));
        }
    }

    private void Obey(Key key)
    {
        // With Shift a step is one grid cell, but at least FineStep on each axis: a grid of (0.5,
        // 0) still moves cards up and down.
        var step = Keyboard.IsDown(Key.Shift)
            ? Vector2.Max(View.Grid, new(SceneView.FineStep))
            : new(SceneView.FineStep);
        var turn = Keyboard.IsDown(Key.Shift) ? 15 : 1;
        // The second value is whether Ctrl is held. Arms with an underscore there work either way,
        // so Ctrl and an arrow still move, while Ctrl+Q matches nothing and gives null.
        Action? command = (key, Keyboard.IsDown(Key.Control)) switch
        {
            (Key.S, true) => () => Save(),
            (Key.Z, true) => Desk.Undo,
            (Key.Y, true) => Desk.Redo,
            (Key.D, true) => Desk.Copy,
            (Key.A, true) => () => Desk.Select(Desk.Things.Where(thing => thing.ActiveInTree && Desk.IsMovable(thing))),
            (Key.Delete or Key.Backspace, _) when Desk.Selection.Count > 0 => Desk.Delete,
            (Key.Left, _) => () => Desk.Move(new(-step.X, 0)),
            (Key.Right, _) => () => Desk.Move(new(step.X, 0)),
            (Key.Up, _) => () => Desk.Move(new(0, step.Y)),
            (Key.Down, _) => () => Desk.Move(new(0, -step.Y)),
            (Key.Q, false) => () => Desk.Turn(turn),
            (Key.E, false) => () => Desk.Turn(-turn),
            (Key.F, false) => View.Fit,
            (Key.P, false) => () => Desk.Set(() => View.IsPlacing = !View.IsPlacing),
            (Key.Escape, _) when View.IsPlacing => () => Desk.Set(() => View.IsPlacing = false),
            _ => null,
        };
        command?.Invoke();
    }

    private void TurnTo(string name)
    {
        (page, View.ShowsLineEnds) = (name, name == RowPage);
        // Ends that coincide count as not set and get a default line of 5 cards from x -2.4 to
        // 2.4. Otherwise the line of the last visit is kept.
        var line = Desk.Manager.StageEditorLineDraw;
        if (View.ShowsLineEnds && line.pos[0] == line.pos[1])
            (line.pos, line.cardCount) = ([new(-2.4f, 0), new(2.4f, 0)], 5);
        (line.Enabled, line.startLayerID) = (View.ShowsLineEnds, Desk.Manager.newPukeLayer);
        Desk.Set(View.ShowsLineEnds ? line.BtnClickOK : line.BtnClickRedo);
    }

    /// <summary>Goes on at once when nothing would be lost, and otherwise asks.</summary>
    private void AfterSaving(Action goOn)
    {
        // The field may by now hold the id of the level to open.
        var id = Desk.Manager.mStageID is not "" and var opened ? opened : Desk.Id;
        if (!Desk.IsUnsaved)
            goOn();
        else
            Dialogs.Ask(
                "This level has changes that are not saved.",
                (id == "" ? "Save" : $"Save as {id}", Tone.Green, SaveFirst),
                ("Drop them", Tone.Coral, goOn)
            );

        void SaveFirst()
        {
            // Puts back the id taken before the question. Save receives goOn and runs it only
            // after success.
            Desk.Id = id;
            Save(goOn);
        }
    }

    public void OpenLevel(string id) =>
        AfterSaving(() =>
        {
            // Asked inside the callback, so after any save, and the file is judged as that save
            // left it.
            if (StageDataManager.IsChangedByHand(id))
                Dialogs.Ask(
                    $"The file of level {id} has been changed since the editor saved it. Which of the two do you want?",
                    ("Changed file", Tone.Green, () => Desk.Open(id, fromLevelFile: true)),
                    ("Editor's copy", Tone.Coral, () => Desk.Open(id))
                );
            else
                Desk.Open(id);
        });

    private void Save(Action? saved = null, bool despiteRules = false)
    {
        if (Desk.WouldReplace is { } found)
            Dialogs.Ask(found, ("Replace", Tone.Coral, Write));
        else
            Write();

        void Write()
        {
            // When the desk returns false the callback is dropped, so a failed save neither closes
            // the window nor opens another level.
            if (Desk.Save(despiteRules))
                saved?.Invoke();
        }
    }
}
