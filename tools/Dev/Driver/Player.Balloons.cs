using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Balloons;

namespace Veltrane.Dev.Driver;

// The balloon booth.
public sealed partial class Player
{
    public static BalloonSky Sky => World.Find<BalloonSky>()!;

    public UIBalloonPanel OpenBalloons(int cards)
    {
        EnterActivity<BalloonActivitySystem>(EGameActivityId.Balloon, cards);
        var booth = WaitFor<UIBalloonPanel>();
        WaitUntil(() => RankingController.RankData[ERankingType.Balloon].HasRows());
        Wait(0.5f);
        return booth;
    }

    /// <summary>Empties the sky but for so many still balloons, one behind the other on a line from the hand.</summary>
    /// <param name="towards">The way from the hand to the first of them.</param>
    /// <returns>The first one's place in the world.</returns>
    public static Vector3 LineUpBalloons(int count, Vector2 towards)
    {
        Sky.SpawnRate = float.MaxValue;
        var balloons = Sky.Balloons.ToList();
        balloons.ForEach(balloon => balloon.Release());
        var hand = Sky.Node.ToLocal(World.Find<CardStack>()!.Node.Position).XY();
        foreach (var (index, balloon) in balloons.Take(count).Index())
            balloon.Init(new(hand + towards * (1 + index * 0.6f), float.MaxValue, size: 0.7f, "Blue", speed: 0));
        return Sky.Node.ToWorld((hand + towards).WithZ());
    }

    public void ThrowCardAt(Vector3 world) => TapAt(UIManager.CameraUI.WorldToScreen(world).XY());
}
