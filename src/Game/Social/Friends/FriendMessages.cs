namespace Veltrane.Game.Social;

/// <summary>One of the four lists that the server keeps for the player.</summary>
public class Friends
{
    public List<FriendInfo> friends = [];

    /// <summary>Friend list: the coins of one gift.</summary>
    public int give_coin;

    /// <summary>Friend list: the gifts sent today.</summary>
    public int today_give_coin_num;

    /// <summary>Invite list: the rewards collected today.</summary>
    public int today_receive_reward_num;
}

/// <summary>An entry of any list: a friendship, a gift, an invitation or a request.</summary>
public class FriendInfo
{
    public int id;

    /// <summary>The other player's user id, or a robot's row in the table of names.</summary>
    public int friend_id;
    public string friend_name = "";
    public int is_system;
    public int is_robot;
    public int is_today_give_coin;

    /// <summary>Invite list: 1 once the reward has been collected.</summary>
    public int reward_status;
    public int inviter_coin;
    public int coin;
    public string inviter = "";

    /// <summary>Whether it is a request or a gift that the player has sent.</summary>
    public bool IsOwn() => inviter == "self";
}

/// <summary>Asks for a list whose counts are by the player's day.</summary>
public class GetMyFriendReqData : HttpReqDataBase
{
    /// <summary>Today's local midnight, in seconds since 1970.</summary>
    public string zero_ts = $"{NetTimeTool.Instance.GetLocalMorningTimeStamp()}";
}

public class AddFriendReqData : HttpReqDataBase
{
    public int invitee_id;
}

/// <summary>Ends a friendship, or withdraws a request.</summary>
public class DeleteFriendReqData : HttpReqDataBase
{
    public int data_id;
}

public class SendCoinReqData : HttpReqDataBase
{
    public int recipient_id;
    public int is_robot;
    public int is_system;
}

public class CollectCoinReqData : HttpReqDataBase
{
    public int give_coin_id;
}

public class CollectInviteCoinReqData : HttpReqDataBase
{
    public int invite_id;
}

public class AcceptInviteReqData : HttpReqDataBase
{
    public int inviter_id;
}

/// <summary>Answers a friend request.</summary>
public class AcceptAddFriendReqData : HttpReqDataBase
{
    public const int Accept = 1,
        Remove = 3;

    public int data_id;
    public int status;
}

/// <summary>A reply that holds a list.</summary>
public abstract class FriendListResData : HttpResDataBase
{
    public Friends? data { get; set; }
}

public class InviteFriendResData : FriendListResData;

public class GetMyFriendResData : FriendListResData;

public class CoinFriendResData : FriendListResData;

public class AddFriendResData : FriendListResData;
