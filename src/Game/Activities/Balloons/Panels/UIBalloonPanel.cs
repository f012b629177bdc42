/*
 * Runs the booth from a press to the credited prizes. OnPress spends a card and starts Fire, which
 * flies the card; each balloon it meets goes through Burst, which draws a reward and adds a Drop
 * to curRewardItems. When the card is gone, Fire sends the drops to their counters, and
 * RewardComplete settles them and refreshes the view. IsThrowing spans all of this, so throws
 * never overlap. Other windows pause or close the booth through events.
 */
namespace Veltrane.Game.Activities.Balloons;

/// <summary>The balloon booth. A press throws one card, and the next waits until its prizes have been gathered.</summary>
public sealed partial class UIBalloonPanel : ActivityPanel<BalloonActivitySystem>
{
    /// <summary>
    /// Both ids are also in the guide list of BalloonActivityData, which RestData clears; a changed
    /// id must be changed there too.
    /// </summary>
    private const EGuideID ThrowGuide = (EGuideID)177,
        RankGuide = (EGuideID)178;
    private const float SecondsToFinalBoard = 1;
    private const float SecondsToLook = 0.5f,
        GatherSeconds = 0.5f;
    private const float DropSize = 96;

    /// <summary>
    /// The drops of the current throw. Burst adds to it, and CreditDrops settles and empties it.
    /// </summary>
    private readonly List<Drop> curRewardItems = [];

    /// <summary>A window lies over the booth.</summary>
    private bool isPause;

    public bool IsThrowing { get; private set; }

    protected override bool IsBusy => IsThrowing;

    private BalloonActivityData Record => Activity.Record!;

    /// <summary>
    /// firstGuide stays true until the first prizes have been gathered, so the guide comes up at
    /// each opening before that.
    /// </summary>
    public override void OpenPanelOver()
    {
        if (Activity.CheckOpen() && Record.firstGuide)
            OpenGuide(ThrowGuide, sky.Node, showhand: false);
    }

    protected override void Show(object?[] param)
    {
        // Drops a leaderboard call still pending from an earlier opening, before a new one may be
        // set below.
        CancelCalls();
        isPause = IsThrowing = UIMask.Active = card.Node.Active = false;
        btnRank.Follow(ERankingType.Balloon);
        RankingController.RankingListRequest(ERankingType.Balloon);
        if (!Activity.CheckOpen())
            CallAfter(SecondsToFinalBoard, OnClickRank);
        RefreshCardView();
        // If the panel is switched off before RewardComplete, the drops are still settled. After a
        // finished throw the list is empty and this does nothing.
        AtNextDisable(CreditDrops);
    }

