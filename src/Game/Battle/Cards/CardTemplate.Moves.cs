namespace Veltrane.Game.Battle;

// Entering the field, turning over, and finding a place in the piles.
public abstract partial class CardTemplate
{
    protected const float EntryTime = 0.5f;

    private const float TurnSignalDelay = 0.3f;
    private const float MakeRoomTime = 0.2f;
    private const float CloseUpTime = 0.5f;

    /// <summary>Ends a move.</summary>
    public abstract void AnimationFinish();

    /// <summary>Asks the card to turn face up as the n-th of a row; false when it won't.</summary>
    public abstract bool OperationCardFlop(int index);

    public virtual void OperationUndoHideCard() { }

    /// <summary>A delay that ends with the card's other tweens: when it is cleared, or sent somewhere else.</summary>
    public Tween Delay(float seconds, Action action) => Tween.Delay(seconds, action).For(Node);

    /// <summary>Deals the card into the field as the <paramref name="index"/>-th.</summary>
    public virtual void OperationFieldFly(
        StageCardDataBase record,
        PokerTransformData birth,
        BattleFieldBase field,
        int index,
        EPokerCreateType createType
    )
    {
        JoinField(record, birth, field, createType);
        if (BattleCenter.IsMovingLevel)
            SlideIn(birth);
        else
            FanIn(birth, index);
    }

    /// <summary>Puts the card into the field without a flight.</summary>
    public virtual void OperationFieldEnter(
        StageCardDataBase record,
        PokerTransformData birth,
        BattleFieldBase field,
        EPokerCreateType createType
    )
    {
        JoinField(record, birth, field, createType);
        (Node.Position, Node.Angles) = (birth._position, birth._eulerAngle);
        ChangeFsmState(ECardAnimationType.Idel);
    }

    /// <summary>Slides into the deal pile from off screen, after <paramref name="count"/> others.</summary>
    public void DealFieldFly(
        StageCardDataBase? record,
        PokerTransformData birth,
        BattleFieldBase field,
        int count,
        EPokerCreateType createType
    )
    {
        StartDealFlight(
            record,
            new(BirthManager.DealEnterA.Position + ActionPosOffset, birth._position),
            field,
            count,
            createType
        );
        Node.MoveTo(MoveToPos, EntryTime).After(BattleCenter.FieldDealTimer * count).OnComplete(ArriveInDealPile);
    }

    /// <summary>Readies a card for the deal pile; the caller moves it.</summary>
    public void DealFieldInit(StageCardDataBase? record, BattleFieldBase field, EPokerCreateType createType)
    {
        CreateType = createType;
        InitCardData(record, field);
        ClearRelation();
        IsHide = !PermanentShowCard;
    }

    /// <summary>Turns the card face up now.</summary>
    public void OperationCardFlop()
    {
        var wasFaceDown = _isHide;
        MoveToPos = Node.Position;
        CreateCardFacePrefab();
        _isHide = false;
        if (wasFaceDown || !ShowsFace)
            ChangeFsmState(ECardAnimationType.OperationFlop);
        if (!wasFaceDown)
            return;

        AwardLevelManager.Instance.TrySetAwardIconActive(ID, true);
        BattleCenter.Delay(TurnSignalDelay, AnnounceTurn);
    }

    /// <summary>Turns a card of the deal pile face up for good.</summary>
    public void DealCardShow()
    {
        CreateCardFacePrefab();
        PermanentShowCard = IsMerge = true;
        ChangeFsmState(ECardAnimationType.DealFlop2);
    }

    /// <summary>The card is bound for the recycle pile, where it gets its face.</summary>
    public void RecycleCardFlop(BattleFieldBase field, Vector3 position)
    {
        MoveToPos = position;
        if (!PermanentShowCard && CurTemplateType != ETemplateType.Poker)
            return;

        SetBattleField(field);
        if (PermanentShowCard && _wantedFace != null)
            return;
        CreateCardFacePrefab();
        _isHide = false;
    }

