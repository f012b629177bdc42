namespace Veltrane.Game.Battle;

/// <summary>What each skill card does.</summary>
[Form("skillInfo")]
public sealed class SkillInfoC : Table<SkillInfoC, FSkillInfoData>
{
    public static FSkillInfoData? GetDataByCardID(int id) => GetDataByID(id);

    protected override string MissMessage(int id) => $"技能信息获取失败{id}";
}

/// <summary>One skill.</summary>
public sealed class FSkillInfoData
{
    public int id;

    /// <summary>The state that the card enters when the skill is released.</summary>
    public int skillState;
    public string prefab = "";
    public int prefabType;
    public string flyEffect = "";
    public string hitEffect = "";
    public string flySound = "";
    public string hitSound = "";
    public int carrierType;

    /// <summary>The row of <see cref="BulletInfoC"/> that it fires.</summary>
    public int valueID;
    public int skillType;
    public int triggerArea;

    /// <summary>3 when each hit fires a bullet.</summary>
    public int skillValueType;
    public int triggerMinCount;
    public int triggerMaxCount;

    /// <summary>Draws how often the skill fires.</summary>
    public int GetTriggerCount() =>
        triggerMinCount == triggerMaxCount ? triggerMinCount : Rng.Range(triggerMinCount, triggerMaxCount + 1);
}
