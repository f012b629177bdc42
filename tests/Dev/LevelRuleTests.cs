/*
 * Builds small levels from a one-line notation and checks that LevelRules refuses each for the
 * fault it was made with, and for no other. ProblemsOf turns a field and a pile into a level and
 * returns the complaints; AssertRefused compares them with the expected reason. The content must
 * be loaded first.
 */
using Veltrane.Dev.Checks;
using Veltrane.Dev.Support;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Dev;

public class LevelRuleTests : WorldTest
{
    /// <summary>Enough playing cards for a banner or an area lock with one demand.</summary>
    private const string Spare = "?@-6,0 ?@-4.8,0 ?@-3.6,0 ?@-2.4,0";

    private static readonly (string Field, string Problem)[] BadFields =
    [
        ("?@6.8,0", "card 101 leaves the free area"),
        ("?~a/?~a", "overlaps its rope partner"),
        ("?~a@0,-1/?@0,0/?~a@0,1", "lies above its rope partner"),
        ("?~a Joker~a", "must be a playing card"),
        ("?~a+Seaweed ?~a", "is on a rope"),
        ("?~a ?~a ?+Slug", "could spread to a roped card"),
        ("8H+BlackHoleCard", "needs a plain card without a face"),
        ("Red+ChangeBig", "needs a playing card of the four suits"),
        ("?+KeyCard ?+KeyCard ?+LockCard", "锁数量不足 (There are more keys than locks.)"),
        ("?+AddCardPackage:3", "a package must start covered"),
        ("?/?+AddCardPackage:0", "at least one card"),
        ("[Pumpkin:1]/?+Pumpkin", "too few cards with a Pumpkin lie outside"),
        ("? [Mermaid:0]@4,1,0", "a Mermaid has no count"),
        ("?+Butterfly [Butterfly]", "needs two flowers"),
        ("? [GoHome:Nowhere]@0,0,9", "names no known path"),
        ("?@0,2.5 [GoHome:PathStraight]@0,0,9", "needs a card on its path"),
        ("?@0,0.5 [GoHome:PathStraight]@0,0,1", "must lie beneath every card"),
        ("? [MoveUpBoard:Boards2]@0,0,9", "needs cards on each of its 2 boards"),
        ("?@-3,0 [Collect1]@3,0,1", "needs a card on it"),
        ("?@0,0 [ShuZiSuo]@0.5,0,0", "overlaps card 101 at the same depth"),
        ("? [GameBox:7;3]@3,0,0 [GameBox:8;1]@3,0,0", "overlaps another prop at the same depth"),
        ($"{Spare} [ColorBanner:4;15|14]@5,1,0", "needs 8 playing cards within reach"),
        ($"{Spare} [ColorBanner:1;15|14]@5,1,0", "suits from 14 to 17"),
        ($"{Spare} ?+ChangeBig@0,0 [AreaLock:1;14]@3,0,0", "can't judge card 105"),
        ($"{Spare} ?@3.3,0/?@2.7,0 [AreaLock:1;14]@3,0,0", "holds a card that lies on card 106"),
        ("?/[PaiHe:PaiHe]", "needs a tag that some cards carry"),
    ];

    [Isolated]
    public void Each_bad_level_is_refused_for_its_one_fault()
    {
        Assert.True(ContentLoader.LoadRegistries(Host) && ContentLoader.LoadTables(Host));

        // A sound level comes first: it shows that Spare with an area lock is accepted, so the
        // refusals below come from what was changed.
        Assert.Empty(ProblemsOf($"{Spare} ?@4,0 [AreaLock:1;14]@3,0,0"));
        Assert.All(BadFields, bad => AssertRefused(bad.Problem, ProblemsOf(bad.Field)));
        AssertRefused("can't be a skill card", ProblemsOf("?", pile: "Plus3! ?"));
        AssertRefused("needs IsOpen", ProblemsOf("?", pile: "? Plus3"));
        // 31 cards are one more than the pile may hold.
        AssertRefused("1 to 30 cards", ProblemsOf("?", pile: string.Join(' ', Enumerable.Repeat("?", 31))));
    }

    private static void AssertRefused(string reason, List<string> problems)
    {
        // Needed because Assert.All passes on an empty list, which would let an accepted level
        // through.
        Assert.NotEmpty(problems);
        Assert.All(problems, problem => Assert.Contains(reason, problem));
    }

    /// <summary>
    /// The default pile of two cards is accepted, so a case about the field needs to give nothing
    /// else.
    /// </summary>
    private static List<string> ProblemsOf(string field, string pile = "? ?")
    {
        var level = LevelSketch.Build(field, pile);
        // The back is set here, after the build and before the rules judge the level, for each
        // card with the Butterfly effect.
        foreach (
            var flower in level.OpreationCardDatas.Where(card =>
                card.AdditionalEffectID == AdditionalEffectID.Butterfly
            )
        )
            flower.CardBackId = ECardBackID.Butterfly;
        return [.. LevelRules.ProblemsOf("sketch", level)];
    }
}
