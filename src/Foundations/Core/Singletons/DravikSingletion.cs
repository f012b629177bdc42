namespace Veltrane.Game.Core;

/// <summary>A plain object with one instance, created by the first read of <see cref="Instance"/>.</summary>
public abstract class DravikSingletion<T>
    where T : DravikSingletion<T>, new()
{
    private static T? instance;

    public static T Instance
    {
        get
        {
            if (instance is null)
            {
                instance = new T();
                instance.Init();
            }
            return instance;
        }
    }

    /// <summary>Runs once, when the instance is already stored, so it may read <see cref="Instance"/>.</summary>
    public virtual void Init() { }
}
