using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Veltrane.Engine.Storage;

/// <summary>
/// The key-value store of the host's profile; a host without a profile folder gets one in memory. What is set here
/// reaches the disk at the next <see cref="Commit"/>.
/// </summary>
public static class Prefs
{
    public const string FileName = "save.db";

    private static KeyValueStore? store;
    private static Host? owner;

    private static KeyValueStore Store
    {
        get
        {
            if (store != null && owner == World.Host)
                return store;
            store?.Dispose();
            store = new KeyValueStore(ProfileFile(FileName));
            owner = World.Host;
            return store;
        }
    }

    /// <inheritdoc cref="KeyValueStore.Revision"/>
    public static int Revision => Store.Revision;

    /// <inheritdoc cref="KeyValueStore.FailedCommits"/>
    public static int FailedCommits => Store.FailedCommits;

    /// <summary>False while another program keeps the file locked. Until it opens, all else here throws.</summary>
    public static bool TryOpen()
    {
        try
        {
            return Store != null;
        }
        catch (Exception error)
            when (error is IOException or SqliteException { SqliteErrorCode: KeyValueStore.SqliteBusy })
        {
            Log.Warning($"The save can't be opened yet: {error.Message}");
            return false;
        }
    }

    public static bool Has(string key) => Store.Get(key) != null;

    public static string GetString(string key, string fallback = "") => Store.Get(key) ?? fallback;

    public static int GetInt(string key, int fallback = 0) => Parse(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Parse(key, fallback);

    /// <summary>Null when the key is absent or does not hold a time.</summary>
    public static DateTime? GetTime(string key) =>
        DateTime.TryParse(Store.Get(key), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)
            ? time
            : null;

    public static void SetString(string key, string value) => Store.Set(key, value);

    public static void SetInt(string key, int value) => Store.Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) =>
        Store.Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetTime(string key, DateTime value) => Store.Set(key, value.ToString("O"));

    public static void Remove(string key) => Store.Remove(key);

    public static void RemoveAll() => Store.Keys.ToList().ForEach(Store.Remove);

    /// <inheritdoc cref="KeyValueStore.Commit"/>
    public static bool Commit() => Store.Commit();

    /// <summary>Commits and lets go of the file, once the world has quit.</summary>
    /// <returns>Whether everything has been written.</returns>
    public static bool Close()
    {
        var isSaved = store?.Commit() ?? true;
        store?.Dispose();
        store = null;
        return isSaved;
    }

    public static string? ProfileFile(string name) =>
        World.Host.ProfileFolder is "" ? null : Path.Combine(World.Host.ProfileFolder, name);

    private static T Parse<T>(string key, T fallback)
        where T : IParsable<T> =>
        T.TryParse(Store.Get(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;
}
