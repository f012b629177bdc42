/*
 * Compares what the tables give with what the levels and the rota let a player use. Run loads the
 * levels once, for items and for probability rules. CheckItems sets the ids found in the paying
 * columns of all shipped tables against the boosters that levels accept. CheckPiggyBank plays
 * through the days of the rota to see which bound activities can ever come with the bank.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Veltrane.ContentBuild.Tables;
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.PiggyBank;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>Nothing is given that cannot be used, and nothing is built that no player can get or meet.</summary>
public sealed partial class ReachCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        // OfType drops the ids for which no level data comes back, so later checks needn't test
        // for null.
        List<StageInfoData> levels =
        [
            .. StageInfoC.mDataTxt.Keys.Select(StageInfoC.GetDataById).OfType<StageInfoData>(),
        ];
        CheckItems(findings, levels);
        foreach (var rule in SpecialProbabilityC.Infos.Keys)
            findings.Require(
                levels.Exists(level => level.SpecialProbability.Exists(named => named.Value == rule)),
                $"specialProbability {rule}",
                "no level names it"
            );
        CheckPiggyBank(findings);
    }

    private static void CheckItems(Findings findings, List<StageInfoData> levels)
    {
        // Built from each table under a Form folder: a cell such as "5,100;7,2" in a paying column
        // gives the ids 5 and 7. An entry that doesn't start with a number is skipped.
        var given = GivenItems();
        var accepted = levels.SelectMany(level => level.CanUsePropID.Select(booster => booster.skillID)).ToHashSet();
        // This one is a button of the level itself.
        accepted.Add((int)commonRewardType.removeObstacles);
        foreach (var item in ItemInfoC.GetDataList())
        {
            // Perks count as having an effect without any level naming them; other items must be
            // accepted by a level.
            var hasEffect = item.itemType == FItemData.PerkType || accepted.Contains(item.id);
            findings.Require(
                !item.IsBooster || CardInfoC.Infos.ContainsKey(item.value) || BuffInfoC.Infos.ContainsKey(item.value),
                $"item {item.id}",
                $"there is no card or buff {item.value}"
            );
            if (item.IsBooster && given.Contains(item.id))
                findings.Require(accepted.Contains(item.id), $"item {item.id}", "it is given, but no level takes it");
            if (hasEffect)
                findings.Require(given.Contains(item.id), $"item {item.id}", "it has an effect, but nothing gives it");
        }
    }

    /// <summary>The items that any table pays, draws or sells.</summary>
    private static HashSet<int> GivenItems() =>
        [
            .. from path in ShippedAssets.Paths
            where path.Contains("/Form/")
            let asset = ShippedAssets.Load<TextAsset>(path)!
            let table = Sheet.Parse(asset.Name, asset.Text)
            from column in table.Header
            where PayingColumn().IsMatch(column)
            from row in table.Rows
            from entry in table.Cell(row, column).Split(';')
            where int.TryParse(entry.Split(',')[0], out var _)
            select int.Parse(entry.Split(',')[0]),
        ];

    /// <summary>Each activity whose tokens can come with the piggy bank is the preferred one on some day, for some player.</summary>
    private static void CheckPiggyBank(Findings findings)
    {
        var bank = GameActivityC.GetDataByID((int)EGameActivityId.StorageCoin)!;
        var bound = JsonConvert.DeserializeObject<StorageCoinParam>(bank.specialParam)!.BindingActivitys;
        var plans = ActivityRotaC.Infos;
        // The level of each rota row stands in for a player. On each day of the bank, Find takes
        // the first bound activity that runs and is unlocked, so order matters. If A comes before
        // B and both run, a player at level 20 gets B only when A unlocks later, say at 40. An
        // activity that is always behind another one is reported.
        var met =
            from day in Enumerable.Range(1, ActivityRota.Days)
            where plans[bank.id].RunsOn(day)
            from player in plans.Values
            select bound.Find(id => plans[id].RunsOn(day) && plans[id].level <= player.level);
        foreach (var id in bound.Except(met))
            findings.Add($"piggy bank, activity {id}", "its tokens never come with the bank");
        foreach (var id in bound.Except(StorageCoinBindingActivityRewardC.Infos.Keys))
            findings.Add($"piggy bank, activity {id}", "it has no extras");
    }

    /// <summary>
    /// The pattern is tied to the end of the column name and minds case, so "DayReward1" matches
    /// and "RewardId" doesn't. A paying column whose name ends otherwise is missed, and its items
    /// then look as if nothing gave them.
    /// </summary>
    [GeneratedRegex(@"(Reward\d?|Rewards|reward|Items|item|SpinPro|RewardPro)$")]
    private static partial Regex PayingColumn();
}
