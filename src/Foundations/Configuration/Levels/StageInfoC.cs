namespace Veltrane.Game.Configuration;

/// <summary>One row per level: its rewards, prices, probabilities and difficulty.</summary>
[Form("stageInfo")]
public sealed class StageInfoC : LevelInfoTable<StageInfoC>;

/// <summary>The settings of one level.</summary>
public sealed class StageInfoData
{
    public int id;

    /// <summary>The start boosters on offer.</summary>
    public List<StartSkillID> CanUsePropID = [];

    /// <summary>The deal probability.</summary>
    public byte solitairePro;

    /// <summary>The deal probability for each use of the add-card booster.</summary>
    public List<SolitaireaddPro> SolitaireaddPro = [];

    /// <summary>Items given for the win.</summary>
    public List<UnlockItem> Unlocklevel = [];

    /// <summary>The probability for cards turned over in the operation field.</summary>
    public byte turnPro;

    /// <summary>The coin price of a wild card.</summary>
    public int wild;

    /// <summary>The price of each add-card purchase; the last entry holds for all later ones.</summary>
    public List<ExtraN> Extra = [];
    public List<CloseCoinsN> CloseCoins = [];
    public List<LevelItemCoin> StarBoosterCoins = [];

    /// <summary>The price of each undo; the last entry holds for all later ones.</summary>
    public List<BackCoin> BackCoins = [];
    public int challengeTaskId;
    public List<ChallengeProbability> ChallengeTaskPro = [];
    public int challengeStartCoins;

    /// <summary>The price of which prizes are a share. A free level has the benchmark, so that none comes to nothing.</summary>
    public int PriceForPrizes() => challengeStartCoins > 0 ? challengeStartCoins : (int)ConstConfig.mData.benchmark;

    /// <summary>Rows of the table specialProbability.</summary>
    public List<IntClass> SpecialProbability = [];

    /// <summary>Rows of the table solitaireTaskReward.</summary>
    public List<IntClass> SolitaireTaskId = [];
    public int difficulty;
    public int clearPropsCoins;
    public int dispersionDifficulty;
    public int licensingDifficulty;
    public int differenceProb;
    public int starScoreFactorial;
    public int maxStarScoreFactorial;
    public List<IntClass>? AddCardP;

    /// <summary>Template difficulty data.</summary>
    public List<IntClass>? TDP;

    /// <summary>The initial difficulty, a row of <see cref="DifficultyScoreC"/>.</summary>
    public int hardInitID;

    /// <summary>The star-score factor in percent; an empty cell means 100.</summary>
    public int GetStarScoreFactorial() => starScoreFactorial == 0 ? 100 : starScoreFactorial;

    /// <summary>The top score's factor in percent; an empty cell means 100.</summary>
    public int GetMaxStarScoreFactorial() => maxStarScoreFactorial == 0 ? 100 : maxStarScoreFactorial;
}

/// <summary>A start booster that a level offers.</summary>
public sealed class StartSkillID
{
    public int skillID;
}

/// <summary>The deal probability of one add-card use.</summary>
public sealed class SolitaireaddPro
{
    public int pro;
}

/// <summary>An item given for winning a level.</summary>
public sealed class UnlockItem
{
    public int itemID;
    public int itemCount;
}

/// <summary>The price of one add-card purchase.</summary>
public sealed class ExtraN
{
    public int extra;
}

/// <summary>A range of coins.</summary>
public sealed class CloseCoinsN
{
    public int MinNum;
    public int MaxNum;
}

/// <summary>The price of a start booster.</summary>
public sealed class LevelItemCoin
{
    public int itemId;
    public int coin;
}

/// <summary>The price of one undo.</summary>
public sealed class BackCoin
{
    public int coin;
}

/// <summary>A probability range of a level's challenge task.</summary>
public sealed class ChallengeProbability
{
    public int min;
    public int max;
}
