namespace Veltrane.Engine.Scenes;

/// <summary>
/// An object of the scene: a name, a place, children and components. A new node is detached and its components
/// sleep, so a template can finish building before anything runs; they wake when it is spawned or put under a node
/// that is in the world.
/// </summary>
public sealed partial class Node : SceneObject
{
    private readonly List<Node> children = [];
    private bool active = true;
    private bool inWorld;

    public Node(string name = "", params IEnumerable<Node> children)
    {
        Name = name;
        foreach (var child in children)
            child.SetParent(this, keepWorld: false);
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>From 0 to 31; decides which cameras draw this node and which queries can hit it.</summary>
    public int Layer { get; set; }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => children;

    /// <summary>This node's own switch. See <see cref="ActiveInTree"/> for the outcome.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;
            active = value;
            RefreshActivity();
        }
    }

    /// <summary>True when the node is in the world and it and all its ancestors are active.</summary>
    public bool ActiveInTree { get; private set; }

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            NoteShapeChange();
            World.NoteStructureChange();
        }
    }

    /// <summary>The names from the root down to this node, joined by "/".</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    private List<Node>? Siblings => Parent?.children ?? (inWorld ? World.RootList : null);

    /// <summary>Puts a detached node into the world as a root, which wakes its components.</summary>
    public Node Spawn()
    {
        if (Parent != null || inWorld)
            throw new InvalidOperationException($"{Path} is not a detached root.");
        World.RootList.Add(this);
        SetInWorld(true);
        RefreshActivity();
        return this;
    }

    /// <summary>Appends children, which keep their local placement, and returns this node.</summary>
    public Node AddChildren(params IEnumerable<Node> nodes)
    {
        foreach (var child in nodes)
            child.SetParent(this, keepWorld: false);
        return this;
    }

    /// <summary>Makes this the last child of <paramref name="parent"/>, or a root when there is none.</summary>
    /// <param name="keepWorld">Keep the place, turn and size on screen; otherwise keep the local values.</param>
    public void SetParent(Node? parent, bool keepWorld = true)
    {
        parent = parent.Alive();
        if (Destroyed || parent == Parent)
            return;
        if (parent != null && parent.IsWithin(this))
            throw new InvalidOperationException($"{Path} cannot be put inside itself.");

        var pose = keepWorld ? CaptureWorldPose() : default;
        NoteShapeChange();
        Siblings?.Remove(this);
        Parent = parent;
        SetInWorld(parent?.inWorld ?? inWorld);
        Siblings?.Add(this);
        InvalidatePlacement();
        if (keepWorld)
            RestoreWorldPose(pose);
        RefreshActivity();
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>True for <paramref name="ancestor"/> itself and everything under it.</summary>
    public bool IsWithin(Node ancestor) => this == ancestor || (Parent?.IsWithin(ancestor) ?? false);

    public void SetLayerDeep(int layer)
    {
        Layer = layer;
        foreach (var child in children)
            child.SetLayerDeep(layer);
    }

    /// <summary>The node at a path of child names such as "Deal/DealField", active or not.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var name in path.Split('/'))
            node = node?.children.Find(child => child.Name == name);
        return node;
    }

    /// <summary>The node at a path that the template is known to have.</summary>
    public Node Child(string path) => Find(path) ?? throw new InvalidOperationException($"{Path} has no \"{path}\".");

    /// <summary>The first descendant with this name, at any depth, active or not.</summary>
    public Node? FindDeep(string name) => Descendants().Find(node => node.Name == name);

    /// <summary>Everything under this node, parents before their children, active or not.</summary>
    public List<Node> Descendants()
    {
        var found = new List<Node>();
        Collect(this);
        return found;

        void Collect(Node node)
        {
            foreach (var child in node.children)
            {
                found.Add(child);
                Collect(child);
            }
        }
    }

    public void DestroyChildren()
    {
        foreach (var child in children)
            child.Destroy();
    }

    public override void DestroyNow()
    {
        if (Destroyed)
            return;
        Active = false;
        List<Node> doomed = [this, .. Descendants()];
        foreach (var node in doomed)
        foreach (var component in node.components.ToArray())
            component.NotifyDestroy();

        // A callback above may have rescued a descendant by moving it elsewhere.
        foreach (var node in doomed.Where(node => node.IsWithin(this)))
        {
            node.Destroyed = true;
            node.components.ForEach(component => component.Destroyed = true);
        }
        Siblings?.Remove(this);
        Parent = null;
        SetInWorld(false);
        World.NoteStructureChange();
    }

    public override string ToString() => Path;

    private void SetInWorld(bool value)
    {
        if (inWorld == value)
            return;
        inWorld = value;
        foreach (var child in children)
            child.SetInWorld(value);
    }

    /// <summary>Settles the whole subtree's activity first, so that every callback sees the final state.</summary>
    private void RefreshActivity()
    {
        NoteShapeChange();
        World.NoteStructureChange();
        if (ActiveInTree == ShouldBeActive)
            return;
        var affected = new List<Component>();
        SpreadActivity(affected);
        foreach (var component in affected)
            component.SyncLife();
    }

    private bool ShouldBeActive => active && inWorld && (Parent?.ActiveInTree ?? true);

    private void SpreadActivity(List<Component> affected)
    {
        if (ActiveInTree == ShouldBeActive)
            return;
        ActiveInTree = !ActiveInTree;
        affected.AddRange(components);
        foreach (var child in children)
            child.SpreadActivity(affected);
    }
}
