using Veltrane.Game.Battle;
using Veltrane.Game.Home;

namespace Veltrane.Dev.Driver;

// Before and after a level: its start panel and its result screen.
public sealed partial class Player
{
    public int Lives => PlayerItemManager.GetLifeCount();

    /// <summary>Taps a level on the map and waits for its start panel. From start-up, it is the player's next level.</summary>
    public LevelStartPanel OpenStartPanel(int level)
    {
        if (GameMain.CurGameFsmState != EGameFsmState.LobbyFinish)
        {
            GoHome(level);
        }
        TapLevel(level);
        return WaitFor<LevelStartPanel>();
    }

    /// <summary>Presses Play or Retry on the start panel, and waits until the first move is due.</summary>
    public void PressPlay()
    {
        LeaveStartPanel();
        WaitForPlay();
    }

    /// <summary>Presses its play button, without waiting for the deal.</summary>
    public void LeaveStartPanel()
    {
        var panel = WaitFor<LevelStartPanel>();
        Tap(panel.Node.FindDeep("Footer")!.Children.First(button => button.Active));
        WaitUntilGone<LevelStartPanel>();
    }

    /// <summary>Waits until the result screen has credited and counted everything.</summary>
    public pkUIBattleResultPanel WaitForResult()
    {
        var result = WaitFor<pkUIBattleResultPanel>(seconds: 60);
        WaitUntil(() => result.IsSettled, what: "the result to be counted");
        return result;
    }

    /// <summary>The button that leads from a result to the map.</summary>
    public static string WayOutOf(pkUIBattleResultPanel result) =>
        result.IsWin ? "STAGE_QUIT_LEVEL_NEXT" : "STAGE_QUIT_LEVEL_HOME";

    /// <summary>Presses Next or Home as soon as that is possible, and waits until the level has been left.</summary>
    public void LeaveResult()
    {
        var result = WaitFor<pkUIBattleResultPanel>(seconds: 60);
        Tap(WayOutOf(result));
        WaitUntilGone<pkUIBattleResultPanel>();
    }

    /// <summary>Presses Retry on the result screen, and waits for the start panel.</summary>
    public LevelStartPanel RetryFromResult()
    {
        WaitFor<pkUIBattleResultPanel>(seconds: 60);
        Tap("STAGE_BUTTON_RETRY");
        return WaitFor<LevelStartPanel>();
    }

    /// <summary>Wins by merging these cards, with the given stars whatever the score, and waits for the result to open.</summary>
    public pkUIBattleResultPanel WinWithStars(string cards, int stars)
    {
        var rules = ConstConfig.mData;
        var marks = (rules.starStageOne, rules.starStageTwo, rules.starStageThree);
        (rules.starStageOne, rules.starStageTwo, rules.starStageThree) = (MarkOf(1), MarkOf(2), MarkOf(3));
        Merge(cards);
        var result = WaitFor<pkUIBattleResultPanel>(seconds: 60);
        (rules.starStageOne, rules.starStageTwo, rules.starStageThree) = marks;
        return result;

        // Any score passes the marks of the stars that are wanted, and none the others.
        float MarkOf(int star) => star <= stars ? star * 1e-6f : star;
    }

    /// <summary>Gives the coins of the first login, which a player who was given a past has missed. It brings no lives.</summary>
    public void GrantStartingBalances() =>
        PlayerItemManager.SetChangeItemNun(commonRewardType.coin, ConstConfig.mData.initialCoins);

    /// <summary>Gives the lives of a player who has been away for an hour.</summary>
    public void RecoverLives() =>
        PlayerItemManager.SetChangeItemNun(commonRewardType.life, PlayerLifeManager.MaxLifeCount);
}
