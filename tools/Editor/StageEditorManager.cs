/*
 * Holds the state of the open level and passes card operations on to StagePukeContentManager,
 * after turning the selected nodes into their card components. Init must come first: it fetches
 * the components, replaces the event listeners and ends in ReSet, which creates the holders of
 * zones, relations and props on its first run and empties them on later ones. Work arrives by
 * direct calls or through StageEditorEventManager, whose listeners here call the same methods or
 * adjust the counts. The layer count decides how many layer lists are handed on.
 */
using static Veltrane.Editor.StageEditorEventManager;

namespace Veltrane.Editor;

/// <summary>
/// The level that is being edited, and every operation on it. It knows nothing of the window: a selection is a list of
/// nodes, and a refusal is a line in the log.
/// </summary>
public sealed partial class StageEditorManager : Component
{
    private const float RelationDepth = -9.8f;

    /// <summary>
    /// Layers are numbered from 1 up to this, while the dictionaries of new cards are keyed by an
    /// index from 0.
    /// </summary>
    public int layerCount;
    public int idelAreaPukeCount;
    public LevelMoveType MoveType;

    /// <summary>The layer that the window puts new cards into.</summary>
    public int newPukeLayer = 1;
    public List<LevelEditorSkillCard> LevelEditorSkillCards = [];
    /// <summary>
    /// Gathered from the zones by GetAreaLockData, which a save calls unless it is a re-import.
    /// BuildRecord reads this list and not the zones.
    /// </summary>
    public List<StageEditorAreaLockWholeData> AreaLockWholeData = [];
    public pukeSpeciaItemType pukeItemType;

    /// <summary>What the window makes a new zone from.</summary>
    public StageEditorAreaLockWholeData areaLockWholeData = new();

    /// <summary>The id under which the window opened or last saved the level.</summary>
    public string mStageID = "";
    public List<StageScenePropsData> ScenePropsData = [];

    public bool EditorInit { get; private set; }

    public bool ReadyToEditor { get; set; }

    /// <summary>
    /// Null until Init has run, as are the two below.
    /// </summary>
    public StagePukeContentManager PukeContentManager { get; private set; } = null!;

    public StageEditorLineDraw StageEditorLineDraw { get; private set; } = null!;

    public StageEditorHelpLine StageEditorHelpLine { get; private set; } = null!;

    /// <summary>
    /// This and the next two are null until the first ReSet, which Init runs.
    /// </summary>
    public StageAreaLockContent stageAreaLockContent { get; private set; } = null!;

    public RelationManager Relations { get; private set; } = null!;

    public StageScenePropsContent Props { get; private set; } = null!;

    public static void ResetEditorTable()
    {
        AdditionalEffectC.ResetEditorTable();
        ScenePropsC.ResetEditorTable();
        CardInfoC.ResetEditorTable();
        CardBackC.ResetEditorTable();
    }

    /// <summary>
    /// Skips dead nodes and nodes without a card, and keeps the order of the selection, which
    /// decides the first and second card when two are related.
    /// </summary>
    public static List<StageEditorTempPoker> GetPukeDataByObj(IEnumerable<Node> selection) =>
        [.. selection.Select(node => node.Alive()?.Get<StageEditorTempPoker>()).OfType<StageEditorTempPoker>()];

    public void Init()
    {
        EditorInit = true;
        ResetEditorTable();
        PukeContentManager = Node.GetOrAdd<StagePukeContentManager>();
        StageEditorLineDraw = Node.GetOrAdd<StageEditorLineDraw>();
        StageEditorHelpLine = Node.GetOrAdd<StageEditorHelpLine>();
        // Taking the handler off does nothing on the first run. On a repeated Init it prevents a
        // second subscription, which would move the relations twice for one renumbering.
        PukeContentManager.Renumbered -= FollowNumbers;
        PukeContentManager.Renumbered += FollowNumbers;
        // Empties the whole static table, since the lambdas of AddListeners are not kept and
        // cannot be taken out one by one. Without this, a second Init would make one CopyCard
        // event copy twice. Listeners of other code go too, so they have to be added after this
        // call.
        RemoveAll();
        AddListeners();
        ReSet();
    }

