namespace Veltrane.Game.Activities.RollDice;

/// <summary>Announces a run of the roll-dice board.</summary>
public sealed class DiceActivityOpenRemind : ActivityOpenRemind
{
    /// <summary>The value with which the system says that it has queued its panel.</summary>
    public const int PanelQueued = 3;

    protected override int? WaitsFor => PanelQueued;

    [Template(nameof(DiceActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<DiceActivityOpenRemind>();
}
