using Veltrane.Game.Debugging;

namespace Veltrane.Game.Flow;

/// <summary>The states of the game and the ways between them. A state is named after the condition that asks for it.</summary>
public static partial class GameFlow
{
    /// <summary>Puts the game into the world. It starts up over the following steps.</summary>
    public static void Launch()
    {
        CurrentPlayer.Facts = new SavedPlayerFacts();
        Writing.IsJapanese = () => CurrentPlayer.Language == SystemLanguage.Japanese;
        SortLayers.Define("MapLayer", SortLayers.Default);
        MainScene.Spawn();
        new Node(nameof(GameMain)).With(new Animator(Build()), new Config(), new GameMain()).Spawn();
        if (!GameSetting.Instance.IsEnableLog)
            return;
        _ = OpenChanker.Instance;
        LShowFPS.Show();
    }

    private static StateMachine Build()
    {
        var machine = new StateMachine();
        machine.Add(nameof(EGameFsmState.Login), new GameFSM_Login()).Allow(EGameFsmCondition.Lobby);
        machine.Add(EGameFsmCondition.Lobby, new GameFSM_Lobby()).Allow(EGameFsmCondition.LobbyFinish);
        machine.Add(EGameFsmCondition.LobbyFinish, new GameFSM_LobbyFinish()).Allow(EGameFsmCondition.BattleSub);
        AddBattle(machine);
        return machine;
    }

    private static State Add(
        this StateMachine machine,
        EGameFsmCondition condition,
        params StateBehaviour[] behaviours
    ) => machine.Add(condition.ToString(), behaviours);

    /// <summary>Lets each of these conditions lead from this state to its own.</summary>
    private static State Allow(this State state, params EGameFsmCondition[] conditions)
    {
        foreach (var condition in conditions)
            state.To(condition.ToString(), GameMain.Asks(condition));
        return state;
    }
}