    /// <summary>Empties the editor. A load needs this first, or the layers keep their cards.</summary>
    public void ReSet()
    {
        (layerCount, idelAreaPukeCount, Node.Position) = (0, 0, Vector3.Zero);
        (ReadyToEditor, MoveType, mStageID, StageEditorConfig.customscale) = (false, LevelMoveType.Fixed, "", 1);
        (LevelEditorSkillCards, AreaLockWholeData, areaLockWholeData, RelationDic) = ([], [], new(), []);
        InitAreaLockGameObject();
        // FollowNumbers uses Relations, so the holder has to exist before the card manager can
        // raise Renumbered.
        InitRelationManagerGameObject();
        InitScenePropsGameObject();
        PukeContentManager.ReSet();
        StageEditorLineDraw.Reset();
        StageEditorHelpLine.spacingX = StageEditorHelpLine.spacingY = 0;
    }

    /// <summary>Adds or removes layers at the top and cards at the end of the pile, and empties the combo list.</summary>
    public void ChangeLayerCount(int mlayerCount, int mIdelCloseCount)
    {
        // Set before the next call, since Layers reads it to decide how many empty lists to make.
        layerCount = mlayerCount;
        PukeContentManager.InitTargetContent(Layers(_ => []), isLoadStageModel: false);
        // Places count from 1. A count of 0 gives an empty list, and a negative one throws.
        PukeContentManager.InitIdelContent([
            .. Enumerable.Range(1, mIdelCloseCount).Select(place => CardRecords.ForDeal(ECardType.Empty, place)),
        ]);
        PukeContentManager.InitCombleContent([]);
    }

    public void CreatOneNewPuke(int layerID, pukeArea pukeArea, ECardType cardType, int creatCount)
    {
        RemoveMissing();
        // A count of zero or less makes no card.
        for (var made = 0; made < creatCount; made++)
            PukeContentManager.CreatOneNewPuke(layerID, pukeArea, cardType);
    }

    /// <param name="layers">The cards to add, by layer index.</param>
    public void AddPukes(Dictionary<int, List<CreateCardDataBase>> layers, bool isLoadStageModel)
    {
        // Gives each index below layerCount an entry: with three layers and cards for index 1
        // alone, 0 and 2 get empty lists. This changes the caller's dictionary.
        for (var index = 0; index < layerCount; index++)
            layers.TryAdd(index, []);
        PukeContentManager.InitTargetContent(layers, isLoadStageModel);
    }

    public void RemoveOnePuke(IEnumerable<Node> selection) =>
        WithCards(selection, cards => cards.ForEach(removeOnePuke));

    public void removeOnePuke(StageEditorTempPoker card) => PukeContentManager.RemoveOnePuke(card);

    public void CopySelectPuke(IEnumerable<Node> selection) => WithCards(selection, CopySelectPoker);

    public void CopySelectPoker(List<StageEditorTempPoker> cards) => PukeContentManager.CopyNewPuke(cards);

    public void CopyOnePoker(StageEditorTempPoker card) => CopySelectPoker([card]);

    public void ChangeCardType(IEnumerable<Node> selection, ECardType newType) =>
        WithCards(selection, cards => PukeContentManager.ChangeCardType(cards, newType));

    public void ChangeToNewLayer(IEnumerable<Node> selection, int newLayer) =>
        PukeContentManager.ChangePukeLayer(GetPukeDataByObj(selection), newLayer);

    public void CopyMirrorXYPoker(IEnumerable<Node> selection) =>
        WithCards(selection, PukeContentManager.CopyMirrorXYPoker);

    public void CopyMirrorXPoker(IEnumerable<Node> selection) =>
        WithCards(selection, PukeContentManager.CopyMirrorXPoker);

    public void CopyMirrorYPoker(IEnumerable<Node> selection) =>
        WithCards(selection, PukeContentManager.CopyMirrorYPoker);

    /// <inheritdoc cref="StagePukeContentManager.AutoSetOpenStage"/>
    public void AutoSetOpenStage(bool open) => PukeContentManager.AutoSetOpenStage(open);

    /// <inheritdoc cref="StagePukeContentManager.AutoCheckCardErrorInfo"/>
    public int AutoCheckCardErrorInfo() => PukeContentManager.AutoCheckCardErrorInfo();

    public string IsRectTransformOverlapLayer() => PukeContentManager.IsRectTransformOverlapLayer();

    public void CorrectionTransform() => PukeContentManager.CorrectionTransform();

    public void RemoveMissing() => PukeContentManager.RemoveMissing();

    public void RefreshPokerLayer() => PukeContentManager.RefreshPokerLayer();

