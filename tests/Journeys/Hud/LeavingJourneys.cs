/*
 * Covers the ways out of a running level: the gear menu, the end button, closing the window, and
 * panels that end the level or offer more cards. Most tests start a small level, open the question
 * or panel, answer it, and then check whether the level or the program ended. Several also check
 * that no panel is left on the UI stack, because a leftover one would lie over the next screen.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Hud;

public class LeavingJourneys
{
    [Journey]
    public void Giving_up_asks_first_whether_from_the_gear_or_from_the_end_button(Player player)
    {
        player.StartLevel("8H KS", "7C 3D");
        PlayerItemManager.ResetItemCount(commonRewardType.coin, ConstConfig.mData.end_game_control_coins);
        player.Tap("Gear");
        player.Tap("Leave");
        player.Tap("Play on");
        player.WaitUntilGone<pkUIExitLevelPanel>();

        player.Draw();
        player.Tap("End");
        player.Tap("EXIT_LEVEL_LEAVE");

        player.WaitForLevelEnd();
        Assert.False(player.CanTap("End") || player.CanTap("AddCards"));
        Assert.Equal(0, BattleStarScore.CurStarScore);
    }

    [Journey]
    [Case("Play on", false)]
    [Case("EXIT_LEVEL_LEAVE", true)]
    [Case(null, true)]
    public void Closing_the_window_in_a_level_asks_first_and_quits_at_once_the_second_time(
        Player player,
        string? answer,
        bool quits
    )
    {
        player.StartLevel("8H KS", "7C 3D");
        player.Host.RequestClose();
        player.WaitFor<pkUIExitLevelPanel>();
        Assert.False(player.Host.QuitRequested);

        // A null answer stands for a second close request while the question is still open.
        if (answer == null)
            player.Host.RequestClose();
        else
            player.Tap(answer);

        // TryWaitUntil gives up after two seconds, so the "Play on" case passes only if no quit
        // was requested in all that time.
        Assert.Equal(quits, player.TryWaitUntil(() => player.Host.QuitRequested, seconds: 2));
    }

    [Journey]
    public void Closing_the_window_asks_before_a_guide_too_which_then_goes_on(Player player)
    {
        // The guide is made available before the level is entered, because the test waits for it
        // to appear there, is interrupted by the question, and then expects the same guide again.
        player.LeaveGuides(EGuideID.GuideRope);
        player.EnterLevel("show_ropes", level: 50);
        player.WaitForGuide(EGuideID.GuideRope);

        player.Host.RequestClose();
        player.WaitFor<pkUIExitLevelPanel>();
        Assert.False(player.Host.QuitRequested);
        player.Tap("Play on");

        player.WaitForGuide(EGuideID.GuideRope);
        player.FollowGuide();
    }

    [Journey]
    [Case("Leave")]
    [Case("Settings")]
    public void A_question_asked_while_the_last_card_flies_goes_with_the_win(Player player, string button)
    {
        player.StartLevel("8H", "7C 3D");
        // The menu is opened before the card is tapped, so that its button can be hit within the
        // short flight.
        player.Tap("Gear");
        player.Wait(1);

        player.TapNow(Card("8H").Find()!);
        // Two steps keep the winning card in the air. The later check of CurBattling proves that
        // the question came up before the level ended.
        player.Step(2);
        player.Tap(button);
        player.WaitUntil(() => UIManager.Instance.CurTopUICount > 0);
        Assert.True(BattleCenter.CurBattling);

        player.WaitForResult();
        Assert.Equal(0, UIManager.Instance.CurTopUICount);
    }

    [Journey]
    [Case(nameof(UIStandOffPanel))]
    [Case(nameof(UIStepBombOverPanel))]
    public void A_dead_end_panel_ends_the_level_each_time_it_opens_with_any_question_beneath(
        Player player,
        string panel
    )
    {
        // The second round shows that a panel which has already ended one level does so again when
        // reopened.
        for (var time = 0; time < 2; time++)
        {
            player.StartLevel("8H KS", "7C 3D");
            // The exit question is opened first, so the dead-end panel lies on top and has to
            // clear both.
            OpenPanelMangr.OpenExitLevelPanel();
            player.WaitFor<pkUIExitLevelPanel>();
            OpenPanelMangr.OpenUIWindow(panel, "T-UNLOCK", "UNLOCK");
            player.Tap("EndButton");
            player.WaitForLevelEnd();
            Assert.Equal(0, UIManager.Instance.CurTopUICount);
        }
    }

    [Journey]
    public void The_offer_of_cards_shrinks_after_the_first_advert_of_the_day_and_declining_it_goes_on(Player player)
    {
        player.StartLevel("8H KS", "7C 3D");
        var declined = 0;
        foreach (var (cards, button) in ((int, string)[])[(5, "Close"), (3, "No, thanks")])
        {
            OpenPanelMangr.OpenUIWindow(nameof(pkUIDetainPanel), (Action)(() => declined++));
            Assert.Equal(cards, player.WaitFor<pkUIDetainPanel>().AddCardCount);
            player.Tap(button);
            player.WaitUntilGone<pkUIDetainPanel>();
            // The advert counted after the first round is what lowers the offer from five cards to
            // three in the second.
            AdDataEntity.Current.AddViewNum(GameAdType.endgame_ad, 1);
        }
        // Two rounds leave the counter at 1, so just one of the two buttons runs the callback.
        Assert.Equal(1, declined);
    }
}
