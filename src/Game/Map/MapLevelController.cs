using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;

namespace Veltrane.Game.Map;

/// <summary>
/// The model of the level map. It lays the levels and stops out on chapters and keeps the player's progress along them.
/// The furthest open position is the frontier; <see cref="showInfo"/> is where the marker stands.
/// </summary>
public sealed partial class MapLevelController : DravikSingletion<MapLevelController>
{
    public const int MapPositionCount = 143;

    /// <summary>The positions of each chapter, in order.</summary>
    public Dictionary<int, List<MapPositionInfo>> MapPosInfo { get; private set; } = [];

    /// <summary>The position that the map shows and acts on; null until the first layout.</summary>
    public MapPositionInfo? showInfo { get; set; }

    /// <summary>A collect prop is still to fly from the frontier's node.</summary>
    public bool isPlayCollectTween { get; set; }

    public static MapDataEntity mapData => MapDataEntity.Current;

    public static int maxLevelCount { get; private set; }

    /// <summary>The chapters that are both described and laid out.</summary>
    public static int MaxChapterCount { get; private set; }

    /// <summary>The <see cref="MapPositionInfo.levelIndex"/> of the very last position.</summary>
    public static int MaxPositionCount { get; private set; }

    /// <summary>The frontier's chapter.</summary>
    public static int OpenChapter { get; set; } = 1;

    /// <summary>The next chapter has to be downloaded, and the home screen is to say so.</summary>
    public static bool IsOnDownLoadMap { get; set; }

    /// <summary>The home buttons answer taps.</summary>
    public static bool OpenTouchEvent { get; set; } = true;

    /// <summary>The marker walks on by itself once the map shows and its pop-ups are through.</summary>
    public static bool IsAutoNextLevel { get; set; }

    /// <summary>The map is being shown after a level.</summary>
    public static bool IsBattleToHome { get; set; }

    private IEnumerable<MapPositionInfo> Positions => MapPosInfo.Values.SelectMany(chapter => chapter);

    public static MapLevelController GetController() => Instance;

    /// <summary>The frontier.</summary>
    public static MapPositionInfo? GetLevelInfo() => Instance.PositionAt(mapData.MapItemIndex);

    /// <summary>Whether a position is a stop that has been opened or played.</summary>
    public static bool IsStopDone(MapPositionInfo position) =>
        DoneStops(position)?.Contains(position.levelIndex) == true;

    /// <summary>Records a stop as opened or played.</summary>
    public static void FinishStop(MapPositionInfo stop)
    {
        if (DoneStops(stop) is not { } done || done.Contains(stop.levelIndex))
            return;
        done.Add(stop.levelIndex);
        mapData.SetChange();
    }

    /// <summary>Whether it is time to ask for a rating.</summary>
    public bool CheckGameNow() =>
        PlayerDataEntity.Current.IsRateNowNew != 1 && ConstConfig.mData.rateNowOpen < mapData.LevelID;

    public List<MapPositionInfo> GetMapInfo(int chapter) => MapPosInfo[chapter];

    public MapPositionInfo? GetShowInfo() => showInfo;

    public void SetShowInfo(MapPositionInfo? info) => showInfo = info;

    /// <summary>The position of a level, or null when the level is not on the map.</summary>
    public MapPositionInfo? PositionOfLevel(int levelId) =>
        Positions.FirstOrDefault(position => position.IsLevel() && position.levelId == levelId);

    /// <summary>Shows the first position of the next chapter.</summary>
    public void SetChapterStartLevel() => showInfo = ChapterAround(+1)?[0] ?? showInfo;

    /// <summary>Shows the last position of the previous chapter.</summary>
    public void SetChapterEndLevel() => showInfo = ChapterAround(-1)?[^1] ?? showInfo;

    public MapPositionInfo? GetChapterEndLevelInfo() => ChapterAround(0)?[^1];

    public void OpeNextIndex()
    {
        if (mapData.MapItemIndex < MaxPositionCount)
            mapData.MapItemIndex++;
    }

    /// <summary>Opens the position after the shown one, which itself moves only over finished stops.</summary>
    /// <returns>The position to go to; null at the end of a chapter.</returns>
    public MapPositionInfo? OpenNextPosition()
    {
        while (showInfo != null)
        {
            if (GetMapInfo(showInfo.chapter).ElementAtOrDefault(showInfo.posIndex) is not { } next)
            {
                OpenNextChapter();
                break;
            }
            if (next.levelIndex > mapData.MapItemIndex)
            {
                Open(next);
                return next;
            }
            if (!IsStopDone(next))
                return next;
            showInfo = next;
        }
        return null;
    }

