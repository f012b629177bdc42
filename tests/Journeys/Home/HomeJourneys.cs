/*
 * Covers the home screen and the ways into and out of it: start-up, the play button, entrances,
 * guides and mail. The journeys bring the player to a given point, set a condition such as no
 * lives or no server, and check what appears. Those with several launches branch on player.Launch
 * and rely on the save kept between them.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Bingo;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Home;

public sealed class HomeJourneys
{
    [Journey(Offline = true)]
    public void Offline_the_fan_page_says_so_and_its_gift_waits(Player player)
    {
        player.GoHome();

        pkUIHomePanel.FBFansPageBtnClick();

        player.WaitFor<UnconnectInternetPanel>();
        Assert.False(PlayerDataEntity.Current.FansPageRewardIsGet);
    }

    [Journey]
    public void A_fresh_install_goes_straight_into_level_1(Player player)
    {
        var played = new HashSet<AudioSource>();
        // Subscribed before StartUp so that the sounds of the first moments are caught. The query
        // below runs only inside Assert.Single, when the level is already on the table, so it sees
        // what is still playing then.
        AudioSource.Played += source => played.Add(source);
        player.StartUp();
        player.WaitUntil(() => player.FieldCards.Length > 0);

        var music = played.Where(source => source is { Loop: true, IsPlaying: true });
        Assert.Equal("bgm_stage", Assert.Single(music).Clip!.Name);
        Assert.Equal(1, GameDataCenter.GameStageLevelID);
        Assert.False(player.IsActive<pkUIHomePanel>() || player.IsActive<MapPanel>());
    }

    [Journey(Offline = true)]
    public void An_offline_start_shows_the_map_curtain_the_home_screen_and_the_map_in_turn(Player player)
    {
        player.GivePast(level: 5);
        player.WaitFor<MapLoadingPanel>();
        Assert.False(player.IsActive<MapPanel>());
        // The main panel counts as open before the map is there, so the map must still be absent
        // at this point.
        player.WaitUntil(() => OpenPanelMangr.IsOpenMainPanel);
        Assert.False(player.IsActive<MapPanel>());
        player.WaitUntil(() => player.CanTap("Level 5"));

        Assert.True(SaveDataManager.Instance.IsLocal);
        Assert.False(NetTimeTool.Instance.IsGetNetDone);
    }

    [Journey(Offline = true, Launches = 2)]
    public void Level_1_won_offline_is_still_won_after_the_game_is_killed(Player player)
    {
        // Lies in the profile folder, so the second launch can compare its own progress with what
        // the first one wrote.
        var note = Path.Combine(player.Options.Profile, "before-the-kill.txt");
        player.StartUp();
        if (player.Launch == 2)
        {
            player.WaitToSee("Level 2");
            Assert.Equal(File.ReadAllText(note), Progress());
            return;
        }
        Assert.True(player.PlayLevel().Won);
        player.WaitForResult();
        player.Wait(3);
        File.WriteAllText(note, Progress());

        // Ends this launch without the save that quitting makes.
        Environment.Exit(0);

        string Progress() => $"{player.Coins} coins, {PlayerItemManager.GetStarCount()} stars";
    }

    [Journey]
    [Case(8, false)]
    [Case(9, true)]
    public void Play_works_without_lives_and_offers_boosters_from_level_9(Player player, int level, bool asksFirst)
    {
        player.GoHome(level);
        PlayerItemManager.SetChangeItemNun(commonRewardType.life, 0);
        player.Tap($"Level {level}");

        // Level 8 goes straight to the table and level 9 to the booster panel, so either one ends
        // the wait.
        player.WaitUntil(() => player.IsActive<pkUIStartGamePanel>() || player.IsActive<UIBattelPanel>());
        Assert.Equal((level, asksFirst), (GameDataCenter.GameStageLevelID, player.IsActive<pkUIStartGamePanel>()));
    }

    [Journey(Launches = 3)]
    public void An_entrance_opens_at_its_level_is_pointed_out_and_stays_when_that_level_is_raised(Player player)
    {
        player.LoadSave();
        player.LeaveGuides(EGuideID.TaskChallengEntrance);
        // Set anew at each launch. Level 9 is below 10 and level 10 reaches it. At the third
        // launch level 10 is below 50, yet the entrance that opened before must stay.
        FunctionOpenC.GetDataByID((int)FunctionOpenID.TaskChalleng)!.function_inf = player.Launch < 3 ? 10 : 50;
        player.GivePast(player.Launch == 1 ? 9 : 10);
        if (player.Launch == 2)
        {
            player.WaitForGuide(EGuideID.TaskChallengEntrance);
            player.FollowGuide();
        }
        player.DropPopups();

        Assert.Equal(player.Launch > 1, player.CanTap(nameof(UITaskChallengEntrance)));
    }

    [Journey]
    public void Play_leads_to_the_level_though_a_guide_is_due(Player player)
    {
        player.GoHome(level: 13);
        player.WinNextLevel();
        // Makes the daily task guide due while the result is still shown, so that it competes with
        // the tap on Level 14.
        PlayerGuideDataEntity.Current.ClearDataByID((int)EGuideID.GuideDailyTaskEntrance);
        player.LeaveResult();
        player.Tap("Level 14");

        player.WaitFor<pkUIStartGamePanel>();
        Assert.False(player.IsGuided);
    }

    [Journey]
    public void Nobody_is_shown_the_way_to_where_they_have_been(Player player)
    {
        var bingo = player.StartActivity<BingoRankActivitySystem>(EGameActivityId.Bingo);
        // The guide is due again, but the player opens bingo unprompted, and that visit must
        // settle it.
        PlayerGuideDataEntity.Current.ClearDataByID(bingo.FGameActivityData.guidId);
        player.TapEntrance(EGameActivityId.Bingo);
        player.TapEach("Close");
        player.Wait(3);

        Assert.False(player.IsGuided);
    }

    [Journey]
    public void A_failed_mail_request_keeps_the_saved_mail_and_says_so(Player player)
    {
        player.GoHome(level: 5);
        PlayerDataEntity.Current.MailBoxRewardInfos = [new() { id = 7 }];
        // With the server gone the request fails, and the saved mail with id 7 must be left in
        // place.
        player.Session.Server!.Dispose();
        pkUIHomePanel.OpenMailBox();

        player.WaitFor<UnconnectInternetPanel>();
        Assert.Equal(7, Assert.Single(PlayerDataEntity.Current.MailBoxRewardInfos).id);
    }
}
