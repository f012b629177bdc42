namespace Veltrane.Game.Battle;

/// <summary>
/// A booster as a card: chosen before the level, lying in the field or drawn from the pile. When its turn comes it flies
/// to the middle, makes its hits and is gone. The hits are timed by a second machine, the <see cref="SkillMachine"/>.
/// </summary>
public sealed class SkillTemplate : CardTemplate
{
    public const string TemplateName = "pkSkillCardTemplate";
    public const int Hurricane = 3002;
    public const int WildKing = 3003;
    public const int Dice = 3005;

    private const string MachineName = "Skill";
    private const int FirstDiceRoll = 4;
    private const int FiresBullet = 3;

    private Action? _killSkill;
    private SkillNumberBase? _skillNumber;
    private bool _hasFace;

    public FSkillInfoData FSkillInfoData { get; private set; } = new();

    /// <summary>The flight of a skill that has started; null until then.</summary>
    public SkillPos? CurSkillPos { get; private set; }

    /// <summary>The hits that are left.</summary>
    public int TriggerCount
    {
        get;
        set
        {
            field = value;
            _skillNumber?.SetNumber(value);
        }
    }

    /// <summary>What stands in for the card while its skill runs.</summary>
    public Node? SkillPrefab { get; private set; }

    private Animator SkillFsm => Node.Child(MachineName).Require<Animator>();

    /// <summary>Readies a card that the player brought along. It waits unseen for its turn.</summary>
    public void InitAsStartBooster(FCardData cardData)
    {
        InitCardData(cardData.id, layer: 0, field: null);
        ClearRelation();
        IsHide = false;
        CreateCardFacePrefab();
        ShowSide(faceUp: true);
        DisableCollider();
        (Node.Position, Node.Angles, Node.LocalScale) = (BirthManager.SkillEndPos, Vector3.Zero, Vector3.Zero);
    }

    /// <summary>Sets what happens when the skill ends.</summary>
    public void Init(Action killSkill) => _killSkill = killSkill;

    public void UseSkill()
    {
        CurSkillPos = new(Node.Position, BirthManager.SkillEndPos);
        DebugEx.Log($"当前卡牌状态{CurFsmState}，当前正在释放的技能：{FSkillInfoData.id}");
        DisableCollider();
        ChangeSkillState(FSkillInfoData.skillState);
    }

    public void ChangeSkillState(int skillState) => SkillFsm.Set(SkillMachine.StateParameter, skillState);

    public void SetTriggerFsm(ESkillFsmState trigger) => SkillFsm.Fire($"{trigger}");

    public void BeginTrigger() => SetTriggerFsm(ESkillFsmState.SkillTrigger);

    /// <summary>Loads the object that the skill's row names, and lets it take the card's place.</summary>
    public void ShowSkillPrefab(Action<Node>? shown = null)
    {
        if (FSkillInfoData.prefab == "")
            return;
        GetPrefab(
            FSkillInfoData.prefab,
            BirthManager.OriginalObj,
            (PrefabType)FSkillInfoData.prefabType,
            standIn =>
            {
                SkillPrefab = standIn;
                standIn.Position = Node.Position;
                standIn.Require<SetRenderSortOrder>().SetSortOrder(SortOrderDefine.ScreenCenterEffSortOderIndex);
                BoardEffects.Play(SkillArt.Puff, Node.Position);
                Node.LocalScale = Vector3.Zero;
                shown?.Invoke(standIn);
            }
        );
    }

    public void InitSkillNumberBase(SkillNumberBase? skillNumber)
    {
        _skillNumber = skillNumber;
        skillNumber?.InitNumber(TriggerCount, this);
    }

