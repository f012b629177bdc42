using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.Wheels;

/// <summary>The window of the <see cref="WheelOffer"/>: the cheaper wheel until that has been spun, then the dearer.</summary>
public sealed class UITurntable599Panel : WheelHostPanel
{
    private UIPayTurntable2 cheaper = null!;
    private UIPayTurntable599 dearer = null!;

    public override void OpenWindow(object?[] param) => Show(TurntableData.Current.PayTurnableIsBuy ? dearer : cheaper);

    public void ShowPayTurntable() => SlideTo(dearer);

    [Template(nameof(UITurntable599Panel), PrefabType.UI)]
    private static Node Build() =>
        Build<UITurntable599Panel>(panel =>
            [
                new UIPayTurntable2().Build().Into(out panel.cheaper),
                new UIPayTurntable599().Build().Into(out panel.dearer),
            ]
        );
}

/// <summary>A wheel of the offer, which may be left at any time. It shrinks away while it can be come back to.</summary>
public abstract class OfferWheelView<TSystem>(PaidWheelTier tier, Item_position source)
    : PaidWheelView<TSystem>(tier, source)
    where TSystem : PaidWheelSystem<TSystem>, new()
{
    private const float ShrinkSeconds = 0.2f;

    protected override bool HoldsUntilSpun => false;

    public override void Init(params object?[] param)
    {
        Node.KillTweens();
        Node.Scaled(1);
        base.Init(param);
    }

    protected override void Leave()
    {
        if (Rules.Spins <= 0 && !GameActivityController.CheckOpenDate(WheelOffer.Id))
        {
            Host.CloseClick();
            return;
        }
        Rules.IsMove = true;
        Node.ScaleTo(0.2f, ShrinkSeconds).OnComplete(Host.CloseClick);
    }
}

/// <summary>The offer's cheaper wheel.</summary>
public sealed class UIPayTurntable2()
    : OfferWheelView<PayTurntableSystem2>(PaidWheelTier.Super, Item_position.shopturntable299)
{
    protected override void OnPaid() => ((UITurntable599Panel)Host).ShowPayTurntable();
}

/// <summary>The offer's dearer wheel.</summary>
public sealed class UIPayTurntable599()
    : OfferWheelView<PayTurntable599System>(PaidWheelTier.Mega, Item_position.shopturntable599);
