/*
 * Shows when an activity opens, ends, returns or stays away, using the piggy bank. The journeys
 * change its config row or its schedule, go home at a chosen level and let time pass, then look
 * for the entrance and at the system's state. Config has to be in place before the home screen
 * opens, which is why it is set in the prepare callback or before GoHome. Some journeys run over
 * two launches, where Player.Launch tells which half is played and the save carries over.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.PiggyBank;
using Veltrane.Game.Home;
using Veltrane.Game.Shop;
using static Veltrane.Game.Activities.EActivityState;

namespace Veltrane.Tests.Journeys.Activities;

/// <summary>How activities come and go, with the piggy bank as the example.</summary>
public class CalendarJourneys
{
    private const EGameActivityId Id = EGameActivityId.StorageCoin;
    private const int MinutesInRota = ActivityRota.Days * 24 * 60;

    /// <summary>
    /// The entrance on the home panel stands for an activity that is open to the player.
    /// </summary>
    private static bool HasEntrance => pkUIHomePanel.ActivityEntrance(Id) != null;

    private static FGameActivityData Row => GameActivityC.Infos[(int)Id];

    [Journey(Launches = 2)]
    public void An_activity_opens_at_its_level_and_is_back_after_a_restart(Player player)
    {
        player.Schedule(Id);
        // The first launch goes home at level 29, one short of the 30 that the row asks for, and
        // the second at 30.
        player.GoHome(level: 28 + player.Launch, prepare: () => Row.openParam = "30");
        if (player.Launch == 2)
        {
            Assert.Equal((true, 777), (HasEntrance, StorageCoinSystem.Coins));
            return;
        }
        Assert.False(HasEntrance);

        MapDataEntity.Current.LevelID = 30;

        player.WaitUntil(() => HasEntrance, seconds: 3.2f);
        // Left in the save for the second launch, which has to find the same run with 777 coins
        // and not a new one.
        StorageCoinMangr.entity.StorageCoinCount = 777;
    }

    [Journey]
    public void A_run_that_opens_over_another_window_is_announced_once_that_has_gone(Player player)
    {
        const int guide = 134;
        player.Schedule(Id);
        player.GoHome(level: 29, prepare: () => (Row.openParam, Row.guidId) = ("30", guide));
        player.Tap("HOME_SHOP");
        player.WaitFor<ShopPanel>();

        MapDataEntity.Current.LevelID = 30;
        player.WaitUntil(() => HasEntrance, seconds: 3.2f);
        // Gives the guide time to start wrongly over the shop; it may begin only after the shop
        // has been closed.
        player.Wait(2);
        Assert.Equal((true, false), (player.IsActive<ShopPanel>(), player.IsGuided));

        player.Tap("Close");
        player.WaitForGuide((EGuideID)guide);
    }

    [Journey]
    [Case(true)]
    [Case(false)]
    public void Only_an_activity_that_was_entered_is_kept_after_its_time(Player player, bool enters)
    {
        var bank = player.StartPiggyBank(coins: 500);
        if (enters)
        {
            player.TapEntrance(Id);
            player.Tap("Close");
        }

        player.PassTime(bank.GetCountDownTime());
        // An activity that was entered keeps its entrance and shows a result, while one never
        // entered goes as soon as its time is up.
        Assert.Equal((enters, enters), (HasEntrance, player.Sees("Result")));
        // The stay for the result is limited too: a day later both cases have ended.
        player.PassTime(TimeSpan.FromHours(24));

        Assert.Equal((false, EActivityEnd), (HasEntrance, bank.State));
    }

    [Journey]
    public void Closing_inside_the_window_starts_a_new_run_and_hiding_does_not(Player player)
    {
        var bank = player.StartPiggyBank(coins: 500);

        bank.CloseActivity();
        Assert.False(HasEntrance);
        player.WaitUntil(() => HasEntrance, seconds: 3.2f);
        // The new run starts with an empty bank, so the 500 coins of the closed run are not
        // carried over.
        Assert.Equal(0, StorageCoinSystem.Coins);

        bank.HideActivity();
        player.PassTime(TimeSpan.FromDays(1));
        Assert.Equal((false, EActivityHide), (HasEntrance, bank.State));
    }

    /// <summary>Each launch is on the same day of the rota, three years after the one before.</summary>
    [Journey(Launches = 2, MinutesBetweenLaunches = 39 * MinutesInRota)]
    public void A_player_who_returns_years_later_finds_a_fresh_run(Player player)
    {
        Player.FollowRota();
        // The player's own overrides are all that a broken file may cost.
        File.WriteAllText(Path.Combine(player.Host.ProfileFolder, LocalRemoteConfig.FileName), "{ not JSON");

        player.GoHome(level: 18);

        var bank = GameActivitySystemManager.GetSystem<StorageCoinSystem>(Id)!;
        Assert.Equal((true, 0), (HasEntrance, StorageCoinSystem.Coins));
        // Both launches fall on the same day of the rota, as the gap is a whole number of rotas,
        // so the days left are the same.
        Assert.Equal(4, bank.GetCountDownTime().Days);
        // Leaves coins in an entered run, the kind that is kept past its time, so the next launch
        // proves that even this one is dropped after years.
        StorageCoinMangr.entity.StorageCoinCount = 9_000;
        bank.MarkEntered();
    }

    [Journey]
    [Case(1, "{}")]
    [Case(14, "")]
    [Case(14, "{ broken")]
    [Case(14, "{}")]
    public void A_bad_row_is_left_out_and_the_rows_after_it_run(Player player, int type, string specialParam)
    {
        const int badId = 900;
        player.Schedule(Id);
        player.LoadSave();
        player.WaitUntil(() => FireBaseConfigManager.Instance.IsLoadOnlineConfig);
        // Copied through JSON, so that changing the id, type and parameter leaves the good row as
        // it is.
        var bad = StoredJson.Read<FGameActivityData>(StoredJson.Write(Row))!;
        (bad.id, bad.type, bad.specialParam) = (badId, type, specialParam);
        // The bad row goes in first, so the good one can run only if the failure before it is
        // caught.
        GameActivityC.SetRows(new() { [badId] = bad, [Row.id] = Row });
        GameSetting.Instance.EnableLog = true;

        player.GoHome(level: 18);

        Assert.Equal((true, null), (HasEntrance, GameActivitySystemManager.GetSystem(badId)));
        // Leaving the row out is not enough: the error has to name its id, so that it can be found
        // in the config.
        Assert.Contains(
            player.LoggedErrors,
            error => error.Contains("UpdateActivityById") && error.Contains($"{badId}")
        );
    }
}
