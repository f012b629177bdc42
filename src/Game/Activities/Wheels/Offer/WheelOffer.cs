using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.Wheels;

/// <summary>The days on which two paid wheels are on sale away from the stops. Spins that are left outlast the offer.</summary>
public static class WheelOffer
{
    public const int Id = 1006;

    private const int FirstLevel = 51;

    public static int Spins => TurntableData.Current.PayTurnableSurplusCount599;

    public static bool IsOnShow =>
        CurrentPlayer.MapLevel >= FirstLevel && (Spins > 0 || GameActivityController.GetActivityInfo(Id) != null);

    /// <summary>The wheel to which its entrances lead: the cheaper one until that has been spun.</summary>
    public static PaidWheelTier Tier =>
        TurntableData.Current.PayTurnableIsBuy ? PaidWheelTier.Mega : PaidWheelTier.Super;

    /// <summary>What a spin costs there; nothing while there are spins left.</summary>
    public static string Price
    {
        get
        {
            var row = TurntableData.Current.PayTurnableIsBuy
                ? PayTurntable599System.Instance.Row
                : PayTurntableSystem2.Instance.Row;
            return Spins > 0 || row == null ? "" : PaidWheelPurchase.PriceOf(row.PayId) ?? "";
        }
    }

    /// <summary>What its entrances say: the spins that are left, or else the time.</summary>
    public static void Caption(Label label)
    {
        if (Spins > 0)
            label.SetKey("WHEEL_SPINS", Spins);
        else
            label.SetKey("WHEEL_TIME", GameActivityController.GetEndTimeStr(Id));
    }

    /// <summary>Opens and ends the offer as the days go by, and tells the entrances.</summary>
    internal static void Watch()
    {
        if (CurrentPlayer.MapLevel >= FirstLevel)
            FollowCalendar();
        EventListenerManager.Trigger(EGameEvet.Open599Model, null, new EventBool(IsOnShow));
    }

    private static void FollowCalendar()
    {
        if (GameActivityController.GetActivityInfo(Id) is { } open)
        {
            if (!GameActivityController.IsEndTime(open))
                return;
            GameActivityController.RemvoeOpenActivity(open);
        }
        if (Spins < 1)
            (TurntableData.Current.PayTurnableBuyState599, TurntableData.Current.PayTurnableIsBuy) = (0, false);
        if (GameActivityController.CheckOpenDate(Id))
            GameActivityController.OpenActivity(Id, isOpen: false, isTop: false);
    }
}

/// <summary>The offer's two wheels share their spins.</summary>
public abstract class OfferWheelSystem<TSelf> : PaidWheelSystem<TSelf>
    where TSelf : OfferWheelSystem<TSelf>, new()
{
    public override int Spins
    {
        get => Saved.PayTurnableSurplusCount599;
        protected set => Saved.PayTurnableSurplusCount599 = value;
    }
}

/// <summary>The offer's cheaper wheel. Once it is spun, the offer shows the dearer one.</summary>
public sealed class PayTurntableSystem2 : OfferWheelSystem<PayTurntableSystem2>
{
    protected override IEnumerable<IPaidWheelRow> Rows => PaySpinCoinC.GetDataList();

    protected override bool IsFirstSpin => false;

    protected override void CountSpin() => Saved.PayTurnableIsBuy = true;
}

/// <summary>The offer's dearer wheel, which also watches the offer's days.</summary>
public sealed class PayTurntable599System : OfferWheelSystem<PayTurntable599System>
{
    private Routine? watcher;

    protected override IEnumerable<IPaidWheelRow> Rows => Pay599SpinCoinC.GetDataList();

    protected override bool IsFirstSpin => Saved.UsePayTurnableCount599 == 0;

    public override void Init() => watcher ??= MethodExeTool.StartCoroutine(Watch());

    protected override void CountSpin() => Saved.UsePayTurnableCount599++;

    private static IEnumerable<Wait> Watch()
    {
        while (true)
        {
            WheelOffer.Watch();
            yield return Wait.Seconds(1);
        }
    }
}
