namespace Veltrane.Editor;

// Saving and loading.
public sealed partial class StageEditorManager
{
    public StageDataManager StageDataManager { get; } = new();

    /// <summary>The record that the last save built.</summary>
    public StageLevelEditorData levelData { get; private set; } = new();

    /// <inheritdoc cref="StageRules.CheckSatgeData"/>
    public static string CheckSatgeData(LevelGameData level) => StageRules.CheckSatgeData(level);

    public void GetAreaLockData()
    {
        foreach (var zone in stageAreaLockContent.stageAreaLock)
            zone.SetPosition(zone.Node.Position.X, zone.Node.Position.Y, zone.Node.Position.Z);
        AreaLockWholeData = stageAreaLockContent.stageAreaLock.ConvertAll(zone => zone.data);
    }

    public void GetScenePropsData() => ScenePropsData = Props.GetData();

    /// <summary>The level as it stands, with the zones and props that were gathered last.</summary>
    public StageLevelEditorData BuildRecord(string stageID)
    {
        var record = new StageLevelEditorData
        {
            LevelID = stageID,
            LayerTargetCount = layerCount,
            LayerIdelCount = PukeContentManager.stageIdelPuke.mIdelPukeCount,
            MoveType = MoveType,
            RewardField = PukeContentManager.SaveToGetCombleSaveData(),
            LevelEditorSkillCards = LevelEditorSkillCards,
            AreaLockWholeData = AreaLockWholeData,
            RelationData = GetRelationPoker(),
            ScenePropsData = ScenePropsData,
        };
        record.AddCards(PukeContentManager.SaveToCreatIdelSaveData());
        record.AddCards(PukeContentManager.SaveToCreatTargetSaveData());
        return record;
    }

    /// <param name="isSaveStageModel">Writes only an editor file, as a model to merge into other levels.</param>
    /// <param name="isReImport">Writes even a level that breaks a rule, and gathers neither zones nor props.</param>
    /// <returns>Why the level was not saved, or "".</returns>
    public string SaveStageData(string stageID, bool isSaveStageModel, bool isReImport)
    {
        if (!isReImport)
        {
            GetAreaLockData();
            GetScenePropsData();
        }
        levelData = BuildRecord(stageID);
        var level = levelData.ToLevel();
        if (CheckSatgeData(level) is not "" and var broken && !isReImport)
            return broken;

        var failure = StageDataManager.SaveStageDataForEditor(levelData, isSaveStageModel);
        return failure != "" || isSaveStageModel ? failure : StageDataManager.SaveStageDataForGame(level);
    }

    /// <summary>Loads a level after a <see cref="ReSet"/>, or adds a model's field, zones and props to the open one.</summary>
    public void TargetDataToGameObject(StageLevelEditorData newStage, bool isLoadStageModel)
    {
        (LevelEditorSkillCards, MoveType) = (newStage.LevelEditorSkillCards, newStage.MoveType);
        layerCount = Math.Max(isLoadStageModel ? layerCount : 0, newStage.LayerTargetCount);
        idelAreaPukeCount = Math.Max(isLoadStageModel ? idelAreaPukeCount : 0, newStage.LayerIdelCount);

        var cards = newStage.FieldCards().ToLookup(card => card.Placing().layerID);
        PukeContentManager.InitTargetContent(
            Layers(layer => [.. cards[layer]]),
            isLoadStageModel,
            isLoadStageModel ? null : newStage.RelationData
        );
        if (!isLoadStageModel)
        {
            PukeContentManager.InitIdelContent(newStage.DealCards());
            PukeContentManager.InitCombleContent(newStage.RewardField);

            // A pair that names a missing card has got no line.
            foreach (var line in Relations.lineList)
                RelationPukeData(line.PukeA!.CardIndexID, line.PukeB!.CardIndexID);
        }

        if (newStage.AreaLockWholeData.Count > 0)
        {
            pukeItemType = pukeSpeciaItemType.AreaLock;
            NotificationManager.NSendMessage_Editor(
                Identifier.AreaLockLoadLevel,
                new EditorArealockLoadLevelParameter(newStage.AreaLockWholeData)
            );
        }
        ScenePropsData = newStage.ScenePropsData;
        StageEditorEventManager.TriggerEvent(StageEditorEventType.LoadLevelSceneProps, new EventObj(ScenePropsData));
    }
}
