/*
 * Drives the testers' panel, reached through the GM button in development mode, and checks that
 * players cannot use it to harm their data. OpenPanel goes home and opens it; Enter fills one
 * field and presses one button, which is how most commands are given. The other journeys press
 * each button with empty fields, try deletion as a player and as a tester, and read the log for
 * refused taps.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;
using Veltrane.Game.Debugging;

namespace Veltrane.Tests.Journeys.Debugging;

public class GmPanelJourneys
{
    [Journey(Dev = true)]
    public void A_tester_sets_a_balance_jumps_to_a_level_and_plays_another(Player player)
    {
        OpenPanel(player);
        // Halves are rounded to the even number, so 2.5 gives 2 and 3.5 gives 4. Text that is no
        // number and a value too large for a balance leave the 4 as it was.
        foreach (var (typed, coins) in ((string, int)[])[("2.5", 2), ("3.5", 4), ("many", 4), ("1e99", 4)])
        {
            Enter(player, "Number", typed, "Set balance");
            Assert.Equal(coins, player.Coins);
        }
        Enter(player, "LevelNumber", "4", "Set offer level");
        Enter(player, "LevelNumber", "5", "Set offer level");
        // Level 4 is accepted, but the 5 entered after it is not, so the offer level stays at 4.
        Assert.Equal(4, GameActivityController.GetActivityLevel());

        Enter(player, "LevelNumber", "160", "Jump to level");
        player.WaitUntilGone<pkUIGMPanel>();
        player.Wait(3);
        Assert.Equal(160, MapDataEntity.Current.LevelID);
        Assert.True(player.LevelNode(160).Node.IsInViewPort());

        player.DropPopups();
        player.Tap("GM");
        Enter(player, "LevelNumber", "7", "Play level");
        player.WaitForPlay();
        Assert.Equal(7, GameDataCenter.OpenLevelID);
    }

    [Journey(Dev = true)]
    public void Every_button_bears_being_pressed_with_nothing_entered(Player player)
    {
        OpenPanel(player, level: 60);
        string[] leaving = ["Clear and quit", "Clear server too", "Debug options", "Close"];
        // The names are gathered before anything is pressed, because a press can close the panel
        // and its buttons with it.
        var captions = player
            .WaitFor<pkUIGMPanel>()
            .Node.GetAllInChildren<Button>()
            .ConvertAll(button => button.Node.Name);

        foreach (var caption in captions.Except(leaving))
        {
            player.Tap(caption);
            player.Wait(1);
            // If the button can still be tapped, the panel is still on top and the next one can
            // follow. Otherwise the press opened something over it, which is removed before the
            // panel is opened again.
            if (player.CanTap(caption) || caption == "Clear data")
                continue;
            UIManager.Instance.RemvoeCurTopRootUI();
            player.Tap("GM");
        }

        // Clear data was among the buttons pressed, so no stars may be left from the levels below
        // 60.
        Assert.Empty(MapDataEntity.Current.LeverStarCount);
    }

    [Journey]
    public void A_player_has_no_button_no_console_and_no_way_to_delete_data(Player player)
    {
        player.GoHome();

        Assert.False(player.Sees("GM") || player.Sees("Fps") || player.IsActive<OpenChanker>());
        // Opens the panel by name, as no button leads to it here. Even then the deletion must
        // neither quit the game nor touch the stars.
        OpenPanelMangr.OpenUIWindow(nameof(pkUIGMPanel));
        player.Tap("Clear server too");
        player.Wait(1);
        Assert.False(player.Host.QuitRequested);
        Assert.NotEmpty(MapDataEntity.Current.LeverStarCount);
        // Lists only assemblies loaded so far, so it shows that nothing done in this journey
        // pulled in a mail library.
        Assert.DoesNotContain(
            AppDomain.CurrentDomain.GetAssemblies(),
            assembly => assembly.GetName().Name is "MailKit" or "MimeKit"
        );
    }

    [Journey(Dev = true)]
    public void A_development_server_deletes_only_the_senders_own_data(Player player)
    {
        OpenPanel(player);
        var user = UserDataEntity.Current;

        // With the id one too high, the request names another user and must be refused. Setting it
        // back makes the same button delete the data and ask the game to quit.
        user.UserId++;
        player.Tap("Clear server too");
        player.Wait(1);
        Assert.False(player.Host.QuitRequested);

        user.UserId--;
        player.Tap("Clear server too");
        player.WaitUntil(() => player.Host.QuitRequested);
        Assert.Empty(MapDataEntity.Current.LeverStarCount);
    }

    [Journey(Dev = true)]
    public void The_debug_options_forget_a_guide_and_open_a_panel_by_name(Player player)
    {
        OpenPanel(player);
        var guides = PlayerGuideDataEntity.Current.GuideCompleteList;
        // The list is the live one that the command changes, so its first entry and its length are
        // copied beforehand.
        var (first, count) = (guides[0], guides.Count);
        player.Tap("Debug options");

        Enter(player, "GuideID", $"{first}", "清除新手引导");
        Assert.Equal((false, count - 1), (guides.Contains(first), guides.Count));
        Enter(player, "UiName", nameof(UIQuitGame), "打开指定界面");
        player.Tap("Stay");
    }

    [Journey(Dev = true)]
    public void The_log_says_why_a_card_refuses_a_tap(Player player)
    {
        player.StartLevel(field: "8H/9S 5D+Seaweed 2H~a ?~a", pile: "7C 2D");

        foreach (var card in (string[])["5D", "2H", "9S"])
            player.TapNow(Card(card).Find()!);

        // The reasons come in the order of the taps: 5D is held by seaweed, 2H does not fit on 7C,
        // and 9S lies under 8H. Splitting each line at the fixed phrase leaves out log lines about
        // other things.
        Assert.Equal(
            ["its SeaweedAdditionalEffectContoller says no", "it does not fit the pile", "something lies on it"],
            player
                .Host.Logged.Select(line => line.Message.Split("refuses a tap: "))
                .Where(parts => parts.Length > 1)
                .Select(parts => parts[1].TrimEnd('.'))
        );
    }

    private static void OpenPanel(Player player, int level = 13)
    {
        player.GoHome(level);
        player.Tap("GM");
    }

    private static void Enter(Player player, string field, string text, string button)
    {
        player.Tap(field);
        // The tap gives the field the focus, and its old text is emptied so that the typed text
        // stands alone. This matters when one field is used several times in a journey.
        TextField.Focused!.Text = "";
        player.Type(text);
        player.Tap(button);
    }
}
