namespace Veltrane.Game.Map;

/// <summary>The chapters of the map, one row each.</summary>
[Form("chapterInfo")]
public sealed class ChapterInfoC : Table<ChapterInfoC, ChapterInfoData>
{
    public static Dictionary<int, ChapterInfoData> mInfo => Infos;

    public static ChapterInfoData? GetDataID(int id)
    {
        var chapter = GetDataByID(id);
        if (chapter == null)
            DebugEx.Log($"ChapterInfoData not find id {id}");
        return chapter;
    }
}

/// <summary>The level backgrounds that a chapter preloads.</summary>
public sealed class ChapterInfoData
{
    public List<LevelBG> BgIds = [];
}

/// <summary>A background number.</summary>
public sealed class LevelBG
{
    public int bgid;
}
