using Newtonsoft.Json;

namespace Veltrane.Editor;

/// <summary>What the editor needs of the workshop that opens it.</summary>
/// <param name="Review">What the content check would say of a level under an id.</param>
/// <param name="Play">Starts the game on a level that has been saved.</param>
public sealed record Workshop(
    string DataFolder,
    Func<string, LevelGameData, IEnumerable<string>> Review,
    Action<string> Play
);

/// <summary>
/// The designer's work: the open level, the selection, and the history. Every change goes through <see cref="Do"/>,
/// which keeps the level's text as a step to go back to.
/// </summary>
public sealed partial class Desk
{
    private readonly Workshop workshop;
    private readonly Stack<Step> undos = [];
    private readonly Stack<Step> redos = [];
    private string current = "";
    private string saved = "";

    public Desk(Workshop workshop)
    {
        this.workshop = workshop;
        StageEditorConfig.DataFolder = workshop.DataFolder;
        Manager.Init();
    }

    public event Action? Changed;

    /// <summary>Raised when another level has come onto the desk.</summary>
    public event Action? Opened;

    public StageEditorManager Manager { get; } = new Node(nameof(StageEditorManager)).Spawn().Add<StageEditorManager>();

    public Journal Journal { get; } = new();

    /// <summary>Cards, props and zones, in the order in which they were picked.</summary>
    public List<Node> Selection { get; private set; } = [];

    public Node? Ruler
    {
        get => field.Alive();
        set;
    }

    public HashSet<int> HiddenLayers { get; } = [];

    public List<string> Problems { get; private set; } = [];

    public bool IsUnsaved => current != saved;

    public bool CanUndo => undos.Count > 0;

    public bool CanRedo => redos.Count > 0;

    public List<StagePukeContent> Layers => Manager.PukeContentManager.layerBase;

    public StageIdelPukeContent Pile => Manager.PukeContentManager.stageIdelPuke;

    public List<StageEditorTempPoker> Cards => StageEditorManager.GetPukeDataByObj(Selection);

    /// <summary>Everything that can be selected, from the back to the front.</summary>
    public List<Node> Things =>
        [
            .. Manager.PukeContentManager.FieldCards.Select(card => card.Node),
            .. Pile.stageIdelPukes.OrderByDescending(card => card.LayerID).Select(card => card.Node),
            .. Manager.stageAreaLockContent.stageAreaLock.Select(zone => zone.Node),
            .. Manager.Props.stageScenePropsItems.Select(prop => prop.Node),
        ];

    /// <summary>In an order that lasts when the same level is loaded again.</summary>
    private List<Node> NumberedThings =>
        [.. Things.OrderBy(thing => thing.Get<StageEditorTempPoker>()?.CardIndexID ?? 0)];

    private List<int> Picked => Selection.ConvertAll(NumberedThings.IndexOf);

    public static CardOutline OutlineOf(Node thing) =>
        thing.Get<StageEditorTempPoker>()?.Outline
        ?? thing.Get<WholeAreaLock>()?.Outline
        ?? thing.Require<StageScenePropsItem>().Outline;

    /// <summary>A deal card's place follows from its order.</summary>
    public static bool IsMovable(Node thing) => thing.Get<StageEditorTempPoker>()?.IsOnField != false;

    public static void Raise(StageEditorEventType type, object thing) =>
        StageEditorEventManager.TriggerEvent(type, new EventObj(thing));

    /// <summary>Makes a change, and shows and selects whatever it has brought into the scene.</summary>
    public void Do(Action change)
    {
        var (before, picked) = (Things, Picked);
        change();
        if (Things.Except(before).ToList() is [_, ..] made)
            Selection = made;
        HiddenLayers.ExceptWith(Cards.Where(card => card.IsOnField).Select(card => card.LayerID));
        Commit(picked);
    }

    /// <summary>Takes what has happened in the scene as one step of the history.</summary>
    public void Commit() => Commit(Picked);

    public void Select(IEnumerable<Node> things)
    {
        Selection = [.. things.Distinct()];
        Changed?.Invoke();
    }

    /// <summary>A click on something. With Shift it joins the selection, or leaves it.</summary>
    public void Pick(Node thing) =>
        Select(
            !Keyboard.IsDown(Key.Shift) ? [thing]
            : Selection.Contains(thing) ? Selection.Except([thing])
            : Selection.Append(thing)
        );

    /// <summary>Changes how the level is shown or worked on, and not the level.</summary>
    public void Set(Action change)
    {
        change();
        Layers.ForEach(layer => layer.Node.Active = !HiddenLayers.Contains(layer.LayerNumber));
        Selection.RemoveAll(thing => !thing.IsAlive() || !thing.ActiveInTree);
        Changed?.Invoke();
    }

    /// <summary>Chooses the layer that new cards and rows go into.</summary>
    public void ChooseLayer(int number) =>
        Set(() => Manager.newPukeLayer = Manager.StageEditorLineDraw.startLayerID = number);

