using Veltrane.Dev.Campaign.Layouts;

namespace Veltrane.Dev.Campaign;

/// <summary>What a generated level is to be.</summary>
/// <param name="Layouts">The layouts that it may have, the most wanted first.</param>
public sealed record LevelPlan(
    int Id,
    IReadOnlyList<Feature> Features,
    Difficulty Difficulty,
    IReadOnlyList<FieldLayout> Layouts,
    bool IsIntroduction = false
)
{
    /// <summary>The map level whose size and prices it has.</summary>
    public int Peer { get; init; } = Id;

    public bool IsOnTheMap => Id == Peer;

    /// <summary>Its row of <c>challengeTask</c>; 0 for none.</summary>
    public int TaskId { get; init; }
}

/// <summary>Decides, level after level, which features and layouts have their turn.</summary>
public sealed class CampaignPlan
{
    /// <summary>The levels before this one are made by hand.</summary>
    public const int FirstLevel = 14;
    public const int LastLevel = 1011;

    /// <summary>So many levels have other layouts before one returns.</summary>
    public const int LayoutRest = 25;

    /// <summary>From here on the player knows every feature well, and what is new is the company that it keeps.</summary>
    private const int FirstLevelOfNewPairs = 322;

    private const int IntroductionStep = 4;
    private const int AwardStep = 20;
    private const int FirstAward = 9;
    private const int StageStep = 4;

    /// <summary>The choice is among so many of those that have waited longest.</summary>
    private const int Shortlist = 4;

    private readonly Dictionary<string, int> _lastSeen = [];
    private readonly Dictionary<(Feature, Feature), int> _timesPaired = [];

    public static bool HasAward(int level) => level % AwardStep == FirstAward;

    /// <summary>Small fields first; from about level 100 on, any.</summary>
    public static int MostCards(int level) => Math.Min(23 + level / 5, 45);

    public LevelPlan Plan(int level, Dice dice)
    {
        var (introduced, since) = Math.DivRem(level - FirstLevel, IntroductionStep);
        var newest = Feature.All.ElementAtOrDefault(introduced);
        var isIntroduction = newest != null && since == 0;
        var features = isIntroduction
            ? [newest!]
            : Mix(level, dice, [.. Feature.All.Take(introduced + 1)], since == 1 ? newest : null);
        features.ForEach(feature => _lastSeen[feature.Name] = level);
        foreach (var pair in features.SelectMany(one => features.Select(other => (one, other))))
            _timesPaired[pair] = _timesPaired.GetValueOrDefault(pair) + 1;

        var layouts = features.Find(feature => feature.Family == Family.Stage)?.Layouts ?? FieldLayout.All;
        return new(
            level,
            [.. features.OrderBy(feature => feature.Family)],
            isIntroduction ? Difficulty.Gentle : Difficulty.Of(level),
            [
                .. dice.Shuffled(layouts.KnownAt(level))
                    .Where(layout => !_lastSeen.TryGetValue(layout.Name, out var seen) || level - seen > LayoutRest)
                    .OrderBy(layout => layout.CardCount > MostCards(level))
                    .ThenBy(layout => _lastSeen.GetValueOrDefault(layout.Name)),
            ],
            isIntroduction
        );
    }

    public void NoteLayout(string name, int level) => _lastSeen[name] = level;

    /// <param name="practised">What the level before introduced; it comes again, unless it is a stage.</param>
    private List<Feature> Mix(int level, Dice dice, List<Feature> known, Feature? practised)
    {
        List<Feature> mix = practised is { Family: not Family.Stage } ? [practised] : [];
        if (mix.Count == 0 && level % StageStep == 0)
            AddOneOf(
                known.Where(feature =>
                    feature.Family == Family.Stage && level - _lastSeen[feature.Name] > 4 * StageStep
                )
            );

        var count = level switch
        {
            < 40 => dice.Roll(0, 1),
            _ when dice.OneIn(10) => 0,
            < 130 => dice.Roll(1, 2),
            _ => dice.Roll(2, 3),
        };
        for (var slot = mix.Count; slot < count; slot++)
            AddOneOf(
                known.Where(feature =>
                    feature.Family != Family.Stage && mix.TrueForAll(other => GoTogether(other, feature, level))
                )
            );
        return mix;

        void AddOneOf(IEnumerable<Feature> choices)
        {
            var shortlist = choices
                .OrderBy(Familiarity)
                .ThenBy(feature => _lastSeen[feature.Name])
                .Take(Shortlist)
                .ToList();
            if (shortlist.Count > 0)
                mix.Add(dice.Pick(shortlist));
        }

        int Familiarity(Feature feature) =>
            level < FirstLevelOfNewPairs ? 0 : mix.Sum(other => _timesPaired.GetValueOrDefault((other, feature)));
    }

    private static bool GoTogether(Feature chosen, Feature added, int level) =>
        chosen.Family == Family.Stage ? added.Suits(chosen, level) : chosen.Family != added.Family;
}
