using Veltrane.Game.Updates;

namespace Veltrane.Game.Map;

// Going to another chapter. Each change happens behind the clouds, which the map panel parts again.
public sealed partial class GameMap
{
    /// <summary>Downloads the chapters up to one past the frontier's, and then shows the frontier.</summary>
    public static void OnDownLoad()
    {
        var frontier = MapLevelController.GetLevelInfo();
        var shown = Model.showInfo?.chapter ?? 1;
        var bundles = Model.GetMapLevelRes(shown + 1, Math.Max((frontier?.chapter ?? 1) - shown, 1));
        InGameUpdateManager.Instance.AddDownLoad(bundles, Downloaded);

        void Downloaded(bool success)
        {
            if (success)
                ChangeChapter(() => Model.showInfo = frontier ?? Model.showInfo, EGameEvet.NextChapter);
        }
    }

    public static void OnPreviousChapter()
    {
        MapLevelController.IsAutoNextLevel = false;
        if (Model.showInfo is { chapter: > 1 })
            ChangeChapter(Model.SetChapterEndLevel, EGameEvet.PreviousChapter);
    }

    /// <summary>Goes on if the next chapter is open and on the device; offers its download if it is only open.</summary>
    public static void OnNextChapter()
    {
        MapLevelController.IsAutoNextLevel = false;
        if (Model.showInfo is not { chapter: var chapter } || chapter >= MapLevelController.OpenChapter)
            return;

        if (Model.IsChapterPresent(chapter + 1))
            NextChapter();
        else if (GameSetting.Instance.IsEnableAssetsUpdate)
            OpenPanelMangr.OpenUIWindow(nameof(DownLoadTipPanel), new DownLoadTipPanel.Offer(OnDownLoad));
        else
            DebugEx.Log("当前关闭更新模式 下一章节资源不全 无法进入！");
    }

    public static void NextChapter() => ChangeChapter(Model.SetChapterStartLevel, EGameEvet.NextChapter);

    private static void ChangeChapter(Action moveMarker, EGameEvet rebuild)
    {
        // A marker that is on its way would arrive behind the clouds, and offer its level there.
        if (LoadingManager.Instance.OpenLoadingPanel(Change, LoadType.Yun))
            MapPanel.Instance?.RemoveEvent();

        void Change()
        {
            moveMarker();
            Model.ChooseShownLevel();
            MapPanel.Instance?.GameMap?.RemvoePanelAndAllItem();
            EventListenerManager.Trigger(rebuild, null);
        }
    }

    /// <summary>A star box has sent the marker to a level of another chapter.</summary>
    private void BoxJumpChapter(object? sender, EventArgs? args)
    {
        MapLevelController.IsAutoNextLevel = false;
        RemvoePanelAndAllItem();
        OpenEnterBattleTip(checkStarBoxGuide: true);
        EventListenerManager.Trigger(EGameEvet.NextChapter, null);
    }
}
