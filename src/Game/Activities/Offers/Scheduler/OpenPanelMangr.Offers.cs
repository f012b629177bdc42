using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.UI;

// The panel of a limited-time offer.
public static partial class OpenPanelMangr
{
    /// <summary>False when the offer is over or has no panel.</summary>
    public static bool OpenItemActivityPanel(int activityid) => OpenOffer(activityid);

    /// <summary>
    /// Shows the offer of a running activity from inside it. If this answers true,
    /// <see cref="EGameEvet.CloseInternalPurchase"/> follows when the panel has closed, unless that is not wanted.
    /// </summary>
    public static bool OpenActivityOffer(int activityId, string purchaseType = "", bool reportsClose = true) =>
        OpenOffer(Activities.GameActivityC.GetBuyActivityId(activityId), new(reportsClose, purchaseType));

    private static bool OpenOffer(int id, BaseActivityPanel.Origin? origin = null)
    {
        if (
            id <= 0
            || GameActivityController.GetActivityInfo(id) is not { } info
            || GameFestivalActivityC.GetDataByID(id) is not { } row
            || !UIManager.IsExitAsset(row.uiFileName)
        )
            return false;
        OpenUIWindow(row.uiFileName, [info, origin]);
        return true;
    }
}
