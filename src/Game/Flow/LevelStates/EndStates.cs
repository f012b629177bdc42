using Veltrane.Game.Battle;

namespace Veltrane.Game.Flow;

/// <summary>The level is won, and the leftover cards pay out.</summary>
public sealed class GameFSM_Win() : BattleState(EGameFsmState.GameWin)
{
    protected override void Enter()
    {
        DebugEx.Log("游戏胜利！");
        BattleCenter.GameWin();
        Simulation.Current?.GameWin();
        Raise(EGameEvet.GameWin);
    }
}

/// <summary>The level is given up, and the cards fall.</summary>
public sealed class GameFSM_Failed() : BattleState(EGameFsmState.GameFailed)
{
    protected override void Enter() => Raise(EGameEvet.GameFailed);
}

/// <summary>Notes the loss in the log.</summary>
public sealed class GameFsm_Losing() : BattleState(null)
{
    protected override void Enter() => DebugEx.Log("游戏失败");
}

/// <summary>The board is empty, and the result is on show.</summary>
public sealed class Gamefsm_ResourceClear() : BattleState(EGameFsmState.GameResourceClear)
{
    protected override void Enter()
    {
        EventListenerManager.Trigger(EGameEvet.GameFsmBattleResourceClear);
        BattleCenter.ResourceClear();
        Simulation.Current?.ReourceClear();
    }
}

/// <summary>The same level is loaded again.</summary>
public sealed class GameFsm_gameRetry() : BattleState(EGameFsmState.BattleRetry)
{
    protected override void Enter()
    {
        GameFSM_battleReady.PrepareAttempt();
        BattleCenter.GameRetry();
    }
}

/// <summary>The next level is loaded without a visit to the map.</summary>
public sealed class GameFSM_nextLevel() : BattleState(null)
{
    protected override void Enter() => BattleCenter.NextLevel(GameDataCenter.GameStageLevelID);
}
