using Veltrane.Game.Battle;
using Veltrane.Game.Progression.Achievements;
using static Veltrane.Game.Core.commonRewardType;

namespace Veltrane.Game.Data;

// What is known about particular items.
public static partial class PlayerItemManager
{
    /// <summary>The event of all the items that have none of their own. Its counts may be those of any of them.</summary>
    public const EGameEvet SharedItemEvent = EGameEvet.LifeTime;

    private static readonly Dictionary<commonRewardType, EAchievementType> SpendAchievements = new()
    {
        [goBackItem] = EAchievementType.EAchievement9,
        [coin] = EAchievementType.EAchievement10,
        [life] = EAchievementType.EAchievement11,
        [addCardItem] = EAchievementType.EAchievement12,
        [masterCard] = EAchievementType.EAchievement13,
    };

    public static bool CheckBattleResultAddCoin(int itemId) =>
        (commonRewardType)itemId is battleResultAddCoin1 or battleResultAddCoin2 or battleResultAddCoin3;

    public static bool CheckFreeTicket(int itemId) =>
        (commonRewardType)itemId is freeTicket or freeTicket1 or freeTicket2;

    /// <summary>Whether the item is a start booster that lasts for a time.</summary>
    public static bool CheckStartItemTime(int itemId) =>
        (commonRewardType)itemId is >= HurricaneTime15 and <= bigBossCardTime30;

    /// <summary>Whether the chosen level is past the one that unlocks a booster.</summary>
    public static bool CheckPlayerLevelUnLockItemState(int boosterId) =>
        boosterId >= 1 && GameDataCenter.GameStageLevelID > StartskillpriceC.GetDataByID(boosterId)?.unlocklevel;

    /// <summary>The event that tells of a change: its sender is the old count, its <see cref="EventInt"/> the new.</summary>
    public static EGameEvet GetItemGameEvent(int itemId) =>
        (commonRewardType)itemId switch
        {
            bigBossCard => EGameEvet.KingCardCountReflash,
            goBackItem => EGameEvet.GoBackCardCountReflash,
            Hurricane => EGameEvet.HurricaneCountReflash,
            ObstacleEraser => EGameEvet.ObstacleEraserCountReflash,
            cardAdd1 => EGameEvet.cardAdd1CountReflash,
            cardAdd3 => EGameEvet.cardAdd3CountReflash,
            dice => EGameEvet.diceCardCountReflash,
            coin => EGameEvet.CoinReflash,
            life => EGameEvet.LifeReflash,
            addCardItem => EGameEvet.SupplyCardCountReflash,
            masterCard => EGameEvet.masterCardCountReflash,
            star => EGameEvet.StarReflash,
            gingerbreadMan => EGameEvet.GingerbreadMan,
            beike => EGameEvet.BeiKeRfresh,
            zhangyu => EGameEvet.ZhangYuRfresh,
            baoshi => EGameEvet.BaoShiReflash,
            diceCoupons => EGameEvet.DiceCouponReflash,
            removeObstacles => EGameEvet.RemoveObstaclesRsflash,
            haidibaozang => EGameEvet.HaiDiBaoZangReflash,
            juice => EGameEvet.JuiceReflash,
            TurntableSpin => EGameEvet.SpinCouponReflash,
            openCardCount => EGameEvet.ChageOpenCardCount,
            pushCoin => EGameEvet.PushCoinReflash,
            bingoball => EGameEvet.BingoBallReflash,
            linlinkCoupons => EGameEvet.LinlinkCouponReflash,
            socialDiceCoupons => EGameEvet.SocialCouponReflash,
            blindBoxBear => EGameEvet.BlindBoxReflash,
            newJigsawpuzzleFragment => EGameEvet.newJigsawpuzzleFragmentReflash,
            _ => SharedItemEvent,
        };
}
