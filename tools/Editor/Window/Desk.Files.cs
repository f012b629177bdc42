/*
 * Moves levels between the disk and the desk. Open, Import and Merge read through Sound, which
 * turns a failed read or a faulty record into a refusal in the journal and null, so only a sound
 * record goes on to replace or join the open level. Begin loads a whole level and starts its
 * history afresh. Save writes through Write and then takes the written state as the new base for
 * IsUnsaved and WouldReplace. Save does not consult WouldReplace itself, so a caller that wants to
 * ask the designer does so first.
 */
using Newtonsoft.Json;

namespace Veltrane.Editor;

// Opening and saving. A file that cannot be read leaves the open level as it was.
public sealed partial class Desk
{
    private const int LayersOfANewLevel = 3;
    private const int DealOfANewLevel = 15;

    /// <summary>The open level's files, as they were last read or written here.</summary>
    private string known = "";

    /// <summary>The id that the designer has typed, to open or to save under.</summary>
    public string Id { get; set; } = "";

    /// <summary>What saving would take the place of, and the designer may not have in mind; null for nothing.</summary>
    public string? WouldReplace =>
        Id == Manager.mStageID
            ? StageDataManager.OnDisk(Id) == known
                ? null
                : $"The files of level {Id} have changed since it was opened here. Saving would replace them."
            : StageDataManager.OnDisk(Id) != "" || ShippedAssets.Exists(AssetPaths.Level(Id))
                ? $"There is a level {Id} already. This one would take its place."
                : null;

    /// <summary>
    /// The name is checked first, so a path is built only from a plain name.
    /// </summary>
    public static bool HasFile(string id, bool isModel) =>
        StageDataManager.IsPlainName(id) && File.Exists(StageDataManager.EditorFileOf(id, isModel));

    /// <summary>
    /// Makes three layers and a deal of 15 empty cards at places 1 to 15. Begin drops the history
    /// and whatever was on the desk, so unsaved work has to be dealt with before this call.
    /// </summary>
    public void New()
    {
        var blank = new StageLevelEditorData { LayerTargetCount = LayersOfANewLevel };
        blank.AddCards(
            Enumerable.Range(1, DealOfANewLevel).Select(place => CardRecords.ForDeal(ECardType.Empty, place))
        );
        Begin(blank, id: "");
    }

    /// <summary>Opens the editor's own file of a level, or else the level's file.</summary>
    /// <param name="fromLevelFile">Leaves the editor's own file aside.</param>
    public void Open(string id, bool fromLevelFile = false)
    {
        if (!StageDataManager.IsPlainName(id))
            Journal.Refuse(Messages.BadId.With(id));
        else if ((HasFile(id, isModel: false) && !fromLevelFile ? Read(id, isModel: false) : Import(id)) is { } record)
        {
            Begin(record, id);
            Journal.Say($"Opened level {id}.");
        }
    }

    public void Merge(string model)
    {
        // The model is read before the change begins, so a failed read adds no step to the
        // history. Inside Do, the things that the model brings become the selection.
        if (Read(model, isModel: true) is not { } record)
            return;
        Do(() =>
        {
            Manager.TargetDataToGameObject(record, isLoadStageModel: true);
            ShowProps();
        });
    }

    /// <param name="despiteRules">Also when a level rule is broken.</param>
    public bool Save(bool despiteRules = false)
    {
        // Kept before `saved` is overwritten below, to compare the card numbers. Under another id
        // than the open level's there is no earlier text to compare with.
        var before = Id == Manager.mStageID ? saved : "";
        // Write also commits the scene, so `current` is up to date when it becomes `saved`. After
        // a refusal the open level's id, `saved` and `known` stay as they were.
        if (!Write(Id, isModel: false, despiteRules))
            return false;
        (Manager.mStageID, saved, known) = (Id, current, StageDataManager.OnDisk(Id));
        Journal.Say($"Saved level {Id}. The next build puts it into the game.");
        if (int.TryParse(Id, out var number) && !StageInfoC.mDataTxt.ContainsKey(number))
            Journal.Warn($"Level {Id} is new: it also needs a row in content/tables/stageInfo.tsv.");
        // Saving level 12 looks for noob_12 and award_12, and warns of each that is among the
        // shipped levels.
        foreach (
            var variant in new[] { $"noob_{Id}", $"award_{Id}" }.Where(name =>
                ShippedAssets.Exists(AssetPaths.Level(name))
            )
        )
            Journal.Warn($"A first visit plays {variant} in its place, which is a level of its own.");
        if (StagePokerDataGroup.ResolveData(Id) != null && (before == "" || HasNewNumbers(before, current)))
            Journal.Warn(
                $"Level {Id} has difficulty templates, which name its cards by their numbers, and these have changed."
            );
        // The commit inside Write has raised this already, but before `saved` was set, so
        // listeners need a second call to see that the level is saved.
        Changed?.Invoke();
        return true;
    }

