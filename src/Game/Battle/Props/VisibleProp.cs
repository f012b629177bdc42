namespace Veltrane.Game.Battle;

/// <summary>
/// The course that props share: the level's parameters are read, the picture loads, the guide opens with the battle,
/// and everything goes back to the pool when the level ends.
/// </summary>
public abstract class VisibleProp : ScenePropsBasic
{
    /// <summary>The id under which a clearing item lists the props that lie on cards.</summary>
    public const int CoveringPropsDebuff = 1000;

    private const float FadeTime = 0.4f;

    private readonly List<Node> _parts = [];
    private string? _visualTemplate;

    /// <summary>The prop is off the board, until <see cref="Return"/>.</summary>
    public bool HasLeft { get; private set; }

    public override bool IsObstacle => !HasLeft;

    /// <summary>The picture; null until it has loaded, and after the level.</summary>
    protected Node? Visual { get; private set; }

    /// <summary>While this is set, the board takes no tap and no undo. <see cref="EndAnimation"/> clears it.</summary>
    protected bool IsBusy { get; set; }

    protected virtual string? VisualTemplate => _visualTemplate;

    /// <summary>Events that the prop hears from the start of the battle.</summary>
    protected virtual (EGameEvet Event, GameEventHandler Handler)[] Subscriptions => [];

    /// <summary>The size of the hole in the guide's mask, if not the usual one.</summary>
    protected virtual Vector2? GuideHole => null;

    protected virtual bool NeedsGuide => !HasLeft;

    protected virtual Vector3 GuidePoint => Node.Position;

    public override void Init(StageScenePropsData record)
    {
        base.Init(record);
        Node.Position = record.Pos;
        if (scenePropsData is { } row)
            ReadRow(row);
        if (!ReadParameters(Split(record.ScenePropsParams, ';')))
            return;
        LoadPart(VisualTemplate, Node, Adopt);
        EventListenerManager.Register(EGameEvet.Battleing, Battleing);
    }

    /// <summary>Takes the constants of the kind from its row, once, as the prop is made.</summary>
    /// <exception cref="FormatException">The row lacks one of them.</exception>
    public virtual void ReadRow(ScenePropsData row) => _visualTemplate = row.Text(0);

    public override bool IsAnimation() => IsBusy;

    public override void RegisterEvent() => EventListenerManager.Register(Subscriptions);

    public override void RemoveEvent()
    {
        EventListenerManager.Remove(EGameEvet.Battleing, Battleing);
        EventListenerManager.Remove(Subscriptions);
    }

    // A prop that has left keeps its links through a relation pass, since its undo needs them.
    public override void ClearRelation()
    {
        if (!HasLeft)
            base.ClearRelation();
    }

    public override void CardRelation()
    {
        if (!HasLeft)
            base.CardRelation();
    }

    public override void ResourceClear()
    {
        base.ResourceClear();
        RemoveEvent();
        Tween.KillAll(this);
        foreach (var part in Enumerable.Reverse(_parts))
            PoolManager.Instance.RetrunPrefab(part);
        _parts.Clear();
        (Visual, IsBusy) = (null, false);
    }

    /// <summary>The level is decided. The pictures fade by themselves, and are no longer the prop's.</summary>
    public void FadeAway()
    {
        if (!IsDisplay)
            return;
        var (parts, alpha) = (_parts.ToList(), new AlphaGroup());
        var remains = new Node("Remains").With(alpha);
        BirthManager.ScenePropsRoot.AddChildren(remains);
        foreach (var picture in Node.Children.ToList())
            picture.SetParent(remains);
        _parts.Clear();
        Tween
            .To(() => alpha.Alpha, now => alpha.Alpha = now, 0, FadeTime)
            .OnComplete(() =>
            {
                foreach (var part in Enumerable.Reverse(parts))
                    PoolManager.Instance.RetrunPrefab(part);
                remains.Destroy();
            });
    }

    protected static string[] Split(string? text, char separator) =>
        text?.Split(separator, StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>Takes the fields of the level's record. With false the prop stays inert; say why in the log.</summary>
    protected virtual bool ReadParameters(string[] fields) => true;

    /// <summary>The picture has arrived, as its last user left it.</summary>
    protected virtual void OnLoaded(Node visual) { }

    /// <summary>Play opens. The guide follows.</summary>
    protected virtual void OnBattleStart() { }

    /// <summary>A delay that ends with the level, as does any tween that is made <c>.For(this)</c>.</summary>
    protected Tween Delay(float seconds, Action action) => Tween.Delay(seconds, action).For(this);

    /// <summary>Steps that end with the level.</summary>
    protected Sequence Steps()
    {
        var steps = Tween.Sequence();
        steps.For(this);
        return steps;
    }

    /// <summary>Loads an item that is drawn with the prop, and goes back to the pool with it.</summary>
    protected void LoadPart(string? template, Node parent, Action<Node> loaded) =>
        GetPrefab(
            template,
            parent,
            PrefabType.Item,
            part =>
            {
                _parts.Add(part);
                part.ResetLocal();
                loaded(part);
            }
        );

    /// <summary>Frees the board. The last card may have gone meanwhile, or the prop's goal been met.</summary>
    protected void EndAnimation()
    {
        IsBusy = false;
        BattleCenter.TryGameOver();
    }

    /// <summary>Takes the prop off the board, which frees the cards beneath it.</summary>
    protected void Leave()
    {
        HasLeft = true;
        Hide();
        RemoveSelf();
        EventListenerManager.Trigger(EGameEvet.ObstaclesChanged);
    }

    /// <summary>Puts the prop back on what it lay on.</summary>
    protected void Return()
    {
        HasLeft = false;
        Display();
        AddSelf();
    }

    /// <summary>
    /// Has an undo take back what the loss of the prop's last cover set off. A skill card is spent for good, and what it
    /// uncovers stays free; so does what a skill frees, for which there is no cover to name.
    /// </summary>
    protected static void RecordUncovering(CardGameElementBase? lastCover, BaseBattleUndo record)
    {
        if (lastCover is not (null or SkillTemplate))
            BattleUndoManager.Instance.PushFollowUndoListUndo(record);
    }

    /// <summary>Whether an item of this level clears the prop. The HUD is told either way.</summary>
    protected static bool IsClearedByItem(int debuff = CoveringPropsDebuff)
    {
        var isCleared = SkillManager.CheckOffsetBuff(debuff);
        EventListenerManager.Trigger(
            isCleared ? EGameEvet.BuffClearAdditionSuccess : EGameEvet.BuffClearAdditionFailed,
            null,
            new EventInt(debuff)
        );
        return isCleared;
    }

    /// <summary>Whether the playing cards that these don't hold all show what they are, and none of them helps.</summary>
    protected static bool IsOutOfCards(IEnumerable<CardGameElementBase> holders, Func<PokerTemplate, bool> helps) =>
        BattleCenter.CurBattling
        && !BattleCenter
            .GetFieldOperationCards()
            .Except(LevelOutlook.HeldBy(holders))
            .OfType<PokerTemplate>()
            .Any(card => card.IsUndecided || helps(card));

    private void Adopt(Node visual)
    {
        (Visual, IsEnable) = (visual, true);
        OnLoaded(visual);
    }

    private void Battleing(object? sender, EventArgs? args)
    {
        EventListenerManager.Remove(EGameEvet.Battleing, Battleing);
        RegisterEvent();
        OnBattleStart();
        if (NeedsGuide)
            OpenGuide(GuideHole, at: GuidePoint);
    }
}
