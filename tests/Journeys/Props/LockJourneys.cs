/*
 * Journeys through props that bar cards: area locks, suit banners, padlocks, treasure boxes and
 * card boxes. They sketch a level, play cards that open a prop or fail to, and check the field,
 * the lock's remaining items or the undo stack. CardState reads true for a card that is locked in.
 * Undo is held against a BoardPicture taken before the move. The stand-off and the sale of cards
 * are checked for when they come and go, so the lengths of the waits are part of those tests.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Props;

public class LockJourneys
{
    private const int Eraser = 1004;

    /// <summary>Cards beyond x 3, and a face-down card outside so that there is no stand-off.</summary>
    private const string RightSide = "KD@-6,1/KC 8C@4,0 [AreaLock:1;7|14]@3,0,0";

    /// <summary>
    /// The live undo stack, one entry a move. FollowUndoList of an entry holds what the move
    /// brought about, so one undo takes back both.
    /// </summary>
    private static List<BaseBattleUndo> Moves => BattleUndoManager.Instance.UndoStack;

    [Journey]
    public void An_area_lock_opens_by_rank_then_suit_and_closes_again(Player player)
    {
        player.StartLevel($"7S@-2,0 6S@0,0 {RightSide}", "8H 2D");
        var area = Prop<SceneAreaLockController>();
        // 7S fits the 8H and opens the 7. 8C would fit next but is still locked in, so its tap
        // does nothing and 7S stays on top.
        player.Merge("7S 8C");
        Assert.Equal("7S", player.TopCard);
        Assert.Equal([AreaUnlockType.Spade], Items(area));

        player.Merge("6S");
        // 8C is free at once, while the lock itself may take up to a second to leave the board.
        Assert.False(area.CardState(Card("8C").Find()!));
        player.Wait(1);
        Assert.False(area.IsDisplay);

        BattleCenter.UndoStep();
        // The undo runs in steps. At 1.3 s the lock is back but empty, with 6S still on top of the
        // pile; at rest the lock has its spade again.
        player.Wait(1.3f);
        Assert.True(area.IsDisplay);
        Assert.Empty(Items(area));
        Assert.Equal("6S", player.TopCard);
        player.WaitForRest();
        Assert.Equal([AreaUnlockType.Spade], Items(area));
        Assert.True(area.CardState(Card("8C").Find()!));
    }

    [Journey]
    public void Only_an_area_locks_ranks_follow_the_templates_shift(Player player)
    {
        const int LevelWithTemplates = 4;
        var level = Player.ReadLevel($"{LevelWithTemplates}");
        level.ScenePropsData = LevelSketch.Build("[AreaLock:1;7|14]@6,0,0", "").ScenePropsData;
        player.EnterLevel(LevelWithTemplates, () => level);
        player.WaitForPlay();

        var shifted = Ranks.Shift(7, GameDataCenter.FLevelGameDataVariantCardChangeOrder);
        // If the shift left the 7 as it is, the next check would pass without any shift at all.
        Assert.NotEqual(7, shifted);
        Assert.Equal([(AreaUnlockType)shifted, AreaUnlockType.Spade], Items(Prop<SceneAreaLockController>()));
    }

    [Journey]
    public void A_card_that_fits_both_sides_opens_the_lock_it_flew_to_and_keeps_its_consequences(Player player)
    {
        player.StartLevel(
            "7S@0,0 KD@1.5,0/KC [AreaLock:0;7|2]@-3,0,0 [AreaLock:1;7|2]@3,0,0 [ColorBanner:3;15|14]@1,2,0",
            "2C 8H 2D"
        );
        player.Draw();
        HashSet<AreaDirection> sides = [];
        // Both locks ask for a 7, so the flight may go left or right. Twelve tries look for both;
        // at even odds all would go one way once in 2,048 runs.
        for (var attempt = 0; attempt < 12; attempt++)
        {
            var card = Card("7S").Find()!;
            player.TapNow(card);
            player.Wait(0.25f);
            // 7S starts at x 0, so the sign of x in flight tells the side. It has to be read
            // before rest, when the card has left for the pile.
            var side = card.Node.Position.X < 0 ? AreaDirection.Left : AreaDirection.Right;
            player.WaitForRest();

            // Only the lock it flew to has lost its 7 and holds one item. Single fails if both or
            // neither did.
            Assert.Equal(side, PropsOf<SceneAreaLockController>().Single(area => Items(area).Length == 1).Direction);
            // The banner's step must hang on the second entry of the stack, and just once, so that
            // the single undo below takes it back too.
            Assert.Empty(Moves[0].FollowUndoList.OfType<BannerUndo>());
            Assert.Single(Moves[1].FollowUndoList.OfType<BannerUndo>());
            sides.Add(side);
            player.UndoForFree();
        }
        Assert.Equal(2, sides.Count);
    }

    [Journey]
    public void Locks_of_one_side_open_from_the_middle_and_a_suit_card_opens_only_its_suit(Player player)
    {
        player.StartLevel(
            "H@-2,0 7S@0,0 KD@-6,1/KC 8C@2.5,0 9D@5,0 [AreaLock:1;16]@4,0,0 [AreaLock:1;14]@1.5,0,0",
            "8H 2D"
        );
        player.Merge("H");
        Assert.All(PropsOf<SceneAreaLockController>(), area => Assert.Single(Items(area)));
        player.UndoForFree();

        // The lock at 1.5 opens first although it is listed last: 7S opens its 14 and frees 8C,
        // then 8C opens the 16 at 4 and frees 9D.
        player.Merge("7S 8C 9D");
        Assert.Equal("9D", player.TopCard);
        // The two undos take back 9D and 8C, so the outer lock is shut again while the inner one
        // stays open.
        player.UndoForFree();
        player.UndoForFree();
        Assert.True(ScenePropsManager.Instance.CardState(Card("9D").Find()!));
        Assert.False(ScenePropsManager.Instance.CardState(Card("8C").Find()!));
    }

    [Journey]
    public void A_moving_level_waits_for_its_area_lock_and_takes_its_props_along(Player player)
    {
        player.StartLevel(
            "7H@-6,0 6S@-4.5,0 KD@0,0/KC 8C@4.5,0 [GameBox:7;3]@9,0,-1/9D@9,0 [AreaLock:1;14]@3,0,0",
            "8H 2D",
            level => level.MoveType = LevelMoveType.MoveLeft
        );
        var box = Prop<SceneGameBoxController>();
        var start = BoardPicture.Of(player);
        player.Merge("7H");
        // The last argument is a number of decimals, not a tolerance of two units: the box must
        // not have moved while the lock is shut.
        Assert.Equal(9, box.Node.Position.X, 2);

        player.Merge("6S");
        Assert.InRange(box.Node.Position.X, 0, 7);

        player.UndoForFree();
        player.UndoForFree();
        Assert.Equal(start, BoardPicture.Of(player));
    }

    [Journey]
    public void The_remover_clears_the_props_for_good_in_the_middle_of_a_level(Player player)
    {
        player.StartLevel(
            $"7S@-4,0 [ShuZiSuo]@-2,0,-1/9S@-2,0 2C@1,2 [ColorBanner:4;15|14]@2,1.4,-1 {RightSide}",
            "8H 2D"
        );
        player.Merge("7S");
        player.Use("Remover");
        player.Wait(2.5f);
        player.UndoForFree();

        // The undo returns 7S but none of the props. 9S and 2C show their names, so padlock and
        // banner are gone; # is KC, face down beneath KD.
        Assert.Equal(["7S", "9S", "2C", "KD", "#", "8C"], player.FieldCards);
        Assert.False(ScenePropsManager.Instance.IsExistAreaLuck());
    }

    [Journey]
    public void A_banner_rolls_up_for_its_suits_in_order(Player player)
    {
        player.StartLevel("8D 9S 10D KD/KC 2C@-2,2 3C@2,2 [ColorBanner:5.3;15|14]@2.6,1.4,-1", "7H 2D");
        // 8D takes nothing from the banner, as a spade is due first. In this banner 15 reads as
        // Spade and 14 as Diamonds, whereas in an area lock 14 is Spade.
        player.Merge("8D");
        Assert.Equal([EPokerSuit.Spade, EPokerSuit.Diamonds], Prop<BannerController>().GetNeedPokerSuits());
        player.Merge("9S");
        // The # is 3C, which stays behind the banner until 10D meets its last suit.
        Assert.Equal(["2C", "#"], player.FieldCards[^2..]);
        var halfway = BoardPicture.Of(player);

        player.Merge("10D");
        Assert.Equal(["2C", "3C"], player.FieldCards[^2..]);

        // A booster may have the links worked out afresh while the banner is off the board.
        BattleCenter.OperationFieldRelation();
        player.UndoForFree();
        Assert.Equal(halfway, BoardPicture.Of(player));
    }

    [Journey]
    [Case("8D 4H 5S~a 2C~a@0,2 [ColorBanner:5.3;15|14]@2.6,1.4,-1", 1.6f)]
    [Case("8D 4H 5S~a 2C~a@4,0 [AreaLock:1;14]@3,0,0", 3f)]
    public void Without_a_card_to_open_the_way_the_level_ends_in_a_stand_off(Player player, string field, float seconds)
    {
        player.StartLevel(field, "7H 2S");
        Player.TakeAllMeans();
        player.TapNow(Card("8D").Find()!);
        // The two checks stand 0.2 s before and after the given time; for 1.6 that is at 1.4 s and
        // 1.8 s.
        player.Wait(seconds - 0.2f);
        Assert.Null(UIStandOffPanel.Instance);
        player.Wait(0.4f);
        Assert.NotNull(UIStandOffPanel.Instance);
        player.Tap("EndButton");
        player.WaitForLevelEnd();
    }

    /// <summary>The deal pile is empty, so that more cards are on offer.</summary>
    [Journey]
    public void A_locked_board_sells_no_cards_and_ends_only_when_the_player_can_pay_for_no_way_out(Player player)
    {
        player.StartLevel("8D/3H 4H@1.5,0 2C@4,0 [AreaLock:1;14]@3,0,0", "7H");
        Player.TakeAllMeans();
        // With this many coins, the price cannot be what keeps the buttons from selling.
        PlayerItemManager.ResetItemCount(commonRewardType.coin, 50_000);
        player.WaitUntil(() => player.CanTap("AddCards"));

        player.TapNow(Card("8D").Find()!);
        player.Wait(0.6f);
        var coins = player.Coins;
        player.TryTap("AddCards");
        player.TryTap("Joker");
        // No stand-off may end the level during this wait, as the player could still pay for a way
        // out.
        player.Wait(4);
        Assert.Equal((coins, 0), (player.Coins, player.CardsToDraw));
        Assert.False(player.CanTap("AddCards") || player.CanTap("Joker"));

        player.Use("Undo");
        player.Wait(1);
        Assert.True(player.CanTap("AddCards") && player.CanTap("Joker"));
        Player.TakeAllMeans();
        player.TapNow(Card("8D").Find()!);
        player.Tap("EndButton");
        player.WaitForLevelEnd();
    }

    [Journey]
    [Case("KS+ColorLock 8S 2C", "8S", "7H QS AS")]
    [Case("5C/KS+ColorLock 8D 9H 2C", "8D 9H", "7H 4S 6C QS AS 9S")]
    [Case("8D 4H 2C@0,2 [ColorBanner:5.3;15|14]@2.6,1.4,-1", "8D", "7H 3D 3H")]
    [Case("8D 4H 2C@4,0 [AreaLock:1;14]@3,0,0", "8D", "7H 3D 3H")]
    public void The_remover_opens_the_way_and_the_sale_of_cards_again(
        Player player,
        string field,
        string played,
        string pile
    )
    {
        player.StartLevel(field, pile);
        player.Wait(1);
        player.Merge(played);
        player.Wait(2);
        Assert.False(player.CanTap("Joker"));

        player.Use("Remover");
        player.WaitUntil(() => player.CanTap("Joker"), seconds: 3);

        Player.TakeAllMeans();
        player.Draw();
        player.Wait(2);
        Assert.True(player.PlayLevel().Won);
    }

    [Journey]
    public void A_level_is_won_when_its_last_card_goes_while_a_banner_still_rolls(Player player)
    {
        player.StartLevel("8S [ColorBanner:2;15]@1,2,0", "7H 2S");
        player.Merge("8S");
        player.WaitForLevelEnd();
        Assert.True(GameDataCenter.IsSuccess);
    }

    [Journey]
    public void A_start_item_clears_locks_and_banners_but_a_complete_banner_clears_no_other(Player player)
    {
        const string Banners = "8S 9D KD/KC 2C@3,2 [ColorBanner:2;15]@-2,1.4,-1 [ColorBanner:2;14]@4,1.4,-1";
        player.StartLevel(Banners, "7H 2S");
        player.Merge("8S");
        // 8S has completed the banner of 15. The one of 14 is left for 9D, after which 2C must be
        // open.
        EventListenerManager.Trigger(EGameEvet.BattlingUseSkillBuff);
        player.Merge("9D");
        Assert.Equal("2C", player.FieldCards[^1]);

        player.EnterLevel(
            Player.SketchLevel,
            () =>
                LevelSketch.Build(
                    "[ShuZiSuo]/9S 2C@0,2 [ColorBanner:2;15]@1,1.4,-1 8C@4,0 [AreaLock:1;14]@3,0,0",
                    "7H 2S"
                )
        );
        player.BringBoosters(Eraser);
        player.WaitForPlay();
        player.Wait(2.5f);
        // 8C lies behind the area lock, so it can be played only if the item has cleared that
        // lock.
        player.Merge("8C");
        Assert.Equal(["9S", "2C"], player.FieldCards);
        Assert.All(PropsOf<ScenePropsBasic>(), prop => Assert.False(prop.IsDisplay));
    }

    [Journey]
    public void A_treasure_box_pays_coins_or_a_joker_and_undo_takes_either_back(Player player)
    {
        player.StartLevel("[GameBox:7;3]/9S KC", "7H 2D 3D");
        var start = BoardPicture.Of(player);
        HashSet<bool> paidJoker = [];
        // The reward varies, so the box is opened and undone until both kinds have been seen, at
        // most twenty times. The set then holds true and false.
        for (var attempt = 0; attempt < 20 && paidJoker.Count < 2; attempt++)
        {
            player.Tap(Prop<SceneGameBoxController>());
            Assert.Equal(["9S", "KC"], player.FieldCards);
            var jokers = BattleCenter.GetFieldDealCards().Count(card => LevelSketch.NameOf(card) == "Joker");
            var coins = ScenePropsManager.Instance.SceneGameBoxCoin;
            Assert.True((jokers, coins) is (1, 0) or (0, >= 200 and <= 500), $"{jokers} jokers and {coins} coins");
            paidJoker.Add(jokers > 0);

            player.Wait(1.5f);
            player.UndoForFree();
            Assert.Equal(start, BoardPicture.Of(player));
        }
        Assert.Equal(2, paidJoker.Count);
    }

    [Journey]
    public void A_box_whose_joker_was_destroyed_takes_no_bought_card_back(Player player)
    {
        player.StartLevel("[GameBox:7;3]/9S KC", "7H 2D 3D");
        for (var attempt = 0; attempt < 20; attempt++)
        {
            player.Tap(Prop<SceneGameBoxController>());
            player.Wait(1.5f);
            if (BattleCenter.GetFieldDealCards().Exists(card => LevelSketch.NameOf(card) == "Joker"))
                break;
            player.UndoForFree();
        }

        // Empties the pile, joker included, before five cards are added. The undo of the box then
        // finds no joker and must leave those five alone.
        BattleCenter.FieldDealRemoveCard(0, player.CardsToDraw);
        BattleCenter.FieldDeal.UseAddSkillCard(5);
        player.WaitForRest();
        player.UndoForFree();
        player.Wait(1);

        // The five, and the card that turned when the box took the last one.
        Assert.Equal(("7H", 6), (player.TopCard, player.CardsToDraw));
        Assert.All(BattleCenter.GetFieldDealCards(), card => Assert.True(card.IsLive));
    }

    [Journey]
    public void A_second_tap_takes_no_second_card(Player player)
    {
        player.StartLevel("[GameBox:7;3]@-4,0,-1/9S@-4,0 [ShuZiSuo]/9D KC@4,0", "2H 7S 7C 3D");
        player.Draw();
        var box = Prop<SceneGameBoxController>();
        // 2H lies under the 7S that the box takes, so it must still be on top after the second
        // tap.
        TapTwice(box);
        Assert.Equal((true, false, "2H"), (box.ShuZiState, box.HuaSeState, player.TopCard));

        var padlock = Prop<SceneShuZiSuoController>();
        player.SuitTopCardTo(padlock);
        player.Draw();
        // Now both 2H and 7C are suited to the padlock, so a second tap would find a card that
        // fits.
        player.SuitTopCardTo(padlock);
        TapTwice(padlock);
        Assert.Single(BattleFieldRecycle.Cards);

        player.SuitTopCardTo(padlock);
        var halfway = BoardPicture.Of(player);
        player.Tap(padlock);
        Assert.Equal(["#", "9D", "KC"], player.FieldCards);
        player.UndoForFree();
        Assert.Equal(halfway, BoardPicture.Of(player));

        void TapTwice(TakingProp prop)
        {
            player.TapNow(prop);
            player.Wait(0.2f);
            player.TapNow(prop);
            player.WaitForRest();
        }
    }

    [Journey]
    public void A_card_box_shows_its_cards_with_their_effects_when_its_last_cover_goes(Player player)
    {
        // The callback assigns the cards from the third on, 10D and JC, to the box. 8H and 9S lie
        // on top of it, and both must go before it opens.
        player.StartLevel(
            "8H@-0.6,-1 9S@0.6,-1 [PaiHe:PaiHe]@0,0,1 10D+Seaweed@3,1/JC",
            "7H 2S",
            level => level.OpreationCardDatas[2..].ForEach(card => card.TagID = ECardTagID.PaiHe)
        );
        var held = Card("10D").Find()!;
        player.Merge("8H");
        Assert.False(held.IsDisplay);
        var closed = BoardPicture.Of(player);

        // The second round shows that a box closed by an undo opens again in the same way.
        for (var round = 0; round < 2; round++)
        {
            player.Merge("9S");
            Assert.Equal(["10D", "#"], player.FieldCards);
            player.Wait(1);
            Assert.NotNull(Assert.IsType<SeaweedAdditionalEffectContoller>(held.CurEffect).Visual);

            player.UndoForFree();
            Assert.False(held.IsDisplay);
            Assert.Equal(closed, BoardPicture.Of(player));
        }
    }

    /// <summary>
    /// The items still to be opened, in the lock's own order; empty once the last has gone.
    /// </summary>
    private static AreaUnlockType[] Items(SceneAreaLockController area) =>
        [.. area.ClosedItems.Select(item => item.UnlockType)];
}
