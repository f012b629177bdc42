/*
 * Registers the window that sells tickets, and leaves its layout and behaviour to the inherited
 * generic Build.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.OpenCard;

/// <summary>The offer of tickets.</summary>
public sealed class PurchaseOpenCardPanel : BaseActivityPanel
{
    [Template(nameof(PurchaseOpenCardPanel), PrefabType.UI)]
    private static Node Build() => Build<PurchaseOpenCardPanel>();
}
