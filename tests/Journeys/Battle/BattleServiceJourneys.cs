using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Battle;

/// <summary>What effects, boosters and challenges build on.</summary>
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

        Assert.False(eight.Effects.ChangeContext(lower, king));
        Assert.True(eight.Effects.ChangeContext(upper, king));
        player.Tap(eight);
        Assert.Equal("7C", player.TopCard);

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
        player.WaitForRest();
        BattleCenter.OperationFieldRelation();
        player.Merge("8H Joker");
        Assert.Equal(["2D"], player.FieldCards);

        player.Draw();
        player.Draw();
        Assert.Equal(EPokerCreateType.ESkillCard, BattleFieldRecycle.CurCard!.CreateType);
    }

    [Journey]
    public void Two_cards_at_one_depth_do_not_lock_each_other_in(Player player)
    {
        player.StartLevel(field: "8H@0,0 9S@0.5,0 KD@3,0", pile: "7C");

        player.Merge("8H 9S");

        Assert.Equal(["KD"], player.FieldCards);
    }

    [Journey]
    public void A_challenge_counts_its_cards_in_order(Player player)
    {
        StartChain(player, field: "5H 6D 5D 4S KD", pile: "4C 4D 9C");

        player.Merge("5H 6D 5D");
        player.Draw();
        player.UndoForFree();
        player.Tap(Card("4S"));
        player.Draw();

        Assert.Equal([1, 0, 1, 2, 2], ChallengeTaskGameMode.ComboCount.Reverse());
        Assert.True(ChallengeTaskGameMode.TaskFinishState);
    }

    [Journey]
    public void A_card_that_turns_by_itself_leaves_a_challenge_as_it_was(Player player)
    {
        StartChain(player, field: "5H 6D+Seaweed 3S+Seaweed KD", pile: "4C 9C 9D");

        player.Merge("5H 6D 3S");
        Assert.Equal("9C", player.TopCard);
        Assert.Equal([1], ChallengeTaskGameMode.ComboCount);

        for (var move = 0; move < 3; move++)
            player.UndoForFree();
        Assert.Empty(ChallengeTaskGameMode.ComboCount);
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
    private static void StartChain(Player player, string field, string pile)
    {
        player.StartLevel(field, pile);
        ChallengeTaskC.SetRows(
            new()
            {
                [1] = new()
                {
                    id = 1,
                    Content =
                    [
                        new() { suit = (int)EPokerSuit.Red, value = 5 },
                        new() { suit = (int)EPokerSuit.Black, value = -1 },
                    ],
                },
            }
        );
        GameDataCenter.StageInfoData!.challengeTaskId = 1;
        GameDataCenter.GameMode = EGameMode.ChallengeTask;
        GameDataCenter.CurGameMode!.DeDuctEnterSource();
    }

    private sealed class Answering(TapAnswer answer) : AdditionalEffectContollerBasic
    {
        public int Undos { get; private set; }

        public override TapAnswer OnInvalidation(PokerTemplate? target) => answer;

        public override void OperationUndo() => Undos++;

        public override void ReStart() { }
    }
}
