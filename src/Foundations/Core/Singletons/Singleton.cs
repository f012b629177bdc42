namespace Veltrane.Game.Core;

/// <summary>A component of the scene of which the first one to be created is the instance.</summary>
public abstract class Singleton<T> : Component
    where T : Singleton<T>
{
    private static T? instance;

    /// <summary>Null before one is created and after it is destroyed; ask <see cref="Exists"/> where that can be.</summary>
    public static T Instance
    {
        get => instance.Alive()!;
        protected set => instance = value;
    }

    public static bool Exists => instance.IsAlive();

    protected override void OnCreate()
    {
        if (!Exists)
            instance = (T)this;
    }
}
