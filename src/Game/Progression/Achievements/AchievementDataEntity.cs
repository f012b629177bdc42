namespace Veltrane.Game.Progression.Achievements;

/// <summary>The progress of each achievement that has unlocked.</summary>
public class AchievementDataEntity() : BaseEntity<AchievementDataEntity>(GameInterface.Achievement)
{
    /// <summary>It counts the map level, so it starts at the level that unlocks it.</summary>
    private const int MapLevelAchievement = 6;

    public Dictionary<int, AchievementInfo> achievements
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>Unlocks the achievements that the map level has reached.</summary>
    public void OpenAchievement()
    {
        var level = MapDataEntity.Current.LevelID;
        foreach (var row in AchievementC.Infos.Values)
        {
            if (row.isHide != 0 || row.openLevel > level || achievements.ContainsKey(row.id))
                continue;
            var start = row.id == MapLevelAchievement ? row.openLevel : 0;
            achievements[row.id] = new AchievementInfo { id = row.id, finishNum = start };
            DebugEx.Log(" AchievementC v.Value.id    {0}", row.id);
        }
        SetChange();
    }

    public void SaveData()
    {
        SetChange();
        EventListenerManager.Trigger(EGameEvet.RefreshUIAchievement);
    }

    protected override void OnInit()
    {
        if (achievements.Count == 0)
            OpenAchievement();
        foreach (var hidden in AchievementC.Infos.Values.Where(row => row.isHide == 1))
            achievements.Remove(hidden.id);
    }
}

/// <summary>One achievement's count so far, and how many of its tiers were claimed.</summary>
public class AchievementInfo
{
    public int id;
    public int finishNum;
    public int rewardNum;
}
