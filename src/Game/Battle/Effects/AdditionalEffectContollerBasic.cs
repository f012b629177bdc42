namespace Veltrane.Game.Battle;

/// <summary>Names the effect that a controller class stands for; the manager finds it by this.</summary>
public sealed class CardEffectAttribute(AdditionalEffectID effect) : KindAttribute<AdditionalEffectID>(effect);

/// <summary>What an effect makes of a tap on its card.</summary>
public enum TapAnswer
{
    /// <summary>The card merges, and the merge rule is not asked.</summary>
    Merge = 0,

    /// <summary>The effect has used the tap.</summary>
    Taken = 1,

    /// <summary>The card shakes.</summary>
    Refuse = 2,
}

/// <summary>A key or a lock, which is spent together with one of the other kind.</summary>
public interface IPairedEffect
{
    CardTemplate? Partner { get; }
}

/// <summary>An effect that sits on a card. Only the top one of a card is asked anything, but all hear the card's signals.</summary>
public abstract class AdditionalEffectContollerBasic : Component
{
    /// <summary>How long the effect takes to leave when an item clears it.</summary>
    public float delayTime = 0.8f;

    public AdditionalEffectID Kind { get; private set; }

    /// <summary>While this holds, the card can get no other effect.</summary>
    public bool IsEnable { get; set; }

    /// <summary>The effect has fired or was cleared, and its card merges like any other.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>Whether the effect is still in the player's way, so that an item which clears it is of use.</summary>
    public virtual bool IsObstacle => !IsTrigger;

    /// <summary>Until it has fired, the effect keeps its card's face back or changes it, so that the card may yet fit anything.</summary>
    public virtual bool ChangesFace => false;

    public AdditionalEffectManager AEManager { get; private set; } = null!;

    public CardTemplate Card => AEManager.Context;

    protected AdditionalEffectData m_AdditionalEffectData { get; private set; } = null!;

    /// <summary>What the level file gives this card's effect; a number from 1 to 5 when it gives nothing.</summary>
    protected string[] m_StageAdditionalEffectParams { get; private set; } = [];

    public virtual void Init(AdditionalEffectID additionalEffectID, AdditionalEffectManager manager)
    {
        (Kind, IsEnable, IsTrigger) = (additionalEffectID, true, false);
        ChangeAEManager(manager);
        m_AdditionalEffectData =
            AdditionalEffectC.GetDataByID(additionalEffectID) ?? new() { id = (int)additionalEffectID };
        ReadRow(m_AdditionalEffectData);
        m_StageAdditionalEffectParams = Card.StageCardDataBase?.additionalEffectParams is { Length: > 0 } text
            ? text.Split(';', StringSplitOptions.RemoveEmptyEntries)
            : [$"{Rng.Range(1, 6)}"];
    }

    /// <summary>Takes the constants of the effect from its row, once, as it is made.</summary>
    /// <exception cref="FormatException">The row lacks one of them.</exception>
    public virtual void ReadRow(AdditionalEffectData row) { }

    /// <summary>The card has come to rest.</summary>
    public virtual void ROnStateEnter(Animator animator, State state) { }

    /// <summary>The card has turned face up, or an undo has turned it back.</summary>
    public virtual void ROperationCardFlop(bool isShow) { }

    /// <summary>The card was tapped while <paramref name="target"/> tops the recycle pile.</summary>
    public virtual TapAnswer OnInvalidation(PokerTemplate? target) => TapAnswer.Merge;

    /// <summary>Leaves if the player has used an item against this kind of effect.</summary>
    public virtual void TryBuffClear() { }

    public virtual void RegisterEvent() { }

    public virtual void RemoveEvent() { }

    /// <summary>Overrides also give their pooled objects back.</summary>
    public virtual void Release()
    {
        RemoveEvent();
        (IsEnable, IsTrigger) = (false, true);
        LeaveCard();
    }

    /// <summary>The card is back in the field after its merge was undone.</summary>
    public abstract void OperationUndo();

    /// <summary>Arms the effect again after an undo.</summary>
    public abstract void ReStart();

    /// <summary>Opens the effect's tutorial. On true the caller waits for <paramref name="OnComplete"/>.</summary>
    public virtual bool CheckGuid(Action? OnComplete, int guidId = 0) =>
        BoardGuide.PointAt(Card, guidId == 0 ? m_AdditionalEffectData.guidId : guidId, completed: OnComplete);

    /// <summary>Whether the card would merge now, for the hint after a draw.</summary>
    public virtual bool IsMerge() => true;

    /// <summary>Whether new faces are weighed against this card's, which the effect may replace.</summary>
    public virtual bool IsCalculateProbability(ref MergePokerData data) => true;

    /// <summary>While this holds, the board takes no tap and no undo.</summary>
    public virtual bool IsAnimation() => false;

    public virtual bool IsClickInStageSimulator() => true;

    public int GetAdditionalEffectID() => (int)Kind;

    public AdditionalEffectData GetAdditionalEffect() => m_AdditionalEffectData;

    public void ChangeAEManager(AdditionalEffectManager manager)
    {
        LeaveCard();
        AEManager = manager;
        Card.SortOrder.RefershSortOrder();
        Card.ROnStateEnter += ROnStateEnter;
        Card.ROperationCardFlop += ROperationCardFlop;
    }

    /// <summary>The handler for a clearing item being used.</summary>
    public void AddBuff(object? sender, EventArgs? e)
    {
        if (Card is { CurFsmState: ECardAnimationType.Idel, IsDisplay: true })
            TryBuffClear();
    }

    public void BuffClearAdditionSuccess() =>
        EventListenerManager.Trigger(EGameEvet.BuffClearAdditionSuccess, null, new EventInt((int)Kind));

    public void BuffClearAdditionFailed() =>
        EventListenerManager.Trigger(EGameEvet.BuffClearAdditionFailed, null, new EventInt((int)Kind));

    /// <summary>
    /// The test that <see cref="TryBuffClear"/> makes of a started effect: it lies open, and an item against it was
    /// used. When only the item is missing, the HUD is told to hint at it.
    /// </summary>
    protected bool IsClearedByItem()
    {
        if (
            IsTrigger
            || !BattleCenter.CurBattling
            || Card is not { IsDisplay: true, IsHide: false, CurFsmState: ECardAnimationType.Idel }
        )
            return false;
        if (SkillManager.CheckOffsetBuff((int)Kind))
            return true;
        BuffClearAdditionFailed();
        return false;
    }

    protected override void OnDisable() => RemoveEvent();

    private void LeaveCard()
    {
        if (AEManager == null)
            return;
        Card.ROnStateEnter -= ROnStateEnter;
        Card.ROperationCardFlop -= ROperationCardFlop;
    }
}
