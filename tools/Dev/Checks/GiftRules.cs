/*
 * Tests each card package of a level on two points: that some card covers it at the start, and
 * that its stated number of cards is usable. Both can be reported for the same package.
 */
using Veltrane.Game.Battle;
using static Veltrane.Dev.Checks.LevelGeometry;

namespace Veltrane.Dev.Checks;

/// <summary>Where a level may put a card package, which opens only when its last cover leaves.</summary>
public static class GiftRules
{
    public static IEnumerable<string> ProblemsOf(LevelGameData level)
    {
        var cards = level.OpreationCardDatas;
        foreach (var package in cards.Where(card => card.AdditionalEffectID == AdditionalEffectID.AddCardPackage))
        {
            if (!cards.Exists(card => Covers(card, package)))
                yield return $"card {package.CardIndexID}: a package must start covered";
            // Without parameters the count is not judged. Otherwise the first field counts: "3;x"
            // gives 3 and passes, while "0" or a word is reported.
            if (
                package.additionalEffectParams is { Length: > 0 } text
                && !(int.TryParse(text.Split(';')[0], out var count) && count > 0)
            )
                yield return $"card {package.CardIndexID}: a package holds at least one card";
        }
    }
}
