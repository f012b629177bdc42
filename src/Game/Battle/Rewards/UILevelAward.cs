namespace Veltrane.Game.Battle.Rewards;

/// <summary>Flies the coins of an award level's card, which are credited already, to the HUD's counter.</summary>
// Pending: rewards (the shared CoinRewardItem in place of this flight, and the coin button's pulse)
public sealed class UILevelAward : UiWindow
{
    private const int MostCoins = 12;
    private const int CoinsPerStep = 2;
    private const float CoinSize = 46;
    private const float Scatter = 0.8f;
    private const float FlightTime = 0.8f;

    /// <summary>Where the coins set off.</summary>
    public Node CoinRewardItem => Node.Child(nameof(CoinRewardItem));

    public override bool IsAutoOpenPanel() => false;

    /// <param name="param">The start, the end and the streak's length.</param>
    public override void OpenWindow(object?[] param)
    {
        if (param is not [Vector3 start, Vector3 end, int combo])
            throw new ArgumentException("A start, an end and a streak are needed.", nameof(param));

        CoinRewardItem.Position = start with { Z = Node.Position.Z };
        var flights = Tween.Sequence();
        foreach (var (i, coin) in Node.Child("Coins").Children.Index())
        {
            coin.Active = i <= combo * CoinsPerStep;
            if (coin.Active)
                flights.With(Fly(coin, start.XY(), end.XY(), wait: 0.3f + i * 0.05f));
        }
        flights.OnComplete(Close);
    }

    public void Close()
    {
        AudioManager.PlaySound("uiCoinGet");

        // A change of nothing makes the counters catch up with the balance.
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 0);
        UIManager.Instance.RemoveUI(Node, true);
    }

    private Tween Fly(Node coin, Vector2 start, Vector2 end, float wait)
    {
        (coin.Position, coin.LocalScale) = (start.WithZ(Node.Position.Z), Vector3.Zero);
        return Tween
            .Sequence()
            .Then(coin.MoveTo(start + Rng.InsideUnitCircle() * Scatter, 0.25f))
            .With(coin.ScaleTo(1, 0.25f).Eased(Ease.OutBack))
            .Wait(wait)
            .Then(coin.MoveTo(end, FlightTime).Eased(Ease.InCubic))
            .Then(coin.ScaleTo(0, 0.1f));
    }

    // Entered as a cell, since the pool hands out any other panel only once and quick merges overlap.
    [Template(nameof(UILevelAward), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        Kit.Panel<UILevelAward>(
            _ =>
                [
                    new Node(
                        "Coins",
                        [.. Enumerable.Range(0, MostCoins).Select(_ => Kit.Picture("Icons/Coin", CoinSize))]
                    ),
                    new Node(nameof(CoinRewardItem)),
                ],
            PanelMotion.None
        );
}
