/*
 * Checks that a game left open over several midnights treats each new day like a login. Launch 1
 * spoils the daily values, lets a day pass and expects them reset, four times over; launch 2 makes
 * sure that the player is not welcomed back as if he had been away.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.OpenCard;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Online;

/// <summary>The window stays open for days.</summary>
public sealed class OpenOvernightJourneys
{
    private const int Days = 4;

    private static int Turns => PlayerItemManager.GetItemCount(commonRewardType.openCardCount);

    [Journey(Launches = 2, MinutesBetweenLaunches = Days * 24 * 60)]
    public void Each_day_begins_as_with_a_login_and_a_restart_greets_nobody_as_returned(Player player)
    {
        if (player.Launch == 2)
        {
            player.GoHome();
            Assert.False(UiUserRecall.IsOpen());
            return;
        }
        // The activity gets five days, one more than the test passes, so it is still running when
        // the turns are compared.
        player.StartActivity<OpenCardActivitySystem>(EGameActivityId.OpenCard, timeLeft: new(Days + 1, 0, 0, 0));
        var (record, logins, turns) = (PlayerDataEntity.Current, PlayerDataEntity.Current.LoginCount, Turns);
        AdDataEntity.Current.OpenLevelCount = 5;
        for (var day = 1; day <= Days; day++)
        {
            (record.FansPageRewardIsGet, AdDataEntity.Current.OpenMainAd) = (true, 2);
            player.PassTime(TimeSpan.FromDays(1));
            player.Wait(SaveDataManager.Instance.UpdateInterval);

            Assert.Equal(
                (logins + day, false, 0),
                (record.LoginCount, record.FansPageRewardIsGet, AdDataEntity.Current.OpenMainAd)
            );
        }
        Assert.True(Turns > turns);
        // This count is not a daily one and must keep its 5 through all the midnights.
        Assert.Equal(5, AdDataEntity.Current.OpenLevelCount);
    }
}
