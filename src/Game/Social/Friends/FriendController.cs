using System.Globalization;
using static Veltrane.Game.Net.ENetProType;
using static Veltrane.Game.Net.HttpRequestFormat;

namespace Veltrane.Game.Social;

/// <summary>
/// The client of the server's friend service. Its four lists are never saved: every login fetches them, and a failed
/// reply leaves a list as it was.
/// </summary>
public sealed class FriendController : DravikSingletion<FriendController>
{
    public const int MostFriends = 100;

    /// <summary>Of gifts sent, and of invite rewards collected.</summary>
    public const int DailyLimit = 5;

    private readonly CoinClaims gifts = new(
        st_give_coin_friends,
        "friend_receive_coins",
        "friend_send_coin",
        Item_position.friend_send
    );

    private readonly CoinClaims inviteRewards = new(
        st_invite_reward,
        "friend_invite_reward",
        "invit_friend_coin",
        Item_position.friend_invite
    );

    /// <summary>The text that an invitation shares; empty until the link has arrived.</summary>
    public string InviteUrl { get; set; } = "";

    /// <summary>The players who came through this player's link.</summary>
    public Friends InviteFriends { get; private set; } = new();

    public Friends MyFriends { get; private set; } = new();

    /// <summary>The gifts that wait to be collected.</summary>
    public Friends CoinFriends { get; private set; } = new();

    /// <summary>The open requests, in both directions.</summary>
    public Friends AddFriends { get; private set; } = new();

    public void GetFriendRequest()
    {
        GetInviteFriendRequest();
        GetMyFriendRequest();
        GetCoinFriendRequest();
        GetAddFriendRequest();
    }

    public void GetInviteFriendRequest() =>
        Fetch<InviteFriendResData>(
            st_invite_friends,
            new GetMyFriendReqData(),
            list =>
            {
                InviteFriends = list;
                inviteRewards.Settle(from invite in list.friends where invite.reward_status == 0 select invite.id);
                TGATrackManager.AddKeyEvent("friend_invite_num", "friendCount", list.friends.Count);
                EventListenerManager.Trigger(EGameEvet.UpdateInviteFriendFinish, null);
            }
        );

    public void GetMyFriendRequest() =>
        Fetch<GetMyFriendResData>(
            st_user_friends,
            new GetMyFriendReqData(),
            list =>
            {
                MyFriends = list;
                TGATrackManager.AddKeyEvent("friend_num", "friendCount", list.friends.Count);
                EventListenerManager.Trigger(EGameEvet.UpdateMyFriendFinish, null);
            }
        );

    public void GetCoinFriendRequest() =>
        Fetch<CoinFriendResData>(
            st_give_coin_friends,
            null,
            list =>
            {
                CoinFriends = list;
                gifts.Settle(list.friends.Select(gift => gift.id));
                EventListenerManager.Trigger(EGameEvet.UpdateCoinFriendFinish, null);
            }
        );

    public void GetAddFriendRequest(Action? done = null) =>
        Fetch<AddFriendResData>(
            st_add_friends,
            null,
            list =>
            {
                AddFriends = list;
                EventListenerManager.Trigger(EGameEvet.UpdateAddFriendFinish, null);
                done?.Invoke();
            }
        );

    public void DeleteFriendRequest(int id, Action<bool>? done) =>
        Send(st_user_friends, DELETE, new DeleteFriendReqData { data_id = id }, done);

    public void AddFriendRequest(int userId, Action<bool>? done) =>
        Send(st_add_friends, POST, new AddFriendReqData { invitee_id = userId }, done);

    public void AcceptAddFriendRequest(AcceptAddFriendReqData answer, Action<bool>? done) =>
        Send(st_add_friends, PUT, answer, done);

    public void SendCoinRequest(SendCoinReqData gift, Action<bool>? done) =>
        Send(st_give_coin_friends, POST, gift, done);

    public void CollectCoinFriendRequest(CollectCoinReqData gift, int coins, Action<bool>? done) =>
        gifts.Send(gift.give_coin_id, coins, gift, done);

    public void CollectInviteFriendCoinRequest(CollectInviteCoinReqData invite, int coins, Action<bool>? done) =>
        inviteRewards.Send(invite.invite_id, coins, invite, done);

    /// <summary>Tells the server whose link brought a new player in.</summary>
    public void AcceptInvite()
    {
        if (AFPlayerDataEntity.Current.GetUserconversionData() is not { } install)
            return;
        DebugEx.Log("LoginManager.NewUser====  {0}", LoginManager.NewUser);
        if (
            install is { is_first_launch: true, af_referrer_customer_id: { Length: > 0 } referrer }
            && LoginManager.NewUser
        )
            AcceptInviteRequest(referrer);
    }

    public void AcceptInviteRequest(string referrerId)
    {
        DebugEx.Log($"AcceptInviteRequest af_referrer_customer_id    {referrerId}");
        if (!int.TryParse(referrerId, CultureInfo.InvariantCulture, out var inviter))
            return;
        DebugEx.Log("AcceptInviteRequest inviter_id    {0}", inviter);
        Send(st_invite_friends, POST, new AcceptInviteReqData { inviter_id = inviter }, null);
    }

    /// <returns>False when there is no link to share yet.</returns>
    public bool InviteFriendClick()
    {
        DebugEx.Log("分享连接。。。。");
        if (InviteUrl == "")
            return false;
        SDKManager.Instance.CallMethod("ShareText", InviteUrl);
        return true;
    }

    /// <summary>Whether a tab of the friend window has something to act on.</summary>
    public bool CheckRed(FriendTab tab) =>
        tab switch
        {
            FriendTab.Invites => InviteFriends.friends.Exists(invite => invite.reward_status == 0),
            FriendTab.Gifts => CoinFriends.friends.Count > 0,
            FriendTab.Requests => AddFriends.friends.Count > 0,
            _ => false,
        };

    /// <summary>Without a network it opens the tip that says so.</summary>
    public bool CheckNetState()
    {
        var isOnline = NetworkHelper.checkNetwork();
        if (!isOnline)
            OpenPanelMangr.OpenUnConnectTipPanel(null);
        return isOnline;
    }

    private static void Fetch<T>(ENetProType kind, HttpReqDataBase? request, Action<Friends> take)
        where T : FriendListResData =>
        NetHttpManager.RequestNew<T>(
            kind,
            request,
            reply =>
            {
                if (reply is { data: { } list } && reply.IsSus())
                    take(list);
            },
            GET
        );

    private void Send(ENetProType kind, HttpRequestFormat method, HttpReqDataBase request, Action<bool>? done)
    {
        // The request layer would drop it without an answer.
        if (!LoginManager.Instance.IsLogin)
            done?.Invoke(false);
        else
            NetHttpManager.RequestNew<HttpResDataBase>(
                kind,
                request,
                reply =>
                {
                    var isDone = reply?.IsSus() == true;
                    done?.Invoke(isDone);
                    // The server may have done it all the same, and only its reply been lost.
                    if (!isDone)
                        GetFriendRequest();
                },
                method
            );
    }
}

/// <summary>The tabs of the friend window, in their order.</summary>
public enum FriendTab
{
    Invites,
    Friends,
    Gifts,
    Requests,
}
