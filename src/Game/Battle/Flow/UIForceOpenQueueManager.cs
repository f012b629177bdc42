namespace Veltrane.Game.Battle.Flow;

/// <summary>The steps that follow a level, in order.</summary>
// Pending: level flow
public static class UIForceOpenQueueManager
{
    public enum ForceType
    {
        winEffect = 0,
        GameWinAndChallengeFailed = 1,
        loseEffect = 2,
    }
}
