/*
 * Starts tweens that read and write one property of a node through a pair of closures. Plain moves
 * and scalings give Tween.To a target value, while turns, jumps and paths give Tween.Prepared a
 * function that reads the starting value when it is run and returns or builds the motion from
 * there. The node is handed to each tween, and KillTweens passes that same node to Tween.KillAll.
 */
namespace Veltrane.Engine.Tweens;

/// <summary>Which way a rotation tween gets to its angles.</summary>
public enum Turning
{
    /// <summary>
    /// Each axis takes its own shorter way, as worked out by Geometry.ShortestTurn.
    /// </summary>
    Shortest,

    /// <summary>Through every degree between the two values, also past 360.</summary>
    Full,
}

/// <summary>Tweens of a node's place, size and turn. Positions are in the world unless the name says otherwise.</summary>
public static class NodeTweens
{
    extension(Node node)
    {
        public void KillTweens(bool complete = false) => Tween.KillAll(node, complete);

        // Writes all three coordinates at each update, so it overrides a MoveXTo or MoveYTo
        // running on the same node.
        public Tween MoveTo(Vector3 to, float duration) =>
            Tween.To(() => node.Position, value => node.Position = value, to, duration, node);

        /// <summary>Moves in the screen plane and leaves the depth alone.</summary>
        public Tween MoveTo(Vector2 to, float duration) =>
            Tween.To(
                () => node.Position.XY(),
                value => node.Position = value.WithZ(node.Position.Z),
                to,
                duration,
                node
            );

        // The setter reads the position anew and replaces X alone, so this can run beside MoveYTo
        // without either undoing the other.
        public Tween MoveXTo(float to, float duration) =>
            Tween.To(() => node.Position.X, x => node.Position = node.Position with { X = x }, to, duration, node);

        public Tween MoveYTo(float to, float duration) =>
            Tween.To(() => node.Position.Y, y => node.Position = node.Position with { Y = y }, to, duration, node);

        public Tween MoveLocalTo(Vector3 to, float duration) =>
            Tween.To(() => node.LocalPosition, value => node.LocalPosition = value, to, duration, node);

        // As with MoveXTo, the other two coordinates are read at each update and kept, here in the
        // local position.
        public Tween MoveLocalXTo(float to, float duration) =>
            Tween.To(
                () => node.LocalPosition.X,
                x => node.LocalPosition = node.LocalPosition with { X = x },
                to,
                duration,
                node
            );

        public Tween MoveLocalYTo(float to, float duration) =>
            Tween.To(
                () => node.LocalPosition.Y,
                y => node.LocalPosition = node.LocalPosition with { Y = y },
                to,
                duration,
                node
            );

        public Tween MoveAnchoredTo(Vector2 to, float duration) =>
            Tween.To(() => node.AnchoredPosition, value => node.AnchoredPosition = value, to, duration, node);

        // Sets all axes to the same value and does not keep their proportions: a scale of (1, 2,
        // 1) sent to 3 ends as (3, 3, 3).
        public Tween ScaleTo(float to, float duration) => node.ScaleTo(new Vector3(to), duration);

        public Tween ScaleTo(Vector3 to, float duration) =>
            Tween.To(() => node.LocalScale, value => node.LocalScale = value, to, duration, node);

        // The turn is worked out from the angles the node has when the tween is prepared, not from
        // those at the time of this call.
        public Tween RotateTo(Vector3 angles, float duration, Turning turning = Turning.Shortest) =>
            Turn(
                node,
                () => node.Angles,
                value => node.Angles = value,
                duration,
                from => TurnBetween(from, angles, turning)
            );

        public Tween RotateLocalTo(Vector3 angles, float duration, Turning turning = Turning.Shortest) =>
            Turn(
                node,
                () => node.LocalAngles,
                value => node.LocalAngles = value,
                duration,
                from => TurnBetween(from, angles, turning)
            );

        /// <summary>Adds to the local angles, through every degree.</summary>
        public Tween RotateBy(Vector3 turn, float duration) =>
            Turn(node, () => node.LocalAngles, value => node.LocalAngles = value, duration, _ => turn);

