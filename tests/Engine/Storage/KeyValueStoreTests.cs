/*
 * Checks the SQLite file behind the saves: only committed values return, a killed process leaves a
 * whole save, damaged files are set aside, and a refused commit can be repeated. The tests share
 * the path SaveFile inside a temporary profile folder. Save, Saved and Sql each open and close
 * their own access to that file, so they show what is on disk and not what an open store still
 * holds in memory.
 */
using Microsoft.Data.Sqlite;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Engine.Storage;

public sealed class KeyValueStoreTests : WorldTest
{
    private const int KeysInASave = 20;

    private readonly TemporaryFolder profile = new();

    private string SaveFile => Path.Combine(profile.Path, Prefs.FileName);

    public override void Dispose()
    {
        base.Dispose();
        profile.Dispose();
    }

    [Fact]
    public void Only_what_was_committed_comes_back()
    {
        // Pasted into a statement this text would end it early, so it survives only if keys and
        // values are passed as data.
        const string awkward = "'); DROP TABLE entries; -- 海";
        using (var store = new KeyValueStore(SaveFile))
        {
            store.Set(awkward, awkward);
            store.Set("gone", "1");
            store.Commit();
            store.Remove("gone");
            store.Commit();
            // This is set after the last commit, so closing the store must not write it.
            store.Set("late", "1");
        }

        using var reopened = new KeyValueStore(SaveFile);
        Assert.Equal([awkward], reopened.Keys);
        Assert.Equal(awkward, reopened.Get(awkward));
    }

    [Fact]
    public void Killed_while_writing_it_reopens_with_its_last_whole_save()
    {
        for (var kill = 0; kill < 8; kill++)
        {
            // The child prints a save's number after committing it. A kill between the commit and
            // the print leaves the file one save ahead, hence the range up to lastReported + 1.
            var lastReported = int.Parse(KilledProcess.Run(WriteForEver, profile.Path, 10 + 13 * kill)[^1]);

            using var store = new KeyValueStore(SaveFile);
            Assert.Equal(KeysInASave, store.Keys.Count);
            // A whole save has the same number under all its keys, so a second distinct value
            // would mean a commit that was only half applied. The padding is harmless because
            // int.Parse accepts trailing spaces.
            var save = Assert.Single(store.Keys.Select(store.Get).Distinct());
            Assert.InRange(int.Parse(save!), lastReported, lastReported + 1);
        }
    }

    /// <summary>
    /// From 0 the damage covers the file's header too; from 4096 the header stays readable and only
    /// what follows is ruined.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void A_damaged_file_is_set_aside_each_time(int damagedFrom)
    {
        for (var time = 1; time <= 2; time++)
        {
            Save("coins", $"{time}");
            var bytes = File.ReadAllBytes(SaveFile);
            // The fill byte differs in each round, so the two copies set aside can be told apart.
            // The second round also shows that a new save can be written after the first file was
            // moved away.
            bytes.AsSpan(damagedFrom).Fill((byte)time);
            File.WriteAllBytes(SaveFile, bytes);

            using var store = new KeyValueStore(SaveFile);

            Assert.Empty(store.Keys);
            Assert.Equal(bytes, File.ReadAllBytes($"{SaveFile}.damaged-{time}"));
        }
        Assert.Equal(2, Host.Logged.Count(line => line.Level == LogLevel.Error));
    }

    [Fact]
    public void A_refused_write_is_logged_changes_nothing_and_is_tried_again()
    {
        Save("coins", "1");
        // RAISE(FAIL) stops the statement but keeps what was changed before it, so the store
        // itself has to roll back the new value of coins.
        Sql(
            "CREATE TRIGGER refuse BEFORE INSERT ON entries WHEN NEW.key = 'level' BEGIN SELECT RAISE(FAIL, 'full'); END"
        );
        using var store = new KeyValueStore(SaveFile);
        store.Set("coins", "2");
        store.Set("level", "2");

        Assert.False(store.Commit());
        Assert.Contains(Host.Logged, line => line.Level == LogLevel.Error && line.Message.Contains("full"));
        Assert.Equal(("1", null), Saved());

        Sql("DROP TRIGGER refuse");
        // Nothing is set again before this commit: the store must have kept both pending changes
        // when the first attempt failed.
        Assert.True(store.Commit());
        Assert.Equal(("2", "2"), Saved());
    }

    [Fact]
    public void A_profile_has_one_holder_at_a_time()
    {
        using (var first = ProfileLock.TryAcquire(profile.Path))
        {
            Assert.NotNull(first);
            // The lock holds even against a second attempt from the same process, and disposing
            // the first holder frees it.
            Assert.Null(ProfileLock.TryAcquire(profile.Path));
        }
        using var next = ProfileLock.TryAcquire(profile.Path);
        Assert.NotNull(next);
    }

    /// <summary>The child's side. Its values span many pages, so a kill nearly always lands inside a commit.</summary>
    private static void WriteForEver()
    {
        for (var save = 0; ; save++)
        {
            for (var key = 0; key < KeysInASave; key++)
                Prefs.SetString($"key{key}", $"{save}".PadRight(20_000));
            // A number is printed only after its commit succeeded, so the parent never reads one
            // that the file lacks.
            if (Prefs.Commit())
                Console.WriteLine(save);
        }
    }

    private void Save(string key, string value)
    {
        using var store = new KeyValueStore(SaveFile);
        store.Set(key, value);
        Assert.True(store.Commit());
    }

    private (string? Coins, string? Level) Saved()
    {
        using var store = new KeyValueStore(SaveFile);
        return (store.Get("coins"), store.Get("level"));
    }

    private void Sql(string statement)
    {
        // Without pooling, closing the connection really releases the file for the stores opened
        // next.
        using var connection = new SqliteConnection($"Data Source={SaveFile};Pooling=False");
        connection.Open();
        using var command = new SqliteCommand(statement, connection);
        command.ExecuteNonQuery();
    }
}
