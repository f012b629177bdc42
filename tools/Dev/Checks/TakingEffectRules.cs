/*
 * Lists the problems with effects that are placed on a level's cards, as sentences that name the
 * effect and the card.
 */
using Veltrane.Editor;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>Where effects may lie, and black holes, slugs and snowmen in particular.</summary>
public static class TakingEffectRules
{
    public static IEnumerable<string> ProblemsOf(LevelGameData level)
    {
        // Asked of the whole level, since a slug or snowman on a free card is a problem as soon as
        // any card is roped.
        var hasRopes = level.OpreationCardDatas.Exists(card => card.connectCardIds.Count > 0);
        foreach (var card in level.OpreationCardDatas.Where(card => card.AdditionalEffectID != AdditionalEffectID.Non))
        {
            var effect = $"the {Choices.NameOf(card.AdditionalEffectID)} of card {card.CardIndexID}";
            if (card.connectCardIds.Count > 0)
                yield return $"{effect} is on a rope, whose other card would merge it past the effect";
            else if (hasRopes && card.AdditionalEffectID is AdditionalEffectID.Slug or AdditionalEffectID.Snowman)
                yield return $"{effect} could spread to a roped card";
            // Tested apart from the ropes, so a roped black hole on the wrong card yields two
            // problems.
            if (
                card.AdditionalEffectID == AdditionalEffectID.BlackHoleCard
                && card is not { CardID: ECardType.Empty, IsBig: false }
            )
                yield return $"{effect} needs a plain card without a face";
        }
    }
}
