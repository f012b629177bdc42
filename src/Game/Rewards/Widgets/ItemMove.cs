/*
 * Emits item pictures from a start point towards random points in a rectangle, in repeated waves.
 * Init sets the item and the flight time and starts the Loop routine; Loop calls Fly for each
 * picture of a wave, and Recycle takes the picture back when its tweens end. Pictures move between
 * _movingList and _recycleList, so finished ones are reused before new ones are built. Stopping or
 * disabling the lane recycles those in flight.
 */
namespace Veltrane.Game.Rewards;

/// <summary>A lane along which copies of an item's picture keep drifting and fading.</summary>
public sealed class ItemMove : Component
{
    private const float Tilt = 45;
    private const float FadesEarlyBy = 0.2f;

    private readonly List<Image> _movingList = [];
    private readonly Queue<Image> _recycleList = [];
    private Routine? _coroutine;
    private Node startPoint = null!,
        endPoint1 = null!,
        endPoint2 = null!;
    private float iconSize;
    private float timer;

    public int ItemId { get; private set; }

    public int EveryMoveCount { get; set; } = 1;

    /// <summary>A lane from its own origin to anywhere in the rectangle between two corners.</summary>
    public static Node Build(Vector2 corner1, Vector2 corner2, float iconSize = 36)
    {
        var lane = new ItemMove { iconSize = iconSize };
        return new Node(
            nameof(ItemMove),
            new Node("Start").Into(out lane.startPoint),
            new Node("End1").At(corner1.X, corner1.Y).Into(out lane.endPoint1),
            new Node("End2").At(corner2.X, corner2.Y).Into(out lane.endPoint2)
        ).With(lane);
    }

    /// <param name="itemId">0 stops the lane.</param>
    /// <param name="time">How long one flight lasts.</param>
    public void Init(int itemId, float time)
    {
        (ItemId, timer) = (itemId, time);
        // A running loop is left alone and reads the new item and time for its next pictures. On
        // an inactive node nothing starts, so Init must be called again once the node is active.
        if (itemId == 0)
            StopMove();
        else if (_coroutine == null && Node.ActiveInTree)
            _coroutine = StartRoutine(Loop());
    }

    public void StopMove()
    {
        StopRoutines();
        _coroutine = null;
        // Recycle removes from _movingList, so the loop walks a copy.
        _movingList.ToList().ForEach(Recycle);
    }

    protected override void OnDisable() => StopMove();

    private IEnumerable<Wait> Loop()
    {
        while (true)
        {
            for (var i = 0; i < EveryMoveCount; i++)
                Fly(_recycleList.TryDequeue(out var idle) ? idle : NewIcon());
            // Waves start every third of a flight: with a time of 3 s there is one each second,
            // and about three are in the air together.
            yield return Wait.Seconds(timer / 3);
        }
    }

    private Image NewIcon()
    {
        Node.AddChildren(Kit.Picture("Icons/Coin", iconSize).Into(out Image icon));
        icon.Node.Layer = Node.Layer;
        return icon;
    }

    private void Fly(Image icon)
    {
        var (node, from, to) = (icon.Node, endPoint1.LocalPosition, endPoint2.LocalPosition);
        // Each axis gets its own random share: corners (0, 0) and (100, 40) with shares 0.5 and
        // 0.25 give (50, 10). The zero keeps the depth of the first corner.
        var target = from + (to - from) * new Vector3(Rng.Value, Rng.Value, 0);
        _movingList.Add(icon);
        ItemIcon.Show(icon, ItemId);
        (node.Active, node.LocalPosition, node.LocalAngles) = (true, startPoint.LocalPosition, Vector3.Zero);
        icon.Color = Color.White.WithAlpha(0);
        // With a time of 3 s the picture fades in until 1 s, holds until 2 s and is gone at 2.8 s,
        // before the movement ends. Max stops the fade-out from getting a negative length when the
        // time is below 0.6 s.
        Tween
            .Sequence()
            .Then(node.MoveLocalTo(target, timer))
            .With(node.RotateLocalTo(new Vector3(0, 0, Rng.Value < 0.5f ? Tilt : -Tilt), timer))
            .With(icon.FadeTo(1, timer / 3))
            .At(timer * 2 / 3, icon.FadeTo(0, Math.Max(0, timer / 3 - FadesEarlyBy)))
            .For(node)
            .OnComplete(() => Recycle(icon));
    }

    private void Recycle(Image icon)
    {
        icon.Node.KillTweens();
        icon.Node.Active = false;
        // Queues a picture only if it was still listed as moving, so a second call cannot put it
        // in the queue twice.
        if (_movingList.Remove(icon))
            _recycleList.Enqueue(icon);
    }
}
