/*
 * Brings together the rules that a single level file must keep, whether about its cards, their
 * places or its ropes. ProblemsOf joins the methods here with the rule classes for props, packages
 * and effects, and returns their texts as one list. The geometry comes from CardOutline and
 * LevelGeometry, where a smaller Z lies on top. The level itself is not read-only to these rules,
 * so their order in the list matters.
 */
using Veltrane.Editor;
using Veltrane.Game.Battle;
using static Veltrane.Dev.Checks.LevelGeometry;

namespace Veltrane.Dev.Checks;

/// <summary>What a level file must keep to. To add a rule, add a method and list it in <see cref="ProblemsOf"/>.</summary>
public static class LevelRules
{
    public const int LargestDealPile = 30;

    /// <summary>A smaller overlap or gap leaves the player guessing whether a card is covered.</summary>
    public const float ClearOverlap = 0.04f;

    private const int SkillCardType = 2;
    private const int LastTutorial = 3;

    /// <summary>
    /// The list is filled from top to bottom before it is returned, so a rule sees the level as
    /// those above it left it. Put a new rule above EditorRules if it reads connectCardIds.
    /// </summary>
    public static IEnumerable<string> ProblemsOf(string name, LevelGameData level) =>
        [
            .. LevelFaults.Of(level),
            .. Identity(name, level),
            .. Cards(level),
            .. Placement(level),
            .. Uprightness(level),
            .. Overlaps(level),
            .. Ropes(level),
            .. TakingEffectRules.ProblemsOf(level),
            .. CounterEffectRules.ProblemsOf(level),
            .. CharacterPropRules.ProblemsOf(level),
            .. GiftRules.ProblemsOf(level),
            .. LockPropRules.ProblemsOf(level),
            .. Collectors(name, level),
            .. EditorRules(level),
        ];

    /// <summary>
    /// A card whose id has no row in CardInfo is no skill card.
    /// </summary>
    public static bool IsSkill(StageCardDataBase card) =>
        CardInfoC.Infos.GetValueOrDefault((int)card.CardID)?.cardType == SkillCardType;

    /// <summary>These come last, as they remove broken ropes from the level.</summary>
    private static IEnumerable<string> EditorRules(LevelGameData level) =>
        StageRules.CheckSatgeData(level) is not "" and var fault ? [$"{fault} ({Messages.InEnglish(fault)})"] : [];

    private static IEnumerable<string> Identity(string name, LevelGameData level)
    {
        if (level.LevelID != name)
            yield return $"its LevelID is {level.LevelID}";
        if (name is "bigpoker" or "connectpoker")
            yield return "this file would replace every level of its kind, for ever";
        // Ropes and difficulty templates name cards by this id, so a repeated one would make them
        // ambiguous.
        foreach (var same in level.OpreationCardDatas.GroupBy(card => card.CardIndexID).Where(same => same.Count() > 1))
            yield return $"several cards have the id {same.Key}";
    }

    /// <summary>From the first level after the tutorials on, activities put their tokens on the cards of the map's levels.</summary>
    private static IEnumerable<string> Collectors(string name, LevelGameData level)
    {
        // Names that are no number, the tutorials 1 to 3 and levels past the end of the map are
        // exempt. `missing` is set only when it is above 0, so a level with cards to spare yields
        // nothing.
        if (
            int.TryParse(name, out var id)
            && id > LastTutorial
            && id <= StageInfoC.GetMapLevelCount()
            && CollectorRules.MarkableCardsMissing(level) is > 0 and var missing
        )
            yield return $"the highest bet needs {missing} more plain cards to mark";
    }

