/*
 * Sends advert requests straight to the advert logic and checks what the caller is told, what is
 * counted and what the player sees and hears meanwhile. Ask adds each answer to a list, so the
 * list's length shows whether a request was answered once, and its order shows which one. The
 * service behind it is set up per journey: no advert to be had, slow to load, slow to start. Other
 * journeys check daily caps by level and the reporting of revenue.
 */
using static Veltrane.Game.Platform.AdsLogic;

namespace Veltrane.Tests.Journeys.Adverts;

public sealed class AdvertRequestJourneys
{
    /// <summary>
    /// True stands for an advert seen to the end, false for a refusal, a failure or an early exit.
    /// </summary>
    private readonly List<bool> answers = [];

    /// <summary>
    /// Looks for a looping track with volume above zero, so a muted track counts as silence and a
    /// short sound does not count as music.
    /// </summary>
    private static bool IsMusicHeard =>
        World.FindAll<AudioSource>().Any(track => track is { Loop: true, IsPlaying: true, Volume: > 0 });

    [Journey]
    public void A_video_holds_the_game_answers_once_and_counts_only_when_seen_out(Player player)
    {
        player.GoHome();
        Assert.True(IsMusicHeard);

        Ask();
        player.WaitFor<AdvertCard>();
        player.Wait(1);
        Assert.True(player.IsActive<pkUIWaittingPanel>());
        Assert.False(IsMusicHeard || player.CanTap("Gear"));
        // Asked while the first video is still on: this request is refused at once, before the
        // first has an answer.
        Ask();
        Assert.Equal([false], answers);
        player.SitThroughAdvert();
        var firstShow = UserDataEntity.Current.FirstShowADTime;

        Ask();
        player.Tap("CloseAdvert");
        player.Wait(1);
        Ask();
        player.Wait(1);
        player.PressEscape();
        player.Wait(1);

        // In order: the request made during the first video, the video seen out, the one closed
        // early and the one left with Escape.
        Assert.Equal([false, true, false, false], answers);
        // Out of four requests only the video seen out raises the day's views and the total.
        Assert.Equal(
            (1, 1),
            (AdDataEntity.Current.GetEveryDayViewNum(GameAdType.game_win), AFPlayerDataEntity.Current.rvCount)
        );
        Assert.True(IsMusicHeard && player.CanTap("Gear"));
        Assert.Matches(@"^\d{13}$", firstShow);
        // The time of the first show is written once; the later videos must not replace it.
        Assert.Equal(firstShow, UserDataEntity.Current.FirstShowADTime);
    }

    [Journey]
    public void A_video_that_is_not_ready_is_awaited_for_half_a_minute_and_shown_when_it_comes(Player player)
    {
        var journal = Journal.Listen();
        Player.AdvertService.HasFill = false;
        player.GoHome();
        player.Wait(1);
        // Drops what the start of the game has logged, so that only the request below is counted.
        journal.Clear();

        Ask();
        // Nothing after 29 seconds and an answer by 31 put the limit at about half a minute.
        player.Wait(29);
        Assert.Empty(answers);
        player.Wait(2);
        Assert.Equal([false], answers);
        // However often loading is tried during the wait, the request is logged once.
        Assert.Single(journal.Names(LocalAttribution.Events), "ad_rv_request");

        (Player.AdvertService.HasFill, Player.AdvertService.LoadSeconds) = (true, 3);
        Ask();
        player.SitThroughAdvert();
        Assert.Equal([false, true], answers);
    }

    [Journey]
    public void An_interstitial_that_comes_too_late_does_not_end_the_next_request(Player player)
    {
        player.GoHome(prepare: () => ConstConfig.mData.interAD_cd = 0);
        Player.AdvertService.StartSeconds = 6;
        Ask(EAdsType.Inter);
        player.Wait(5.5f);
        // The advert needs six seconds to start, but the caller has its answer after 5.5: the
        // request has been given up.
        Assert.Equal([false], answers);

        Ask();
        player.Wait(5);
        // The given-up interstitial was due half a second into this video request. The list must
        // not have grown because of it.
        Assert.Equal([false], answers);
        player.WaitUntil(() => !IsBusy);
        Assert.Equal([false, true], answers);
    }

    [Journey(Offline = true)]
    public void Offline_a_video_is_refused_with_the_no_connection_panel(Player player)
    {
        player.GoHome();
        Ask();
        player.WaitFor<UnconnectInternetPanel>();
        Assert.Equal([false], answers);
        Assert.False(IsBusy || player.IsActive<pkUIWaittingPanel>());
    }

    [Journey]
    public void Caps_follow_the_level_and_every_audience_has_every_placement(Player player)
    {
        player.GoHome();
        foreach (var tier in (AdsUserType[])[AdsUserType.PayingUser, AdsUserType.NotPayUser, AdsUserType.NewUser])
            Assert.All(
                Enum.GetValues<GameAdType>()[1..],
                at => Assert.NotEmpty(AdsManager.GetAds(tier)!.GetTgaDoting(at))
            );

        var row = AdShowC.GetAdShowInfo((int)AdsManager.GetAdUserType(), (int)GameAdType.game_win)!;
        (row.show_Level, row.EveryDayShowMax) = (5, [new() { levelId = 10, Max = 3 }, new() { levelId = 30, Max = 5 }]);
        (int Level, int Views, bool Offered)[] cases =
        [
            (4, 0, false),
            (10, 2, true),
            (10, 3, false),
            (11, 4, true),
            (30, 5, false),
            (31, 99, true),
        ];
        foreach (var (level, views, offered) in cases)
        {
            (MapDataEntity.Current.LevelID, AdDataEntity.Current.EveryDayViewNum[row.adId]) = (level, views);
            // The level stands on both sides so that a failure names the case.
            Assert.Equal((level, offered), (level, AdsManager.IsNeedShow(GameAdType.game_win)));
        }
    }

    [Journey]
    public void The_server_adds_up_the_days_revenue_and_each_band_is_reported_once(Player player)
    {
        player.GoHome();
        var journal = Journal.Listen();

        // Without the negative amount the sum goes 0.01, 0.055, 0.056, 0.086. The pauses let each
        // amount be answered before the next is sent.
        foreach (var revenue in (float[])[0.01f, 0.045f, 0.001f, -5, 0.03f])
        {
            GameAdsManager.RequestMax_ilrd(revenue);
            player.Wait(0.5f);
        }

        // Five amounts lead to three reports, and the id saved afterwards is that of the last one.
        Assert.Equal(
            ["taichi_IAA_4", "taichi_IAA_5", "taichi_IAA_3"],
            journal.Names(LocalAttribution.Events).Where(name => name.StartsWith("taichi"))
        );
        Assert.Equal(3, UserDataEntity.Current.TaichiIaaId);
    }

    /// <summary>
    /// Passes answers.Add as the callback. A refusal can arrive before this call returns, so some
    /// journeys check the list without a wait.
    /// </summary>
    private void Ask(EAdsType kind = EAdsType.RV) => AdsLogic.Instance.ShowAds(GameAdType.game_win, kind, answers.Add);
}
