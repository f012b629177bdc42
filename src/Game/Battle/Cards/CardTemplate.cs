namespace Veltrane.Game.Battle;

/// <summary>A card on the board, whatever it shows: its record, its field, which side is up and whether it takes taps.</summary>
public abstract partial class CardTemplate : CardGameElementBase, IClickHandler, IHoverHandler
{
    public static readonly Vector3 ActionPosOffset = new(0, 0, -26);
    public static readonly Vector3 BigCardScale = new(1.28f, 1.28f, 1);

    /// <summary>True shortly after the card has turned face up in the field, false when an undo turns it back.</summary>
    public RAction<bool>? ROperationCardFlop;

    /// <summary>The card has come to rest, in the state "ShowIdle" or "HideIdle".</summary>
    public RAction<Animator, State>? ROnStateEnter;

    protected Node? _cardPrefab;

    private bool _isHide;
    private CardBackController _back = null!;

    public ETemplateType CurTemplateType { get; protected set; }

    public BattleFieldBase? CurField { get; private set; }

    public EBattleFieldType CurFieldType { get; private set; }

    public EPokerCreateType CreateType { get; set; }

    public StageCardDataBase? StageCardDataBase { get; set; }

    public FCardData? cardDataF { get; private set; }

    public ECardType_new cardType { get; set; }

    /// <summary>The draw was not the player's, so it can't be undone and breaks no streak.</summary>
    public bool IsAutoDealFop { get; set; }

    /// <summary>The chance in percent that the face drawn on the recycle pile fits a field card; -1 for the pile's own.</summary>
    public int DealFopProbability { get; set; } = -1;

    public int AddCardBaseProbability { get; set; }

    /// <summary>Face down as far as the rules go. A permanently shown card never is.</summary>
    public bool IsHide
    {
        get => _isHide && !PermanentShowCard;
        set => _isHide = value;
    }

    public bool PermanentShowCard { get; set; }

    /// <summary>Nothing lies on the card, so it takes taps.</summary>
    public bool IsMerge { get; set; }

    public Vector3 MoveToPos { get; set; }

    public AdditionalEffectManager Effects { get; private set; } = null!;

