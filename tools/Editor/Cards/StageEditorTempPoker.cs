namespace Veltrane.Editor;

/// <summary>
/// The placement card: one card of the level as an object of the scene. It has the card's place and its name, which
/// gives its number, and it owns the item that suits the card's kind.
/// </summary>
public sealed partial class StageEditorTempPoker : Component, IDrawsGuides
{
    private static readonly Vector3 DealStep = new(-0.3f, 0, 0.1f);

    public StageEditorPokerBase stageEditorPoker = null!;
    public CreateCardDataBase dataBase = null!;
    public pukeArea pukeArea;
    public bool isopen;
    public bool isbig;
    public AdditionalEffectID additionalEffectID;
    public string? additionalEffectParams;
    public ECardBackID CardBackId = ECardBackID.Nomal;

    /// <summary>The layer, or the place in the deal pile, from 1.</summary>
    public int LayerID;

    private ECardType CardType = ECardType.Empty;

    public ECardType mCardType
    {
        get => CardType;
        set
        {
            if (CardType == value)
                return;
            CardType = value;
            if (stageEditorPoker != null)
                ChangeCard();
        }
    }

    public int CardIndexID => StageEditorTool.GetCardIndexIdByName(Node.Name);

    public bool IsOnField => pukeArea == pukeArea.TargetArea;

    public CardOutline Outline => new(Node.Position.XY(), Node.Angles.Z, CardOutline.CardSize * Node.LocalScale.X);

    /// <summary>Whether a grid is drawn over the card, to line others up with.</summary>
    public bool showLines { get; set; }

    public int spacingX => showLines ? 5 : 0;

    public int spacingY => showLines ? 6 : 0;

    /// <summary>The text that shows the card's number.</summary>
    public WorldText Number { get; } =
        new() { Style = TextLook.Outlined.Sized(21).Style, SortOrder = SortOrderDefine.CardTweenSortOderIndex };

    public static StageEditorTempPoker Create(string name, int sortOrder)
    {
        var card = new StageEditorTempPoker();
        new Node(name, new Node("Name") { LocalPosition = new(0, 0.56f, 0) }.With(card.Number)).With(
            card,
            new SortGroup { SortOrder = sortOrder }
        );
        return card;
    }

    public void Init(
        CreateCardDataBase record,
        pukeArea area,
        int layer,
        Node parent,
        bool open,
        AdditionalEffectID effect,
        ECardBackID back,
        string? parameters
    )
    {
        if (record.CardBackId == ECardBackID.Non)
            record.CardBackId = ECardBackID.Nomal;
        (mCardType, pukeArea, LayerID, isopen) = (record.CardID, area, layer, open);
        (additionalEffectID, additionalEffectParams) = (effect, parameters);
        CardBackId = back == ECardBackID.Non ? ECardBackID.Nomal : back;
        Node.SetParent(parent, keepWorld: false);
        checkCardType(record);
    }

    /// <summary>Builds the item for the card's kind and area from a record.</summary>
    public void checkCardType(CreateCardDataBase record)
    {
        (dataBase, isbig) = (record, record.IsBig);
        if (pukeArea == pukeArea.CombleArea)
            return;

        var item = stageEditorPoker = NewItem(record);
        (item.layerID, item.parentTrans, item.isOpen) = (LayerID, Node, isopen);
        (item.TagID, item.CardBackId) = (record.TagID, record.CardBackId);
        if (item is not StageEditorSkillPoker)
        {
            (item.isBig, item.connectCardIds) = (isbig, record.connectCardIds);
            (item.additionalEffectID, item.additionalEffectParams) = (
                record.additionalEffectID,
                additionalEffectParams
            );
        }
        item.Init();
        if (!IsOnField)
            return;
        item.UpdateEffectGo(item.additionalEffectID);
        item.UpdateUI();
    }

    /// <summary>Builds a new item for a new kind. The new record has no rope, so the partner loses its end too.</summary>
    public void ChangeCard()
    {
        Untie();
        var record = GetNewDataBaseByType(pukeArea, CardType);
        stageEditorPoker.Node.DestroyNow();
        checkCardType(record);
    }

    /// <summary>A fresh record that carries over those settings of the item which the new kind can have.</summary>
    public CreateCardDataBase GetNewDataBaseByType(pukeArea area, ECardType type)
    {
        if (area == pukeArea.CombleArea)
            return new CreateOperationEmptyData { CardBackId = CardBackId };

        var (old, onField) = (stageEditorPoker, area == pukeArea.TargetArea);
        var record = onField
            ? CardRecords.ForField(type, old.layerID, old.isOpen)
            : CardRecords.ForDeal(type, old.layerID, old.isOpen);
        (record.CardIndexID, record.CardBackId) = (
            CardIndexID,
            onField && type == ECardType.Empty ? CardBackId : old.CardBackId
        );
        if (record is ISkillRecord)
            return record;
        record.IsBig = onField && old.isBig;
        record.additionalEffectID = onField && type == ECardType.Poker ? additionalEffectID : old.additionalEffectID;
        record.additionalEffectParams = onField ? old.additionalEffectParams : additionalEffectParams;
        return record;
    }

