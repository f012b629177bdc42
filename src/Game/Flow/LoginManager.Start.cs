/*
 * Completes the start of a session once the save is settled, whether or not a server reply is
 * waiting in loginData. GetUserDataSuccess makes sure of a user id and the first balances, uses up
 * the reply, does the local day's and login's counting, and then sends the requests that follow.
 * The local day goes by Player.LocalLoginTime, apart from the server's login time, so it also
 * advances without a login. The order matters, as several steps read values that later ones
 * overwrite.
 */
using System.Globalization;
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.SignIn;

namespace Veltrane.Game.Net;

// The step that follows the settling of the save, with or without a login.
public sealed partial class LoginManager
{
    private const int NoUserId = -1;
    private const int OfflineUserIdDigits = 9;

    public void GetUserDataSuccess()
    {
        // Nine digits come to at most 999,999,999, which fits an int.
        if (User.UserId == NoUserId)
            User.UserId = int.Parse(RandomCharsManager.OnlyNum(OfflineUserIdDigits), CultureInfo.InvariantCulture);
        // Comes before the login's bookkeeping, so that the coins noted at launch include the
        // first grant.
        GrantFirstBalances();

        if (loginData is { } reply)
            SendTGANewDayLoginTrack(reply);
        else
            DebugEx.Log("loginData is Null");
        // Cleared so that the reply is not counted twice and CheckDate may build another on a
        // later date.
        loginData = null;

        // From its first use on it looks, on every arrival home, for a gift that may be due since an earlier run.
        _ = DailySignInMangr.Instance;
        // Must precede CountLocalLogin, which sets LocalLoginTime to now and would hide the change
        // of day.
        CheckLocalDay();
        CountLocalLogin();
        DailyTasksMangr.NewDayLogic();

        GetFeedbackRewardRequest();
        GetFaceBookActivityRequest();
        GetMailBoxNewsRequest();
        GetMailBoxRewardRequest();
        RankingController.RepeatClaims();

        Player.ActivityAutoOpen = Player.ActivityAutoOpenByCondition = Player.ActivityAutoOpenByCondition1 = false;
        Player.ActivityAutoOpenEveryLogin = [];
        OfferPaidWheel();
        Registrationtoken();
    }

    private static void GrantFirstBalances()
    {
        if (Player.IsGetNoviceReward)
            return;
        if (MapDataEntity.Current.LevelID <= 1)
        {
            Grant(commonRewardType.coin, ConstConfig.mData.initialCoins);
            Grant(commonRewardType.masterCard, 1);
            Grant(commonRewardType.goBackItem, 1);
            TGATrackManager.TGATrackEvent(ETGAEvent.get_novice_reward);
            Player.IsLifeExchange = true;
        }
        // Set even when the level is above 1 and nothing was granted, so such a player is not
        // considered again.
        Player.IsGetNoviceReward = true;

        static void Grant(commonRewardType item, int count)
        {
            PlayerItemManager.SetChangeItemNun(item, count);
            TGATrackManager.ItemChangeDot((int)item, count, Item_position.create);
        }
    }

    /// <summary>Begins the player's day, once: at its first login, or at midnight in a game that is left open.</summary>
    public static void CheckLocalDay()
    {
        var now = NetTimeTool.Instance.GetLocalNetTime();
        var before = NetTimeTool.ConvertToLocalDateTime(Player.LocalLoginTime);
        if (NetTimeTool.isSameDay(now, before))
            return;
        var signIn = DailySignInDataEntity.Current;
        // At a login the count does not yet include the current one: it is 1 at the second login,
        // which passes only if sign-in has begun, and 2 at the third, which passes by itself.
        if (Player.LocalLoginCount > 1 || signIn.HasBegun)
        {
            signIn.ComeBack(now - before);
            signIn.IsDue = true;
        }
        GameActivityController.CleanCloseActivityList();
        GameActivityController.ChageBigDayCount();
        Player.OpenUserInfoCount = 0;
        // Makes a second call on the same day return early.
        Player.LocalLoginTime = NetTimeTool.Instance.GetUTCTimeStamp();
    }

    private static void CountLocalLogin()
    {
        var level = MapDataEntity.Current.LevelID;
        TGATrackManager.AddKeyEvent("stage_level_start", "levelid", level);
        // Zero means that no earlier login left a level. Otherwise the gap is the progress since
        // then: from 12 to 15 it is 3.
        if (Player.LoginLevelId != 0)
            TGATrackManager.AddKeyEvent("stage_level_gap", "levelid", level - Player.LoginLevelId);
        Player.LoginLevelId = level;
        Player.LocalLoginTime = NetTimeTool.Instance.GetUTCTimeStamp();
        Player.LocalLoginCount++;
    }

    /// <summary>On the offer's days the paid wheel opens by itself, at the first two logins.</summary>
    private static void OfferPaidWheel()
    {
        const int lastLevelWithout = 50,
            wheelOffer = 1006;
        var isOfferDay = GameActivityController.CheckOpenDate(wheelOffer);
        // Level 50 is still left out and 51 is the first to qualify. The counter passes at 0 and
        // 1, which makes two openings until StartNewDate resets it.
        if (!isOfferDay || MapDataEntity.Current.LevelID <= lastLevelWithout || Player.PayTurntable599AutoOpen2 > 1)
            return;
        Player.PayTurntable599AutoOpen2++;
        Player.IsLoginOpen = true;
    }
}
