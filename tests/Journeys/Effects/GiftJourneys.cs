/*
 * Checks the effects that give the player something, coins, cleared cards or extra cards, and that
 * an undo takes the gift back. Each test deals a sketched level in which the gift falls at an
 * awkward moment, such as the last card or the last draw. Several compare a picture of the board
 * before a move with one after its undo. Card ids count from 101 in the order of the sketch,
 * covered cards included.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Effects;

/// <summary>The jackpot, the bow, the kangaroo and the card package.</summary>
public class GiftJourneys
{
    private static AdditionalEffectContollerBasic? FirstEffect =>
        BattleCenter.FieldOperation.GetCardByIndex(101)!.CurEffect;

    [Journey(Offline = true)]
    public void The_first_jackpot_is_paid_with_the_bet_even_from_the_last_card_and_only_once(Player player)
    {
        const string Field = "9S+JackPot 8H";
        player.StartLevel(Field, "7C");
        PlayerDataEntity.Current.BattleDouble = 3;

        player.Merge("8H");
        // This is the last card, so the level ends while the coins are still being paid.
        player.TapNow(Card("9S").Find()!);
        player.WaitForResult();
        Assert.Equal([4000], AdditionalEffectManager.JackPotCoinNumStack);
        Assert.True(player.TryWaitUntil(() => player.Sees("+4,000")));
        Assert.False(UIManager.Instance.IsScreenMasked);

        player.StartLevel(Field, "7C");
        // The same sketch asks for a jackpot again, but a second one must not be made.
        Assert.Null(FirstEffect);
    }

    [Journey(Offline = true)]
    public void A_jackpot_that_arrived_early_still_answers_and_an_undo_takes_its_coins_back(Player player)
    {
        player.StartLevel("8H KC", "7C");
        BattleCenter.FieldOperation.GetCardByIndex(101)!.Effects.CreateAdditionEffect(AdditionalEffectID.JackPot);
        // Lets the effect finish arriving before the event that normally calls for it; it must
        // then answer that event exactly once.
        player.Wait(5);
        var answers = 0;
        EventListenerManager.Register(EGameEvet.JackPotInitOver, (_, _) => answers++);
        EventListenerManager.Trigger(EGameEvet.JackPotInit);
        Assert.Equal(1, answers);

        player.Merge("8H");
        Assert.Single(AdditionalEffectManager.JackPotCoinNumStack);
        player.UndoForFree();
        Assert.Empty(AdditionalEffectManager.JackPotCoinNumStack);
    }

    [Journey(Offline = true)]
    public void The_bow_spares_the_run_and_its_shot_belongs_to_its_own_move(Player player)
    {
        player.StartLevel("8H+BowAndArrow 9D 10S 3C/KD big5H QS~a 2S~a", "2C 7C");
        player.Draw();
        var before = BoardPicture.Of(player);
        var reaction = new BaseBattleUndo();
        // Card 105 is KD, which lies beneath 3C. It loses that card when the arrow strikes, and
        // the reaction pushed then has to join the move that fired the shot.
        BattleCenter.FieldOperation.GetCardByIndex(105)!.RRemoveChild += _ =>
            BattleUndoManager.Instance.PushFollowUndoListUndo(reaction);

        player.Merge("8H");
        // The shot took 3C alone. 9D and 10S carry on the run from 8H, and big5H and the tied pair
        // QS and 2S stay too.
        Assert.Equal(["9D", "10S", "KD", "big5H", "QS", "2S"], player.FieldCards);
        Assert.Equal(2, BattleRewardCoin.ComboCountStack.Peek());
        Assert.Equal(
            [false, true],
            BattleUndoManager.Instance.UndoStack.Select(move => move.FollowUndoList.Contains(reaction))
        );

        // One undo brings back both 8H and what was shot.
        player.UndoForFree();
        Assert.Equal(before, BoardPicture.Of(player));
    }

    [Journey(Offline = true)]
    public void A_surprise_card_is_explained_once_and_keeps_its_secret_through_an_undo(Player player)
    {
        player.LoadSave();
        var guide = (EGuideID)CardBackC.GetDataByID((int)ECardBackID.Jingxi)!.guidId;
        player.LeaveGuides(guide);
        player.EnterLevel(Player.SketchLevel, Deal);
        player.WaitForGuide(guide);
        player.FollowGuide();

        var surprises = SurpriseCardC.Datas.Values;
        foreach (var drawn in surprises)
        {
            // With a weight on one row only, the draw is certain, so each surprise gets its turn.
            foreach (var row in surprises)
                row.weight = row == drawn ? 1 : 0;
            player.EnterLevel(Player.SketchLevel, Deal);
            player.WaitForPlay();
            var covered = BoardPicture.Of(player);

            player.Merge("8H");
            player.Wait(1);
            var uncovered = BoardPicture.Of(player);
            var card = BattleCenter.FieldOperation.GetCardByIndex(102)!;
            Assert.Equal(drawn.additionalEffect, card.CurEffect!.GetAdditionalEffectID());

            player.UndoForFree();
            Assert.Equal(covered, BoardPicture.Of(player));
            // Uncovering the card a second time must show the same picture as the first.
            player.Merge("8H");
            player.Wait(1);
            Assert.Equal(uncovered, BoardPicture.Of(player));
        }

        // Builds a new level for each entry, with the surprise back on the card beneath 8H, which
        // is card 102.
        static LevelGameData Deal()
        {
            var level = LevelSketch.Build("8H/? KC", "7C 2D");
            level.OpreationCardDatas[1].CardBackId = ECardBackID.Jingxi;
            return level;
        }
    }

    [Journey(Offline = true)]
    public void The_kangaroo_gives_in_time_and_its_lost_gift_stays_lost(Player player)
    {
        player.StartLevel("8H+KangarooGiftCard KC", "7C 2D 3D 4D 5D 6D 7D");
        var kangaroo = (KangarooGiftCardController)FirstEffect!;
        player.Merge("8H");
        // Six cards were left in the pile, and the gift adds three.
        Assert.Equal(9, player.CardsToDraw);
        player.UndoForFree();

        // Six draws use up the kangaroo's time and leave 7D on top, onto which 8H still fits. The
        // gift has lapsed, and merging again after an undo must not revive it.
        while (player.CardsToDraw > 0)
            player.Draw();
        player.Merge("8H");
        player.UndoForFree();
        player.Merge("8H");
        Assert.Equal(0, player.CardsToDraw);

        player.UndoForFree();
        player.UndoForFree();
        // The two undos return 8H and the last draw, so one step is left again and the gift is
        // still to come.
        Assert.Equal((1, false), (kangaroo.StepsLeft, kangaroo.IsTrigger));
    }

    [Journey(Offline = true)]
    public void An_uncovered_package_tops_up_the_pile_and_can_win_the_level(Player player)
    {
        player.StartLevel("8H/?+AddCardPackage:3 6S", "7C 7D");
        player.Merge("8H");
        Assert.Equal(["6S"], player.FieldCards);
        // The package's three cards come before 7D, which was in the pile from the start.
        Assert.Equal(
            [true, true, true, false],
            BattleCenter.GetFieldDealCards().Select(card => card.CreateType == EPokerCreateType.EAddCardPackage)
        );
        player.UndoForFree();
        Assert.Equal(1, player.CardsToDraw);

        player.Merge("6S");
        player.Draw();
        // The package uncovered by this merge leaves the field by itself, so nothing remains and
        // the level is won.
        player.Merge("8H");
        Assert.True(GameDataCenter.IsSuccess);
    }
}
