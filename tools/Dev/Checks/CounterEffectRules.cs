/*
 * Reports cards that carry an effect which needs an ordinary playing card but can't have one.
 * ProblemsOf picks the cards by their effect, and IsPlain judges the face they are given.
 */
using Veltrane.Editor;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>Where a level may put the effects that change or reveal a face.</summary>
public static class CounterEffectRules
{
    private static readonly AdditionalEffectID[] NeedAPlayingCard =
    [
        AdditionalEffectID.ChangeBig,
        AdditionalEffectID.ChangeSmall,
        AdditionalEffectID.Curtain,
        AdditionalEffectID.Joker,
        AdditionalEffectID.MirrorCard,
        AdditionalEffectID.KeyCard,
        AdditionalEffectID.LockCard,
    ];

    public static IEnumerable<string> ProblemsOf(LevelGameData level)
    {
        var cards = level.OpreationCardDatas;
        foreach (var card in cards.Where(card => NeedAPlayingCard.Contains(card.AdditionalEffectID) && !IsPlain(card)))
            yield return $"card {card.CardIndexID}: {Choices.NameOf(card.AdditionalEffectID)} needs a playing card of the four suits";
    }

    /// <summary>
    /// A card without a fixed face passes the suit test, since its Suit reads as null. A CardID
    /// without a row in CardInfo is not plain, because the missing type equals nothing.
    /// </summary>
    private static bool IsPlain(OCardData card) =>
        !card.IsBig
        && card.PokerData?.Suit is null or (>= EPokerSuit.Diamonds and <= EPokerSuit.Clubs)
        && CardInfoC.Infos.GetValueOrDefault((int)card.CardID)?.cardType == (int)ECardType_new.normalPoker;
}
