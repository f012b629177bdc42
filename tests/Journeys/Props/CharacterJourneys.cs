/*
 * Journeys through levels with a butterfly, pumpkins and their cart, mermaids, a tortoise,
 * scrolling boards and freed creatures. A level is sketched as text or entered by name, played
 * through the Player, and the field, props and counters are then compared with what the moves must
 * leave. Undo is checked by card names or against a BoardPicture, which has to be taken before the
 * moves it is compared with. The journeys share nothing but BlockedFlowers; each one starts its
 * own level.
 */
using Veltrane.Game.Battle;
using Veltrane.Tests.Journeys.Effects;

namespace Veltrane.Tests.Journeys.Props;

public class CharacterJourneys
{
    /// <summary>
    /// Reads the field anew at each access, so a name kept in a variable, such as first, tells of
    /// the board before later moves. A flower counts in any state but Idle.
    /// </summary>
    private static string[] BlockedFlowers =>
        [
            .. BattleCenter
                .GetFieldOperationCards()
                .Where(card => card.CurEffect is ButterflyAdditionalEffectContoller { Flower: not FlowerState.Idle })
                .Select(LevelSketch.NameOf),
        ];

    [Journey]
    public void The_butterfly_blocks_a_flower_moves_on_and_leaves_with_the_last_other_one(Player player)
    {
        // The pile holds nothing but sevens, so both eights fit whatever has been drawn and only
        // the butterfly can hold one back.
        player.StartLevel("8H+Butterfly 8S+Butterfly KC [Butterfly]", "7H 7D 7S 7C");
        player.WaitForRest();
        var first = Assert.Single(BlockedFlowers);
        player.Tap(Card(first));
        Assert.Contains(first, player.FieldCards);

        // The opening draw was its first move.
        player.Draw();
        // The butterfly keeps its place for this draw and moves on with the next, so it changes
        // flower every second draw here.
        Assert.Equal([first], BlockedFlowers);
        player.Draw();
        var second = Assert.Single(BlockedFlowers);
        Assert.NotEqual(first, second);

        player.Tap(Card(first));
        Assert.Empty(BlockedFlowers);
        // The undos go back one move each: first the tap, which brings the butterfly back to the
        // second flower, then the draw that had moved it there.
        player.UndoForFree();
        Assert.Equal([second], BlockedFlowers);
        player.UndoForFree();
        Assert.Equal([first], BlockedFlowers);

        player.StartLevel("8H+Butterfly KC [Butterfly]", "7H 7D");
        player.Tap(Card("8H"));
        player.UndoForFree();
        Assert.Equal(["8H", "KC"], player.FieldCards.Order());
        Assert.Empty(BlockedFlowers);
    }

    [Journey]
    public void The_butterfly_gives_up_a_flower_that_keeps_all_others_covered(Player player)
    {
        player.StartLevel("8H+Butterfly/9S+Butterfly KC [Butterfly]", "7H 7D 7S 7C");
        player.WaitForRest();
        player.Draw();
        // 9S lies under 8H, so no other flower can be reached while 8H is blocked. The butterfly
        // still holds it after one draw and lets go at the second.
        Assert.Equal(["8H"], BlockedFlowers);
        player.Draw();
        Assert.Empty(BlockedFlowers);

        player.UndoForFree();
        Assert.Equal(["8H"], BlockedFlowers);
        player.Draw();
        player.Merge("8H 9S");
        Assert.Equal(["KC"], player.FieldCards);
    }

    [Journey]
    public void An_item_clears_flowers_pumpkins_and_the_cart_but_no_potion(Player player)
    {
        // The callback places the second prop by its index, so the order of the props in the
        // sketch matters.
        player.StartLevel(
            "8H+Butterfly 8S+Butterfly 2C+Pumpkin 3C+MedicinalLiquid [Butterfly] [Pumpkin:1]/9S@4,2 [Mermaid:1]@-4,2,0",
            "7H 7D",
            level => level.ScenePropsData[1].Pos = new(4, 2, 0)
        );
        player.WaitForRest();
        SkillManager.OperationAddBuff(1040);
        player.Wait(3);

        // Cards without an effect give null, which OfType drops. What is left is the one potion,
        // with no flower or pumpkin.
        Assert.Equal(
            [AdditionalEffectID.MedicinalLiquid],
            BattleCenter.GetFieldOperationCards().Select(card => card.CurEffect?.Kind).OfType<AdditionalEffectID>()
        );
        Assert.Equal(ButterflyState.clearBuff, Prop<SceneButterflyController>().State);
        Assert.Contains("9S", player.FieldCards);
    }

