/*
 * Registers the entrance as a cell template under its class name and leaves the building to the
 * base class.
 */
namespace Veltrane.Game.Activities.SlotMachine;

/// <summary>The slot machine's entrance.</summary>
public sealed class UIGameActivityEntranceBtnSlotMachineRank : UIGameActivityEntranceBtn
{
    [Template(nameof(UIGameActivityEntranceBtnSlotMachineRank), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() => Build<UIGameActivityEntranceBtnSlotMachineRank>();
}
