namespace Veltrane.Game.Battle;

// Events, delays and objects that last no longer than the effect.
public abstract partial class VisibleEffect
{
    private readonly List<Node> _parts = [];
    private int _countedMoves;

    protected bool IsReleased { get; private set; }

    /// <summary>The degrees by which the card lies turned on the board.</summary>
    protected float CardTurn => Card.CardTemplateData.Transform?._eulerAngle.Z ?? 0;

    /// <summary>Further events that the effect hears from its start until its release.</summary>
    protected virtual (EGameEvet Event, GameEventHandler Handler)[] Subscriptions => [];

    private IEnumerable<(EGameEvet Event, GameEventHandler Handler)> AllSubscriptions =>
        [
            (EGameEvet.BattlingUseSkillBuff, AddBuff),
            (EGameEvet.OperationMergeStart, CountMove),
            (EGameEvet.DealFlopStart, CountMove),
            (EGameEvet.OperatinUndoStart, CountUndo),
            (EGameEvet.DealUndoStart, CountUndo),
            .. Subscriptions,
        ];

    public override void RegisterEvent() => EventListenerManager.Register(AllSubscriptions);

    public override void RemoveEvent()
    {
        EventListenerManager.Remove(EGameEvet.Battleing, Battleing);
        EventListenerManager.Remove(AllSubscriptions);
    }

    /// <summary>A merge or a draw has started while the effect is idle.</summary>
    protected virtual void OnMove() { }

    protected virtual void OnMoveUndone() { }

    /// <summary>A delay that ends with the effect, as does any tween that is made <c>.For(this)</c>.</summary>
    protected Tween Delay(float seconds, Action action) => Tween.Delay(seconds, action).For(this);

    /// <summary>Plays a clip of the picture's first player, and then perhaps another.</summary>
    protected void Play(string clip, string? then = null)
    {
        if (Visual?.GetInChildren<ClipPlayer>() is not { } clips)
            return;
        if (then == null)
            clips.Play(clip);
        else
            clips.PlayThen(clip, then);
    }

    /// <summary>Sets the number of a picture that has an <see cref="EffectArt.Counter"/>, upright on the screen.</summary>
    protected void ShowNumber(int number)
    {
        if (Visual == null)
            return;
        var counter = Visual.FindDeep(EffectArt.CounterName)!;
        counter.Require<WorldText>().Text = $"{number}";
        counter.LocalAngles = new(0, 0, -CardTurn);
    }

    /// <summary>Plays a burst over the card, which returns to the pool by itself.</summary>
    protected void Burst(string effect) => BoardEffects.Play(effect, Card.Node.Position);

    /// <summary>Puts an item above the cards. It goes back with <see cref="ReturnPart"/>, or at the latest on release.</summary>
    protected void PlacePart(string template, Vector3 position, Action<Node> placed) =>
        BoardEffects.Place(
            template,
            PrefabType.Item,
            position,
            GameLayerType.CardTemplate,
            part =>
            {
                _parts.Add(part);
                if (IsReleased)
                    ReturnPart(part);
                else
                    placed(part);
            }
        );

    protected void ReturnPart(Node part)
    {
        if (_parts.Remove(part))
            PoolManager.Instance.RetrunPrefab(part);
    }

    /// <summary>Fades out a picture that has a <see cref="SetRenderAlpha"/>. The next start shows it again.</summary>
    protected Tween FadeVisual(float seconds, float after) =>
        Visual!.Require<SetRenderAlpha>().FadeTo(0, seconds).After(after).For(Visual);

    /// <summary>Leaves the picture where it stands while the card flies off. The next start puts it back.</summary>
    protected void DetachVisual() => Visual?.SetParent(BirthManager.OriginalObj);

    /// <summary>The picture leaves its card and runs sideways off the screen, repeating a sound if it has one.</summary>
    /// <param name="edge">Where it ends, in widths of the screen from its left edge.</param>
    protected Tween RunOff(float edge, float secondsPerUnit, float longest, (string Name, float Interval)? sound = null)
    {
        var (visual, goal) = (Visual!, BirthManager.ViewportPoint(edge, 0.5f).X);
        var seconds = Math.Min(secondsPerUnit * MathF.Abs(goal - visual.Position.X), longest);
        DetachVisual();
        visual.Angles = Vector3.Zero;
        visual.Require<SetRenderSortOrder>().SetSortOrder(SortOrderDefine.CardTweenSortOderIndex);

        var run = Tween.Sequence().Then(visual.MoveXTo(goal, seconds).Eased(Ease.Linear));
        if (sound is var (name, interval))
        {
            for (var time = 0f; time < seconds; time += interval)
                run.At(time, () => AudioManager.PlaySound(name));
        }
        return run.For(visual).OnComplete(() => visual.Active = false);
    }

    /// <summary>Merges the card after a while, and holds the board until then, so that it still fits.</summary>
    protected void MergeAfter(float seconds)
    {
        IsBusy = true;
        Delay(
            seconds,
            () =>
            {
                IsBusy = false;
                if (BattleCenter.CurBattling)
                    BattleCenter.FieldRecycle.OperationPushPre(Poker);
            }
        );
    }

    /// <summary>Ends the state in which an effect holds the card, and leaves any other move of the card alone.</summary>
    protected void RestCard()
    {
        var asked = (ECardAnimationType)Card.CardFsm.GetInt(CardMachine.StateParameter);
        if (Kinds<CardEffectState, ECardAnimationType>.Known.Contains(asked))
            Card.ChangeFsmState(ECardAnimationType.ShowIdle);
    }

    /// <summary>Puts the picture back on the card, whole and at rest.</summary>
    protected void SeatVisual()
    {
        if (Visual == null)
            return;
        Visual.KillTweens();
        Visual.SetParent(Node, keepWorld: false);
        Visual.ResetLocal();
        Visual.Active = true;
        Visual.Get<SetRenderAlpha>()?.OnReset();
        Card.SortOrder.RefershSortOrder();
    }

    private void CountMove(object? sender, EventArgs? e)
    {
        if (State != EffectState.Idle)
            return;
        _countedMoves++;
        OnMove();
    }

    private void CountUndo(object? sender, EventArgs? e)
    {
        // A quick player can make a move between the card's turn and the effect's start.
        if (State != EffectState.Idle || _countedMoves == 0)
            return;
        _countedMoves--;
        OnMoveUndone();
    }
}
