/*
 * Prices the star chest, pays for it with stars and draws its contents. SetOpenOneBox hands the
 * price and the draw to OwedRewards.TryBuy; only when that returns cards does it record the
 * opening, show the panel and announce the new star count.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Home;

/// <summary>Trades the player's stars for the star chest, and draws what it holds.</summary>
public static class PlayerStarManager
{
    /// <summary>The cards of a chest. A VIP with the benefit gets one more.</summary>
    public const int UsualCards = 3;

    private const int Boosters = 3;

    public static int Stars => Math.Max(0, PlayerItemManager.GetItemCount((int)commonRewardType.star));

    public static int Required => StarBoxDataEntity.Current.GetNowLevelRequarStar();

    public static void SetOpenOneBox()
    {
        if (OwedRewards.TryBuy(new(commonRewardType.star, Required), DrawCards) is not { } cards)
            return;
        StarBoxDataEntity.Current.SetOpenOneBox();
        OpenPanelMangr.OpenUIWindow(nameof(pkUINewStarBoxPanel), cards);
        EventListenerManager.Trigger(EGameEvet.StarReflash);
        GameDotting.SetAfDotting("star_box_open");
    }

    /// <summary>Coins, then three different boosters, from the pools that suit the player's balance.</summary>
    public static List<CommonRewardData> DrawRewards()
    {
        var tier = StageStarRewardProC.GetStarCoinsLevel();
        List<CommonRewardData> rewards = [];
        // An unknown tier or an empty pool gives no coin reward. RandomByWeight returns a
        // position, so the weights must stay in the order of the pool.
        if (StarRewardCoinsC.GetCoinsDataByID(tier)?.StarcoinReward is [_, ..] pool)
        {
            var coins = pool[RandomData.RandomByWeight([.. pool.Select(entry => entry.pro)])];
            rewards.Add(new((commonRewardType)coins.rewardId, coins.rewardNum));
        }

        // A new list, because drawn boosters are removed from it and the table's own pool has to
        // stay whole.
        List<StarPropReward> candidates = [.. StarRewardPropsC.GetPropsDataByID(tier)?.StarboosterReward ?? []];
        for (var draw = 0; draw < Boosters && candidates.Count > 0; draw++)
        {
            var booster = candidates[RandomData.RandomByWeight([.. candidates.Select(entry => entry.pro)])];
            // Taken out so that the same entry cannot be drawn twice. A pool with two entries
            // gives two boosters and ends the loop early.
            candidates.Remove(booster);
            rewards.Add(new((commonRewardType)booster.rewardId, booster.rewardNum));
        }
        return rewards;
    }

    /// <summary>
    /// A full draw is coins and three boosters. Without the benefit only the first three are kept,
    /// so the third booster is dropped.
    /// </summary>
    private static IEnumerable<GeneralItemData> DrawCards() =>
        DrawRewards()
            .Take(GameVipMangr.Instance.GetVipBenifit(EBenifitType.EBenifit2) == null ? UsualCards : UsualCards + 1)
            .Select(card => new GeneralItemData(card.rewardType, (int)card.RewardCount));
}
