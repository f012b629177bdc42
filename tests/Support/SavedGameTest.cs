namespace Veltrane.Tests.Support;

/// <summary>
/// Base of isolated tests that need a loaded save but not the whole game. The tables are empty until the test fills
/// them, and the headless clock starts on 3 March 2027 at 10:00 UTC.
/// </summary>
public abstract class SavedGameTest
{
    protected static HeadlessHost Host => (HeadlessHost)World.Host;

    protected static SaveDataManager Saves => SaveDataManager.Instance;

    protected static int Launch => IsolatedRun.Current!.Launch;

    protected static int Coins => PlayerItemManager.GetCoinCout();

    protected static string LoggedText => string.Join('\n', Host.Logged.Select(line => line.Message));

    protected static void Load() => ServerManager.Instance.Init();

    /// <summary>Loads the save and turns change tracking on.</summary>
    protected static void Start()
    {
        Load();
        Saves.IsUpdateChange = true;
    }

    protected static void RunSavePass() => Host.Run(Saves.UpdateInterval + 0.05f);

    protected static string Encode(string json) => TolvikTools.Base64Coding(json);

    protected static void Store(GameInterface key, string json) => Prefs.SetString(key.ToString(), Encode(json));

    /// <summary>The JSON of an entity as the file on disk has it now.</summary>
    protected static string OnDisk(GameInterface key)
    {
        using var file = new KeyValueStore(Path.Combine(Host.ProfileFolder, Prefs.FileName));
        return TolvikTools.Base64Decoding(file.Get(key.ToString()) ?? "");
    }

    /// <summary>A list that fills with the senders and arguments of an event.</summary>
    protected static List<(object? Sender, int? Value)> Listen(EGameEvet type)
    {
        List<(object?, int?)> heard = [];
        EventListenerManager.Register(type, (sender, args) => heard.Add((sender, (args as EventInt)?.Value)));
        return heard;
    }
}
