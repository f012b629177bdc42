/*
 * Names the states that GameMain keeps in CurGameFsmState. A name shared with EGameFsmCondition
 * has the same number in both. GameMain.Signal fires a trigger by the member's name, so renaming a
 * member changes which trigger is fired.
 */
namespace Veltrane.Game.Core;

/// <summary>What the states of the game record when they are entered.</summary>
public enum EGameFsmState
{
    Login = 0,
    Lobby = 1,
    LobbyFinish = 2,
    ShuffleCardBegin = 7,
    BattleReady = 300,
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
    BattleUndo = 312,
    BattleJoker = 313,
    BattleDeal = 314,
    BattleMerge = 315,
    BattleRetry = 316,
    StepBombOver = 319,
    StageMoving = 320,
    StageAreaUnLock = 321,
    StartComboReward = 330,
    PayComboReward = 331,
}
