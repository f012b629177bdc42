using Newtonsoft.Json;

namespace Veltrane.Game.Battle;

/// <summary>The difficulty templates of the level being played, and the choice among them.</summary>
public static class LevelGameDataVariantC
{
    public static Dictionary<int, FLevelGameDataVariant>? Data { get; set; }
    public static Dictionary<int, List<FLevelGameDataVariant>> DifficultyData { get; private set; } = [];
    public static List<FLevelGameDataVariant> DataList { get; private set; } = [];
    public static string? curGameDataPath { get; private set; }

    /// <summary>Loads the table of a level, and tells whether it has one.</summary>
    public static void Read(string? gameDataName, Action<bool>? loadCallBack)
    {
        var path = StagePokerDataGroup.ResolveData(gameDataName)?.path;
        if (path == null || (path == curGameDataPath && Data != null))
        {
            loadCallBack?.Invoke(path != null);
            return;
        }

        ReadForm.Instance.ReadByPath<FLevelGameDataVariant>(
            path,
            rows =>
            {
                if (curGameDataPath != null)
                    AssetManager.UnloadAsync(curGameDataPath, ReadForm.Instance);
                (curGameDataPath, Data) = (path, rows);

                // A malformed template must not stall the deal: the level is played without any.
                Data = ReadForm.Attempt(path, ParsedRows);
                loadCallBack?.Invoke(Data != null);
            }
        );
    }

    /// <summary>Reloads a table at once, for the level editor.</summary>
    public static void ResetEditorTable(string assetPath)
    {
        Data = ReadForm.ReadConfigEditorByFilePath<FLevelGameDataVariant>(assetPath);
        InitData();
    }

    /// <exception cref="JsonException">A row's template is malformed.</exception>
    public static void InitData()
    {
        if (Data == null)
            return;
        Simulation.Current?.ProcessLevelGameDataVariant(Data);
        foreach (var row in Data.Values)
            row.LevelGameData = StoredJson.Read<LevelGameDataVariant>(row.cardData) ?? new();
        DataList = [.. Data.Values];
        DifficultyData = DataList.GroupBy(row => row.difficulty).ToDictionary(rows => rows.Key, rows => rows.ToList());
    }

    /// <summary>Chooses the template for this play of the current level.</summary>
    public static FLevelGameDataVariant? GetLevelGameDataVariant()
    {
        if (DifficultyData.Count == 0 || GameDataCenter.StageInfoData is not { } stage)
            return null;

        var histories = MapDataEntity.Current.MapDatas;
        var level = GameDataCenter.GameStageLevelID;
        histories.TryAdd(level, new());
        var choice = new TemplateDifficulty(level, stage, histories[level], [.. DifficultyData.Keys.Order()]);
        return GetDataByDifficulityID(choice.Choose(), histories[level]);
    }

    /// <summary>A template of one difficulty. None comes again until all have been used.</summary>
    public static FLevelGameDataVariant? GetDataByDifficulityID(int diffculty, MapData mapData)
    {
        if (!DifficultyData.TryGetValue(diffculty, out var candidates))
            return null;

        mapData.DifficultyTemplate.TryAdd(diffculty, []);
        var used = mapData.DifficultyTemplate[diffculty];
        if (candidates.TrueForAll(row => used.Contains(row.id)))
            used.Clear();

        var chosen = Rng.Pick(candidates.FindAll(row => !used.Contains(row.id)));
        used.Add(chosen.id);
        MapDataEntity.Current.SetChange();
        return chosen;
    }

    /// <summary>Shifts a template's rank by this play's offset, which keeps neighbours neighbours.</summary>
    public static int GetCardChangeOrder(int order) =>
        Ranks.Shift(order, GameDataCenter.FLevelGameDataVariantCardChangeOrder);

    /// <summary>The record of a template's face, shifted for this play.</summary>
    public static MergePokerData? FaceOf(DPokerData face) =>
        BattleNormalPokerRepository.GetOriginMergeData(face.S, GetCardChangeOrder(face.O));

    private static Dictionary<int, FLevelGameDataVariant>? ParsedRows()
    {
        InitData();
        return Data;
    }
}