    [Journey]
    public void A_full_cart_frees_its_cards_and_a_spare_pumpkin_comes_back_without_it(Player player)
    {
        player.StartLevel("8H+Pumpkin@-5,0 9S+Pumpkin@-3,0 [Pumpkin:1]/KC", "7H 2C");
        var start = BoardPicture.Of(player);
        player.Merge("8H 9S");
        Assert.Equal(["KC"], player.FieldCards);

        // The cart takes one pumpkin, and 8H filled it. This undo returns only the spare 9S, so
        // the cart stays away; the next returns 8H, and the cart with it.
        player.UndoForFree();
        Assert.True(Prop<PumpkinCarController>().HasLeft);
        player.UndoForFree();
        Assert.Equal(start, BoardPicture.Of(player));

        // The level ends although the last card lands while the cart is busy.
        player.StartLevel("8H+Pumpkin [Pumpkin:1]@2,0,0", "7H 2C");
        player.Tap(Card("8H"));
        player.WaitForLevelEnd();
        Assert.True(GameDataCenter.IsSuccess);
    }

    [Journey]
    public void Healing_the_mermaids_wins_with_cards_left_and_an_undo_brings_one_back(Player player)
    {
        player.StartLevel(
            "8H+MedicinalLiquid@-6,0 9S+MedicinalLiquid@-4.5,0 10S+MedicinalLiquid@-3,0 KC@-1.5,0 [Mermaid:2]@2,0,0 [Mermaid:1]@5,0,0",
            "7H 2C"
        );
        var (first, last) = (PropsOf<MermaidController>()[0], PropsOf<MermaidController>()[1]);
        Assert.Equal("2", Player.Hud.PropCounters.Node.GetInChildren<Label>()!.Text);

        // The second potion sets off before the first has landed.
        player.TapNow(Card("8H").Find()!);
        player.Wait(0.2f);
        player.Tap(Card("9S"));
        // collectNum counts down what a mermaid still needs. One potion went to each: the first
        // falls from 2 to 1, the last from 1 to 0, which makes it over.
        Assert.Equal((1, 0, true), (first.collectNum, last.collectNum, last.IsOver()));

        EffectTrials.UndoEverything(player);
        Assert.Equal((2, 1, 0), (first.collectNum, last.collectNum, ScenePropsManager.Instance.MermaidCoin));
        Assert.Equal((Vector3.Zero, true), (last.Node.LocalAngles, last.IsDisplay));

        // KC does not fit on 10S and stays on the field, so the win has to come from the three
        // potions.
        player.Merge("8H 9S 10S");
        player.WaitForResult();
        Assert.True(GameDataCenter.IsSuccess);
        Assert.Equal(400, ScenePropsManager.Instance.MermaidCoin);
        player.WaitUntil(() => player.Sees(StrUtil.GetText("RESULT_BONUS_MERMAID")), what: "the mermaids' coins");
    }

    [Journey]
    public void The_tortoise_stops_short_of_a_card_and_wins_two_seconds_after_it_is_home(Player player)
    {
        player.StartLevel("8H@-3,-1.2 9S@3,2.2 KC@4,-1 [GoHome:PathStep]@0,0,9", "7H 2C");
        var tortoise = Prop<SceneGoHomeController>().Tortoise!;
        player.Tap(Card("8H"));
        // 9S at 3,2.2 bars the path and the tortoise halts two units before it, so x is 3 - 2 = 1.
        Assert.Equal(0, Vector2.Distance(new(1, 2.2f), tortoise.Position.XY()), 0.01f);

        // The 5.2 units that are left take 1.3 s.
        player.TapNow(Card("9S").Find()!);
        // Home is reached after 1.3 s and the win follows two seconds later, at 3.3 s. The checks
        // stand on either side of that, at 3.2 s and 3.6 s. Undo is already off before the win.
        player.Wait(3.2f);
        Assert.True(BattleCenter.CurBattling);
        Assert.False(BattleUndoManager.Instance.IsUndo());
        player.Wait(0.4f);
        Assert.True(GameDataCenter.IsSuccess && !BattleCenter.CurBattling);
    }

    [Journey]
    public void The_tortoise_keeps_to_its_path_while_the_field_slides_and_slides_back(Player player)
    {
        player.StartLevel(
            "8H@-3,0.5 9S@3,0.5 KC@9,0.5 [GoHome:PathStraight]@0,0,9",
            "7H 2C",
            level => level.MoveType = LevelMoveType.MoveLeft
        );
        var start = BoardPicture.Of(player);
        player.Tap(Card("8H"));
        // The slide has moved 9S, so its place is read after the tap. The tortoise must keep two
        // units from the moved card, not from x 3.
        var blocker = Card("9S").Find()!.Node.Position.X;
        Assert.True(blocker < 3);
        Assert.Equal(blocker - 2, Prop<SceneGoHomeController>().Tortoise!.Position.X, 0.01f);

        player.UndoForFree();
        Assert.Equal(start, BoardPicture.Of(player));
    }

