using Veltrane.Game.Shop;

namespace Veltrane.Game.Home;

/// <summary>Lets the newest of the collected map props drift out of the timed-coin widget.</summary>
public sealed class ItemMoveManager : Component
{
    private const int MostLanes = 10;
    private const float FirstPace = 1.8f,
        PaceStep = 0.1f;

    private readonly List<ItemMove> ItemMoves = [];

    public void Init(List<int> props)
    {
        foreach (var (index, id) in Enumerable.Reverse(props).Take(MostLanes).Index())
        {
            if (index == ItemMoves.Count)
            {
                Node.AddChildren(ItemMove.Build(new(-80, 60), new(80, 130), 34).Into(out ItemMove lane));
                lane.Node.SetLayerDeep(Node.Layer);
                ItemMoves.Add(lane);
            }
            ItemMoves[index].Init(id, FirstPace + PaceStep * index);
        }
    }
}
