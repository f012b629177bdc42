namespace Veltrane.Game.Battle;

/// <summary>The coins of a finished level, as the result screen lists them.</summary>
public sealed class BattleResultInfo
{
    public UIForceOpenQueueManager.ForceType forceType;
    public EChallengeResultType challengeResultType;

    /// <summary>The stars of this play; 0 for a loss.</summary>
    public int stars;

    /// <summary>The level's best before this play.</summary>
    public int starsBefore;

    /// <summary>The coins of merges, streak rewards and leftover cards.</summary>
    public int subcoin;
    public int cardCoin;
    public int challengeNum;
    public int coinsReward;

    /// <summary>The total before bonuses.</summary>
    public int maxCoin;
    public int vipAddCoin;

    /// <summary>All that is still to be credited.</summary>
    public int addCoin;
    public int JackPotCoinNum;
    public int SceneGameBoxCoin;
    public int TalentAddCoin;
    public int TalentAddCoin1;

    public bool IsWin => forceType == UIForceOpenQueueManager.ForceType.winEffect;

    /// <summary>The level had been won before.</summary>
    public bool HadStars => starsBefore > 0;
}

/// <summary>How a challenge ended.</summary>
public enum EChallengeResultType
{
    Non = 0,
    Win = 1,
    TaskFailed = 2,
    RecycleCardFailed = 3,
    Failed = 4,
}
