using Newtonsoft.Json;

namespace Veltrane.Game.Battle;

/// <summary>A level file: the cards of the field and of the deal pile, the scene props and how the board moves.</summary>
public class LevelGameData
{
    public LevelGameData() { }

    /// <summary>Wraps the editor's lists as they are.</summary>
    public LevelGameData(
        string levelId,
        LevelMoveType moveType,
        List<DCardData> dealCards,
        List<OCardData> operationCards,
        List<StageEditorAreaLockWholeData> areaLocks,
        List<RelationPokerData> relations,
        List<StageScenePropsData> sceneProps
    )
    {
        LevelID = levelId;
        MoveType = moveType;
        DealCardDatas = dealCards;
        OpreationCardDatas = operationCards;
        AreaLockWholeData = areaLocks;
        RelationData = relations;
        ScenePropsData = sceneProps;
        DebugEx.Log("LevelGameData============");
    }

    public List<OCardData> OpreationCardDatas { get; } = [];
    public List<DCardData> DealCardDatas { get; } = [];

    /// <summary>The stage id, which is also the file's name.</summary>
    public string? LevelID { get; set; }
    public LevelMoveType MoveType { get; set; }

    /// <summary>The ropes as drawn in the editor. Play reads <see cref="StageCardDataBase.connectCardIds"/>.</summary>
    public List<RelationPokerData> RelationData { get; set; } = [];

    /// <summary>The area locks as drawn in the editor. Play reads them from the scene props.</summary>
    public List<StageEditorAreaLockWholeData> AreaLockWholeData { get; set; } = [];
    public List<StageScenePropsData> ScenePropsData { get; set; } = [];

    [JsonIgnore]
    public List<StageScenePropsData> DynamicPropsData { get; } = [];

    [JsonIgnore]
    public List<OCardData> DynamicOperationCardDatas { get; } = [];

    public int CurOpreationCardCount => OpreationCardDatas.Count;

    /// <summary>Works out every element's layer. Call it once, after parsing.</summary>
    public void InitData()
    {
        NumberOperationLayers();
        foreach (var card in DealCardDatas)
            card.SortLayer = card.CardIndexID / StageCardDataBase.IdsPerLayer;
    }

    public void AddDynamicSceneProps(StageScenePropsData? prop)
    {
        if (prop == null)
            return;
        DynamicPropsData.Add(prop);
        NumberOperationLayers();
    }

    public void AddDynamicOperationCardDatas(OCardData? card)
    {
        if (card == null)
            return;
        DynamicOperationCardDatas.Add(card);
        NumberOperationLayers();
    }

    /// <summary>The faces that the file fixes, rank included, on its big or on its ordinary cards.</summary>
    public List<PokerData> FixedFaces(bool big) =>
        [
            .. OpreationCardDatas
                .Concat<StageCardDataBase>(DealCardDatas)
                .Where(card => card.IsBig == big)
                .Select(card => card.PokerData)
                .OfType<PokerData>()
                .Where(face => Ranks.IsValid(face.Order)),
        ];

    /// <summary>The deepest elements form layer 1, and each distinct depth towards the viewer opens the next.</summary>
    private void NumberOperationLayers()
    {
        var cards = OpreationCardDatas
            .Concat(DynamicOperationCardDatas)
            .Select(card => (Element: (StageElementData)card, Depth: card.CurTransform._position.Z));
        var props = ScenePropsData
            .Concat(DynamicPropsData)
            .Select(prop => (Element: (StageElementData)prop, Depth: prop.Pos.Z));

        var layer = 0;
        foreach (var level in cards.Concat(props).GroupBy(entry => entry.Depth).OrderByDescending(group => group.Key))
        {
            layer++;
            foreach (var entry in level)
                entry.Element.SortLayer = layer;
        }
    }
}

/// <summary>How the board moves while it is cleared.</summary>
public enum LevelMoveType
{
    Fixed = 0,
    MoveLeft = 1,
    MoveRight = 2,
}
