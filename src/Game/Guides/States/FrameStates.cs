using Veltrane.Game.Battle;

namespace Veltrane.Game.Guides;

/// <summary>Waits until the game has started up.</summary>
public sealed class GuideFsm_Init : StateBehaviour
{
    internal const string Ready = "ready";

    public override void OnEnter(Animator animator, State state) =>
        EventListenerManager.Register(EGameEvet.EnterLobbyUI, OnEnterLobby);

    public override void OnExit(Animator animator, State state) =>
        EventListenerManager.Remove(EGameEvet.EnterLobbyUI, OnEnterLobby);

    private static void OnEnterLobby(object? sender, EventArgs? args) => GuideFsm.FSM?.Fire(Ready);
}

/// <summary>Puts the cards back, saves the guide and makes way for the next one.</summary>
public sealed class GuideFsm_Close : StateBehaviour
{
    public override void OnEnter(Animator animator, State state)
    {
        BattleCenter.BattleCardLayerReset();
        GuideFsm.AddCompleteGuideID();
        GuideFsm.Write((int)GuideFsmCondition.Idel);
    }
}

/// <summary>Has <see cref="NoviceGuideManager"/> show this step, and all that follow it, as plain tips.</summary>
public sealed class GuideFsm_GeneralUIWindow : StateBehaviour
{
    public override void OnEnter(Animator animator, State state)
    {
        EventListenerManager.Register(EGameEvet.Guide_uiContinue, Next);
        NoviceGuideManager.Instance.ExecutionGuidStep();
    }

    public override void OnExit(Animator animator, State state) =>
        EventListenerManager.Remove(EGameEvet.Guide_uiContinue, Next);

    private static void Next(object? sender, EventArgs? args) => NoviceGuideManager.Instance.NextGuid();
}