    private static IEnumerable<string> Cards(LevelGameData level)
    {
        if (level.DealCardDatas.Count > LargestDealPile)
            yield return $"the deal pile must hold 1 to {LargestDealPile} cards";
        // Take(1) lets an empty pile pass here instead of throwing.
        if (level.DealCardDatas.Take(1).Any(IsSkill))
            yield return "the first card of the deal pile opens the level, so it can't be a skill card";
        if (level.DealCardDatas.Exists(card => IsSkill(card) && !card.IsOpen))
            yield return "a skill card in the deal pile needs IsOpen";
        // The two tests below hold for the field and the deal pile alike: Poker goes with a fixed
        // face, and Empty with none.
        List<StageCardDataBase> cards = [.. level.OpreationCardDatas, .. level.DealCardDatas];
        if (cards.Exists(card => card is { CardID: ECardType.Poker, PokerData: null }))
            yield return "a card without a face must have the id 2001, which is all that the collectors mark";
        if (cards.Exists(card => card is { CardID: ECardType.Empty, PokerData: not null }))
            yield return "a card with a fixed face must have the id 2000";
    }

    private static IEnumerable<string> Placement(LevelGameData level)
    {
        // On a moving field the sideways place of a card changes, so X is set to 0 and only the
        // height of its corners is judged. On a fixed field each of the four corners must lie
        // inside as it stands, after any move-up board has come down.
        var slides = level.MoveType != LevelMoveType.Fixed;
        return from card in level.OpreationCardDatas
            where
                !CharacterPropRules
                    .OutlineInPlay(level, card)
                    .Corners.All(at => CardOutline.FreeArea.Contains(slides ? at with { X = 0 } : at))
            select $"card {card.CardIndexID} leaves the free area";
    }

    private static IEnumerable<string> Uprightness(LevelGameData level)
    {
        const float Sideways = 90;
        // The remainder brings an angle into the range -180 to 180: 350 becomes -10 and passes,
        // 200 becomes -160 and is reported. A card at exactly 90 or 270 lies on its side and still
        // passes.
        return from card in level.OpreationCardDatas
            where Math.Abs(float.Ieee754Remainder(card.CurTransform._eulerAngle.Z, 360)) > Sideways
            select $"card {card.CardIndexID} lies upside down";
    }

    private static IEnumerable<string> Overlaps(LevelGameData level)
    {
        foreach (var (index, one) in level.OpreationCardDatas.Index())
        foreach (var other in level.OpreationCardDatas.Skip(index + 1))
        {
            var overlap = CardOutline.Of(one).Overlap(CardOutline.Of(other));
            var pair = $"cards {one.CardIndexID} and {other.CardIndexID}";
            // At the same depth any overlap is a fault, as neither card would be on top. Otherwise
            // the size decides: an overlap of 0.02 and a gap of 0.02, which comes out as -0.02,
            // are both too slight, while 0.04 is enough.
            if (overlap > 0 && one.CurTransform._position.Z == other.CurTransform._position.Z)
                yield return $"{pair} overlap at the same depth";
            else if (Math.Abs(overlap) < ClearOverlap)
                yield return $"{pair} barely touch";
        }
    }

    private static IEnumerable<string> Ropes(LevelGameData level)
    {
        foreach (var card in level.OpreationCardDatas)
        foreach (var id in card.connectCardIds)
        {
            // A rope to a card that does not exist is passed over here; the tests below need both
            // ends.
            if (level.OpreationCardDatas.Find(other => other.CardIndexID == id) is not { } partner)
                continue;
            // At most one problem is given for each end of a rope, and direct overlap comes first.
            // Beneath then finds a partner that is blocked through cards in between, though the
            // two do not touch.
            if (CardOutline.Of(card).Overlap(CardOutline.Of(partner)) > 0)
                yield return $"card {card.CardIndexID} overlaps its rope partner";
            else if (Beneath(level, CardOutline.Of(card), DepthOf(card)).Contains(partner))
                yield return $"card {card.CardIndexID} lies above its rope partner, so neither could ever be played";
            else if (partner.CardID is not (ECardType.Poker or ECardType.Empty))
                yield return $"card {id} is on a rope, so it must be a playing card";
        }
    }
}
