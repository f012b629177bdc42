using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Veltrane.Game.Configuration;

/// <summary>
/// Stands in for the remote-configuration service. It serves a file in the profile folder, if there is one: a JSON
/// object with a member for each form to override, such as <c>{"constConfigInfo": {"lifeLimit": 6}}</c>.
/// </summary>
public sealed class LocalRemoteConfig : IRemoteConfig
{
    public const string FileName = "remote-config.json";
    private const string CacheKey = "RemoteConfig";

    private Dictionary<string, string>? fetched;

    public bool IsDeveloperMode { get; set; }

    public IReadOnlyDictionary<string, string> Values =>
        ReadForm.Attempt(CacheKey, () => StoredJson.Read<Dictionary<string, string>>(Prefs.GetString(CacheKey))) ?? [];

    /// <summary>Reads the file at once, so that the answer is in time however slow the machine: the activities wait for it.</summary>
    public void Fetch(Action<Task> done)
    {
        fetched = ReadValues(Path.Combine(World.Host.ProfileFolder, FileName));
        World.Post(() => done(Task.CompletedTask));
    }

    public void Activate(Action done)
    {
        if (fetched != null)
            Prefs.SetString(CacheKey, JsonConvert.SerializeObject(fetched));
        World.Post(done);
    }

    private static Dictionary<string, string> ReadValues(string path)
    {
        if (!File.Exists(path))
            return [];
        try
        {
            using var reader = new JsonTextReader(File.OpenText(path)) { DateParseHandling = DateParseHandling.None };
            return JObject.Load(reader).Properties().ToDictionary(form => form.Name, form => form.Value.ToString());
        }
        catch (Exception fault) when (fault is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} cannot be read, so it overrides nothing: {fault.Message}");
            return [];
        }
    }
}
