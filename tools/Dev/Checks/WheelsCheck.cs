/*
 * Checks the rows of the wheel tables for sectors, weights and prizes. Run sends them along three
 * routes: plain wheels go straight to CheckSectors, wheels with reward slots go through
 * CheckSlots, and paid wheels go through CheckPaid, which adds rules for the big prize and the
 * product. The routes meet in CheckSectors, which tests the number of sectors, their weight and
 * the items.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.RankWheel;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Activities.WishingWheel;

namespace Veltrane.Dev.Checks;

/// <summary>Every wheel has eight sectors that it can show and pay, from the first level on.</summary>
public sealed class WheelsCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        // Only the first row is looked at, so the table must begin with a row for level 1 or
        // lower.
        findings.Require(SpinCoinC.GetDataList() is [{ level: <= 1 }, ..], "Spin_Coin", "no row serves level 1");
        foreach (
            var row in SpinCoinC
                .GetDataList()
                .Concat(SpinCoin_CollectCardC.GetDataList())
                .Concat(TurntableRewardC.GetDataList())
        )
            CheckSectors(
                findings,
                $"wheel {row.id} of level {row.level}",
                row.SpinPro,
                row.SpinPro.Select(sector => sector.Id)
            );
        // The empty list means that only the number and weight of these sectors are checked, not
        // their prizes.
        foreach (var row in WishingWheelSpinC.GetDataList())
            CheckSectors(findings, $"WishingWheelSpin {row.id}", row.SpinPro, []);
        foreach (var row in SpinMapRewardC.GetDataList())
            CheckSlots(findings, $"SpinMapReward {row.id}", row.SpinPro);
        CheckPaid(findings, "Spin_Coin_Pay", PaySpinCoinC.GetDataList());
        CheckPaid(findings, "Spin_Coin_Pay599", Pay599SpinCoinC.GetDataList());
    }

    private static void CheckPaid(Findings findings, string table, IReadOnlyList<IPaidWheelRow> rows)
    {
        findings.Require(rows is [{ Level: <= 1 }, ..], table, "no row serves level 1");
        foreach (var row in rows)
        {
            var where = $"{table} of level {row.Level}";
            CheckSlots(findings, where, row.Slots);
            // The big prize is the last slot, and coins must be the first of its rewards; others
            // may follow.
            findings.Require(
                row.Slots is [.., { rewards: [{ Id: (int)commonRewardType.coin }, ..] }],
                where,
                "the big prize must begin with coins"
            );
            // For an unknown payId the lookup gives null, which equals no purchase type, so that
            // case is reported here as well.
            findings.Require(
                GameActivityItemInfoC.Infos.GetValueOrDefault(row.PayId)?.purchaseType == (int)PurchaseType.PaidWheel,
                where,
                "its payId is no product of the paid wheels' purchase type"
            );
        }
    }

    private static void CheckSlots(Findings findings, string where, IReadOnlyList<RewardSlot> slots)
    {
        findings.Require(slots.All(slot => slot.rewards.Count <= 2), where, "a sector shows at most two rewards");
        // A slot whose only reward has the id -1 pays nothing, so its id is not looked up as an
        // item. The slot still counts as a sector.
        var paying = slots.Where(slot => slot.rewards is not [{ Id: -1 }]);
        CheckSectors(findings, where, slots, paying.SelectMany(slot => slot.rewards).Select(reward => reward.Id));
    }

    private static void CheckSectors(
        Findings findings,
        string where,
        IReadOnlyList<WeightedEntry> sectors,
        IEnumerable<int> items
    )
    {
        // A weight of 0 is allowed for single sectors as long as the sum is above 0.
        findings.Require(
            sectors.Count == WheelSpinner.SectorCount && sectors.Sum(sector => sector.Pro) > 0,
            where,
            "it needs eight sectors, with some weight"
        );
        foreach (var item in items)
            findings.Require(ItemInfoC.Infos.ContainsKey(item), where, $"there is no item {item}");
    }
}
