using Veltrane.Dev.Campaign;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>Generated levels as they are dealt.</summary>
internal static class CampaignShots
{
    /// <summary>The last level with each prop or moving field, and the last few of all, which mix the most.</summary>
    [Shot]
    private static void Levels(Player player)
    {
        const int Mixed = 6;
        player.LoadSave();
        var plans = CampaignGenerator.Generate().Select(level => level.Plan).Reverse().ToList();
        var staged = plans
            .Where(plan => plan.Features is [{ Family: Family.Stage }, ..])
            .DistinctBy(plan => plan.Features[0]);
        foreach (var id in staged.Concat(plans.Take(Mixed)).Select(plan => plan.Id).Distinct().Order())
        {
            player.StartLevel(id);
            player.Wait(1);
            player.Snap($"campaign-{id:000}");
        }
    }
}
