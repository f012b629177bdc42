/*
 * Fills the one static dictionary of properties that describe the player, which TGATrackEvent
 * copies into the event it is about to send. UpdateCommonProperties clears it and writes the
 * identity and device entries first, then lets DescribeProgress, DescribeAccount and the activity
 * system add theirs once the local save is loaded. The contents last only until the next event, so
 * nothing should hold on to the dictionary or add to it from elsewhere.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Social;

namespace Veltrane.Game.Platform;

// The properties that describe the player in every event.
public sealed partial class TGATrackManager
{
    private const string PlatformName = "ANDROID";
    private const int OutsideLevel = -1;

    private static readonly Dictionary<string, object?> mTGAInfo = [];
    private static readonly string[] Campaigns = [UserManager.UserOrganic, UserManager.UserAEO, UserManager.UserVO];

    private static void UpdateCommonProperties()
    {
        mTGAInfo.Clear();
        mTGAInfo["account_id"] = $"{LoginManager.Instance.UserId}";
        mTGAInfo["distinct_id"] = "";
        mTGAInfo["device_id"] = Service.DeviceId;
        mTGAInfo["country_code"] = PlatformServices.Device.RegionEnglishName;
        mTGAInfo["channelID"] = PlatformName;
        // Until the local save is loaded an event carries just the five entries above, because the
        // groups below read the player's saved data.
        if (!SaveDataManager.Instance.IsLoadAllLocalData)
            return;
        DescribeProgress();
        DescribeAccount();
        GameActivitySystemManager.StageCommonTGA(mTGAInfo);
    }

    private static void DescribeProgress()
    {
        mTGAInfo["free_play"] = PlayerLifeManager.PlayerNowLife;
        mTGAInfo["vip_level"] = VipDataEntity.Current.VipLevel;
        mTGAInfo["vip_value"] = PlayerItemManager.GetItemCount(commonRewardType.vipValue);
        mTGAInfo["amount_coins"] = PlayerItemManager.GetCoinCout();
        mTGAInfo["stage_level_max"] = MapDataEntity.Current.LevelID;
        mTGAInfo["stage_level_id"] = GameDataCenter.GameStageLevelID;
        // Card counts belong to a running battle. Outside one, -1 is sent, which a real count of 0
        // cannot be mistaken for.
        mTGAInfo["operating_card"] = BattleCenter.CurBattling ? BattleCenter.GetOperationCardCount : OutsideLevel;
        mTGAInfo["licensin_card"] = BattleCenter.CurBattling ? BattleCenter.GetDealCardCount : OutsideLevel;
    }

    private static void DescribeAccount()
    {
        var (user, player) = (UserDataEntity.Current, PlayerDataEntity.Current);
        mTGAInfo["GAID_IDFA"] = DeviceDataEntity.Current.AdId;
        mTGAInfo["OS"] = PlatformName;
        mTGAInfo["level"] = $"{user.UserRankLevel}";
        mTGAInfo["facebook"] = user.IsFBAccount ? "1" : "0";
        mTGAInfo["battlepass"] = PassCheckMangr.IsFinishPassCheckBuy ? "1" : "0";
        // A count of zero leaves the property out altogether; the Clear at the start ensures that
        // no older value remains.
        if (player.LoginCount != 0)
            mTGAInfo["total_active_day"] = player.LoginCount;
        mTGAInfo["Pay_user"] = player.PayNum;
        mTGAInfo["invite_friend"] = FriendController.Instance.InviteFriends.friends.Count;
        mTGAInfo["my_friend"] = FriendController.Instance.MyFriends.friends.Count;
        mTGAInfo["RFMLevel"] = SaveDataManager.Instance.GetRfmLevel();
        DebugEx.Log($"RFMLevel  : {mTGAInfo["RFMLevel"]}");
        mTGAInfo["Ad_Group"] = ConstConfig.mData.ad_Group;
        // Takes the first campaign, in the order of the array, that CheckCampaign accepts, and
        // "nature" when it accepts none. Reordering the array changes the answer for a player who
        // matches two.
        mTGAInfo["UserCampaign"] = Campaigns.FirstOrDefault(GameActivityController.CheckCampaign, "nature");
    }
}
