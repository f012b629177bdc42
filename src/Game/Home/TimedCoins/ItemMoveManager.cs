using Veltrane.Game.Shop;

namespace Veltrane.Game.Home;

/// <summary>Lets the newest of the collected map props drift out of the timed-coin widget.</summary>
public sealed class ItemMoveManager : Component
{
    private const int MostLanes = 10;
    private const float FirstPace = 1.8f,
        PaceStep = 0.1f;

    /// <summary>How far the lanes fan out, and from one to the next in the order in which props come.</summary>
    private static readonly Vector2 Reach = new(210, 190);
    private const float FirstLane = 25,
        LaneStep = 14;

    private readonly List<ItemMove> ItemMoves = [];

    public void Init(List<int> props)
    {
        foreach (var (index, id) in Enumerable.Reverse(props).Take(MostLanes).Index())
        {
            if (index == ItemMoves.Count)
            {
                // Neighbours in time go apart, so that the props don't pile up.
                var end = Geometry.Direction(FirstLane + LaneStep * (index * 7 % MostLanes)) * Reach;
                var sway = new Vector2(10);
                Node.AddChildren(ItemMove.Build(end - sway, end + sway, 40).Into(out ItemMove lane));
                lane.Node.SetLayerDeep(Node.Layer);
                ItemMoves.Add(lane);
            }
            ItemMoves[index].Init(id, FirstPace + PaceStep * index);
        }
    }
}
