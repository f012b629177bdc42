namespace Veltrane.Game.Data;

/// <summary>The timed perks.</summary>
[Form("TalentConfig")]
public sealed class TalentConfigC : Table<TalentConfigC, FTalentData>
{
    protected override string MissMessage(int id) => $"TalentConfigC 查找失败：{id}";
}

/// <summary>One perk.</summary>
public sealed class FTalentData
{
    public int id;
    public int type;

    /// <summary>Minutes added to its end time.</summary>
    public int time;

    /// <summary>For how many days it pays <see cref="Rewards"/>.</summary>
    public int days;
    public List<GeneralItemData> Rewards = [];
}
