using Veltrane.Game.Map;

namespace Veltrane.Dev.Campaign;

/// <summary>Where a level lies on the map, which its stops decide.</summary>
public static class Chapters
{
    public static int Of(int level) => (PositionOf(level) - 1) / MapLevelController.MapPositionCount + 1;

    public static int PositionOf(int level) => level + RewardSettingC.Infos.Keys.Count(after => after < level);
}
