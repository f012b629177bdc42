/*
 * Sets a card up from a record or card id and then places it in a pile or starts the tweens that
 * take it there. That order matters, because the set-up resets the scale, the visible side and
 * PermanentShowCard. Flights to the deal pile share StartDealFlight and end in ArriveInDealPile,
 * which turns a permanently shown card face up. Cards that replace or join field cards share
 * FlyIntoField and are open from the start.
 */
namespace Veltrane.Game.Battle;

// The ways in which a card comes into the deal pile, the field and the recycle pile.
public sealed partial class PokerTemplate
{
    private const float GiftFlightTime = 1;
    private const float JokerArcHeight = 3;

    public void DealFieldFly(
        StageCardDataBase? record,
        AniMoveData move,
        BattleFieldBase field,
        int count,
        EPokerCreateType createType
    )
    {
        StartDealFlight(record, move, field, count, createType);
        // Unlike the flight from off screen, this one starts at once; count delays only the sound.
        Node.MoveTo(MoveToPos, EntryTime).OnComplete(ArriveInDealPile);
    }

    public void DealFieldFlyByKangroo(
        StageCardDataBase? record,
        AniMoveData move,
        BattleFieldBase field,
        int count,
        EPokerCreateType createType
    )
    {
        StartDealFlight(record, move, field, count, createType);
        var (begin, end) = move;
        // The way dips first, by a fifth of the height difference: from (0, 0) to (10, 5) it bends
        // at (6, -1).
        var bend = begin + new Vector3((end.X - begin.X) * 0.6f, -MathF.Abs(end.Y - begin.Y) * 0.2f, 0);
        Node.LocalScale = new Vector3(0.3f);
        Node.ScaleTo(1, EntryTime).Eased(Ease.InOutCubic);
        Node.MoveAlong([bend, end], GiftFlightTime, PathShape.Linear).OnComplete(ArriveInDealPile);
    }

    /// <summary>A win-streak card appears in its slot.</summary>
    public void DealFieldContinuousWin(
        StageCardDataBase? record,
        AniMoveData move,
        BattleFieldBase field,
        EPokerCreateType createType
    )
    {
        DealFieldInit(record, field, createType);
        // Sets only the raw flag, so a card whose record is open still reads as not hidden.
        IsHide = true;
        Node.Position = MoveToPos = move.EndPos;
    }

    public override void OperationFieldFly(
        StageCardDataBase record,
        PokerTransformData birth,
        BattleFieldBase field,
        int index,
        EPokerCreateType createType
    )
    {
        base.OperationFieldFly(record, birth, field, index, createType);
        // Must follow the base call, whose set-up clears the effects on the card.
        InitAdditionEffect(record);
    }

    /// <summary>Flies onto a card of the field and takes its place.</summary>
    public void OperationReplaceFieldFly(
        StageCardDataBase record,
        AniMoveData move,
        BattleFieldBase field,
        CardTemplate oldCard,
        PokerTransformData birth
    )
    {
        InitCardData(record, field);
        mergeCardData = MergeCardReposiory.GetMergeData((int)record.CardID);
        // The old card stays in place during the flight and is cleared once EntryTime has passed.
        FlyIntoField(move, birth, oldCard.ResourceClear);
    }

    /// <summary>Flies in between the cards of the field.</summary>
    public void OperationInsertFieldFly(
        StageCardDataBase record,
        AniMoveData move,
        BattleFieldBase field,
        PokerTransformData birth,
        EPokerCreateType createType
    )
    {
        CreateType = createType;
        InitCardData(record, field);
        FlyIntoField(move, birth, BattleCenter.FieldOperation.RefreshSortLayer);
    }

    /// <summary>A bought joker somersaults from its button onto the recycle pile.</summary>
    public void JokerPlayAnimation(
        BattleFieldBase field,
        Vector3 begin,
        Vector3 end,
        float time,
        ECardAnimationType state
    )
    {
        InitCardData((int)ECardType.CommonPuke, 0, field);
        ClearRelation();
        IsHide = false;
        CreateCardFacePrefab();
        ShowSide(faceUp: true);
        ChangeFsmState(state);

        // It starts on the HUD, so the first half of the way is drawn above that.
        SetLayer(GameLayerType.GuideCard);
        SortOrder.SetSortOrderInPlayTween();
        // Starting at the depth of the end keeps the whole arc in one plane.
        Node.Position = begin with { Z = end.Z };
        MoveToPos = end;
        Tween
            .Sequence()
            .Then(Node.RotateLocalTo(new(45, 45, 180), time / 2, Turning.Full).Eased(Ease.Linear))
            .Then(RefreshLayer)
            .Then(Node.RotateLocalTo(new(0, 0, 360), time / 2, Turning.Full).Eased(Ease.Linear))
            .For(Node);
        // The midpoint is lifted by JokerArcHeight: from (0, 0) to (4, 2) the card passes through
        // (2, 4).
        Node.MoveAlong([(Node.Position + end) / 2 + Vector3.UnitY * JokerArcHeight, end], time)
            .Eased(Ease.Linear)
            .OnComplete(AnimationFinish);
    }

    private void FlyIntoField(AniMoveData move, PokerTransformData birth, Action arrived)
    {
        (PermanentShowCard, IsHide) = (true, false);
        CardTemplateData.Transform = birth;
        // Set to the landing place before take-off, so StagePoint already answers for the card at
        // rest.
        StagePos = InitStagePos = move.EndPos;
        CreateCardFacePrefab();
        ShowSide(faceUp: true);
        ChangeFsmState(ECardAnimationType.ReplaceJokerFly);
        AudioManager.PlaySound("seLicensing");

        Node.Position = move.BeginPos;
        Node.RotateTo(birth._eulerAngle, EntryTime);
        Node.MoveTo(move.EndPos, EntryTime).OnComplete(() => ChangeFsmState(ECardAnimationType.ShowIdle));
        // This timer isn't given the card's node, so killing the card's tweens stops the flight
        // but not the arrival action.
        BattleCenter.Delay(EntryTime, arrived);
    }
}