    /// <summary>Moves the frontier to the start of the chapter after the shown one, unless it is past that already.</summary>
    public void OpenNextChapter()
    {
        IsAutoNextLevel = false;
        if (ChapterAround(+1) is not [var first, ..] || first.levelIndex <= mapData.MapItemIndex)
            return;

        GameActivityController.OpenChapterActivity();
        GameDotting.SetAfDotting(EAfDottingType.chapter_unlock_success);
        MoveFrontierTo(first);
        EventListenerManager.Trigger(EGameEvet.ChageBtnNextChapter, null);
    }

    /// <summary>
    /// Where Play leads: on from a position that is done with, if the marker is about to leave it or something new lies
    /// next, and otherwise to the marker's own, such as a level of long ago that the player has chosen again.
    /// </summary>
    public MapPositionInfo? PositionToPlay(bool isLeaving)
    {
        if (showInfo is not { } here || !IsFinished(here) || NextFrom(here) is not { } next)
            return showInfo;
        return isLeaving || !here.IsLevel() || !IsFinished(next) ? next : here;
    }

    /// <summary>After a level: opens the next position, and queues the slider for any stars gained towards the star box.</summary>
    public void CheckOpenNextPos()
    {
        if (showInfo == null || CheckMapLevel(showInfo.chapter) || !IsFinished(showInfo))
            return;

        var played = showInfo;
        var next = OpenNextPosition();
        // The search passes over finished stops, but the marker stays on the level until it walks on.
        showInfo = played;

        var countsForBox = played.IsLevel() && CheckBoxStarContainsLevel(played.levelId);
        var gain = countsForBox ? GetLevelStarCount(played.levelId) - played.starCount : 0;
        if (next == null || gain == 0 || GetLevelStarCount(StarBoxOpenLevel) == 0)
            return;

        var queue = WindowsTaskManager.Instance;
        queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.EMapStar, QueueID.MapStarSlider, gain));
    }

    /// <summary>Leaves a level for the map.</summary>
    /// <param name="isNext">The marker is to walk on and offer the next level.</param>
    public void GameToMain(bool isNext)
    {
        IsBattleToHome = true;
        if (GameDataCenter.GameMode == EGameMode.Normal)
            IsAutoNextLevel = isNext;
        PlayerStageManager.ExitBattle();
    }

    /// <summary>Makes the level on which the marker stands the chosen one again, after a challenge had its own.</summary>
    public void ChooseShownLevel()
    {
        GameDataCenter.GameMode = EGameMode.Normal;
        GameDataCenter.GameStageLevelID = showInfo?.levelId ?? mapData.LevelID;
    }

    private static List<int>? DoneStops(MapPositionInfo position) =>
        position.posType switch
        {
            MapPositionType.Reward => mapData.OpenStageReward,
            MapPositionType.MiniGame => mapData.OpenMiniGame,
            _ => null,
        };

    private static void MoveFrontierTo(MapPositionInfo position)
    {
        OpenChapter = position.chapter;
        mapData.MapItemIndex = position.levelIndex;
        mapData.LevelID = position.levelId;
    }

    private static void Open(MapPositionInfo position)
    {
        MoveFrontierTo(position);
        EventListenerManager.Trigger(EGameEvet.OpenMapItemState, position);
        if (position.posType == MapPositionType.MiniGame)
            GameDotting.SetAfDotting(EAfDottingType.spin_unlock);
    }

    /// <summary>Whether a level has been won, or a stop is done.</summary>
    public bool IsFinished(MapPositionInfo position) =>
        position.IsLevel() ? GetLevelStarCount(position.levelId) > 0 : IsStopDone(position);

    /// <summary>The position after this one, in whatever chapter, past stops that are done.</summary>
    private MapPositionInfo? NextFrom(MapPositionInfo position)
    {
        var next = PositionAt(position.levelIndex + 1);
        while (next != null && IsStopDone(next))
            next = PositionAt(next.levelIndex + 1);
        return next;
    }

    private List<MapPositionInfo>? ChapterAround(int offset) =>
        showInfo == null ? null : MapPosInfo.GetValueOrDefault(showInfo.chapter + offset);

    private MapPositionInfo? PositionAt(int levelIndex) =>
        MapPosInfo
            .GetValueOrDefault((levelIndex - 1) / MapPositionCount + 1)
            ?.ElementAtOrDefault((levelIndex - 1) % MapPositionCount);
}
