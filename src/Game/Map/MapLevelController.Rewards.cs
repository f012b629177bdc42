namespace Veltrane.Game.Map;

// The star boxes, and the rewards that lie ahead.
public sealed partial class MapLevelController
{
    private const int StarBoxCount = 200;
    private const int LookAhead = 5;

    /// <summary>The levels at which a star box stands, ascending.</summary>
    public List<int> StarBoxId { get; } = [];

    /// <summary>The level of the next box to open. After the last box it stays on that one: ask <see cref="HasStarBox"/>.</summary>
    public int OpenStarBoxId { get; set; }

    public static int StarBoxOpenLevel => FunctionOpenC.GetFunOpenLevel((int)FunctionOpenID.StageStarBox);

    /// <summary>Whether an unopened star box stands on a level, in place of its node.</summary>
    public bool HasStarBox(int levelId) => levelId == OpenStarBoxId && !mapData.OpenStarBox.Contains(levelId);

    /// <summary>Finds the next box to open. One that the player has passed counts as opened.</summary>
    public void CheckNextStarBox()
    {
        foreach (var box in StarBoxId.Where(box => !mapData.OpenStarBox.Contains(box)))
        {
            if (box >= mapData.LevelID)
            {
                OpenStarBoxId = box;
                return;
            }
            RecordOpenedBox(box);
        }
    }

    /// <summary>Records the current box as opened. It stays the current one until <see cref="OpenNextStarBox"/>.</summary>
    public void TakeStarBox() => RecordOpenedBox(OpenStarBoxId);

    /// <summary>Goes on to the next box, once the current one has been taken.</summary>
    public void OpenNextStarBox()
    {
        DebugEx.Log("完成宝箱 {0}", OpenStarBoxId);
        EventListenerManager.Trigger(EGameEvet.FinishStarBox, null);
        CheckNextStarBox();
        DebugEx.Log("开启宝箱 {0}", OpenStarBoxId);
        EventListenerManager.Trigger(EGameEvet.OpenNextStarBox, null);
    }

    /// <summary>The stars earned towards the next box.</summary>
    public int GetBoxStarCount() => BoxSpan().Sum(GetLevelStarCount);

    public bool CheckBoxStarContainsLevel(int level) => BoxSpan().Contains(level);

    /// <summary>The nearest stop, star box or collect prop within five positions. A tie goes to the prop.</summary>
    public NextRewardInfo GetNextRewardCount(MapPositionInfo from)
    {
        var prop = NextCollectProp(from);
        return NextStopOrBox(from) is { } ahead && (prop == null || ahead.count < prop.count)
            ? ahead
            : prop ?? new NextRewardInfo();
    }

    private static void RecordOpenedBox(int box)
    {
        if (mapData.OpenStarBox.Contains(box))
            return;
        mapData.OpenStarBox.Add(box);
        mapData.SetChange();
    }

    private static NextRewardInfo? NextCollectProp(MapPositionInfo from)
    {
        var row = CollectPropsLevelC.GetDataList().Find(row => row.level - from.levelId is >= 0 and < LookAhead);
        if (row == null || row.level < mapData.LevelID)
            return null;
        return new NextRewardInfo
        {
            IsBiological = true,
            count = row.level - from.levelId + 1,
            biologicalIcon = ItemInfoC.GetDataByID(row.itemId)?.icon ?? "",
        };
    }

    private NextRewardInfo? NextStopOrBox(MapPositionInfo from)
    {
        for (var steps = 1; steps <= LookAhead && PositionAt(from.levelIndex + steps) is { } ahead; steps++)
        {
            if (ahead.IsLevel() ? HasStarBox(ahead.levelId) : !IsStopDone(ahead))
            {
                return new NextRewardInfo
                {
                    info = ahead,
                    count = steps,
                    IsBox = ahead.IsLevel(),
                };
            }
        }
        return null;
    }

    private void PlaceStarBoxes()
    {
        StarBoxId.Clear();
        for (var level = StarBoxOpenLevel; StarBoxId.Count < StarBoxCount; StarBoxId.Add(level))
            level += StarBoxInfoC.GetInfoForLevelId(level)?.levelCount ?? 0;
        OpenStarBoxId = StarBoxId[0];
    }

    private IEnumerable<int> BoxSpan()
    {
        var length = StarBoxInfoC.GetInfoForLevelId(OpenStarBoxId - 1)?.levelCount ?? 0;
        return Enumerable.Range(OpenStarBoxId - length, length);
    }
}
