using Microsoft.Data.Sqlite;

namespace Veltrane.Engine.Storage;

/// <summary>
/// Texts by key, held in memory and kept in an SQLite file. Changes reach the file together, in one transaction, at
/// <see cref="Commit"/>, so whenever the process dies the file holds one whole save.
/// </summary>
public sealed class KeyValueStore : IDisposable
{
    /// <summary>From our fixed statements, this means a damaged header or schema.</summary>
    private const int SqliteError = 1;
    internal const int SqliteBusy = 5;
    private const int SqliteCorrupt = 11;
    private const int SqliteNotADatabase = 26;

    private readonly string? path;
    private readonly Dictionary<string, string> values = [];
    private readonly HashSet<string> unsaved = [];
    private SqliteConnection? connection;

    /// <summary>
    /// Opens the store in a file, or in memory alone when there is no path. A damaged file is set aside. A sound one
    /// that cannot be read throws, because playing on from nothing would overwrite it.
    /// </summary>
    public KeyValueStore(string? path)
    {
        this.path = path;
        if (path == null || !File.Exists(path))
            return;
        var (isWritable, isReadable) = (HasKnownWriteVersion(path), TryLoad());
        if (isWritable && isReadable)
            return;
        Disconnect();
        SetAside(path);
        if (!isReadable)
            values.Clear();
        unsaved.UnionWith(values.Keys);
        Commit();
    }

    public IReadOnlyCollection<string> Keys => values.Keys;

    /// <summary>How many commits have changed the file.</summary>
    public int Revision { get; private set; }

    /// <summary>How many commits in a row have been refused.</summary>
    public int FailedCommits { get; private set; }

    public string? Get(string key) => values.GetValueOrDefault(key);

    public void Set(string key, string value)
    {
        if (Get(key) == value)
            return;
        values[key] = value;
        unsaved.Add(key);
    }

    public void Remove(string key)
    {
        if (values.Remove(key))
            unsaved.Add(key);
    }

    /// <summary>Writes all changes or none. The first refusal is logged, and the changes wait for the next commit.</summary>
    public bool Commit()
    {
        try
        {
            if (path != null && unsaved.Count > 0)
                WriteChanges();
            unsaved.Clear();
            FailedCommits = 0;
            return true;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (FailedCommits++ == 0)
                Log.Error($"Could not save to {path}: {error.Message}");
            Disconnect();
            return false;
        }
    }

    /// <summary>Closes the file. Changes that were not committed are dropped.</summary>
    public void Dispose() => Disconnect();

    /// <summary>With this byte of its header damaged, a file still reads well but refuses every write.</summary>
    private static bool HasKnownWriteVersion(string path)
    {
        const int offset = 18;
        const int newest = 2;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        file.Position = offset;
        return file.ReadByte() <= newest;
    }

    private bool TryLoad()
    {
        try
        {
            using var command = Connect().CreateCommand();
            command.CommandText = "PRAGMA quick_check(1)";
            if (command.ExecuteScalar() is not "ok")
                return false;
            command.CommandText = "SELECT key, value FROM entries";
            using var rows = command.ExecuteReader();
            while (rows.Read())
                values[rows.GetString(0)] = rows.GetString(1);
            return true;
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SqliteError or SqliteCorrupt or SqliteNotADatabase)
        {
            return false;
        }
    }

    private void WriteChanges()
    {
        var database = Connect();
        using var transaction = database.BeginTransaction();
        foreach (var key in unsaved)
        {
            using var command = database.CreateCommand();
            command.Parameters.AddWithValue("$key", key);
            if (values.TryGetValue(key, out var value))
            {
                command.CommandText = "INSERT OR REPLACE INTO entries (key, value) VALUES ($key, $value)";
                command.Parameters.AddWithValue("$value", value);
            }
            else
                command.CommandText = "DELETE FROM entries WHERE key = $key";
            command.ExecuteNonQuery();
        }
        transaction.Commit();
        Revision++;
    }

    private SqliteConnection Connect()
    {
        if (connection != null)
            return connection;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path!))!);
        var settings = new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Pooling = false,
            DefaultTimeout = 1,
        };
        connection = new SqliteConnection(settings.ConnectionString);
        connection.Open();
        using var command = connection.CreateCommand();
        // With a write-ahead log a commit is atomic without waiting for the disk, so saving never stalls a frame.
        command.CommandText = """
            PRAGMA journal_mode = WAL;
            PRAGMA synchronous = NORMAL;
            CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL);
            """;
        command.ExecuteNonQuery();
        return connection;
    }

    private void Disconnect()
    {
        connection?.Dispose();
        connection = null;
    }

    private static void SetAside(string path)
    {
        var target = Enumerable.Range(1, int.MaxValue).Select(n => $"{path}.damaged-{n}").First(n => !File.Exists(n));
        foreach (var suffix in (string[])["-wal", "-shm", ""])
        {
            if (File.Exists(path + suffix))
                File.Move(path + suffix, target + suffix, overwrite: true);
        }
        Log.Error($"The save file is damaged. It is kept as {target}, and a new one is started.");
    }
}
