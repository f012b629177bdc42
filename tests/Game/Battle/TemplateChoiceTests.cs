/*
 * Checks which template a level is dealt: by failures before the first win, by weights after it,
 * and in full cycles over repeated plays. The first two tests go through Choose, which replaces
 * the static template table and the level's record and then asks for a variant. The last one plays
 * a level through Player instead. Each test calls LoadSave before it touches
 * MapDataEntity.Current.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Game.Battle;

public class TemplateChoiceTests
{
    private const int Level = 5;

    [Journey]
    public void The_difficulty_follows_the_failures_until_the_first_win_and_the_weights_after(Player player)
    {
        player.LoadSave();
        ReduceDifficultyRuleC.SetRows(
            new()
            {
                [9] = new() { id = 9, Difficulty = Cells(5, 5, 3) },
            }
        );

        // This call and the next differ only in the last failed difficulty, 3 against 2, and that
        // alone moves the choice from 3 to 4.
        Assert.Equal(3, Choose([1, 3, 4], failed: [4, 3]));
        Assert.Equal(4, Choose([1, 3, 4], failed: [4, 2]));
        Assert.Equal(1, Choose([1, 2], failed: [1, 5]));
        Assert.Equal(4, Choose([1, 2, 4], failed: [5, 1]));
        Assert.Equal(3, Choose([3], failed: [1, 1]));

        // A star marks the level as won, so from here the weights decide.
        MapDataEntity.Current.LeverStarCount[Level] = 1;
        // Weights belong to difficulties 1, 2 and 3 in turn. Difficulty 1 has weight 0 and 3 has
        // no template, which leaves 2 as the only possible draw.
        Assert.Equal(2, Choose([1, 2], failed: [1, 1], weights: [0, 50, 50]));
        // The one weight is for difficulty 1, which has no template, so nothing is chosen.
        Assert.Null(Choose([2], failed: [], weights: [10]));
    }

    [Journey]
    public void A_difficulty_that_the_stretch_has_used_up_gives_way_to_the_next(Player player)
    {
        player.LoadSave();
        StarBoxInfoC.SetRows(
            new()
            {
                [1] = new() { RangeLevel = [new() { min = 1, max = 99 }], levelCount = 3 },
            }
        );
        // Levels 4 to 6 form a stretch of three with one place each for difficulties 1, 2 and 3.
        // Once level 4 has been completed at 2, that place is gone and level 5 moves on to 3.
        StageInfoC.SetText("stageInfo", "id\thardInitID\r\n4\t1\r\n5\t2\r\n6\t3\r\n");
        Assert.Equal(2, Choose([1, 2, 3], failed: []));

        MapDataEntity.Current.MapDatas[4] = new() { FirstCompleteDifficulty = 2 };
        Assert.Equal(3, Choose([1, 2, 3], failed: []));
    }

    [Journey]
    public void Every_template_is_dealt_once_with_shifted_ranks_before_any_comes_again(Player player)
    {
        const int LevelWithThreeTemplates = 4;
        player.LoadSave();
        MapDataEntity.Current.LeverStarCount[LevelWithThreeTemplates] = 1;

        var plays = Enumerable.Range(0, 6).Select(_ => Play()).ToList();

        // Six plays are two cycles of three; the order inside a cycle is free.
        Assert.All(plays.Chunk(3), cycle => Assert.Equal([1, 2, 3], cycle.Order()));

        int Play()
        {
            player.StartLevel(LevelWithThreeTemplates);
            var (template, shift) = (
                GameDataCenter.FLevelGameDataVariant!,
                GameDataCenter.FLevelGameDataVariantCardChangeOrder
            );
            // A shift of 0 or 13 would leave the ranks as they were. The sum below wraps within 1
            // to 13: rank 12 shifted by 3 gives (12 + 3 - 1) % 13 + 1 = 2.
            Assert.InRange(shift, 1, 12);
            Assert.Equal(
                (template.LevelGameData.DData[0].O + shift - 1) % 13 + 1,
                BattleCenter.CurRecycleCard()!.PokerValue
            );
            Assert.NotEmpty(player.FittingCards);
            return template.id;
        }
    }

    /// <summary>
    /// Gives the difficulty of the chosen template, or null if there is none. The level's record is
    /// replaced on each call, so failures do not carry over between calls.
    /// </summary>
    private static int? Choose(int[] templates, List<int> failed, int[]? weights = null)
    {
        Load(templates);
        GameDataCenter.GameStageLevelID = Level;
        GameDataCenter.StageInfoData = new() { hardInitID = 2, TDP = Cells(weights ?? []) };
        MapDataEntity.Current.MapDatas[Level] = new() { LastFailedTemplateDifficulty = failed };
        return LevelGameDataVariantC.GetLevelGameDataVariant()?.difficulty;
    }

    private static void Load(int[] difficulties)
    {
        LevelGameDataVariantC.Data = difficulties
            .Select((grade, id) => new FLevelGameDataVariant { id = id, difficulty = grade })
            .ToDictionary(row => row.id);
        // Must follow the assignment of Data, so that it works on the new rows.
        LevelGameDataVariantC.InitData();
    }

    private static List<IntClass> Cells(params int[] values) =>
        [.. values.Select(value => new IntClass { Value = value })];
}
