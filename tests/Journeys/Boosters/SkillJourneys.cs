/*
 * Checks what boosters brought into a level, and skill cards lying in it, do to the field, the
 * draw pile and the undo stack. Most journeys enter a level, bring boosters by item id and wait
 * for play before they look, because boosters act between entering and the first move. Jokers()
 * then reads the field afresh, while sketched levels fix the faces and places that the expected
 * numbers rest on. Some journeys also play the level out, to show that it can still be finished.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Boosters;

public class SkillJourneys
{
    private const int King = 1001;
    private const int Hurricane = 1003;
    private const int OneCard = 1005;
    private const int ThreeCards = 1006;
    private const int Dice = 1007;
    private const int Shears = 1021;

    [Journey]
    [Case(Hurricane, "startprops_1")]
    [Case(King, "startprops_2")]
    public void A_first_booster_is_shown_on_its_own_level_and_acts_on_the_tagged_cards(
        Player player,
        int item,
        string file
    )
    {
        player.GoHome(level: 13, coins: 10_000);
        player.OpenStartPanel(13);
        player.Tap(World.FindAll<pkUIBtnSkillCardChoose>().Single(slot => slot.itemID == item));
        player.PressPlay();
        player.WaitForPlay();

        Assert.Equal(file, GameDataCenter.LevelGameData!.LevelID);
        // The expected places come from the level file itself: the positions of its tagged cards,
        // in file order. They are compared with the cards acted on from left to right, so the file
        // has to list its tagged cards by rising X.
        var places = Player
            .ReadLevel(file)
            .OpreationCardDatas.Where(card => card.TagID != ECardTagID.Non)
            .Select(card => card.CurTransform._position);
        // The hurricane's cards are found on the pile, behind the card that the pile began with;
        // the king's are the jokers now on the field.
        var acted = item == Hurricane ? BattleFieldRecycle.Cards.Skip(1) : Jokers();
        Assert.Equal(places, acted.Select(card => card.StagePos).OrderBy(place => place.X));
        // What a booster did before play must not be something the player can undo.
        Assert.Empty(BattleUndoManager.Instance.UndoStack);

        // Bringing the same booster a second time has to load level 13 itself and not the
        // booster's own level again.
        player.GiveUp();
        player.EnterLevel(13);
        player.BringBoosters(item);
        player.WaitForPlay();
        Assert.Equal("13", GameDataCenter.LevelGameData.LevelID);
    }

    [Journey]
    public void A_first_booster_gets_no_lesson_beside_an_item_for_the_obstacles_of_the_level_itself(Player player)
    {
        player.EnterLevel(13);
        player.BringBoosters(Hurricane, Shears);
        player.WaitForPlay();
        // The hurricane alone would swap in its own level, as in the journey above; with the
        // shears beside it, level 13 must stay.
        Assert.Equal("13", GameDataCenter.LevelGameData!.LevelID);
    }

    [Journey]
    public void A_king_finds_cards_even_in_the_first_level_where_all_faces_are_fixed(Player player)
    {
        player.EnterLevel("1");
        player.BringBoosters(King);
        player.WaitForPlay();
        Assert.Equal(2, Jokers().Count);
    }

    [Journey]
    public void A_king_replaces_no_joker(Player player)
    {
        player.EnterLevel(Player.SketchLevel, () => LevelSketch.Build("8H/Joker 9S/? KC", "7C 2D"));
        player.BringBoosters(King);
        // Waits only for the five dealt cards, so that the joker is picked out before play begins
        // and the very same object can be looked for afterwards.
        player.WaitUntil(() => BattleCenter.GetOperationCardCount == 5);
        var joker = BattleCenter
            .GetFieldOperationCards()
            .Single(card => card.StageCardDataBase!.CardID == ECardType.CommonPuke);
        player.WaitForPlay();
        Assert.Contains(joker, BattleCenter.GetFieldOperationCards());
        Assert.Single(Jokers());
    }

    [Journey]
    public void A_king_takes_over_the_coin_of_the_card_that_he_replaces(Player player)
    {
        player.EnterLevel(Player.SketchLevel, AwardLevel);
        player.BringBoosters(King);
        player.WaitForPlay();
        player.Merge("8H Joker 9S Joker");
        // Each merge in the run pays one base award more than the last, so four merges make ten. A
        // joker that lost the coin of the card it replaced would leave a gap in that sum.
        Assert.Equal((1 + 2 + 3 + 4) * AwardLevelManager.Instance.GetBaseAward, AwardLevelManager.Instance.m_AllAward);

        static LevelGameData AwardLevel()
        {
            var level = LevelSketch.Build("8H/? 9S/? KC", "7C 2D");
            level.LevelID = "award_10";
            return level;
        }
    }

    [Journey]
    public void Boosters_run_in_turn_and_the_first_die_rolls_four(Player player)
    {
        player.EnterLevel("startprops_1");
        player.BringBoosters(Dice, Shears, OneCard, ThreeCards);
        player.WaitForPlay();

        // The die adds four jokers to the 18 cards of the field, making 22. The two card boosters
        // add one and three to the 13 cards of the pile, making 17.
        Assert.Equal((4, 18 + 4, 13 + 1 + 3), (Jokers().Count, player.FieldCards.Length, player.CardsToDraw));
        Assert.True(SkillManager.CheckOffsetBuff((int)AdditionalEffectID.Seaweed));
        Assert.True(PlayerDataEntity.Current.IsUseSkillDice);
        player.PlayLevel();
        // The shears' buff holds from the start of play, as checked above, and must be gone once
        // the level is over so that it does not reach the next one.
        Assert.False(SkillManager.CheckOffsetBuff((int)AdditionalEffectID.Seaweed));
    }

    [Journey]
    public void All_boosters_together_leave_levels_that_can_be_played_out(Player player)
    {
        foreach (var file in (string[])["startprops_2", "show_ropes", "show_move_left", "show_skill_cards"])
        {
            player.EnterLevel(file);
            player.BringBoosters(King, Dice, Hurricane, ThreeCards);
            player.WaitForPlay();

            var field = BattleCenter.GetFieldOperationCards();
            // Boosters take cards away and add new ones, so the links between cards must be kept
            // on both sides. A link to a card that has left the field would make the overlap wrong
            // for the cards that remain.
            Assert.All(
                field.SelectMany(card => card.CardChilds.Concat(card.CardParents)),
                linked => Assert.Contains(linked, field)
            );
            // A card's children are the ones lying on it, so each must also be drawn above it;
            // otherwise the picture would contradict what can be tapped.
            Assert.All(
                field,
                card =>
                    Assert.All(
                        card.CardChilds,
                        above => Assert.True(above.SortOrder.GetCurSortOrder() > card.SortOrder.GetCurSortOrder())
                    )
            );
            var outcome = player.PlayLevel();
            // Losing is allowed, but only with the draw pile used up. A level that stops with
            // cards left to draw counts as stuck.
            Assert.True(outcome.Won || outcome.PileLeft == 0);
        }
    }

    [Journey]
    public void A_die_slips_its_jokers_beneath_cards_that_lie_on_nothing_but_a_prop(Player player)
    {
        // The prop lies between the two pairs of cards and no card covers another, so the die has
        // only cards without a card beneath them to work with.
        player.EnterLevel(
            Player.SketchLevel,
            () => LevelSketch.Build("8H@-4,2 KC@4,2 3D@2,9 5D@4,9 [MoveUpBoard:Boards2]@0,0,9", "7H 2D")
        );
        player.BringBoosters(Dice);
        player.WaitForPlay();

        Assert.Equal(4, Jokers().Count);
        // A joker counts as slipped beneath a card if another card lies within 0.6 of it, so one
        // dropped in an empty place fails.
        Assert.All(
            Jokers(),
            joker =>
                Assert.Contains(
                    BattleCenter.GetFieldOperationCards(),
                    card => card != joker && Vector3.Distance(card.StagePos, joker.StagePos) < 0.6f
                )
        );
    }

    [Journey]
    public void A_die_leaves_alone_the_cards_that_a_card_box_holds(Player player)
    {
        player.EnterLevel(Player.SketchLevel, CardBoxLevel);
        player.BringBoosters(Dice);
        player.WaitForPlay();

        Assert.Equal(4, Jokers().Count);
        // The loose cards lie at Y -1 and the boxed ones at Y 2, so a joker between -2 and 0
        // belongs to a loose card.
        Assert.All(Jokers(), joker => Assert.InRange(joker.StagePos.Y, -2, 0));

        static LevelGameData CardBoxLevel()
        {
            var level = LevelSketch.Build(
                "8H@-0.6,-1 9S@0.6,-1 3D@-4,-1 KC@4,-1 [PaiHe:PaiHe]@0,0,1 5D@-3,2 5C@-1,2 5H@1,2 5S@3,2",
                "7H 2D"
            );
            // The sketch lists the four loose cards first, so everything from index 4 on is tagged
            // as held by the box. Reordering the sketch would tag the wrong cards.
            level.OpreationCardDatas[4..].ForEach(card => card.TagID = ECardTagID.PaiHe);
            return level;
        }
    }

    [Journey]
    public void Skill_cards_of_the_level_act_once_and_undo_passes_over_them(Player player)
    {
        player.StartLevel("8H/Plus3/KS 2C", "7C Plus3! 4D 4H");

        player.Merge("8H");
        Assert.Equal(["KS", "2C"], player.FieldCards);
        // Three cards were left to draw behind 7C. Taking 8H uncovers the Plus3 on the field,
        // which acts by itself and makes them six.
        Assert.Equal(6, player.CardsToDraw);
        player.Draw();
        // Drawing the pile's Plus3 uses one card and adds three, 6 - 1 + 3 = 8, and the eight
        // stays on top because a skill card does not settle on the pile.
        Assert.Equal(("8H", 8), (player.TopCard, player.CardsToDraw));

        // One undo goes straight back to the merge of 8H. Merging it again must add no further
        // cards, so both skills stay used up and the count stays at eight.
        player.UndoForFree();
        player.Merge("8H");
        Assert.Equal(["KS", "2C"], player.FieldCards);
        Assert.Equal(8, player.CardsToDraw);
    }

    [Journey]
    public void Giving_up_during_a_skill_leaves_the_next_level_winnable(Player player)
    {
        player.StartLevel("8H/Plus3 2C", "7C 4D");
        player.TapNow(Card("8H").Find()!);
        // One card was left to draw, so a count of two catches the skill after the first of its
        // three cards, when undo must be refused.
        player.WaitUntil(() => player.CardsToDraw == 2);
        Assert.False(BattleUndoManager.Instance.IsUndo());
        player.GiveUp();

        player.StartLevel("8H/Plus3", "7C 4D");
        var outcome = player.PlayLevel();
        // One card to draw plus three from the skill leaves four. Any other number would mean that
        // the abandoned skill had leaked into this level.
        Assert.Equal((true, 4), (outcome.Won, outcome.PileLeft));
    }

    [Journey]
    public void A_hurricane_that_clears_the_field_wins(Player player)
    {
        // Neither 2H nor 9S fits on 7C or on the 4D that follows, so only the hurricane can bring
        // the win.
        player.EnterLevel(Player.SketchLevel, () => LevelSketch.Build("2H 9S", "7C 4D"));
        player.BringBoosters(Hurricane);

        Assert.True(player.PlayLevel().Won);
    }

    private static List<PokerTemplate> Jokers() =>
        [
            .. BattleCenter
                .GetFieldOperationCards()
                .OfType<PokerTemplate>()
                .Where(card => card.MergeCardType == EMergeCardType.Joker),
        ];
}
