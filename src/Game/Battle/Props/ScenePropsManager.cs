/*
 * Holds the level's props and passes the battle's calls and questions on to them. InitLevel clears
 * what was there, creates props from the level's records and then lines up the area locks among
 * them; ShowSceneProps reveals them, and a win or a loss clears them again. Two collections hold
 * the same props, one by ID and one by kind, so AddSceneProps and ClearSceneProps change both
 * together. Questions to the whole group go through Props, which skips props that are no longer
 * alive.
 */
namespace Veltrane.Game.Battle;

/// <summary>Creates the level's props and answers the battle's questions about them.</summary>
public sealed partial class ScenePropsManager : DravikSingletion<ScenePropsManager>
{
    private readonly OrderedDictionary<string, ScenePropsBasic> m_ScenePropsDic = [];
    private readonly Dictionary<ScenePropsType, List<ScenePropsBasic>> SceneProps = [];

    /// <summary>What treasure boxes have paid in this level.</summary>
    public int SceneGameBoxCoin { get; set; }

    public int MermaidCoin { get; set; }

    public bool HoldsUndo => Props.Any(prop => prop.HoldsUndo);

    /// <summary>No card can open the current area locks, or a banner.</summary>
    public bool IsStandOff =>
        CurrentLocks.Any(area => area.IsStandOff())
        || Props.OfType<BannerController>().Any(banner => banner.IsStandOff());

    private IEnumerable<ScenePropsBasic> Props => m_ScenePropsDic.Values.Where(prop => prop.IsAlive());

    /// <summary>Builds the props of the level that is being dealt.</summary>
    public void InitLevel()
    {
        (SceneGameBoxCoin, MermaidCoin) = (0, 0);
        ClearSceneProps();
        EventListenerManager.Register(EGameEvet.GameWin, LevelEnded);
        EventListenerManager.Register(EGameEvet.GameFailed, LevelEnded);
        foreach (var record in GameDataCenter.LevelGameData?.ScenePropsData ?? [])
            AddSceneProps(record);
        // Must follow the loop, since it looks up its locks by kind, and ClearSceneProps, which
        // would empty the rows and remove the merge handler again.
        AreaLuckInit();
    }

    public void AddDynamicSceneProps(StageScenePropsData record)
    {
        GameDataCenter.LevelGameData?.AddDynamicSceneProps(record);
        BattleCenter.FieldOperation.RefreshSortLayer();
        // Init leaves a prop hidden, and ShowSceneProps may already have run, so the newcomer is
        // shown here.
        AddSceneProps(record)?.FirstShow();
    }

    /// <summary>
    /// Unlike Props, the list is not filtered, so it can still hold props that are no longer alive.
    /// </summary>
    public IReadOnlyList<ScenePropsBasic> GetSceneProps(ScenePropsType type) =>
        SceneProps.GetValueOrDefault(type) ?? [];

    public IReadOnlyDictionary<string, ScenePropsBasic> GetScenePropsDic() => m_ScenePropsDic;

    public IReadOnlyDictionary<ScenePropsType, List<ScenePropsBasic>> GetScenePropsTypeDic() => SceneProps;

    /// <summary>Shows every prop, and answers how long the slowest takes.</summary>
    public float ShowSceneProps() => Props.ToList().Select(prop => prop.FirstShow()).DefaultIfEmpty().Max();

    public void CardsRelationClear() => ForEach(prop => prop.ClearRelation());

    public void CardsRelation() => ForEach(prop => prop.CardRelation());

    public void RefreshSortLayer() => ForEach(prop => prop.RefreshSortLayer());

    public bool IsExitGameOverProps() => Props.OfType<IScenePropsGameOver>().Any();

    /// <summary>
    /// Also true when the level has no such prop; IsExitGameOverProps tells the two cases apart.
    /// </summary>
    public bool IsOverGameOverProps() => Props.OfType<IScenePropsGameOver>().All(prop => prop.IsOver());

    public bool CheckAllScenePropsAni() => IsUnlocking || Props.Any(prop => prop.IsAnimation());

    /// <summary>
    /// Walks a copy, so that an action may add or remove props without breaking the loop.
    /// </summary>
    private void ForEach(Action<ScenePropsBasic> action) => Props.ToList().ForEach(action);

    private ScenePropsBasic? AddSceneProps(StageScenePropsData record)
    {
        var kind = record.ScenePropsId;
        if (Kinds<ScenePropsBasic, ScenePropsType>.Create(kind) is not { } prop)
            return null;

        BirthManager.ScenePropsRoot.AddChildren(new Node($"{kind}_{prop.ID}").With(prop));
        prop.Init(record);
        SceneProps.TryAdd(kind, []);
        SceneProps[kind].Add(prop);
        m_ScenePropsDic.Add(prop.ID, prop);
        return prop;
    }

    private void LevelEnded(object? sender, EventArgs? args)
    {
        // The fade must start before the clearing, which destroys the nodes and empties the
        // dictionary. This loop walks that dictionary without a copy, so FadeAway must not add or
        // remove props.
        foreach (var prop in Props.OfType<VisibleProp>())
            prop.FadeAway();
        ClearSceneProps();
    }

    private void ClearSceneProps()
    {
        ForEach(prop =>
        {
            prop.ResourceClear();
            prop.Node.Destroy();
        });
        m_ScenePropsDic.Clear();
        SceneProps.Clear();
        ClearAreaLocks();
    }
}
