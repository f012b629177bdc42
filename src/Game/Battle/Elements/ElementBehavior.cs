namespace Veltrane.Game.Battle;

/// <summary>What every controller of an element offers.</summary>
public interface IElementComponent
{
    bool IsInited { get; }

    void Init(SceneElement context, IElementComponents container);

    void Activate();

    void Deactivate();
}

/// <summary>A controller: a component on an element's node that gives it one ability.</summary>
public abstract class ElementBehavior<T> : Component, IElementComponent
    where T : SceneElement
{
    public T Context { get; private set; } = null!;

    public bool IsInited { get; private set; }

    protected IElementComponents Siblings { get; private set; } = null!;

    public void Init(SceneElement context, IElementComponents container)
    {
        (Context, Siblings) = ((T)context, container);
        OnInit();
        IsInited = true;
    }

    public void Activate() => Enabled = true;

    public void Deactivate() => Enabled = false;

    protected virtual void OnInit() { }
}
