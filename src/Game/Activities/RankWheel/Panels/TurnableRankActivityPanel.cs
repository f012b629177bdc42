/*
 * Opens and closes the rank wheel's panel and handles its buttons between spins. Show prepares the
 * parts and subscribes to the activity's events, OpenPanelOver then starts the strip and arms the
 * spin button, and Release undoes the subscriptions when the panel is disabled. A finished spin
 * comes back through RTurnOver. The bet lives in Activity.DoubleNum, and Activity.IsMove marks a
 * spin under way, during which the other controls do nothing.
 */
namespace Veltrane.Game.Activities.RankWheel;

/// <summary>
/// The rank wheel beside its league. After the activity's id it is opened with two flags: run the ending, and fetch the
/// league's list.
/// </summary>
public sealed partial class TurnableRankActivityPanel : ActivityPanel<TurntableRankActivitySystem>
{
    private const float ShortTipSeconds = 2;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    private bool IsLocked => Activity.IsMove || strip.isGetReward;

    public override void OpenPanelOver()
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.league_show, new() { ["league_show_level"] = Player.LeagueRanking });
        strip.Start();
        // The spin action is set only in the callback, so a press does not start a spin through it
        // before then. When the activity is over, presses reach Spin through PressedWhenOver
        // instead.
        if (!strip.isGetReward && Activity.CheckOpen())
            Activity.ActivityDailyReward(tickets, Activity.TokenId, PointAtButton, Item_position.turntable);

        void PointAtButton()
        {
            _spinBtn.clickAction = Spin;
            Guide(EGuideID.TurntableFirstEnterActivity, () => _spinBtn.Node);
        }
    }

    protected override void Show(object?[] param)
    {
        // Each opening starts at the single bet; this must come before ShowBet, which displays it.
        Activity.DoubleNum = 1;
        wheel.Init(Activity);
        _spinBtn.Init(Activity);
        howToPlay.Active = noTicketsTip.Active = bag.Active = false;
        medal.Show(LeaguePromotionPanel.MedalOf(Player.LeagueRanking));
        ShowBet();
        // The opening is found by its type, wherever it stands among the parameters, and is null
        // if there is none.
        strip.Open(
            Activity.League,
            close: () => CloseUIWindow(isAnimator: false),
            param.OfType<LeagueOpening>().FirstOrDefault()
        );

        Activity.RTurnOver += RTurnOver;
        Activity.RListArrived += strip.ReLoadRank;
        // Pairs the two subscriptions above with their removal; otherwise the activity would go on
        // calling a closed panel.
        AtNextDisable(Release);

        Report(ETGAEvent.spinleaderboard_show, Activity.Record!.LastRanking);
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.Actvity_played);
        GameDotting.SetAfDotting(EAfDottingType.Actvity_played);
        TGATrackManager.TGATrackEvent(ETGAEvent.Actvity_played);
    }

    /// <summary>The ending waits for the next press of the spin button.</summary>
    protected override void OnTimeUp() { }

    protected override void OnUpdate()
    {
        doubleBtn.Tone = Activity is { IsMove: true } || banner.TipShow ? Tone.Grey : Tone.Purple;
        (holdHint.Active, autoHint.Active) = (!_spinBtn.keepRotate, _spinBtn.keepRotate);
    }

    private void Release()
    {
        Activity.RTurnOver -= RTurnOver;
        Activity.RListArrived -= strip.ReLoadRank;
        // Settles a prize whose flight was cut short by closing. Spin stays set after FlyPrize, so
        // Settle can run twice for one prize.
        Activity.Spin?.Prize?.Settle();
    }

    private void Doublelick()
    {
        if (IsLocked || banner.TipShow)
            return;
        // Without a next bet the tip appears and the bet falls back to 1: from 5 it drops to 1
        // with the banner, while at 1 only the tip is shown.
        if (BetBanner.NextBet(Activity.DoubleNum, Activity.Tokens, Activity.Param.SpinCost) is not { } bet)
        {
            noTicketsTip.Active = true;
            noTicketsTip.Require<GameObjectAutoHide>().SetDelay(ShortTipSeconds);
            bet = 1;
        }
        if (bet == Activity.DoubleNum)
            return;
        banner.ShowBet(bet);
        SetBet(bet);
    }

    private void SetBet(int bet)
    {
        // Stored first, because ShowBet reads it back from the activity.
        Activity.DoubleNum = bet;
        ShowBet();
        wheel.SetDoubleItem();
    }

    private void ShowBet()
    {
        cost.Text = Kit.Grouped(Activity.Cost);
        doubleText.SetKey("DICEMAP_BET", Activity.DoubleNum);
    }

    private void Closelick()
    {
        // Tests only IsMove, so unlike the other buttons it still works while strip.isGetReward is
        // set.
        if (!Activity.IsMove)
            CloseUIWindow(isAnimator: false);
    }

    private void OpenHowToPlay() => Interrupt(() => howToPlay.Active = true);

    private void OpenNeiGou() => Interrupt(Activity.ShowOffer);

    private void OpenLeaguePromotionPanel() =>
        Interrupt(() => OpenPanelMangr.OpenUIWindow(nameof(LeaguePromotionPanel)));

    /// <summary>Opens a page between two spins, which ends the automatic ones.</summary>
    private void Interrupt(Action open)
    {
        if (IsLocked)
            return;
        // RunOverLogic starts the next spin while keepRotate is set, which would turn the wheel
        // beneath the opened page.
        _spinBtn.Reset();
        open();
    }

    /// <summary>
    /// Does nothing when the manager returns no guide. The target is passed as a function and
    /// looked up when a step starts, so it can be a node that did not exist earlier.
    /// </summary>
    private void Guide(EGuideID id, Func<Node?> target)
    {
        if (!IsLive || IsLocked || NoviceGuideManager.Instance.OpenNoviceGuideView(id) is not { } guide)
            return;
        _spinBtn.Reset();
        guide.OnBeforeStepStart(_ => new() { GaoLiangGameObject = target() });
    }

    private void Report(ETGAEvent type, int rank) =>
        TGATrackManager.TGATrackEvent(
            type,
            new()
            {
                ["spinticket_num"] = Activity.Tokens,
                ["spinleaderboard_start_times"] = Player.TurntableActivityPlayCountTemp,
                ["spinleaderboard_rank"] = rank,
            }
        );
}