    public void Undo() => Travel(undos, redos);

    public void Redo() => Travel(redos, undos);

    /// <summary>Unlike the manager's operation, keeps the combo list.</summary>
    public void Resize(int layers, int dealCards) =>
        Do(() =>
        {
            var combo = Manager.PukeContentManager.SaveToGetCombleSaveData();
            Manager.ChangeLayerCount(Math.Clamp(layers, 0, StageEditorConfig.MostLayers), dealCards);
            Manager.PukeContentManager.InitCombleContent(combo);
        });

    public void Move(Vector2 by) =>
        Do(() => Selection.FindAll(IsMovable).ForEach(thing => thing.Position += by.WithZ()));

    public void Turn(float degrees) =>
        Do(() =>
            Cards.FindAll(card => card.IsOnField).ForEach(card => card.Node.Turned(card.Node.LocalAngles.Z + degrees))
        );

    public void Copy() =>
        Do(() =>
        {
            foreach (var zone in Selected<WholeAreaLock>())
                NotificationManager.NSendMessage_Editor(Identifier.AreaLockAdd, new EditorArealockParameter(zone));
            foreach (var prop in Selected<StageScenePropsItem>().Select(item => item.data))
                AddProp(prop.ScenePropsId, prop.ScenePropsParams, prop.Pos + Vector3.UnitX);
            if (Cards.Count > 0 || Selection.Count == 0)
                Manager.CopySelectPuke(Selection);
        });

    public void Delete() =>
        Do(() =>
        {
            if (Cards.Count > 0 || Selection.Count == 0)
                Manager.RemoveOnePuke(Selection);
            foreach (var zone in Selected<WholeAreaLock>())
                NotificationManager.NSendMessage_Editor(Identifier.AreaLockDel, new EditorArealockParameter(zone));
            foreach (var prop in Selected<StageScenePropsItem>())
                Raise(StageEditorEventType.DelSceneProps, prop.data);
        });

    public static void AddProp(ScenePropsType kind, string? parameters, Vector3 at)
    {
        var record = new StageScenePropsData
        {
            ScenePropsId = kind,
            ScenePropsParams = parameters,
            Pos = at,
        };
        Raise(StageEditorEventType.AddSceneProps, record);
        Raise(StageEditorEventType.UpdateScenePropsShow, record);
    }

    private void Commit(List<int> picked)
    {
        if (Snapshot() is var now && now != current)
        {
            undos.Push(new(current, picked));
            redos.Clear();
            current = now;
        }
        Review();
    }

    private List<T> Selected<T>()
        where T : Component => [.. Selection.Select(thing => thing.Alive()?.Get<T>()).OfType<T>()];

    private string Snapshot()
    {
        Manager.GetAreaLockData();
        Manager.GetScenePropsData();
        return JsonConvert.SerializeObject(Manager.BuildRecord(""));
    }

    private void Travel(Stack<Step> from, Stack<Step> to)
    {
        if (!from.TryPop(out var step))
            return;
        to.Push(new(current, Picked));
        var ruler = Ruler?.Position;
        Load(StageDataManager.StringToData(step.Level), Manager.mStageID);
        if (step.Level == saved)
            saved = current;
        Selection = [.. step.Picked.Select(NumberedThings.ElementAtOrDefault).OfType<Node>()];
        Ruler = Manager
            .PukeContentManager.FieldCards.Find(card =>
                ruler is { } place && Vector3.Distance(card.Node.Position, place) < SceneView.FineStep
            )
            ?.Node;
        Review();
    }

    private void Load(StageLevelEditorData record, string id)
    {
        var line = Manager.StageEditorLineDraw;
        var (segment, isLaid) = (line.pos, line.mUsedObj.Count > 0);
        Manager.ReSet();
        line.pos = segment;
        if (isLaid)
            line.BtnClickOK();
        Manager.TargetDataToGameObject(record, isLoadStageModel: false);
        ShowProps();
        (Manager.mStageID, current) = (id, Snapshot());
    }

    private void ShowProps() =>
        Manager.ScenePropsData.ForEach(prop => Raise(StageEditorEventType.UpdateScenePropsShow, prop));

    /// <summary>The rules repair what they check, so they get a copy.</summary>
    private void Review()
    {
        var copy = StageDataManager.StringToData(current);
        copy.LevelID = Id;
        Problems = [.. workshop.Review(Id, copy.ToLevel()).Distinct()];
        StageEditorManager.UpdateMoveUI(Manager.MoveType);
        Set(() => Manager.newPukeLayer = Math.Clamp(Manager.newPukeLayer, 1, Math.Max(1, Layers.Count)));
    }

    /// <summary>A level to go back to, and the places of the things that were selected in it.</summary>
    private sealed record Step(string Level, List<int> Picked);
}
