/*
 * Spins the ticket wheel that feeds a league, and checks tickets, coins and points together after
 * each run. Most journeys start from OpenRankWheel with a chosen stock of tickets; a count of ten
 * earlier spins takes the player past the scripted opening, so that a rigged sector is really hit.
 * Points are kept in the activity's record and show up in the league table, whose rank is paid out
 * when the run is closed. IsMove on the wheel's system marks the end of a spin.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.RankWheel;

namespace Veltrane.Tests.Journeys.Activities;

public class RankWheelJourneys
{
    /// <summary>
    /// The index of a sector on the wheel, not a number of points.
    /// </summary>
    private const int TwentyPoints = 1;

    /// <summary>
    /// Looked up anew at each read, so it follows the wheel that is open now.
    /// </summary>
    private static Node SpinButton => Player.Wheel.Node.Child("ButtonSpin");

    [Journey]
    public void The_first_spins_are_scripted_and_bring_the_player_into_a_league(Player player)
    {
        var wheel = player.OpenRankWheel(tickets: 60);
        Player.RigWheel(TurntableRankActivitySystem.Sectors, TwentyPoints);
        var coins = player.Coins;

        // The wheel is rigged to sector 1, but none of the three spins lands there: on a fresh run
        // the script wins over the odds.
        int[] sectors = [.. Enumerable.Range(0, 3).Select(_ => player.SpinRankWheel(wheel))];

        Assert.Equal([0, 4, 3], sectors);
        Assert.Equal((coins + 300, 20, 180), (player.Coins, wheel.Tokens, wheel.Record!.activityIntegral));
        player.Tap("HowToPlayClose");
        player.WaitUntil(() => World.Find<LeagueStrip>()!.isMatch);
        // The league row must carry the same 180 points as the record, once the strip has been
        // matched with a league.
        Assert.Equal(180, wheel.League.Board.OwnRow()!.num);
    }

    [Journey]
    public void Holding_spins_until_the_tickets_run_out_and_a_dry_run_ends_on_an_item(Player player)
    {
        var wheel = player.OpenRankWheel(tickets: 130, spinsMade: 10);
        Player.RigWheel(TurntableRankActivitySystem.Sectors, TwentyPoints);

        player.Hold(SpinButton, 3.1f);
        // The hold is over after 3.1 seconds, yet the button stays blocked because the wheel keeps
        // spinning by itself until the tickets no longer suffice.
        Assert.False(player.CanTap(SpinButton));
        player.WaitFor<BaseActivityPanel>(seconds: 120);

        // Five spins of 20 points and one of 50 make 150; the 120 tickets gone fit six spins at 20
        // each, and the 10 left are too few for a seventh.
        Assert.Equal((10, 5 * 20 + 50), (wheel.Tokens, wheel.Record!.activityIntegral));
        Assert.Equal(0, PlayerDataEntity.Current.RankTurntableturnCountRealTime);
        Assert.False(SpinButton.Require<SpinBtnLogic>().keepRotate);
    }

    [Journey]
    public void A_bet_follows_the_spin_cost_and_cannot_change_under_a_spin(Player player)
    {
        var wheel = player.OpenRankWheel(tickets: 45, spinsMade: 10);
        // The bet starts at 1 and wraps round. It stops at 2 here, while the cheaper spin set next
        // lets the same 45 tickets reach 3.
        Assert.Equal([2, 1], [PressBet(), PressBet()]);
        wheel.Param.SpinCost = 5;
        Assert.Equal([2, 3, 1, 2], [PressBet(), PressBet(), PressBet(), PressBet()]);
        wheel.Record!.CoinRewardBet1 = 12_345;
        Player.RigWheel(TurntableRankActivitySystem.Sectors, 0);
        var coins = player.Coins;

        // The second spin starts while the first is still closing, and a press that is not long enough is a tap.
        player.SpinRankWheel(wheel);
        player.Hold(SpinButton, 0.2f);
        player.Wait(3);
        Assert.False(player.CanTap("DoubleBtn") || player.CanTap("Close"));
        player.WaitUntil(() => !wheel.IsMove);
        player.Wait(3);

        // Two spins at a cost of 5 and a bet of 2 use 20 of the 45 tickets. The coins come to 740
        // a spin, with no trace of the 12,345 set for bet 1.
        Assert.Equal((coins + 2 * 740, 25, 200), (player.Coins, wheel.Tokens, wheel.Record.activityIntegral));
        Assert.True(player.IsActive<TurnableRankActivityPanel>());

        int PressBet()
        {
            player.Tap("DoubleBtn");
            player.Wait(1.5f);
            return wheel.DoubleNum;
        }
    }

    [Journey]
    public void A_press_after_the_end_pays_the_rank_and_closes_the_run(Player player)
    {
        var wheel = player.OpenRankWheel(tickets: 30, spinsMade: 10);
        wheel.League.AddPoints(500_000);
        player.PassTime(wheel.GetCountDownTime());
        // The button must stay alive after the countdown, since pressing it is what starts the
        // settlement.
        Assert.True(player.CanTap("ButtonSpin"));
        var coins = player.Coins;

        player.Tap("ButtonSpin");
        player.WaitForGuide(EGuideID.TurntableEndRank);
        player.FollowGuide();
        player.TapEach("bgContinueButton", "ClaimBtn");
        player.WaitFor<LeaguePromotionTipsPanel>();
        player.Tap("Backdrop");

        player.WaitUntilGone<TurnableRankActivityPanel>();
        Assert.Equal((EActivityState.EActivityEnd, 0), (wheel.State, wheel.Tokens));
        // Besides 10,000 coins for the rank, the 30 unused tickets are turned into 10 coins each,
        // which is why no tokens remain.
        Assert.Equal(coins + 10_000 + 30 * 10, player.Coins);
        Assert.Equal([1], PlayerDataEntity.Current.TurnablehistoricalRanking.Values);
        Assert.Equal(2, PlayerDataEntity.Current.LeagueRanking);
    }

    [Journey]
    public void Its_reminder_leads_into_the_wheel(Player player)
    {
        var wheel = player.StartActivity<TurntableRankActivitySystem>(EGameActivityId.TurntableRank);
        var queue = WindowsTaskManager.Instance;
        // The reminder is queued by hand, so the journey does not depend on when the game would
        // show it.
        queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.TurntableActivityOpenRemind, wheel));
        queue.OpenNextWindow();

        player.TapEach("ACTIVITY_GO", "REWARD_CLAIM");

        player.WaitUntil(() => wheel.Tokens == 60);
        Assert.True(player.IsActive<TurnableRankActivityPanel>());
    }
}