    /// <summary>Shows the marker on the side that the board moves to.</summary>
    public static void UpdateMoveUI(LevelMoveType moveType)
    {
        // Both sides must be found before either is switched. A type other than MoveLeft and
        // MoveRight hides both.
        if (StageEditorTool.FindInScene("MoveBorder") is not { } border)
            DebugEx.LogError(Messages.NoMoveBorder);
        else if ((border.Find("LeftBorder"), border.Find("RightBorder")) is not ({ } left, { } right))
            DebugEx.LogError(Messages.NoMoveBorderSides);
        else
            (left.Active, right.Active) = (moveType == LevelMoveType.MoveLeft, moveType == LevelMoveType.MoveRight);
    }

    private static T Holder<T>(string name, float depth)
        where T : Component, new() =>
        new Node(name) { LocalPosition = new(0, 0, depth) }
            .Spawn()
            .Add<T>();

    private void InitAreaLockGameObject()
    {
        // Made once and kept, so a later ReSet just clears it.
        stageAreaLockContent ??= Holder<StageAreaLockContent>(
            StageAreaLockContent.NodeName,
            StageAreaLockContent.Depth
        );
        stageAreaLockContent.ClearAreaLock();
    }

    private void InitRelationManagerGameObject()
    {
        // RegMessage runs together with the creation, so later resets do not repeat it.
        if (Relations == null)
        {
            Relations = Holder<RelationManager>(nameof(RelationManager), RelationDepth);
            Relations.RegMessage();
        }
        Relations.Clear();
    }

    private void InitScenePropsGameObject()
    {
        Props ??= Holder<StageScenePropsContent>("ScenePropsContent", 0);
        Props.Init();
        Props.ClearSceneProps();
    }

    private void AddListeners()
    {
        // Takes the carried number as it is, even a smaller one, unlike the layer count below.
        AddLinster(StageEditorEventType.IdelAreaInsertNewCard, carried => idelAreaPukeCount = Number(carried[0]));
        // Drawn cards go in with the same flag as a model that is merged into the open level.
        AddLinster(
            StageEditorEventType.LineDrawFinishToCreatNewCard,
            carried => AddPukes(Thing<Dictionary<int, List<CreateCardDataBase>>>(carried), isLoadStageModel: true)
        );
        // Never lowers the count: at 3 layers, a request for 2 leaves 3 and one for 5 gives 5.
        AddLinster(
            StageEditorEventType.TargetAreaLayerChanger,
            carried => layerCount = Math.Max(layerCount, Number(carried[0]))
        );
        AddLinster(StageEditorEventType.CopyCard, carried => CopyOnePoker(Thing<StageEditorTempPoker>(carried)));
        AddLinster(StageEditorEventType.DeleteCard, carried => removeOnePuke(Thing<StageEditorTempPoker>(carried)));
        AddLinster(StageEditorEventType.AddToOperationContentCard, carried => AddCards(pukeArea.TargetArea, carried));
        AddLinster(StageEditorEventType.AddToDealContentCard, carried => AddCards(pukeArea.IdelArea, carried));

        void AddCards(pukeArea area, EventArgs[] carried) =>
            CreatOneNewPuke(Number(carried[0]), area, ECardType.Empty, Number(carried[1]));

        // An argument of another type throws at the cast, and the exception reaches the caller of
        // TriggerEvent.
        static int Number(EventArgs argument) => ((EventInt)argument).Value;

        static T Thing<T>(EventArgs[] carried) => (T)((EventObj)carried[0]).Value!;
    }

    private void WithCards(IEnumerable<Node> selection, Action<List<StageEditorTempPoker>> operation)
    {
        // Missing cards are cleared before the selection is read. An empty result is logged and
        // the operation is not called, so an operation can count on at least one card.
        RemoveMissing();
        if (GetPukeDataByObj(selection) is [_, ..] cards)
            operation(cards);
        else
            DebugEx.Log(Messages.NothingSelected);
    }

    /// <summary>
    /// Keys start at 0, but the callback gets the layer's number from 1: with a layerCount of 2,
    /// keys 0 and 1 hold the cards of layers 1 and 2.
    /// </summary>
    private Dictionary<int, List<CreateCardDataBase>> Layers(Func<int, List<CreateCardDataBase>> cardsOfLayer) =>
        Enumerable.Range(0, layerCount).ToDictionary(index => index, index => cardsOfLayer(index + 1));
}

/// <summary>What a loaded level has beside cards and props.</summary>
public enum pukeSpeciaItemType
{
    Non = 0,
    AreaLock = 1,
}
