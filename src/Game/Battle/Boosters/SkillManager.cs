namespace Veltrane.Game.Battle.Boosters;

/// <summary>Runs the boosters, one at a time.</summary>
// Pending: boosters
public static class SkillManager
{
    public static bool _skilling { get; set; }

    public static void BattleInit() => BattleCenter.EnterSkillsFinish();

    public static void BattlingTryUseSkill() { }

    public static void RecycleAddSkill(CardTemplate card) { }

    public static void OperationAddBuff(int itemId) { }

    public static bool CheckOffsetBuff(int effectId) => false;

    /// <summary>Forgets the running booster and the queue, with the level.</summary>
    public static void ResourceClear() => _skilling = false;
}
