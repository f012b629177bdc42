/*
 * Checks the basic moves of a level: the opening, merging, drawing, undoing and buying cards. Each
 * journey lays out a sketch level with chosen positions, taps cards, and compares the top card,
 * the pile and the field, where "#" stands for a card that is face down. TapNow and TapAt are used
 * where the state right after a tap matters, while the other journeys let the board come to rest.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Battle;

public class MoveJourneys
{
    [Journey]
    public void The_open_cards_turn_from_left_to_right_and_one_deal_card_turns_by_itself(Player player)
    {
        // The cards are listed out of order, so the result must come from their positions. 9S lies
        // under AH and stays face down.
        player.EnterLevel(Player.SketchLevel, () => LevelSketch.Build("3H@3,0 AH@-3,0/9S 2H@0,1", "7C 2D"));
        List<string> turned = [];
        // The condition also records: each check adds the faces not seen before, which keeps the
        // order of turning.
        player.WaitUntil(() =>
        {
            turned.AddRange(player.FieldCards.Except([.. turned, "#"]));
            return BattleCenter.CurBattling;
        });

        Assert.Equal(["AH", "2H", "3H"], turned);
        Assert.Equal(("7C", 1), (player.TopCard, player.CardsToDraw));
        // The opening is no move of the player's and cannot be undone.
        Assert.Empty(BattleUndoManager.Instance.UndoStack);
    }

    [Journey]
    public void The_undo_button_shows_only_while_there_is_a_move_to_take_back(Player player)
    {
        player.StartLevel("8H KS", "7C 2D");
        Assert.Equal(0, UndoOpacity());
        player.Merge("8H");
        Assert.Equal(1, UndoOpacity());
        player.Use("Undo");
        Assert.Equal(0, UndoOpacity());

        // Leaves a move behind, which the next level must not offer to undo.
        player.Draw();
        player.StartLevel("8H KS", "7C 2D");
        Assert.Equal(0, UndoOpacity());

        static float UndoOpacity() => UIBattelPanel._UIBtnBackParent!.Require<CanvasGroup>().Alpha;
    }

    [Journey]
    public void An_ace_fits_a_king_a_five_shakes_and_a_covered_card_waits_for_its_last_cover(Player player)
    {
        // QS lies under both AH and 2D.
        player.StartLevel(field: "AH@-0.6,0/QS@0,0.6 2D@0.6,0 5C@3,0", pile: "KC");

        player.TapNow(Card("5C").Find()!);
        Assert.Equal(ECardAnimationType.OperationMerge_off, Card("5C").Find()!.CurFsmState);
        // The tap on QS does nothing as it is covered. AH goes onto the king, but 2D still keeps
        // QS face down.
        player.Merge("QS AH");
        Assert.Equal(["#", "2D", "5C"], player.FieldCards);

        player.Tap(Card("2D"));
        Assert.Equal(["QS", "5C"], player.FieldCards);
        Assert.True(Card("QS").Find()!.ShowsFace);
    }

    [Journey]
    [Case("big5H", "2C 3C 6C 7C", "3C 6C")]
    [Case("Red", "4S 4H", "4H")]
    public void Special_cards_fit_what_they_stand_for(Player player, string card, string pile, string fitting)
    {
        // The spare king keeps the level from being won when the tested card is played.
        player.StartLevel(field: $"{card} KS", pile);
        foreach (var top in pile.Split(' '))
        {
            if (player.TopCard != top)
                player.Draw();
            player.Tap(Card(card));

            Assert.Equal(fitting.Contains(top) ? card : top, player.TopCard);
            // Puts the card back on the field for the next top card.
            if (player.TopCard == card)
                player.UndoForFree();
        }
    }

    [Journey]
    public void A_fast_player_loses_no_tap_and_no_card(Player player)
    {
        player.StartLevel(field: "8H@0.7,2.8 9S@0.7,1.1 10D@0.7,-0.6 JC@-3,0 QH@3,0 5S@5,0", pile: "7C");
        string[] run = ["8H", "9S", "10D", "JC", "QH"];

        // Each card flies across the next one to be tapped.
        foreach (var card in run.Select(name => Card(name).Find()!).ToList())
        {
            player.TapAt(CameraManager.Instance.BattleCamera.WorldToScreen(card.Node.Position).XY());
            // The next tap comes while the previous card is still in flight.
            player.Wait(0.15f);
        }
        player.WaitForRest();

        Assert.Equal(["7C", .. run], BattleFieldRecycle.Cards.Select(LevelSketch.NameOf));
        Assert.All(
            BattleFieldRecycle.Cards,
            card => Assert.Equal(BattleCenter.GetRecycleFieldPos(card), card.Node.Position)
        );
    }

    [Journey]
    public void Drawing_the_last_card_offers_more_and_bought_cards_can_be_drawn(Player player)
    {
        player.StartLevel(field: "KS", pile: "7C 2D");
        List<bool> offered = [];
        EventListenerManager.Register(EGameEvet.BattleUI_AddCard_show, (_, _) => offered.Add(true));
        EventListenerManager.Register(EGameEvet.BatlteUI_AddCard_hide, (_, _) => offered.Add(false));

        // 7C is already open, so this takes the last card.
        player.Draw();
        Assert.Equal([true], offered);

        BattleCenter.UseSkillAddCard(5);
        player.WaitForRest();
        Assert.False(offered[^1]);
        Assert.Equal(5, player.CardsToDraw);

        player.Draw();
        Assert.Equal(EPokerCreateType.EAddCard, BattleFieldRecycle.CurCard!.CreateType);
    }
}
