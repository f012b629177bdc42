using Veltrane.Game.Map;

namespace Veltrane.Dev.Campaign;

/// <summary>Where a level lies on the map, which its stops decide.</summary>
public static class Chapters
{
    public static int Of(int level) => (PositionOf(level) - 1) / MapLevelController.MapPositionCount + 1;

    /// <summary>From 0 at the chapter's start to 1 at its end.</summary>
    public static float ProgressAt(int level) =>
        (PositionOf(level) - 1) % MapLevelController.MapPositionCount / (float)MapLevelController.MapPositionCount;

    public static int PositionOf(int level) => level + RewardSettingC.Infos.Keys.Count(after => after < level);
}
