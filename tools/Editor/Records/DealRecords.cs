namespace Veltrane.Editor;

/// <summary>A deal card without a face.</summary>
public class CreateDealEmptyData : CreateCardDataBase
{
    public int SkillCardID { get; set; }
}

/// <summary>A deal card with a fixed face.</summary>
public class CreateDealPokerData : CreateCardDataBase, IFacedRecord
{
    public PokerData PokerData { get; set; } = new(EPokerSuit.Diamonds, Ranks.Ace);
}

/// <summary>A special card of the deal pile.</summary>
public class CreateDealSkillCardData : CreateCardDataBase, ISkillRecord
{
    public int SkillCardID { get; set; }
}

/// <summary>A deal card without a face, in its place.</summary>
public sealed class StageCreateDealEmptyData : CreateDealEmptyData, IPlacedRecord, IFacelessRecord
{
    public int layerID { get; set; }
    public bool isOpen { get; set; }
    public int minRandomValue { get; set; } = StageEditorConfig.defultMinRandomValue;
    public int maxRandomValue { get; set; } = StageEditorConfig.defultMaxRandomValue;

    public override DCardData GetGameSaveData() => Convert<DCardData>();
}

/// <summary>A deal card with a fixed face, in its place.</summary>
public sealed class StageCreateDealPokerData : CreateDealPokerData, IPlacedRecord
{
    public int layerID { get; set; }
    public bool isOpen { get; set; }

    public override DCardData GetGameSaveData() => Convert<DCardData>();
}

/// <summary>A special card of the deal pile, in its place.</summary>
public sealed class StageCreateDealSkillCardData : CreateDealSkillCardData, IPlacedRecord
{
    public int layerID { get; set; }
    public bool isOpen { get; set; }

    /// <summary>Only this kind tells the level that it lies open: a skill card in the pile does not work otherwise.</summary>
    public override DCardData GetGameSaveData()
    {
        var card = Convert<DCardData>();
        card.IsOpen = isOpen;
        return card;
    }
}
