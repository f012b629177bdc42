/*
 * Registers open card's entrance as a cell template and leaves its behaviour to the base class.
 */
namespace Veltrane.Game.Activities.OpenCard;

/// <summary>Open card's entrance.</summary>
public sealed class OpenCardActivityEntranceBtn : UIGameActivityEntranceBtn
{
    [Template(nameof(OpenCardActivityEntranceBtn), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() => Build<OpenCardActivityEntranceBtn>();
}
