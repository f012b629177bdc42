/*
 * Checks the battle operations that effects and boosters call: stacked effects on a card, cards
 * added or replaced during play, covering, and the choice of level. Most journeys lay out a small
 * sketch level, act through the player or BattleCenter, and read the field and the top card back.
 * In a sketch, a slash puts the first card over the second, and the first card of the pile is the
 * open one.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Battle;

/// <summary>What effects and boosters build on.</summary>
public class BattleServiceJourneys
{
    [Journey]
    public void The_top_effect_answers_the_tap_and_can_move_to_another_card(Player player)
    {
        player.StartLevel(field: "8H KS 2D", pile: "7C");
        var (eight, king) = (Card("8H").Find()!, Card("KS").Find()!);
        var (lower, upper) = (new Answering(TapAnswer.Taken), new Answering(TapAnswer.Merge));
        eight.Effects.Start(lower, AdditionalEffectID.Seaweed);
        eight.Effects.Start(upper, AdditionalEffectID.Slug);

        // The effect started last is on top, and the one below it cannot be moved.
        Assert.False(eight.Effects.ChangeContext(lower, king));
        Assert.True(eight.Effects.ChangeContext(upper, king));
        // With the upper effect gone, the lower one answers Taken, so the eight stays although it
        // would fit 7C.
        player.Tap(eight);
        Assert.Equal("7C", player.TopCard);

        // A king does not fit a seven; it is played because the moved effect answers Merge. The
        // undo then reaches that effect alone.
        player.Tap(king);
        Assert.Equal("KS", player.TopCard);
        player.UndoForFree();
        Assert.Equal((0, 1), (lower.Undos, upper.Undos));

        player.GiveUp();
        player.Step();
        Assert.False(lower.IsAlive() || upper.IsAlive());
    }

    [Journey]
    public void A_festive_period_dresses_the_level(Player player)
    {
        player.Host.SkipTime(new DateTime(2027, 3, 25) - player.Host.UtcNow.Date);
        player.StartLevel(field: "8H 2D", pile: "7C 3C");

        foreach (var piece in new[] { "pkBackBlossom", "LevelBG13" })
            Assert.Contains(World.FindAll<SpriteRenderer>(), sprite => sprite.Node.Path.Contains(piece));
    }

    [Journey]
    public void Cards_that_boosters_add_can_be_played(Player player)
    {
        const int Joker = (int)ECardType.CommonPuke;
        player.StartLevel(field: "8H/? 2D", pile: "7C 3C");

        BattleCenter.GetPoker(card => BattleCenter.ReplaceOperationCard(card, Joker));
        BattleCenter.GetPoker(card =>
            BattleCenter.AddCardToDealField(card, (int)ECardType.Empty, Vector3.Zero, EPokerCreateType.ESkillCard)
        );
        // The new cards must have settled before the covering is worked out again.
        player.WaitForRest();
        BattleCenter.OperationFieldRelation();
        player.Merge("8H Joker");
        Assert.Equal(["2D"], player.FieldCards);

        player.Draw();
        // The first draw takes 3C, so the added card lies beneath it.
        player.Draw();
        Assert.Equal(EPokerCreateType.ESkillCard, BattleFieldRecycle.CurCard!.CreateType);
    }

    [Journey]
    public void Two_cards_at_one_depth_do_not_lock_each_other_in(Player player)
    {
        player.StartLevel(field: "8H@0,0 9S@0.5,0 KD@3,0", pile: "7C");

        // If either card covered the other, this run from 7C could not empty both places.
        player.Merge("8H 9S");

        Assert.Equal(["KD"], player.FieldCards);
    }

    [Journey]
    public void An_award_level_is_offered_only_at_the_first_attempt(Player player)
    {
        player.StartLevel(9);
        Assert.Equal("award_9", GameDataCenter.LevelGameData!.LevelID);

        player.StartLevel(9);
        Assert.Equal("9", GameDataCenter.LevelGameData.LevelID);
    }

    /// <summary>Plays for a red five and then any black card.</summary>
    private sealed class Answering(TapAnswer answer) : AdditionalEffectContollerBasic
    {
        public int Undos { get; private set; }

        /// <summary>
        /// Ignores the target, so the answer given at construction decides what a tap does.
        /// </summary>
        public override TapAnswer OnInvalidation(PokerTemplate? target) => answer;

        public override void OperationUndo() => Undos++;

        public override void ReStart() { }
    }
}
