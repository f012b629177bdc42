namespace Veltrane.Editor;

/// <summary>A card of the field.</summary>
public class CreateOperationCardData : CreateCardDataBase
{
    public PokerTransformData CurTransform = new();

    /// <summary>The level's card shares the list of ropes, so that the rules' repairs reach the editor.</summary>
    protected OCardData ToFieldCard(bool isOpen, bool withEffect)
    {
        if (withEffect && additionalEffectID == AdditionalEffectID.Non)
            additionalEffectParams = "";
        var card = Convert<OCardData>();
        (card.CurTransform, card.IsOpen, card.connectCardIds) = (CurTransform, isOpen, connectCardIds);
        (card.AdditionalEffectID, card.additionalEffectParams) = withEffect
            ? (additionalEffectID, additionalEffectParams ?? "")
            : (AdditionalEffectID.Non, "");
        return card;
    }
}

/// <summary>A field card without a face.</summary>
public class CreateOperationEmptyData : CreateOperationCardData;

/// <summary>A field card with a fixed face.</summary>
public class CreateOperationPokerData : CreateOperationCardData, IFacedRecord
{
    public PokerData PokerData { get; set; } = new(EPokerSuit.Diamonds, Ranks.Ace);
}

/// <summary>A special card of the field.</summary>
public class CreateOperationSkillCardData : CreateOperationCardData, ISkillRecord
{
    public int SkillCardID { get; set; }
}

/// <summary>A field card without a face, in its layer.</summary>
public sealed class StageCreateOperationEmptyData : CreateOperationEmptyData, IPlacedRecord, IFacelessRecord
{
    public int layerID { get; set; }
    public bool isOpen { get; set; }
    public int minRandomValue { get; set; } = StageEditorConfig.defultMinRandomValue;
    public int maxRandomValue { get; set; } = StageEditorConfig.defultMaxRandomValue;

    public new OCardData GetGameSaveData() => ToFieldCard(isOpen, withEffect: true);
}

/// <summary>A field card with a fixed face, in its layer.</summary>
public sealed class StageCreateOperationPokerData : CreateOperationPokerData, IPlacedRecord
{
    public int layerID { get; set; }
    public bool isOpen { get; set; }

    public new OCardData GetGameSaveData() => ToFieldCard(isOpen, withEffect: true);
}

/// <summary>A special card of the field, in its layer.</summary>
public sealed class StageCreateOperationSkillCardData : CreateOperationSkillCardData, IPlacedRecord
{
    public int layerID { get; set; }
    public bool isOpen { get; set; }

    public new OCardData GetGameSaveData() => ToFieldCard(isOpen, withEffect: false);
}
