namespace Veltrane.Game.Activities;

/// <summary>The calendar's <c>type</c> column, which chooses the system that runs a row.</summary>
public enum EGameActivitType
{
    Non = 0,
    CollectActivity = 1,
    CardGameStartActivity = 2,
    ChallengeTask = 3,
    ChallengeNormal = 4,
    DiceActivity = 5,
    ChallengeNormal2 = 6,
    StarRank = 7,
    SlotMachineRank = 8,
    RollDiceRannk = 9,
    StorageCoin = 14,
    ContinuousWin = 20,
    GemRank = 21,
    TurntableRank = 28,
    OpenCard = 30,
    PushCoin = 32,
    Bingo = 34,
    Linlink = 35,
    AdvancedChallenge = 36,
    Roulette = 37,
    GiftCardGrab = 38,
    Balloon = 39,
    BlindBox = 40,
    ContinuousWinUpgrades = 41,
    CollectCard = 42,
    SocialDice = 43,
    Thanksgiving = 44,
    NewJigsawPuzzle = 45,
    MermaidDice = 46,
    PirateTreasure = 50,
}

/// <summary>The calendar ids by which code finds an activity. Four of them differ from their type.</summary>
public enum EGameActivityId
{
    CardGameStart = 2,
    ChallengeTask = 3,
    ChallengeNormal = 4,
    DiceActivity = 6,
    StarRank = 7,
    SlotMachine = 11,
    StorageCoin = 14,
    RollDice = 19,
    ContinuousWin = 20,
    GemRank = 26,
    TurntableRank = 28,
    OpenCard = 30,
    PushCoin = 32,
    Bingo = 34,
    Linlink = 35,
    AdvancedChallenge = 36,
    Roulette = 37,
    GiftCardGrab = 38,
    Balloon = 39,
    BlindBox = 40,
    ContinuousWinUpgrades = 41,
    CollectCard = 42,
    SocialDice = 43,
    Thanksgiving = 44,
    NewJigsawPuzzle = 45,
    MermaidDice = 46,
    PirateTreasure = 50,
}

/// <summary>Makes a system the one that runs the calendar rows of a type.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class ActivityAttribute(EGameActivitType type) : KindAttribute<EGameActivitType>(type);