    /// <summary>The final leaderboard leads through the end of the run, and closes this panel.</summary>
    protected override void OnTimeUp() => OnClickRank();

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(EGameEvet.CloseBalloonPanel, Close);
        // Only a sender of true pauses; false or null lets throws go on.
        this.Listen(EGameEvet.BalloonPausePanel, (sender, _) => isPause = sender is true);
    }

    private static void OpenTip(bool closesBooth) => OpenPanelMangr.OpenUIWindow(nameof(UIBalloonTip), closesBooth);

    private static void OpenGuide(EGuideID id, Node target, bool showhand) =>
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(id)
            .OnBeforeStepStart(_ => new() { GaoLiangGameObject = target, IsShowHand = showhand });

    private void Close() => CloseUIWindow(isAnimator: false);

    private void OnClickRank() =>
        Leaderboards.Open(
            ERankingType.Balloon,
            nameof(UIBalloonRankingPanel),
            opening: () =>
            {
                Record.ShowRankCount++;
                Record.SaveData();
            },
            failed: () => OpenPanelMangr.OpenUnConnectTipPanel(retryAction: null),
            empty: () => DebugEx.Log("返回数据 Balloon排行列表数据 为 0")
        );

    private void RefreshCardView(bool slides = false)
    {
        var cards = Activity.Tokens;
        stack.Show(cards, slides);
        textBalloonCount.Text = $"{cards}";
        (countPlate.Active, tipBtn.Active) = (cards > 0, cards == 0);
    }

    private void OnPress(PointerEvent pointer)
    {
        var aim = pointer.PositionIn(TouchClickArea);
        if (isPause || IsThrowing || (aim.X > Parrot.X && aim.Y < Parrot.Y))
            return;
        // The run is checked before the card is spent, so a press after its end costs nothing and
        // leads to the leaderboard.
        if (!Activity.CheckOpen())
            OnClickRank();
        else if (Activity.TrySpendCard())
            StartRoutine(Fire(aim));
    }

    private IEnumerable<Wait> Fire(Vector2 aim)
    {
        IsThrowing = UIMask.Active = true;
        AudioManager.PlaySound("balloon_throw");
        RefreshCardView(slides: true);
        yield return Wait.For(card.Move(aim, sky, Burst));
        // Needed for a miss, where Burst never runs: a card still marked as in play would be given
        // back by ReturnThrown.
        Activity.NoteCard(isInPlay: false);
        // The mask goes as soon as the card has landed, while IsThrowing still refuses throws
        // until the prizes are in.
        UIMask.Active = false;
        if (curRewardItems.Count > 0)
        {
            yield return Wait.Seconds(SecondsToLook);
            curRewardItems.ForEach(Gather);
            // The extra tenth lets the flights finish before RewardComplete destroys the cells.
            // With the look before it, a hit holds the next throw for 0.5 + 0.6 = 1.1 seconds
            // after the card is gone.
            yield return Wait.Seconds(GatherSeconds + 0.1f);
            RewardComplete();
        }
        IsThrowing = false;
    }

    /// <summary>Books what a balloon drops, and leaves it hanging where the balloon was.</summary>
    private void Burst(UIBalloonCell balloon)
    {
        // Cleared before the prize is booked, so that ReturnThrown cannot return the card on top
        // of what it won.
        Activity.NoteCard(isInPlay: false);
        balloon.OnBreak();
        AudioManager.PlaySound(
            curRewardItems.Count switch
            {
                0 => "balloon_pop",
                1 => "balloon_pop2",
                _ => "balloon_pop3",
            }
        );
        // Without a reward the balloon still bursts, but no drop is added, so the next pop keeps
        // the same sound.
        if (Activity.GenerateReward() is not { } reward)
            return;
        var isPoints = reward.Id == (int)commonRewardType.BalloonScore;
        if (isPoints)
            btnRank.Score(reward.Num);
        var cell = GameScene.Place(ItemIcon.Build(DropSize), RewardArea, balloon.Node.Position);
        // Items are owed from this moment and settled only in CreditDrops. Points were scored just
        // above, so they carry no debt.
        curRewardItems.Add(new(reward, isPoints ? null : OwedRewards.Owe([reward]), cell));
        cell.Require<ItemIcon>().Init(reward.Id, reward.Num);
        cell.Scaled(0).ScaleTo(1.15f, 0.3f).Eased(Ease.OutBack);
    }

    /// <summary>
    /// Where a drop flies: points to the leaderboard button, cards to the stack, and whatever else
    /// to the coin icon, even if it is not coins.
    /// </summary>
    private Node CounterOf(Drop drop) =>
        drop.Owed == null ? btnRank.Node
        : drop.Reward.Id == Activity.TokenId ? stack.Node
        : btnCoin.CoinIcon;

    private void Gather(Drop drop)
    {
        drop.Cell.MoveTo(CounterOf(drop).Position, GatherSeconds).Eased(Ease.InBack);
        drop.Cell.ScaleTo(0.5f, GatherSeconds).Eased(Ease.InQuad);
    }

    private void RewardComplete()
    {
        if (curRewardItems.Exists(drop => CounterOf(drop) == btnCoin.CoinIcon))
            btnCoin.PlayAddCoinAction();
        // Must come before CreditDrops, which empties the list.
        curRewardItems.FindAll(drop => drop.Owed == null).ForEach(drop => btnRank.Land(drop.Reward.Num));
        CreditDrops();
        RefreshCardView();
        AudioManager.PlaySound("effect_ui_reward");
        // Under a pause the flag is left as it is, so the next throw that wins something tries the
        // guide again.
        if (!Record.firstGuide || isPause)
            return;
        Record.firstGuide = false;
        Record.SaveData();
        OpenGuide(RankGuide, btnRank.Node, showhand: true);
    }

    private void CreditDrops()
    {
        foreach (var (reward, owed, cell) in curRewardItems)
        {
            cell.Destroy();
            owed?.Settle();
            if (owed != null)
                TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.balloonrankactivity);
        }
        curRewardItems.Clear();
    }

    /// <param name="Owed">Null for points, which are on the leaderboard already.</param>
    private sealed record Drop(GeneralItemData Reward, OwedRewards? Owed, Node Cell);
}
