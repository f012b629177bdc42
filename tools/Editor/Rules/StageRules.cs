/*
 * Checks a level's field cards and props against each other and reports the first broken rule as a
 * message, or "" when none is broken. CheckSatgeData chains the rules with ??, so each returns
 * null to let the next one run, and the order of the chain decides which fault is reported. Ropes
 * come first and are the one rule that changes the level: Link empties the lists of a faulty tie,
 * and the editor's own records share those lists. Because the chain stops at a fault, one call
 * removes at most one broken set, and a further call is needed to find the next.
 */
using System.Globalization;
using static Veltrane.Editor.Messages;

namespace Veltrane.Editor;

/// <summary>What the battle relies on in a level. The editor saves no level that breaks a rule, and none is shipped.</summary>
public static class StageRules
{
    /// <summary>
    /// Both bounds are inclusive. The text of BannerSuitRange repeats 14 and 17, so a change here
    /// must be made there too.
    /// </summary>
    private const int FirstBannerSuit = 14;
    private const int LastBannerSuit = 17;

    /// <summary>
    /// The five messages share one type, so the compiler would not notice two of them swapped.
    /// Their order is: no count, unreadable count, no things, no prop, counts differ.
    /// </summary>
    private static readonly Gathering Pumpkins = new(
        ScenePropsType.Pumpkin,
        AdditionalEffectID.Pumpkin,
        CartWithoutCount,
        CartCountFormat,
        NoPumpkins,
        NoCart,
        PumpkinCount
    );
    /// <summary>
    /// Mermaids with counts 3 and 2 need exactly five field cards with the MedicinalLiquid effect.
    /// </summary>
    private static readonly Gathering Potions = new(
        ScenePropsType.Mermaid,
        AdditionalEffectID.MedicinalLiquid,
        MermaidWithoutCount,
        MermaidCountFormat,
        NoPotions,
        NoMermaid,
        PotionCount
    );

    /// <summary>The message of the first rule that is broken, or "". A broken set of ropes is removed from the level.</summary>
    public static string CheckSatgeData(LevelGameData level) =>
        First(level.OpreationCardDatas, card => Link(level, card))
        ?? Butterfly(level)
        ?? Pumpkins.Check(level)
        ?? First(
            level.OpreationCardDatas,
            card => card.CardBackId == ECardBackID.Non ? NoBack.With(card.CardIndexID) : null
        )
        ?? First(level.OpreationCardDatas, ButterflyBack)
        ?? KeysAndLocks(level)
        ?? First(level.ScenePropsData, Parameters)
        ?? Potions.Check(level)
        ?? "";

    /// <summary>
    /// Returns the first card with the id, or null if there is none; with duplicate ids, the later
    /// cards are not seen.
    /// </summary>
    public static OCardData? FindCardDataByIndexID(LevelGameData level, int id) =>
        level.OpreationCardDatas.Find(card => card.CardIndexID == id);

    /// <summary>
    /// A card may have no tie, or one tie to a card whose only tie leads back. If card 5 lists 7,
    /// then 7 must list just 5. If 7 lists only 9, the result is LinkMismatch for 5 and 7; if 7
    /// lists nothing, or both 5 and 9, it is LinkNotReturned, which names 7 rather than 5.
    /// </summary>
    private static string? Link(LevelGameData level, OCardData card)
    {
        // Each id keeps its slot, with null for a missing card, so the patterns below count ids
        // and not found cards: two ids count as too many even if neither exists.
        var partners = card.connectCardIds.ConvertAll(id => FindCardDataByIndexID(level, id));
        var fault = partners switch
        {
            [] => null,
            [null] => LinkToNothing.With(card.CardIndexID),
            [{ connectCardIds: [var back] } partner] => back == card.CardIndexID
                ? null
                : LinkMismatch.With(card.CardIndexID, partner.CardIndexID),
            [var partner] => LinkNotReturned.With(partner.CardIndexID),
            _ => LinkToMany.With(card.CardIndexID),
        };
        // Clears the card and the partners that were found, but not a third card behind them. With
        // 5 tied to 7 and 7 to 9, the lists of 5 and 7 are emptied, and a tie from 9 to 7 is left
        // for a later call to report. The message is already built, so clearing cannot alter it.
        if (fault != null)
            foreach (var tied in partners.Append(card))
                tied?.connectCardIds.Clear();
        return fault;
    }

    /// <summary>
    /// Flowers and the prop must both be present or both be absent. Their numbers need not agree:
    /// three flower cards and one prop pass.
    /// </summary>
    private static string? Butterfly(LevelGameData level) =>
        (
            Count(level, AdditionalEffectID.Butterfly),
            level.ScenePropsData.Exists(prop => prop.ScenePropsId == ScenePropsType.Butterfly)
        ) switch
        {
            (> 0, false) => NoButterflyProp.Text,
            (0, true) => NoButterflyCard.Text,
            _ => null,
        };

    /// <summary>
    /// The effect and the back must agree in both directions. Cards without a back have been
    /// reported earlier in the chain, so a flower card with no back gets NoBack and not this
    /// message.
    /// </summary>
    private static string? ButterflyBack(OCardData card) =>
        (card.AdditionalEffectID == AdditionalEffectID.Butterfly, card.CardBackId == ECardBackID.Butterfly) switch
        {
            (true, false) => FlowerWithoutBack.With(card.CardIndexID),
            (false, true) => BackWithoutFlower.With(card.CardIndexID),
            _ => null,
        };

