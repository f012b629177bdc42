using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities;

/// <summary>
/// The screen of a game that is paid for with tokens, counts down, runs by the clock and scores on a leaderboard. The game
/// waits while its help page or any window over it is open. Its shows are routines, so they end with the panel.
/// </summary>
public abstract class TimedGamePanel<TSystem> : ActivityPanel<TSystem>
    where TSystem : BaseGameActivitySystem
{
    private const float SecondsToFinalBoard = 1;
    private const float GuideDelay = 0.7f;

    protected RankButton rankButton = null!;
    protected StartCountdown countdown = null!;
    protected BetBanner banner = null!;
    protected Node hand = null!;

    /// <summary>Holds whatever flies across the screen.</summary>
    protected Node tweenparent = null!;

    private Node helpPage = null!;
    private bool isRankOpen;
    private bool wasUnderWindow;

    /// <summary>From the payment until the game is on screen. The panel cannot be closed meanwhile.</summary>
    public bool IsStarting { get; protected set; }

    protected bool IsCovered => isRankOpen || helpPage.Active || IsUnderWindow;

    protected abstract ERankingType Board { get; }

    protected abstract string RankingWindow { get; }

    /// <summary>How often the leaderboard was opened in this run.</summary>
    protected abstract int ShowRankCount { get; set; }

    public void OpenRank() => Leaderboards.Open(Board, RankingWindow, opening: OnRankOpening);

    public void OpenActivityBuy() =>
        GameActivityController.AddActivityModelBuyBtn(Activity.ActivityId, isOpenPanel: true, isTop: false);

    public void OpenHowToPlay()
    {
        helpPage.Active = true;
        Pause();
    }

    public void CloseHowToPlay()
    {
        helpPage.Active = false;
        Resume();
    }

    protected abstract void Pause();

    /// <summary>Lets the game run on, unless something still holds it.</summary>
    protected abstract void Resume();

    /// <summary>The close button, outside the countdown.</summary>
    protected virtual void Leave() => CloseUIWindow(isAnimator: false);

    /// <summary>The first step of showing the panel.</summary>
    /// <param name="rankClosed">The event by which the leaderboard gives the game back.</param>
    /// <param name="runEnded">The event by which it closes the game for good.</param>
    protected void Enter(EAfDottingType started, EGameEvet rankClosed, EGameEvet runEnded)
    {
        IsStarting = isRankOpen = wasUnderWindow = helpPage.Active = hand.Active = countdown.Node.Active = false;
        tweenparent.DestroyChildren();
        rankButton.Follow(Board);
        RankingController.RankingListRequest(Board);
        ReportPlayed();
        GameDotting.SetAfDotting(started);
        this.Listen(rankClosed, OnRankClosed);
        this.Listen(runEnded, () => CloseUIWindow(isAnimator: false));
        AtNextDisable(() => CancelCalls());
        if (!Activity.CheckOpen())
            CallAfter(SecondsToFinalBoard, OpenRank);
    }

    /// <summary>Points at the start button in a moment, if that is still due and on screen.</summary>
    protected void GuideToStart(EGuideID guide, Node button) =>
        CallAfter(
            GuideDelay,
            () =>
            {
                if (Activity.CheckOpen() && button.ActiveInTree && !IsStarting && !IsCovered)
                    PointAt(guide, _ => button);
            }
        );

    /// <summary>Null when the guide will not run.</summary>
    protected static NoviceGuid? PointAt(EGuideID guide, Func<int, Node> focusOfStep) =>
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(guide)
            .OnBeforeStepStart(step => new() { GaoLiangGameObject = focusOfStep(step) });

    /// <summary>Takes the price of a game; false when the tokens are short.</summary>
    protected bool TryPay(int price, Item_position source)
    {
        if (Activity.Tokens < price)
            return false;
        PlayerItemManager.SetChangeItemCount(Activity.TokenId, -price);
        TGATrackManager.ItemChangeDot(Activity.TokenId, -price, source);
        return true;
    }

    /// <summary>The final leaderboard leads through the end of the run, and closes this panel.</summary>
    protected override void OnTimeUp() => OpenRank();

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (wasUnderWindow == IsUnderWindow)
            return;
        wasUnderWindow = !wasUnderWindow;
        if (wasUnderWindow)
            Pause();
        else
            Resume();
    }

    /// <summary>What lies over the game: the counters, the buttons and the passing layers.</summary>
    protected IEnumerable<Node> Surround(
        Node tokens,
        string tokenIcon,
        string pointsIcon,
        params (Node Picture, string TextKey)[] rules
    ) =>
        [
            tokens.At(Edge.TopLeft, GameScene.Column + 6, -50),
            Kit.Countdown(190)
                .At(Edge.TopLeft, GameScene.Column + 6, -112)
                .Set<CountdownLabel>(clock => TimeLeft = clock),
            Kit.CloseButton(OnCloseTapped).Pin(Edge.TopRight, -20, -16),
            Kit.HelpButton(OpenHowToPlay).Pin(Edge.TopRight, -104, -20),
            RankButton.Build(pointsIcon, OpenRank).At(Edge.TopRight, -GameScene.Column, -190).Into(out rankButton),
            GameScene
                .SideButton("ARCADE_MORE", tokenIcon, Tone.Green, OpenActivityBuy)
                .At(Edge.TopLeft, GameScene.Column, -220)
                .Into(out Shop),
            Kit.Layer("tweenparent").Into(out tweenparent),
            GameScene.Hand().Hidden().Into(out hand),
            BetBanner.Build().Into(out banner),
            StartCountdown.Build().Into(out countdown),
            HowToPlaySheet.Build(CloseHowToPlay, rules).Into(out helpPage),
        ];

    private void OnCloseTapped()
    {
        if (!IsStarting)
            Leave();
    }

    private void OnRankOpening()
    {
        ShowRankCount++;
        ActivityEntity.Current.SetChange();
        isRankOpen = true;
        Pause();
    }

    private void OnRankClosed()
    {
        isRankOpen = false;
        Resume();
    }
}
