namespace Veltrane.Tests.Journeys.Map;

public class CampaignJourneys
{
    /// <summary>A gentle level of each chapter.</summary>
    [Journey]
    [Case(14)]
    [Case(131)]
    [Case(311)]
    public void A_careful_player_wins_a_generated_level_without_paid_help(Player player, int level)
    {
        const int Attempts = 10;

        var won = Enumerable
            .Range(0, Attempts)
            .Any(_ =>
            {
                player.EnterLevel(level);
                return player.PlayLevel().Won;
            });

        Assert.True(won);
        player.WaitForResult();
        Assert.InRange(MapDataEntity.Current.LeverStarCount[level], 1, 3);
    }
}
