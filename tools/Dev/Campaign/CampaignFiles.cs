/*
 * Turns generated levels into file texts and picks those that are missing on disk or differ there.
 * OutOfDate gathers the level JSON, the opening tables, the stage rows and the adventure files,
 * and compares each text as a whole. TextOf makes the JSON, and Trim leaves out what equals a
 * newly made object, so a changed default in those data classes changes which members get written.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Campaign;

/// <summary>The generated levels as the files that are committed.</summary>
public static class CampaignFiles
{
    private static readonly JObject BlankLevel = JObject.FromObject(new LevelGameData());
    private static readonly JObject BlankCard = JObject.FromObject(new OCardData());
    private static readonly JObject BlankProp = JObject.FromObject(new StageScenePropsData());

    /// <summary>The files that differ from what the generator makes now, by their paths in the repository.</summary>
    public static List<(string Path, string Text)> OutOfDate(IReadOnlyList<GeneratedLevel> levels) =>
        [
            .. levels
                .Select(level => (Path: PathOf(level), Text: TextOf(level.Data)))
                .Concat(
                    levels
                        .Where(Openings.Suit)
                        .Select(level =>
                            (Path: Path.ChangeExtension(PathOf(level), "tsv"), Text: Openings.Table(level))
                        )
                )
                .Append(
                    (
                        Path: "content/tables/stageInfo/campaign.tsv",
                        Text: StageRows.Table(levels.DistinctBy(level => level.Plan.Id), ("TDP", Openings.Weights))
                    )
                )
                .Concat(AdventureLevels.Files())
                .Where(file =>
                    Repository.PathOf(file.Path) is var path
                    && (!File.Exists(path) || File.ReadAllText(path) != file.Text)
                ),
        ];

    /// <summary>
    /// The folder follows the plan's id and the file name the level's own, so award_29 lies in the
    /// chapter of level 29.
    /// </summary>
    private static string PathOf(GeneratedLevel level) =>
        $"content/levels/chapter{Chapters.Of(level.Plan.Id):00}/{level.Data.LevelID}.json";

    /// <summary>A line for each card of the field, and nothing that has its default.</summary>
    internal static string TextOf(LevelGameData level)
    {
        var json = JObject.FromObject(level);
        json.Remove(nameof(level.CurOpreationCardCount));
        Trim(json, BlankLevel);
        // Members that are not lists of objects yield nothing here. Deal cards are measured
        // against a blank field card too, and a member that it lacks is kept.
        foreach (var list in json.Properties())
        foreach (var element in list.Value.Children<JObject>())
            Trim(element, list.Name == nameof(level.ScenePropsData) ? BlankProp : BlankCard);

        var members = json.Properties()
            .Select(member =>
                member.Name == nameof(level.OpreationCardDatas)
                    ? $"\"{member.Name}\":[\n{string.Join(",\n", member.Value.Select(card => card.ToString(Formatting.None)))}]"
                    : member.ToString(Formatting.None)
            );
        // Whole numbers lose their fraction: 2.0 before a comma becomes 2. The order matters, as
        // -0.0 must first become -0 for the last step to make it 0.
        return $"{{{string.Join(",\n", members)}}}\n".Replace(".0,", ",").Replace(".0}", "}").Replace(":-0,", ":0,");
    }

    /// <summary>
    /// Works in place and descends into objects that differ only in part, so one with a single
    /// changed member keeps just that member.
    /// </summary>
    private static void Trim(JObject json, JObject blank)
    {
        // The copy is needed because Remove changes the collection being walked.
        foreach (var member in json.Properties().ToList())
        {
            if (JToken.DeepEquals(member.Value, blank[member.Name]))
                member.Remove();
            else if (member.Value is JObject inner && blank[member.Name] is JObject innerBlank)
                Trim(inner, innerBlank);
        }
    }
}
