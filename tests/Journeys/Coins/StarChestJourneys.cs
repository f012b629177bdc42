/*
 * Opens the star chest on the home screen, first one star short and then full, and compares the
 * cards dealt with what the player gains. The case without VIP levels deals three cards and the
 * one at level 10 deals four; one card holds coins and the others boosters.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Coins;

public sealed class StarChestJourneys
{
    private static readonly int[] Boosters = [1009, 1002, 1013, 1018];

    [Journey]
    [Case(0, 3)]
    [Case(10, 4)]
    public void A_full_chest_pays_exactly_the_cards_that_it_deals(Player player, int vipLevel, int cards)
    {
        player.GoHome(level: 12, coins: 5000);
        GameVipMangr.vip.VipLevel = vipLevel;
        // Equal odds and an amount of one for each booster make any gain easy to read: one per
        // card.
        var pool = Boosters.Select(id => new StarPropReward
        {
            rewardId = id,
            rewardNum = 1,
            pro = 1,
        });
        StarRewardPropsC.GetDataList().ForEach(row => row.StarboosterReward = [.. pool]);
        var before = Boosters.Select(PlayerItemManager.GetItemCount).ToList();
        // One star short, the tap only shows a hint and the chest stays at level 1.
        PlayerItemManager.SetChangeItemCount(commonRewardType.star, PlayerStarManager.Required - 1);

        player.Tap("STAR_CHEST");
        player.WaitToSee("Collect more stars");
        Assert.Equal(1, StarBoxDataEntity.Current.BoxLevel);

        PlayerItemManager.SetChangeItemCount(commonRewardType.star, 1);
        player.Tap("STAR_CHEST");
        Assert.Equal((0, 2), (PlayerStarManager.Stars, StarBoxDataEntity.Current.BoxLevel));
        player.Wait(3.3f);
        Assert.Empty(World.FindAll<pkUINewStarCardReward>());
        player.Wait(2);
        Assert.False(player.CanTap("Claim"));
        // The fourth card takes about a second longer to deal, so Claim opens later.
        player.Wait(vipLevel == 0 ? 0.5f : 1.5f);
        Assert.True(player.CanTap("Claim"));
        Assert.Equal(cards, World.FindAll<pkUINewStarCardReward>().Count);

        player.Tap("Claim");
        player.WaitUntilGone<pkUINewStarBoxPanel>();
        var gains = Boosters.Select((id, i) => PlayerItemManager.GetItemCount(id) - before[i]).Where(gain => gain > 0);
        // A booster dealt twice would show as a gain of two and fail here. The remaining card
        // accounts for the 1000 to 2000 coins checked below.
        Assert.Equal(Enumerable.Repeat(1, cards - 1), gains);
        Assert.InRange(player.Coins, 6000, 7000);
        player.WaitToSee(Kit.Grouped(player.Coins));
    }
}