    [Journey]
    public void Each_prop_is_explained_when_it_is_first_met(Player player)
    {
        (string Level, int Guide)[] lessons =
        [
            ("show_butterfly", 81),
            ("show_pumpkin_cart", 404),
            ("show_mermaid", 408),
            ("show_tortoise", 412),
            ("show_move_up", 414),
            ("show_creatures", 405),
        ];
        // CollectOneAnimal has no level in the table. It is named for the last part, where playing
        // 8H off the creature sets it off.
        player.LeaveGuides([.. lessons.Select(lesson => (EGuideID)lesson.Guide), EGuideID.CollectOneAnimal]);
        foreach (var (level, guide) in lessons)
        {
            player.EnterLevel(level);
            player.WaitForGuide((EGuideID)guide);
            player.FollowGuide();
            player.WaitForPlay();
            player.Draw();
        }

        player.StartLevel("8H/[Collect3] KC", "7H 2C");
        player.TapNow(Card("8H").Find()!);
        player.WaitForGuide(EGuideID.CollectOneAnimal);
        player.FollowGuide();
        player.WaitForRest();
        Assert.True(Prop<CollectElement>().HasLeft);
    }

    [Journey]
    public void An_empty_board_scrolls_to_the_next_and_its_undo_scrolls_back(Player player)
    {
        player.StartLevel("8H@-2,0/9S 10S+MoveUpBoardElement@2,0 JC@0,9/KC [MoveUpBoard:Boards2]@0,0,9", "7H 2C");
        var counter = Prop<SceneMoveUpBoardController>().UIScenePropsMoveUpBoard!.Node;
        var start = BoardPicture.Of(player);
        Assert.Equal("2", counter.GetInChildren<Label>()!.Text);
        Assert.Contains(
            SceneMoveUpBoardController.Background,
            BattleScene.Instance.Node.GetInChildren<LevelBackground>()!.Node.Name
        );

        // A booster's relation pass must not lose the board ahead.
        player.Merge("8H 9S");
        BattleCenter.SkillFinishReset();
        player.Wait(1.5f);
        Assert.Equal("1", counter.GetInChildren<Label>()!.Text);
        player.TapNow(Card("10S").Find()!);
        player.Wait(1);
        Assert.False(BattleCenter.IsOperation());
        player.WaitForRest();
        Assert.Equal(-1, BattleScene.Instance.Node.Position.Y, 0.01f);
        Assert.True(counter.FindDeep("End")!.Active);
        // KC still lies face down under JC and is therefore named #. The ordinal comparer puts #
        // before letters whatever the culture.
        Assert.Equal(["#", "JC"], player.FieldCards.Order(StringComparer.Ordinal));

        player.Tap(Card("JC"));
        EffectTrials.UndoEverything(player);
        Assert.Equal(start, BoardPicture.Of(player));
        Assert.Equal(0, BattleScene.Instance.Node.Position.Y, 0.01f);
    }

    [Journey]
    public void A_board_that_comes_back_leaves_its_spent_package_hidden_until_that_is_undone(Player player)
    {
        player.StartLevel("8H@-2,0/?+AddCardPackage:2 9S@2,0 JC@0,9 QD@2,9 [MoveUpBoard:Boards2]@0,0,9", "7H 2D 3D");
        var package = BattleCenter.GetFieldOperationCards().Single(card => card.CurEffect != null);
        var counter = Prop<SceneMoveUpBoardController>().UIScenePropsMoveUpBoard!.Node;
        player.Merge("8H 9S");
        // This undo returns 9S alone. The package was spent by the move before, when 8H left it
        // uncovered, so it shows again only after the second undo.
        player.UndoForFree();
        Assert.False(package.IsDisplay);
        Assert.Equal("1", counter.GetInChildren<Label>()!.Text);

        player.UndoForFree();
        player.WaitForRest();
        Assert.True(package.IsDisplay);
        Assert.Equal("2", counter.GetInChildren<Label>()!.Text);
    }

    [Journey]
    public void A_creature_is_reported_once_when_freed_and_once_when_that_is_undone(Player player)
    {
        List<(int Kind, int Count)> reports = [];
        player.StartLevel("8H/9S/[Collect2] KC", "7H 2C");
        EventListenerManager.Register(
            EGameEvet.ChallengeActivityCollect,
            (_, args) => reports.Add((((EventData)args!).type, ((EventData)args).count))
        );
        player.Tap(Card("8H"));
        player.TapNow(Card("9S").Find()!);
        // At 0.3 s the creature is still on its way, as the flag below confirms. A relation pass
        // at that moment must not report it a second time.
        player.Wait(0.3f);
        BattleCenter.SkillFinishReset();
        Assert.True(ChallengeNormalGameMode.TaskCollectStateFly2);
        player.WaitForRest();
        player.UndoForFree();

        // Freeing counts -1 and the undo +1, so the two cancel out.
        Assert.Equal([(6, -1), (6, 1)], reports);
    }

    /// <summary>A skill card that has been uncovered is spent for good, and leaves what it lay on free.</summary>
    [Journey]
    public void A_creature_beneath_a_spent_skill_card_stays_free_through_an_undo(Player player)
    {
        player.StartLevel("8H/Plus3/[Collect2] KC", "7H 2C");
        player.Tap(Card("8H"));
        player.WaitUntil(() => Prop<CollectElement>().HasLeft);
        // 8H returns but Plus3 does not, so nothing covers the creature again. The five seconds
        // give a wrong return time to show.
        player.UndoForFree();
        player.Wait(5);
        Assert.Equal("8H", player.FieldCards[0]);
        Assert.True(Prop<CollectElement>().HasLeft);
    }
}
