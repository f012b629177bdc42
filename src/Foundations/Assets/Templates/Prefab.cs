namespace Veltrane.Game.Assets;

/// <summary>A loaded template: every call makes a fresh instance of it.</summary>
public sealed class Prefab(string name, Func<Node> build)
{
    public string Name { get; } = name;

    /// <summary>A detached instance, asleep until it is spawned or put under a live node.</summary>
    public Node Build()
    {
        var node = build();
        node.Name = Name;
        return node;
    }

    /// <summary>A live instance at the scene root.</summary>
    public Node Instantiate() => Build().Spawn();
}
