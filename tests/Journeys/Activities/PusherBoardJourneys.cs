/*
 * Drops hundreds of coins onto the pusher board and judges the physics by its outcome: where coins
 * leave, how deep they sink and whether they come to rest. The controller is run without its
 * panel, so the journey sets gravity itself and removes each coin that reports leaving. Each coin
 * therefore sits either in the exit list or on the board, which makes the final count possible.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CoinPusher;
using static Veltrane.Game.Activities.CoinPusher.PushCoinGame;

namespace Veltrane.Tests.Journeys.Activities;

/// <summary>The board alone, without the panel that would pause it for spins.</summary>
public sealed class PusherBoardJourneys
{
    private const int Drops = 450;
    /// <summary>
    /// The most that a resting coin may move within two seconds.
    /// </summary>
    private const float HalfPixel = 0.0003f;
    private const int StepsBetweenDrops = 12;

    [Journey]
    public void Most_coins_come_out_at_the_front_and_none_sinks_jitters_or_escapes(Player player)
    {
        player.StartActivity<PushCoinActivitySystem>(EGameActivityId.PushCoin, tokens: Drops);
        var (ctrl, exits, lowest) = (new PushCoinGameCtrl(), new List<PushCoinDropAreaData>(), 1f);
        // Registered before the board exists, so that no exit is missed.
        EventListenerManager.Register(EGameEvet.EnterDropArea, Leave);
        Dynamics.Gravity = Gravity;
        ctrl.EnterGame(new Node().Spawn(), _ => { });
        player.WaitUntil(() => ctrl.Game != null);
        var game = ctrl.Game!;

        for (var drop = 0; drop < Drops; drop++)
        {
            // Projecting a random drop point to the screen and back gives the ray a finger there
            // would produce, so the normal press is exercised.
            game.Press(game.camera.RayThrough(game.camera.Project(DropPoint(Rng.Range(-1f, 1f)))));
            player.Step(StepsBetweenDrops);
            // Appending the previous minimum carries it through the loop and keeps Min from
            // failing when no coin is over the bed.
            lowest = game.Coins.Select(coin => coin.Position).Where(IsOverBed).Select(at => at.Y).Append(lowest).Min();
        }
        player.Wait(20);
        // The pusher would keep the coins moving, so it is stopped and the pile given time to
        // settle before rest is measured.
        game.Node.GetInChildren<Pusher>()!.Pause(true);
        player.Wait(5);
        var resting = game.Coins.Select(coin => coin.Position).ToList();
        player.Wait(2);

        var share = exits.Count(exit => exit.type != DropAreaType.Die) / (float)exits.Count;
        Assert.InRange(share, 0.7f, 0.9f);
        // The board begins with 54 coins of its own, and none may vanish or be counted twice.
        Assert.Equal(Drops + 54, exits.Count + game.Coins.Count);
        Assert.DoesNotContain(exits, exit => exit.pos.Z < WallsEnd || exit.pos.Y < 0.1f || IsOverBed(exit.pos));
        Assert.InRange(lowest, BedTop + CoinThickness / 6, 1);
        // The coins are paired by their order in the list, which holds as long as none leaves
        // during the two seconds.
        Assert.InRange(
            resting.Zip(game.Coins, (was, coin) => Vector3.Distance(was, coin.Position)).Max(),
            0,
            HalfPixel
        );

        void Leave(object? sender, EventArgs? args)
        {
            exits.Add((PushCoinDropAreaData)sender!);
            ctrl.Game!.RemoveCoinById(exits[^1].id);
        }
    }

    /// <summary>
    /// The edges are drawn in by a coin's radius, so a coin that hangs over the side or the front
    /// does not count as lying on the bed.
    /// </summary>
    private static bool IsOverBed(Vector3 at) =>
        Math.Abs(at.X) < HalfWidth - CoinRadius && at.Z < FrontEdge - CoinRadius;
}
