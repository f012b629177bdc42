namespace Veltrane.Game.Battle;

/// <summary>Something that lies on the board, with an id that no other element of the process has.</summary>
public abstract class SceneElement : Component
{
    public string ID { get; } = $"{SceneElementManager.Instance.GetId()}";

    public abstract void Init(object? data);

    /// <summary>Gives back the pooled objects that the element holds.</summary>
    public virtual void ResourceClear() { }

    protected override void OnCreate() => Init(null);
}

/// <summary>Hands out the elements' ids.</summary>
public sealed class SceneElementManager : DravikSingletion<SceneElementManager>
{
    public int IdNum { get; private set; }

    public int GetId() => ++IdNum;
}

/// <summary>An element whose abilities are controllers, found by their type.</summary>
public abstract class GenericSceneElement<T> : SceneElement
    where T : GenericSceneElement<T>
{
    public ElementComponents<T> Controllers { get; private set; } = null!;

    public override void Init(object? data)
    {
        Controllers = new((T)this);
        OnInit(data);
    }

    public TController? GetController<TController>()
        where TController : class, IElementComponent => Controllers.Get<TController>();

    protected abstract void OnInit(object? data);

    /// <summary>Adds a controller to the element's node and registers it.</summary>
    protected TController Attach<TController>()
        where TController : Component, IElementComponent, new()
    {
        var controller = Node.GetOrAdd<TController>();
        Controllers.Add(controller);
        return controller;
    }
}
