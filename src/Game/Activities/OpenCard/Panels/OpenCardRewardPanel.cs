/*
 * Runs the card table from the panel's side. Show subscribes to the game's events, paints the
 * boxes, the round number and the clock, and deals the cards from the saved record. A tap then
 * arrives as an event, and OnCardTapped asks Activity for a turn and starts the routine that shows
 * it. While inputMask is active the panel counts as busy and drops taps. The fields turn and
 * boxedGems carry the last turn and the gem count already shown in the boxes from one tap to the
 * next.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Map;
using static Veltrane.Game.Activities.OpenCard.OpenCardActivitySystem;

namespace Veltrane.Game.Activities.OpenCard;

/// <summary>The table on which open card is played: a round of face-down cards under the bar of gem boxes.</summary>
public sealed partial class OpenCardRewardPanel : ActivityPanel<OpenCardActivitySystem>
{
    private const float FinalRankAfter = 2;

    /// <summary>The gems up to which the boxes count as passed.</summary>
    private int boxedGems;

    public IReadOnlyList<StarBoxRewardItem> Cards => cards;

    /// <summary>A turn is being shown, and takes all input.</summary>
    public bool IsTurning => inputMask.Active;

    protected override bool IsBusy => IsTurning;

    private OpenCardActivityData Record => Activity.Record!;

    public void CloseUI() => CloseUIWindow(isAnimator: false);

    public void ShowAV() => RewardedVideo.Watch(GameAdType.openCard, Node, Activity.AddTicket);

    public void OpenCardTip() => OpenPanelMangr.OpenUIWindow(nameof(OpenCardTipPanel));

    public void OpenRank() =>
        Leaderboards.Open(
            ERankingType.OPEN_CARD,
            nameof(OpenCardRankingPanel),
            opening: () =>
            {
                Record.ShowRankCount++;
                Record.SetChange();
            }
        );

    protected override void Show(object?[] param)
    {
        this.Listen(EGameEvet.CloseOpenCard, CloseUI);
        this.Listen(EGameEvet.OpenStarBoxItemReward, OnCardTapped);
        this.Listen(EGameEvet.ChageOpenCardCount, ShowTickets);
        // The lambda reads turn when the node is removed, so the latest turn gets settled; before
        // the first tap turn is null and nothing happens.
        Node.Require<UiObject>().Removed += () => turn?.Settle();
        Activity.MarkEntered();

        inputMask.Active = DoubleTips.Active = flyingGem.Active = false;
        boxedGems = Gems;
        boxSlider.Show(Gems, GoalOf(MaxBoxCount), GoalOf, box => Gems >= GoalOf(box));
        RoundText.SetKey("ROUND", Record.RoundCount);
        clock.Follow(Activity);
        Deal();
        ShowTickets();
        ReportShowing();

        RankingController.RankingListRequest(ERankingType.OPEN_CARD);
        // On a table whose activity is no longer open, the ranking opens by itself after two
        // seconds.
        if (!Activity.CheckOpen())
            CallAfter(FinalRankAfter, OpenRank);
    }

    protected override void OnTimeUp()
    {
        if (Activity.IsOnShow)
            OpenRank();
        else
            base.OnTimeUp();
    }

    protected override void OnDisable() => CancelCalls();

    private void Deal()
    {
        foreach (var (index, card) in cards.Index())
        {
            // RoundInit is 0 until this round has been dealt once, and is set to 1 below, so
            // reopening the panel takes the other branch.
            if (Record.RoundInit == 0)
                card.Init(index, openCardActivity: true);
            else
                card.RoundInit(index);
            // CardReward is keyed from 1 and the cards from 0, so card 0 looks up key 1. The
            // pattern does not match null, so a card without an entry is left as dealt.
            if (Record.CardReward.GetValueOrDefault(index + 1)?.Face() is var (shown, gems))
                card.RoundInitOpenCard(shown, gems);
        }
        Record.RoundInit = 1;
        Record.SetChange();
    }

    private void ShowTickets()
    {
        CardCount.SetKey("CARD_BUTTON", Activity.Tokens);
        ADBtn.Active = Activity.Tokens < 1 && Activity.CheckOpen() && AdsManager.IsNeedShow(GameAdType.openCard);
    }

    private void OnCardTapped(object? sender, EventArgs? args)
    {
        if (IsTurning || sender is not int index)
            return;
        // A closed activity leads to the ranking. Otherwise Turn gets the gem count from before
        // the turn, and boxedGems moves up to the new count right after. When Turn gives null, the
        // ticket offer opens, provided there is one.
        if (!Activity.CheckOpen())
            OpenRank();
        else if (Activity.Turn(index, boxedGems) is { } turned)
        {
            (turn, boxedGems) = (turned, Gems);
            StartRoutine(ShowTurn(cards[index], turned));
        }
        else if (GameActivityController.GetActivityInfo((int)ItemActivityType.OPEN_CARD) is { } offer)
            OpenPanelMangr.OpenUIWindow(nameof(PurchaseOpenCardPanel), UIMatchType.Auto, UiType.SecondTop, offer);
    }

    private void ReportShowing()
    {
        TGATrackManager.AddKeyEvent("card_show", "card_num", Activity.Tokens, "turn_num", Record.OpenCardCount);
        GameDotting.SetAfDotting(EAfDottingType.card_start);
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.Actvity_played);
        GameDotting.SetAfDotting(EAfDottingType.Actvity_played);
        TGATrackManager.TGATrackEvent(ETGAEvent.Actvity_played);
    }
}
