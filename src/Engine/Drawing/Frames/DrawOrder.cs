/*
 * Flattens the node tree into cameras and visuals ordered from back to front. Refresh walks the
 * tree if its version changed, sorts the cameras, fits the root canvases, then sorts the entries
 * and lists their visuals. The walk hands each node's scope down to its children and files entries
 * at the top level, in a sort group or in a tilted camera. The static lists are shared and
 * refilled in place, so they hold good only until the next refresh.
 */
namespace Veltrane.Engine.Drawing;

/// <summary>
/// The live cameras and visuals from back to front, for drawing and for finding what is under the pointer. The tree is
/// walked only when its structure has changed, and sorted only when something is out of order.
/// </summary>
public static class DrawOrder
{
    internal static readonly List<Camera> Cameras = [];
    internal static readonly List<Visual> Visuals = [];
    private static readonly List<Canvas> RootCanvases = [];
    private static readonly List<DrawEntry> TopLevel = [];
    private static readonly List<DrawEntry> Met = [];
    private static int knownVersion = -1;
    private static int treeIndex;

    /// <summary>The front-most graphic that takes the pointer at a screen point.</summary>
    public static Graphic? GraphicAt(Vector2 screenPoint)
    {
        Refresh();
        // Cameras come first: a graphic seen by the front camera beats one seen only by a camera
        // behind it, whatever their sort orders.
        for (var c = Cameras.Count - 1; c >= 0; c--)
        for (var v = Visuals.Count - 1; v >= 0; v--)
        {
            if (
                Visuals[v] is Graphic graphic
                && graphic.Entry.IsSeenBy(Cameras[c])
                && graphic.TakesPointer(screenPoint, Cameras[c])
            )
                return graphic;
        }
        return null;
    }

    /// <summary>The camera that shows a node: its canvas's, or else the front-most one that sees its layer.</summary>
    public static Camera? CameraOf(Node node)
    {
        if (node.GetInParents<Canvas>()?.Root.Camera is { } own)
            return own;
        // Leaves Visuals as it was, since only the cameras matter here.
        RefreshStructure();
        SortCameras();
        for (var i = Cameras.Count - 1; i >= 0; i--)
        {
            if (Cameras[i].Sees(node.Layer))
                return Cameras[i];
        }
        return null;
    }

    internal static void Refresh()
    {
        RefreshStructure();
        SortCameras();
        // Comes before sorting, because the sort keys read the Z position of each root canvas's
        // node.
        foreach (var canvas in RootCanvases)
            canvas.FitToCamera();
        Visuals.Clear();
        SortAndList(TopLevel);
    }

    private static void RefreshStructure()
    {
        if (knownVersion == World.StructureVersion)
            return;
        (knownVersion, treeIndex) = (World.StructureVersion, 0);
        Cameras.Clear();
        RootCanvases.Clear();
        TopLevel.Clear();
        ForgetSurroundings();
        foreach (var root in World.RootList)
            Visit(root, default, TopLevel);
    }

    /// <summary>Else a part that waits in a pool would keep the whole panel alive in which it last lay.</summary>
    private static void ForgetSurroundings()
    {
        foreach (var entry in Met)
            entry.Scope = default;
        Met.Clear();
    }

    private static void Visit(Node node, DrawScope scope, List<DrawEntry> siblings)
    {
        // A disabled canvas hides its whole subtree, while other disabled components merely pass
        // nothing on.
        if (!node.ActiveInTree || node.Get<Canvas>() is { Enabled: false })
            return;
        var components = node.Components;
        // A pass of its own before visuals are enlisted, so that a visual gets its node's canvas,
        // group and mask even when it precedes them among the components. The scope is a copy, so
        // changes reach children but not siblings.
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i].Enabled)
                Inherit(components[i], ref scope);
        }
        if (node.Get<TiltedCamera>() is { } tilted)
        {
            // These entries stay out of TopLevel, and so out of Visuals.
            siblings = tilted.Members;
            siblings.Clear();
        }
        else if (node.Get<SortGroup>() is { Enabled: true } group)
        {
            // The group itself is placed by the surrounding scope. Its members then lose the
            // sorting canvas, so their orders count only among themselves: a member of order 100
            // in a group of order 5 still lies where the group does.
            Enlist(group.Entry, scope, siblings);
            siblings = group.Members;
            siblings.Clear();
            scope.SortingCanvas = null;
        }
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Visual { Enabled: true } visual)
                Enlist(visual.Entry, scope, siblings);
        }
        for (var i = 0; i < node.Children.Count; i++)
            Visit(node.Children[i], scope, siblings);
    }

    private static void Inherit(Component component, ref DrawScope scope)
    {
        switch (component)
        {
            case Camera camera:
                Cameras.Add(camera);
                break;
            case Canvas canvas when scope.RootCanvas == null:
                scope.RootCanvas = scope.SortingCanvas = canvas;
                RootCanvases.Add(canvas);
                break;
            // With canvases A, B and C nested in that order, A is the root and B the panel for
            // everything in C; C takes over sorting only if it asks to.
            case Canvas canvas:
                scope.Panel ??= canvas;
                if (canvas.OwnSorting)
                    scope.SortingCanvas = canvas;
                break;
            // Groups, like masks below, form a chain from the innermost outwards, relinked on each
            // walk.
            case AlphaGroup group:
                (group.Outer, scope.Group) = (scope.Group, group);
                break;
            case ClipMask mask:
                (mask.Outer, scope.Clip) = (scope.Clip, mask);
                break;
        }
    }

    /// <summary>
    /// The rising index is the last tie-breaker in DrawEntry.Compare, so entries of equal layer,
    /// order and distance keep tree order although List.Sort is not stable.
    /// </summary>
    private static void Enlist(DrawEntry entry, DrawScope scope, List<DrawEntry> siblings)
    {
        (entry.Scope, entry.TreeIndex) = (scope, treeIndex++);
        siblings.Add(entry);
        Met.Add(entry);
    }

    private static void SortAndList(List<DrawEntry> entries)
    {
        var sorted = true;
        for (var i = 0; i < entries.Count; i++)
        {
            // Keys are renewed on each call, since orders and positions may change without a new
            // structure version. The comparison needs only this entry and the one before, both
            // renewed by now.
            entries[i].RefreshKey();
            sorted = sorted && (i == 0 || DrawEntry.Compare(entries[i - 1], entries[i]) < 0);
        }
        if (!sorted)
            entries.Sort(DrawEntry.Compare);

        foreach (var entry in entries)
        {
            // A group's members take its place in the list as one unbroken run. The cast holds
            // because Visit enlists only sort groups and visuals.
            if (entry.Owner is SortGroup group)
                SortAndList(group.Members);
            else
                Visuals.Add((Visual)entry.Owner);
        }
    }

    /// <summary>An insertion sort, which keeps cameras of equal depth in tree order.</summary>
    private static void SortCameras()
    {
        // Depths 0, 5, 0 become 0, 0, 5: the last camera passes the 5 and stops at its equal.
        for (var i = 1; i < Cameras.Count; i++)
        for (var j = i; j > 0 && Cameras[j - 1].Depth > Cameras[j].Depth; j--)
            (Cameras[j - 1], Cameras[j]) = (Cameras[j], Cameras[j - 1]);
    }
}
