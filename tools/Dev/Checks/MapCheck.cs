/*
 * Compares the map's tables with the number of levels and with the chapters that Chapters.Of
 * assigns. Run takes the last level once and hands it on, checks stops, props, stars and themes
 * over the whole map, then groups levels 1 to the last by chapter and checks each group.
 */
using Veltrane.Dev.Campaign;
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Checks;

/// <summary>The map's hand-written tables reach as far as the levels do, and agree on where the chapters end.</summary>
public sealed class MapCheck : IContentCheck
{
    private const int LeastStopGap = 6;
    private const int MostStopGap = 10;
    private const int MostStars = 3;

    public void Run(Findings findings)
    {
        var last = StageInfoC.GetMapLevelCount();
        CheckStops(findings, last);
        CheckProps(findings);
        // The chests together must ask for at least three stars per level: 20 levels give 60
        // stars, so chests that sum to 57 would leave 3 without use.
        findings.Require(
            StageStarNumberC.GetDataList().Sum(chest => chest.starNumber) >= last * MostStars,
            "table starNumber",
            "the map has stars for more chests"
        );
        foreach (var theme in LevelThemeConfigC.GetDataList())
            findings.Require(
                Chapters.Of(theme.Levels.minLevel) == Chapters.Of(theme.Levels.maxLevel)
                    && GameThemeC.Infos.ContainsKey(theme.themeid),
                $"table LevelThemeConfig, row {theme.id}",
                "it needs a row of GameTheme, and levels of one chapter"
            );
        foreach (var chapter in Enumerable.Range(1, last).GroupBy(Chapters.Of))
            CheckChapter(findings, chapter.Key, [.. chapter]);
    }

    private static void CheckStops(Findings findings, int last)
    {
        // The leading 0 measures the first stop from the start of the map and keeps the list from
        // being empty. Stops at or past the last level are left out.
        List<int> stops = [0, .. RewardSettingC.Infos.Keys.Where(level => level < last).Order()];
        foreach (var (before, stop) in stops.Zip(stops.Skip(1)))
            findings.Require(
                stop - before is >= LeastStopGap and <= MostStopGap,
                $"table rewardsetting, row {stop}",
                $"it comes {stop - before} levels after the last stop"
            );
        // Only the upper limit holds for the stretch after the last stop: with 20 levels and stops
        // at 8 and 16, the remaining 4 levels are fine.
        findings.Require(last - stops[^1] <= MostStopGap, "table rewardsetting", $"the stops end at level {stops[^1]}");
    }

    private static void CheckProps(Findings findings)
    {
        foreach (var prop in CollectPropsLevelC.GetDataList())
            findings.Require(
                !RewardSettingC.Infos.ContainsKey(prop.level) && Chapters.Of(prop.level) == Chapters.Of(prop.level + 1),
                $"table collectPropsLevel, row {prop.id}",
                "a stop or the chapter's end follows its level"
            );
    }

    private static void CheckChapter(Findings findings, int chapter, List<int> levels)
    {
        var where = $"chapter {chapter}";
        // The rest of the method reads the row, so a chapter without one is reported once and
        // left.
        if (chapter > ChapterScenery.Count || ChapterInfoC.GetDataByID(chapter) is not { } row)
        {
            findings.Add(where, "it needs scenery and a row of chapterInfo");
            return;
        }
        findings.Require(
            CollectPropsLevelC.GetDataList().Exists(prop => levels.Contains(prop.level)),
            where,
            "it has no map prop"
        );
        // Each backdrop is reported once per chapter, however many of its levels use it.
        foreach (
            var backdrop in levels.Select(LevelBGC.GetLevelBgID).Distinct().Except(row.BgIds.Select(id => id.bgid))
        )
            findings.Add(where, $"levelBg gives it the backdrop {backdrop}, which is not among its BgIds");
    }
}
