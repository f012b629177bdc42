/*
 * Opens a box in one synchronous call, so the record is complete before anything is shown. OpenBox
 * spends the keys, Draw picks the doll and advances the floor's counters, Owe scales and registers
 * the rewards, and CompleteFloor moves on once the set is full. The returned BoxOpening carries
 * what the reveal needs.
 */
namespace Veltrane.Game.Activities.BlindBox;

/// <summary>All that one box has brought. It is saved already, and only waits to be shown.</summary>
/// <param name="Reward">The doll's first reward, or what a duplicate is turned into.</param>
/// <param name="GrandPrize">Null unless the doll has completed its floor.</param>
public sealed record BoxOpening(
    FBlindBoxSpinDollData Doll,
    DollGrade Grade,
    bool IsNew,
    RewardShow Reward,
    RewardShow? GrandPrize
);

// Opening a box.
public sealed partial class BlindBoxActivitySystem
{
    /// <summary>Spends the keys, gives the doll, owes its rewards and moves the floors on, all at once. Null when keys are short.</summary>
    public BoxOpening? OpenBox()
    {
        // The series is held in a local because CompleteFloor may change curMaxFloor, and
        // OpenSeries would then give another floor.
        var (record, series) = (Record!, OpenSeries);
        // Set ahead of the key check, so a try without enough keys also counts as playing and
        // enables the ReminderDays.
        record.isPlayed = true;
        record.SetChange();
        if (Tokens < series.toyNum)
            return null;

        Change(TokenId, -series.toyNum);
        var (doll, grade) = Draw(record, series);
        // Must be read before the doll is added below, or each doll would pass for a duplicate.
        var isNew = !Owns(doll);
        if (isNew)
            Change(doll.itemInfoId, 1);
        var reward = Owe(isNew ? doll.FirstReward : doll.Reward);
        var grandPrize = DollsOf(series.id).TrueForAll(Owns) ? CompleteFloor(record, series) : null;
        TGATrackManager.AddKeyEvent(
            "giftbox_open",
            "giftbox_1st",
            isNew ? 1 : 2,
            "giftbox_on",
            1,
            "giftbox_id",
            doll.id
        );
        UpdateRed();
        return new(doll, grade, isNew, reward, grandPrize);
    }

    /// <summary>The grade with which a doll was first drawn.</summary>
    public DollGrade GradeOf(int floor, FBlindBoxSpinDollData doll) =>
        (DollGrade?)Record!.HowGet.GetValueOrDefault(floor)?.Find(entry => entry.Id == doll.itemInfoId)?.Num
        ?? DollGrade.Pity;

    /// <summary>
    /// The number keeps growing over the cycles: floor 2 after one reset is reported as 2 + 5 * 1 =
    /// 7.
    /// </summary>
    public void ReportFloor() =>
        TGATrackManager.AddKeyEvent(
            "giftbox_level",
            "giftbox_number",
            Record!.curMaxFloor + Floors * Record.resetCount
        );

    private static (FBlindBoxSpinDollData Doll, DollGrade Grade) Draw(
        BlindBoxActivityData record,
        FBlindBoxSpinSerieData series
    )
    {
        // ClearFloors leaves both lists empty, so they are padded with zeros to one counter per
        // floor before being indexed.
        foreach (var counters in (List<int>[])[record.ExtraceCount, record.MustHitCount])
            counters.AddRange(new int[Math.Max(0, Floors - counters.Count)]);

        var (floor, index) = (series.id, series.id - 1);
        var missing = DollsOf(floor).Where(doll => !Owns(doll)).Select(doll => doll.id).ToList();
        var (dollId, grade) = BlindBoxDraw.Pick(
            series,
            record.ExtraceCount[index],
            record.MustHitCount[index],
            missing
        );
        record.ExtraceCount[index]++;
        // A pity draw counts itself, so the counter restarts at 1. With a musttime of 10 the first
        // pity is the 11th box, and the next is the 21st.
        record.MustHitCount[index] = grade == DollGrade.Pity ? 1 : record.MustHitCount[index] + 1;

        var drawn = BlindBoxSpinDollC.GetDataByID(dollId)!;
        var grades = record.HowGet.GetValueOrDefault(floor) ?? (record.HowGet[floor] = []);
        // Only the first grade is kept, with the item in Id and the grade in Num, as GradeOf reads
        // them.
        if (!grades.Exists(entry => entry.Id == drawn.itemInfoId))
            grades.Add(new(drawn.itemInfoId, (int)grade));
        return (drawn, grade);
    }

    private RewardShow CompleteFloor(BlindBoxActivityData record, FBlindBoxSpinSerieData series)
    {
        // Owed before StartCycle, which replaces the CoinRewardBet1 that Owe scales by.
        var prize = Owe(series.FinalReward);
        record.GatherTogether[series.id] = true;
        if (series.id < Floors)
            record.curMaxFloor++;
        else
        {
            StartCycle(record, isFirst: false);
            // The count rises before ReportFloor, so the first floor of the second cycle is
            // reported as 6.
            TGATrackManager.AddKeyEvent("giftbox_reset", "giftbox_number", ++record.resetCount);
        }
        ReportFloor();
        return prize;
    }

    private RewardShow Owe(List<GeneralItemData> listed)
    {
        // The Zip below pairs scaled and listed rewards by position. Coins listed as 100 and
        // scaled to 150 give a bonus of 50.
        var (rewards, bonus) = (ActivityCoinRewardbetC.Scale(listed, Record!.CoinRewardBet1), 0);
        foreach (var (reward, unscaled) in rewards.Zip(listed))
        {
            TGATrackManager.ItemChangeDot(reward.Id, reward.Num, CollectSource);
            if (reward.Id != (int)commonRewardType.coin)
                continue;
            TGATrackManager.AddCoinEvent("BlindBox", reward.Num);
            bonus = reward.Num - unscaled.Num;
        }
        return new(OwedRewards.Owe(rewards)) { AddCoinByBet = bonus };
    }

    private void Change(int item, int by)
    {
        PlayerItemManager.SetChangeItemCount(item, by);
        TGATrackManager.ItemChangeDot(item, by, CollectSource);
    }
}
