/*
 * Declares the coin dialog for stage 0 of the advert panels: a prize picture, a tip and the watch
 * button, with closing routed through the panel's own BtnClickClose.
 */
namespace Veltrane.Game.Map;

/// <summary>The first offer of coins for a video.</summary>
public sealed class OrdinaryADPanel() : AdvertCoinPanel(stage: 0, GameAdType.MainAdReward)
{
    [Template(nameof(OrdinaryADPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<OrdinaryADPanel>(
            "RV_17_TITLE",
            Kit.Medium,
            panel => [panel.Prize("Icons/CoinsMedium"), Kit.Body("RV_17_TIP1"), panel.WatchButton()],
            onClose: panel => panel.BtnClickClose()
        );
}
