using System.Text;
using Newtonsoft.Json;

namespace Veltrane.Game.Platform;

/// <summary>
/// Where the stand-ins put what a real service would be sent: a bounded file in the profile with one JSON object a line.
/// </summary>
public static class ServiceJournal
{
    public const string FileName = "analytics.jsonl";
    public const int LargestFile = 512 * 1024;

    private const int LargestBacklog = 32 * 1024;

    private static readonly StringBuilder Backlog = new();

    public static event Action<JournalEntry>? Written;

    public static void Write(string service, string name, IReadOnlyDictionary<string, object?>? values = null)
    {
        var entry = new JournalEntry(Clock.UtcNow, service, name, values?.ToDictionary() ?? []);
        Backlog.Append(JsonConvert.SerializeObject(entry)).Append('\n');
        Written?.Invoke(entry);
        if (Backlog.Length > LargestBacklog)
            Flush();
    }

    public static void Flush()
    {
        var text = Backlog.ToString();
        Backlog.Clear();
        if (text.Length == 0 || World.Host.ProfileFolder.Length == 0)
            return;
        try
        {
            BoundedFile.Append(Path.Combine(World.Host.ProfileFolder, FileName), text, LargestFile);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Could not write {FileName}: {error.Message}");
        }
    }
}

/// <summary>One thing that a service was told.</summary>
public sealed record JournalEntry(DateTime Time, string Service, string Name, Dictionary<string, object?> Values);