    /// <summary>Makes room in the deal pile for <paramref name="newCard"/>, whose own state flies it back.</summary>
    public void RecycleCardReset(BattleFieldBase field, Vector3 position, CardTemplate newCard)
    {
        SetBattleField(field);
        MoveToPos = position;
        if (this == newCard)
            _isHide = !PermanentShowCard;
        else
            MoveToSlot(MakeRoomTime);
    }

    public void DealCardReset(BattleFieldBase field, Vector3 position)
    {
        SetBattleField(field);
        MoveToPos = position;
        _isHide = !PermanentShowCard;
        MoveToSlot(CloseUpTime);
    }

    private void MoveToSlot(float seconds)
    {
        Node.KillTweens();

        // The depth decides which card a tap finds, so it can't wait for the slide.
        Node.Position = Node.Position with
        {
            Z = MoveToPos.Z,
        };
        Node.MoveTo(MoveToPos, seconds).OnComplete(ArriveInDealPile);

        // The flight that was cut short may have been growing or turning the card.
        if (Node.LocalScale != Vector3.One)
            Node.ScaleTo(1, seconds);
    }

    protected void StartDealFlight(
        StageCardDataBase? record,
        AniMoveData move,
        BattleFieldBase field,
        int count,
        EPokerCreateType createType
    )
    {
        DealFieldInit(record, field, createType);
        (Node.Position, MoveToPos) = move;
        ChangeFsmState(ECardAnimationType.Run);
        Delay(BattleCenter.FieldDealTimer * count, () => AudioManager.PlaySound("seLicensing"));
    }

    protected void ArriveInDealPile()
    {
        AnimationFinish();
        if (PermanentShowCard && !ShowsFace)
            DealCardShow();
    }

    private void AnnounceTurn()
    {
        // An undo may have covered the card again in the meantime.
        if (IsHide)
            return;
        OperationStage.CheckCardVisibleRight();
        ROperationCardFlop?.Dispatch(true);
    }

    private void JoinField(
        StageCardDataBase record,
        PokerTransformData birth,
        BattleFieldBase field,
        EPokerCreateType createType
    )
    {
        CreateType = createType;
        ClearRelation();
        _isHide = true;
        InitCardData(record, field);
        CardTemplateData.Transform = birth;
        StagePos = InitStagePos = birth._position;
    }

    private void SlideIn(PokerTransformData birth)
    {
        var beyondEdge = CameraManager.Instance.BattleCamera.ViewportToWorld(new(1.2f, 0.5f, 0));
        var side = GameDataCenter.LevelGameData?.MoveType == LevelMoveType.MoveRight ? -1 : 1;
        ChangeFsmState(ECardAnimationType.ReadyHideIdle);
        Node.Angles = birth._eulerAngle;
        Node.Position = birth._position with { X = beyondEdge.X * 2 * side + birth._position.X };
        Node.MoveTo(birth._position, CardTweenConfig.Instance.CardOperationFieldConfig.StageMoveEnterTime)
            .Eased(Ease.InOutCubic)
            .OnComplete(AnimationFinish);
    }

    private void FanIn(PokerTransformData birth, int index)
    {
        var flight = CardTweenConfig.Instance.CardOperationFieldConfig;
        var wait = BattleCenter.FieldOperationTimer * index;
        ChangeFsmState(ECardAnimationType.Run);
        Node.LocalAngles = new(90, 0, birth._position.X > BirthManager.ScreenCenterPos.X ? 90 : -90);
        Node.Position = BirthManager.OperationEnterPos with { Z = birth._position.Z + 1 };
        Node.RotateLocalTo(birth._eulerAngle, flight.FlyTime).Eased(flight.Easing).After(wait);
        Node.MoveTo(birth._position, flight.FlyTime).Eased(flight.Easing).After(wait).OnComplete(AnimationFinish);
    }
}
