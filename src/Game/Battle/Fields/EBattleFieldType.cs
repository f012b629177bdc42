namespace Veltrane.Game.Battle;

/// <summary>The places where a card can be.</summary>
public enum EBattleFieldType
{
    Operation = 0,
    Reward = 1,
    SkillItem = 2,
    Deal = 3,
    StorageTank = 4,
    Recycle = 5,
    Repository = 6,
    Undo = 7,
}
