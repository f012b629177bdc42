using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Game.Saving;

public class BalanceTests : SavedGameTest
{
    private const int Coin = (int)commonRewardType.coin;

    private static GameVipMangr Vip => GameVipMangr.Instance;

    [Isolated]
    public void Counts_stay_in_range_and_tell_their_old_and_new_value()
    {
        Start();
        var heard = Listen(EGameEvet.CoinReflash);
        (int Before, int Change, bool OverWrite, int After)[] cases =
        [
            (20, -50, false, 0),
            (0, 999_999, false, 999_999),
            (7, 10, true, 10),
            (7, -5, true, 0),
            (int.MaxValue - 1, 5, false, int.MaxValue),
            (5, int.MinValue, false, 0),
        ];
        foreach (var (before, change, overWrite, after) in cases)
        {
            PlayerItemManager.SetChangeItemNun(Coin, before);
            PlayerItemManager.SetChangeItemCount(Coin, change, overWrite);
            Assert.Equal((after, (before, after)), (Coins, heard[^1]));
        }

        heard.Clear();
        PlayerItemManager.SetChangeItemCount(Coin, 9, isTrigger: false);
        PlayerItemManager.ResetItemCount(Coin, 3);
        Assert.False(PlayerItemManager.TryToBuySkillCard(1003, price: 4));
        Assert.Equal(3, Coins);
        Assert.Empty(heard);
        Assert.True(PlayerItemManager.TryToBuySkillCard(1003, price: 3));
        Assert.Equal(0, Coins);
    }

    [Isolated]
    public void A_refused_or_hidden_credit_counts_for_nothing()
    {
        StartWithVipLevels();
        var changes = Listen(EGameEvet.PlayerItemCheage);

        PlayerItemManager.SetChangeItemCount(commonRewardType.vipValue, 1_000_000);
        ConstConfig.mData.isOpenVipModel = 0;
        PlayerItemManager.SetChangeItemCount(commonRewardType.vipValue, 50);

        Assert.Empty(changes);
        Assert.Equal((0, 0f), (PlayerItemManager.GetItemCount(commonRewardType.vipValue), Vip.AddVipValue));
    }

    [Isolated]
    public void A_perk_item_grants_for_each_unit_when_credited_and_once_when_set()
    {
        TalentConfigC.SetRows(
            new()
            {
                [4] = new() { type = 4 },
                [9] = new() { type = 9 },
            }
        );
        ItemInfoC.SetRows(
            new()
            {
                [1046] = new() { itemType = FItemData.PerkType, Talent = [new() { Value = 4 }, new() { Value = 9 }] },
            }
        );
        Start();
        var granted = Listen(EGameEvet.AddTalentType);

        PlayerItemManager.SetChangeItemCount(1046, 2);
        PlayerItemManager.SetChangeItemNun(1046, 2);

        Assert.Equal([4, 9, 4, 9, 4, 9], granted.Select(grant => (int)grant.Sender!));
    }

    [Isolated]
    public void Cash_keeps_its_cents()
    {
        Start();
        PlayerItemManager.SetChangeDollerCount(1201.97f);
        PlayerItemManager.SetChangeDollerCount(0.53f);
        Assert.Equal("$1,202.50", PlayerItemManager.GetFomatPlayerDollarCount());
    }

    [Isolated]
    public void The_life_catch_up_stops_at_the_limit()
    {
        (ConstConfig.mData.lifeLimit, ConstConfig.mData.lifeRecoveryTime) = (5, 20);
        Start();
        var now = NetTimeTool.Instance.GetNetTime();
        PlayerItemManager.SetChangeItemNun(commonRewardType.life, 3);
        Prefs.SetTime("NextAddLifeTime", now.AddMinutes(-50));

        PlayerLifeManager.InitAddLifeTime();
        Assert.Equal((5, now.AddMinutes(-10)), (PlayerLifeManager.PlayerNowLife, Prefs.GetTime("NextAddLifeTime")));
        PlayerLifeManager.InitAddLifeTime();
        Assert.Equal((5, now), (PlayerLifeManager.PlayerNowLife, Prefs.GetTime("NextAddLifeTime")));
        Assert.False(PlayerLifeManager.isLoadingLimitLessLifeTime);
    }

    [Isolated]
    public void Vip_points_raise_the_level_and_never_lower_it()
    {
        StartWithVipLevels();
        var buttonShown = Listen(EGameEvet.OpenVipModel);
        (int Points, int Level, int WorthOf99)[] steps =
        [
            (9, 0, 99),
            (1, 1, 123),
            (-10, 1, 123),
            (1, 1, 123),
            (600, 2, 149),
            (5, 2, 149),
        ];

        foreach (var (points, level, worth) in steps)
        {
            PlayerItemManager.SetChangeItemCount(commonRewardType.vipValue, points);
            Assert.Equal((level, worth), (GameVipMangr.vip.VipLevel, Vip.GetBenifitReward(99, EBenifitType.EBenifit5)));
        }
        Assert.Equal((2, 611f), (buttonShown.Count, Vip.AddVipValue));
    }

    [Isolated]
    [Case(true, true, true)]
    [Case(true, false, false)]
    [Case(false, true, false)]
    public void A_vip_level_reached_in_a_level_is_announced_on_the_way_home(
        bool guideDone,
        bool fromLevel,
        bool announced
    )
    {
        StartWithVipLevels();
        if (guideDone)
            PlayerGuideDataEntity.Current.AddCompleteGuideID(60);
        PlayerItemManager.SetChangeItemCount(commonRewardType.vipValue, 10);
        Assert.False(Vip.IsUpVip);
        PlayerItemManager.SetChangeItemCount(commonRewardType.vipValue, 100);

        EventListenerManager.Trigger(EGameEvet.GameToHome, fromLevel);
        // The player may go on to another level before the window has had its turn.
        WindowsTaskManager.Instance.ClearData();
        EventListenerManager.Trigger(EGameEvet.GameToHome, fromLevel);

        Assert.True(Vip.IsUpVip);
        Assert.Equal(announced, WindowsTaskManager.Instance.IsWaiting(QueueID.VipUpLevelPanel));
    }

    private static void StartWithVipLevels()
    {
        ConstConfig.mData.isOpenVipModel = 1;
        VipC.SetRows(
            new()
            {
                [0] = new() { vipCondition = 10, VipBenifit = [new() { id = 5, value = 1 }] },
                [1] = new()
                {
                    vipCondition = 100,
                    VipBenifit =
                    [
                        new()
                        {
                            id = 5,
                            type = 1,
                            value = 0.25f,
                        },
                    ],
                },
                [2] = new()
                {
                    vipCondition = 500,
                    VipBenifit =
                    [
                        new()
                        {
                            id = 5,
                            type = 2,
                            value = 50,
                        },
                    ],
                },
            }
        );
        Start();
    }
}
