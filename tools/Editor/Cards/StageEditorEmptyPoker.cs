namespace Veltrane.Editor;

/// <summary>A playing card whose face is drawn during play. Only this kind keeps a rope when it is saved.</summary>
public sealed class StageEditorEmptyPoker : StageEditorPokerBase
{
    public int minRandomValue = StageEditorConfig.defultMinRandomValue;
    public int maxRandomValue = StageEditorConfig.defultMaxRandomValue;

    protected override bool IsDrawnInPlay => true;

    protected override void Write(CreateCardDataBase record)
    {
        base.Write(record);
        var range = (IFacelessRecord)record;
        (range.minRandomValue, range.maxRandomValue) = (minRandomValue, maxRandomValue);
        (record.additionalEffectID, record.additionalEffectParams) = (additionalEffectID, additionalEffectParams);
        (record.IsBig, record.connectCardIds) = (isBig, connectCardIds);
    }
}
