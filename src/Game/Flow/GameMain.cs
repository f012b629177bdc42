using Veltrane.Game.Battle;
using Veltrane.Game.Debugging;

namespace Veltrane.Game.Flow;

/// <summary>Owns the state machine that the whole game runs through, and the record of which state it is in.</summary>
public sealed class GameMain : Singleton<GameMain>
{
    /// <summary>The state that a state behaviour recorded last. Other code reads it to see what is allowed now.</summary>
    public static EGameFsmState CurGameFsmState
    {
        get => GameState.Current;
        set => GameState.Current = value;
    }

    private Animator Machine => Node.Require<Animator>();

    /// <summary>Puts the game into the world. It starts up over the following steps.</summary>
    public static void Launch()
    {
        CurrentPlayer.Facts = new SavedPlayerFacts();
        SortLayers.Define("MapLayer", SortLayers.Default);
        MainScene.Spawn();
        new Node(nameof(GameMain)).With(new Animator(GameFlow.Build()), new Config(), new GameMain()).Spawn();
    }

    /// <summary>Records where the machine now is; it does not move it.</summary>
    public static void ChangeFsmState(EGameFsmState state)
    {
        CurGameFsmState = state;
        DebugEx.Log($"<GameFsm> 当前游戏状态机的状态：{state}");
    }

    public static void EnterGameState(EGameFsmState gameFsmState)
    {
        if (gameFsmState == EGameFsmState.Operation)
            BattleCenter.EnterOperation();
    }

    public static void ClearMemory() => PoolManager.Instance.TyrDestoryPrefab();

    /// <summary>Asks for a move. The value stays until the next write, and the machine acts on it when it can.</summary>
    public void ChangeFsmCondition(EGameFsmCondition type) => Machine.Set(GameFlow.Parameter, (int)type);

    /// <summary>Leads from the player's turn into the undo or the combo-reward state, unless a move is asked for first.</summary>
    public void Signal(EGameFsmState state) => Machine.Fire(state.ToString());

    /// <summary>Plays a state whatever the transitions say.</summary>
    public void ChangeFsmCondition(string stateName) => Machine.Play(stateName);

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!GameSetting.Instance.IsEnableLog)
            return;
        _ = OpenChanker.Instance;
        LShowFPS.Show();
    }
}
