namespace Veltrane.Game.Core;

/// <summary>A component on a root node of its own, created by the first read of <see cref="Instance"/>.</summary>
public abstract class HolmarSingleton<T> : Component
    where T : HolmarSingleton<T>, new()
{
    private static T? _instance;

    public static T Instance
    {
        get
        {
            if (!_instance.IsAlive())
            {
                var node = new Node(typeof(T).Name);
                _instance = node.Add<T>();
                node.Spawn();
                _instance.InitInstance();
            }
            return _instance;
        }
    }

    /// <summary>Runs once, when the instance is already stored, so it may read <see cref="Instance"/>.</summary>
    public virtual void InitInstance() { }
}
