namespace Veltrane.Editor;

/// <summary>Any card that is not a plain playing card: a joker, a suit card, a skill card.</summary>
public sealed class StageEditorSkillPoker : StageEditorPokerBase
{
    public int SkillCardID;

    protected override void Write(CreateCardDataBase record)
    {
        base.Write(record);
        ((ISkillRecord)record).SkillCardID = SkillCardID;
    }
}