    public void TriggerHit()
    {
        DebugEx.Log($"TriggerHit {TriggerCount}");
        if (TriggerCount <= 0)
            return;

        if (FSkillInfoData.hitEffect != "")
            BoardEffects.Play(FSkillInfoData.hitEffect, Node.Position);
        if (FSkillInfoData.hitSound != "")
            AudioManager.PlaySound(FSkillInfoData.hitSound);
        if (FSkillInfoData.skillValueType == FiresBullet && BulletInfoC.GetDataByID(FSkillInfoData.valueID) is { } row)
            new Bullet(row, Node.Position).TriggerBullet();
    }

    public void SkillTriggerFinish()
    {
        if (--TriggerCount != 0)
            return;

        var ended = _killSkill;
        BoardEffects.Play(SkillArt.Puff, Node.Position);
        BattleCenter.OperationRemoveSkillCard(this);
        if (FSkillInfoData.id == Hurricane)
            PlayerDataEntity.Current.IsUseChuiFengCard = true;
        else if (FSkillInfoData.id == WildKing)
            PlayerDataEntity.Current.IsUseKingReplaceCard = true;
        ended?.Invoke();
    }

    public override void InitCardDataF(int cardId)
    {
        base.InitCardDataF(cardId);
        FSkillInfoData = SkillInfoC.GetDataByID(cardDataF?.value ?? 0) ?? new();
    }

    public override bool IsNeedLoadCardBack() => FSkillInfoData.id != Dice;

    public override void CreateCardFacePrefab()
    {
        // A card is asked again as it moves from field to field, and must keep its count.
        if (_hasFace)
            return;
        _hasFace = true;
        TriggerCount = DrawTriggerCount();
        if (cardDataF is { cardface: not "" } row)
            LoadFace(row.cardface, face => InitSkillNumberBase(face.Get<SkillNumberBase>()));
    }

    public override void AnimationFinish()
    {
        var liesOpen = CurFieldType == EBattleFieldType.Operation && StageCardDataBase is { IsOpen: true };
        if (liesOpen)
        {
            CreateCardFacePrefab();
            ShowSide(faceUp: true);
        }
        ChangeFsmState(liesOpen ? ECardAnimationType.ShowIdle : ECardAnimationType.Idel);
    }

    public override bool OperationCardFlop(int index)
    {
        if (IsCovered)
            return false;
        if (_killSkill != null)
            return true;

        OperationCardFlop();
        SkillManager.OperationAddSkill(this);
        ChildRemoveParent();
        return true;
    }

    /// <summary>A spent skill stays spent: no undo lays a card on it again.</summary>
    public override void ChildRemoveParent()
    {
        base.ChildRemoveParent();
        foreach (var above in CardTemplateData.CardChilds)
            above.CardTemplateData.CardParents.Remove(this);
    }

    /// <summary>Clears the card and gives it back to the pool.</summary>
    public override void ResourceClear()
    {
        ChildRemoveParent();
        ClearRelation();
        base.ResourceClear();
        PoolManager.Instance.RetrunPrefab(SkillPrefab);
        SkillPrefab = null;
        CurSkillPos = null;
        _skillNumber = null;
        _killSkill = null;
        _hasFace = false;
        PoolManager.Instance.RetrunPrefab(Node);
    }

    protected override void OnInit(object? data)
    {
        base.OnInit(data);
        CurTemplateType = ETemplateType.Skill;
    }

    [Template(TemplateName, PrefabType.Item)]
    private static Node Build() =>
        BuildCard(new SkillTemplate(), CardMachine.Build())
            .AddChildren(new Node(MachineName).With(new Animator(SkillMachine.Build())));

    private int DrawTriggerCount()
    {
        if (FSkillInfoData.id != Dice || PlayerDataEntity.Current.IsUseSkillDice)
            return FSkillInfoData.GetTriggerCount();
        PlayerDataEntity.Current.IsUseSkillDice = true;
        return FirstDiceRoll;
    }
}

/// <summary>Where a skill card starts, and where it acts.</summary>
public sealed record SkillPos(Vector3 BeginPos, Vector3 EndPos);
