namespace Veltrane.Game.Core;

/// <summary>The handle on the state machine that the whole game runs through, and the record of which state it is in.</summary>
public sealed class GameMain : Singleton<GameMain>
{
    private const string StateType = nameof(StateType);

    /// <summary>The state that a state behaviour recorded last. Other code reads it to see what is allowed now.</summary>
    public static EGameFsmState CurGameFsmState { get; set; }

    private Animator Machine => Node.Require<Animator>();

    /// <summary>Records where the machine now is; it does not move it.</summary>
    public static void ChangeFsmState(EGameFsmState state)
    {
        CurGameFsmState = state;
        DebugEx.Log($"<GameFsm> 当前游戏状态机的状态：{state}");
    }

    public static void ClearMemory() => PoolManager.Instance.TyrDestoryPrefab();

    /// <summary>What a state waits for before it makes way for the one that was asked for.</summary>
    public static When Asks(EGameFsmCondition type) => When.Is(StateType, (int)type);

    /// <summary>Asks for a move. The value stays until the next write, and the machine acts on it when it can.</summary>
    public void ChangeFsmCondition(EGameFsmCondition type) => Machine.Set(StateType, (int)type);

    /// <summary>Leads from the player's turn into the undo or the combo-reward state, unless a move is asked for first.</summary>
    public void Signal(EGameFsmState state) => Machine.Fire(state.ToString());

    /// <summary>Plays a state whatever the transitions say.</summary>
    public void ChangeFsmCondition(string stateName) => Machine.Play(stateName);
}
