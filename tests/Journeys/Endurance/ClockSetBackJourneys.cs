/*
 * Moves the clock between launches or within one and checks that timed things neither last too
 * long nor pay twice. In the journeys with several launches the first one prepares the state, and
 * a later one reads it back from the save. Offers, coupons, the pass, collections and ranking runs
 * are covered. The last journey turns the question round: what was held before a launch with a
 * wrong clock must still be there after it.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Endurance;

/// <summary>A player whose clock was a year ahead for a while.</summary>
public sealed class ClockSetBackJourneys
{
    private const int LimitedOffer = 551;

    [Journey(Launches = 2, MinutesBetweenLaunches = -365 * 24 * 60)]
    public void What_began_in_the_future_ends_in_its_time(Player player)
    {
        const int weeklyPack = 100;
        player.GoHome(38);
        var coupons = GameCouponMangr.Instance;
        // Everything begun here is dated a year after the second launch, which runs 365 days
        // earlier.
        if (player.Launch == 1)
        {
            Player.GiveCollection(EPokerSuit.Hearts, count: 5);
            GameActivityController.OpenActivity(LimitedOffer, isOpen: false, isTop: false);
            coupons.SetCouponCoinfig(1, ECouponType.ShopCoupon);
            PlayerBuyMangr.AddFinishActivityBuyId(weeklyPack);
            Assert.NotNull(ShopGiftPacksFromItem.IsOpen(weeklyPack));
            PassCheckMangr.passData.ResetPassCheckData();
            return;
        }

        Assert.Null(ShopGiftPacksFromItem.IsOpen(weeklyPack));
        // Left as saved, the end would be about a year away. The time left must instead be that of
        // an offer begun just now.
        Assert.InRange(GameActivityController.GetTimeLeft(LimitedOffer), TimeSpan.FromHours(5), TimeSpan.FromHours(6));
        Assert.InRange(
            coupons.GetCouponDataInfo(ECouponType.ShopCoupon)!.EndTime - NetTimeTool.Instance.GetLocalNetTime(),
            TimeSpan.Zero,
            TimeSpan.FromDays(1)
        );
        Assert.Equal(5, MasterCollectionMargr.Entity.CollectionCount);
        Assert.InRange(PassCheckMangr.passData.TimeLeft(NetTimeTool.Instance.GetLocalNetTime()).Days, 26, 28);

        // The collection survives the clock change but must run out once its own term has passed.
        player.PassTime(TimeSpan.FromHours(ConstConfig.mData.collectorTaskTime));
        Assert.Equal(0, MasterCollectionMargr.Entity.CollectionCount);
    }

    /// <summary>The server knows the player from the run that is on now.</summary>
    [Journey(Launches = 2, MinutesBetweenLaunches = -28 * 24 * 60)]
    public void A_run_that_began_in_the_future_ends_without_the_rank_of_the_present_one(Player player)
    {
        const int daysToTheDice = 14;
        Player.FollowRota();
        // Both launches skip these days, so they stay 28 days apart and what the first one saves
        // lies in the future of the second.
        player.Host.SkipTime(TimeSpan.FromDays(daysToTheDice));
        player.LoadSave();
        if (player.Launch == 2)
        {
            // Posts a ranking entry under this device's id before the home screen opens, so the
            // server has a standing for the present run that must not be paid out as that of the
            // saved one.
            using var earlier = player.OtherDevice();
            earlier.LogIn(PlatformServices.Device.UniqueId);
            earlier.Send(
                "POST",
                "st/rankinglist/v2",
                new Rankingv2_ReqData(ERankingType.ROLLDICE, 9000, 1, mapLevel: 30)
            );
        }
        player.GoHome(level: 30, coins: 500);
        player.PassTime(TimeSpan.Zero);
        player.PassTime(TimeSpan.Zero);

        Assert.Equal(EActivityState.EActivityOpen, Leaderboards.SystemOf(ERankingType.ROLLDICE)!.State);
        // Unchanged coins and nothing owed mean that no rank was paid.
        Assert.Equal((500, 0), (player.Coins, PlayerItemDataEntity.Current.Owed.Count));
    }

    [Journey]
    [Case(EGameActivityId.StarRank, ERankingType.STAR)]
    [Case(EGameActivityId.GemRank, ERankingType.GEM)]
    [Case(EGameActivityId.Roulette, ERankingType.Roulette)]
    [Case(EGameActivityId.Bingo, ERankingType.BINGO)]
    [Case(EGameActivityId.OpenCard, ERankingType.OPEN_CARD)]
    public void A_run_that_has_been_paid_pays_nothing_more_once_the_clock_is_set_back(
        Player player,
        EGameActivityId id,
        ERankingType board
    )
    {
        Player.FollowRota();
        player.LoadSave();
        // Leaves one activity in the table, so that no other one pays into the purse.
        GameActivityC.SetRows(new() { [(int)id] = GameActivityC.Infos[(int)id] });
        player.GoHome(level: 60);
        GameSetting.Instance.EnableNoviceGuide = false;
        // Computed once and used in both rounds, so the second round goes through the same run
        // again.
        var run = ActivityRota.RunAt(ActivityRotaC.Infos[(int)id], Clock.UtcNow);
        List<int> purse = [player.Coins];
        for (var end = 0; end < 2; end++)
        {
            // In the second round this is negative and takes the clock from three days after the
            // close back to an hour after the opening.
            player.PassTime(run.Open.AddHours(1) - Clock.UtcNow);
            player.Wait(1);
            player.ScoreUpTo(board, rank: 1);
            foreach (var item in Leaderboards.SystemOf(board)!.RunItems)
                PlayerItemManager.SetChangeItemCount(item, 0, overWrite: true);
            player.PassTime(run.Close.AddDays(3) - Clock.UtcNow);
            player.WaitUntil(() => Leaderboards.SystemOf(board)!.State == EActivityState.EActivityEnd, seconds: 40);
            player.Wait(2);
            // Claims whatever is offered until the map is idle, since the second round may offer
            // nothing.
            player.WaitUntil(() => player.IsMapIdle || player.TryTap("ClaimBtn"));
            purse.Add(player.Coins);
        }

        // The purse holds the coins before, after the first end and after the second: the first
        // end must pay, the second must not.
        Assert.InRange(purse[1], purse[0] + 1, int.MaxValue);
        Assert.Equal(purse[1], purse[2]);
    }

    /// <summary>The clock is wrong at the second launch. A year ahead, the server gives the next coupon.</summary>
    [Journey(Launches = 3, MinutesBetweenLaunches = 60)]
    [Case(365)]
    [Case(-10)]
    public void A_coupon_and_the_week_of_gifts_outlast_a_launch_with_a_wrong_clock(Player player, int daysAhead)
    {
        const int secondKind = 2;
        // Only the second launch has the wrong clock, and it does no more than go home.
        if (player.Launch == 2)
            player.Host.SkipTime(TimeSpan.FromDays(daysAhead));
        player.GoHome(prepare: () => PlayerDataEntity.Current.LocalLoginCount += 2);
        if (player.Launch == 1)
        {
            GameCouponMangr.Instance.SetCouponCoinfig(secondKind, ECouponType.ShopCoupon);
            DailySignInDataEntity.Current.SignInCount = 4;
        }
        if (player.Launch < 3)
            return;

        Assert.Equal(4, DailySignInDataEntity.Current.SignInCount);
        // A further coupon given under the wrong clock must not be held beside this one.
        var coupon = Assert.Single(GameCouponDataEntiy.Current.CouponInfo, coupon => coupon.IsHeld);
        Assert.Equal(secondKind, coupon.CouponId);
        // Two gaps of 60 minutes lie between the first launch and the third, so just under 46
        // hours fits a term of 48 hours counted from the first.
        Assert.InRange((coupon.EndTime - NetTimeTool.Instance.GetNetTime()).TotalHours, 45, 46);
    }
}
