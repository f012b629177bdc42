namespace Veltrane.Dev.Campaign;

/// <summary>The generated levels' rows of <c>stageInfo</c>. Every price and reward is a multiple of the entry price.</summary>
internal static class StageRows
{
    private static readonly string[] ComboTasks = ["1;5;3;8", "4;2;11;3", "2;4;3;9", "1;6;2;10"];

    private static readonly (string Name, Func<LevelPlan, object> Cell)[] Columns =
    [
        ("id", level => level.Id),
        ("challengeStartCoins", level => Coins(level, 100)),
        ("coinsReward", level => Coins(level, 100)),
        ("CloseCoins", level => $"{Coins(level, 60)},{Coins(level, 80)};{Coins(level, 90)},{Coins(level, 110)};{Coins(level, 130)},{Coins(level, 160)}"),
        ("wild", level => Coins(level, 500)),
        ("Extra", level => $"{Coins(level, 400)};{Coins(level, 600)};{Coins(level, 800)}"),
        ("BackCoins", level => $"{Coins(level, 50)};{Coins(level, 100)};{Coins(level, 150)}"),
        ("clearPropsCoins", level => Coins(level, 600)),
        ("CanUsePropID", _ => "1003;1001;1007"),
        ("StarBoosterCoins", level => $"1003,{Coins(level, 400)};1001,{Coins(level, 500)};1007,{Coins(level, 600)}"),
        ("SolitaireTaskId", level => ComboTasks[level.Id % ComboTasks.Length]),
        ("difficulty", level => (level.Difficulty.Grade + 1) / 2),
        ("hardInitID", level => level.Difficulty.Grade),
        ("dispersionDifficulty", level => level.Difficulty.Grade),
        ("licensingDifficulty", level => level.Difficulty.Grade),
        ("solitairePro", level => 85 - 5 * level.Difficulty.Grade),
        ("turnPro", level => 78 - 8 * level.Difficulty.Grade),
        ("differenceProb", _ => 90),
        ("SpecialProbability", _ => "1;2"),
        ("SolitaireaddPro", _ => "75;80;85;90"),
        ("AddCardP", _ => "90;80;70;60;50"),
    ];

    public static string Table(IEnumerable<LevelPlan> levels) =>
        string.Join(
            '\n',
            [
                string.Join('\t', Columns.Select(column => column.Name)),
                "# Written by ./dev campaign.",
                .. levels.Select(level => string.Join('\t', Columns.Select(column => column.Cell(level)))),
                "",
            ]
        );

    /// <summary>A percentage of the entry price, which starts at 140 and rises by 20 every fifteen levels.</summary>
    private static int Coins(LevelPlan level, int percent) => (140 + 20 * ((level.Id - 6) / 15)) * percent / 100;
}
