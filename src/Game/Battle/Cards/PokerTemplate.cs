/*
 * Holds a poker card's merge data and carries it through turning, merging, undo and its return to
 * the pool. The methods here mostly set the field, the target position or the hidden flag and then
 * ask for an animation state; the states do the moving. Merge data and probabilities belong to one
 * use of the card, so ResourceClear resets them before the node is pooled.
 */
namespace Veltrane.Game.Battle;

/// <summary>A card that can merge: a playing card, a suit or colour card, or a joker. It has no face until it turns.</summary>
public sealed partial class PokerTemplate : CardTemplate, IMergeCard
{
    public const string TemplateName = "pkPokerCardTemplate";

    private const float FlopInterval = 0.1f;

    /// <summary>What the card merges as; decided once, and kept through undos.</summary>
    public MergeCardData? mergeCardData { get; set; }

    /// <summary>The face that the level's difficulty template gives this card.</summary>
    public PokerData? CardData { get; set; }

    /// <summary>
    /// Reads 0 until a face is decided, just as the suit and the type read Non.
    /// </summary>
    public int PokerValue => mergeCardData?.CardValue ?? 0;

    public EPokerSuit PokerSuit => mergeCardData?.CardSuit ?? EPokerSuit.Non;

    public EMergeCardType MergeCardType => mergeCardData?.MergeCardType ?? EMergeCardType.Non;

    public override bool IsNeedLoadCardBack() => true;

    public override void AnimationFinish()
    {
        ChangeFsmState(ECardAnimationType.Idel);
        EventListenerManager.Trigger(EGameEvet.CardRunFinish, this);
    }

    /// <summary>
    /// True means that a turn was scheduled, not that it will happen. Cards turn 0.1 seconds apart,
    /// so index 3 waits 0.3 seconds, and the conditions are tested again then because the card may
    /// have been covered or moved meanwhile.
    /// </summary>
    public override bool OperationCardFlop(int index)
    {
        if (!MayTurn())
            return false;

        Delay(
            index * FlopInterval,
            () =>
            {
                if (MayTurn())
                    OperationCardFlop();
            }
        );
        return true;

        bool MayTurn() => CurFieldType == EBattleFieldType.Operation && !(IsCovered && IsHide);
    }

    public override void OperationUndoHideCard()
    {
        if (IsHide || !IsCovered)
            return;

        // The flag is set even for a permanently shown card, which skips only the turn, the award
        // icon and the signal to its effects.
        IsHide = true;
        if (PermanentShowCard)
            return;
        ChangeFsmState(ECardAnimationType.OperationHide);
        AwardLevelManager.Instance.TrySetAwardIconActive(ID, false);
        ROperationCardFlop?.Dispatch(false);
    }

    /// <summary>Shakes: the card does not fit.</summary>
    public void OperationMergeOff()
    {
        if (!IsHide)
            ChangeFsmState(ECardAnimationType.OperationMerge_off);
    }

    public void MergeHint() => ChangeFsmState(ECardAnimationType.MergeHint);

    public void OperationMerge(BattleFieldBase field, Vector3 position)
    {
        // Nothing moves yet: the merge states read MoveToPos when they start their flight, so this
        // has to run before they are entered.
        SetBattleField(field);
        MoveToPos = position;
    }

    public void RecycleToStorgeTank(BattleFieldBase field, Vector3 position) => OperationMerge(field, position);

    public void UndoOperationField(BattleFieldBase field)
    {
        SetBattleField(field);
        ProcessParentChild();
        Node.LocalScale = GetChangeScale();
    }

    public void InitAdditionEffect(StageCardDataBase record)
    {
        // The drawn surprise is written into the record, so a later call with the same record
        // finds an effect there and does not draw again.
        if (
            record is { AdditionalEffectID: <= AdditionalEffectID.Non, CardBackId: ECardBackID.Jingxi }
            && SurpriseCardC.GetRandomData() is { } surprise
        )
            record.AdditionalEffectID = (AdditionalEffectID)surprise.additionalEffect;
        if (record.AdditionalEffectID > AdditionalEffectID.Non)
            Effects.CreateAdditionEffect(record.AdditionalEffectID);
    }

    public override List<CardGameElementRaycastData> GetBoxCollierSize() =>
        base.GetBoxCollierSize().ConvertAll(box => box with { Size = box.Size * GetChangeScale() });

    /// <summary>Clears the card and gives it back to the pool.</summary>
    public override void ResourceClear()
    {
        ChangeFsmState(ECardAnimationType.Init);
        ClearRelation();
        base.ResourceClear();
        (mergeCardData, CardData) = (null, null);
        (DealFopProbability, AddCardBaseProbability) = (-1, 0);
        // The node goes back last, since the pool may hand it out again from here on.
        PoolManager.Instance.RetrunPrefab(Node);
    }

    public void RemovePrefab() => ResourceClear();

    [Template(TemplateName, PrefabType.Item)]
    private static Node Build() => BuildCard(new PokerTemplate(), CardMachine.Build());
}
