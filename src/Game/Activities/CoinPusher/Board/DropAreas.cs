namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>A coin that has left the board.</summary>
/// <param name="id">Its name.</param>
/// <param name="pos">Where in the world it was then.</param>
public sealed record PushCoinDropAreaData(string id, DropAreaType type, Vector3 pos);

public enum DropAreaType
{
    Die = 0,
    Catcher = 1,
    Slot = 2,
}

/// <summary>Marks a coin, so that it counts in only the first area that it falls through.</summary>
public sealed class PushCoin : Component
{
    public bool HasLeft { get; set; }
}

/// <summary>A way off the board. It reports each coin on the bus, and returns it to the pool.</summary>
public abstract class DropArea(DropAreaType type, float secondsInSight) : Component, ITriggerHandler
{
    public void OnTriggerEnter(RigidBody body)
    {
        if (body.Get<PushCoin>() is not { HasLeft: false } coin)
            return;
        coin.HasLeft = true;
        Receive(coin.Node);
        var report = new PushCoinDropAreaData(coin.Node.Name, type, coin.Node.Position);
        EventListenerManager.Trigger(EGameEvet.EnterDropArea, report);
        CoinFactory.Instance.EnterFreePool(coin.Node, secondsInSight);
    }

    protected abstract void Receive(Node coin);
}

/// <summary>A gutter at the side.</summary>
public sealed class DieArea() : DropArea(DropAreaType.Die, secondsInSight: 0.5f)
{
    protected override void Receive(Node coin) => coin.Require<Disc>().SortOrder = PushCoinGame.GutterOrder;
}

/// <summary>The tray at the front.</summary>
public sealed class CatcherArea(Node EFF_Roulette_ZhaXingXing) : DropArea(DropAreaType.Catcher, secondsInSight: 0)
{
    protected override void OnEnable() => EFF_Roulette_ZhaXingXing.Active = false;

    protected override void Receive(Node coin)
    {
        EFF_Roulette_ZhaXingXing.Position = coin.Position;
        EFF_Roulette_ZhaXingXing.Replay();
    }
}

/// <summary>The inside of the bucket.</summary>
public sealed class SlotArea(Node EFF_Roulette_ZhaXingXing, Node EFF_Roulette_ShuGuang)
    : DropArea(DropAreaType.Slot, secondsInSight: 0.5f)
{
    protected override void OnEnable() => EFF_Roulette_ZhaXingXing.Active = EFF_Roulette_ShuGuang.Active = false;

    protected override void Receive(Node coin)
    {
        coin.Require<Disc>().SortOrder = PushCoinGame.InBucketOrder;
        foreach (var effect in (Node[])[EFF_Roulette_ZhaXingXing, EFF_Roulette_ShuGuang])
        {
            effect.Position = effect.Position with { X = Node.Position.X };
            effect.Replay();
        }
    }
}