    /// <summary>
    /// Leaves the id, `saved` and `known` alone: the open level is as unsaved after this as before.
    /// A model has no way round the rules.
    /// </summary>
    public void SaveModel(string name)
    {
        if (Write(name, isModel: true, despiteRules: false))
            Journal.Say($"Saved the model {name}.");
    }

    /// <summary>Starts the game on the level as it was saved last.</summary>
    public void Play()
    {
        Journal.Say($"Starting the game on level {Manager.mStageID}.");
        workshop.Play(Manager.mStageID);
    }

    /// <summary>Whether a card's number has gone, or a card that stayed in its place has got another.</summary>
    private static bool HasNewNumbers(string before, string after)
    {
        var (old, now) = (CardsOf(before), CardsOf(after));
        // If card 5 lay at a place where card 6 lies now, or no card 5 is left, the answer is
        // true. A card that moved and kept its number does not count, unless another card has
        // taken its old place, and neither does a card added elsewhere.
        return old.Exists(card =>
            !now.Exists(other => other.CardIndexID == card.CardIndexID)
            || (
                now.Find(other => other.CurTransform._position == card.CurTransform._position) is { } heir
                && heir.CardIndexID != card.CardIndexID
            )
        );

        static List<CreateOperationCardData> CardsOf(string level) => StageDataManager.StringToData(level).FieldCards();
    }

    private bool Write(string id, bool isModel, bool despiteRules)
    {
        var refusal = Manager.SaveStageData(id, isModel, isReImport: despiteRules);
        if (refusal != "")
            Journal.Refuse(refusal);
        // Runs after a refusal too, so that anything the attempt has changed in the scene becomes
        // a step that can be undone.
        Commit();
        return refusal == "";
    }

    private void Begin(StageLevelEditorData record, string id)
    {
        // Load comes first because it sets `current`, which is then copied to `saved`, so a level
        // just opened counts as saved. The id and the cleared hidden layers must be in place
        // before Review, which checks under that id and shows or hides the layers.
        Load(record, id);
        (Id, saved, known, Manager.newPukeLayer) = (id, current, StageDataManager.OnDisk(id), 1);
        undos.Clear();
        redos.Clear();
        HiddenLayers.Clear();
        Review();
        Opened?.Invoke();
    }

    private StageLevelEditorData? Read(string id, bool isModel)
    {
        var path = StageDataManager.EditorFileOf(id, isModel);
        // The file is read inside the function, so that Sound catches the errors of the disk as
        // well as those of the parsing.
        return Sound(Path.GetFileName(path), () => StageDataManager.StringToData(File.ReadAllText(path)));
    }

    private StageLevelEditorData? Import(string id) =>
        Sound(
            $"Level {id}",
            () =>
            {
                if (StageDataManager.LoadStageDataForGame(id) is not { } level)
                    return null;
                foreach (var loss in LevelImport.Losses(level))
                    Journal.Warn(loss);
                return LevelImport.ToEditorRecord(level);
            }
        );

    /// <summary>
    /// Returns the record when it has no fault. A null record passes through as null without a
    /// refusal from here. Only JSON, disk and access errors become refusals; other exceptions go on
    /// to the caller.
    /// </summary>
    private StageLevelEditorData? Sound(string source, Func<StageLevelEditorData?> read)
    {
        string fault;
        try
        {
            var record = read();
            if (record?.Fault() is not { } found)
                return record;
            fault = found;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            fault = error.Message;
        }
        Journal.Refuse($"{source} cannot be opened: {fault}");
        return null;
    }
}
