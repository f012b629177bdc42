using System.Globalization;
using Veltrane.Game.Battle;
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Game.Map;

// The stars, wins and plays of each level.
public sealed partial class MapLevelController
{
    /// <summary>The best stars of a level; 0 until it is won.</summary>
    public int GetLevelStarCount(int levelId) => mapData.LeverStarCount.GetValueOrDefault(levelId);

    /// <summary>The player has nothing new left to win, so every level counts as new again for activities.</summary>
    public bool IsAllWon => GetLevelStarCount(maxLevelCount) > 0;

    /// <summary>The stars that a win has to beat for an activity to count it.</summary>
    public int GetStarsToBeat(int levelId) => IsAllWon ? 0 : GetLevelStarCount(levelId);

    public int GetLevelWinCount(int levelId) => mapData.LeverWinCount.GetValueOrDefault(levelId);

    public void AddLevelWinCount(int levelId)
    {
        mapData.LeverWinCount[levelId] = GetLevelWinCount(levelId) + 1;
        mapData.SetChange();
    }

    /// <summary>Records a play, and keeps the level's best stars.</summary>
    public void SetLevelStarCount(int starNum, int levelid)
    {
        AddLevelStarNum(starNum);
        if (!mapData.LeverStarCount.TryGetValue(levelid, out var best))
            AchievementMangr.SetAchievementData(EAchievementType.EAchievement6, 1);
        mapData.LeverStarCount[levelid] = Math.Max(best, starNum);
        mapData.SetChange();
    }

    /// <summary>Adds a play of the current level to its history; 0 stars is a loss.</summary>
    public void AddLevelStarNum(int starNum)
    {
        var isNumbered =
            int.TryParse(GameDataCenter.LevelGameData?.LevelID, CultureInfo.InvariantCulture, out var level)
            && level > 0;
        var history = HistoryOf(isNumbered ? level : GameDataCenter.GameStageLevelID);
        history.PlayCount++;
        if (isNumbered)
            RecordResult(history, starNum);
        mapData.SetChange();
    }

    private static MapData HistoryOf(int level) =>
        mapData.MapDatas.GetValueOrDefault(level) ?? (mapData.MapDatas[level] = new MapData());

    private static void RecordResult(MapData history, int starNum)
    {
        history.StartNum.Add(starNum);
        if (starNum > 0 && history.FirstCompleteDifficulty < 1)
            history.FirstCompleteDifficulty = GameDataCenter.GetDifficulty(
                GameDataCenter.CurUseAddCardCount,
                GameDataCenter.DealCardMergeNum,
                starNum
            );
        if (starNum == 0 && GameDataCenter.FLevelGameDataVariant is { difficulty: var failed })
        {
            var before = history.LastFailedTemplateDifficulty is [var last, var times] && last == failed ? times : 0;
            history.LastFailedTemplateDifficulty = [failed, before + 1];
        }
    }
}
