namespace Veltrane.Game.Net;

/// <summary>The request kinds of the game server. A kind's path is its name with "/" for "_".</summary>
public enum ENetProType
{
    non,
    st_check_auth,
    st_auth,
    st_auth_logout,
    st_auth_test,
    st_user_data,
    GetUTCTime,
    st_rankinglist_type,
    st_rankinglist_type_reward,
    time_stamp,
    collectionUserData,
    google_pay_inapp,
    apple_pay_inapp,
    st_user_friends,
    st_add_friends,
    st_invite_friends,
    st_give_coin_friends,
    st_invite_reward,
    st_user_feedback_reward,
    st_user_tga,
    st_user_registrationtoken,
    st_user_coupon_discount,
    st_facebook_activity,
    st_activity,
    st_reward,
    st_rankinglist_v2,
    st_rankinglist_reward_v2,
    st_data_delete,
}
