namespace Veltrane.Game.Battle;

/// <summary>Where an effect is in its course.</summary>
public enum EffectState
{
    /// <summary>Face down, or not started yet.</summary>
    Non,
    Start,
    Pause,
    Idle,
    Trigger,

    /// <summary>Beaten by the player; an undo brings it back.</summary>
    Invalidation,

    /// <summary>Leaving for good, because of a clearing item.</summary>
    BuffClear,
    Remove,
}

/// <summary>
/// The course that effects share: the picture (parameter 0) loads when the card turns, the effect waits for the battle
/// and its guide, starts, can be cleared by an item, and gives everything back on release.
/// </summary>
public abstract partial class VisibleEffect : AdditionalEffectContollerBasic
{
    private const float ClearCheckDelay = 0.1f;

    private string? _visualTemplate;
    private bool _isLoading;
    private bool _hasStarted;

    public EffectState State { get; private set; }

    /// <summary>A clearing item has taken the effect, or it has left its card. Nothing brings it back.</summary>
    public bool IsGone { get; private set; }

    /// <summary>The picture on the card; null until it has loaded, and after release.</summary>
    public Node? Visual { get; private set; }

    protected PokerTemplate Poker => (PokerTemplate)Card;

    /// <summary>While this is set, the board takes no tap and no undo.</summary>
    protected bool IsBusy { get; set; }

    /// <summary>The time from the picture's arrival to the guide and the start.</summary>
    protected virtual float StartDelay => 0;

    protected virtual bool IsEnabledBeforeBattle => false;

    protected virtual bool IsClearable => true;

    /// <summary>Whether the HUD is told when an item clears the effect.</summary>
    protected virtual bool ReportsClearing => true;

    /// <summary>The picture's template; with null the effect never starts.</summary>
    protected virtual string? VisualTemplate => _visualTemplate;

    /// <summary>The card state that leads to <see cref="EffectState.BuffClear"/>, for an effect that has one.</summary>
    protected virtual ECardAnimationType? ClearingState => null;

    public void ChangeState(EffectState state)
    {
        if (IsGone && state != EffectState.Remove)
            return;

        State = state;
        Action enter = state switch
        {
            EffectState.Non => EnterNon,
            EffectState.Start => Start,
            EffectState.Pause => EnterPause,
            EffectState.Idle => EnterIdle,
            EffectState.Trigger => EnterTrigger,
            EffectState.Invalidation => EnterInvalidation,
            EffectState.BuffClear => BeginClearing,
            EffectState.Remove => Leave,
            _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
        };
        enter();
    }

    public override void ReadRow(AdditionalEffectData row) => _visualTemplate = row.Text(0);

    public override void ROperationCardFlop(bool isShow)
    {
        if (!isShow)
            ChangeState(EffectState.Non);
        else if (Visual == null)
            Load();
        else if (!_hasStarted)
            IntroduceSoon();
        else if (BattleCenter.CurBattling && !IsTrigger && State == EffectState.Non)
            ChangeState(EffectState.Start);
    }

    public override void ROnStateEnter(Animator animator, State state)
    {
        if (state.Name == CardMachine.ShowIdle)
            TryBuffClear();
    }

    public override TapAnswer OnInvalidation(PokerTemplate? target)
    {
        if (target == null || !Fits(target))
            return TapAnswer.Refuse;
        if (IsTrigger)
            return TapAnswer.Merge;

        // A quick player can reach the card before the picture does, or before the effect has started.
        if (Visual == null)
            return TapAnswer.Taken;
        Begin();
        return OnTap(target);
    }

    public override void TryBuffClear()
    {
        if (!IsClearable || IsBusy || State == EffectState.Non || !Card.IsAtRest || !IsClearedByItem())
            return;
        if (ClearingState is { } state)
            Card.ChangeFsmState(state);
        else
            ChangeState(EffectState.BuffClear);
    }

    public override bool IsMerge() => BattleFieldRecycle.CurCard is { } top && Fits(top);

