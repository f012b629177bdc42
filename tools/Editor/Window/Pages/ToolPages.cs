/*
 * Builds the pages on the right, one public method for each. They are called anew at every rebuild
 * and read the desk, the view and the manager, so only the two entries that belong to no other
 * object, newCards and axes, are kept here. Buttons hand their work to the desk: settings of the
 * tools go through Set, and operations on the level mostly through Do. Tool and Align wrap the
 * manager's operations, giving them the selection or the selection and the ruler.
 */
using static Veltrane.Editor.Controls;
using static Veltrane.Editor.StageEditorManager;

namespace Veltrane.Editor;

/// <summary>The pages on the right: the selection's properties, and the tools.</summary>
public sealed class ToolPages(Desk desk, SceneView view)
{
    /// <summary>
    /// Repeats by hand the keys and steps that EditorWindow.Obey carries out, so a change there
    /// needs one here.
    /// </summary>
    private const string Help = """
        Click, Shift-click or drag a box to select.

        P lays cards with each click, in the layer that is chosen on the left.

        Drag to move; Ctrl leaves the grid. Drop cards on a layer of the list to move them there.

        The arrow keys move by 0.05, with Shift by a cell. Q and E turn, as does the knob.

        Ctrl+D copies, Delete deletes, Ctrl+Z and Ctrl+Y undo and redo, Ctrl+S saves.

        The wheel zooms, Space and a drag pans, and F fits the level in.
        """;

    /// <summary>
    /// Kept here because the page's controls are thrown away at each rebuild, and the number typed
    /// would go with them.
    /// </summary>
    private int newCards = 1;
    /// <summary>
    /// The x and y of the lines to mirror about. It starts at 0, 0, and its entry is shown only
    /// while there is no ruler.
    /// </summary>
    private Vector2 axes;

    private StageEditorManager Manager => desk.Manager;

    /// <summary>The selection, less the ruler.</summary>
    private List<Node> Aligned => desk.Selection.FindAll(thing => thing != desk.Ruler && Desk.IsMovable(thing));

    /// <summary>
    /// Cards come before all else: in a mixed selection only their properties are shown. Without
    /// cards the first thing selected decides. The pattern asks for at least one card, which
    /// CardProperties relies on.
    /// </summary>
    public IEnumerable<Node> Selection() =>
        desk.Cards is [_, ..] cards ? new CardProperties(desk, cards).Rows()
        : desk.Selection.FirstOrDefault()?.Get<StageScenePropsItem>() is { } prop ? PropProperties.Of(desk, prop)
        : desk.Selection.FirstOrDefault()?.Get<WholeAreaLock>() is { } zone ? PropProperties.Of(desk, zone)
        : [Heading("Nothing is selected"), Note(Help)];

    /// <summary>
    /// The layer in the button's label is the one chosen in the list on the left. The callbacks
    /// read the layer and the place in the pile at the click, not when the page is built. Prop
    /// buttons stand two to a row, each taking half the width that the gap leaves.
    /// </summary>
    public IEnumerable<Node> Add() =>
        [
            Heading("Cards"),
            Choice("Kind", view.NewKind, Choices.Kinds, kind => desk.Set(() => view.NewKind = kind)),
            Whole(
                "How many",
                newCards,
                count => desk.Set(() => newCards = count),
                1,
                StageEditorConfig.MostCardsInALayer
            ),
            Buttons(
                ($"Add to layer {Manager.newPukeLayer}", () => AddCards(Manager.newPukeLayer, pukeArea.TargetArea)),
                ("Add to the pile", () => AddCards(PlaceInPile(), pukeArea.IdelArea))
            ),
            Note(
                "They come in a row above the board; or into the pile, before its selected card.",
                color: Palette.FadedInk
            ),
            Heading("Props"),
            Kit.Grid(
                2,
                Gap,
                Choices.Props.Select(prop => Push(prop.Name, (PageWidth - Gap) / 2, () => AddProp(prop.Kind)))
            ),
            Heading("Lock zones"),
            Buttons(("Add a zone", AddZone)),
        ];

