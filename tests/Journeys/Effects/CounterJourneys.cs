/*
 * Plays small sketched levels and checks how effects that react to moves behave, above all when
 * moves are undone or overlap with animations. In a sketch, spaces part the cards, "+" hangs an
 * effect on a card and "/" puts a card over the next; the pile's first card starts face up. Start
 * deals the level and lets it settle, and CardAt and EffectOf then fetch cards and effects by
 * their place in the sketch. The order of levels matters where locks or curtains occur, since
 * their kind alternates from one to the next.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Effects;

/// <summary>The effects that count moves. Locks and curtains alternate, so the first of a process is red, or closed.</summary>
public class CounterJourneys
{
    [Journey(Offline = true)]
    public void The_clown_changes_a_card_every_third_move_and_an_undo_calls_his_throw_off(Player player)
    {
        Start(player, "4C+Joker 4C QH+Seaweed big10H 9D", "7C 2D 5H 7S 8S");
        var clown = EffectOf<JokerAdditionalEffectContoller>(0);
        player.Draw();
        player.Draw();
        // The count starts at 3 and each draw takes one off; the third draw sets off the throw.
        Assert.Equal(1, clown.StepsLeft);

        player.Draw();
        Assert.True(clown.IsThrowing);
        player.UndoForFree();
        // Long enough for the throw to land if the undo had not called it off.
        player.Wait(1.5f);
        Assert.Equal("9D", player.FieldCards[^1]);
        Assert.True(CardAt(4).IsOperation);

        player.Draw();
        player.Wait(1.5f);
        // The throw turned 9D into 4C, and the count below is back at 3.
        Assert.Equal(["4C", "4C", "QH", "big10H", "4C"], player.FieldCards);
        Assert.Equal(3, clown.StepsLeft);

        // A throw that has landed is undone as well, not only one in flight.
        player.UndoForFree();
        Assert.Equal("9D", player.FieldCards[^1]);
    }

    [Journey(Offline = true)]
    public void Changing_cards_wrap_round_and_step_back_but_not_on_their_own_merge(Player player)
    {
        Start(player, "8H QH+ChangeBig AS+ChangeSmall", "7C 2D 5H");
        player.Merge("8H");
        player.Draw();
        // Two moves have passed: QH rose through KH to AH, and AS fell through KS to QS.
        Assert.Equal(["AH", "QS"], player.FieldCards);
        // The faces listed here are those of the next change: the ace rises to 2 and the queen
        // falls to 11.
        Assert.Equal(
            [2, 11],
            BattleCenter.FieldOperation.GetShowPokerData(true).Select(face => face.CardValue).Order()
        );

        // AH goes onto 2D and must arrive as an ace. Had its own merge counted as a move, it would
        // have risen to 2.
        player.Merge("AH");
        Assert.Equal("AH", player.TopCard);
        EffectTrials.UndoEverything(player);
        Assert.Equal(["8H", "QH", "AS"], player.FieldCards);
    }

    [Journey(Offline = true)]
    public void A_move_made_while_a_rising_card_turns_leaves_its_rank_alone_when_undone(Player player)
    {
        // Each number is how many steps into the first move the second tap falls, so the overlap
        // is tried early and late.
        foreach (var steps in (int[])[2, 10, 20, 30, 45])
        {
            Start(player, "8H/5S+ChangeBig 9C KC", "7C 2D");
            player.TapNow(CardAt(0));
            player.Step(steps);
            // Place 2 is 9C, because the covered 5S takes place 1.
            player.TapNow(CardAt(2));
            player.Wait(1.5f);
            Assert.Equal("9C", player.TopCard);

            // Takes back 9C alone. 8H stays merged, so 5S lies open and must show the rank it had
            // before 9C was played.
            player.UndoForFree();
            Assert.Equal("5S", player.FieldCards[0]);
        }
    }

    [Journey(Offline = true)]
    public void A_colour_lock_needs_both_suits_and_closes_again_as_they_are_undone(Player player)
    {
        Start(player, "9S+ColorLock 8H 9H 10D KD 3D", "7C 2D");
        var padlock = EffectOf<ColorLockAdditionalEffectContoller>(0);
        player.Merge("8H");
        // A nine fits on 8H, so the lock is what keeps it back.
        player.Tap(Card("9S"));
        Assert.Equal("8H", player.TopCard);

        player.Merge("9H 10D 9S");
        // This undo returns 9S, which was played after the lock had opened, so the lock stays
        // open.
        player.UndoForFree();
        Assert.True(padlock.IsOver);
        player.UndoForFree();
        player.UndoForFree();
        // 10D and 9H are back, but 8H is still merged and goes on counting for hearts. The next
        // undo takes that away too.
        Assert.Equal([EPokerSuit.Diamonds], padlock.GetNeedPokerSuits());
        player.UndoForFree();
        Assert.Equal([EPokerSuit.Hearts, EPokerSuit.Diamonds], padlock.GetNeedPokerSuits());
    }

    [Journey(Offline = true)]
    public void A_lock_that_no_card_can_open_ends_the_level(Player player)
    {
        // Each of these levels makes two locks, so the open one is always red.
        foreach (var hope in new[] { "3D 4H", "3S/?", "?+MirrorCard" })
        {
            // Each hope leaves a way to open the lock: both red suits in sight, a card whose face
            // is not known yet, or a mirror that can copy one. A stand-off must not be declared.
            Start(player, $"KS+ColorLock/KH+ColorLock 8S 9C {hope}", "7C 2D");
            player.Merge("8S");
            // Gives the panel time to appear before its absence is checked.
            player.Wait(1.5f);
            Assert.Null(UIStandOffPanel.Instance);
        }

        // The last red card may go with a merge, be the bomb that is thrown off the board, or hang on a card that is held.
        (string Field, string Last)[] ends =
        [
            ("KH+ColorLock 8D 4C 9H+StepsBomb", "8D 9H"),
            ("3D 5D 8S 9C", "8S"),
            ("3S~a 8S 9H~a/5D", "8S"),
        ];
        foreach (var (field, last) in ends)
        {
            Start(player, $"KS+ColorLock/{field}", "7C 2D");
            Player.TakeAllMeans();
            // After these merges the stand-off has to be noticed; its end button then finishes the
            // battle.
            player.Merge(last);
            player.Tap("EndButton");
            player.WaitUntil(() => !BattleCenter.CurBattling);
        }
    }

    [Journey(Offline = true)]
    public void A_card_whose_own_lock_can_open_may_open_the_other(Player player)
    {
        // The first lock is red, and the second black.
        Start(player, "KS+ColorLock QH+ColorLock 8D 9C 8S", "7C JC");
        // 8D gives the red lock its diamond, and the only heart left is QH under the black lock.
        // As 9C and 8S can still open that one, this is no stand-off.
        player.Merge("8D");
        player.Wait(1.5f);
        player.Merge("9C 8S");
        player.Wait(1.5f);
        Assert.Null(UIStandOffPanel.Instance);

        player.Draw();
        // QH goes onto JC and supplies the missing heart, which frees KS for the last merge.
        player.Tap(Card("QH"));
        player.TapNow(Card("KS").Find()!);
        player.WaitUntil(() => !BattleCenter.CurBattling);
    }

    [Journey(Offline = true)]
    public void Arrows_point_up_or_down_and_numbers_stand_upright_however_their_cards_are_turned(Player player)
    {
        player.StartLevel(
            "5S+ChangeBig 5H+ChangeSmall 4C+Joker",
            "7C",
            level => level.OpreationCardDatas.ForEach(card => card.CurTransform._eulerAngle.Z = 20)
        );
        player.Wait(1);
        Assert.Equal([0, 180, 0], [Turn(0, "Orgin"), Turn(1, "Orgin"), Turn(2, EffectArt.CounterName)]);

        // Rounded so that small floating-point errors do not matter.
        static float Turn(int place, string part) =>
            MathF.Round(EffectOf<VisibleEffect>(place).Visual!.FindDeep(part)!.Angles.Z);
    }

    [Journey(Offline = true)]
    public void A_parting_curtain_refuses_taps_but_counts_as_open_for_an_undo(Player player)
    {
        Start(player, "8H+Curtain 8S+Curtain KC", "7C 7D 7H 7S");
        var (closed, open) = (EffectOf<CurtainEffect>(0), EffectOf<CurtainEffect>(1));
        // 8H would fit on 7C, but its curtain is closed.
        player.Tap(Card("8H"));
        player.Draw();
        player.Draw();
        Assert.Equal((true, false), (closed.IsOpen, open.IsOpen));
        // The curtain already counts as open while it is still parting, yet a tap is refused until
        // that is done.
        Assert.Equal(TapAnswer.Refuse, closed.OnInvalidation(BattleFieldRecycle.CurCard));

        player.UndoForFree();
        player.Wait(1.5f);
        // The second draw had swapped the two curtains, so undoing it swaps them back.
        Assert.Equal((false, true), (closed.IsOpen, open.IsOpen));
        Assert.Equal("8S", player.FieldCards[1]);

        var behindCurtain = CardAt(0);
        // Gives the hidden card a known face that fits: the pile consists of sevens, so an eight
        // goes onto whichever is on top.
        behindCurtain.ChangeFace(BattleNormalPokerRepository.GetOriginMergeData(EPokerSuit.Hearts, 8));
        player.Draw();
        player.Wait(1.2f);
        // The curtain that closed has changed the face behind it.
        Assert.NotEqual("8S", player.FieldCards[1]);
        player.Tap(behindCurtain);
        Assert.Equal("8H", player.TopCard);
    }

    [Journey(Offline = true)]
    public void A_key_opens_one_free_lock_and_the_faces_outlast_an_undo(Player player)
    {
        // The places are key, lock, key, 8H and, beneath 8H, a second lock. That one is covered,
        // so only the first lock is free.
        Start(player, "?+KeyCard ?+LockCard ?+KeyCard 8H/?+LockCard", "7C 2D");
        var closed = player.FieldCards;

        // The lock is spoken for while the key flies, and must not take the second key.
        player.TapNow(CardAt(0));
        player.Wait(0.1f);
        player.TapNow(CardAt(1));
        player.TapNow(CardAt(2));
        player.Wait(1);
        player.Tap(CardAt(2));
        var opened = player.FieldCards;
        // The first key and the lock have new faces, and the second key is untouched although it
        // was tapped twice.
        Assert.Equal([false, false, true], closed.Zip(opened, (before, after) => before == after).Take(3));
        Assert.Single(BattleUndoManager.Instance.UndoStack);

        player.UndoForFree();
        Assert.Equal(closed, player.FieldCards);
        player.Tap(CardAt(1));
        // The lock has to show the same face as before the undo, not a newly drawn one.
        Assert.Equal(opened[1], player.FieldCards[1]);
        Assert.Equal("7C", player.TopCard);
    }

    [Journey(Offline = true)]
    public void A_mirror_copies_a_joker_or_a_playing_card_and_is_blank_again_after_an_undo(Player player)
    {
        Start(player, "?+MirrorCard Joker 8H KC", "7C 2D");
        var mirror = CardAt(0);
        player.Merge("Joker");
        // The first tap copies the top card and leaves the mirror on the field; a later tap plays
        // it as that card.
        player.Tap(mirror);
        player.Merge("8H");
        player.Tap(mirror);
        Assert.Equal("Joker", player.TopCard);

        EffectTrials.UndoEverything(player);
        Assert.Null(mirror.mergeCardData);
        // Blank again, the mirror copies 7C. The second tap finds that a seven does not fit on a
        // seven, so it stays.
        player.Tap(mirror);
        player.Tap(mirror);
        Assert.Equal(["7C", "Joker", "8H", "KC"], player.FieldCards);
    }

    [Journey(Offline = true)]
    public void The_remover_clears_all_but_the_mirror_and_a_cleared_lock_is_no_stand_off(Player player)
    {
        Start(
            player,
            "8S KS+ColorLock 2C+Joker 3C+ChangeBig 4C+Curtain 5C+CurtainVariant 6C+KeyCard 9C+LockCard",
            "7C 2D"
        );
        player.Merge("8S");

        // A booster's joker may come to lie on an open card.
        Card("5C").Find()!.AddChild(Card("KS").Find()!);
        player.Use("Remover");
        player.Wait(3);
        Assert.Null(UIStandOffPanel.Instance);
        // The second card reads 2C and the third 4C, since merging 8S had already raised 3C by
        // one. The remover takes the effect and keeps the face reached.
        Assert.Equal(["KS", "2C", "4C", "4C", "5C", "6C", "9C"], player.FieldCards);
        Assert.All(BattleCenter.GetFieldOperationCards(), card => Assert.Null(card.CurEffect));

        Start(player, "?+MirrorCard 3C+ChangeSmall", "7C 2D");
        player.Use("Remover");
        player.Wait(3);
        // No move was made here, so 3C has not changed, and the mirror keeps its effect.
        Assert.Equal(["MirrorCard", "3C"], player.FieldCards);
    }

    [Journey(Offline = true)]
    public void Each_effect_is_introduced_as_it_is_first_uncovered_and_starts_afterwards(Player player)
    {
        (string Effect, int Guide)[] lessons =
        [
            ("Joker", 322),
            ("ChangeSmall", 9),
            ("ColorLock", 308),
            ("LockCard", 7),
            ("Curtain", 39),
            ("CurtainVariant", 309),
            ("MirrorCard", 314),
        ];
        player.LeaveGuides([.. lessons.Select(lesson => (EGuideID)lesson.Guide)]);
        foreach (var (effect, guide) in lessons)
        {
            // The effect's card lies beneath 8H, so the tap below is what uncovers it.
            Start(player, $"8H/KS+{effect} 3S/?", "7C 2D");
            player.TapNow(CardAt(0));
            player.WaitForGuide((EGuideID)guide);
            // The effect must hold still while its guide is showing and start once that has been
            // followed.
            Assert.Equal(EffectState.Non, EffectOf<VisibleEffect>(1).State);
            player.FollowGuide();
            player.WaitUntil(() => EffectOf<VisibleEffect>(1).State == EffectState.Idle);
        }
    }

    private static void Start(Player player, string field, string pile)
    {
        player.StartLevel(field, pile);
        player.Wait(1);
    }

    /// <summary>
    /// Card ids start at 101 and follow the sketch, covered cards included: in "8H/5S 9C" the
    /// places are 0, 1 and 2.
    /// </summary>
    private static PokerTemplate CardAt(int place) =>
        (PokerTemplate)BattleCenter.FieldOperation.GetCardByIndex(101 + place)!;

    private static T EffectOf<T>(int place)
        where T : AdditionalEffectContollerBasic => (T)CardAt(place).CurEffect!;
}
