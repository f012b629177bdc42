/*
 * Checks which cards a top card accepts and how loose ranks are grouped into chains. Parse turns
 * short names such as "Red 5" into Face records, which carry just what MergeRule.CheckMerge asks
 * of a card. The chain test needs no cards and compares the groups as text, with a bar between
 * chains.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Game.Battle;

public class MergeRuleTests
{
    /// <summary>
    /// In these cases a big card acts as its own rank and the one below. Red 5 thus counts as 4 and
    /// 5 and takes Clubs 3 to 6, but neither 2 nor 7. Ranks wrap, so Spade 13 takes Spade 1. A null
    /// list means that there is nothing to refuse.
    /// </summary>
    [Theory]
    [InlineData(
        "Hearts 5",
        "Spade 4, Hearts 6, Red, Hearts, Joker, Black 5, Red 7",
        "Hearts 5, Clubs 7, Black, Diamonds, Red 8, Red 3"
    )]
    [InlineData("Spade 13", "Spade 1, Clubs 12, Black, Red 1, Red 2", "Spade 2, Red, Clubs, Red 3")]
    [InlineData(
        "Red 5",
        "Clubs 3, Clubs 4, Clubs 5, Clubs 6, Hearts, Black 3, Black 7",
        "Clubs 2, Clubs 7, Black, Black 8"
    )]
    [InlineData("Hearts", "Hearts 9, Red, Red 4, Hearts, Joker", "Diamonds 9, Black, Black 4, Diamonds")]
    [InlineData("Joker", "Clubs 2, Hearts, Black, Red 4, Joker", null)]
    public void A_top_card_takes_these_and_refuses_those(string top, string taken, string? refused)
    {
        Assert.All(taken.Split(", "), card => Assert.True(MergeRule.CheckMerge(Parse(top), Parse(card))));
        Assert.All(refused?.Split(", ") ?? [], card => Assert.False(MergeRule.CheckMerge(Parse(top), Parse(card))));
    }

    [Fact]
    public void Not_even_a_joker_takes_a_card_that_is_held_back_or_has_no_face()
    {
        Assert.False(MergeRule.CheckMerge(Parse("Joker"), Parse("Joker") with { IsMerge = false }));
        Assert.False(MergeRule.CheckMerge(Parse("Joker"), new Face(null)));
    }

    /// <summary>
    /// Neighbouring ranks join, with 13 next to 1, but equal ranks stay apart. The order inside and
    /// between chains is checked as well.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5, 9, 6 }, "9|5 6")]
    [InlineData(new[] { 13, 1 }, "1 13")]
    [InlineData(new[] { 7, 7 }, "7|7")]
    [InlineData(new[] { 3, 13, 2, 1 }, "3 2 1 13")]
    public void Ranks_group_into_chains(int[] ranks, string chains) =>
        Assert.Equal(chains, string.Join('|', Chains.Of(ranks).Select(chain => string.Join(' ', chain))));

    /// <summary>A suit and a rank; a colour and a rank is a big card, and either alone is a card without a rank.</summary>
    private static Face Parse(string name)
    {
        var words = name.Split(' ');
        var suit = Enum.Parse<EPokerSuit>(words[0]);
        // The joker arm must come first: "Joker" is a single word and would otherwise become a
        // CommonCard. A name without a rank gets rank 0.
        var kind = (suit, words.Length) switch
        {
            (EPokerSuit.Joker, _) => EMergeCardType.Joker,
            (_, 1) => EMergeCardType.CommonCard,
            (EPokerSuit.Red or EPokerSuit.Black, _) => EMergeCardType.Big,
            _ => EMergeCardType.Poker,
        };
        return new(new(kind, suit, words.Length > 1 ? int.Parse(words[1]) : 0));
    }

    private sealed record Face(MergeCardData? mergeCardData, bool IsMerge = true) : IMergeCard;
}
