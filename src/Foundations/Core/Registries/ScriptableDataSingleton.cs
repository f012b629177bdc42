namespace Veltrane.Game.Core;

/// <summary>Base of a data asset that start-up loads once and that then stands for its type.</summary>
public abstract class ScriptableDataSingleton<T>
    where T : ScriptableDataSingleton<T>
{
    public static readonly Loader loader = new();

    /// <summary>The loaded asset, or null before the load and after a failed one.</summary>
    public static T? Instance { get; private set; }
    public static string FileName => typeof(T).Name;

    public static string GetAssetPath() => AssetPaths.Registry(FileName);

    protected virtual void HandleOnEnable() { }

    public sealed class Loader
    {
        /// <summary>Starts the load; <paramref name="onLoad"/> gets the file name and whether it succeeded.</summary>
        public Type LoadAsync(object client, Action<string, bool> onLoad)
        {
            AssetManager.LoadAsync<T>(
                GetAssetPath(),
                client,
                (success, entry) =>
                {
                    Instance = success ? entry?.asset as T : null;
                    Instance?.HandleOnEnable();
                    onLoad(FileName, Instance is not null);
                }
            );
            return typeof(T);
        }
    }
}
