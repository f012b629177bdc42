using Veltrane.Game.Battle;

namespace Veltrane.Game.UI;

/// <summary>Picks the look of the level being played.</summary>
public sealed class ThemeManager : DravikSingletion<ThemeManager>
{
    /// <summary>The festive theme while one runs, and otherwise that of the level's range; 0 for none.</summary>
    public int GetThemeId() =>
        festiveAirC.GetDataByDataTime(NetTimeTool.Instance.GetNetTime())?.theme
        ?? LevelThemeConfigC.GetThemeId(GameDataCenter.GameStageLevelID);
}
