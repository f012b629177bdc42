/*
 * Flies a ladder marker from a removed card to the counter and back again on an undo. SendMarker
 * and ReturnMarker share _origns, which ties each card to its marker, and both go through Launch,
 * which stops old tweens and resets the marker before a new flight. ReturnMarkers gives them all
 * back to the pool and empties the table.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

// The ladders that fly from a board's lowest cards to the counter.
public sealed partial class SceneMoveUpBoardController
{
    private const string Marker = "EFF_UI_MoveUpBoard";
    private const string Resting = "EFF_UI_MoveUpBoard_01";
    private const string Flying = "EFF_UI_MoveUpBoard_02";
    private const float MarkerSpeed = 5;
    private const float LongestFlight = 0.7f;
    private const float SwellTime = 0.2f;
    private const float ScaleInCounter = 0.58f;
    private const float CountingTime = 0.7f;

    /// <summary>
    /// An entry outlives the flight, with its marker only inactive, so that an undo and a later
    /// send use the same node.
    /// </summary>
    private readonly Dictionary<CardGameElementBase, Node> _origns = [];

    /// <summary>Answers how long it takes until the counter has counted the card.</summary>
    private float SendMarker(CardGameElementBase card, int left)
    {
        var (from, to) = (card.Node.Position.XY().WithZ(), CounterPoint);
        var seconds = FlightTime(from, to);
        if (_origns.TryGetValue(card, out var known))
            Send(known);
        else
            GetPrefab(Marker, Node, PrefabType.Item, Send);
        // A wait, a swell, the flight and the counting: a counter 2 units away means 0.2 + 0.2 +
        // 0.4 + 0.7 = 1.5.
        return 2 * SwellTime + seconds + CountingTime;

        void Send(Node marker)
        {
            Launch(_origns[card] = marker, from, scale: 1);
            Tween
                .Sequence()
                .Wait(SwellTime)
                .Then(marker.ScaleTo(1.2f, SwellTime))
                .Then(marker.MoveTo(to, seconds).Eased(Ease.InOutCubic))
                .With(marker.ScaleTo(ScaleInCounter, seconds))
                .Then(() => UIScenePropsMoveUpBoard?.PlayEff(left))
                .Then(() => marker.Active = false)
                .For(marker);
        }
    }

    private void ReturnMarker(object? sender, EventArgs? args)
    {
        if (sender is not CardTemplate card || !_origns.TryGetValue(card, out var marker))
            return;
        UIScenePropsMoveUpBoard?.RefreshUI();
        Launch(marker, CounterPoint, ScaleInCounter);
        var seconds = FlightTime(CounterPoint, card.StagePos);
        marker.ScaleTo(1, seconds);
        marker.MoveTo(card.StagePos.XY(), seconds).OnComplete(Settle);

        void Settle()
        {
            // Only on arrival does the marker join the card and take its layer; Launch had put it
            // on the UI layer.
            marker.SetParent(card.EffectRoot, keepWorld: false);
            marker.ResetLocal();
            marker.SetLayerDeep(card.Node.Layer);
            marker.Require<ClipPlayer>().Play(Resting);
            card.SortOrder.RefershSortOrder();
        }
    }

    private void ReturnMarkers()
    {
        foreach (var marker in _origns.Values)
        {
            // Tweens go first, or they could still move the node after the pool has it back.
            marker.KillTweens();
            PoolManager.Instance.RetrunPrefab(marker);
        }
        _origns.Clear();
    }

    /// <summary>
    /// The cap is reached at 3.5 units; anything farther flies faster instead of longer.
    /// </summary>
    private static float FlightTime(Vector3 from, Vector3 to) =>
        Math.Min(Vector2.Distance(from.XY(), to.XY()) / MarkerSpeed, LongestFlight);

    private static void Launch(Node marker, Vector3 from, float scale)
    {
        marker.KillTweens();
        marker.SetParent(BirthManager.OriginalObj);
        // Comes before position and scale are set, since it would overwrite them.
        marker.ResetLocal();
        (marker.Active, marker.Position, marker.LocalScale) = (true, from, new(scale));
        marker.SetLayerDeep((int)GameLayerType.UI);
        marker.Require<SetRenderSortOrder>().SetSortOrder(SortOrderDefine.UIAnimationSortOderIndex);
        marker.Require<ClipPlayer>().Play(Flying);
    }

    [Template(Marker, PrefabType.Item)]
    private static Node BuildMarker() =>
        new Node("", Piece("Orgin", "Props/Ladder", 0, 0, 5)).With(
            new ClipPlayer(
                new Clip(Resting, 0.2f).PopOut("Orgin"),
                new Clip(Flying, 0.5f, loop: true).Sway("Orgin", -10, 10).Scale("Orgin", (0, 1))
            )
        );
}
