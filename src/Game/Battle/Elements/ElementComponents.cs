/*
 * Registers an element's controllers by their runtime type, and hands each one the element and
 * this container so that it can look up its siblings.
 */
namespace Veltrane.Game.Battle;

/// <summary>Finds the controllers of one element.</summary>
public interface IElementComponents
{
    TController? Get<TController>()
        where TController : class, IElementComponent;
}

/// <summary>The controllers of one element, at most one of each exact type.</summary>
public sealed class ElementComponents<T>(T context) : IElementComponents
    where T : SceneElement
{
    private readonly Dictionary<Type, IElementComponent> Components = [];

    public T Context => context;

    public void Add(IElementComponent component)
    {
        // Init runs before the entry is stored, so in OnInit a controller can find those added
        // earlier, but not itself.
        component.Init(context, this);
        Components[component.GetType()] = component;
    }

    public void Remove(IElementComponent component) => Components.Remove(component.GetType());

    /// <summary>
    /// The key is the exact type, so asking by a base type or an interface gives null.
    /// </summary>
    public TController? Get<TController>()
        where TController : class, IElementComponent =>
        Components.GetValueOrDefault(typeof(TController)) as TController;

    public bool Contains<TController>() => Components.ContainsKey(typeof(TController));
}