    /// <summary>
    /// Mirrored copies and relations get the whole selection through Tool, while the aligning
    /// buttons get it without the ruler through Align. The last argument of the position operations
    /// is true for the opposite side. "Make it the ruler" takes the first selected card on the
    /// board and, when there is none, sets the ruler to null, the same as "No ruler".
    /// </summary>
    public IEnumerable<Node> Arrange() =>
        [
            Heading("Mirrored copies"),
            Buttons(
                Tool("Left-right", Manager.CopyMirrorXPoker),
                Tool("Up-down", Manager.CopyMirrorYPoker),
                Tool("Both", Manager.CopyMirrorXYPoker)
            ),
            Heading(
                desk.Ruler?.Get<StageEditorTempPoker>() is { } ruler
                    ? $"Ruler: card {ruler.CardIndexID}"
                    : "Ruler: none"
            ),
            Buttons(
                ("Make it the ruler", () => desk.Set(() => desk.Ruler = desk.Cards.Find(card => card.IsOnField)?.Node)),
                ("No ruler", () => desk.Set(() => desk.Ruler = null))
            ),
            Buttons(
                Align("Its x", (cards, by) => ReFlashPukePosInfoX(cards, by, false)),
                Align("Its y", (cards, by) => ReFlashPukePosInfoY(cards, by, false)),
                Align("Its angle", ReFlashPukeRotInfo)
            ),
            Buttons(
                Align("Opposite its x", (cards, by) => ReFlashPukePosInfoX(cards, by, true)),
                Align("Opposite its y", (cards, by) => ReFlashPukePosInfoY(cards, by, true))
            ),
            Buttons(Align("Against its side", nearToCardX), Align("Against its end", nearToCardY)),
            Heading(desk.Ruler == null ? "Mirror about a line" : "Mirror about the ruler"),
            Buttons(
                Align("Flip left-right", (cards, by) => axialSymmetry_X(cards, by, axes.X)),
                Align("Flip up-down", (cards, by) => axialSymmetry_Y(cards, by, axes.Y))
            ),
            .. desk.Ruler == null ? Point("Line at", axes, at => desk.Set(() => axes = at)) : [],
            Heading("Ropes"),
            Buttons(("Tie", Tie), ("Untie", () => desk.Do(() => desk.Cards.ForEach(card => card.Untie())))),
            Heading("Relations"),
            Buttons(Tool("Relate", Relate), Tool("Unrelate", Manager.UnRelationPuke)),
            Note("A rope is played. A relation is only recorded in the level.", color: Palette.FadedInk),
        ];

    public IEnumerable<Node> Row()
    {
        // The same line object that EditorWindow.TurnTo sets up when this page is opened, so its
        // ends and count are filled in before they are shown. "Make the cards" can be pressed only
        // when mUsedObj holds something.
        var line = Manager.StageEditorLineDraw;
        return
        [
            Heading("A row of cards"),
            Note("Drag the two red knobs, or type their places.", color: Palette.FadedInk),
            .. Point("From", line.pos[0], at => Preview(() => line.pos[0] = at)),
            .. Point("To", line.pos[1], at => Preview(() => line.pos[1] = at)),
            Whole("Cards", line.cardCount, count => Preview(() => line.cardCount = count), 1, 30),
            Whole("First layer", line.startLayerID, layer => Preview(() => line.startLayerID = layer), 1, 30),
            Choice(
                "Spacing",
                line.drawType,
                [(DrawType.clamp, "From end to end"), (DrawType.Indefinite, "Steps from 0, 0")],
                type => Preview(() => line.drawType = type)
            ),
            Check(
                "Each card a layer higher",
                line.addType == layerAddType.Add,
                rises => Preview(() => line.addType = rises ? layerAddType.Add : layerAddType.NotAdd)
            ),
            Buttons(("Preview", () => desk.Set(line.BtnClickOK)), ("Clear", () => desk.Set(line.BtnClickRedo))),
            Push(
                "Make the cards",
                PageWidth,
                () => desk.Do(line.BtnClickFinish),
                Tone.Green,
                isUsable: line.mUsedObj.Count > 0
            ),
        ];

        // Adding the delegates makes one action that runs in order: the change first, then the
        // drawing, which so uses the new value. The other way round, the preview would lag one
        // change behind.
        void Preview(Action change) => desk.Set(change + line.BtnClickOK);
    }

