/*
 * Checks that the shipped reward tables agree with one another and with the constants in code.
 * Read loads a table by its form name into rows keyed by id, and each test joins several tables on
 * those ids. No world or save is started.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Game.Saving;

public class ShippedRewardTablesTests
{
    [Fact]
    public void Vip_levels_rise_pay_coins_first_and_state_the_real_timed_bonus()
    {
        var levels = Read<FVipData>("Vip");
        // The Vip row packs its bonuses into one text split by semicolons, where the position is
        // the VIP level, so entry 3 belongs to level 3.
        var timedBonus = Read<TimingCoinData>("timingCoin")[(int)TimingCoinC.TimingId.Vip].specialParameter.Split(';');

        Assert.Equal(Enumerable.Range(0, VipDataEntity.HighestLevel + 1), levels.Keys);
        // Level 0 is skipped because it has no level below to compare with. Conditions may be
        // equal but must not fall.
        foreach (var level in levels.Values.Skip(1))
        {
            Assert.True(level.vipCondition >= levels[level.id - 1].vipCondition);
            Assert.Equal((int)commonRewardType.coin, level.VipReward[0].id);
            // Single throws unless the level lists this benefit exactly once.
            var benefit = level.VipBenifit.Single(entry => entry.id == (int)EBenifitType.EBenifit7);
            Assert.Equal(timedBonus[level.id], $"{benefit.value}");
        }
    }

    [Fact]
    public void Every_perk_that_an_item_or_a_subscription_names_exists()
    {
        var named = Read<FItemData>("ItemInfo")
            .Values.SelectMany(item => item.Talent)
            .Concat(Read<FSubscriptionData>("SubscriptionConfig").Values.SelectMany(row => row.TalentIds));

        // What remains after Except is the perk ids that have no row of their own.
        Assert.Empty(named.Select(perk => perk.Value).Except(Read<FTalentData>("TalentConfig").Keys));
    }

    private static Dictionary<int, T> Read<T>(string form)
        where T : class, new() => ReadForm.ReadEditor<T>(form)!;
}
