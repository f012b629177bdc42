namespace Veltrane.Game.Map;

/// <summary>The advanced challenge: chapters that are played on a few lives of their own.</summary>
// Pending: advanced challenge
public static class AdvancedChallengeMangr
{
    public static int OpenChapterId => 0;

    /// <summary>The losses that the open chapter still allows.</summary>
    public static int LivesLeft =>
        (AdvancedChallengChapterInfoC.GetDataByID(OpenChapterId)?.charterHP ?? 0)
        - (AdvancedChallengeEntity.Current.ChallengeInfo.GetValueOrDefault(OpenChapterId)?.UseHP ?? 0);

    /// <summary>Records a result; true when it has ended the chapter.</summary>
    public static bool SetChapterData(int stars, bool isWin) => false;
}