    /// <summary>
    /// The grid cell is stored without its sign, so -0.5 becomes 0.5, and zero is allowed.
    /// AutoSetOpenStage takes true for face down and false for face up. The two checks only report
    /// and tint, and so run outside the desk's Do, while rounding and renumbering change the level
    /// and go through it.
    /// </summary>
    public IEnumerable<Node> Level() =>
        [
            Heading("Board"),
            Choice(
                "Movement",
                Manager.MoveType,
                [
                    (LevelMoveType.Fixed, "Stands still"),
                    (LevelMoveType.MoveLeft, "Moves left"),
                    (LevelMoveType.MoveRight, "Moves right"),
                ],
                type => desk.Do(() => Manager.MoveType = type)
            ),
            .. Point("Grid", view.Grid, cell => desk.Set(() => view.Grid = Vector2.Abs(cell))),
            Heading("Top layer"),
            Buttons(
                ("Face up", () => desk.Do(() => Manager.AutoSetOpenStage(false))),
                ("Face down", () => desk.Do(() => Manager.AutoSetOpenStage(true)))
            ),
            Heading("Checks"),
            Buttons(
                ("Overlaps", ReportOverlaps),
                (
                    "Doubled faces",
                    () =>
                        desk.Journal.Warn(
                            $"{Manager.AutoCheckCardErrorInfo()} cards share a face; they are tinted red."
                        )
                )
            ),
            Buttons(
                ("Round places", () => desk.Do(Manager.CorrectionTransform)),
                ("Renumber", () => desk.Do(Manager.RemoveMissing))
            ),
            Push("Reload the tables", PageWidth, ReloadTables),
            Note("Takes up cards, backs, effects and props from the latest build.", color: Palette.FadedInk),
            Heading("Deal pile"),
            Buttons(
                ("Reverse the fan", () => desk.Do(desk.Pile.Reverse)),
                ("Count from 1", () => desk.Do(desk.Pile.RemoveIDZreo))
            ),
            Note("These change the fan only. The pile is played in the order of its list.", color: Palette.FadedInk),
            Heading("Models"),
            Buttons(
                ("Save as a model", SaveModel),
                (
                    "Add a model",
                    () =>
                        Dialogs.Choose(
                            "Add a model's cards to this level",
                            StageDataManager.SavedIds(isModel: true).Select(id => (id, (Action)(() => desk.Merge(id))))
                        )
                )
            ),
            Note("A model is a layout to reuse. It is saved under the id at the top.", color: Palette.FadedInk),
        ];

    /// <summary>
    /// Both callbacks share the parameter and write it back, so the second entry knows of the first
    /// even before a rebuild. From 0, 0, typing x 2 gives (2, 0), and then y 3 gives (2, 3) and not
    /// (0, 3).
    /// </summary>
    private static IEnumerable<Node> Point(string caption, Vector2 point, Action<Vector2> moved) =>
        [
            Captioned(
                $"{caption} x, y",
                NumberEntry($"{caption} x", 100, point.X, x => moved(point = point with { X = x })),
                NumberEntry($"{caption} y", 100, point.Y, y => moved(point = point with { Y = y }))
            ),
        ];

    /// <summary>
    /// The selection is read when the button is pressed, so the operation gets what is selected
    /// then.
    /// </summary>
    private (string, Action) Tool(string name, Action<List<Node>> operation) =>
        (name, () => desk.Do(() => operation(desk.Selection)));

    /// <summary>
    /// The ruler may be null, and the operation has to cope with that. It is kept out of the list
    /// so that it is not moved to match itself.
    /// </summary>
    private (string, Action) Align(string name, Action<List<Node>, Node?> operation) =>
        (name, () => desk.Do(() => operation(Aligned, desk.Ruler)));

