namespace Veltrane.Game.Activities.Wheels;

/// <summary>The cheaper paid wheel, at a stop or in a window of its own. Leaving it unspun brings one more offer.</summary>
public sealed class UIPayTurntable()
    : PaidWheelView<PayTurntableSystem>(PaidWheelTier.Super, Item_position.turntable299)
{
    private bool isHavePlay;
    private bool isHaveDetention;

    private UITurntablePanel? Stop => Host as UITurntablePanel;

    public override void Init(params object?[] param)
    {
        isHavePlay = isHaveDetention = false;
        base.Init(param);
    }

    protected override void OnSpun()
    {
        isHavePlay = true;
        Stop?.Record(StopWheel.Paid);
    }

    protected override void OnPaid() => Stop?.ShowPayTurntable599();

    protected override void Leave()
    {
        if (!isHavePlay && !isHaveDetention && Rules.Spins == 0)
        {
            isHaveDetention = true;
            OpenPanelMangr.OpenUIWindow(nameof(UIPayTurntableBuy));
        }
        else if (Stop is { } stop)
            stop.Leave(StopWheel.Paid, StopWheel.Paid599);
        else
            Host.CloseClick();
    }
}

/// <summary>The dearer paid wheel, which ends a stop.</summary>
public sealed class UIPayTurntable1()
    : PaidWheelView<PayTurntable1System>(PaidWheelTier.Mega, Item_position.turntable599)
{
    private UITurntablePanel Stop => (UITurntablePanel)Host;

    protected override void OnBought() => TurntableData.Current.PayTurnableBuyState599++;

    protected override void OnSpun() => Stop.Record(StopWheel.Paid599);

    protected override void Leave() => Stop.Leave(StopWheel.Paid599);
}

/// <summary>The cheaper paid wheel, away from any stop.</summary>
public sealed class UITurntable299Panel : WheelHostPanel
{
    private UIPayTurntable wheel = null!;

    public override void OpenWindow(object?[] param) => Show(wheel);

    [Template(nameof(UITurntable299Panel), PrefabType.UI)]
    private static Node Build() =>
        Build<UITurntable299Panel>(panel => [new UIPayTurntable().Build().Into(out panel.wheel)]);
}
