namespace Veltrane.Game.Look;

/// <summary>A panel, or a part of one, that reaches its buttons, texts and pictures by name.</summary>
public class BaseUI : Component
{
    /// <summary>The tag that makes a node one of the named parts.</summary>
    public const string PartTag = "UI";

    /// <summary>The tagged nodes under this one, without those that belong to a nested <see cref="BaseUI"/>.</summary>
    public Dictionary<string, Node> UI => field ??= CollectParts();

    public virtual void Init(params object?[] param) { }

    /// <summary>A component of a named part.</summary>
    public T Part<T>(string name)
        where T : class => UI[name].Require<T>();

    // Collected now at the latest, before copies of list rows bring in names of their own.
    protected override void OnCreate() => _ = UI;

    private Dictionary<string, Node> CollectParts()
    {
        var parts = new Dictionary<string, Node>();
        foreach (var node in Node.Descendants())
        {
            if (node.Tag == PartTag && node.KesmarGetComponentInParent<BaseUI>(isContainsSelf: false) == this)
                parts[node.Name] = node;
        }
        return parts;
    }
}
