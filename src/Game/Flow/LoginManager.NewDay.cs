/*
 * Does the bookkeeping of a login: counts logins and login days, resets what is kept per day and
 * notes the coins held at launch. SendTGANewDayLoginTrack compares the reply's login time with
 * Player.LastLoginTime as local dates and later overwrites the latter, so work that needs the
 * previous login must come before that. CheckDate brings a game left open onto the same path: it
 * builds a reply itself and hands it over through loginData to GetUserDataSuccess.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;

namespace Veltrane.Game.Net;

// The bookkeeping that goes by the server's login time, so that the device's clock cannot bring a new day.
public sealed partial class LoginManager
{
    public void SendTGANewDayLoginTrack(PlayerLogin_ResData obj)
    {
        var account = obj.data!;
        NewUser = account.isRegister;
        if (NewUser)
        {
            User.IsNewUser = true;
            SetDataEntity.Current.SetDefaultLanuage();
            FriendController.Instance.AcceptInvite();
        }
        FriendController.Instance.GetFriendRequest();

        var now = NetTimeTool.ConvertToLocalDateTime(account.login_time);
        var before = NetTimeTool.ConvertToLocalDateTime(Player.LastLoginTime);
        var isNewDate = !NetTimeTool.isSameDay(now, before);
        // An account created at this very login counts a day even on an unchanged date, whereas
        // StartNewDate runs for a new date only. Days holds whole 24-hour spans, so a gap of 47
        // hours keeps the streak and one of 48 breaks it.
        if (isNewDate || account.create_time == account.login_time)
            CountLoginDay(isStreakBroken: (now - before).Days > 1);
        else
            Player.ToDayLiginCount++;

        TalentController.Instance.CheckGetReward(ETalentType.ETalent3);
        TalentController.Instance.CheckGetReward(ETalentType.ETalent8);
        GameVipMangr.Instance.CheckVipLevel(isOpenPanel: false);
        PlayerBuyMangr.CheckVectorUpdate();
        if (isNewDate)
            StartNewDate(account.login_time);

        // Needs the previous login time, so it must run before LastLoginTime is overwritten below.
        GameDataCenter.ComputeOfflineDay(account.login_time, Player.LastLoginTime);
        UiUserRecall.SetOfflineDay(GameDataCenter.OfflineDay);
        Player.LastLoginTime = account.login_time;
        Player.SetLogin7DaysCount();
        DailyTasksMangr.IsOpenWishingWheel =
            GameActivityController.GetActivityInfo((int)ItemActivityType.WishingWheel) != null;
        GameCouponMangr.Instance.CheckOpenCoupon(ECouponType.ShopCoupon);
        if (!GameCouponDataEntiy.Current.Holds(ECouponType.ShopCoupon))
            GetUserCoupon();
        if (Player.ExitGameLifeTalentTimeSeconds > 0)
            TGATrackManager.AddKeyEvent("free_time_left", "extra_coin_left", Player.ExitGameLifeTalentTimeSeconds);

        NoteLaunchCoins();
        LoadTGAConfigureCallBack();
        NoviceDotManager.Instance.CheckLogin();
    }

    /// <summary>
    /// Begins the day as a login does, once the date has changed in a game that is left open. Without a server's login
    /// there is none to repeat, and the day waits for the next one.
    /// </summary>
    public void CheckDate()
    {
        var clock = NetTimeTool.Instance;
        var last = NetTimeTool.ConvertToLocalDateTime(Player.LastLoginTime);
        // A loginData that is still set is a reply GetUserDataSuccess has yet to use, and must not
        // be replaced.
        if (!IsLogin || loginData != null || NetTimeTool.isSameDay(clock.GetLocalNetTime(), last))
            return;
        // The reply carries the network clock's time as its login time. isRegister is not set, so
        // the player is not taken for a new one.
        loginData = new()
        {
            data = new() { create_time = Create_time, login_time = $"{clock.GetUTCTimeStamp()}" },
        };
        GetUserDataSuccess();
    }

    private static void CountLoginDay(bool isStreakBroken)
    {
        Player.LoginFinishCount = isStreakBroken ? 0 : Player.LoginFinishCount + 1;
        ActivityEntity.Current.OpenRecords<ILoginDayRecord>().ForEach(record => record.OnLoginDay());
        // LoginCount rises once per counted day and not per login, so FirstLoginTime is written on
        // the first such day.
        if (++Player.LoginCount == 1)
            Player.FirstLoginTime = NetTimeTool.Instance.GetUTCTimeStamp();
        // This login is the first of its day; later ones on the same date are added in
        // SendTGANewDayLoginTrack.
        Player.ToDayLiginCount = 1;
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement16, 1);
        PassCheckMangr.DayResetData();
        foreach (var topic in (string[])[PushTopics.DailyBonus, PushTopics.CoinsRecovered, PushTopics.OpenActivity])
            FireBaseManager.SetSubscribed(topic, false);
        Player.ResetCountNextDay();
        Player.SetLoginDailyCount();
    }

    private static void StartNewDate(string? loginTime)
    {
        // Reports while FirstLoginTime and the other daily values still hold what the previous
        // date left.
        ReportRetention();
        User.FirstLoginTime = loginTime;
        User.TaichiId = User.TaichiIaaId = RevenueReport.NoBand;
        User.DayOpen = [];
        // Lets OfferPaidWheel, which runs later in GetUserDataSuccess, open the wheel up to twice
        // more.
        Player.PayTurntable599AutoOpen2 = 0;
        Player.FansPageRewardIsGet = Player.FBRewardPanel = false;
        Player.FBActivityIsOpen = Player.LoginCheckStorage = true;
        Player.ActivityAutoOpenEveryDay = [];
        // The levels count on, or someone who plays few a day would never be offered the video.
        AdDataEntity.Current.OpenMainAd = 0;
    }

    private static void NoteLaunchCoins()
    {
        // A value of -1 means that nothing is noted yet. Later logins in the same run keep the
        // first reading.
        if (GameDataCenter.CurLaunchCoin != -1)
            return;
        var price = StageInfoC.GetDataById(MapDataEntity.Current.LevelID)?.challengeStartCoins ?? 0;
        var benchmark = ConstConfig.mData.benchmark;
        GameDataCenter.CurLaunchCoin = PlayerItemManager.GetCoinCout();
        // The rate is the level's price over the benchmark, but at least 1: with a benchmark of
        // 1000, a price of 1500 gives 1.5 and one of 500 gives 1. A benchmark of zero or less also
        // gives 1, which avoids the division.
        GameDataCenter.CurLaunchCoinRate = benchmark > 0 ? Math.Max(1, (float)price / benchmark) : 1;
        DebugEx.Log(
            "CurLaunchCoin:{0}  CurLaunchCoinRate:{1}  CurLaunchOfflineDay:{2}",
            GameDataCenter.CurLaunchCoin,
            GameDataCenter.CurLaunchCoinRate,
            GameDataCenter.CurLaunchOfflineDay
        );
    }
}
