namespace Veltrane.Editor;

/// <summary>Makes the record of the class that suits a kind of card and its area.</summary>
public static class CardRecords
{
    public static CreateOperationCardData ForField(ECardType type, int layer, bool isOpen = false)
    {
        CreateOperationCardData record = type switch
        {
            ECardType.Poker => new StageCreateOperationPokerData { layerID = layer, isOpen = isOpen },
            ECardType.Empty => new StageCreateOperationEmptyData { layerID = layer, isOpen = isOpen },
            _ => new StageCreateOperationSkillCardData { layerID = layer, isOpen = isOpen },
        };
        record.CardID = type;
        record.CurTransform._localScale = new(StageEditorConfig.customscale);
        return record;
    }

    public static CreateCardDataBase ForDeal(ECardType type, int position, bool isOpen = false)
    {
        CreateCardDataBase record = type switch
        {
            ECardType.Poker => new StageCreateDealPokerData { layerID = position, isOpen = isOpen },
            ECardType.Empty => new StageCreateDealEmptyData { layerID = position, isOpen = isOpen },
            _ => new StageCreateDealSkillCardData { layerID = position, isOpen = isOpen },
        };
        (record.CardID, record.PosIndex) = (type, position - 1);
        return record;
    }

    public static IPlacedRecord Placing(this CreateCardDataBase record) => (IPlacedRecord)record;
}

/// <summary>Where in a level a card lies.</summary>
public enum pukeArea
{
    TargetArea = 0,

    /// <summary>The deal pile.</summary>
    IdelArea = 1,

    /// <summary>The combo list, which holds entries and no cards.</summary>
    CombleArea = 2,
}
