namespace Veltrane.Game.Battle;

/// <summary>Names the kind of prop that a controller class stands for; the manager finds it by this.</summary>
public sealed class ScenePropAttribute(ScenePropsType kind) : KindAttribute<ScenePropsType>(kind);

/// <summary>A prop that names its own kind.</summary>
public interface IScenePropsController
{
    ScenePropsType ScenePropsType { get; }
}

/// <summary>A prop whose own goal decides the level, in place of an empty field.</summary>
public interface IScenePropsGameOver
{
    bool IsOver();
}

/// <summary>An object that a level places among its cards. It covers and is covered like a card.</summary>
public abstract class ScenePropsBasic : CardGameElementBase, IScenePropsController, IClickHandler
{
    public ScenePropsType ScenePropsType => stageScenePropsData.ScenePropsId;

    /// <summary>Whether the prop is still in the player's way, so that an item which clears it is of use.</summary>
    public virtual bool IsObstacle => true;

    /// <summary>Something is on its way that an undo could not call back. Play goes on meanwhile.</summary>
    public virtual bool HoldsUndo => false;

    /// <summary>False for a prop that would hide the guide's text, or the cards on top of it.</summary>
    protected virtual bool IsLiftedInGuide => true;

    protected ScenePropsData? scenePropsData { get; private set; }

    protected StageScenePropsData stageScenePropsData { get; private set; } = null!;

    /// <summary>Set by a kind once its visuals have arrived.</summary>
    protected bool IsEnable { get; set; }

    /// <summary>Builds the prop from its record. It stays hidden until <see cref="FirstShow"/>.</summary>
    public virtual void Init(StageScenePropsData record)
    {
        Hide();
        stageScenePropsData = record;
        StagePos = InitStagePos = record.Pos;
        scenePropsData = ScenePropsC.GetDataByID(record.ScenePropsId);
        RefreshSortLayer();
    }

    /// <summary>Shows the prop, and answers how many seconds its entrance takes.</summary>
    public virtual float FirstShow()
    {
        Display();
        return 0;
    }

    /// <summary>While this holds, the board takes no tap and no undo, and the level does not end.</summary>
    public virtual bool IsAnimation() => false;

    public virtual void RegisterEvent() { }

    public virtual void RemoveEvent() { }

    /// <summary>Comes straight from the input, whatever state the battle is in.</summary>
    public virtual void OnPointerClick(PointerEvent pointer) { }

    public override bool IsClickInStageSimulator() => false;

    public override void AddSelf()
    {
        base.AddSelf();
        HideCardsBeneath();
    }

    public override void RefreshSortLayer()
    {
        SortOrder.SetCardLayer(stageScenePropsData.SortLayer);
        SortOrder.SetSortOrderControllerByField(EBattleFieldType.Operation);
    }

    /// <summary>A box for a template: as thin as a card's, so that layers can lie close together.</summary>
    internal static CollisionBox BoxOf(Vector2 size) => new() { Size = new(size, 0.01f) };

    /// <summary>Gives the prop the box of its visual, to cover cards and to take taps.</summary>
    protected void SetBoxCollider(Node visual)
    {
        if (visual.Get<CollisionBox>() is not { } model)
            return;
        var box = Node.GetOrAdd<CollisionBox>();
        (box.Center, box.Size, box.Enabled) = (model.Center, model.Size, true);
    }

    /// <summary>Opens the tutorial of this kind of prop, with the prop lifted above its mask.</summary>
    protected bool OpenGuide(Vector2? hole = null, Action? completed = null, Vector3? at = null) =>
        BoardGuide.PointAt(this, scenePropsData?.guidId ?? 0, IsLiftedInGuide, hole, completed, at);

    protected override void OnDisable() => RemoveEvent();
}

/// <summary>A card that a prop aims for, with the length of the run that leads there.</summary>
public sealed class TargetData
{
    public int combCount;
    public CardTemplate? card;
}
