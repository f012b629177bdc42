using Newtonsoft.Json;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Campaign;

/// <summary>
/// The difficulty templates of the first chapter. Each lays out a level's opening: runs through the plain cards that
/// come free first, and the deal cards that start them. The harder the template, the shorter its runs. The cards that
/// it leaves out are dealt by chance as usual.
/// </summary>
public static class Openings
{
    private const int Seed = 5200;
    private const int LastChapter = 1;
    private const int TemplatesOfEachDifficulty = 3;
    private const int RankCount = 13;
    private const int SuitCount = 4;

    /// <summary>For each difficulty from 1, the field cards that each of the first deal cards clears.</summary>
    private static readonly int[][] Runs =
    [
        [5, 4, 4],
        [4, 3, 3],
        [3, 2, 2, 1],
        [2, 2, 1, 1],
        [2, 1, 1, 0],
    ];

    private static readonly int[] Nearness = [40, 20, 10, 8, 6];

    /// <summary>Props and moving fields hold cards back in ways that a run can't foresee, and a lesson is left as it is.</summary>
    public static bool Suit(GeneratedLevel level) =>
        Chapters.Of(level.Plan.Id) <= LastChapter
        && level.Data.LevelID == $"{level.Plan.Id}"
        && !level.Plan.IsIntroduction
        && level.Plan.Features.All(feature => feature.Family != Family.Stage);

    /// <summary>How often a level that has been won is dealt each difficulty: its own most, and the others by their distance.</summary>
    public static string Weights(GeneratedLevel level) =>
        Suit(level)
            ? string.Join(';', Runs.Select((_, index) => Nearness[Math.Abs(index + 1 - level.Plan.Difficulty.Grade)]))
            : "";

    /// <summary>The level's template table.</summary>
    public static string Table(GeneratedLevel level)
    {
        var dice = new Dice(Seed + level.Plan.Id);
        var rows = Runs.Index()
            .SelectMany(grade => Enumerable.Repeat(grade, TemplatesOfEachDifficulty))
            .Select(
                (grade, index) =>
                    $"{index + 1}\t{grade.Index + 1}\t{TextOf(Lay(level.Data, dice.Shuffled(grade.Item), dice))}\n"
            );
        return $"id\tdifficulty\tcardData\n# Written by ./dev campaign.\n{string.Concat(rows)}";
    }

    private static string TextOf(LevelGameDataVariant template) =>
        JsonConvert.SerializeObject(new { template.OData, template.DData });

    private static LevelGameDataVariant Lay(LevelGameData level, List<int> runs, Dice dice)
    {
        var (template, left) = (new LevelGameDataVariant(), level.OpreationCardDatas.ToList());
        var unused = dice.Shuffled(
            Enumerable
                .Range(0, RankCount * SuitCount)
                .Select(face => new DPokerData { S = (EPokerSuit)(face / RankCount + 1), O = face % RankCount + 1 })
        );
        foreach (var length in runs)
        {
            // Each run starts at a rank that those before it have not used, so that it reads as a new one.
            var top = Take(face => template.OData.TrueForAll(played => played.O != face.O)) ?? Take(_ => true)!;
            template.DData.Add(top);
            for (var step = 0; step < length; step++)
            {
                var open = OpenPlainCards(left);
                var rank = top.O;
                if (
                    open.Count == 0
                    || Take(face => face.O == Ranks.Shift(rank, 1) || rank == Ranks.Shift(face.O, 1)) is not { } next
                )
                    break;
                var played = dice.Pick(open);
                left.Remove(played);
                template.OData.Add(
                    new()
                    {
                        i = played.CardIndexID,
                        S = next.S,
                        O = next.O,
                    }
                );
                top = next;
            }
        }
        return template;

        DPokerData? Take(Predicate<DPokerData> suits) =>
            unused.Find(suits) is { } face && unused.Remove(face) ? face : null;
    }

    /// <summary>Where obstacles bar every way, they are taken to have been cleared by the time that the run gets there.</summary>
    private static List<OCardData> OpenPlainCards(List<OCardData> left)
    {
        var open = left.FindAll(card => !left.Exists(other => other.Covers(card)));
        if (open.Count == 0 || open.Exists(IsPlain))
            return open.FindAll(IsPlain);
        left.RemoveAll(open.Contains);
        return OpenPlainCards(left);
    }

    private static bool IsPlain(OCardData card) =>
        card
            is {
                CardID: ECardType.Empty,
                AdditionalEffectID: AdditionalEffectID.Non,
                CardBackId: not ECardBackID.Jingxi,
                IsBig: false,
                connectCardIds: []
            };
}
