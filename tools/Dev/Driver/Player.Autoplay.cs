using Newtonsoft.Json;
using Veltrane.Dev.Autoplay;
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Driver;

// Leaving the moves to the automatic player.
public sealed partial class Player
{
    /// <summary>Plays the level that is on screen or opening, until it is won or given up and its cards are gone.</summary>
    public LevelOutcome PlayLevel() => new AutoPlayer(this).Play();

    /// <summary>Asks for a level file by name, with the prices and rewards of a map level.</summary>
    public void EnterLevel(string file, int level = SketchLevel) => EnterLevel(level, () => ReadLevel(file));

    /// <summary>From the idle map, asks for a level file in place of the level won last. The save is left as it is.</summary>
    public void EnterShowcase(string file)
    {
        var (map, level) = (MapLevelController.Instance, MapDataEntity.Current.LevelID - 1);
        map.SetShowInfo(map.PositionOfLevel(level));
        GameDataCenter.GameStageLevelID = level;
        GameDataCenter.CurGameMode = new SketchMode(level, () => ReadLevel(file));
        GameDataCenter.ActiveMode.EnterPaidBattle();
    }

    public static LevelGameData ReadLevel(string file) =>
        JsonConvert.DeserializeObject<LevelGameData>(ShippedAssets.Load<TextAsset>(AssetPaths.Level(file))?.Text ?? "")
        ?? throw new ArgumentException($"There is no level file \"{file}\".");
}
