namespace Veltrane.Game.Activities;

/// <summary>The time left in a ranked activity, to the second. In a window opened after that it says that the results are in.</summary>
public sealed class ActivityClock : Component
{
    private const float Width = 230;

    private CountdownLabel countdown = null!;
    private Node running = null!,
        over = null!;

    public static Node Build()
    {
        var clock = new ActivityClock();
        return Kit.Box(
                Width,
                48,
                Kit.Countdown(Width).Into(out clock.running).Into(out clock.countdown),
                Kit.Plate("Kit/Pill", Width, 38, scale: 0.82f)
                    .AddChildren(Kit.Text("RANK_FINAL", TextLook.Light.Sized(22)).Sized(Width - 24, 32))
                    .Hidden()
                    .Into(out clock.over)
            )
            .Named(nameof(ActivityClock))
            .With(clock);
    }

    /// <summary>Without a system nothing shows.</summary>
    public void Follow(BaseGameActivitySystem? system)
    {
        var isRunning = system?.CheckOpen() == true && system.GetCountDownTime() > TimeSpan.Zero;
        (running.Active, over.Active) = (isRunning, system != null && !isRunning);
        countdown.Format = CountdownLabel.ToTheSecond;
        if (isRunning)
            countdown.Run(system!.GetCountDownTime);
    }
}
