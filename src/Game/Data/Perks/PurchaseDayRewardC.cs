/*
 * Looks up what a purchase pays on a given day: each table row is one day and holds a reward list
 * per offer level.
 */
namespace Veltrane.Game.Data;

/// <summary>The rewards on each day after certain purchases.</summary>
[Form("PurchaseDayReward")]
public sealed class PurchaseDayRewardC : Table<PurchaseDayRewardC, FPurchaseDayRewardData>
{
    /// <summary>
    /// The day is the row id; a day without a row pays nothing, and a level outside 1 to 3 reads
    /// Rewards4.
    /// </summary>
    public static List<GeneralItemData> GetDayReward(int day, int level) =>
        GetDataByID(day) is not { } row
            ? []
            : level switch
            {
                1 => row.Rewards1,
                2 => row.Rewards2,
                3 => row.Rewards3,
                _ => row.Rewards4,
            };
}

/// <summary>One day's rewards for each offer level.</summary>
public sealed class FPurchaseDayRewardData
{
    public int id;
    public List<GeneralItemData> Rewards1 = [];
    public List<GeneralItemData> Rewards2 = [];
    public List<GeneralItemData> Rewards3 = [];
    public List<GeneralItemData> Rewards4 = [];
}
