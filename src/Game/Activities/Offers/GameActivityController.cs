namespace Veltrane.Game.Activities.Offers;

/// <summary>Opens and closes the limited-time offers.</summary>
// Pending: limited-time offers (none may open)
public static class GameActivityController
{
    public static bool CheckOpenActivity(int activityid) => false;

    public static OpenActivityInfo? GetActivityInfo(int activityId) => null;

    public static bool CheckCampaign(string campaign) => false;

    /// <summary>Scales coins to a map level, and rounds them up to a multiple of <paramref name="integer"/>.</summary>
    public static int GetActivityCoinCount(int levelId, int num, int integer)
    {
        const float whole = 10000;
        var rows = ActivityCoinRewardbetC.GetData();
        var position = rows.FindIndex(row => row.levelId >= levelId);
        var row = position < 0 ? rows.LastOrDefault() : ActivityCoinRewardbetC.GetDataByID(Math.Max(position, 1));
        var scaled = (int)(num * (row?.coinRewardbet ?? whole) / whole);
        return (scaled + integer - 1) / integer * integer;
    }

    public static void OpenActivity(int activityId, bool isOpen, bool isTop) { }
}
