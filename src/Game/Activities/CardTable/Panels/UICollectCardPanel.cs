/*
 * Moves newly won cards from the record's queue onto the table and hands out the rewards of
 * finished lines. Show paints the stored state, then starts a routine that passes the queued
 * places one by one to TryCollectCard, which marks the record, turns the card and lights finished
 * lines. ShowRewards repaints progress, buttons and shine from the record after each card and each
 * claim. If the activity is no longer open, the queue is still played out before OnTimeUp. Cards
 * and rewards share one kind of place and one state lookup, where a reward's state means claimed.
 */
namespace Veltrane.Game.Activities.CardTable;

/// <summary>
/// The table of 52 cards, with a reward at the end of each row, under each column and in the corner. The cards that were
/// won since the last visit turn up one by one as it opens.
/// </summary>
public sealed partial class UICollectCardPanel : ActivityPanel<CollectCardActivitySystem>
{
    private const int mBoardRowCount = 4;
    private const int mBoardColCount = 13;
    /// <summary>
    /// Paces both the reveal and the final wave. A card's turn takes 0.3 s, so neighbouring turns
    /// overlap.
    /// </summary>
    private const float startAnimTime = 0.2f;
    private const float UnlockDelay = 0.5f;
    private const float WaveDelay = 1;

    private static readonly CardPlace Corner = new(mBoardRowCount, mBoardColCount);

    /// <summary>The rewards whose lines were completed in this visit, and shine until they are claimed.</summary>
    private readonly HashSet<CardPlace> shining = [];

    private bool isRevealing;

    public IReadOnlyDictionary<CardPlace, UICardTableTemp> Cards => cards;

    protected override bool IsBusy => isRevealing;

    private CollectCardActivityData ActivityData => Activity.Record!;

    public void OnClickTip() => OpenPanelMangr.OpenUIWindow(nameof(UICollectCardTip));

    public void OnClickTurntable() => OpenPanelMangr.OpenUIWindow(nameof(UICollectCardTurntablePanel));

    public void CloseUI() => CloseUIWindow(isAnimator: false);

    protected override void Show(object?[] param)
    {
        this.Listen(PlayerItemManager.GetItemGameEvent(Activity.TokenId), RefreshCardView);
        RefreshCardView();
        // Must be emptied before ShowRewards, which lights the cards from it.
        shining.Clear();
        foreach (var (place, card) in cards)
            card.Init(ActivityData.GetStateByXY(place.x, place.y));
        ShowRewards();
        StartRoutine(Activity.CheckOpen() ? IECollectCardAnim() : ShowFinalTable());
    }

    protected override void OnDisable()
    {
        // The panel may be disabled in the middle of a reveal. Delayed unlock pops are dropped and
        // the mask is lifted, so that it does not stay busy. Places not yet revealed are still in
        // the queue.
        CancelCalls();
        Mask(false);
    }

    private void RefreshCardView()
    {
        spinProgress.Show(Activity.Tokens, Activity.OneLuckCount);
        // Those beyond the price of a spin are worth knowing of, too.
        spinProgress.Label.Text = $"{Kit.Grouped(Activity.Tokens)}/{Activity.OneLuckCount}";
        spinDot.Active = Activity.IsHaveRed();
    }

    private void ShowRewards()
    {
        var count = cards.Keys.Count(place => ActivityData.GetStateByXY(place.x, place.y));
        collected.Show(count, cards.Count);
        // An empty table would say nothing of where its cards come from.
        rules.Active = count == 0;
        foreach (var (place, button) in buttons)
            button.Init(
                CollectCardActivitySystem.RewardOf(place),
                ActivityData.IsEarned(place),
                ActivityData.GetStateByXY(place.x, place.y)
            );
        // A claimed reward stops shining, and its line goes dark below unless a crossing line
        // still shines. Card (2, 5) is lit by (2, 13) or by (4, 5).
        shining.RemoveWhere(button => ActivityData.GetStateByXY(button.x, button.y));
        foreach (var (place, card) in cards)
            card.HightShow(
                shining.Contains(place with { y = mBoardColCount })
                    || shining.Contains(place with { x = mBoardRowCount })
            );
    }

    private void OnClickTabelBtn(CardPlace button)
    {
        // Null means that nothing was claimed, so there is no award to open and nothing to
        // repaint.
        if (Activity.Claim(button) is not { } reward)
            return;
        OpenPanelMangr.OpenUIGeneralAward(reward);
        ShowRewards();
    }

    private IEnumerable<Wait> ShowFinalTable()
    {
        // The reveal lifts the mask at its end, so it is raised again here for the short pause
        // before the time-up handling.
        yield return Wait.For(IECollectCardAnim());
        Mask(true);
        yield return Wait.Seconds(UnlockDelay);
        Mask(false);
        OnTimeUp();
    }

    private IEnumerable<Wait> IECollectCardAnim()
    {
        // The queue is read afresh each round, so places added meanwhile are revealed too; an
        // empty one ends the loop at once. A place leaves the queue before it is tried, so a
        // rejected one cannot hold the loop up. Saving after each card stores its removal and its
        // new state together.
        while (ActivityData.cardCacheDatas is [var next, ..])
        {
            Mask(true);
            yield return Wait.Seconds(startAnimTime);
            ActivityData.cardCacheDatas.Remove(next);
            TryCollectCard(next);
            ActivityData.SaveData();
        }

        Mask(false);
    }

    private void TryCollectCard(CardPlace place)
    {
        // Refuses places that are not cards, such as a reward's, and cards already on the table.
        if (!cards.TryGetValue(place, out var card) || ActivityData.GetStateByXY(place.x, place.y))
        {
            DebugEx.LogError("The card {0} cannot be put on the table.", place);
            return;
        }

        // The record comes first, because the line checks and ShowRewards below read it.
        ActivityData.SetStateByXY(place.x, place.y);
        AudioManager.PlaySound("seFlop");
        card.Collected();
        // Only the card's own row and column can have been completed by it: card (2, 5) checks (2,
        // 13) and (4, 5).
        CardFinishEffShow(place with { y = mBoardColCount });
        CardFinishEffShow(place with { x = mBoardRowCount });
        ShowRewards();
        if (ActivityData is { finishShow: false } && ActivityData.GetStateAll())
            StartRoutine(CelebrateFullTable());
    }

    private void CardFinishEffShow(CardPlace button)
    {
        if (!ActivityData.IsEarned(button))
            return;
        shining.Add(button);
        // The delay of 0.5 s outlasts the card's turn of 0.3 s, so the reward pops after the face
        // is shown.
        CallAfter(UnlockDelay, buttons[button].ShowUnlock);
    }

    private IEnumerable<Wait> CelebrateFullTable()
    {
        // Set before the first wait, so that the celebration is not started a second time. The
        // wave over 52 cards takes 10.4 s, and with both pauses the corner pops after about 12.4
        // s.
        ActivityData.finishShow = true;
        yield return Wait.Seconds(WaveDelay);
        AudioManager.PlaySound("collect_complete");
        confetti.Play();
        foreach (var card in cards.Values)
        {
            card.SuperShow();
            yield return Wait.Seconds(startAnimTime);
        }

        yield return Wait.Seconds(WaveDelay);
        buttons[Corner].ShowUnlock();
    }

    /// <summary>
    /// Keeps the input blocker and the flag behind IsBusy in step; change them only through here.
    /// </summary>
    private void Mask(bool isOn) => inputMask.Active = isRevealing = isOn;
}
