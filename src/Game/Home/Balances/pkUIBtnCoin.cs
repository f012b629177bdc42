namespace Veltrane.Game.Home.Balances;

/// <summary>The coin balance.</summary>
// Pending: home (the button, its counting and the arrival of coins)
public sealed class pkUIBtnCoin : Component
{
    private Label Txt_ShowCoinCount = null!;

    public Node CoinIcon => Node.Child("Icon");

    public static Node Build()
    {
        var coins = new pkUIBtnCoin();
        return Kit.Pill("Icons/Coin").Into(out coins.Txt_ShowCoinCount).With(coins);
    }

    protected override void OnUpdate() =>
        Txt_ShowCoinCount.Text = Kit.Grouped(PlayerItemManager.GetCoinCout() - BoosterPurchases.Total);
}
