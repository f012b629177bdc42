using Veltrane.Dev.Campaign.Layouts;
using Veltrane.Game.Activities.AdvancedChallenge;
using Veltrane.Game.Activities.Challenge;
using Veltrane.Game.Activities.PirateChest;
using static Veltrane.Game.Battle.ChallengeNormalGameMode;

namespace Veltrane.Dev.Campaign;

/// <summary>The levels of the activities that have their own. The activities' tables say which ids are wanted.</summary>
internal static class AdventureLevels
{
    private const int Seed = 9300;
    private const int MostCards = 34;

    /// <summary>What the map has taught by the level at which the first adventure unlocks, and needs no special layout.</summary>
    private static readonly string[] Known = ["Seaweed", "Big", "MoreCards", "Keys", "Suits", "Ropes"];

    /// <summary>Tasks of colours, which turn up in the course of play, and of faces, which are laid out.</summary>
    private static readonly int[] Chains = [1, 3, 4, 16, 17, 2, 5, 6, 9];

    /// <summary>The kinds of task along each challenge's trail, repeated: rescue, clear or chain.</summary>
    private static readonly Dictionary<int, string> Rhythms = new() { [1] = "RRCRH", [2] = "HHCHR" };

    public static IEnumerable<(string Path, string Text)> Files()
    {
        var levels = Challenges().Concat(AdvancedChallenge()).Concat(PirateChest()).ToList();
        foreach (var level in levels)
            yield return ($"content/levels/adventures/{level.Plan.Id}.json", CampaignFiles.TextOf(level.Data));
        yield return (
            "content/tables/stageInfo/adventures.tsv",
            StageRows.Table(
                levels,
                ("challengeTaskId", level => level.Plan.TaskId),
                ("ChallengeTaskPro", level => level.Plan.TaskId == 0 ? "" : "100,200;")
            )
        );
    }

    private static IEnumerable<GeneratedLevel> Challenges() =>
        ChallengeChapterInfoC
            .GetDataList()
            .SelectMany(chapter => chapter.Stages.Select((stage, place) => Challenge(chapter, stage.Value, place)));

    private static GeneratedLevel Challenge(ChallengeChapterInfoData chapter, int id, int place)
    {
        var rhythm = Rhythms[chapter.challengeId];
        var passed = (chapter.chapterId - 1) * chapter.Stages.Count + place;
        var task = rhythm[place % rhythm.Length] switch
        {
            'R' => CollectTask,
            'C' => ClearTask,
            _ => Chains[passed % Chains.Length],
        };
        Feature[] goal = task switch
        {
            CollectTask => [TaskFeatures.Creatures(count: 2 + passed / 8 % 4 + chapter.chapterId / 2)],
            ClearTask => [],
            _ => [TaskFeatures.Chain(ChallengeTaskC.GetDataByID(task)!)],
        };
        return Make(id, peer: 60, new(1 + chapter.chapterId, 4 - passed / 16f), extras: passed < 3 ? 0 : 1, task, goal);
    }

    private static IEnumerable<GeneratedLevel> AdvancedChallenge() =>
        AdvancedChallengChapterInfoC
            .GetDataList()
            .SelectMany(chapter =>
                chapter.ChapterLevels.Select(level =>
                    Make(level.Value, peer: 80, new(3, 3.5f - chapter.id * 0.4f), extras: 1 + chapter.id / 3)
                )
            );

    /// <summary>With few features, since only a plain card can carry a musket.</summary>
    private static IEnumerable<GeneratedLevel> PirateChest() =>
        PirateTreasureChestProgressRewardC
            .GetDataList()
            .SelectMany(stage =>
                stage.LevelId.Select(level =>
                    Make(level.Value, peer: 90, new(3, 3.5f - stage.id * 0.3f), extras: stage.id > 2 ? 1 : 0)
                )
            );

    private static GeneratedLevel Make(
        int id,
        int peer,
        Difficulty difficulty,
        int extras,
        int task = 0,
        params Feature[] goal
    )
    {
        var dice = new Dice(Seed + id);
        var known = dice.Shuffled(Feature.All.Where(feature => Known.Contains(feature.Name)));
        var plan = new LevelPlan(
            id,
            [.. goal, .. known.DistinctBy(feature => feature.Family).Take(extras).OrderBy(feature => feature.Family)],
            difficulty,
            dice.Shuffled(FieldLayout.All.KnownAt(peer).Where(layout => layout.CardCount <= MostCards))
        )
        {
            Peer = peer,
            TaskId = task,
        };

        // Under its own number the level would be held against a row that has yet to be written.
        var level = CampaignGenerator.Make($"draft_{id}", plan, dice, correction: 0);
        level.Data.LevelID = $"{id}";
        return level;
    }
}
