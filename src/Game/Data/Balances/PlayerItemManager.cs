using Veltrane.Game.Activities;
using Veltrane.Game.Battle;
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Data;

/// <summary>
/// Reads and changes every balance by item id. A change tells the screen and counts towards tasks, achievements, the
/// VIP level and perks. Every operation takes the id as a number or as a <see cref="commonRewardType"/>.
/// </summary>
public static partial class PlayerItemManager
{
    private const int CentsInDollar = 100;

    /// <summary>The open-card activity has filled up; the next return home says so and clears this.</summary>
    public static bool OpenCardStart { get; set; }

    /// <summary>Null until the save is loaded.</summary>
    public static PlayerItemDataEntity? PlayerItemData => SaveDataManager.Instance.GetData<PlayerItemDataEntity>();

    public static int GetItemCount(int itemId) => PlayerItemData?.GetItemCount(itemId) ?? 0;

    public static int GetItemCount(commonRewardType item) => GetItemCount((int)item);

    public static int GetCoinCout() => GetItemCount(commonRewardType.coin);

    public static int GetLifeCount() => GetItemCount(commonRewardType.life);

    public static int GetStarCount() => GetItemCount(commonRewardType.star);

    public static bool CheckPlayerCoin(int price) => GetCoinCout() >= price;

    public static float GetDollarCount() => (float)GetItemCount(commonRewardType.dollar) / CentsInDollar;

    public static string GetFomatPlayerDollarCount() => GetRewardFomatDollarCount(GetDollarCount());

    public static string GetRewardFomatDollarCount(float willFormatValue) => $"${willFormatValue:N2}";

    /// <summary>Adds to a balance or spends from it, never below 0; with <paramref name="overWrite"/> sets it.</summary>
    /// <param name="isTrigger">Whether the item's refresh event is raised.</param>
    public static void SetChangeItemCount(
        int itemId,
        int changeValue,
        bool overWrite = false,
        bool playSound = true,
        bool isTrigger = true
    )
    {
        if (ConstConfig.IsHideVipReward(itemId))
            return;
        if (changeValue < 0)
            NoviceDotManager.Instance.FirstDayConsumeGoldCoins(itemId, changeValue);
        var before = GetItemCount(itemId);
        if (PlayerItemData?.SetItemCount(itemId, changeValue, overWrite, playSound, isTrigger) != true)
            return;
        if (changeValue > 0)
            CountGain(itemId, changeValue, increase: overWrite ? changeValue - before : changeValue);
        else
            CountSpend(itemId, -Math.Max(changeValue, -int.MaxValue));
    }

    /// <inheritdoc cref="SetChangeItemCount(int, int, bool, bool, bool)"/>
    public static void SetChangeItemCount(
        commonRewardType item,
        int changeValue,
        bool overWrite = false,
        bool playSound = true,
        bool isTrigger = true
    ) => SetChangeItemCount((int)item, changeValue, overWrite, playSound, isTrigger);

    /// <summary>Sets a balance and tells the screen, without counting towards anything. Perks are granted once.</summary>
    public static void SetChangeItemNun(int itemId, int changeValue)
    {
        if (PlayerItemData is not { } store)
            return;
        store.SetItemNum(itemId, changeValue);
        if (changeValue > 0)
            GrantPerks(itemId, times: 1);
    }

    /// <inheritdoc cref="SetChangeItemNun(int, int)"/>
    public static void SetChangeItemNun(commonRewardType item, int changeValue) =>
        SetChangeItemNun((int)item, changeValue);

    /// <summary>Silently puts an activity's counter back to its start. An item never held is credited instead.</summary>
    public static void ResetItemCount(int id, int num)
    {
        var store = PlayerItemDataEntity.Current;
        if (!store.ItemDataInfo.ContainsKey(id))
        {
            SetChangeItemCount(id, num);
            return;
        }
        store.ItemDataInfo[id] = num;
        store.SetChange();
    }

    /// <inheritdoc cref="ResetItemCount(int, int)"/>
    public static void ResetItemCount(commonRewardType item, int num) => ResetItemCount((int)item, num);

    public static void SetChangeDollerCount(float changeValue, bool OverWrite = false)
    {
        // Through decimal, so that 0.53 is 53 cents and not 52.99.
        var cents = (int)((decimal)changeValue * CentsInDollar);
        PlayerItemData?.SetItemCount((int)commonRewardType.dollar, cents, OverWrite, playSound: true, isTrigger: true);
    }

    /// <summary>Pays for a booster. False, with nothing paid, when the coins do not suffice.</summary>
    public static bool TryToBuySkillCard(int itemId, int price)
    {
        if (!CheckPlayerCoin(price))
            return false;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.coin_cost,
            new() { ["coin_cost_type"] = itemId, ["coin_cost_number"] = price }
        );
        SetChangeItemCount(commonRewardType.coin, -price);
        var mode = GameDataCenter.CurGameMode?.GetItem_positionByGameModule() ?? Item_position.stage;
        TGATrackManager.ItemChangeDot((int)commonRewardType.coin, -price, $"{Item_position.RemoveObstacles}_{mode}");
        return true;
    }

    private static void CountGain(int itemId, int changeValue, int increase)
    {
        if (increase > 0)
        {
            DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyteAddItem, itemId, increase);
            GameActivitySystemManager.Report(PlayerDeed.ItemGained, itemId, increase);
        }
        if (itemId == (int)commonRewardType.vipValue)
            GameVipMangr.Instance.OnPointsGained(changeValue);
        GrantPerks(itemId, times: changeValue);
    }

    private static void CountSpend(int itemId, int amount)
    {
        var item = (commonRewardType)itemId;
        // The level counts these three for the daily tasks itself, because it may take a use back.
        if (item is not (commonRewardType.goBackItem or commonRewardType.addCardItem or commonRewardType.masterCard))
            DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyteSubItem, itemId, amount);
        if (SpendAchievements.TryGetValue(item, out var achievement))
            AchievementMangr.SetAchievementData(achievement, item == commonRewardType.coin ? amount : 1);
    }

    private static void GrantPerks(int itemId, int times)
    {
        if (ItemInfoC.GetDataByID(itemId) is not { itemType: FItemData.PerkType } row)
            return;
        for (var unit = 0; unit < times; unit++)
            row.Talent.ForEach(perk => TalentController.Instance.AddTalent(perk.Value));
    }
}
