using Newtonsoft.Json;
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.Data;

/// <summary>How far the player is on the level map, and what they have won and opened along it.</summary>
public class MapDataEntity() : BaseEntity<MapDataEntity>(GameInterface.MapData)
{
    /// <summary>The furthest position reached, counting rewards and mini games too. Of two saves the larger wins.</summary>
    public int MapItemIndex
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The level that the map offers next.</summary>
    public int LevelID
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The best stars of each level won.</summary>
    public Dictionary<int, int> LeverStarCount
    {
        get;
        set => Replace(ref field, value);
    } = [];

    [JsonProperty]
    public Dictionary<int, int> ChallengeStageStarCount { get; private set; } = [];

    /// <summary>The reward positions opened.</summary>
    public List<int> OpenStageReward
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The mini-game positions opened.</summary>
    public List<int> OpenMiniGame
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> OpenStarBox
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public Dictionary<int, int> LeverWinCount
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The play history by level id.</summary>
    public Dictionary<int, MapData> MapDatas
    {
        get;
        set => field = value ?? [];
    } = [];

    protected override void OnInit()
    {
        if (MapItemIndex == 0 && LeverStarCount.Count == 0)
        {
            MapItemIndex = LevelID = 1;
            (LeverStarCount, OpenStageReward, OpenMiniGame) = ([], [], []);
        }
        // From the first position, the frontier finds its way back over whatever was won.
        MapItemIndex = Math.Max(MapItemIndex, 1);
        MapLevelController.Instance.InitMapInfo();
        GameDataCenter.GameStageLevelID = LevelID;
    }
}
