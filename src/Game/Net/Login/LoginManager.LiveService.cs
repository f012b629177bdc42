/*
 * Fetches what the server has waiting for the player and stores it on the device. The GET requests
 * go through Ask, which hands the reply to a method that first checks it; the push token is posted
 * directly. Feedback rewards and coupons then pass through TakeOnce, which keeps a mark for each
 * gift so that a repeated offer is not granted twice.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Net;

// What the server has for the player today.
public sealed partial class LoginManager
{
    /// <summary>The next reward waits on the server until this one has been shown.</summary>
    public void GetFeedbackRewardRequest()
    {
        // TakeFeedbackReward raises this flag. The save has room for one feedback reward, so
        // asking while the flag is up could overwrite one not yet shown.
        if (!Player.IsFeedLoginOpen)
            Ask<FeedBackResData>(ENetProType.st_user_feedback_reward, TakeFeedbackReward);
    }

    public void GetFaceBookActivityRequest() =>
        Ask<FaceBookResData>(ENetProType.st_facebook_activity, TakeFanPageEvent);

    public void GetMailBoxNewsRequest() => Ask<MailBoxNewResData>(ENetProType.st_activity, StoredMail.TakeNews);

    public void GetMailBoxRewardRequest() => Ask<MailBoxRewardResData>(ENetProType.st_reward, StoredMail.TakeRewards);

    public void GetUserCoupon() => Ask<CouponResData>(ENetProType.st_user_coupon_discount, TakeCoupon);

    /// <summary>Uploads the push token, once there is one.</summary>
    public void Registrationtoken()
    {
        if (FireBaseManager.FirebaseToken is not { Length: > 0 } token)
            return;
        NetHttpManager.RequestNew<HttpResDataBase>(
            ENetProType.st_user_registrationtoken,
            new FirebaseTokenReqData { registration_token = token },
            reply =>
            {
                if (reply?.IsSus() == true)
                    DebugEx.Log("st_user_registrationtoken finish!");
            },
            HttpRequestFormat.POST
        );
    }

    internal static void TakeFeedbackReward(FeedBackResData? reply)
    {
        // The user is compared on arrival, so a reply that comes in after a change of account is
        // not booked to the new player.
        if (
            reply?.IsSus() != true
            || reply.data is not { reward.Length: > 0, is_pull: 0 } gift
            || gift.user_id != User.UserId
        )
            return;
        TakeOnce(
            ENetProType.st_user_feedback_reward,
            (gift.user_id, $"{gift.id}"),
            RewardText.Parse(gift.reward),
            () =>
            {
                Player.IsFeedLoginOpen = true;
                Player.FeedLoginRewards = RewardText.Parse(gift.reward);
                Player.FeedLoginRewardUserId = gift.user_id;
                Player.IsFeedLoginOpenActivity = gift.activity;
            }
        );
    }

    internal static void TakeFanPageEvent(FaceBookResData? reply)
    {
        if (reply?.IsSus() != true || reply.data is not { } activity)
            return;
        // The server sends seconds and the save holds milliseconds: 1,700,000,000 becomes
        // 1,700,000,000,000.
        var end = activity.end_ts * TimeSpan.MillisecondsPerSecond;
        Player.FBActivityInfo = activity.activity_name;
        // The end time tells one event from the next: the same end keeps the player's click,
        // another end clears it. This has to run before FBCloseTTiem is overwritten below.
        if (Player.FBCloseTTiem == 0 || Player.FBCloseTTiem != end)
            Player.IsFBClick = false;
        (Player.FBOpenTiem, Player.FBCloseTTiem) = (activity.start_ts * TimeSpan.MillisecondsPerSecond, end);
    }

    private static void TakeCoupon(CouponResData? reply)
    {
        if (reply?.IsSus() != true || reply.data is not { is_pull: 0 } coupon)
            return;
        DebugEx.Log($"Coupon {coupon.coupon_discount} was granted.");
        // A coupon brings no items, so the list is empty and the callback alone puts the coupon in
        // place.
        TakeOnce(
            ENetProType.st_user_coupon_discount,
            (coupon.user_id, coupon.id ?? ""),
            [],
            () => GameCouponMangr.Instance.SetCouponCoinfig(coupon.coupon_discount, ECouponType.ShopCoupon)
        );
    }

    /// <summary>Saves a gift, and only then confirms it: until then the server goes on offering it.</summary>
    /// <param name="gift">Tells it from others of its kind, should the server offer it again all the same.</param>
    private static void TakeOnce(ENetProType kind, (int User, string Id) gift, List<GeneralItemData> items, Action take)
    {
        // User 42's feedback reward 7 gets the mark "st_user_feedback_reward:42:7". With the user
        // in it, accounts that share a device do not block each other's gifts.
        var (received, mark) = (ReceivedGiftsEntity.Current, $"{kind}:{gift.User}:{gift.Id}");
        if (!received.Holds(mark))
        {
            // The mark and the gift are both set before the one save, so that they are stored
            // together.
            received.Note(mark, items);
            take();
            SaveDataManager.Instance.SaveAllData();
        }
        // Also sent for a gift already noted: a repeated offer means the server still lacks the
        // confirmation, and without it the offers would go on.
        Ask<HttpResDataBase>(kind, _ => { }, new GiftSavedReqData { saved = gift.Id });
    }

    private static void Ask<T>(ENetProType kind, Action<T?> take, HttpReqDataBase? request = null)
        where T : class => NetHttpManager.RequestNew(kind, request, take, HttpRequestFormat.GET);
}
