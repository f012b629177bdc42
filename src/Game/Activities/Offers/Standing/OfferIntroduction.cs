using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>
/// The pop-up that starts an offer for which no check string has a digit: each standing offer once, from the level in
/// its row, and the big coin pack on its days.
/// </summary>
public sealed class OfferIntroduction(string? panel) : BaseWindowTask
{
    private static readonly (EActivityType Kind, string Panel)[] Standing =
    [
        (EActivityType.kFirstPurchasePack, nameof(FirstPurchasePackPanel)),
        (EActivityType.kFirstRecharge, nameof(FirstRechargePanel)),
        (EActivityType.kBuyCoin, nameof(pkUIGoldAddPanel)),
    ];

    /// <summary>Queues the one that is due, and answers whether there was one.</summary>
    public static bool TryQueue()
    {
        var (kind, panel) = Array.Find(Standing, offer => IsOpen(offer.Kind));
        if (panel == null && !GameActivityController.IsBigGoldDue())
            return false;
        var task = new OfferIntroduction(panel) { WindowId = QueueID.FirstRechargeCoinPanel };
        if (panel != null)
            task.IsDue = () => IsOpen(kind);
        task.InitData();
        task.QueueSort = WindowQueueC.GetDataByID((int)task.WindowId)?.uiSort ?? 0;
        WindowsTaskManager.Instance.AddWindowInfo(task);
        return true;
    }

    public override void OpenCheck()
    {
        if (panel != null)
            OpenTask(panel);
        else if (!GameActivityController.CheckQueueOpen())
            Next();
    }

    private static bool IsOpen(EActivityType kind) =>
        PromotionInfoC.GetDataByID((int)kind) is { itemswitch: 1 } row
        && MapDataEntity.Current.LevelID >= row.introLevel
        && PlayerBuyMangr.GetActivityOpenTime(kind) == default
        && (kind == EActivityType.kBuyCoin || PlayerDataEntity.Current.payCount == 0);
}
