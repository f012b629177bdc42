namespace Veltrane.Game.Activities;

/// <summary>Scales activities' coin rewards by map level. Ids run from 1, in ascending level order.</summary>
[Form("ActivityCoinRewardbet")]
public sealed class ActivityCoinRewardbetC : Table<ActivityCoinRewardbetC, FActivityCoinRewardbetData>
{
    /// <summary>The factor that changes nothing.</summary>
    public const int Whole = 10000;

    public static List<FActivityCoinRewardbetData> GetData() => GetDataList();

    /// <summary>Coins times a factor, rounded half up to a multiple of ten.</summary>
    public static int Scale(int coins, int bet) => (int)(((long)coins * bet / Whole + 5) / 10 * 10);

    /// <summary>A copy of the rewards in which the coins are scaled.</summary>
    public static List<GeneralItemData> Scale(IEnumerable<GeneralItemData> rewards, int bet) =>
        [
            .. rewards.Select(item => new GeneralItemData(
                item.Id,
                item.Id == (int)commonRewardType.coin ? Scale(item.Num, bet) : item.Num
            )),
        ];

    /// <summary>The factor of the last row below a map level, or of the first row.</summary>
    public static int BetAt(int levelId)
    {
        var position = GetData().FindIndex(row => row.levelId >= levelId);
        var row = position < 0 ? GetData().LastOrDefault() : GetDataByID(Math.Max(position, 1));
        return row?.coinRewardbet ?? Whole;
    }
}

/// <summary>The scale from one level.</summary>
public sealed class FActivityCoinRewardbetData
{
    public int id;
    public int levelId;

    /// <summary>The multiplier in ten-thousandths.</summary>
    public int coinRewardbet;
}
