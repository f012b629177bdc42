/*
 * Plays the same journey in two launches on one save, where player.Launch selects what the second
 * must find.
 */
namespace Veltrane.Tests.Journeys;

public class SaveJourneys
{
    [Journey(Offline = true, Launches = 2)]
    public void An_offline_start_is_granted_once_and_closing_the_window_loses_nothing(Player player)
    {
        const int price = 120;
        player.StartUp();
        // The first launch spends 120 as its very last step, so the second must find 120 less.
        var expected = ConstConfig.mData.initialCoins - (player.Launch == 1 ? 0 : price);

        Assert.Equal(expected, PlayerItemManager.GetCoinCout());
        Assert.Equal(1, PlayerItemManager.GetItemCount(commonRewardType.masterCard));

        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, -price);
    }

    [Journey(Offline = true, Launches = 2, MinutesBetweenLaunches = 10)]
    public void A_free_ticket_bought_again_ten_minutes_later_runs_for_two_hours_in_all(Player player)
    {
        player.StartUp();

        PlayerItemManager.SetChangeItemCount(commonRewardType.freeTicket2, 1);

        var end = TalentDataEntity.Current.TalentInfos[(int)ETalentType.ETalent2].EndTime;
        // The second ticket extends the first one's end: 60 minutes after launch one, 120 after
        // launch two.
        Assert.Equal(60 * player.Launch, (end - player.Host.StartTime).TotalMinutes, tolerance: 0.5);
    }
}
