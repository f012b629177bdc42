/*
 * Throws a burst of pooled coins out of a point, gathers them, and flies them to a target. Init
 * picks the number of coins and requests them one after another; Spill scatters each and adds it
 * to a list when its fade ends. The coin that completes the list triggers Launch, which staggers
 * the flights and returns each coin to the pool on landing. The first landing announces the new
 * balance, and the last one leads to the caller's callback.
 */
namespace Veltrane.Game.Rewards;

/// <summary>A shower of coins that carries a gain, already credited, to a counter. Several may run at once.</summary>
public sealed class CoinRewardItem : Component
{
    private const string Coin = "RewardCoinAction";
    private const float SpawnGap = 0.01f;
    private const float LaunchGap = 0.025f;
    private const float FlightSeconds = 0.45f;
    private const float RestSeconds = 0.1f;
    private const float AfterLastSeconds = 0.5f;
    private const int LandingsPerPulse = 3;

    private static readonly Vector3 Source = new(-30, 40, 0);

    private Node itemNode = null!;

    public static Node Build()
    {
        var shower = new CoinRewardItem();
        return new Node(nameof(CoinRewardItem), new Node("Coins").Into(out shower.itemNode)).Floating().With(shower);
    }

    /// <summary>Throws coins from one world position to another, and calls back after the last has landed.</summary>
    public void Init(Vector3 itemPos, Vector3 transformPosition, int num, Action? _action)
    {
        // Keeps its own depth and takes just X and Y from the source.
        Node.Position = itemPos with { Z = Node.Position.Z };
        // The number of coins hints at the size of the gain and does not equal it: 2,000 gives 12
        // coins, 2,001 gives 30, and 10,001 gives 60.
        var icons = num switch
        {
            <= 2_000 => 12,
            <= 10_000 => 30,
            _ => 60,
        };
        List<Node> ready = [];
        for (var i = 0; i < icons; i++)
            Tween.Delay(i * SpawnGap, () => PoolManager.Instance.GetPrefab(Coin, itemNode, PrefabType.Item, Spill));

        void Spill(Node coin) =>
            Scatter(coin)
                .OnComplete(() =>
                {
                    ready.Add(coin);
                    // Launch needs the full list to sort it by distance, so it waits for the last
                    // coin, in whatever order the prefabs arrive.
                    if (ready.Count == icons)
                        Launch(ready, transformPosition.XY(), num, _action);
                });
    }

    /// <returns>The fade, at whose end the coin is ready to fly.</returns>
    private Tween Scatter(Node coin)
    {
        // Coins come from a pool and may carry the scale, place and alpha of an earlier flight, so
        // these are set before the tweens start.
        var group = coin.Require<CanvasGroup>();
        coin.SetLayerDeep(Node.Layer);
        (coin.LocalScale, coin.LocalPosition, group.Alpha) = (Vector3.Zero, Source, 0);
        coin.ScaleTo(1, 0.3f).After(SpawnGap);
        coin.MoveLocalTo(new Vector3(Rng.Range(-60, 60), Rng.Range(-60, 40), 0), 0.2f).After(SpawnGap);
        return group.FadeTo(1, 0.1f).After(SpawnGap);
    }

    private static void Launch(List<Node> coins, Vector2 end, int gain, Action? done)
    {
        // The farthest coin gets turn 0 and leaves first.
        foreach (var (turn, coin) in coins.OrderByDescending(coin => Vector2.Distance(coin.Position.XY(), end)).Index())
        {
            coin.MoveTo(end, FlightSeconds).Eased(Ease.InQuart).After(turn * LaunchGap);
            // Landing follows the flight by a short rest. With 12 coins the last has turn 11 and
            // lands at 11 * 0.025 + 0.45 + 0.1 = 0.825 s; the callback comes 0.5 s later.
            Tween.Delay(turn * LaunchGap + FlightSeconds + RestSeconds, () => Land(coin, turn));
        }

        void Land(Node coin, int turn)
        {
            if (turn == 0)
                Announce(gain);
            // Triggers on turns 0, 3, 6 and so on, so 12 coins give four pulses.
            if (turn % LandingsPerPulse == 0)
                EventListenerManager.Trigger(EGameEvet.PlayCoinAction, null);
            PoolManager.Instance.RetrunPrefab(coin);
            if (turn == coins.Count - 1)
                Tween.Delay(AfterLastSeconds, done);
        }
    }

    private static void Announce(int gain)
    {
        // The gain is already part of the balance, so the earlier value is found by subtraction: a
        // balance of 1,500 after a gain of 500 sends 1,000 and 1,500.
        var balance = PlayerItemManager.GetCoinCout();
        AudioManager.PlaySound("coins_fly");
        EventListenerManager.Trigger(EGameEvet.CoinReflash, balance - gain, new EventInt(balance));
    }

    [Template(Coin, PrefabType.Item)]
    private static Node BuildCoin() => Kit.Picture("Icons/Coin", 52).With(new CanvasGroup());
}
