using Veltrane.Game.Activities;
using Veltrane.Game.Home;

namespace Veltrane.Dev.Bench;

/// <summary>Every activity at once, which no day of the rota has, and a look into each.</summary>
internal static class ActivityTour
{
    /// <summary>Before the login.</summary>
    public static void ScheduleAll(Player player)
    {
        GameSetting.Instance.EnableNoviceGuide = false;
        // The two streaks take each other's place.
        foreach (var id in Enum.GetValues<EGameActivityId>().Where(id => id != EGameActivityId.ContinuousWinUpgrades))
            player.Schedule(id);
    }

    /// <summary>From the map, as a player past every unlock.</summary>
    public static void OpenEach(Player player)
    {
        foreach (var id in Enum.GetValues<EGameActivityId>().Where(id => pkUIHomePanel.ActivityEntrance(id) != null))
        {
            GameActivitySystemManager.GetSystem<BaseGameActivitySystem>(id)!.HomeEntranceClick();
            player.Wait(2);
            if (player.TryTap("Claim"))
                player.Wait(2);
            player.DropPopups();
            // A window that was closed over may have another to follow it.
            player.Wait(1);
            player.DropPopups();
        }
    }

    /// <summary>So that levels are dealt and played without their windows.</summary>
    public static void EndAll(Player player)
    {
        player.PassTime(TimeSpan.FromDays(30));
        player.Wait(5);
        player.DropPopups();
        // What is only dropped comes again.
        player.Wait(5);
        while (player.TryTap("Continue") || player.TryTap("Claim"))
            player.Wait(3);
    }
}
