namespace Veltrane.Game.Map;

/// <summary>What the star box's node and panels share: the current box, and the way back to a level that can raise it.</summary>
public static class CurrentStarBox
{
    public const int AllStars = 3;

    public static FBoxInfo Row => RowOf(Model.OpenStarBoxId);

    public static int Stars => Model.GetBoxStarCount();

    private static MapLevelController Model => MapLevelController.Instance;

    /// <summary>Sends the marker to the box's first level that lacks a star, which may lie in the chapter before.</summary>
    public static void PlayAgain(MapPositionInfo box)
    {
        DebugEx.Log("info.chapter {0}", box.chapter);
        var span = RowOf(box.levelId).levelCount;
        var level = Enumerable.Range(box.levelId - span, span).FirstOrDefault(LacksStars);
        if (Model.PositionOfLevel(level) is not { } target)
            return;

        // A stop that is still to be opened comes before the level behind it.
        if (MapLevelController.GetLevelInfo() is { } frontier && frontier.levelIndex < target.levelIndex)
            target = frontier;
        if (target.chapter == box.chapter)
        {
            DebugEx.Log("在本章节内");
            EventListenerManager.Trigger(EGameEvet.OnLevelItemClock, target, new EventBool(true));
            return;
        }
        DebugEx.Log("不在本章节内");
        Model.showInfo = target;
        EventListenerManager.Trigger(EGameEvet.BoxJumpChapter, null);

        static bool LacksStars(int level) => Model.GetLevelStarCount(level) < AllStars;
    }

    private static FBoxInfo RowOf(int box) =>
        StarBoxInfoC.GetInfoForLevelId(box - 1)
        ?? throw new InvalidOperationException($"No star-box row covers level {box - 1}.");
}
