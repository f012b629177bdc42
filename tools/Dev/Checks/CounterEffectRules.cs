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
            yield return $"card {card.CardIndexID}: {card.AdditionalEffectID} needs a playing card of the four suits";

        var (keys, locks) = (Count(AdditionalEffectID.KeyCard), Count(AdditionalEffectID.LockCard));
        if (keys != locks)
            yield return $"it has {keys} keys for {locks} locks";

        int Count(AdditionalEffectID effect) => cards.Count(card => card.AdditionalEffectID == effect);
    }

    private static bool IsPlain(OCardData card) =>
        !card.IsBig
        && card.PokerData?.Suit is null or (>= EPokerSuit.Diamonds and <= EPokerSuit.Clubs)
        && CardInfoC.Infos.GetValueOrDefault((int)card.CardID)?.cardType == (int)ECardType_new.normalPoker;
}