    /// <summary>
    /// Places count from 1. With the first selected pile card at index 2 the new ones go in at 3,
    /// before it; with none selected in a pile of 5 they go in at 6, the end.
    /// </summary>
    private int PlaceInPile() =>
        desk.Cards.Find(card => !card.IsOnField) is { } card
            ? desk.Pile.stageIdelPukes.IndexOf(card) + 1
            : desk.Pile.mIdelPukeCount + 1;

    /// <summary>
    /// The place is a layer number for the board and a place counted from 1 for the pile. The view
    /// is fitted afterwards because the new row lies above the board and might be out of sight.
    /// </summary>
    private void AddCards(int place, pukeArea area)
    {
        desk.Do(() => Manager.CreatOneNewPuke(place, area, view.NewKind, newCards));
        view.Fit();
    }

    /// <summary>
    /// A form without a depth puts the prop over the top layer: with 3 layers that is 0.5 - 3 =
    /// -2.5. It starts at 0, 0 with its kind's default parameters.
    /// </summary>
    private void AddProp(ScenePropsType kind) =>
        desk.Do(() =>
            Desk.AddProp(
                kind,
                PropForm.Of(kind).Parameters,
                new(0, 0, PropForm.Of(kind).Depth ?? PropProperties.DepthOver(desk.Layers.Count))
            )
        );

    /// <summary>
    /// The shared data is set up before the message that carries it. The zone in the message is
    /// null because none exists yet.
    /// </summary>
    private void AddZone()
    {
        Manager.areaLockWholeData.SetDataCountForDefault(1);
        desk.Do(() =>
            NotificationManager.NSendMessage_Editor(
                Identifier.AreaLockAdd,
                new EditorArealockParameter(null, Manager.areaLockWholeData)
            )
        );
    }

    /// <summary>
    /// The pattern matches exactly two cards, both on the board and faceless, so a third selected
    /// card is refused too. Their layers are compared only once the pattern has matched.
    /// </summary>
    private void Tie()
    {
        if (
            desk.Cards
                is [
                    { IsOnField: true, mCardType: ECardType.Empty } one,
                    { IsOnField: true, mCardType: ECardType.Empty } other,
                ]
            && one.LayerID == other.LayerID
        )
            desk.Do(() => one.Tie(other));
        else
            desk.Journal.Refuse("A rope joins two faceless cards of one layer.");
    }

    /// <summary>A card has one relation, so the new one takes the place of any other.</summary>
    private void Relate(List<Node> selection)
    {
        // Here two or more cards match, and only the first two lose their old relations. With
        // fewer, or with one of these two in the pile, nothing is undone and the selection goes to
        // the manager as it is.
        if (GetPukeDataByObj(selection) is [{ IsOnField: true } one, { IsOnField: true } other, ..])
        {
            Manager.UnRelationPukeStageEditorTempPoker(one);
            Manager.UnRelationPukeStageEditorTempPoker(other);
        }
        Manager.RelationPukeGameObject(selection);
    }

    private void ReportOverlaps()
    {
        // The report is one text with a finding on each line. An empty text gives no findings,
        // because empty entries are dropped, and so leads to the message that nothing overlaps.
        // The journal puts the latest on top, so the last finding is read first.
        var findings = Manager.IsRectTransformOverlapLayer().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Array.ForEach(findings, desk.Journal.Refuse);
        if (findings.Length == 0)
            desk.Journal.Say("Nothing overlaps within a layer.");
    }

    /// <summary>
    /// The order matters: the assets are reopened first, so that the tables are reset from the
    /// latest build, and the desk commits once the new tables are in place.
    /// </summary>
    private void ReloadTables()
    {
        ShippedAssets.Reopen();
        ResetEditorTable();
        desk.Commit();
    }

    private void SaveModel()
    {
        // An existing model is replaced only after a question. The id is read again when the
        // answer is given, so the model is saved under the id that stands at that moment.
        if (Desk.HasFile(desk.Id, isModel: true))
            Dialogs.Ask($"There is a model {desk.Id} already.", ("Replace", Tone.Coral, () => desk.SaveModel(desk.Id)));
        else
            desk.SaveModel(desk.Id);
    }
}
