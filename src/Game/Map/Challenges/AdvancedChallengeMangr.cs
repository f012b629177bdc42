namespace Veltrane.Game.Map.Challenges;

/// <summary>The advanced challenge: chapters that are played on a few lives of their own.</summary>
// Pending: advanced challenge
public static class AdvancedChallengeMangr
{
    /// <summary>Records a result; true when it has ended the chapter.</summary>
    public static bool SetChapterData(int stars, bool isWin) => false;
}