    /// <summary>The effect that the card carries now, if any.</summary>
    public AdditionalEffectContollerBasic? CurEffect => Effects.GetCurAEContoller();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsMerge)
            BattleCenter.PlayerOperation(this);
        else
            BattleCenter.ExplainRefusal(this, "something lies on it");
    }

    public virtual void InitCardData(StageCardDataBase? record, BattleFieldBase? field)
    {
        StageCardDataBase = record;
        ClearAttachments();
        ShowSide(faceUp: false);
        if (record != null)
            InitCardDataF((int)record.CardID);
        SetUp(record?.SortLayer ?? 0, field);
        PermanentShowCard = record?.IsOpen ?? false;
    }

    /// <summary>Sets up a card that the level file does not hold, such as a bought joker.</summary>
    public void InitCardData(int cardId, int layer, BattleFieldBase? field)
    {
        ClearAttachments();
        InitCardDataNew(cardId, layer, field);
    }

    /// <summary>Makes this another kind of card and leaves its effects on it.</summary>
    public void InitCardDataNew(int cardId, int layer, BattleFieldBase? field)
    {
        PermanentShowCard = false;
        InitCardDataF(cardId);
        SetUp(layer, field);
    }

    public virtual void InitCardDataF(int cardId)
    {
        cardDataF = CardInfoC.GetDataByID(cardId);
        if (cardDataF == null)
            DebugEx.LogError($"id:{ID} cardId:{cardId} 读取不到卡牌数据");
        else
            cardType = (ECardType_new)cardDataF.cardType;
    }

    public void InitSortOrder(int layer, BattleFieldBase? field)
    {
        SortOrder.ResetData();
        SortOrder.SetCardLayer(layer);
        SetBattleField(field);
        CardTemplateData.Field = field;
    }

    public void SetBattleField(BattleFieldBase? field)
    {
        CurField = field;
        if (field == null)
            return;

        CurFieldType = field.CurFieldType;
        SortOrder.SetSortOrderControllerByField(CurFieldType);

        // The shadows of the deal pile lie six deep.
        YinYingRoot.Require<SpriteRenderer>().Color = Color.White.WithAlpha(
            CurFieldType == EBattleFieldType.Deal ? 0.15f : 1
        );

        // A card on its way to the recycle pile must not catch the next tap, meant for a card behind it.
        if (Get<CollisionBox>() is { } box)
            box.Enabled = CurFieldType is not (EBattleFieldType.Recycle or EBattleFieldType.StorageTank);
    }

    public Vector3 GetChangeScale() =>
        CurFieldType == EBattleFieldType.Operation && StageCardDataBase is { IsBig: true } ? BigCardScale : Vector3.One;

    /// <summary>Where a point of the card is once the card lies in its place.</summary>
    public Vector3 StagePoint(Vector3 point)
    {
        var tilt = float.DegreesToRadians(CardTemplateData.Transform?._eulerAngle.Z ?? 0);
        return StagePos + Vector3.Transform(point * GetChangeScale(), Matrix4x4.CreateRotationZ(tilt));
    }

    public bool IsNoHaveCardOrderPoker() =>
        CurTemplateType != ETemplateType.Poker || StageCardDataBase == null || HasRanklessEffect;

    public virtual void CreateCardFacePrefab() { }

    public virtual void CreateCardBackPrefab() =>
        _back.SetCardBack(IsNeedLoadCardBack() ? ChooseBack() : ECardBackID.Non);

    public abstract bool IsNeedLoadCardBack();

    public void ClearCardFace()
    {
        PoolManager.Instance.RetrunPrefab(_cardPrefab);
        (_cardPrefab, _wantedFace) = (null, null);
    }

    public override void ResourceClear()
    {
        base.ResourceClear();
        Node.KillTweens();
        RetrunCardPrefab();
        ClearAttachments();
        _back.SetCardBack(ECardBackID.Non);
        SortOrder.AlphaScale = 1;
        CreateType = EPokerCreateType.EConfigInit;
        CurFsmState = ECardAnimationType.Idel;
        StageCardDataBase = null;
    }

    public override void AddChild(CardGameElementBase element)
    {
        base.AddChild(element);
        IsMerge = false;
    }

    public override void RemoveChild(CardGameElementBase element)
    {
        base.RemoveChild(element);
        FreeIfUncovered();
    }

    public override void ClearRelation()
    {
        base.ClearRelation();
        IsMerge = true;
    }

    public override void CardRelation()
    {
        base.CardRelation();
        if (GameMain.CurGameFsmState != EGameFsmState.DealCard && IsDisplay)
            FreeIfUncovered();
    }

    public override void ChildRemoveParent()
    {
        foreach (var above in CardTemplateData.CardChilds)
            above.RemoveParent(this);
    }

    /// <summary>Covers again what the card covered before it left the field.</summary>
    public void ProcessParentChild()
    {
        AddSelf();
        HideCardsBeneath();
    }

    public override bool IsParticipationRayCast() => CurField?.CurFieldType == EBattleFieldType.Operation;

    public override bool IsClickInStageSimulator() => IsMerge;

    public override void RefreshSortLayer()
    {
        if (StageCardDataBase == null)
            return;
        SortOrder.SetCardLayer(StageCardDataBase.SortLayer);
        SortOrder.RefershSortOrder();
    }

    /// <summary>The card's effect is a picture of its own, so the card has no rank to show.</summary>
    protected bool HasRanklessEffect =>
        StageCardDataBase?.AdditionalEffectID
            is (>= AdditionalEffectID.MirrorCard and <= AdditionalEffectID.LockCard)
                or AdditionalEffectID.AddCardPackage;

    protected override void OnInit(object? data)
    {
        base.OnInit(data);
        FindParts();
        _back = Attach<CardBackController>();
        Effects = Attach<AdditionalEffectManager>();
    }

    private void SetUp(int layer, BattleFieldBase? field)
    {
        Init();
        InitSortOrder(layer, field);
        CreateCardBackPrefab();
        Node.LocalScale = GetChangeScale();
    }

    private void ClearAttachments()
    {
        Effects.Clear();
        PoolManager.Instance.RetrunPrefabs([.. EffectRoot.Children.Reverse()]);
    }

    private void FreeIfUncovered()
    {
        if (IsCovered)
            return;
        IsMerge = true;
        OperationCardFlop(0);
    }

    private ECardBackID ChooseBack()
    {
        var own = StageCardDataBase?.CardBackId is > ECardBackID.Nomal and var id ? id : (ECardBackID?)null;
        var back = GameDataCenter.GameMode switch
        {
            EGameMode.Normal or EGameMode.ChallengeTask => own ?? ECardBackID.Nomal,
            EGameMode.ChallengeNormal => own ?? ECardBackID.Challenge,
            _ => ECardBackID.Nomal,
        };
        return back is ECardBackID.Nomal or ECardBackID.Challenge && GameModeBase.Theme is { } theme
            ? (ECardBackID)theme.cardBackId
            : back;
    }
}
