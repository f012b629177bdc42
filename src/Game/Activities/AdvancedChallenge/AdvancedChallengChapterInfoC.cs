namespace Veltrane.Game.Activities.AdvancedChallenge;

/// <summary>The chapters of the advanced challenge.</summary>
[Form("AdvancedChallengChapterInfo")]
public sealed class AdvancedChallengChapterInfoC : Table<AdvancedChallengChapterInfoC, FChapterInfoData>
{
    protected override string MissMessage(int id) => $"FChapterInfoData not find id: {id}";
}

/// <summary>One chapter.</summary>
public sealed class FChapterInfoData
{
    public int id;
    public string bgFileName = "";
    public string levelBgFileName = "";
    public string levelFileName = "";
    public List<IntClass> ChapterLevels = [];

    /// <summary>The failures allowed before the chapter resets.</summary>
    public int charterHP;
    public string boxImgName = "";
    public List<GeneralItemData> ChapterRewards = [];
}
