namespace Veltrane.Game.Activities.RankWheel;

/// <summary>The rank wheel's spin button. A ring fills while it is held, and sparkles while the wheel spins by itself.</summary>
public sealed class SpinBtnLogic : HoldToSpinButton
{
    private const float pressjinduDurationTime = 0.5f;
    private const float EmptySeconds = 1;

    private Image jindu = null!;
    private Node EFF = null!;

    /// <summary>The button was pressed after the end of the activity.</summary>
    public event Action? PressedWhenOver;

    protected override bool StopsMidSpin => false;

    public static Node Build()
    {
        var logic = new SpinBtnLogic();
        var button = WheelSpinner.HubButton(null).With(logic);
        button.AddChildren(
            Kit.Picture("RankWheel/HoldRing").At(0, 2).Into(out logic.jindu),
            Kit.Twinkles(150, 150).Hidden().Into(out logic.EFF)
        );
        (logic.jindu.Fill, logic.jindu.FillAmount) = (FillMode.Clockwise, 0);
        return button;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (_system is { IsMove: false } && !_system.CheckOpen())
            PressedWhenOver?.Invoke();
    }

    protected override void OnHolding()
    {
        Tween.KillAll(jindu);
        jindu.FillAmount = (downTime - pressjinduDurationTime) / (pressDurationTime - pressjinduDurationTime);
        EFF.Active = keepRotate;
    }

    protected override void OnLetGo()
    {
        EFF.Active = false;
        Tween.KillAll(jindu);
        jindu.FillTo(0, EmptySeconds * jindu.FillAmount);
    }
}
