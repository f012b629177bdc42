/*
 * Pictures small panels, loading curtains, the save warning and the guide's mask over the home
 * screen. Most panels go through Show, which adds one to its layer, starts it, pictures it and
 * removes it, so that the next begins on a clear screen. The curtains, warning and feedback window
 * are raised through their own managers instead, and have to be lifted there too where another
 * picture follows.
 */
using Veltrane.Game.Home;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The small shared panels, the curtains and the guide's mask.</summary>
internal static class NoticeShots
{
    [Shot]
    private static void Notices(Player player)
    {
        player.GoHome();
        Show<UIQuitGame>(player, "quit", panel => panel.Init());
        // The ticket is given between two showings of the same panel, so the second has a bonus to
        // show.
        PlayerItemManager.SetChangeItemCount(commonRewardType.freeTicket, 1);
        Show<UIQuitGame>(player, "quit-with-bonuses", panel => panel.Init());
        Show<DownLoadTipPanel>(player, "download", panel => panel.Init());
        Show<PKLoadingFailed>(player, "loading-failed", panel => panel.init());
        Show<UnconnectInternetPanel>(player, "no-network", panel => panel.Init());
        Show<GameTextTip>(player, "text-tip", panel => panel.Init("Ad loading  failed，please try again later."));
        Show<UIToastPanel>(player, "star-toast", panel => panel.Init(isStarReward: true));
        Show<RewardBoxEffect>(player, "star-fountain", panel => panel.Init());
    }

    [Shot]
    private static void Curtains(Player player)
    {
        player.GoHome();
        LoadingManager.Instance.OpenLoadingPanel(null, LoadType.Yun);
        player.WaitFor<ViewLoadingYunPanel>();
        // Caught 0.13 seconds after the panel appears, while the clouds are still closing.
        // SnapAndLift then waits one more second for the full curtain.
        player.Wait(0.13f);
        player.Snap("curtain-clouds-gathering");
        SnapAndLift(LoadType.Yun, "curtain-clouds");
        LoadingManager.Instance.OpenLoadingPanel(null, LoadType.Normal);
        SnapAndLift(LoadType.Normal, "curtain-plain");

        pkUIWaittingPanel.OpenWaittingPanel();
        player.Wait(0.5f);
        player.Snap("spinner");

        // The curtain is closed by the type it was opened with, and must be gone before the next
        // one opens.
        void SnapAndLift(LoadType curtain, string name)
        {
            player.Wait(1);
            player.Snap(name);
            LoadingManager.Instance.CloseLoadingPanel(curtain);
            player.WaitUntilGone<CurtainPanel>();
        }
    }

    [Shot]
    private static void Trouble(Player player)
    {
        player.GoHome();
        // With the longest possible interval no timed save update falls due during the shot, so
        // the warning shown by hand stays as set.
        SaveDataManager.Instance.UpdateInterval = float.MaxValue;
        SaveWarning.Show(isFailing: true);
        player.Wait(1);
        player.Snap("save-warning");
        // Taken down so that it isn't in the feedback picture.
        SaveWarning.Show(isFailing: false);

        pkUISettingsPanel.Open(isGameing: false);
        player.WaitFor<pkUISettingsPanel>().FeedBackButtonClick();
        player.Wait(1);
        player.Snap("feedback-address");
    }

    [Shot]
    private static void GuideMask(Player player)
    {
        player.GoHome();
        var canvas = UIManager.Instance.HeightCanvas;
        var target = canvas.AddChild(() => Kit.Picture("Icons/ChestClosed", 150)).At(200, -120);
        // The hole is worked out from the chest's place on the canvas, so the chest must be added
        // and positioned first.
        var hole = TolvikTools.GuideMaskInfo(canvas, target, dailyTime: 0);
        UIManager.Instance.AddUI(
            nameof(pkGuideMask),
            UIMatchType.Height,
            UiType.Cell,
            (mask, _) => mask.Require<pkGuideMask>().Init(hole)
        );
        player.WaitFor<pkGuideMask>();
        // Show removes only the finger. The mask was added separately and waited for, so it is
        // already under the finger when the picture is taken.
        Show<pkUIGuideFinger>(
            player,
            "guide-mask",
            finger => finger.Init(new GuideMergeEventData { BeginPos = target.Position })
        );
    }

    private static void Show<T>(Player player, string name, Action<T> init)
        where T : Component
    {
        // The layer comes from the data registered under the type's name. A type without an entry
        // gives null and fails here, so a new panel must be registered before it is shown.
        var layer = UIDataGroup.ResolveData(typeof(T).Name)!.Type;
        UIManager.Instance.AddUI(typeof(T).Name, UIMatchType.Auto, layer, (node, _) => init(node.Require<T>()));
        var panel = player.WaitFor<T>();
        player.Wait(0.8f);
        player.Snap(name);
        UIManager.Instance.RemoveUI(panel.Node);
    }
}
