namespace Veltrane.Engine.Drawing;

/// <summary>Fades a branch of the interface, and decides whether it takes the pointer and answers it.</summary>
public sealed class CanvasGroup : AlphaGroup
{
    /// <summary>When false, the pointer passes through every graphic in the group.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>When false, the group's controls still take the pointer but do nothing.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False when a group on the node or above it is not interactable.</summary>
    public static bool AllowsInteraction(Node? node) =>
        node == null
        || (node.Get<CanvasGroup>() is not { Enabled: true, Interactable: false } && AllowsInteraction(node.Parent));
}
