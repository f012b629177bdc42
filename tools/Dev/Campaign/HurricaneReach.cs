using Veltrane.Dev.Checks;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Campaign;

/// <summary>Tells whether the hurricane finds a card for each of its gusts, whichever cards it picks.</summary>
internal static class HurricaneReach
{
    private const int Gusts = 3;

    public static bool Suffices(LevelGameData level) => FewestTaken(level, level.OpreationCardDatas, Gusts) == Gusts;

    private static int FewestTaken(LevelGameData level, List<OCardData> cards, int gusts)
    {
        if (gusts == 0)
            return 0;
        var within = cards.FindAll(card => IsWithinReach(level, cards, card));
        return within.Count >= gusts
            ? gusts
            : within
                .Select(taken => 1 + FewestTaken(level, [.. cards.Except([taken])], gusts - 1))
                .DefaultIfEmpty()
                .Min();
    }

    /// <summary>Face up and on the screen, with neither an effect nor a rope.</summary>
    private static bool IsWithinReach(LevelGameData level, List<OCardData> cards, OCardData card) =>
        card
            is {
                CardID: ECardType.Poker or ECardType.Empty,
                AdditionalEffectID: AdditionalEffectID.Non,
                TagID: not ECardTagID.PaiHe,
                CardBackId: not ECardBackID.Jingxi,
                connectCardIds: []
            }
        && CardOutline.Of(card).Corners.All(CardOutline.FreeArea.Contains)
        && !cards.Exists(above => LevelGeometry.Covers(above, card))
        && !level.ScenePropsData.Exists(prop => LockPropRules.Holds(prop, card));
}
