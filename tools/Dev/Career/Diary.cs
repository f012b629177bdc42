using Newtonsoft.Json;

namespace Veltrane.Dev.Career;

/// <summary>What has happened to the career's player, over all launches.</summary>
public sealed class Diary
{
    private const string FileName = "career.json";

    public List<DiaryDay> Days = [];
    public List<ActivityRun> Runs = [];
    public List<string> Faults = [];

    public MeantToCome Meant = new();

    /// <summary>The home screen's guides that the player has seen.</summary>
    public SortedSet<int> Explained = [];

    /// <summary>The coins held and owed when the game was last closed; null after a crash.</summary>
    public int? CoinsAtQuit;

    public static Diary Load(string profile) =>
        Path.Combine(profile, FileName) is var path && File.Exists(path)
            ? JsonConvert.DeserializeObject<Diary>(File.ReadAllText(path))!
            : new Diary();

    public void Save(string profile) =>
        File.WriteAllText(Path.Combine(profile, FileName), JsonConvert.SerializeObject(this, Formatting.Indented));
}

/// <summary>One launch. The level and the balances are those at its end.</summary>
public sealed class DiaryDay
{
    public int Number,
        Level,
        Attempts,
        Coins,
        JokerPrice,
        Lives,
        SpentOnHelp,
        Offers,
        MostInARow;

    public TimeSpan Played,
        Waited;

    /// <summary>How often each window opened by itself.</summary>
    public SortedDictionary<string, int> Windows = [];

    /// <summary>How often each window came and went by itself, without a control.</summary>
    public SortedDictionary<string, int> Shows = [];

    /// <summary>What opened by itself between one free map or level and the next, in order.</summary>
    public List<string> Rows = [];

    /// <summary>The windows that opened by themselves and the home screen's guides, by the level that the player had reached.</summary>
    public SortedDictionary<int, List<string>> ByLevel = [];

    /// <summary>The coins gained, by where the player was.</summary>
    public SortedDictionary<string, int> Income = [];
}

/// <summary>One run of an activity, as far as the player saw it.</summary>
public sealed class ActivityRun
{
    public string Name = "";
    public DateTime Opened;

    /// <summary>False for an activity that pays only a buyer, or only inside the levels.</summary>
    public bool MustPay;

    public int Days,
        Earned,
        Spent,
        CoinsPaid,
        ItemsPaid,
        Rank,
        Score,
        RankChests;

    public TimeSpan Played;

    /// <summary>How far it had come towards the main prize at the end of each day.</summary>
    public SortedDictionary<int, string> Progress = [];
}
