namespace Veltrane.Game.Battle;

/// <summary>
/// An effect that counts seconds down while it is idle, and triggers at zero. Covering its card winds the clock up
/// again; any other interruption, such as a guide or a window over the table, keeps the time that is left.
/// </summary>
public abstract class TimedEffect : VisibleEffect
{
    private float _timeLeft;

    /// <summary>The seconds on the clock.</summary>
    public int nCountDownTime => (int)MathF.Ceiling(_timeLeft);

    /// <summary>The seconds from one raid to the next.</summary>
    protected float FullTime { get; set; }

    /// <summary>A card that is on its way into the pile or out of it must not be hit, so the raid waits for it.</summary>
    private bool CanRaid =>
        Card.IsAtRest
        && !BattleCenter.CheckCardRun_Deal()
        && !BattleUndoManager.Instance.IsUndoing
        && !BattleCenter
            .GetFieldOperationCards()
            .Exists(card => card.CurEffect is { } effect and not TimedEffect && effect.IsAnimation());

    protected override void OnLoaded()
    {
        WindUp();
        Play(RaiderArt.Appear, then: RaiderArt.Rest);
    }

    protected override void EnterNon() => WindUp();

    protected override void EnterStart() => Play(RaiderArt.Rest);

    protected override TapAnswer OnTap(PokerTemplate top)
    {
        base.OnTap(top);
        return TapAnswer.Taken;
    }

    protected override void OnUpdate()
    {
        if (State != EffectState.Idle || IsGone || !BattleCenter.CurBattling || BattleCenter.IsTableCovered)
            return;

        var shown = nCountDownTime;
        _timeLeft = Math.Max(_timeLeft - Clock.Delta, 0);
        if (nCountDownTime != shown)
            ShowNumber(nCountDownTime);
        if (_timeLeft == 0 && CanRaid)
            ChangeState(EffectState.Trigger);
    }

    protected void WindUp()
    {
        _timeLeft = MathF.Ceiling(FullTime);
        ShowNumber(nCountDownTime);
    }
}
