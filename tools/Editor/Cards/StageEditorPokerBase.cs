namespace Veltrane.Editor;

/// <summary>
/// What a designer sees and edits of one card. It hangs under the card's <see cref="StageEditorTempPoker"/> and writes
/// the card's record. A card that lies face down still shows a fixed face, as an inset on its back.
/// </summary>
public abstract class StageEditorPokerBase : Component
{
    private const float InsetScale = 0.62f;
    private const int LabelOrder = SortOrderDefine.CardTweenSortOderIndex;

    public int layerID;
    public int skillID;
    public ECardTagID TagID;
    public ECardType CardType = ECardType.Empty;
    public bool isOpen;
    public bool isBig;
    public AdditionalEffectID additionalEffectID;
    public string? additionalEffectParams;
    public ECardBackID CardBackId = ECardBackID.Nomal;
    public List<int> connectCardIds = [];
    public Node? parentTrans;

    private readonly SpriteRenderer back = new();
    private readonly SpriteRenderer face = new() { SortOrder = 1 };
    private readonly WorldText mark = new() { Style = TextLook.Outlined.Sized(64).Style, SortOrder = 2 };
    private readonly WorldText label = new()
    {
        Style = TextLook.Outlined.Sized(19).Style,
        Box = new(104, 110),
        SortOrder = LabelOrder,
    };

    public Node? goEffect { get; private set; }

    /// <summary>The card's running index in the field, set when it is saved.</summary>
    public int GamingIndex { get; private set; }

    /// <summary>The label, which says what the card is.</summary>
    public Node textTr => label.Node;

    public Color Tint
    {
        get => face.Color;
        protected set => face.Color = back.Color = value;
    }

    /// <summary>Whether the face is left to chance, wholly or in its rank.</summary>
    protected virtual bool IsDrawnInPlay => false;

    /// <summary>Makes the item's node under its placement card, and shows what the fields say.</summary>
    public virtual void Init()
    {
        new Node("Item", new Node("Face", new Node("Mark").With(mark)).With(face), new Node("Name").With(label)).With(
            back,
            this
        );
        SetShowState();
        SetPostionAndRotation();
        SetOpenState(isOpen);
    }

    public void SetPostionAndRotation()
    {
        Node.SetParent(parentTrans, keepWorld: false);
        Node.ResetLocal();
    }

    public void SetShowState()
    {
        back.Sprite =
            StageEditorTool.SpriteOf(CardBackC.Infos.GetValueOrDefault((int)CardBackId)?.cardback)
            ?? StageEditorTool.GetTexture2D(StageEditorConfig.CardBackPath);
        face.Sprite = LoadTexture();
        mark.Text = IsDrawnInPlay ? "?" : "";
    }

    public void SetOpenState(bool open)
    {
        isOpen = open;
        back.Enabled = !open;
        face.Node.Active = open || CardType != ECardType.Empty;
        face.Node.Scaled(open ? 1 : InsetScale);
    }

    public void SetBigState(bool big)
    {
        isBig = big;
        parentTrans?.Scaled(big ? CardOutline.BigScale : 1);
    }

    /// <summary>Marks a card whose face occurs twice.</summary>
    public virtual void SetSelectState(bool selected) { }

    public void UpdateEffectGo(AdditionalEffectID effect)
    {
        additionalEffectID = effect;
        goEffect?.DestroyNow();
        goEffect = null;
        if (
            effect == AdditionalEffectID.Non
            || AdditionalEffectC.GetDataByID(effect)?.specialParameterList is not [var template, ..]
        )
            return;
        var layer = StageEditorTool.GetCardIndexIdByName(parentTrans?.Name ?? "") / StageCardDataBase.IdsPerLayer;
        goEffect = Node.AddChild("EffectRoot");
        StageEditorTool.AddItem(goEffect, template, StagePukeContent.SortOrderOf(layer), Messages.EffectNotLoaded);
    }

    public void UpdateUI()
    {
        SetBigState(isBig);
        string?[] lines =
        [
            CardInfoC.GetDataByID((int)CardType)?.name,
            NameOf(CardBackId),
            additionalEffectID == AdditionalEffectID.Non ? null : NameOf(additionalEffectID),
            TagID == ECardTagID.Non ? null : "标签ID:" + NameOf(TagID),
        ];
        label.Text = string.Join('\n', lines.OfType<string>());

        static string NameOf(Enum value) => TolvikTools.GetInspectorName(value.GetType(), $"{value}");
    }

    /// <summary>Shows the fields after the designer has changed some.</summary>
    public void ApplyInspectorEdit()
    {
        SetShowState();
        SetOpenState(isOpen);
        UpdateUI();
    }

    public void ReFlashGamingIndex(int index) => GamingIndex = index;

    public CreateOperationCardData SaveToCreatTargetAreaSaveData(int nCardIndexID)
    {
        var record = CardRecords.ForField(CardType, layerID, isOpen);
        record.CurTransform = new(Node.Position, Node.Angles, parentTrans?.LocalScale ?? Vector3.One);
        (record.PosIndex, record.CardIndexID) = (GamingIndex, nCardIndexID);
        (record.additionalEffectID, record.additionalEffectParams) = (additionalEffectID, additionalEffectParams);
        Write(record);
        return record;
    }

    public CreateCardDataBase SaveToCreatIdelAreaSaveData()
    {
        var record = CardRecords.ForDeal(CardType, layerID, isOpen);
        Write(record);
        return record;
    }

    public Sprite LoadTexture() => StageEditorTool.LoadTextureDataInAsset(LoadTextureDataInAsset());

    /// <summary>The name of the face's image.</summary>
    public virtual string LoadTextureDataInAsset() => $"{(int)CardType}.png";

    /// <summary>Writes what this kind of card keeps in either area.</summary>
    protected virtual void Write(CreateCardDataBase record) =>
        (record.TagID, record.CardBackId, record.SkillID) = (TagID, CardBackId, skillID);
}
