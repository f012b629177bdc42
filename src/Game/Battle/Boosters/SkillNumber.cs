namespace Veltrane.Game.Battle;

/// <summary>Shows how many hits a skill has left.</summary>
public abstract class SkillNumberBase : Component
{
    public int CurNumber { get; private set; }

    public SkillTemplate? CurSkillTemplate { get; private set; }

    public virtual void SetNumber(int number) => CurNumber = number;

    public virtual void InitNumber(int number, SkillTemplate skillTemplate)
    {
        CurSkillTemplate = skillTemplate;
        SetNumber(number);
    }

    public virtual void TriggerFinish() { }
}

/// <summary>The count as a figure on the card's face.</summary>
public sealed class SkillNumber(WorldText text) : SkillNumberBase
{
    public override void SetNumber(int number)
    {
        base.SetNumber(number);
        text.Text = $"{number}";
    }
}
