using Newtonsoft.Json;

namespace Veltrane.Game.Core;

/// <summary>
/// Settings that ship inside the game: the first read of <see cref="Instance"/> loads
/// <c>content/settings/&lt;class name&gt;.json</c>, or falls back on the declared defaults.
/// </summary>
public abstract class ScriptableSingleton<T>
    where T : ScriptableSingleton<T>, new()
{
    private static T? cachedInstance;

    public static string FileName => typeof(T).Name;

    public static string ResourcePath => FileName;

    public static T Instance => cachedInstance ?? Load();

    protected virtual void HandleOnEnable() { }

    private static T Load()
    {
        var authored = ReadResource();

        // Stored before the warning, because the logger itself reads settings.
        cachedInstance = authored ?? new T();
        cachedInstance.HandleOnEnable();
        if (authored is null)
            DebugEx.LogWarning($"No instance of {FileName} found, using default values");
        return cachedInstance;
    }

    private static T? ReadResource()
    {
        using var stream = typeof(T).Assembly.GetManifestResourceStream(ResourcePath);
        if (stream is null)
            return null;

        using var reader = new StreamReader(stream);
        var replaceDefaults = new JsonSerializerSettings { ObjectCreationHandling = ObjectCreationHandling.Replace };
        return JsonConvert.DeserializeObject<T>(reader.ReadToEnd(), replaceDefaults);
    }
}
