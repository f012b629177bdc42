namespace Veltrane.Editor;

/// <summary>A card as the editor's own file keeps it. There is a class for each kind of card in each area.</summary>
public class CreateCardDataBase
{
    public ECardType CardID;
    public ECardTagID TagID;
    public bool IsBig;
    public int SkillID;

    /// <summary>The running index over all layers, or the place in the deal pile, from 0.</summary>
    public int PosIndex;

    /// <summary>What the deal pile is sorted by when it is saved and loaded.</summary>
    public int DataIndex;

    /// <summary>Layer times 100, plus the place in the layer; 0 for a deal card.</summary>
    public int CardIndexID;
    public AdditionalEffectID additionalEffectID;
    public string? additionalEffectParams;
    public ECardBackID CardBackId = ECardBackID.Nomal;
    public List<int> connectCardIds = [];

    /// <summary>The card of a level file's deal pile; null for a card of the field.</summary>
    public virtual DCardData? GetGameSaveData() => null;

    protected T Convert<T>()
        where T : StageCardDataBase, new() =>
        new()
        {
            CardID = CardID,
            TagID = TagID,
            IsBig = IsBig,
            CardIndexID = CardIndexID,
            CardBackId = CardBackId,
            PokerData = (this as IFacedRecord)?.PokerData,
        };
}

/// <summary>The record of a card that lies somewhere in a level.</summary>
public interface IPlacedRecord
{
    /// <summary>The layer, or the place in the deal pile, from 1.</summary>
    int layerID { get; set; }
    bool isOpen { get; set; }
}

/// <summary>The record of a card with a fixed face.</summary>
public interface IFacedRecord
{
    PokerData PokerData { get; set; }
}

/// <summary>The record of a card whose face is drawn during play.</summary>
public interface IFacelessRecord
{
    int minRandomValue { get; set; }
    int maxRandomValue { get; set; }
}

/// <summary>The record of any other card.</summary>
public interface ISkillRecord
{
    int SkillCardID { get; set; }
}