    public override bool IsAnimation() => IsBusy;

    public override void OperationUndo() => ReStart();

    public override void ReStart()
    {
        if (!BattleCenter.CurBattling || !IsTrigger || IsGone)
            return;
        (IsEnable, IsTrigger) = (true, false);
        ChangeState(EffectState.Start);
    }

    public override void Release()
    {
        base.Release();
        (IsGone, IsReleased, IsBusy) = (true, true, false);
        Tween.KillAll(this);
        Visual?.KillTweens();
        PoolManager.Instance.RetrunPrefab(Visual);
        Visual = null;
        PoolManager.Instance.RetrunPrefabs(_parts);
    }

    /// <summary>Whether a tap does anything while <paramref name="top"/> lies on the recycle pile.</summary>
    protected virtual bool Fits(PokerTemplate top) => MergeRule.CheckMerge(top, Poker);

    /// <summary>A fitting tap on the live effect. By default that beats it, and the card merges.</summary>
    protected virtual TapAnswer OnTap(PokerTemplate top)
    {
        Spend();
        ChangeState(EffectState.Invalidation);
        return TapAnswer.Merge;
    }

    /// <summary>The picture has arrived, as its last user left it.</summary>
    protected virtual void OnLoaded() { }

    protected virtual void EnterNon() { }

    /// <summary>At the first start, each time the card is uncovered again, and after an undo. Idle follows.</summary>
    protected virtual void EnterStart() { }

    protected virtual void EnterPause() { }

    protected virtual void EnterIdle() => RestCard();

    protected virtual void EnterTrigger() { }

    protected virtual void EnterInvalidation() { }

    /// <summary>The item's work; the effect is already spent and the HUD told. Must end in Remove.</summary>
    protected virtual void EnterBuffClear() => RemoveAfter(delayTime);

    protected void Spend() => (IsEnable, IsTrigger) = (false, true);

    protected void RemoveAfter(float seconds) => Delay(seconds, () => ChangeState(EffectState.Remove));

    protected void Load()
    {
        if (_isLoading || IsTrigger || VisualTemplate is not { } template)
            return;
        _isLoading = true;
        Card.GetPrefab(template, Card.EffectRoot, PrefabType.Item, LoadCallBack);
    }

    private void LoadCallBack(Node visual)
    {
        if (IsReleased)
        {
            PoolManager.Instance.RetrunPrefab(visual);
            return;
        }

        Visual = visual;
        SeatVisual();
        OnLoaded();
        IntroduceSoon();
    }

    private void IntroduceSoon()
    {
        if (StartDelay > 0)
            Delay(StartDelay, Introduce);
        else
            Introduce();
    }

    private void Introduce()
    {
        if (_hasStarted || Card.IsHide)
            return;
        if (!BattleCenter.CurBattling)
        {
            IsEnable = IsEnabledBeforeBattle;
            EventListenerManager.Register(EGameEvet.Battleing, Battleing);
        }
        else if (!CheckGuid(Begin))
            Begin();
    }

    private void Battleing(object? sender, EventArgs? e)
    {
        EventListenerManager.Remove(EGameEvet.Battleing, Battleing);
        Introduce();
    }

    private void Begin()
    {
        if (State != EffectState.Non || IsTrigger || Card.IsHide)
            return;
        _hasStarted = IsEnable = true;
        ChangeState(EffectState.Start);
    }

    private void Start()
    {
        RegisterEvent();
        SeatVisual();
        EnterStart();
        if (State == EffectState.Start)
            ChangeState(EffectState.Idle);
        Delay(ClearCheckDelay, TryBuffClear);
        EventListenerManager.Trigger(EGameEvet.ObstaclesChanged);
    }

    private void BeginClearing()
    {
        Spend();
        IsGone = true;
        if (ReportsClearing)
            BuffClearAdditionSuccess();
        EnterBuffClear();
    }

    private void Leave()
    {
        RestCard();
        AEManager.Withdraw(this);
    }
}
