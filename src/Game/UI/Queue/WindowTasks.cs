using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Game.UI;

/// <summary>Opens the panel that its row names, unless the activity or offer that it is about is over.</summary>
public class NormalWindowTask : BaseWindowTask
{
    private bool IsOver =>
        WindowParam switch
        {
            [BaseGameActivitySystem activity, ..] => !activity.CheckOpen(),
            [OpenActivityInfo offer, ..] => GameActivityController.GetActivityInfo(offer.activityId) == null,
            _ => false,
        };

    public override void OpenCheck() => OpenTask(IsOver ? null : PanelName);
}

/// <summary>The season pass's offer.</summary>
public sealed class PassWindowTask : NormalWindowTask;

/// <summary>A reward of the master collection.</summary>
public sealed class MasterCollectionRewardTask : NormalWindowTask;

/// <summary>Has the map play its star slider.</summary>
public sealed class MapStarSliderTask : BaseWindowTask
{
    public override void OpenCheck() => HandOver(EGameEvet.OpenModelQueuePanel);
}

/// <summary>Has the daily-task button show which tasks were finished.</summary>
public sealed class DailyTaskTipTask : BaseWindowTask
{
    public override void OpenCheck() => HandOver(EGameEvet.HomeTaskTip);
}

/// <summary>Pauses the queue while the map turns left-over collectables into coins.</summary>
public sealed class CollectCoinTimeOverTask : BaseWindowTask
{
    public override void OpenCheck()
    {
        WindowsTaskManager.Instance._isOpenTask = false;
        EventListenerManager.Trigger(EGameEvet.GetItemEnlarge, null);
    }
}

/// <summary>Shows the shop coupon, if the player still has one.</summary>
public sealed class ShopCouponTask : BaseWindowTask
{
    private static bool HasCoupon => GameCouponMangr.Instance.GetCouponDataInfo(ECouponType.ShopCoupon) != null;

    public override void InitData() { }

    public override void OpenCheck() => OpenTask(HasCoupon ? PanelName : null);
}

/// <summary>Opens the shop, straight after the coupon that leads to it.</summary>
public sealed class ShopWindowTask : BaseWindowTask
{
    public override void InitData() { }

    public override void OpenCheck() => OpenTask(PanelName);
}

/// <summary>Asks for a rating.</summary>
public sealed class RateNowTask : BaseWindowTask
{
    public override void OpenCheck() => OpenTask("RateNowPanel");
}

/// <summary>Opens the panel of the activity whose id is its first parameter, if that is still running.</summary>
public sealed class RankActivityTask : BaseWindowTask
{
    public override void OpenCheck() =>
        OpenTask(
            WindowParam is [int activityId, ..] && GameActivitySystemManager.IsRunning(activityId) ? PanelName : null
        );
}

/// <summary>Takes up what another device has played since this game was left open, or asks which progress to keep.</summary>
public sealed class CatchUpTask : BaseWindowTask
{
    public override void OpenCheck() => SaveDataManager.Instance.CatchUp();
}

/// <summary>Opens the panel of a limited-time offer.</summary>
public sealed class BuyActivityTask : BaseWindowTask
{
    public int ActivityId;

    public override void OpenCheck()
    {
        if (!OpenPanelMangr.OpenItemActivityPanel(ActivityId))
            Next();
    }
}
