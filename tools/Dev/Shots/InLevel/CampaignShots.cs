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
            Snap(player, id);
    }

    /// <summary>An early and a late level of each chapter, before its own backdrops.</summary>
    [Shot]
    private static void ChapterLevels(Player player)
    {
        const int FromEitherEnd = 30;
        player.LoadSave();
        // A visit may name any level, and goes straight to it.
        if (player.Options.StopsAtPicture is { } picture && int.TryParse(picture.Split('-')[^1], out var wanted))
        {
            player.StartLevel(wanted);
            player.Wait(1);
            player.Snap(picture);
            return;
        }
        foreach (
            var chapter in Enumerable
                .Range(1, StageInfoC.GetMapLevelCount())
                .GroupBy(Chapters.Of)
                .Select(Enumerable.ToList)
        )
        {
            Snap(player, chapter[FromEitherEnd]);
            Snap(player, chapter[^FromEitherEnd]);
        }
    }

    private static void Snap(Player player, int id)
    {
        player.StartLevel(id);
        player.Wait(1);
        player.Snap($"campaign-{id:000}");
    }
}