    /// <summary>
    /// Compares totals only: three keys and two locks differ by 1, which gives TooFewLocks. A level
    /// with neither passes.
    /// </summary>
    private static string? KeysAndLocks(LevelGameData level) =>
        (Count(level, AdditionalEffectID.KeyCard) - Count(level, AdditionalEffectID.LockCard)) switch
        {
            > 0 => TooFewLocks.Text,
            < 0 => TooFewKeys.Text,
            _ => null,
        };

    /// <summary>
    /// Kinds other than these two pass unread. A box needs a rank, then a suit; further fields are
    /// ignored, and the rank is judged first, so a box with both wrong reports only its rank.
    /// </summary>
    private static string? Parameters(StageScenePropsData prop) =>
        prop.ScenePropsId switch
        {
            ScenePropsType.ColorBanner => Banner(prop.ScenePropsParams),
            ScenePropsType.GameBox => Split(prop.ScenePropsParams, ';') is [var rank, var suit, ..]
                ? Within(rank, Ranks.Ace, Ranks.King, BoxRankFormat, BoxRankRange)
                    ?? Within(suit, (int)EPokerSuit.Diamonds, (int)EPokerSuit.Clubs, BoxSuitFormat, BoxSuitRange)
                : BoxFields.Text,
            _ => null,
        };

    /// <summary>
    /// Expects a width, then suits parted by bars: "2.5;14|16" passes, "2.5;14" has too few suits,
    /// and "2.5;14|18" is out of range.
    /// </summary>
    private static string? Banner(string? parameters)
    {
        // Tested first, since an empty text would otherwise be reported as a bad width.
        if (string.IsNullOrEmpty(parameters))
            return BannerEmpty;
        // TryParse accepts words such as "NaN" and "Infinity", hence the finite test. The
        // invariant culture makes "2.5" read alike on every machine.
        var fields = Split(parameters, ';');
        if (
            !float.TryParse(fields.FirstOrDefault(), NumberStyles.Float, CultureInfo.InvariantCulture, out var width)
            || !float.IsFinite(width)
        )
            return BannerWidthFormat;
        // Without a second field this splits null into an empty array, which falls under the count
        // message.
        var suits = Split(fields.ElementAtOrDefault(1), '|');
        return suits.Length < 2
            ? BannerSuitCount.Text
            : First(suits, suit => Within(suit, FirstBannerSuit, LastBannerSuit, BannerSuitFormat, BannerSuitRange));
    }

    /// <summary>
    /// Both limits are allowed. Text that is no int, such as "12.5" or a number too large for one,
    /// gives the first message; only a parsed value can give the second.
    /// </summary>
    private static string? Within(string field, int least, int most, Message notWhole, Message outside) =>
        !int.TryParse(field, CultureInfo.InvariantCulture, out var value) ? notWhole.Text
        : value < least || value > most ? outside.Text
        : null;

    /// <summary>
    /// Looks at field cards only; an effect on a card of the pile does not count.
    /// </summary>
    private static int Count(LevelGameData level, AdditionalEffectID effect) =>
        level.OpreationCardDatas.Count(card => card.AdditionalEffectID == effect);

    /// <summary>
    /// Null gives an empty array, and empty pieces are dropped, so later fields move forward:
    /// "5;;2" reads as "5;2".
    /// </summary>
    private static string[] Split(string? text, char separator) =>
        text?.Split(separator, StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>
    /// Select is lazy, so nothing after the first fault is examined. Link depends on this: it
    /// changes the level as it reports, and a full pass would clear ropes that no message mentions.
    /// </summary>
    private static string? First<T>(IEnumerable<T> items, Func<T, string?> faultOf) =>
        items.Select(faultOf).FirstOrDefault(fault => fault != null);

    /// <summary>A kind of prop that takes exactly as many things as the cards carry.</summary>
    private sealed record Gathering(
        ScenePropsType Prop,
        AdditionalEffectID Thing,
        Message NoCount,
        Message BadCount,
        Message NoThings,
        Message NoProp,
        Message Differs
    )
    {
        /// <summary>
        /// Adds up the counts of the props and compares the sum with the cards that carry the
        /// thing. A level with neither passes, as 0 equals 0.
        /// </summary>
        public string? Check(LevelGameData level)
        {
            // A long, so that several large int counts cannot overflow the sum.
            long taken = 0;
            foreach (var prop in level.ScenePropsData.Where(prop => prop.ScenePropsId == Prop))
            {
                if (string.IsNullOrEmpty(prop.ScenePropsParams))
                    return NoCount;
                // Only the first field is the count. A text of separators alone leaves no field,
                // and parsing null fails, so it gets BadCount.
                if (
                    !int.TryParse(
                        Split(prop.ScenePropsParams, ';').FirstOrDefault(),
                        CultureInfo.InvariantCulture,
                        out var count
                    )
                )
                    return BadCount;
                taken += count;
            }
            var things = Count(level, Thing);
            // Equality is tested first so that zero on both sides passes. With carts for 3 and 2,
            // five pumpkins pass, none gives NoThings and four gives Differs; five pumpkins
            // without a cart give NoProp.
            return things == taken ? null
                : things == 0 ? NoThings.Text
                : taken == 0 ? NoProp.Text
                : Differs.Text;
        }
    }
}
