/*
 * Pictures the home screen, its settings, prompts and reward windows, and a sheet of the game's
 * items. The shots go home first with a chosen level, then open windows and let them settle before
 * the picture. The fullest home screen has a normal and a square shot, which share one set-up so
 * that they differ only in the screen's shape. Prompts go through a local helper that opens,
 * fills, pictures and drops one window at a time.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Updates;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The home screen, its settings and prompts, and the reward windows.</summary>
internal static class HomeShots
{
    [Shot]
    private static void Home(Player player)
    {
        player.GoHome(level: 12, coins: 14_050);
        player.Wait(1);
        player.Snap("home");
        player.Tap("Gear");
        player.Wait(1);
        player.Snap("settings");
        player.Tap("Language");
        player.Wait(1);
        player.Snap("settings-languages");
        player.Tap("Close");
        player.Tap("Edit");
        player.Wait(1);
        player.Snap("settings-name");
    }

    [Shot]
    private static void Fullest(Player player)
    {
        ShowEveryEntrance(player);
        player.Snap("home-fullest");
    }

    [Shot(IsSquare = true)]
    private static void FullestSquare(Player player)
    {
        ShowEveryEntrance(player);
        player.Snap("home-fullest-square");
    }

    /// <summary>A late player on a day of the rota, with every standing entrance shown whether it is open or not.</summary>
    private static void ShowEveryEntrance(Player player)
    {
        // The rota and the guide switch come before GoHome, so that the home screen is built under
        // them.
        Player.FollowRota();
        GameSetting.Instance.EnableNoviceGuide = false;
        // The callback puts the subscription button's time a day ahead of the local clock.
        player.GoHome(
            level: 97,
            coins: 48_300,
            () => PlayerDataEntity.Current.ShowSubscriptionBtnTime = Clock.LocalNow.AddDays(1)
        );
        player.Wait(4);
        // Popups are dropped after the opening wait and again after each offer, since they would
        // cover the entrances.
        player.DropPopups();
        player.OpenOffer(551);
        player.DropPopups();
        player.OpenOffer(549);
        player.DropPopups();
        // Inactive children are included because the hidden entrances are the ones that need
        // switching on. It comes last, so the offers opened above have their entrances in place
        // too.
        foreach (var entrance in pkUIHomePanel.Instance.Node.GetAllInChildren<HomeEntrance>(includeInactive: true))
            entrance.Node.Active = true;
        player.Wait(0.5f);
    }

    [Shot]
    private static void Rewards(Player player)
    {
        player.GoHome(level: 12);
        // Two awards are opened back to back. The first is pictured and claimed, the flight is
        // caught 1.9 seconds later, and after 4 more seconds the second is on screen.
        OpenPanelMangr.OpenUIGeneralAward([new(1008, 12_500), new(1001, 1), new(1036, 3)], showinfo: true);
        // Nine ids with a count of 2 each, which is where the name reward-nine comes from.
        OpenPanelMangr.OpenUIGeneralAward([
            .. ((int[])[1002, 1003, 1004, 1006, 1007, 1013, 1018, 1030, 1009]).Select(id => new GeneralItemData(id, 2)),
        ]);
        player.Wait(1.5f);
        player.Snap("reward");
        player.Tap("ClaimBtn");
        player.Wait(1.9f);
        player.Snap("reward-flight");
        player.Wait(4);
        player.Snap("reward-nine");
    }

    [Shot]
    private static void Prompts(Player player)
    {
        player.GoHome(level: 12);
        Snap<RateNowPanel>("rate");
        Snap<pkPlayerMethodPanel>("how-to-play");
        Snap<pkUINoNetworkPanel>("no-network");
        Snap<VersionUpdatePanel>("new-version");
        // The null stands for no fill step. It has to be written out so that the question falls
        // into the window's own parameters.
        Snap<pkUICommonAlertPanel>(
            "alert",
            null,
            new pkUICommonAlertPanel.Question("QUIT_GAME_QUESTION", "QUIT_GAME_NO", "QUIT_GAME_YES")
        );
        Snap<GameAssetUpdatePanel>("download", panel => panel.SetDownLoad().OnUpdateComplete(3, 10));
        Snap<VersionUpdateMessageBox>(
            "update-retry",
            box =>
                box.SetUnConnect(
                    StrUtil.GetText("UPDATE_OFFLINE"),
                    StrUtil.GetText("UPDATE_OFFLINE_TIP"),
                    StrUtil.GetText("STAGE_BUTTON_RETRY")
                )
        );

        // The tip is attached to the node of level 12, the level the player was sent to, so that
        // node exists and is in view.
        var anchor = player.LevelNode(12).Node;
        List<GeneralItemData> rewards = [new(1008, 1500), new(1003, 1), new(1036, 4)];
        UIManager.Instance.AddUI(
            nameof(RewardsInfoTip),
            anchor,
            anchor,
            UiType.Cell,
            OpenPanelMangr.LoadUiWindow,
            [rewards]
        );
        player.Wait(1);
        player.Snap("rewards-tip");

        // T's name picks the window and param goes to its opener. The fill step runs only once the
        // panel exists, and before the wait, so its text is in the picture. Dropping popups clears
        // the way for the next prompt.
        void Snap<T>(string name, Action<T>? fill = null, params object?[] param)
            where T : Component
        {
            OpenPanelMangr.OpenUIWindow(typeof(T).Name, param);
            var panel = player.WaitFor<T>();
            fill?.Invoke(panel);
            player.Wait(1);
            player.Snap($"prompt-{name}");
            player.DropPopups();
        }
    }

    [Shot]
    private static void Items(Player player)
    {
        player.GoHome(level: 12);
        // Builds one icon for each row of the item table, labelled with its id, so new items join
        // the sheet without a change here.
        var icons = ItemInfoC
            .GetDataList()
            .Select(item => Kit.Reward($"{ItemIcon.Atlas}/{item.icon}", $"#{item.id}", 102));
        var sheet = Kit.Layer("Items", Kit.Backdrop(), Kit.Grid(13, 2, icons));
        // Placed on the top canvas so that it covers the home screen.
        UIManager.Instance.HeightTopCanvas.AddChildren(sheet);
        player.Wait(0.2f);
        player.Snap("items");
    }
}
