/*
 * Adds a button under the pitch of the common offer panel, which opens the free coin panel. The id
 * of the offer on show decides which source that panel is told.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Activities.Offers;

/// <summary>The offer for a player who is short of something. It also points to the day's free coins, while any are left.</summary>
public sealed class PackOfBoosTersPanel : BaseActivityPanel
{
    private Node freeCoins = null!;

    /// <summary>
    /// Read when the button is tapped, not when it is built, so it follows the current activityid.
    /// An id without a case counts as homePanel.
    /// </summary>
    private EOpen_source_coins Source =>
        (ItemActivityType)activityid switch
        {
            ItemActivityType.PACK_OF_PROPS => EOpen_source_coins.goBackItem,
            ItemActivityType.PACK_OF_PULS => EOpen_source_coins.addCardItem,
            ItemActivityType.CLEAR_UP_OBSTACLES => EOpen_source_coins.ObstacleEraser,
            ItemActivityType.PACK_OF_START => EOpen_source_coins.Hurricane,
            _ => EOpen_source_coins.homePanel,
        };

    public override void InitView(int id)
    {
        base.InitView(id);
        // Checked only here, so the button keeps its state until the next InitView.
        freeCoins.Active = PlayerCoinGetRvRewardManager.HasAnyLeft;
    }

    [Template(nameof(PackOfBoosTersPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<PackOfBoosTersPanel>(underPitch: panel =>
            Kit.Secondary("FREE_COINS_TITLE", () => pkUIFreeCoinPanel.Open(panel.Source), Kit.SmallButton)
                .Wide(240)
                .Into(out panel.freeCoins)
        );
}
