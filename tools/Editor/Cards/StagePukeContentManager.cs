namespace Veltrane.Editor;

/// <summary>All the cards of the level: the layers of the field, the deal pile and the combo list.</summary>
public sealed class StagePukeContentManager : Component
{
    /// <summary>How much nearer each layer lies than the one below.</summary>
    public const int mDepthIntial = 1;

    /// <summary>The layers from the bottom.</summary>
    public readonly List<StagePukeContent> layerBase = [];

    /// <summary>Raised with the old and the new number of cards that were renumbered or moved; null for those that have gone.</summary>
    public event Action<Dictionary<int, int?>>? Renumbered;

    public StageIdelPukeContent stageIdelPuke =>
        field ??= new Node("IdelAreaContent").Spawn().Add<StageIdelPukeContent>();

    public StageComblePukeContent stageComblePuke =>
        field ??= new Node("ComblePukeContent").Spawn().Add<StageComblePukeContent>();

    public int layerCount => layerBase.Count;

    public List<StageEditorTempPoker> FieldCards => [.. layerBase.SelectMany(layer => layer.Cards)];

    /// <summary>
    /// Makes a layer for each entry of the map. Layers that exist keep their cards and take no others, so reset before
    /// loading a level; a model's cards, though, join them.
    /// </summary>
    public void InitTargetContent(
        Dictionary<int, List<CreateCardDataBase>> layers,
        bool isLoadStageModel,
        List<RelationPokerData>? relations = null
    )
    {
        while (layerCount < layers.Count)
            creatPukeParentContent(layerCount, isLoadStageModel ? [] : layers[layerCount]);
        if (isLoadStageModel)
            LoadModelStageData(layers);
        else
            while (layerCount > layers.Count)
                removePukeParentContent(layerCount - 1);
        LoadRelationPoker(relations);
    }

    public void InitIdelContent(List<CreateCardDataBase> records) => stageIdelPuke.Init(records);

    public void InitCombleContent(List<CombleCardGiveInfo> entries) => stageComblePuke.Init(entries);

    public static int SetDepthToParentContent(int layerIndex) => layerIndex * mDepthIntial;

    /// <summary>Has a line drawn for each pair.</summary>
    public void LoadRelationPoker(List<RelationPokerData>? relations)
    {
        foreach (var pair in relations ?? [])
        {
            if ((Find(pair.nFirstCardId), Find(pair.nSecondCardId)) is ({ } first, { } second))
                NotificationManager.NSendMessage_Editor(
                    Identifier.RelationPokerLoadLevel,
                    new EditorRelationPokerLoadLeveleParameter([new(first, second)])
                );
            else
                DebugEx.LogError(Messages.RelationWithoutCard.With(pair.nFirstCardId, pair.nSecondCardId));
        }
    }

    public StageEditorTempPoker? Find(int cardId) =>
        layerBase.ElementAtOrDefault(cardId / StageCardDataBase.IdsPerLayer - 1)?.Find(cardId);

    public List<StageEditorPokerBase> GetAllStagePukeData() => FieldCards.ConvertAll(card => card.stageEditorPoker);

    public List<StageEditorPokerBase> GetAllStageIdelPukeData() =>
        stageIdelPuke.stageIdelPukes.ConvertAll(card => card.stageEditorPoker);

    public List<StageEditorPokerBase> GetAllStageIdelOpenPukeData() =>
        stageIdelPuke.stageOpenPukes.ConvertAll(card => card.stageEditorPoker);

    /// <summary>Turns the highest layer that has cards face down with true, and face up with false.</summary>
    public void AutoSetOpenStage(bool open) =>
        layerBase.FindLast(layer => layer.Cards.Count > 0)?.AllToSetOpenState(!open);

    /// <summary>A field card's copy lies on it, and a deal card's comes just before it.</summary>
    public void CopyNewPuke(List<StageEditorTempPoker> cards)
    {
        foreach (var card in cards)
        {
            if (card.GetCreateCardDataBase() is not { } record)
                continue;
            if (card.IsOnField)
                LayerOf(card)?.CopyNewPuke(record);
            else
                stageIdelPuke.CopyNewPuke(record, card.LayerID, card.stageEditorPoker.isOpen);
        }
    }

    public void CopyMirrorXYPoker(List<StageEditorTempPoker> cards) =>
        CopyField(cards, (layer, record) => layer.CopyNewPukeMirrorXY(record));

    public void CopyMirrorXPoker(List<StageEditorTempPoker> cards) =>
        CopyField(cards, (layer, record) => layer.CopyNewPukeMirrorX(record));

    public void CopyMirrorYPoker(List<StageEditorTempPoker> cards) =>
        CopyField(cards, (layer, record) => layer.CopyNewPukeMirrorY(record));

    public void ChangeCardType(List<StageEditorTempPoker> cards, ECardType newType) =>
        cards.ForEach(card => card.mCardType = newType);

    /// <param name="layerID">The layer, or the place in the deal pile.</param>
    public void CreatOneNewPuke(int layerID, pukeArea area, ECardType type)
    {
        if (area == pukeArea.IdelArea)
            stageIdelPuke.CreatOneNewPuke(layerID, type);
        else if (area == pukeArea.TargetArea)
            RequireLayer(layerID)?.CreatOneNewPuke(type);
    }

