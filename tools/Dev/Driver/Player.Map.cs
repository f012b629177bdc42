using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Driver;

// Reaching the map, and getting about on it.
public sealed partial class Player
{
    /// <summary>The chapter view that is shown.</summary>
    public GameMap Map => MapPanel.Instance.GameMap!;

    /// <summary>The map is built and uncovered, and nothing blocks it.</summary>
    public bool IsMapIdle =>
        MapPanel.IsMapLoadFinish
        && MapPanel.Instance is { IsLive: true, GameMap: not null, IsMasked: false }
        && UIManager.Instance is { CurTopUICount: 0, IsScreenMasked: false }
        && !LoadingManager.Instance.IsShown
        && WindowsTaskManager.Instance.GetTackCount() == 0;

    /// <summary>
    /// Starts the game as a player whose next level is <paramref name="level"/> (2 or more), and waits on the idle map.
    /// The pop-ups of this arrival are dropped. A save that is as far as that already is left as it is.
    /// </summary>
    /// <param name="prepare">Changes the save or the tables, after the past has been written.</param>
    public void GoHome(int level = 13, int? coins = null, Action? prepare = null)
    {
        GivePast(level);
        if (coins is { } balance)
            PlayerItemManager.ResetItemCount(commonRewardType.coin, balance);
        prepare?.Invoke();
        MapLevelController.Instance.InitMapInfo();
        GameDataCenter.GameStageLevelID = MapDataEntity.Current.LevelID;
        StartUp();
        DropPopups();
    }

    /// <summary>Before the login: has the player won every level below this one, with the tutorial and the stops done.</summary>
    public void GivePast(int level)
    {
        LoadSave();
        MapLevelController.Instance.InitMapInfo();
        var (map, save, record) = (MapLevelController.Instance, MapDataEntity.Current, PlayerDataEntity.Current);
        if (save.LevelID >= level)
            return;

        int[] usualStars = [3, 3, 2, 3, 1, 3, 2];
        for (var won = 1; won < level; won++)
            (save.LeverStarCount[won], save.LeverWinCount[won]) = (usualStars[won % usualStars.Length], 1);
        foreach (var position in map.MapPosInfo.Values.SelectMany(chapter => chapter).Where(at => at.levelId < level))
            MapLevelController.FinishStop(position);
        SettleLevelRewards(level);
        record.TimeCoinCollectProps =
        [
            .. CollectPropsLevelC.GetDataList().Where(row => row.level < level).Select(row => row.itemId),
        ];
        record.IsRateNowNew = record.OpenSubscription = 1;
        record.UiConnectFbWeb = record.UiCollectionEmail = true;
        record.UiTimeCoinOpen = level >= FunctionOpenC.GetDataByID((int)FunctionOpenID.TimingCoin)?.function_inf;
        SkipTutorial();
        GrantStartingBalances();
        RecoverLives();
        map.InitMapInfo();
        GameDataCenter.GameStageLevelID = save.LevelID;
    }

    /// <summary>Waits for the idle map, taking away whatever pop-ups come, unanswered.</summary>
    public void DropPopups()
    {
        WaitUntil(
            () =>
            {
                if (WindowsTaskManager.Instance.GetTackCount() > 0)
                    WindowsTaskManager.Instance.StopTask();
                if (UIManager.Instance.CurTopUICount > 0)
                    UIManager.Instance.RemvoeCurTopRootUI();
                return IsMapIdle;
            },
            what: "the idle map"
        );
    }

    public MapLevelItem LevelNode(int level) =>
        Map.Items.Select(item => item.Get<MapLevelItem>()).First(node => node?.LevelInfo.levelId == level)!;

    /// <summary>Turns the wheel until a part of the map is near the middle of the view, or the map ends.</summary>
    public void ScrollMapTo(Node part)
    {
        const float pixelsPerNotch = 110;
        var x = Map.Content.ToLocal(part.Position).X + Map.Content.LocalPosition.X - Map.Node.Size.X / 2;
        Scroll(Screen.Size / 2, -x / pixelsPerNotch);
        Wait(1);
    }

    /// <summary>Has a level of the map deal a sketch in place of its own cards, when it is next entered.</summary>
    public void DealSketch(int level, string field, string pile) =>
        GameDataCenter.CurGameMode = new SketchMode(level, () => LevelSketch.Build(field, pile));

    public void TapLevel(int level)
    {
        var node = LevelNode(level).Node;
        if (!CanTap(node))
            ScrollMapTo(node);
        Tap(node);
    }

    /// <summary>Counts the rewards of the levels below this one as paid, so that the map does not offer them.</summary>
    private static void SettleLevelRewards(int level) =>
        PlayerDataEntity.Current.OpenLittleStageReward = [.. LittleStageC.Infos.Keys.Where(won => won < level)];
}
