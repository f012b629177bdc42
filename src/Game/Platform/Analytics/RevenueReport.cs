using System.Globalization;

namespace Veltrane.Game.Platform;

/// <summary>
/// Reports one kind of revenue to the threshold service. Its reply names the band that today's revenue has reached,
/// 1 the highest, and each band is passed on to analytics once.
/// </summary>
public sealed class RevenueReport(int dataType, string label, string eventPrefix, Func<int> band, Action<int> setBand)
{
    /// <summary>The saved band of a day on which none has been reached.</summary>
    public const int NoBand = 6;

    public static readonly RevenueReport Adverts = new(
        1,
        "IAA",
        "taichi_IAA_",
        () => User.TaichiIaaId,
        to => User.TaichiIaaId = to
    );
    public static readonly RevenueReport Purchases = new(
        2,
        "IAP",
        "taichi_",
        () => User.TaichiId,
        to => User.TaichiId = to
    );

    private static UserDataEntity User => UserDataEntity.Current;

    public void Send(float dollars) =>
        NetHttpManager.RequestRevenue<RevenueResData>(
            ENetProType.non,
            new Revenue_ReqData
            {
                data_type = dataType,
                val = dollars,
                device_id = DeviceDataEntity.Current.DeviceId,
            },
            TakeThreshold,
            HttpRequestFormat.POST,
            SDKManager.g_ad_imp_revenue
        );

    private void TakeThreshold(RevenueResData? reply)
    {
        if (reply == null)
            DebugEx.LogError($"{label} 上报展示价值 收到回调 数据为空{SDKManager.g_ad_imp_revenue}");
        else if (reply.code != 0)
            DebugEx.LogError($"{label} 上报展示价值失败 code：{reply.code} message：{reply.message}");
        else if (
            int.TryParse($"{reply.data?.GetValueOrDefault("value")}", CultureInfo.InvariantCulture, out var top)
            && top >= 1
        )
        {
            DebugEx.Log(
                $"{label} 上报展示价值成功 top：{top} | threshold：{reply.data!.GetValueOrDefault("threshold_value")}"
            );
            for (var reached = top; reached < Math.Min(band(), NoBand); reached++)
            {
                DotManager.Instance.DotTrackEvent($"{eventPrefix}{reached}");
                DebugEx.Log($"{label} 上报展示价值打点: {eventPrefix}{reached}");
            }
            setBand(top);
        }
    }
}
