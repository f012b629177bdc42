/*
 * Opens a key and a lock together when either is tapped. CanReveal looks for a free card of the
 * other kind, and Reveal links the two through Partner, shows both faces and sends off the flying
 * key. When it arrives, Unlock moves both effects to Invalidation and pushes one undo that
 * restarts the pair. Partner is set only during the flight and guards both cards for that time.
 */
namespace Veltrane.Game.Battle;

/// <summary>Half of a pair: a tap on a key or a lock, with one of the other kind free, opens both.</summary>
public abstract partial class KeyOrLockEffect(AdditionalEffectID partnerKind) : FacelessEffect, IPairedEffect
{
    private const float FlightTime = 0.5f;
    private const float TurnTime = 0.16f;
    private const float RemoveDelay = 0.3f;

    /// <summary>The other card, while the key flies.</summary>
    public CardTemplate? Partner { get; private set; }

    /// <summary>The template of what flies from the key to the lock, which only the key knows.</summary>
    protected string FlyingKey { get; set; } = "";

    protected override ECardAnimationType RevealingState => ECardAnimationType.Anti_debuff_KeyCard_remove;

    /// <summary>
    /// A card whose key is in flight can't be cleared, since Unlock still needs both halves.
    /// </summary>
    protected override bool IsClearable => Partner == null;

    public override bool IsCalculateProbability(ref MergePokerData data) => !IsEnable || IsTrigger;

    /// <summary>
    /// A tap during the flight is refused, so a running pair can't start a second opening.
    /// </summary>
    protected override bool CanReveal(PokerTemplate top) => Partner == null && BattleCenter.HaveKeyOrLock(partnerKind);

    protected override void Reveal(PokerTemplate top)
    {
        // Relies on CanReveal having found a partner for this tap; without one the lookup would
        // fail here.
        var other = (KeyOrLockEffect)BattleCenter.HaveKeyOrLockCard(partnerKind)!.CurEffect!;
        (Partner, other.Partner) = (other.Card, Card);
        Poker.RevealFace();
        other.Poker.RevealFace();

        // Sorts the pair by kind, not by which was tapped, because FlyingKey is filled on the key
        // alone.
        var (key, padlock) = Kind == AdditionalEffectID.KeyCard ? (this, other) : (other, this);
        PlacePart(key.FlyingKey, Card.Node.Position, flying => Fly(flying, key, padlock));
    }

    protected override void OnLoaded() => Play(Appear, then: Beckon);

    public override void ReStart()
    {
        base.ReStart();
        Play(Appear, then: Beckon);
    }

    protected override void EnterInvalidation()
    {
        (IsTrigger, Partner) = (true, null);
        AudioManager.PlaySound("effect_card_lock");
        RestCard();
    }

    protected override void EnterBuffClear()
    {
        Poker.RevealFace();
        // The fade starts after one delayTime and takes another, so the sound comes as the visual
        // is gone, and the card is removed RemoveDelay later.
        FadeVisual(delayTime, after: delayTime);
        Delay(2 * delayTime, () => AudioManager.PlaySound("effect_card_lock"));
        RemoveAfter(2 * delayTime + RemoveDelay);
    }

    private void Fly(Node flying, KeyOrLockEffect key, KeyOrLockEffect padlock)
    {
        key.Play(Open);
        flying.Require<ClipPlayer>().Play();
        Tween
            .Sequence()
            .Then(flying.MoveTo(padlock.Card.Node.Position + CardTemplate.ActionPosOffset, FlightTime))
            .Wait(TurnTime)
            .For(this)
            .OnComplete(() =>
            {
                // The flying key goes back before the states change, so it is no longer on the
                // board when the lock bursts.
                ReturnPart(flying);
                Unlock(key, padlock);
            });
    }

    private void Unlock(KeyOrLockEffect key, KeyOrLockEffect padlock)
    {
        key.ChangeState(EffectState.Invalidation);
        padlock.ChangeState(EffectState.Invalidation);
        padlock.Play(Open);
        padlock.Burst(OpeningBurst);
        AudioManager.PlaySound("lock_delete");
        // The undo takes the cards from the two effects themselves, since Partner is already null
        // on both sides.
        BattleUndoManager.Instance.Push(new KeyLockUndo { CurLockCard = padlock.Card, CurKeyCard = key.Card });

        // Only the tapped card becomes free for other effects to choose.
        IsEnable = false;
    }
}

/// <summary>A key card.</summary>
[CardEffect(AdditionalEffectID.KeyCard)]
public sealed class KeyAdditionalEffectContoller() : KeyOrLockEffect(AdditionalEffectID.LockCard)
{
    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        // A lock keeps the empty default, and Reveal never reads it there.
        FlyingKey = row.Text(1);
    }
}

/// <summary>A lock card.</summary>
[CardEffect(AdditionalEffectID.LockCard)]
public sealed class LockAdditionalEffectContoller() : KeyOrLockEffect(AdditionalEffectID.KeyCard);

/// <summary>The key flies to its lock.</summary>
[CardState(ECardAnimationType.Anti_debuff_KeyCard_remove)]
public sealed class CardFsm_Anti_debuff_KeyCard_remove : RevealingCardState<KeyOrLockEffect>;
