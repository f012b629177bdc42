using Veltrane.Game.Home;

namespace Veltrane.Game.Map;

/// <summary>
/// The map screen under the home panel. It runs the steps that follow a level, shows the chapter of the marker, and
/// rebuilds that when the chapter or the save changes.
/// </summary>
public sealed partial class MapPanel : Singleton<MapPanel>
{
    /// <summary>The seconds for which the curtain stays up after the map has been built.</summary>
    public const float CurtainHold = 1;

    private Node mapNode = null!;
    private Node leftTip = null!;
    private Node rightTip = null!;
    private Node _Mask = null!;

    /// <summary>Counts the chapter loads, so that one that has been overtaken can be dropped.</summary>
    private int request;

    /// <summary>Play has led here from another chapter.</summary>
    private bool playsWhenShown;

    /// <summary>The map is built and uncovered. No home pop-up opens before that.</summary>
    public static bool IsMapLoadFinish { get; set; }

    /// <summary>The chapter view; null while it loads.</summary>
    public GameMap? GameMap { get; private set; }

    public bool IsMasked => _Mask.Active;

    private static MapLevelController Model => MapLevelController.Instance;

    private (EGameEvet, GameEventHandler)[] Handlers =>
        [
            (EGameEvet.EnterBattleUI, EnterBattleUI),
            (EGameEvet.PreviousChapter, ChangeChapter),
            (EGameEvet.NextChapter, ChangeChapter),
            (EGameEvet.RefreshUIByDataChange, RefreshUIByDataChange),
            (EGameEvet.GMSetLevelMap, RefreshUIByDataChange),
        ];

    /// <inheritdoc cref="GameMap.Play"/>
    public static void Play() => Instance?.GameMap?.Play();

    public static void OnDownLoadMap() => GameMap.OnDownLoad();

    /// <summary>Plays the tune of the chapter on show.</summary>
    public static void PlayTune() => AudioManager.PlayBGAudio(ChapterScenery.Of(Model.showInfo?.chapter ?? 1).Tune);

    /// <summary>The same, as a window with a tune of its own goes. One that has led into a level leaves that its music.</summary>
    public static void ResumeTune()
    {
        if (GameMain.CurGameFsmState == EGameFsmState.LobbyFinish)
            PlayTune();
    }

    public void Init()
    {
        SetMaskShow(false);
        this.Listen(Handlers);

        LevelRewards.QueueUnpaid();
        QueueMissedProps();
        if (MapLevelController.IsBattleToHome)
        {
            QueueCollectProp();
            Model.CheckOpenNextPos();
        }
        else if (Model.showInfo is { } shown && shown.IsLevel())
            shown.starCount = Model.GetLevelStarCount(shown.levelId);

        (MapLevelController.IsBattleToHome, MapLevelController.OpenTouchEvent) = (false, true);
        ShowArrows(left: false, right: false);
        AddGameMap(null, null);
    }

    public void CloseMap() => UIManager.Instance.RemoveUI(Node);

    /// <summary>Makes the chapter view deaf, once the player has chosen to enter a level.</summary>
    public void RemoveEvent() => GameMap?.RemoveEvent();

    /// <summary>Scrolls back to the marker.</summary>
    public void OnMoveMap() => GameMap?.MoveMapToLevel(isInit: false);

    /// <summary>Blocks taps on the map, or lets them through again.</summary>
    public void SetMaskShow(bool isShow) => _Mask.Active = isShow;

    /// <summary>Shows the arrows that point to a marker beyond the edge of the view.</summary>
    public void ShowArrows(bool left, bool right) => (leftTip.Active, rightTip.Active) = (left, right);

    protected override void OnDisable()
    {
        CancelCalls();
        (GameMap, playsWhenShown) = (null, false);
        request++;
    }

    private static void QueueCollectProp()
    {
        var level = MapLevelController.mapData.LevelID;
        Model.isPlayCollectTween =
            Model.GetLevelStarCount(level) > 0
            && CollectPropsLevelC.GetDataList().Find(row => row.level == level) is { } prop
            && !PlayerDataEntity.Current.TimeCoinCollectProps.Contains(prop.itemId);
        if (!Model.isPlayCollectTween)
            return;

        var queue = WindowsTaskManager.Instance;
        queue.InsertWindowInfo(queue.GetTaskInfo(EWindowTaskType.ECollectProp, QueueID.UICollectPropToCoin, level));
    }

    /// <summary>A prop that was not collected when its level was won, as after quitting, is offered until it is.</summary>
    private static void QueueMissedProps()
    {
        var queue = WindowsTaskManager.Instance;
        if (queue.IsWaiting(QueueID.UICollectPropToCoin))
            return;

        var missed = CollectPropsLevelC
            .GetDataList()
            .Where(row => row.level < MapLevelController.mapData.LevelID && Model.GetLevelStarCount(row.level) > 0)
            .Select(row => row.itemId)
            .Except(PlayerDataEntity.Current.TimeCoinCollectProps);
        foreach (var prop in missed)
            queue.AddWindowInfo(
                queue.GetTaskInfo(
                    EWindowTaskType.ENormal,
                    QueueID.UICollectPropToCoin,
                    new CollectPropToCoin.Find(prop)
                )
            );
    }

    private void Uncover()
    {
        IsMapLoadFinish = true;
        MapLoadingPanel.CloseLoadingPanel();
        LoadingManager.Instance.CloseLoadingPanel(LoadType.Yun);
        if (playsWhenShown)
            Play();
        playsWhenShown = false;
    }

    /// <summary>Goes on to the next chapter and enters its first level, unless that has to be downloaded first.</summary>
    public void PlayNextChapter()
    {
        playsWhenShown = Model.IsChapterPresent(Model.showInfo!.chapter + 1);
        GameMap.OnNextChapter();
    }

    private void EnterBattleUI(object? sender, EventArgs? args) => CloseMap();

    private void RefreshUIByDataChange(object? sender, EventArgs? args)
    {
        Model.InitMapInfo();
        GameMap?.RemvoePanelAndAllItem();
        AddGameMap(null, null);
    }

    private void ChangeChapter(object? sender, EventArgs? args)
    {
        PlayTune();
        AddGameMap(sender, args);
    }

    private void AddGameMap(object? sender, EventArgs? args)
    {
        GameMap = null;
        var template = $"GameMap{Model.showInfo?.chapter}";
        if (!UIManager.IsExitAsset(template))
        {
            DebugEx.LogError($"There is no chapter map \"{template}\".");
            Uncover();
            return;
        }
        UIManager.Instance.AddUI(template, mapNode, Node, UiType.Cell, MapLoadedCall, [++request]);
    }

    private void MapLoadedCall(Node map, object?[] cmd)
    {
        if (!request.Equals(cmd[0]))
        {
            UIManager.Instance.RemoveUI(map);
            return;
        }
        GameMap = map.Stretch().Require<GameMap>();
        GameMap.Init(this);
        CallAfter(CurtainHold, Uncover);
    }
}
