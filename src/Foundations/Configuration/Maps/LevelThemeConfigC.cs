namespace Veltrane.Game.Configuration;

/// <summary>The themes of level ranges.</summary>
[Form("LevelThemeConfig")]
public sealed class LevelThemeConfigC : Table<LevelThemeConfigC, FLevelThemeData>
{
    /// <summary>The level's row in the table GameTheme; 0 for no theme.</summary>
    public static int GetThemeId(int levelid) =>
        GetDataList().Find(row => row.Levels.minLevel <= levelid && levelid <= row.Levels.maxLevel)?.themeid ?? 0;
}

/// <summary>The theme of one range.</summary>
public sealed class FLevelThemeData
{
    public int id;
    public MapLeves Levels = new();
    public int themeid;
}

/// <summary>A range of levels, both ends included.</summary>
public sealed class MapLeves
{
    public int minLevel;
    public int maxLevel;
}
