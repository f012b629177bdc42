/*
 * Follows the effects that take cards from the pile: the viper and the pirate act on a clock, the
 * eel after a number of draws. The journeys watch CardsToDraw, which leaves out the open top card,
 * so a pile of 7C 2D 3D starts at 2. They pass game time with Wait, then check what an undo gives
 * back and what holds the clocks still.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Effects;

/// <summary>The viper, the pirate and the eel.</summary>
public class RaiderJourneys
{
    [Journey(Offline = true)]
    public void A_viper_keeps_its_time_through_an_undo_and_then_destroys_cards_for_good(Player player)
    {
        player.StartLevel("8H+CountdownTimeBomb 6S KC", "7C 2D 3D 4D 5D");
        var viper = (TimedEffect)CardAt(0).CurEffect!;
        player.Wait(5);
        var left = viper.nCountDownTime;
        player.TapNow(CardAt(0));
        player.Step(5);
        // 6S would fit 7C but not 8H. It stays on the field, so 8H already counts as the top card
        // shortly after its tap.
        player.TapNow(CardAt(1));
        player.WaitForRest();
        Assert.Equal(["6S", "KC"], player.FieldCards);
        player.Wait(3);
        player.UndoForFree();
        // The three seconds the viper spent off the field cost it at most one.
        Assert.InRange(viper.nCountDownTime, left - 1, left);

        player.Draw();
        player.Wait(left + 3);
        Assert.Null(CardAt(0).CurEffect);
        // Four cards were left to draw. The draw takes one and the viper destroys two, and the
        // undo below returns only the drawn one, which makes 2.
        Assert.Equal(1, player.CardsToDraw);
        player.UndoForFree();
        Assert.Equal(2, player.CardsToDraw);
    }

    [Journey(Offline = true)]
    public void A_pirate_shoots_the_bottom_card_but_never_from_under_cover(Player player)
    {
        player.StartLevel("8H/3S+Pirate KC", "7C 2D 4D");
        player.Merge("8H");
        player.Wait(15);
        Assert.Equal(1, player.CardsToDraw);

        // Emptying the pile and filling it again would wake him.
        player.UndoForFree();
        player.Draw();
        // 2D is still there, so the card shot was 4D at the bottom.
        Assert.Equal("2D", player.TopCard);
        player.UndoForFree();
        player.Wait(15);
        Assert.Equal(1, player.CardsToDraw);

        player.Merge("8H");
        player.Draw();
        player.Wait(15);
        player.UndoForFree();
        // The wait with an empty pile has not used up his time, and the next 15 seconds are enough
        // for a shot.
        Assert.InRange(((TimedEffect)CardAt(1).CurEffect!).nCountDownTime, 10, 12);
        player.Wait(15);
        Assert.Equal(0, player.CardsToDraw);
    }

    [Journey(Offline = true)]
    public void An_undo_returns_only_what_the_eels_struck_in_that_move(Player player)
    {
        player.StartLevel("KC+ShurikenBlock KD+ShurikenBlock", "7C 2D 3D 4D 5D 6D 7D 8D 9D 10D 2S 3S 4S");
        Draw(4);
        var before = BoardPicture.Of(player);
        Draw(1);
        // The fifth draw brings both eels out: 8 less the drawn card and one struck by each is 5.
        // The struck cards are 3S and 4S, so 2S is the last that can be drawn.
        Assert.Equal(5, player.CardsToDraw);

        Draw(5);
        Assert.Equal("2S", player.TopCard);
        player.UndoForFree();
        Assert.Equal(1, player.CardsToDraw);
        // Together with the undo above these six take back the second five draws and then the
        // fifth draw, whose undo also returns 3S and 4S.
        for (var move = 0; move < 5; move++)
            player.UndoForFree();
        Assert.Equal(before, BoardPicture.Of(player));

        // One card is left for two eels.
        player.StartLevel("3C+ShurikenBlock 4C+ShurikenBlock KC", "7C 7D 8D 9D 10D 2D 5S");
        Draw(5);
        Assert.Equal(0, player.CardsToDraw);
        player.Merge("3C 4C");
        Assert.Equal(["KC"], player.FieldCards);

        void Draw(int times)
        {
            for (var move = 0; move < times; move++)
                player.Draw();
        }
    }

    [Journey(Offline = true)]
    public void A_struck_card_comes_back_also_when_the_eel_has_been_removed_since(Player player)
    {
        player.StartLevel("KC+ShurikenBlock KD", "7C 2D 3D 4D 5D 6D 7D 8D");
        for (var move = 0; move < 5; move++)
            player.Draw();
        Assert.Equal(1, player.CardsToDraw);

        player.Use("Remover");
        EffectTrials.UndoEverything(player);

        // Five drawn cards and one struck card join the 1 that was left.
        Assert.Equal(7, player.CardsToDraw);
    }

    [Journey(Offline = true)]
    public void Undoing_a_streak_whose_cards_a_pirate_shot_takes_no_bought_card(Player player)
    {
        player.StartLevel("8H KC+Pirate", "7C 2D");
        player.Merge("8H");
        var reward = new ComboReward(new(5, 3.8f, 0), ComboReward.PlainCard, 2)
        {
            ComboRewardType = ComboReward.CardType,
        };
        EventListenerManager.Trigger(EGameEvet.BattleUI_payComboReward, null, reward);
        player.WaitUntil(() => player.CardsToDraw == 3);
        // The reward raises the count from 1 to 3 and the pirate shoots it down to 0, so undoing
        // the streak finds neither of its two cards in the pile.
        player.WaitUntil(() => player.CardsToDraw == 0, seconds: 90);

        PlayerItemManager.ResetItemCount(commonRewardType.addCardItem, 1);
        player.Use("AddCards");
        player.UndoForFree();

        Assert.Equal(5, player.CardsToDraw);
    }

    [Journey(Offline = true)]
    public void The_remover_clears_every_raider_without_harm(Player player)
    {
        player.StartLevel("3C+Pirate 4H+CountdownTimeBomb 5S+ShurikenBlock", "7C 2D 4D");
        player.Wait(1);
        player.Use("Remover");
        // Longer than the 15 seconds in which a pirate shoots a card elsewhere, so a clock still
        // running would show in the count.
        player.Wait(25);
        Assert.All(
            BattleCenter.GetFieldOperationCards(),
            card => Assert.True(card is { CurEffect: null, IsAtRest: true })
        );
        Assert.Equal(2, player.CardsToDraw);
    }

    [Journey(Offline = true)]
    public void The_clock_waits_for_the_guide(Player player)
    {
        player.LeaveGuides(EGuideID.GuidePirate);
        player.StartLevel("3C+Pirate", "7C 2D");
        player.WaitForGuide(EGuideID.GuidePirate);
        player.Wait(15);
        Assert.Equal(1, player.CardsToDraw);

        player.FollowGuide();
        player.Wait(15);
        Assert.Equal(0, player.CardsToDraw);
    }

    [Journey(Offline = true)]
    [Case(false)]
    [Case(true)]
    public void Raiders_wait_while_a_window_covers_the_table(Player player, bool isShop)
    {
        player.StartLevel("3C+Pirate 4H+CountdownTimeBomb KC", "7C 2D 4D 5D 6D");
        if (isShop)
            OpenPanelMangr.OpenShopPanel();
        else
            OpenPanelMangr.OpenExitLevelPanel();
        player.Wait(60);
        Assert.Equal(4, player.CardsToDraw);

        // What was bought shows once the shop has closed.
        if (isShop)
            OpenPanelMangr.OpenUIGeneralAward([new(commonRewardType.coin, 100)]);
        UIManager.Instance.RemvoeCurTopRootUI();
        if (isShop)
        {
            player.Wait(60);
            Assert.Equal(4, player.CardsToDraw);
            player.ClaimReward();
        }
        player.Wait(15);
        Assert.Equal(3, player.CardsToDraw);
    }

    /// <summary>
    /// Places count from 0 in sketch order, covered cards included: in 8H/3S+Pirate KC place 1 is
    /// 3S.
    /// </summary>
    private static CardTemplate CardAt(int place) => BattleCenter.FieldOperation.GetCardByIndex(101 + place)!;
}
