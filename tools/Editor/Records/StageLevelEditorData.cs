namespace Veltrane.Editor;

/// <summary>A level as the editor's own file keeps it, with what the game has no use for.</summary>
public sealed class StageLevelEditorData
{
    public string? LevelID;
    public int LayerTargetCount;
    public int LayerIdelCount;
    public LevelMoveType MoveType;
    public List<StageCreateDealSkillCardData> DealFieldSkillCard = [];
    public List<StageCreateDealEmptyData> DealFieldEmptyCard = [];
    public List<StageCreateDealPokerData> DealFieldPoker = [];
    public List<StageCreateOperationEmptyData> OperationFieldEmptyCard = [];
    public List<StageCreateOperationSkillCardData> OprerationFieldSkillCard = [];
    public List<StageCreateOperationPokerData> OperationFieldPoker = [];
    public List<CombleCardGiveInfo> RewardField = [];
    public List<LevelEditorSkillCard> LevelEditorSkillCards = [];
    public List<StageEditorAreaLockWholeData> AreaLockWholeData = [];
    public List<RelationPokerData> RelationData = [];
    public List<StageScenePropsData> ScenePropsData = [];

    /// <summary>Files each card, of the field or the pile, in the list of its kind.</summary>
    public void AddCards(IEnumerable<CreateCardDataBase> records)
    {
        var cards = records.ToList();
        DealFieldSkillCard.AddRange(cards.OfType<StageCreateDealSkillCardData>());
        DealFieldEmptyCard.AddRange(cards.OfType<StageCreateDealEmptyData>());
        DealFieldPoker.AddRange(cards.OfType<StageCreateDealPokerData>());
        OperationFieldEmptyCard.AddRange(cards.OfType<StageCreateOperationEmptyData>());
        OprerationFieldSkillCard.AddRange(cards.OfType<StageCreateOperationSkillCardData>());
        OperationFieldPoker.AddRange(cards.OfType<StageCreateOperationPokerData>());
    }

    public List<CreateOperationCardData> FieldCards() =>
        [.. OperationFieldEmptyCard, .. OperationFieldPoker, .. OprerationFieldSkillCard];

    /// <summary>From the top of the pile.</summary>
    public List<CreateCardDataBase> DealCards() => [.. UnsortedDealCards().OrderBy(card => card.DataIndex)];

    /// <summary>The level file's record, which shares this one's lists.</summary>
    public LevelGameData ToLevel() =>
        new(
            LevelID ?? "",
            MoveType,
            DealCards().ConvertAll(card => card.GetGameSaveData()!),
            [
                .. OperationFieldEmptyCard.Select(card => card.GetGameSaveData()),
                .. OprerationFieldSkillCard.Select(card => card.GetGameSaveData()),
                .. OperationFieldPoker.Select(card => card.GetGameSaveData()),
            ],
            AreaLockWholeData,
            RelationData,
            ScenePropsData
        );

    /// <summary>Why a record that was read from a file cannot be loaded whole, or null.</summary>
    public string? Fault()
    {
        List<object?> entries =
        [
            .. FieldCards(),
            .. UnsortedDealCards(),
            .. RewardField,
            .. AreaLockWholeData,
            .. RelationData,
            .. ScenePropsData,
        ];
        if (LevelID == null || entries.Contains(null))
            return "it is no level, or a part of it is missing";
        if (
            LayerTargetCount is < 0 or > StageEditorConfig.MostLayers
            || FieldCards().Exists(card => card.Placing().layerID < 1 || card.Placing().layerID > LayerTargetCount)
        )
            return "its cards do not fit its layers";
        if (
            FieldCards()
                .CountBy(card => card.Placing().layerID)
                .Any(layer => layer.Value > StageEditorConfig.MostCardsInALayer)
        )
            return "a layer has too many cards";
        Vector3[] places =
        [
            .. FieldCards().SelectMany(card => new[] { card.CurTransform._position, card.CurTransform._eulerAngle }),
            .. ScenePropsData.Select(prop => prop.Pos),
            .. AreaLockWholeData.Select(zone => zone.pos),
        ];
        return places.All(place => float.IsFinite(place.Length())) ? null : "something lies nowhere";
    }

    private List<CreateCardDataBase> UnsortedDealCards() =>
        [.. DealFieldEmptyCard, .. DealFieldPoker, .. DealFieldSkillCard];
}

/// <summary>An entry of the combo list. It stays in the editor's file.</summary>
public sealed class CombleCardGiveInfo
{
    public ECardType Cardtype;
    public float mProbability;
    public int skillCardID;
}

/// <summary>A skill card that a level offers. It stays in the editor's file.</summary>
public sealed class LevelEditorSkillCard
{
    public bool IsUse;
    public int SkillCardID;
}
