using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.Home;

/// <summary>The play button, which names the next level and starts it.</summary>
public sealed class pkUIBtnNextLevel : Component
{
    private Label mShowNowStageLevel = null!;
    private int lastLevel;

    public int nowlevelID { get; private set; }

    /// <summary>The marker stands on a chest, wheel or star box, which comes before the level.</summary>
    private static bool IsAtOpenStop =>
        MapLevelController.Instance.showInfo is { } at
        && (!at.IsLevel() || MapLevelController.Instance.HasStarBox(at.levelId))
        && !MapLevelController.IsStopDone(at);

    private static bool IsAboutToWalk => MapPanel.Instance?.GameMap?.IsAboutToWalk == true;

    public static Node Build()
    {
        var play = new pkUIBtnNextLevel();
        return Kit.Primary("", play.BtnClick, Kit.BigButton)
            .Wide(300)
            .Named(nameof(pkUIBtnNextLevel))
            .Into(out play.mShowNowStageLevel)
            .With(play);
    }

    public void LoadData(int levelId) => mShowNowStageLevel.SetKey("LEVEL_X", nowlevelID = levelId);

    /// <summary>Missing lives do not stop it: the start panel charges for them.</summary>
    public void BtnClick()
    {
        // While the marker walks, the next level is not settled.
        if (MapPanel.Instance is not { IsMasked: false } map)
            return;

        GameDotting.SetAfDotting(EAfDottingType.home_play_click);
        TGATrackManager.TGATrackEvent(ETGAEvent.home_play_click);
        if (IsAboutToWalk)
        {
            map.GameMap!.SetOff();
            return;
        }
        (GameDataCenter.GameMode, GameDataCenter.GameStageLevelID) = (EGameMode.Normal, nowlevelID);
        if (IsAtOpenStop)
            OpenPanelMangr.OpenEnterBattleTip(EGameMode.Normal, IsOpenBox: false);
        else if (!GameSetting.Instance.IsEnableGmMode && nowlevelID <= Config.Instance.openStartItemLevel)
            GameDataCenter.ActiveMode.EnterBattle();
        else
            GameDataCenter.ActiveMode.OpenStagePanel(pkUIStartGamePanel.PanelShowType.EnterGame, EPageType.homePanel);
    }

    protected override void OnEnable()
    {
        lastLevel = StageInfoC.GetMapLevelCount();
        LoadData(MapLevelController.mapData.LevelID);
        this.Listen(EGameEvet.StageLevelReFlash, (_, args) => LoadData(((EventInt)args!).Value));
    }

    // The marker moves without an event.
    protected override void OnUpdate()
    {
        if (MapLevelController.Instance.showInfo is not { } marker)
            return;

        // A stop bears the number of the level before it, which has been won.
        var isPastLevel = IsAboutToWalk || (IsAtOpenStop && !marker.IsLevel());
        var level = isPastLevel ? Math.Min(marker.levelId + 1, lastLevel) : marker.levelId;
        if (level != nowlevelID)
            LoadData(level);
    }
}
