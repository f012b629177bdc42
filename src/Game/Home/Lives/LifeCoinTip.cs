namespace Veltrane.Game.Home;

/// <summary>A level's price for a player who is short of lives: those they have, and coins for the rest.</summary>
public sealed class LifeCoinTip : Component
{
    private Label life = null!;
    private Label coin = null!;

    /// <summary>Its part "Line" strikes the coins through, for the start panel to show during a discount.</summary>
    public static Node Build(TextLook? look = null)
    {
        var tip = new LifeCoinTip();
        return Kit.Row(
                8,
                Kit.Amount("Icons/Heart", style: look).Into(out tip.life),
                Kit.Value("+", look),
                Kit.Amount("Icons/Coin", style: look).Into(out tip.coin).AddChildren(Kit.StrikeThrough())
            )
            .Named(nameof(LifeCoinTip))
            .With(tip);
    }

    public void Init(int lives, int coins)
    {
        Node.Active = true;
        life.Text = $"{lives}";
        coin.Text = Kit.Grouped(coins);
    }
}
