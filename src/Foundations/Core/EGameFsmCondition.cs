namespace Veltrane.Game.Core;

/// <summary>Requests to the game's state machine. Each asks for the state of its name; <see cref="BattleSub"/> enters a level.</summary>
public enum EGameFsmCondition
{
    Lobby = 1,
    LobbyFinish = 2,
    BattleSub = 3,
    DealCard = 301,
    OpeningFlop = 302,
    Operation = 303,
    EnterSkills = 304,
    SkillsFinish = 305,
    AddCard = 306,
    OperationSkilling = 307,
    EnterBattling = 308,
    GameWin = 309,
    GameFailed = 310,
    GameResourceClear = 311,
    BattleJoker = 313,
    BattleDeal = 314,
    BattleMerge = 315,
    BattleRetry = 316,
    NextLevel = 317,
    StepBombOver = 319,
    StageMoving = 320,
    StageAreaUnLock = 321,
    PayComboReward = 331,
}
