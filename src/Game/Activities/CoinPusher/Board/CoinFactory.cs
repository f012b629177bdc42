/*
 * Places a tapped coin in world space without rotation, and a restored one by its saved local
 * position and angles.
 */
namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The pusher's spare coins.</summary>
public sealed class CoinFactory : BodyPool<CoinFactory>
{
    public Node spawnCoinByTap(Vector3 position) =>
        Spawn(coin => (coin.Position, coin.LocalAngles) = (position, Vector3.Zero));

    public Node spawnCoinByData(Vector3 position, Vector3 rotation) =>
        Spawn(coin => (coin.LocalPosition, coin.LocalAngles) = (position, rotation));
}
