namespace Veltrane.Game.Activities.RankWheel;

// One spin, from the press to whatever follows it. All that it pays was booked at the press.
public sealed partial class TurnableRankActivityPanel
{
    private const float PayAfter = 0.6f;
    private const float Beat = 0.3f;
    private const float SecondsAfterPoints = 1;
    private const float SecondsAfterClimb = 5;

    // The spins of a run after which the player is shown something.
    private const int SpinThatShowsBet = 2;
    private const int SpinThatShowsRules = 3;
    private const int SpinThatShowsOffer = 5;

    private bool IsBetToExplain =>
        !NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.TurntableDouble)
        && BetBanner.NextBet(Activity.DoubleNum, Activity.Tokens, Activity.Param.SpinCost) > Activity.DoubleNum;

    private void Spin()
    {
        if (Activity.CheckOpen())
        {
            wheel.OnStartClick();
            return;
        }
        _spinBtn.Reset();
        strip.OverLogic();
    }

    private void RTurnOver(RankSpin spin) => StartRoutine(Play(spin));

    private IEnumerable<Wait> Play(RankSpin spin)
    {
        wheel.Emphasise(spin.Sector);
        yield return Wait.Seconds(PayAfter);
        if (spin.Prize is { } prize)
            yield return Wait.For(FlyPrize(prize));
        yield return Wait.Seconds(Beat);

        var pause = 0f;
        if (spin.Points > 0)
        {
            strip.ShowPoints(wheel.PrizePosition, climbed => pause = climbed ? SecondsAfterClimb : SecondsAfterPoints);
            // The strip shows the saved points as the chip lands, so the next spin must not have added its own by then.
            yield return Wait.Until(() => pause > 0);
        }
        Activity.IsMove = false;
        SetBet(BetBanner.CoveredBet(Activity.DoubleNum, Activity.Tokens, Activity.Param.SpinCost));
        Report(ETGAEvent.spinleaderboard_start, strip.Ranking);
        yield return Wait.Seconds(pause);
        yield return Wait.For(RunOverLogic(spin));
    }

    private IEnumerable<Wait> FlyPrize(OwedRewards prize)
    {
        var item = prize.Items[0];
        var goal =
            Leaderboards.IsCoins(item) ? coins
            : item.Id == Activity.TokenId ? tickets
            : bag;
        bag.Active = goal == bag;
        yield return Wait.Callback(done => flights.Fly(item, wheel.PrizePosition, goal, done));
        bag.Active = false;
        prize.Settle();
        TGATrackManager.ItemChangeDot(item.Id, item.Num, Item_position.turntable);
        if (Leaderboards.IsCoins(item))
            TGATrackManager.AddCoinEvent("spinleaderboard", item.Num);
    }

    /// <summary>The lessons of a run's first spins, or the next automatic spin. A spin that has begun meanwhile takes over.</summary>
    private IEnumerable<Wait> RunOverLogic(RankSpin spin)
    {
        if (!ReferenceEquals(Activity.Spin, spin))
            yield break;
        if (Activity.CheckOpen() && !IsUnderWindow && !howToPlay.Active)
        {
            if (!Activity.League.HasEntered)
                Guide(EGuideID.TurntableFristGetIntegral, () => strip.OwnRow.Node);
            yield return Wait.Until(() => !NoviceGuideManager.Instance.IsRun && !GuideFsm.IsRun);
            switch (Player.TurntableActivityPlayCountTemp)
            {
                case SpinThatShowsRules:
                    OpenHowToPlay();
                    break;
                case SpinThatShowsOffer:
                    OpenNeiGou();
                    break;
                // Also later than its turn, which the next spin or another page may have taken.
                case >= SpinThatShowsBet when IsBetToExplain:
                    Guide(EGuideID.TurntableDouble, () => doubleBtn.Node);
                    break;
            }
        }
        yield return Wait.Seconds(Beat);
        if (_spinBtn.keepRotate && !Activity.IsMove)
            Spin();
    }
}
