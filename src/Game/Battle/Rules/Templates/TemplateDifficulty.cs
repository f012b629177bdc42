using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

/// <summary>
/// Decides the difficulty of a play's template. Until a level is first won it follows the player's history; after
/// that it is drawn by the level's weights.
/// </summary>
/// <param name="available">The difficulties that have templates, in ascending order.</param>
internal sealed class TemplateDifficulty(int level, StageInfoData stage, MapData history, List<int> available)
{
    private const int None = 0;
    private const int LastLevelOfFixedDifficulty = 40;
    private const int EasiestReducible = 2;

    public int Choose()
    {
        var unbeaten =
            MapDataEntity.Current.LeverStarCount.GetValueOrDefault(level) < 1 && history.FirstCompleteDifficulty < 1;
        return stage.hardInitID > 0 && unbeaten ? Guided() : Weighted();
    }

    private int Guided()
    {
        var start =
            int.TryParse(GameDataCenter.LevelGameData?.LevelID, out var number) && number > LastLevelOfFixedDifficulty
                ? PlayerDataEntity.Current.FinalDiffculty()
                : stage.hardInitID;
        var wanted = history.LastFailedTemplateDifficulty is [var failedAt, var failures]
            ? AfterFailures(failedAt, failures)
            : FromLibrary(start);
        return available.LastOrDefault(difficulty => difficulty <= wanted, available[0]);
    }

    private int AfterFailures(int difficulty, int failures)
    {
        var rule = ReduceDifficultyRuleC.GetDataList().Find(row => row.id >= level);
        return rule?.Difficulty.ElementAtOrDefault(difficulty - EasiestReducible)?.Value == failures
            ? difficulty - 1
            : difficulty;
    }

    /// <summary>
    /// The levels between two star boxes share a library of difficulties, and each win uses one up, so that a stretch
    /// stays about as hard as it was designed.
    /// </summary>
    private int FromLibrary(int start)
    {
        if (StarBoxInfoC.GetInfoForLevelId(level) is not { levelCount: > 0 } box)
            return start;

        var first = level - (level - box.RangeLevel[0].min) % box.levelCount;
        var graded = Enumerable
            .Range(first, box.levelCount)
            .Select(StageInfoC.GetDataById)
            .OfType<StageInfoData>()
            .Where(row => row.hardInitID > 0)
            .ToList();
        var library = graded.Select(row => row.hardInitID).Order().ToList();
        var remaining = library.ToList();
        foreach (var row in graded)
        {
            if (MapDataEntity.Current.MapDatas.GetValueOrDefault(row.id)?.FirstCompleteDifficulty is > 0 and var won)
                remaining.RemoveAt(Math.Max(0, remaining.FindLastIndex(difficulty => difficulty <= won)));
        }

        var wanted =
            remaining.Contains(start) ? start
            : start < library.LastOrDefault() ? start + 1
            : start - 1;
        DebugEx.Log(
            $"初始库关卡区间：{first}-{first + box.levelCount - 1}初始库：{string.Join('|', library)} "
                + $"库剩余难度:{string.Join('|', remaining)} 实际难度：{wanted} 从库里取出的模板难度:{start}"
        );
        return wanted;
    }

    private int Weighted()
    {
        if (stage.TDP is not { Count: > 0 } weights)
            return Rng.Pick(available);

        var drawn = RandomData.RandomByWeight([.. available.Select(WeightOf)]);
        return drawn < 0 ? None : available[drawn];

        int WeightOf(int difficulty) => weights.ElementAtOrDefault(difficulty - 1)?.Value ?? 0;
    }
}
