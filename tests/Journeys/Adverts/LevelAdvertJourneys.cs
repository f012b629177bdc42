/*
 * Checks the adverts around a level: videos in place of coins for helpers and extra cards, a
 * cheaper start, a larger prize after a win, and interstitials on the way out. The journeys make
 * the player poor, or set the win counter, so that an offer is due, and then skip or watch the
 * video. A skipped one must change nothing and leave the offer standing. Caps and waiting times
 * are set in the game's own tables, mostly before the level or panel that reads them.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Adverts;

public sealed class LevelAdvertJourneys
{
    [Journey]
    public void Without_coins_each_helper_is_had_for_a_video_until_the_daily_cap(Player player)
    {
        // The first remover is a gift.
        StartPenniless(player, "8H KS+Seaweed");
        player.Use("Remover");
        // A new level gives a field with Seaweed again, now that the free remover is gone.
        StartPenniless(player, "8H KS+Seaweed");
        // The helpers share one daily count. With a cap of 3, the videos for Remover, Joker and
        // AddCards use it up, and the skipped one does not count.
        AdShowC.GetAdShowInfo((int)AdsManager.GetAdUserType(), (int)GameAdType.match_props)!.EveryDayShowMax[0].Max = 3;

        player.WatchVideo("Remover");
        player.WaitForRest();
        Assert.False(player.CanTap("Remover"));

        player.SkipVideo("Joker");
        // The 7C still on top shows that the skipped video gave no joker.
        Assert.Equal("7C", player.TopCard);
        player.WatchVideo("Joker");
        // A joker takes either card, so both the 8H and the KS fit.
        player.WaitUntil(() => player.FittingCards.Count == 2);

        // Uses up the one card in the pile, after which AddCards is offered.
        player.Draw();
        player.WaitUntil(() => player.CanTap("AddCards"));
        Assert.Equal("", Player.CostOf("AddCards"));
        player.WatchVideo("AddCards");
        player.WaitUntil(() => player.CardsToDraw >= 4);
        Assert.Equal(0, player.Coins);
        // The cap is reached: the joker has a price again, where a helper to be had for a video
        // shows none.
        Assert.NotEqual("", Player.CostOf("Joker"));
    }

    [Journey]
    public void An_empty_pile_and_giving_up_each_offer_cards_for_a_video(Player player)
    {
        StartPenniless(player, "8H KS");
        player.Draw();
        player.WatchVideo("CardsForAdvert");
        player.WaitUntil(() => player.CardsToDraw >= 2);
        // The pile can be refilled for a video only once in a level.
        Assert.False(player.CanTap("CardsForAdvert"));

        StartPenniless(player, "8H KS");
        // Whoever cannot pay for more cards is poor, too.
        StageInfoC.GetDataById(GameDataCenter.GameStageLevelID)!.Extra[0].extra = 2500;
        // With 2,400 coins against a price of 2,500 the player is 100 short, which has to count as
        // poor just as an empty purse does.
        PlayerItemManager.ResetItemCount(commonRewardType.coin, 2400);
        player.Draw();
        player.Tap("End");
        player.SkipVideo("STAGE_QUIT_LEVEL_GET");
        player.WatchVideo("STAGE_QUIT_LEVEL_GET");
        player.WaitUntilGone<pkUIDetainPanel>();
        player.WaitUntil(() => player.CardsToDraw >= 4);
        // Drawing again shows that the level goes on after the video instead of ending.
        player.Draw();
    }

    [Journey]
    public void The_start_video_cuts_a_price_in_coins_and_is_offered_again_when_that_has_run_out(Player player)
    {
        player.GoHome(12);
        PlayerItemManager.SetChangeItemNun(commonRewardType.life, 1);
        player.OpenStartPanel(12);
        player.Wait(1);
        // One life is enough to pay the entry, so there is no price in coins to cut and no video.
        Assert.False(player.CanTap("WatchVideo"));
        player.Tap("Close");
        player.WaitUntilGone<LevelStartPanel>();

        // Without lives the entry costs coins, and the video has something to halve.
        PlayerItemManager.SetChangeItemNun(commonRewardType.life, 0);
        for (var time = 0; time < 2; time++)
        {
            player.OpenStartPanel(12);
            if (time == 0)
                player.WatchVideo("WatchVideo");
            else
                WatchFromExplanation();
            Assert.Equal(EntryCost.Current.FullCoins / 2, EntryCost.Current.Coins);
            Assert.False(player.CanTap("WatchVideo"));
            player.Tap("Close");
            player.WaitUntilGone<LevelStartPanel>();
            // Eleven minutes let the cheaper price run out, so the second round finds the offer
            // again.
            player.Host.SkipTime(TimeSpan.FromMinutes(11));
        }

        void WatchFromExplanation()
        {
            player.WaitUntil(() => player.CanTap("WatchVideo"));
            // The last child of the button opens the explanation, from where the same video can be
            // started.
            player.Tap(World.Find<AVBtn>()!.Node.Children[^1]);
            player.WatchVideo("START_RV_WATCH");
            player.WaitUntilGone<StartGameADPanel>();
        }
    }

    [Journey]
    public void Every_fifth_win_offers_half_as_much_again_for_a_video(Player player)
    {
        Win(player);
        Assert.False(player.CanTap("WatchBtn"));
        // Four wins on the counter make the next one the fifth.
        PlayerDataEntity.Current.StageLevel = 4;
        Win(player);
        var (coins, won) = (player.Coins, GameDataCenter.ResultInfo!.maxCoin);

        player.SkipVideo("WatchBtn");
        Assert.Equal(coins, player.Coins);
        player.WatchVideo("WatchBtn");

        player.WaitToSee(Kit.Grouped(won + won / 2));
        // The win was paid before the coins were read, so the video adds only the half: a win of
        // 300 shows 450 and brings 150 more. The counter starts again from zero.
        Assert.Equal((coins + won / 2, 0), (player.Coins, PlayerDataEntity.Current.StageLevel));
        Assert.False(player.CanTap("WatchBtn"));
        player.LeaveResult();
    }

    [Journey]
    [Case(false)]
    [Case(true)]
    public void An_interstitial_follows_every_third_level_unless_the_perk_is_held(Player player, bool perk)
    {
        const int noInterstitialsPerk = 15;
        player.GoHome(prepare: () =>
        {
            // Three levels between interstitials, and placements open from level 1, so that only
            // the count and the perk decide.
            ConstConfig.mData.interAD_cd = 3;
            foreach (var row in AdShowC.GetDataList())
                row.show_Level = 1;
        });
        if (perk)
            TalentController.Instance.AddTalent(noInterstitialsPerk);

        bool[] shown = [.. Enumerable.Range(0, 4).Select(_ => LeavesByInterstitial())];

        // The third level brings the advert unless the perk is held. The fourth has none in either
        // case, because the count has begun anew.
        Assert.Equal([false, false, !perk, false], shown);

        bool LeavesByInterstitial()
        {
            Win(player);
            player.Tap("STAGE_QUIT_LEVEL_NEXT");
            // A missing advert is a result here, not a failure, hence the two-second try instead
            // of a wait that throws.
            var isShown = player.TryWaitUntil(player.IsActive<AdvertCard>, seconds: 2);
            player.WaitUntil(() => !AdsLogic.IsBusy && GameMain.CurGameFsmState == EGameFsmState.LobbyFinish);
            player.DropPopups();
            Assert.False(player.IsActive<pkUIWaittingPanel>());
            return isShown;
        }
    }

    /// <summary>One that has not appeared after five seconds has failed.</summary>
    [Journey]
    [Case(0)]
    [Case(60)]
    public void The_map_comes_after_the_advert_that_follows_a_level_and_waits_for_none_that_fails(
        Player player,
        int secondsToStart
    )
    {
        player.GoHome(level: 35, prepare: () => ConstConfig.mData.interAD_cd = 0);
        Player.AdvertService.StartSeconds = secondsToStart;
        Win(player);
        player.LeaveResult();
        Assert.True(AdsLogic.IsBusy && !MapPanel.IsMapLoadFinish);

        // With 60 seconds to start, the advert is given up after five, so ten are enough for the
        // map in both cases.
        player.WaitUntil(() => MapPanel.IsMapLoadFinish, seconds: 10);

        Assert.False(AdsLogic.IsBusy);
        player.DropPopups();
    }

    private static void Win(Player player)
    {
        player.StartLevel("8H", "7C 2D");
        player.WinWithStars("8H", 3);
        player.WaitForResult();
    }

    /// <summary>
    /// The stocks are emptied after the level has started, so helpers and coins owned before cannot
    /// pay in place of a video. The pile holds a single 3D under the 7C, which makes it empty after
    /// one draw.
    /// </summary>
    private static void StartPenniless(Player player, string field)
    {
        player.StartLevel(field, "7C 3D");
        foreach (
            var item in (commonRewardType[])
                [commonRewardType.masterCard, commonRewardType.addCardItem, commonRewardType.coin]
        )
            PlayerItemManager.ResetItemCount(item, 0);
    }
}
