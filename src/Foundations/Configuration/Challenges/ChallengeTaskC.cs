namespace Veltrane.Game.Configuration;

/// <summary>The card goals of challenge levels.</summary>
[Form("challengeTask")]
public sealed class ChallengeTaskC : Table<ChallengeTaskC, ChallengeTaskData>
{
    public static ChallengeTaskData? GetDataById(int id) => GetDataByID(id);

    public static ChallengeTaskData? OfLevel(int stageId) =>
        StageInfoC.GetDataById(stageId) is { challengeTaskId: > 0 } row ? GetDataByID(row.challengeTaskId) : null;
}

/// <summary>One task.</summary>
public sealed class ChallengeTaskData
{
    public int id;
    public List<TaskPokerData> Content = [];
    public string languageKey = "";
}

/// <summary>A card that a task asks for.</summary>
public sealed class TaskPokerData
{
    public int suit;
    public int value;
}
