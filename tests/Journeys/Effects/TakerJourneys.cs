/*
 * Exercises the effects that answer a hit by taking cards or by changing the field: seaweed and
 * its monster, step bomb, black hole, ice, slug and snowman. Many journeys build a small field,
 * play moves and compare the strings of Field() before and after an undo. With seaweed and ice,
 * the first fitting hit leaves the card on the field with its effect spent, and a later hit takes
 * the card itself. Helpers at the end read the counters, change the effect table and apply the
 * remover.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Effects;

public class TakerJourneys
{
    private const int Remover = 1040;

    [Journey]
    public void Seaweed_eats_the_top_card_and_an_undo_returns_the_turned_card_first(Player player)
    {
        player.StartLevel("8H+Seaweed KS+Seaweed 6C", "7C 9D 2S");
        // KS does not fit 7C, so its seaweed eats nothing.
        player.Merge("KS");
        Assert.Equal("7C", player.TopCard);

        player.Merge("8H");
        Assert.Equal(["8H spent Seaweed", "KS Seaweed", "6C"], Field());
        // 7C was the only open card, so eating it turns 9D over. 8H itself stays until the next
        // hit.
        Assert.Equal(("9D", 1), (player.TopCard, BattleFieldRecycle.Cards.Count));
        player.Merge("8H");
        player.UndoForFree();
        Assert.Equal("8H spent Seaweed", Field()[0]);

        var eaten = (PokerTemplate)Assert.Single(BattleFieldUndo.SceneElements);
        BattleCenter.UndoStep();
        // Partway through the undo 9D is back in the pile while the eaten 7C is still hidden.
        player.Wait(0.45f);
        Assert.Equal((2, false), (player.CardsToDraw, eaten.IsDisplay));
        player.WaitForRest();
        Assert.Equal(("7C", "8H Seaweed"), (player.TopCard, Field()[0]));
    }

    [Journey]
    public void Undoing_a_meal_that_turned_a_card_leaves_the_streak_history_alone(Player player)
    {
        player.StartLevel("8H 9S+Seaweed 8D+Seaweed KC", "7C 2D 3D");
        // 9S eats 8H and leaves 7C on top. The seaweed on 8D then eats 7C, the last open card,
        // which turns 2D over.
        player.Merge("8H 9S");
        var before = BoardPicture.Of(player);

        player.Merge("8D");
        Assert.Equal("2D", player.TopCard);
        player.UndoForFree();

        Assert.Equal(before, BoardPicture.Of(player));
    }

    [Journey]
    public void The_monster_takes_the_open_live_seaweed_with_it_until_an_undo(Player player)
    {
        player.StartLevel("8H+SeaweedMoster 6S+Seaweed KD+Seaweed/2C+Seaweed", "7C 7D");
        player.Merge("6S 8H");
        // The 6S seaweed was spent before and the one on 2C lies covered, so the monster takes
        // only the one on KD. Eating 7D with an empty pile leaves no top card.
        Assert.Equal(["8H spent SeaweedMoster", "6S spent Seaweed", "KD", "# Seaweed"], Field());
        Assert.Null(player.TopCard);

        player.UndoForFree();

        Assert.Equal(["8H SeaweedMoster", "6S spent Seaweed", "KD Seaweed", "# Seaweed"], Field());
        Assert.Equal("7D", player.TopCard);
    }

    [Journey]
    public void A_step_bomb_that_runs_out_ends_the_level(Player player)
    {
        // Three steps: two draws leave 1, the undo gives one back and the next draw leaves 1
        // again.
        player.StartLevel("KH+StepsBomb 3S", "7C 8D 9D 10D 2C", _ => SetParameter(AdditionalEffectID.StepsBomb, 1, 3));
        player.Draw();
        player.Draw();
        player.UndoForFree();
        Assert.Equal("2", NumberOn(player, "KH"));
        player.Draw();

        player.TapNow(BattleCenter.CurDealCard!);
        player.Wait(1);
        // The bomb has run out, so this tap must draw nothing and 2C stays in the pile. The panel
        // then opens between 1.9 and 2.3 seconds after the last draw.
        player.TapNow(BattleCenter.CurDealCard!);
        player.Wait(0.9f);
        Assert.Equal((1, false), (player.CardsToDraw, player.IsActive<UIStepBombOverPanel>()));
        player.WaitFor<UIStepBombOverPanel>(seconds: 0.4f);
        player.Tap("EndButton");
        player.WaitForLevelEnd();

        Assert.Equal($"{(int)EEnd_type.stepBombExit}", BattleCenter.StageEnd.end_type);
    }

    [Journey]
    public void A_step_bomb_stands_on_its_card_when_play_opens_and_after_an_undo(Player player)
    {
        player.StartLevel("8H+StepsBomb 3S", "7C 2D");
        player.Merge("8H");
        player.UndoForFree();
        player.Wait(0.5f);
        Assert.Equal(1, SizeOfBomb());
        player.Merge("8H");

        player.StartLevel("8H+StepsBomb 3S", "7C 2D");
        // Read without a wait, so the bomb must have its full size as soon as StartLevel returns.
        Assert.Equal(1, SizeOfBomb());

        static float SizeOfBomb() => Card("8H").Find()!.Node.FindDeep("Orgin")!.LocalScale.X;
    }

    [Journey]
    public void A_move_that_sends_the_tortoise_home_wins_though_it_is_a_step_bombs_last(Player player)
    {
        player.StartLevel(
            "8H@-3,-1.2 9S@3,2.2 KC+StepsBomb@4,-1 [GoHome:PathStep]@0,0,9",
            "7H 2C",
            _ => SetParameter(AdditionalEffectID.StepsBomb, 1, 2)
        );
        player.Merge("8H");
        player.TapNow(Card("9S").Find()!);

        // 9S uses the second and last step and also sends the tortoise home. Waiting for whichever
        // ending comes first lets the assertion tell a win from the bomb's panel, with KC still
        // unplayed.
        player.WaitUntil(() => !BattleCenter.CurBattling || player.IsActive<UIStepBombOverPanel>());
        Assert.True(GameDataCenter.IsSuccess);
    }

    [Journey]
    [Case("8H+StepsBomb")]
    [Case("?+BlackHoleCard")]
    public void An_effect_that_leaves_with_the_last_card_wins_the_level(Player player, string field)
    {
        player.StartLevel(field, "7C 2D");
        player.Tap(Assert.Single(BattleCenter.GetFieldOperationCards()));
        player.WaitForLevelEnd();

        Assert.True(GameDataCenter.IsSuccess);
        Assert.Empty(BattleFieldUndo.SceneElements);
    }

    [Journey]
    public void What_a_black_hole_uncovers_belongs_to_its_own_move(Player player)
    {
        player.StartLevel("?+BlackHoleCard/9S 8H", "7C 2D");
        player.Merge("8H");
        BaseBattleUndo? newestMove = null;
        // 9S reports that its cover has gone, and at that moment the black hole's record must
        // already be the newest on the stack. Otherwise the uncovering would belong to the move
        // that took 8H.
        BattleCenter.FieldOperation.GetCardByIndex(102)!.RRemoveChild += _ =>
            newestMove = BattleUndoManager.Instance.Peek();

        player.Merge("BlackHoleCard");

        Assert.IsType<BlackHoleCardUndo>(newestMove);
        Assert.Equal(("7C", "9S"), (player.TopCard, Assert.Single(player.FieldCards)));
    }

    [Journey]
    public void Ice_goes_by_suit_and_the_thawed_card_by_rank(Player player)
    {
        player.StartLevel("8H+FrozenCard KS", "7C 2H");
        player.Merge("8H");
        // 8H fits 7C by rank but not by suit, so the ice holds. 2H then breaks it and is taken,
        // which brings 7C back on top.
        Assert.Equal(("8H FrozenCard", "7C"), (Field()[0], player.TopCard));

        player.Draw();
        player.Merge("8H");
        Assert.Equal(("8H spent FrozenCard", "7C"), (Field()[0], player.TopCard));
        player.Merge("8H");
        Assert.Equal("8H", player.TopCard);
    }

    [Journey]
    [Case("8H+FrozenCard 10S KC")]
    [Case("8H+Seaweed 10S KC")]
    public void Play_goes_on_while_the_taken_card_flies(Player player, string field)
    {
        player.StartLevel(field, "9S 7H 2C 9D");
        player.Draw();
        var start = BoardPicture.Of(player);
        var taker = Card("8H").Find()!;

        // The hit takes 7H and bares 9S. The same card, 10S and a fresh draw must each be playable
        // ten steps later, and two undos take back that move and the hit.
        foreach (var next in (CardTemplate[])[taker, Card("10S").Find()!, BattleCenter.CurDealCard!])
        {
            HitTheTaker();
            player.TapNow(next);
            player.WaitForRest();
            Assert.Equal(next, BattleFieldRecycle.CurCard);
            player.UndoForFree();
            player.UndoForFree();
            Assert.Equal(start, BoardPicture.Of(player));
        }

        HitTheTaker();
        BattleCenter.UndoStep();
        player.WaitForRest();
        Assert.Equal(start, BoardPicture.Of(player));

        void HitTheTaker()
        {
            player.TapNow(taker);
            player.Step(10);
        }
    }

    [Journey]
    public void The_slug_hops_after_each_hit_and_stays_away_once_it_is_cleared(Player player)
    {
        // With a pile of sevens both 8H and 6D fit whichever card is on top.
        player.StartLevel("bigKS 8H+Slug 6D", "7C 7D 7H 7S");
        player.Merge("8H");
        Assert.Equal(["bigKS", "8H", "6D Slug"], Field());
        player.Merge("6D 8H");
        // The slug went from 8H to 6D and back, and the third hit spent it where it sat.
        Assert.Equal(["bigKS", "8H spent Slug", "6D"], Field());
        player.UndoForFree();
        player.UndoForFree();
        Assert.Equal(["bigKS", "8H", "6D Slug"], Field());

        UseRemover(player);
        // This undoes the first hit, which would carry the slug back to 8H had the remover not
        // cleared it.
        player.UndoForFree();

        Assert.Equal(["bigKS", "8H", "6D"], Field());
        Assert.Equal("7C", player.TopCard);
    }

    [Journey]
    public void The_snowman_freezes_on_his_count_and_an_undo_takes_back_only_that_ice(Player player)
    {
        player.StartLevel("KS+Snowman 8H+Seaweed", "7C 2D 3D 4D QD");
        player.Merge("8H");
        player.Draw();
        player.Draw();
        // The count starts at 4, and the hit on 8H and two draws bring it to 1. The next draw
        // freezes 8H and starts the count at 4 again.
        Assert.Equal(("1", "8H spent Seaweed"), (NumberOn(player, "KS"), Field()[1]));
        player.Draw();
        Assert.Equal(("4", "8H FrozenCard"), (NumberOn(player, "KS"), Field()[1]));
        player.Merge("KS");
        player.UndoForFree();
        player.UndoForFree();
        Assert.Equal(("1", "8H spent Seaweed"), (NumberOn(player, "KS"), Field()[1]));

        player.Draw();
        var ice = (VisibleEffect)Card("8H").Find()!.CurEffect!;
        // The ice is gone before its move is undone, so the undo has to bring back the spent
        // seaweed without an ice effect to remove.
        ice.ChangeState(EffectState.BuffClear);
        player.WaitUntil(() => !ice.IsAlive());
        player.UndoForFree();

        Assert.Equal(["KS Snowman", "8H spent Seaweed"], Field());
    }

    [Journey]
    public void A_clearing_item_removes_each_effect_as_it_comes_to_lie_open(Player player)
    {
        player.StartLevel(
            "8H+Seaweed/2H+FrozenCard 3S+SeaweedMoster 4S+StepsBomb 5S+FrozenCard 6S+Slug KS+Snowman ?+BlackHoleCard",
            "7C 2D"
        );
        UseRemover(player);
        // 2H lies covered and keeps its ice until 8H leaves. The wait below gives the clearing
        // time, and the undo then covers 2H again without the ice.
        Assert.Equal(["8H", "# FrozenCard", "3S", "4S", "5S", "6S", "KS", "BlackHoleCard BlackHoleCard"], Field());

        player.Merge("8H");
        player.Wait(2.5f);
        player.UndoForFree();

        Assert.Equal(["8H", "#"], Field()[..2]);
        Assert.Empty(player.LoggedErrors);
    }

    [Journey]
    public void Each_effect_is_explained_before_it_starts_and_the_slug_again_after_its_first_hop(Player player)
    {
        var effects = "Seaweed SeaweedMoster StepsBomb FrozenCard BlackHoleCard Snowman Slug"
            .Split(' ')
            .Select(Enum.Parse<AdditionalEffectID>)
            .ToList();
        player.LoadSave();
        player.LeaveGuides([.. effects.Select(GuideOf), EGuideID.BiTiChongFirstHit]);

        foreach (var kind in effects)
        {
            player.EnterLevel(Player.SketchLevel, () => LevelSketch.Build($"8H+{kind} KS", "7C 2D"));
            player.WaitForGuide(GuideOf(kind));
            var effect = (VisibleEffect)BattleCenter.FieldOperation.GetCardByIndex(101)!.CurEffect!;
            Assert.Equal(EffectState.Non, effect.State);
            player.FollowGuide();
            Assert.Equal(EffectState.Idle, effect.State);
        }

        // Slug comes last in the list, so the level on the table is the slug's.
        player.TapNow(Card("8H").Find()!);
        player.WaitForGuide(EGuideID.BiTiChongFirstHit);

        static EGuideID GuideOf(AdditionalEffectID kind) => (EGuideID)AdditionalEffectC.GetDataByID(kind)!.guidId;
    }

    /// <summary>
    /// Describes the field in index order as name, spent mark and effect kind, for example 8H spent
    /// Seaweed. Covered cards read as #, and trimming leaves a card without an effect as its name
    /// alone.
    /// </summary>
    private static string[] Field() =>
        [
            .. from card in BattleCenter.GetFieldOperationCards()
            orderby card.StageCardDataBase!.CardIndexID
            select $"{LevelSketch.NameOf(card)}{(card.CurEffect?.IsTrigger == true ? " spent" : "")} {card.CurEffect?.Kind}".TrimEnd(),
        ];

    private static string NumberOn(Player player, string card)
    {
        player.Wait(0.5f);
        return Card(card).Find()!.Node.FindDeep(EffectArt.CounterName)!.Require<WorldText>().Text;
    }

    private static void SetParameter(AdditionalEffectID effect, int index, int value) =>
        AdditionalEffectC.GetDataByID(effect)!.specialParameterList[index] = $"{value}";

    private static void UseRemover(Player player)
    {
        SkillManager.OperationAddBuff(Remover);
        player.Wait(3);
        player.WaitForRest();
    }
}
