using Veltrane.Dev.Campaign.Layouts;
using Veltrane.Dev.Checks;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Campaign;

/// <summary>A level as it was made, with the figures that sized its deal pile.</summary>
public sealed record GeneratedLevel(
    LevelPlan Plan,
    string Layout,
    LevelGameData Data,
    float Breadth,
    float FeatureCost
);

/// <summary>Makes the campaign's levels. The same sources always give the same levels.</summary>
public static class CampaignGenerator
{
    private const int Seed = 7100;

    // By the formula; a correction may go beyond either.
    private const int SmallestPile = 9;
    private const int LargestPile = 26;

    /// <summary>The deal cards that a grade of difficulty is worth.</summary>
    private const int CardsInAGrade = 2;

    private const int VariationsTried = 4;
    private const int FirstThickLevel = 70;

    private const int SurpriseSeed = 9300;
    private const int FirstLevelOfSurprises = 60;

    /// <summary>Of the levels that may have surprise cards, one in so many does: an eighth of all.</summary>
    private const int SurpriseStep = 6;
    private const int MostSurprises = 2;

    /// <summary>Levels in which the first deal put a feature where no deal pile makes up for it.</summary>
    private static readonly int[] Redealt = [526, 648];

    /// <summary>Levels so narrow that their colour lock is left with too few cards to open it.</summary>
    private static readonly int[] TooNarrowToLock = [583, 649, 670, 979, 1003];

    /// <summary>The map levels in order, each award level after the level that it stands in for.</summary>
    public static IEnumerable<GeneratedLevel> Generate()
    {
        var (campaign, corrections) = (new CampaignPlan(), PileFit.Corrections());
        for (var id = CampaignPlan.FirstLevel; id <= CampaignPlan.LastLevel; id++)
        {
            var dice = new Dice(Seed + id);
            var plan = campaign.Plan(id, dice);
            if (TooNarrowToLock.Contains(id))
                plan = plan with { Features = [.. plan.Features.Where(feature => feature.Name != "ColourLock")] };
            var level = Make(
                $"{id}",
                plan,
                Redealt.Contains(id) ? new Dice(-id) : dice,
                corrections.GetValueOrDefault(id)
            );
            campaign.NoteLayout(level.Layout, id);
            HideSurprises(level);
            yield return level;
            if (CampaignPlan.HasAward(id))
                yield return Make($"award_{id}", AwardOf(plan, dice), dice, 0);
        }
    }

    /// <summary>
    /// Gives a few covered cards the surprise back, after everything else and by dice of its own, so that no deal changes.
    /// Props and moving fields depend on the cards around them, and a lesson is left as it is.
    /// </summary>
    private static void HideSurprises(GeneratedLevel level)
    {
        var (plan, dice) = (level.Plan, new Dice(SurpriseSeed + level.Plan.Id));
        if (
            plan.Id < FirstLevelOfSurprises
            || plan.IsIntroduction
            || plan.Features.Any(feature => feature.Family == Family.Stage)
            || !dice.OneIn(SurpriseStep)
        )
            return;
        var spareCards = -CollectorRules.MarkableCardsMissing(level.Data);
        new Draft(level.Data, dice, isIntroduction: false, plan.Peer).HideSurprises(
            Math.Min(dice.Roll(1, MostSurprises), spareCards)
        );
    }

    private static LevelPlan AwardOf(LevelPlan plan, Dice dice) =>
        new(
            plan.Id,
            [],
            Difficulty.Of(plan.Id) with
            {
                SpareCards = 9,
            },
            dice.Shuffled(FieldLayout.All.KnownAt(plan.Id).Where(layout => layout.CardCount <= 28))
        );

    /// <summary>Takes the first layout that has a place for every feature, needs a fair deal pile and keeps the level rules.</summary>
    internal static GeneratedLevel Make(string name, LevelPlan plan, Dice dice, int correction)
    {
        var stage = plan.Features.FirstOrDefault(feature => feature.Family == Family.Stage);
        var padding = new Dictionary<FieldLayout, int>();
        foreach (var layout in plan.Layouts.SelectMany(layout => Enumerable.Repeat(layout, VariationsTried)))
        {
            var shape = Vary(layout.Shape, plan.Peer, dice, padding.GetValueOrDefault(layout));
            var data = Field.Lay(shape, stage?.MoveType ?? LevelMoveType.Fixed);
            var draft = new Draft(data, dice, plan.IsIntroduction, plan.Peer);
            var placed = plan.Features.Select(feature => (Feature: feature, Count: feature.Place(draft))).ToList();
            if (placed.Exists(entry => entry.Count == 0))
                continue;

            if (plan.IsOnTheMap && CollectorRules.MarkableCardsMissing(data) is > 0 and var missing)
            {
                padding[layout] = padding.GetValueOrDefault(layout) + missing;
                continue;
            }

            var (cost, breadth) = (placed.Sum(entry => entry.Count * entry.Feature.Cost), draft.Breadth);
            var pile = (int)MathF.Round(plan.Difficulty.PileFor(data.CurOpreationCardCount, breadth, cost));
            if (pile is < SmallestPile or > LargestPile)
                continue;

            data.LevelID = name;

            while (data.DealCardDatas.Count < Math.Min(pile + correction, LevelRules.LargestDealPile))
                data.DealCardDatas.Add(new DCardData { CardID = ECardType.Empty });
            if (LevelRules.ProblemsOf(name, data).Any())
                continue;

            // What the pile has no room for is made up by kinder draws.
            if (pile + correction - LevelRules.LargestDealPile is > 0 and var excess)
            {
                var grade = Math.Max(1, plan.Difficulty.Grade - (excess + CardsInAGrade - 1) / CardsInAGrade);
                plan = plan with { Difficulty = plan.Difficulty with { Grade = grade } };
            }
            return new(plan, layout.Name, data, breadth, cost);
        }
        throw new InvalidOperationException(
            $"No layout suits level {name}, with {string.Join(" and ", plan.Features.Select(feature => feature.Name))}."
        );
    }

    /// <param name="padding">The cards that the layout is known to lack.</param>
    private static Shape Vary(Shape shape, int level, Dice dice, int padding)
    {
        var spacing = 1 + dice.Roll(0, 3) * 0.03f;
        var varied = new Shape(
            (dice.OneIn(2) ? shape.Mirrored : shape).Spots.Select(spot => spot with { X = spot.X * spacing })
        );
        if (padding > 0)
            return Padded(varied, varied.Spots.Count + padding + padding % 2);
        return
            level >= FirstThickLevel
            && dice.OneIn(2)
            && WithExtraLayer(varied) is var thick
            && thick.Spots.Count <= CampaignPlan.MostCards(level)
            ? thick
            : varied;
    }

    private static Shape Padded(Shape shape, int cards) =>
        shape.Spots.Count < cards ? Padded(WithExtraLayer(shape, cards - shape.Spots.Count), cards) : shape;

    /// <summary>Slips a second card under each that has none beneath it, peeping out at the top; from the middle outwards.</summary>
    private static Shape WithExtraLayer(Shape shape, int most = int.MaxValue)
    {
        const float Peep = 0.24f;
        var cards = Field.Lay(shape).OpreationCardDatas;
        var lowest = shape.Spots.Where((_, index) => !cards.Exists(cards[index].Covers)).ToList();
        var doubled = lowest.OrderBy(spot => (MathF.Round(Math.Abs(spot.X), 2), spot.Y)).Take(most).ToList();
        return new Shape(lowest.Where(doubled.Contains)).At(0, Peep) + shape;
    }
}