    /// <summary>The record of a copy: it has no number, and no rope.</summary>
    public CreateCardDataBase? GetCreateCardDataBase()
    {
        var record = pukeArea switch
        {
            pukeArea.TargetArea => stageEditorPoker.SaveToCreatTargetAreaSaveData(0),
            pukeArea.IdelArea => stageEditorPoker.SaveToCreatIdelAreaSaveData(),
            _ => null,
        };
        record?.connectCardIds = [];
        return record;
    }

    /// <summary>Changes fields of the item, shows them, and keeps them for a later change of kind.</summary>
    public void Edit(Action<StageEditorPokerBase> change)
    {
        var item = stageEditorPoker;
        change(item);
        (isopen, isbig, CardBackId) = (item.isOpen, item.isBig, item.CardBackId);
        (additionalEffectID, additionalEffectParams) = (item.additionalEffectID, item.additionalEffectParams);
        item.ApplyInspectorEdit();
        if (IsOnField)
            item.UpdateEffectGo(item.additionalEffectID);
    }

    /// <param name="CreatNoDataPoker">The card is new, and joins its layer's row above the board.</param>
    public void SetPostionAndRotation(bool CreatNoDataPoker, int index, PokerTransformData transform)
    {
        if (CreatNoDataPoker)
        {
            ReFlashLocalPostion(index * 0.5f - 6.5f, LayerID * 0.7f + 3, 0);
            ReflashLocalRotation(0, 0, 0);
            Node.LocalScale = new(StageEditorConfig.customscale);
        }
        else
            (Node.Position, Node.Angles, Node.LocalScale) = (
                transform._position,
                transform._eulerAngle,
                transform._localScale
            );
    }

    public void ReFlashLocalPostion(float x, float y, float z) => Node.LocalPosition = new(x, y, z);

    public void ReflashLocalRotation(float x, float y, float z) => Node.LocalAngles = new(x, y, z);

    public void ChangeLayerToResetLocalPositionZ() => Node.LocalPosition = Node.LocalPosition with { Z = 0 };

    /// <summary>Gives the card another layer, or another place in the fan of the deal pile.</summary>
    public void CheckChangeLayer(int number, pukeArea area)
    {
        if (area == pukeArea.CombleArea)
            return;
        if (!stageEditorPoker.IsAlive())
        {
            DebugEx.Log(Messages.BadLayer);
            return;
        }
        stageEditorPoker.layerID = LayerID = number;
        Node.LocalPosition = area == pukeArea.IdelArea ? DealStep * number : Vector3.Zero;
        if (area == pukeArea.IdelArea)
            (Node.SiblingIndex, Node.LocalAngles) = (number - 1, Node.Angles with { Z = 0 });
    }

    public void UpdateUI() => stageEditorPoker.UpdateUI();

    public void DrawGuides(Guides guides)
    {
        if (!showLines)
            return;
        var box = Outline.Bounds;
        for (var line = 1; line <= spacingX; line++)
        {
            var x = box.Min.X + line * box.Width / (spacingX + 1);
            guides.Line(new(x, box.Min.Y), new(x, box.Max.Y), Guides.Red);
        }
        for (var line = 1; line <= spacingY; line++)
        {
            var y = box.Min.Y + line * box.Height / (spacingY + 1);
            guides.Line(new(box.Min.X, y), new(box.Max.X, y), Guides.Red);
        }
    }

    protected override void OnLateUpdate()
    {
        Number.Text = IsOnField ? $"{CardIndexID}" : "";
        if (connectCards is [var partner, ..] && partner.IsAlive() && CardIndexID < partner.CardIndexID)
            StretchLine(partner);
    }

    private StageEditorPokerBase NewItem(CreateCardDataBase record) =>
        record switch
        {
            IFacelessRecord range when CardType == ECardType.Empty => new StageEditorEmptyPoker
            {
                minRandomValue = range.minRandomValue,
                maxRandomValue = range.maxRandomValue,
            },
            _ when CardType == ECardType.Empty => new StageEditorEmptyPoker(),
            IFacedRecord { PokerData: var face } when CardType == ECardType.Poker => new StageEditorNomalPoker
            {
                num = face.Order,
                pukeDecor = face.Suit,
                skillID = record.SkillID,
            },
            _ when CardType == ECardType.Poker => new StageEditorNomalPoker(),
            _ => new StageEditorSkillPoker
            {
                CardType = CardType,
                SkillCardID = (record as ISkillRecord)?.SkillCardID ?? 0,
                skillID = record.SkillID,
            },
        };
}
