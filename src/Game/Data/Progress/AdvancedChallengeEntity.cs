namespace Veltrane.Game.Data;

/// <summary>The chapters and levels of the advanced challenge.</summary>
public class AdvancedChallengeEntity() : BaseEntity<AdvancedChallengeEntity>(GameInterface.AdvancedChallenge)
{
    public bool ShowChallengeTip
    {
        get;
        set => Assign(ref field, value);
    }

    public int OpenChapterIndex
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Levels won in the open chapter.</summary>
    public int OpenLevelIndex
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>By chapter id.</summary>
    public Dictionary<int, ChallengeInfoEntity> ChallengeInfo
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public void ResetData()
    {
        ShowChallengeTip = false;
        OpenChapterIndex = 0;
        OpenLevelIndex = 0;
        ChallengeInfo = [];
    }
}

/// <summary>One chapter of the advanced challenge.</summary>
public class ChallengeInfoEntity
{
    public bool IsGetReward;

    /// <summary>Losses so far; the chapter starts over when they reach its budget.</summary>
    public int UseHP;
    public Dictionary<int, int> LevelStars = [];
}
