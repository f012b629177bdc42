using Veltrane.Game.Map;

namespace Veltrane.Game.Home;

/// <summary>The play button, which names the next level and leads to it.</summary>
public sealed class pkUIBtnNextLevel : Component
{
    private Label mShowNowStageLevel = null!;
    private int lastLevel;

    public int nowlevelID { get; private set; }

    public static Node Build()
    {
        var play = new pkUIBtnNextLevel();
        return Kit.Primary("", play.BtnClick, Kit.BigButton)
            .Wide(300)
            .Named(nameof(pkUIBtnNextLevel))
            .Into(out play.mShowNowStageLevel)
            .With(play);
    }

    public void LoadData(int levelId) => mShowNowStageLevel.SetKey("LEVEL_X", $"{nowlevelID = levelId}");

    /// <summary>Missing lives do not stop it: the start panel charges for them.</summary>
    public void BtnClick()
    {
        GameDotting.SetAfDotting(EAfDottingType.home_play_click);
        TGATrackManager.TGATrackEvent(ETGAEvent.home_play_click);
        MapPanel.Play();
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
        if (MapPanel.Instance?.GameMap?.PositionToPlay is not { } next)
            return;

        // A stop bears the number of the level before it.
        var level = next.IsLevel() ? next.levelId : Math.Min(next.levelId + 1, lastLevel);
        if (level != nowlevelID)
            LoadData(level);
    }
}
