namespace Veltrane.Game.Battle;

/// <summary>
/// Builds a card's state machine. Every state can be entered from every other by its number, and carries the
/// <see cref="CardState"/> that is marked for it; one without falls straight back to idle.
/// </summary>
public static class CardMachine
{
    public const string StateParameter = "State";
    public const string FaceParameter = "FaceUp";
    public const string ShowIdle = "ShowIdle";
    public const string HideIdle = "HideIdle";

    private static readonly ECardAnimationType[] Moves =
    [
        ECardAnimationType.Init,
        .. Enum.GetValues<ECardAnimationType>()
            .Except([
                ECardAnimationType.Init,
                ECardAnimationType.Idel,
                ECardAnimationType.ShowIdle,
                ECardAnimationType.CommonMove,
            ]),
    ];

    public static StateMachine Build()
    {
        var machine = new StateMachine("Card");
        foreach (var move in Moves)
        {
            var behaviour = Kinds<CardState, ECardAnimationType>.Create(move);
            var state = behaviour == null ? machine.Add($"{move}") : machine.Add($"{move}", behaviour.Clip, behaviour);
            machine.FromAny(state.Name, Asked(move));
            if (behaviour?.EndsWithClip == false)
                continue;
            state.Then(ShowIdle, When.Is(FaceParameter, true)).Then(HideIdle);
        }

        machine.Add(ShowIdle, new CardFsm_Idle());
        machine.Add(HideIdle, new CardFsm_Idle());
        return machine
            .FromAny(ShowIdle, Asked(ECardAnimationType.ShowIdle))
            .FromAny(ShowIdle, Asked(ECardAnimationType.Idel), When.Is(FaceParameter, true))
            .FromAny(HideIdle, Asked(ECardAnimationType.Idel), When.Is(FaceParameter, false));
    }

    private static When Asked(ECardAnimationType state) => When.Is(StateParameter, (int)state);
}
