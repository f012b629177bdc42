namespace Veltrane.Game.Activities.Challenge;

/// <summary>The challenges of the challenge activity.</summary>
[Form("ChallengeInfo")]
public sealed class ChallengeInfoC : Table<ChallengeInfoC, ChallengeInfoData>
{
    public static ChallengeInfoData? GetDataById(int id) => GetDataByID(id);

    protected override string MissMessage(int id) => $"ChallengeInfoData not find id: {id}";
}

/// <summary>One challenge.</summary>
public sealed class ChallengeInfoData
{
    public int id;
    public int gameMode;

    /// <summary>The challenge's number in <see cref="ChallengeChapterInfoC"/>.</summary>
    public int themeType;
    public string guideInfo = "";
    public string guideInfo2 = "";
    public string uiBk = "";
    public string sceneBk = "";
}
