namespace Veltrane.Game.Home;

/// <summary>Lets the newest of the collected map props drift out of the timed-coin widget.</summary>
public sealed class ItemMoveManager : Component
{
    private const float FirstPace = 1.8f,
        PaceStep = 0.1f;

    private const float PropSize = 52;

    /// <summary>How far the lanes fan out, which is a little above the lid, and their directions.</summary>
    private static readonly Vector2 Reach = new(130, 66);
    private static readonly float[] Lanes = [90, 40, 140];

    private readonly List<ItemMove> ItemMoves = [];

    public void Init(List<int> props)
    {
        foreach (var (index, id) in Enumerable.Reverse(props).Take(Lanes.Length).Index())
        {
            if (index == ItemMoves.Count)
            {
                var end = Geometry.Direction(Lanes[index]) * Reach;
                var sway = new Vector2(10);
                Node.AddChildren(ItemMove.Build(end - sway, end + sway, PropSize).Into(out ItemMove lane));
                lane.Node.SetLayerDeep(Node.Layer);
                ItemMoves.Add(lane);
            }
            ItemMoves[index].Init(id, FirstPace + PaceStep * index);
        }
    }
}
