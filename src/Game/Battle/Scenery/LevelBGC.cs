namespace Veltrane.Game.Battle;

/// <summary>The backgrounds of levels by level range.</summary>
[Form("levelBg")]
public sealed class LevelBGC : Table<LevelBGC, LevelBGData>
{
    public static Dictionary<int, LevelBGData> mInfo => Infos;

    public static int GetLevelBgID(int levelId) =>
        GetDataList().Find(row => row.minLevel <= levelId && levelId <= row.maxLevel)?.levelBg ?? 1;
}

/// <summary>The background of a range, both ends included.</summary>
public sealed class LevelBGData
{
    public int id;
    public int minLevel;
    public int maxLevel;
    public int levelBg;
}
