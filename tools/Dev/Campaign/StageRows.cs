using Veltrane.Game.Battle;

namespace Veltrane.Dev.Campaign;

/// <summary>The generated levels' rows of <c>stageInfo</c>. Every price and reward is a multiple of the entry price.</summary>
internal static class StageRows
{
    private const int Hurricane = 1003;
    private const int King = 1001;
    private const int Die = 1007;
    private const int OneCard = 1005;
    private const int ThreeCards = 1006;

    private const int HardestGrade = 5;

    private static readonly int[] ClearingItems = [1021, 1022, 1023, 1024];
    private static readonly string[] ComboTasks = ["1;5;3;8", "4;2;11;3", "2;4;3;9", "1;6;2;10"];

    private static readonly (string Name, Func<GeneratedLevel, object> Cell)[] Columns =
    [
        ("id", level => level.Plan.Id),
        ("challengeStartCoins", level => Coins(level, 100)),
        (
            "CloseCoins",
            level =>
                $"{Coins(level, 60)},{Coins(level, 80)};{Coins(level, 90)},{Coins(level, 110)};{Coins(level, 130)},{Coins(level, 160)}"
        ),
        ("wild", level => Help(level, 500)),
        ("Extra", level => $"{Help(level, 400)};{Help(level, 600)};{Help(level, 800)}"),
        ("BackCoins", level => $"{Help(level, 50)};{Help(level, 100)};{Help(level, 150)}"),
        ("clearPropsCoins", level => Help(level, 600)),
        ("CanUsePropID", level => string.Join(';', Boosters(level))),
        (
            "StarBoosterCoins",
            level => string.Join(';', Boosters(level).Select(item => $"{item},{Help(level, PriceOf(item))}"))
        ),
        ("SolitaireTaskId", level => ComboTasks[level.Plan.Id % ComboTasks.Length]),
        ("difficulty", level => (level.Plan.Difficulty.Grade + 1) / 2),
        ("hardInitID", level => level.Plan.Difficulty.Grade),
        ("dispersionDifficulty", level => level.Plan.Difficulty.Grade),
        ("licensingDifficulty", level => level.Plan.Difficulty.Grade),
        ("solitairePro", level => 85 - 5 * level.Plan.Difficulty.Grade),
        ("turnPro", level => 78 - 8 * level.Plan.Difficulty.Grade),
        ("differenceProb", _ => 90),
        ("SpecialProbability", level => level.Plan.Difficulty.Grade == HardestGrade ? "1;2;3" : "1;2"),
        ("SolitaireaddPro", _ => "75;80;85;90"),
        ("AddCardP", _ => "90;80;70;60;50"),
    ];

    public static string Table(
        IEnumerable<GeneratedLevel> levels,
        params (string Name, Func<GeneratedLevel, object> Cell)[] more
    ) =>
        string.Join(
            '\n',
            [
                string.Join('\t', Columns.Concat(more).Select(column => column.Name)),
                "# Written by ./dev campaign.",
                .. levels.Select(level => string.Join('\t', Columns.Concat(more).Select(column => column.Cell(level)))),
                "",
            ]
        );

    private static int PriceOf(int booster) => StartskillpriceC.GetDataByID(booster)!.Price[0].price;

    private static int[] Boosters(GeneratedLevel level)
    {
        var third = ThirdBooster(level);
        var first =
            HurricaneReach.Suffices(level.Data) ? Hurricane
            : third == ThreeCards ? Die
            : ThreeCards;
        return [first, King, third];
    }

    /// <summary>The item that clears one of the level's obstacles; without one, the die or now and then more cards.</summary>
    private static int ThirdBooster(GeneratedLevel level)
    {
        var effects = level.Data.OpreationCardDatas.ConvertAll(card => (int)card.AdditionalEffectID);
        return ClearingItems
            .Where(item => effects.Exists(effect => BuffInfoC.CheckItemContainsDeBuffId(item, effect)))
            .Append(
                (level.Plan.Id % 6) switch
                {
                    1 or 4 => ThreeCards,
                    2 => OneCard,
                    _ => Die,
                }
            )
            .FirstOrDefault(item => level.Plan.Peer > StartskillpriceC.GetDataByID(item)!.unlocklevel, Die);
    }

    private static int Coins(GeneratedLevel level, int percent) => EntryPrice(level.Plan.Peer) * percent / 100;

    /// <summary>
    /// Help grows dearer as tasks, boxes and activities unlock, which soon pay twice what the levels do: by three quarters
    /// every fifteen levels from level 21, up to 5.5 times. The entry stays cheap, so that there is always a way on.
    /// </summary>
    private static int Help(GeneratedLevel level, int percent) =>
        Coins(level, percent) * (4 + 3 * Math.Clamp((level.Plan.Peer - 6) / 15, 0, 6)) / 4;

    /// <summary>Starts at 140 and rises by 20 every fifteen levels; later, every sixty.</summary>
    private static int EntryPrice(int level)
    {
        const int LastSteepLevel = 321;
        return 140 + 20 * ((Math.Min(level, LastSteepLevel) - 6) / 15 + Math.Max(level - LastSteepLevel, 0) / 60);
    }
}
