/*
 * Throw adds twelve coin pictures to a layer; each spills outward, streams to the target and then
 * destroys itself.
 */
namespace Veltrane.Game.Battle;

/// <summary>A handful of coins that spill from one place and stream to another. They are only for show.</summary>
internal static class CoinFlight
{
    /// <summary>
    /// The first coin starts without a wait and lands after 0.22 + 0.45 = 0.67 seconds; the last
    /// starts 0.385 seconds later.
    /// </summary>
    public const float FirstLandsAfter = SpillSeconds + StreamSeconds;

    private const float SpillSeconds = 0.22f,
        StreamSeconds = 0.45f;
    private const int Coins = 12;
    private const float GoldenAngle = 2.4f;

    public static void Throw(Node layer, Node from, Node to)
    {
        for (var i = 0; i < Coins; i++)
        {
            var coin = Kit.Picture("Icons/Coin", 50).Scaled(0);
            layer.AddChildren(coin);
            coin.SetLayerDeep(layer.Layer);
            coin.Position = from.Position;
            // Turning 2.4 radians per coin keeps neighbours apart, while the radius grows from 36
            // to 91.
            var spill = new Vector3(MathF.Cos(i * GoldenAngle), MathF.Sin(i * GoldenAngle), 0) * (36 + i * 5);
            Tween
                .Sequence()
                .Wait(i * 0.035f)
                .Then(coin.MoveLocalTo(coin.LocalPosition + spill, SpillSeconds))
                .With(coin.ScaleTo(1, SpillSeconds).Eased(Ease.OutBack))
                .Then(coin.MoveTo(to.Position, StreamSeconds).Eased(Ease.InCubic))
                .Then(coin.Destroy);
        }
    }
}
