namespace Veltrane.Game.Map;

// Laying the map out from the tables, and finding the saved progress on it.
public sealed partial class MapLevelController
{
    private const int MostChapters = 99;

    /// <summary>Rebuilds the layout. Every position is a new object afterwards, so a chapter view must be rebuilt too.</summary>
    public void InitMapInfo()
    {
        maxLevelCount = StageInfoC.GetMapLevelCount();
        IsAutoNextLevel = false;
        PlaceStarBoxes();
        MapPosInfo = LayOut()
            .Take(MostChapters * MapPositionCount)
            .GroupBy(position => position.chapter)
            .ToDictionary(chapter => chapter.Key, chapter => chapter.ToList());
        MaxPositionCount = Positions.Last().levelIndex;
        MaxChapterCount = Math.Min(ChapterInfoC.Infos.Count, MapPosInfo.Count);
        InitCheckLevel();
        CheckNextStarBox();
    }

    /// <summary>Moves the frontier over whatever is finished, and counts the stops behind a won level as done.</summary>
    public void InitCheckLevel()
    {
        mapData.MapItemIndex = Math.Min(mapData.MapItemIndex, MaxPositionCount);
        foreach (var position in Positions.TakeWhile(position => position.levelIndex <= mapData.MapItemIndex))
        {
            var isFrontier = position.levelIndex == mapData.MapItemIndex;
            var mayBeSkipped = !isFrontier || position.posType == MapPositionType.MiniGame;
            if (mayBeSkipped && GetLevelStarCount(position.levelId + 1) > 0)
                FinishStop(position);
            if (isFrontier && IsFinished(position))
                OpeNextIndex();
        }

        if (GetLevelInfo() is { } frontier)
        {
            showInfo = frontier;
            MoveFrontierTo(frontier);
        }
        IsOnDownLoadMap = CheckMapLevel(OpenChapter);
    }

    /// <summary>Whether a chapter up to this one needs a download. A chapter that is incomplete sends the map back.</summary>
    public bool CheckMapLevel(int openChapter)
    {
        for (var chapter = 1; chapter <= openChapter; chapter++)
        {
            if (IsChapterPresent(chapter))
                continue;

            var fallback = Math.Max(chapter - 1, 1);
            if (fallback != showInfo?.chapter && MapPosInfo.TryGetValue(fallback, out var positions))
                showInfo = positions[^1];
            return GameSetting.Instance.IsEnableAssetsUpdate;
        }
        return false;
    }

    /// <summary>Whether all of a chapter's resources are on the device.</summary>
    public bool IsChapterPresent(int chapter)
    {
        if (AssetManager.EnableEditorSimulation)
            return true;

        var (versions, bundles) = (VersionManager.Instance, GetMapLevelRes(chapter, 0));
        return GameSetting.Instance.IsEnableAssetsUpdate
            ? versions.GetDownAssetBundleListByABPath(bundles).Count == 0
            : bundles.TrueForAll(versions.GetAssetBundleAndAllDependencyExit);
    }

    /// <summary>The bundles that a chapter and so many after it need: maps, level backgrounds and level data.</summary>
    public List<string> GetMapLevelRes(int chapterid, int addChapter)
    {
        var chapters = Enumerable
            .Range(chapterid, addChapter + 1)
            .Where(chapter => chapter <= MaxChapterCount)
            .ToList();
        var versions = VersionManager.Instance;
        return
        [
            .. versions.GetAllAssetBundleNameWithDPByAssetPath(chapters.SelectMany(TemplatesOf).Distinct()),
            .. versions.GetAllAssetBundleNameWithDPByAssetBundlePath(chapters.SelectMany(ABUtility.GetChapterBundles)),
        ];

        static IEnumerable<string> TemplatesOf(int chapter) =>
            (ChapterInfoC.GetDataID(chapter)?.BgIds ?? [])
                .Select(background => AssetPaths.Template(PrefabType.Item, $"LevelBG{background.bgid}"))
                .Prepend(AssetPaths.Template(PrefabType.UI, $"GameMap{chapter}"));
    }

    private IEnumerable<MapPositionInfo> LayOut()
    {
        var (bands, placed) = (new Bands(), 0);
        for (var level = 1; level <= maxLevelCount; level++)
        {
            if (RewardSettingC.Infos.TryGetValue(level - 1, out var stop))
            {
                var position = Place((MapPositionType)stop.type, level - 1);
                position.previousLevelId = level - 1;
                yield return position;
            }

            var levelPosition = Place(MapPositionType.Level, level);
            (levelPosition.starCount, levelPosition.stageType) = (GetLevelStarCount(level), bands.Enter(level) ? 1 : 0);
            yield return levelPosition;
        }

        MapPositionInfo Place(MapPositionType type, int levelId) =>
            new()
            {
                chapter = placed / MapPositionCount + 1,
                posIndex = placed % MapPositionCount + 1,
                levelIndex = ++placed,
                posType = type,
                levelId = levelId,
            };
    }

    /// <summary>The blue bands: runs of one star-box span of levels, with a gap of one span between them.</summary>
    private sealed class Bands
    {
        private int after;
        private int length;

        public Bands()
        {
            var first = StarBoxInfoC.Infos.GetValueOrDefault(1);
            after = length = first?.levelCount ?? 0;
            if (first?.RangeLevel is [var range, ..] && range.max < 2 * after)
                length = StarBoxInfoC.GetDataByID(2)?.levelCount ?? length;
        }

        /// <summary>Whether a level lies in a band. Levels must be entered in order.</summary>
        public bool Enter(int level)
        {
            var isInside = after < level && level <= after + length;
            if (level == after + length && StarBoxInfoC.GetInfoForLevelId(level + 1) is { } gap)
            {
                after = level + gap.levelCount;
                length = StarBoxInfoC.GetInfoForLevelId(after + 1)?.levelCount ?? 0;
            }
            return isInside;
        }
    }
}
