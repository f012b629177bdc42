using Microsoft.Data.Sqlite;

namespace Veltrane.Server.Hosting;

/// <summary>The server's SQLite file. Statements take their values as $1, $2 and so on, never in their text.</summary>
internal sealed class Database : IDisposable
{
    /// <summary>From the fixed statements of opening, this means a damaged header or schema.</summary>
    private const int SqliteError = 1;
    private const int SqliteCorrupt = 11;
    private const int SqliteNotADatabase = 26;

    private readonly SqliteConnection connection;
    private readonly Lock turn = new();

    private Database(string path)
    {
        connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString()
        );
        try
        {
            connection.Open();
            Execute("PRAGMA synchronous = NORMAL; PRAGMA journal_mode = WAL;");
            if (Query(row => row.GetString(0), "PRAGMA quick_check(1)") is not ["ok"])
                throw new SqliteException("The file fails its check.", SqliteCorrupt);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>A damaged file is set aside, and a new one started: each game uploads its save again.</summary>
    public static Database Open(string path, Action<string> warn)
    {
        try
        {
            return HasKnownWriteVersion(path)
                ? new Database(path)
                : throw new SqliteException("The header is damaged.", SqliteCorrupt);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SqliteError or SqliteCorrupt or SqliteNotADatabase)
        {
            var target = Enumerable
                .Range(1, int.MaxValue)
                .Select(n => $"{path}.damaged-{n}")
                .First(n => !File.Exists(n));
            foreach (var suffix in ((string[])["-wal", "-shm", ""]).Where(suffix => File.Exists(path + suffix)))
                File.Move(path + suffix, target + suffix, overwrite: true);
            warn($"The server's database is damaged. It is kept as {target}, and a new one is started.");
            return new Database(path);
        }
    }

    /// <summary>Runs work alone, and keeps its changes unless it throws.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (turn)
        {
            using var transaction = connection.BeginTransaction();
            var result = work();
            transaction.Commit();
            return result;
        }
    }

    /// <returns>How many rows changed.</returns>
    public int Execute(string sql, params object?[] values)
    {
        using var command = Prepare(sql, values);
        return command.ExecuteNonQuery();
    }

    public List<T> Query<T>(Func<SqliteDataReader, T> read, string sql, params object?[] values)
    {
        using var command = Prepare(sql, values);
        using var reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    /// <summary>The first column of the first row, if there is one.</summary>
    public long? Number(string sql, params object?[] values)
    {
        using var command = Prepare(sql, values);
        return command.ExecuteScalar() as long?;
    }

    public void Dispose()
    {
        lock (turn)
            connection.Dispose();
    }

    /// <summary>With this byte of its header damaged, a file still reads well but refuses every write.</summary>
    private static bool HasKnownWriteVersion(string path)
    {
        const int offset = 18;
        const int newest = 2;
        using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.ReadWrite);
        file.Position = offset;
        return file.ReadByte() <= newest;
    }

    private SqliteCommand Prepare(string sql, object?[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i] ?? DBNull.Value);
        return command;
    }
}
