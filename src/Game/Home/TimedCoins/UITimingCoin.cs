namespace Veltrane.Game.Home.TimedCoins;

/// <summary>The widget on the home screen that fills with coins over time.</summary>
// Pending: timed coins
public sealed class UITimingCoin : Component
{
    public static Node Build() => new Node(nameof(UITimingCoin)).With(new UITimingCoin());

    public void Yincang() { }

    public void RefreshUI() { }
}
