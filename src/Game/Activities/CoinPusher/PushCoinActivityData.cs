namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The progress of the push-coin activity.</summary>
// Pending: push coin (its other members)
public class PushCoinActivityData : BaseActivityData
{
    public bool todayIsBuy;
    public int todayOpenIAPCount;

    public void ResetTodayData() => (todayIsBuy, todayOpenIAPCount) = (false, 0);

    public override void AddActivityData(ActivityEntity entity) => entity.pushCoinActivityData = this;
}
