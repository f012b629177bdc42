/*
 * Reports a login to analytics and attribution. LoginSuccess calls ReportLogin once the account is
 * recorded; that adds the registration events for a new account, then describes the login and
 * flushes. Retention is reported separately, by the player's login count, and
 * LoadTGAConfigureCallBack sends a snapshot of the balances. User properties go out through
 * Describe.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Net;

// What analytics and attribution are told of a login.
public sealed partial class LoginManager
{
    /// <summary>
    /// AnnounceLogin triggers the first name of a row, and ReportLogin uses the other two. Both
    /// look the platform up with TryGetValue, so a platform without a row is skipped rather than
    /// failing the login.
    /// </summary>
    private static readonly Dictionary<
        LoginPlatformType,
        (EGameEvet LoggedIn, ETGAUserEvent Property, EAfDottingType Event)
    > Platforms = new()
    {
        [LoginPlatformType.Visitors] = (EGameEvet.GuestLoginSus, ETGAUserEvent.visitors, EAfDottingType.visitors_login),
        [LoginPlatformType.FaceBook] = (EGameEvet.FBLoginSus, ETGAUserEvent.facebook, EAfDottingType.fb_login),
        [LoginPlatformType.Google] = (
            EGameEvet.GoogleLoginSus,
            ETGAUserEvent.google_Login,
            EAfDottingType.google_Login
        ),
        [LoginPlatformType.iOS] = (EGameEvet.iOSLoginSus, ETGAUserEvent.iOS_Login, EAfDottingType.iOS_Login),
    };

    /// <summary>
    /// Keyed by Player.LoginCount. A count without a row, such as 4 or 8, reports nothing.
    /// </summary>
    private static readonly Dictionary<int, (FirebaseAnalyticsEvent, EAfDottingType)> RetentionDays = new()
    {
        [2] = (FirebaseAnalyticsEvent.days2_login, EAfDottingType._2days_login),
        [3] = (FirebaseAnalyticsEvent.days3_login, EAfDottingType._3days_login),
        [5] = (FirebaseAnalyticsEvent.days5_login, EAfDottingType._5days_login),
        [7] = (FirebaseAnalyticsEvent.days7_login, EAfDottingType._7days_login),
    };

    /// <summary>Reports the balances as user properties.</summary>
    public void LoadTGAConfigureCallBack()
    {
        Describe(ETGAUserEvent.user_amount_lives, PlayerLifeManager.PlayerNowLife);
        Describe(ETGAUserEvent.user_amount_coins, PlayerItemManager.GetCoinCout());
        Describe(ETGAUserEvent.user_total_active_days, Player.LoginCount);
        Describe(ETGAUserEvent.device_id, PlatformServices.Analytics.DeviceId);
        Describe(ETGAUserEvent.user_amount_pay, Player.PayNum);
        Describe(ETGAUserEvent.vip_level, VipDataEntity.Current.VipLevel);
        Describe(ETGAUserEvent.vip_value, PlayerItemManager.GetItemCount(commonRewardType.vipValue));
    }

    /// <summary>
    /// Facts fixed at registration pass setOnce; values that change from login to login take the
    /// default.
    /// </summary>
    private static void Describe(ETGAUserEvent property, object? value, ETGAUserSetType how = ETGAUserSetType.set) =>
        TGATrackManager.TGATrackUserResourceInfoByEvent(property, value, how);

    /// <summary>
    /// Reads the segment level and the platform from the save, so both must be stored before the
    /// call, as ProcessTheDataAfterLogin and LoginSuccess do. Called earlier, it would report the
    /// previous login's values.
    /// </summary>
    private static void ReportLogin(PlayerLogin_ResData.Data account)
    {
        var loggedIn = NetTimeTool.ConvertToUtcDateTime(account.login_time);
        Describe(ETGAUserEvent.user_RFM, Player.RfmLevel);
        // Comes before the login event, so a new account's registration is tracked ahead of its
        // first login.
        if (account.isRegister)
            ReportRegistration(account.create_time);
        Describe(ETGAUserEvent.laset_logintime, loggedIn);
        Describe(ETGAUserEvent.laset_logintime_utc_unix, account.login_time);
        if (Platforms.TryGetValue(User.LoginPlatformType, out var names))
        {
            // The 1 only marks this platform as used. The other platforms' properties are not
            // reset, so a player who changes platform can carry several.
            Describe(names.Property, 1);
            GameDotting.SetAfDotting(names.Event);
        }
        // Sent even when the platform has no row above. Each time goes out both as the server's
        // raw stamp and as a UTC date.
        TGATrackManager.TGATrackEvent(
            ETGAEvent.log_in_success,
            new()
            {
                ["create_timeUnix"] = account.create_time,
                ["login_timeUnix"] = account.login_time,
                ["create_time"] = NetTimeTool.ConvertToUtcDateTime(account.create_time),
                ["login_time"] = loggedIn,
                ["isregister"] = account.isRegister,
                ["loginplatform"] = TolvikTools.GetLoginPlatformName((int)User.LoginPlatformType),
            }
        );
        // Stays last, so that the flush covers the events and properties reported above.
        TGATrackManager.Flush();
    }

    private static void ReportRegistration(string? createTime)
    {
        // A visitor's registration is tracked twice, as reg_visitor and as the general reg; other
        // platforms send only reg.
        if (User.LoginPlatformType == LoginPlatformType.Visitors)
            TGATrackManager.TGATrackEvent(ETGAEvent.reg_visitor);
        TGATrackManager.TGATrackEvent(ETGAEvent.reg);
        GameDotting.SetAfDotting(EAfDottingType.first_login);
        Describe(ETGAUserEvent.user_GAID_IDFA, DeviceDataEntity.Current.AdId, ETGAUserSetType.setOnce);
        Describe(ETGAUserEvent.Create_time, NetTimeTool.ConvertToUtcDateTime(createTime), ETGAUserSetType.setOnce);
        Describe(ETGAUserEvent.Create_time_utc_unix, createTime, ETGAUserSetType.setOnce);
        Describe(ETGAUserEvent.user_OS, "Android", ETGAUserSetType.setOnce);
    }

    private static void ReportRetention()
    {
        if (!RetentionDays.TryGetValue(Player.LoginCount, out var events))
            return;
        var (logged, attributed) = events;
        // The same milestone goes to both services: a count of 3 sends days3_login here and
        // _3days_login to attribution.
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(logged);
        GameDotting.SetAfDotting(attributed);
    }
}
