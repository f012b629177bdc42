/*
 * Maps card ids to prebuilt merge records, so a lookup creates nothing and returns null for an id
 * outside the table. Sharing one record between cards works because MergeCardData has no setters.
 */
namespace Veltrane.Game.Battle;

/// <summary>The merge records of the suit, colour and joker cards. Every card of one id shares its record.</summary>
public static class MergeCardReposiory
{
    private static readonly Dictionary<ECardType, MergeCardData> Records = new()
    {
        [ECardType.HeartCommonPuke] = BySuit(EPokerSuit.Hearts),
        [ECardType.SpadeCommonPuke] = BySuit(EPokerSuit.Spade),
        [ECardType.DiamondCommonPuke] = BySuit(EPokerSuit.Diamonds),
        [ECardType.ClubCommonPuke] = BySuit(EPokerSuit.Clubs),
        [ECardType.CommonPuke] = new(EMergeCardType.Joker, EPokerSuit.Joker, 0),
        [ECardType.CommonRedPuke] = BySuit(EPokerSuit.Red),
        [ECardType.CommonBlackPuke] = BySuit(EPokerSuit.Black),
    };

    public static MergeCardData? GetMergeData(ECardType cardId) => Records.GetValueOrDefault(cardId);

    public static MergeCardData? GetMergeData(int cardId) => GetMergeData((ECardType)cardId);

    /// <summary>
    /// The 0 is only a filler: the constructor stores -1 as the rank of this kind.
    /// </summary>
    private static MergeCardData BySuit(EPokerSuit suit) => new(EMergeCardType.CommonCard, suit, 0);
}
