namespace Veltrane.Game.Activities.SlotMachine;

/// <summary>Announces a run of the slot machine.</summary>
public sealed class SlotMachineActivityOpenRemind : ActivityOpenRemind
{
    /// <summary>The value with which the system says that it has queued its panel.</summary>
    public const int PanelQueued = 2;

    protected override int? WaitsFor => PanelQueued;

    [Template(nameof(SlotMachineActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<SlotMachineActivityOpenRemind>();
}
