/*
 * Has two halves that are joined by text. In the launched game Look gathers types and boosters,
 * and PrintFinds writes them as marked lines. In the command, Collect takes those lines out of
 * each run's output and files them by seed, and PrintTotals sums them up. PrintFinds and Collect
 * must therefore agree on the layout of a line: mark, group, tab, name.
 */
using System.Text.RegularExpressions;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// Counts what the monkey meets and the errors that the game logs meanwhile, so that a clean result says what it is
/// worth. Each launch prints its finds, and the command adds them up over all runs.
/// </summary>
internal sealed partial class MonkeyCensus
{
    /// <summary>
    /// Ends in a tab, so the line "met", tab, "boosters", tab, "7" splits into three cells, of
    /// which Collect uses the second and third.
    /// </summary>
    private const string Mark = "met\t";
    private const string Errors = "logged errors";
    private const string Boosters = "boosters";
    private const int LongestError = 160;

    private static readonly (string Name, Type Base)[] Families =
    [
        ("panels", typeof(UiWindow)),
        ("effects", typeof(AdditionalEffectContollerBasic)),
        ("props", typeof(ScenePropsBasic)),
        ("modes", typeof(GameModeBase)),
    ];

    private readonly HashSet<Type> _types = [];
    private readonly HashSet<string> _boosters = [];
    private readonly Dictionary<(string Group, string Name), List<int>> _seedsByFind = [];

    /// <summary>
    /// Asks for exactly this type; an object of a derived class does not count.
    /// </summary>
    public bool HasMet<T>() => _types.Contains(typeof(T));

    /// <summary>
    /// Sees only what exists at the moment, so it has to be called again and again during a run.
    /// The sets make repeated finds harmless.
    /// </summary>
    public void Look()
    {
        foreach (var component in World.FindAll<Component>())
        {
            _types.Add(component.GetType());
            if (component is CardTemplate { CurEffect: { } effect })
                _types.Add(effect.GetType());
            if (component is SkillTemplate { cardDataF: { } skill })
                _boosters.Add($"{skill.id}");
        }
        if (BattleCenter.CurBattling)
            _types.Add(GameDataCenter.ActiveMode.GetType());
    }

    public void PrintFinds(Player player)
    {
        // Look stores the type of every component, and those of no family drop out here.
        var finds = Families
            .SelectMany(family => _types.Where(family.Base.IsAssignableFrom).Select(type => (family.Name, type.Name)))
            .Concat(_boosters.Select(name => (Boosters, name)))
            .Concat(player.LoggedErrors.Select(error => (Errors, Gist(error))));
        // Errors are shortened before duplicates are dropped, so those that differ only in their
        // numbers give one line.
        foreach (var (group, name) in finds.Distinct())
            Console.WriteLine($"{Mark}{group}\t{name}");
    }

    /// <summary>Takes the finds out of what a run printed, and returns the rest.</summary>
    public string Collect(int seed, string output)
    {
        var lines = output.Split(Environment.NewLine).ToLookup(line => line.StartsWith(Mark));
        // Without Distinct, a line printed twice would add the seed twice, and the totals would no
        // longer count runs.
        foreach (var cells in lines[true].Distinct().Select(line => line.Split('\t')))
        {
            _seedsByFind.TryAdd((cells[1], cells[2]), []);
            _seedsByFind[(cells[1], cells[2])].Add(seed);
        }
        return string.Join(Environment.NewLine, lines[false]);
    }

    public void PrintTotals()
    {
        Console.WriteLine("In how many runs each thing was met:");
        PrintGroup(Boosters);
        foreach (var (group, family) in Families)
        {
            PrintGroup(group);
            // Compares the classes that exist in the game's assembly with the finds, to show what
            // no run has reached.
            var missed = NamesOf(family).Where(name => !_seedsByFind.ContainsKey((group, name))).ToList();
            if (missed.Count > 0)
                Console.WriteLine($"  never: {string.Join(", ", missed)}");
        }
        foreach (var (error, seeds) in FindsOf(Errors))
            Console.WriteLine($"logged in {seeds.Count} runs, such as seed {seeds.Min()}: {error}");
    }

    private void PrintGroup(string group)
    {
        // The number after each name is that of the runs that met it, since Collect files a seed
        // once per run and find.
        var met = FindsOf(group).ConvertAll(find => $"{find.Name} {find.Seeds.Count}");
        Console.WriteLine($"{group} ({met.Count}): {string.Join(", ", met)}");
    }

    private List<(string Name, List<int> Seeds)> FindsOf(string group) =>
        [
            .. _seedsByFind
                .Where(find => find.Key.Group == group)
                .Select(find => (find.Key.Name, find.Value))
                .OrderBy(find => find.Name),
        ];

    /// <summary>
    /// Leaves out abstract classes and the base itself, as IsSubclassOf is false for the type it is
    /// asked about.
    /// </summary>
    private static IEnumerable<string> NamesOf(Type family) =>
        family
            .Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsSubclassOf(family))
            .Select(type => type.Name)
            .Order();

    /// <summary>
    /// Line breaks and tabs would break the printed layout, so they become spaces. Each run of
    /// digits becomes one #, so that "Card 12 of 40" and "Card 7 of 9" both count as "Card # of #".
    /// The cut to LongestError comes after that.
    /// </summary>
    private static string Gist(string error) =>
        string.Concat(Number().Replace(error.ReplaceLineEndings(" ").Replace('\t', ' '), "#").Take(LongestError));

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
