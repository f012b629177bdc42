using System.Runtime.InteropServices;

namespace Veltrane.Engine.Drawing;

/// <summary>
/// Orders the scene of a tilted camera: by sort order, then by depth. Depth alone would draw a coin under the one that it
/// lies on whenever its centre is further back, so discs that overlap in the picture are also compared in pairs.
/// </summary>
internal sealed class DepthOrder
{
    private readonly List<Item> items = [];
    private readonly List<Visual> ordered = [];

    public List<Visual> BackToFront(TiltedCamera camera)
    {
        items.Clear();
        ordered.Clear();
        foreach (var entry in camera.Members)
        {
            if (entry.Owner is Visual visual)
                items.Add(new Item(visual, entry.TreeIndex, camera));
        }
        items.Sort(static (a, b) => a.Key.CompareTo(b.Key));
        for (var i = 0; i < items.Count; i++)
            Place(CollectionsMarshal.AsSpan(items), i, camera.Position);
        return ordered;
    }

    /// <summary>Lists an item after those that it hides. Where discs hide each other in a ring, one of them gives way.</summary>
    private void Place(Span<Item> all, int index, Vector3 eye)
    {
        ref var item = ref all[index];
        if (item.IsPlaced)
            return;
        item.IsPlaced = true;
        for (var i = 0; item.Reach > 0 && i < all.Length; i++)
        {
            ref var other = ref all[i];
            if (!other.IsPlaced && item.MayOverlap(other) && item.Slab.Hides(other.Slab, eye))
                Place(all, i, eye);
        }
        ordered.Add(item.Visual);
    }

    private struct Item
    {
        public readonly Visual Visual;
        public readonly (int Order, float Nearness, int TreeIndex) Key;
        public readonly Slab Slab;

        /// <summary>The radius of a disc in the picture; 0 for anything else.</summary>
        public readonly float Reach;
        public bool IsPlaced;

        private readonly Vector2 seenAt;

        public Item(Visual visual, int treeIndex, TiltedCamera camera)
        {
            var at = visual.Node.Position;
            Visual = visual;
            Key = ((visual as ISortable)?.SortOrder ?? 0, -MathF.Round(camera.DepthOf(at), 4), treeIndex);
            if (visual is not Disc disc)
                return;
            Slab = new Slab(at, disc.Axis, disc.Radius, disc.Thickness / 2);
            (seenAt, Reach) = (camera.Project(at), disc.Radius * camera.PixelsPerUnitAt(at));
        }

        public readonly bool MayOverlap(in Item other) =>
            other.Reach > 0
            && other.Key.Order == Key.Order
            && Vector2.DistanceSquared(seenAt, other.seenAt) < (Reach + other.Reach) * (Reach + other.Reach);
    }

    private readonly record struct Slab(Vector3 Center, Vector3 Axis, float Radius, float HalfThickness)
    {
        /// <summary>Whether this one is on the eye's side of the plane that parts the two best.</summary>
        public bool Hides(in Slab other, Vector3 eye)
        {
            var apart = Center - other.Center;
            var (best, widestGap) = (apart, float.NegativeInfinity);
            foreach (var tried in (ReadOnlySpan<Vector3>)[Axis, other.Axis, AlongFace(apart), other.AlongFace(apart)])
            {
                var across = Vector3.Normalize(Vector3.Dot(tried, apart) < 0 ? -tried : tried);
                var gap = Vector3.Dot(across, apart) - Reach(across) - other.Reach(across);
                if (gap > widestGap)
                    (best, widestGap) = (across, gap);
            }
            // Two that do not overlap as the eye sees them must not be given an order, or it would close false rings.
            var sight = Vector3.Normalize(eye - Center);
            var aside = Vector3.Normalize(apart - sight * Vector3.Dot(apart, sight));
            var isClear = Vector3.Dot(aside, apart) > Reach(aside) + other.Reach(aside);
            return !isClear && Vector3.Dot(best, sight) > 0;
        }

        private Vector3 AlongFace(Vector3 direction) => direction - Axis * Vector3.Dot(direction, Axis);

        private float Reach(Vector3 direction)
        {
            var along = MathF.Abs(Vector3.Dot(direction, Axis));
            return HalfThickness * along + Radius * MathF.Sqrt(MathF.Max(0, 1 - along * along));
        }
    }
}