    public void RemoveOnePuke(StageEditorTempPoker card)
    {
        if (card.pukeArea == pukeArea.IdelArea)
            stageIdelPuke.RemovePuke(card);
        else if (card.IsOnField)
            LayerOf(card)?.RemovePuke(card);
    }

    /// <summary>Makes field cards anew in another layer. A rope goes along when both of its cards do.</summary>
    public void ChangePukeLayer(List<StageEditorTempPoker> cards, int newLayerID)
    {
        var moving = cards.FindAll(card => card.IsOnField && card.LayerID != newLayerID);
        if (RequireLayer(newLayerID) is not { } target || !target.HasRoomFor(moving.Count))
            return;

        var copies = moving.ToDictionary(
            card => card,
            card => target.AddNewPuke(card.GetCreateCardDataBase()!, CreatNoDataPoker: false)!
        );
        foreach (var card in moving)
        {
            if (card.connectCards is [var partner] && copies.TryGetValue(partner, out var partnersCopy))
                copies[card].Tie(partnersCopy);
            LayerOf(card)?.Discard(card);
        }
        Renumbered?.Invoke(copies.ToDictionary(pair => pair.Key.CardIndexID, pair => (int?)pair.Value.CardIndexID));
    }

    /// <summary>Moves the cards that were put under another layer's node into that layer.</summary>
    public void RefreshPokerLayer()
    {
        foreach (var layer in layerBase)
        {
            if (layer.GetNeedChangeLayerPokers() is [_, ..] strays)
                ChangePukeLayer(strays, layer.LayerNumber);
        }
        // A full layer has refused its strays.
        foreach (var layer in layerBase)
        foreach (var card in layer.Cards.Where(card => card.Node.Parent != layer.Node))
        {
            card.Node.SetParent(layer.Node);
            card.ChangeLayerToResetLocalPositionZ();
        }
        RemoveMissing();
    }

    public void RemoveMissing() => layerBase.ForEach(layer => layer.RemoveMissing());

    public void ReSet()
    {
        InitTargetContent([], isLoadStageModel: false);
        InitIdelContent([]);
        InitCombleContent([]);
    }

    /// <summary>The field's records, from the bottom layer up and in each from right to left.</summary>
    public List<CreateOperationCardData> SaveToCreatTargetSaveData() =>
        [.. layerBase.SelectMany(layer => layer.SaveToCreatSaveData(GetGamingIndex(layer.LayerIndex, 0)))];

    public List<CreateCardDataBase> SaveToCreatIdelSaveData() => stageIdelPuke.SaveToCreatSaveData();

    public List<CombleCardGiveInfo> SaveToGetCombleSaveData() => stageComblePuke.SaveToGetCombleSaveData();

    public int GetGamingIndex(int layerIndex, int indexInLayer) =>
        layerBase.Take(layerIndex).Sum(layer => layer.Cards.Count) + indexInLayer;

    public string IsRectTransformOverlapLayer() =>
        string.Concat(layerBase.Select(layer => layer.IsRectTransformOverlapLayer()));

    /// <summary>Tints the cards, of the field and the pile, whose fixed face occurs more than once.</summary>
    /// <returns>How many they are.</returns>
    public int AutoCheckCardErrorInfo()
    {
        var faced = GetAllStagePukeData().Concat(GetAllStageIdelPukeData()).OfType<StageEditorNomalPoker>().ToList();
        var doubled = faced
            .GroupBy(item => (item.pukeDecor, item.num))
            .Where(same => same.Count() > 1)
            .SelectMany(same => same)
            .ToList();
        faced.ForEach(item => item.SetSelectState(doubled.Contains(item)));
        return doubled.Count;
    }

    public void CorrectionTransform() => layerBase.ForEach(layer => layer.CorrectionTransform());

    private void creatPukeParentContent(int layerIndex, List<CreateCardDataBase> records)
    {
        var layer = new Node($"Layer{layerIndex + 1}").Add(
            new StagePukeContent(changes => Renumbered?.Invoke(changes))
        );
        layer.Init(Node, SetDepthToParentContent(layerIndex), layerIndex);
        layer.SetContentObjs(records, keepNumbers: true);
        layerBase.Add(layer);
    }

    private void removePukeParentContent(int layerIndex)
    {
        var layer = layerBase[layerIndex];
        layerBase.RemoveAt(layerIndex);
        layer.obj_Self.DestroyNow();
        Renumbered?.Invoke(layer.content_Objs.ToDictionary(card => card.CardIndexID, _ => (int?)null));
    }

    private void LoadModelStageData(Dictionary<int, List<CreateCardDataBase>> layers) =>
        layerBase.ForEach(layer =>
            layer.SetContentObjs(layers.GetValueOrDefault(layer.LayerIndex) ?? [], keepNumbers: false)
        );

    private void CopyField(List<StageEditorTempPoker> cards, Action<StagePukeContent, CreateOperationCardData> copy)
    {
        foreach (var card in cards)
        {
            if (card.GetCreateCardDataBase() is CreateOperationCardData record && LayerOf(card) is { } layer)
                copy(layer, record);
        }
    }

    private StagePukeContent? LayerOf(StageEditorTempPoker card) => layerBase.ElementAtOrDefault(card.LayerID - 1);

    private StagePukeContent? RequireLayer(int number)
    {
        var layer = layerBase.ElementAtOrDefault(number - 1);
        if (layer == null)
            DebugEx.Log(Messages.NoSuchLayer);
        return layer;
    }
}
