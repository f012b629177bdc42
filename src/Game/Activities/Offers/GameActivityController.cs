namespace Veltrane.Game.Activities.Offers;

/// <summary>Opens and closes the limited-time offers.</summary>
// Pending: limited-time offers (none may open)
public static class GameActivityController
{
    public static bool CheckOpenActivity(int activityid) => false;

    public static bool CheckCampaign(string campaign) => false;

    public static void OpenActivity(int activityId, bool isOpen, bool isTop) { }
}