        /// <summary>Moves to a point in a number of hops, each <paramref name="height"/> high.</summary>
        public Tween JumpTo(Vector3 to, float height, int jumps, float duration) =>
            Jump(node, () => node.Position, value => node.Position = value, to, height, jumps, duration);

        public Tween JumpLocalTo(Vector3 to, float height, int jumps, float duration) =>
            Jump(node, () => node.LocalPosition, value => node.LocalPosition = value, to, height, jumps, duration);

        /// <summary>Moves at an even pace from where the node is through the waypoints.</summary>
        /// <param name="onWaypoint">Told the index of each waypoint as it is reached.</param>
        public Tween MoveAlong(
            IReadOnlyList<Vector3> waypoints,
            float duration,
            PathShape shape = PathShape.CatmullRom,
            Action<int>? onWaypoint = null
        ) =>
            Tween.Prepared(
                duration,
                node,
                () => new Route(node.Position, waypoints, shape).Follow(value => node.Position = value, onWaypoint)
            );

        // The route starts at the local position and is written back to it, so the waypoints must
        // be given in local coordinates too.
        public Tween MoveLocalAlong(
            IReadOnlyList<Vector3> waypoints,
            float duration,
            PathShape shape = PathShape.CatmullRom,
            Action<int>? onWaypoint = null
        ) =>
            Tween.Prepared(
                duration,
                node,
                () =>
                    new Route(node.LocalPosition, waypoints, shape).Follow(
                        value => node.LocalPosition = value,
                        onWaypoint
                    )
            );
    }

    /// <summary>
    /// Returns the change to add to the starting angles, not the final angles. With Full, going
    /// from 350 to 10 is a turn of -340, and from 10 to 370 a whole turn of 360.
    /// </summary>
    private static Vector3 TurnBetween(Vector3 from, Vector3 to, Turning turning) =>
        turning == Turning.Full
            ? to - from
            : new(
                Geometry.ShortestTurn(from.X, to.X),
                Geometry.ShortestTurn(from.Y, to.Y),
                Geometry.ShortestTurn(from.Z, to.Z)
            );

    /// <summary>
    /// Shared by the rotation tweens, which differ in the angles they drive and in how turnFrom
    /// gets the turn; RotateBy ignores the start and returns a fixed one.
    /// </summary>
    private static Tween Turn(
        Node node,
        Func<Vector3> get,
        Action<Vector3> set,
        float duration,
        Func<Vector3, Vector3> turnFrom
    ) =>
        Tween.Prepared(
            duration,
            node,
            () =>
            {
                var from = get();
                var turn = turnFrom(from);
                // Each update is computed from the captured start and never from the node's
                // current angles, so nothing adds up from one update to the next, and it does not
                // matter in what range the getter reports angles later. From 350 with a turn of
                // 20, halfway is 360.
                return t => set(from + turn * t);
            }
        );

    /// <summary>
    /// Adds an arc along Y to a straight line between start and target. The linear ease gives all
    /// hops the same length in time; the default OutQuad would rush the first ones and stretch the
    /// last.
    /// </summary>
    private static Tween Jump(
        Node node,
        Func<Vector3> get,
        Action<Vector3> set,
        Vector3 to,
        float height,
        int jumps,
        float duration
    ) =>
        Tween
            .Prepared(
                duration,
                node,
                () =>
                {
                    var from = get();
                    return t =>
                    {
                        // The fraction of the current hop, from 0 to just under 1; a jump count
                        // below 1 is taken as 1. The arc 4 * hop * (1 - hop) is 0 at take-off and
                        // 1 in the middle. With 2 jumps of height 3, t = 0.25 gives hop 0.5 and a
                        // lift of 3, while t = 0.5 and t = 1 give hop 0, so the node lands on the
                        // line and finally on the target.
                        var hop = t * Math.Max(jumps, 1) % 1;
                        set(Vector3.Lerp(from, to, t) + Vector3.UnitY * (4 * height * hop * (1 - hop)));
                    };
                }
            )
            .Eased(Ease.Linear);
}
