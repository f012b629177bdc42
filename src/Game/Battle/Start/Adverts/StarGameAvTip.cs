/*
 * Shows the reduced entry price beside a countdown of the video bonus. Build returns the row
 * hidden, Show writes the price, and each time the row is enabled the countdown starts, whose end
 * triggers StarGameAvEndTime.
 */
namespace Veltrane.Game.Battle;

/// <summary>The reduced price and how long it lasts. It tells the panel when the time is up.</summary>
public sealed class StarGameAvTip : Component
{
    private Label Coin = null!;
    private CountdownLabel Time = null!;

    public static Node Build()
    {
        var tip = new StarGameAvTip();
        var pop = new Clip("EFF_UI_StarGameAvTip_01", 0.5f).Scale("", (0, 0), (0.5f, 1, Ease.OutBack));
        return Kit.Row(
                10,
                Kit.Amount("Icons/Coin", style: TextLook.Prize.Sized(32)).Into(out tip.Coin),
                Kit.Countdown(130).Into(out tip.Time)
            )
            .With(tip, new ClipPlayer(pop))
            .Hidden();
    }

    /// <summary>
    /// A price below one coin reads FREE, so a zero is not shown as a number.
    /// </summary>
    public void Show(EntryCost cost) => Coin.Text = cost.Coins < 1 ? "FREE" : Kit.Grouped(cost.Coins);

    protected override void OnEnable() =>
        Time.Run(() => StartVideoBonus.TimeLeft, () => EventListenerManager.Trigger(EGameEvet.StarGameAvEndTime));
}
