/*
 * Plays a climb as routines that show what the ladder has already saved. EnterGame fills the
 * strips and starts Intro or Resume; a tap goes through OnClickCard, which calls Win or Lose first
 * and then plays the matching show. Play raises UIMask for the length of a show, and that mask is
 * also the flag for whether taps count. A win leads on to NextLevel or RewardToMain, a first loss
 * to the question whether to continue. LeaveGame only changes the screen, so the ladder must have
 * ended the climb before it runs.
 */
namespace Veltrane.Game.Activities.GiftCards;

// A climb on screen. The ladder has moved on at the tap, and these shows catch up with it.
public sealed partial class UIGiftCardGrabPanel
{
    private const float TapShowTime = 3;
    private const float SlideSeconds = 0.3f;
    private const float BannerSeconds = 2.3f;
    private const float SecondsToLook = 2;
    private const float SecondsToReadQuestion = 0.5f;

    /// <summary>The last level is in view when this many more are to come.</summary>
    private const int LevelsAhead = 3;

    /// <summary>
    /// Seconds the cards have waited for a tap; a show or a hidden game panel sets it back to 0.
    /// </summary>
    private float addTimeTap;

    /// <summary>Whether the cards wait for a tap. Nothing on the screen takes one during a show.</summary>
    private bool showTap
    {
        get => !UIMask.Active;
        set => UIMask.Active = !value;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Masked lowers the mask only once its show has finished, so a show that was cut short
        // would leave it up.
        showTap = true;
        this.Listen(EGameEvet.GiftCardOnClickCard, OnClickCard);
    }

    protected override void OnUpdate()
    {
        addTimeTap = showTap && gamePanel.Active ? addTimeTap + Clock.Delta : 0;
        if (addTimeTap <= TapShowTime)
            return;
        addTimeTap = 0;
        Rng.Pick(CardList).IdleAnim();
    }

    private void EnterGame()
    {
        (mainPanel.Active, gamePanel.Active) = (false, true);
        Letisgo.Active = FinalReward.Active = FinalRewardMask.Active = StartShowEff.Active = false;
        CloseQuestions();
        levels.Fill(Ladder);
        gifts.Fill(Ladder.Run.curGifts);
        btnBack.Active = false;
        Play(Ladder.IsAtStart ? Intro() : Resume());
    }

    private void Play(IEnumerable<Wait> show)
    {
        // Raised before the routine starts, so that no second tap gets in ahead of the show.
        showTap = false;
        StartRoutine(Masked());

        IEnumerable<Wait> Masked()
        {
            yield return Wait.For(show);
            showTap = true;
        }
    }

    private IEnumerable<Wait> Intro()
    {
        // A new climb has curResult 0, which no tap can play, so level 1 is settled here; Win
        // settles the later ones.
        Ladder.ResetCurLevelData();
        CardList.ForEach(card => card.Node.Active = false);
        Letisgo.Active = FinalRewardMask.Active = true;
        // With 15 levels this centres level 12, so 9 to 15 are in view; a ladder of 3 stays at
        // level 1.
        levels.JumpToLevel(Math.Max(1, Ladder.levelCount - LevelsAhead), SlideSeconds);
        yield return Wait.Seconds(BannerSeconds);
        Letisgo.Active = false;
        yield return Wait.For(FinalRewardShow());
        yield return levels.JumpToLevel(1, time: 1).Ended();
        Deal();
        yield return Wait.Seconds(UIGrabCard.DealSeconds);
        yield return Guided(EGiftCardGuidState.OpenCard, table);
    }

    /// <summary>The grand prize shows itself, and then slips in among the cards.</summary>
    private IEnumerable<Wait> FinalRewardShow()
    {
        FinalRewardCount.Text = Kit.Grouped(Ladder.GrandPrize(Ladder.State).Num);
        FinalReward.KillTweens();
        FinalReward.At(0, 60).Scaled(0).Active = true;
        FinalReward.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        AudioManager.PlaySound("uiBoxOpene");
        yield return Wait.Seconds(SecondsToLook);
        FinalRewardMask.Active = false;
        var bend = Vector3.Lerp(FinalReward.Position, table.Position, 0.5f) + Vector3.UnitX / 2;
        FinalReward.ScaleTo(0, 0.49f);
        yield return FinalReward.MoveAlong([bend, table.Position], 0.5f).Ended();
        FinalReward.Active = false;
        yield return Wait.Seconds(1);
    }

    private IEnumerable<Wait> Resume()
    {
        Deal();
        yield return levels.JumpToLevel(Ladder.Run.curLevel, SlideSeconds).Ended();
        if (Ladder.IsHalted)
            AskToContinue();
        else
            yield return OfferCashOut();
    }

    private void Deal()
    {
        AudioManager.PlaySound("gift_card_fly");
        levels.Mark(Ladder.Run.curLevel);
        // The card that showed a loss stays out of the deal, also when the climb is resumed.
        foreach (var card in CardList)
            card.StartShow(Ladder.Run.isSuper, show: card.id != Ladder.Run.losePos);
    }

    private Wait OfferCashOut()
    {
        btnBack.Active = Ladder.CanCashOut;
        return Ladder.CanCashOut ? Guided(EGiftCardGuidState.Exit, btnBack) : Wait.Frame;
    }

    private void OnClickCard(object? sender, EventArgs? args)
    {
        if (!showTap || sender is not int index)
            return;
        // Read before Win, which moves the run to the next level and overwrites isSuper.
        var (card, isSuper) = (CardList[index], Ladder.Run.isSuper);
        switch (Ladder.Run.curResult)
        {
            case > 0:
                var win = Ladder.Win();
                // The climb is already over in the save, so the payout is handed on before the
                // show, not at its end.
                if (win.Payout is { } payout)
                    AtNextDisable(payout.Settle);
                Play(GetRewardShow(card, win, isSuper));
                break;
            // The guard itself records the loss. It is true for the level's first loss; false
            // means Lose has ended the climb, and the next case only leaves the screen.
            case GiftLadder.Loss when Ladder.Lose(index):
                Play(LossShow(card, isSuper));
                break;
            case GiftLadder.Loss:
                LeaveGame();
                break;
            default:
                DebugEx.Log("暂无此情况");
                break;
        }
    }

    private IEnumerable<Wait> GetRewardShow(UIGrabCard tapped, GrabWin win, bool isSuper)
    {
        yield return Wait.For(tapped.OpenShow(win.Prize, isSuper, isTap: true));
        // Asked for before the flight, as a new item gets its empty place here and the row is
        // arranged again.
        var cell = gifts.CellOf(win.Prize.Id);
        yield return Wait.Seconds(0.1f);
        yield return tapped.GetRewardShow(cell.Position).Ended();
        gifts.Add(win.Prize);
        // Zip gives each untapped card one decoy, and their shows run side by side during the wait
        // below.
        foreach (var (card, decoy) in CardList.Where(card => card != tapped).Zip(win.Decoys))
            StartRoutine(card.OpenShow(decoy, isSuper, isTap: false));
        yield return Wait.Seconds(SecondsToLook);

        if (win.Payout is { } payout)
            yield return Wait.For(RewardToMain(payout));
        else
            yield return Wait.For(NextLevel());
    }

    private IEnumerable<Wait> NextLevel()
    {
        Deal();
        StartShowEff.Active = Ladder.Run.isSuper;
        if (Ladder.Run.isSuper)
            AudioManager.PlaySound("gift_card_super");
        yield return levels.JumpToLevel(Ladder.Run.curLevel, SlideSeconds).Ended();
        if (Ladder.Run.isSuper)
            yield return Guided(EGiftCardGuidState.Super, levels.CellOf(Ladder.Run.curLevel));
        yield return OfferCashOut();
    }

    private IEnumerable<Wait> LossShow(UIGrabCard card, bool isSuper)
    {
        yield return Wait.For(card.OpenShow(GiftLadder.GetItemData(GiftLadder.failItemId), isSuper, isTap: true));
        yield return Guided(EGiftCardGuidState.Fail, card.Node);
        AskToContinue();
    }

    private void AskToContinue()
    {
        // Lose has counted this loss already: with a LoseCoin of 100 the price is 100, then 200,
        // then 400.
        textLoseRBtn.Show(Ladder.GetNeedCoin());
        textAskRBtn.Show(Ladder.GetNeedCoin());
        giftsAtStake.Fill(Ladder.Run.curGifts);
        Ask(LoseWindow);
    }

    /// <summary>The answer lies where the question was called up, so it is not given by the same double tap.</summary>
    private void ClickOpenAsk()
    {
        Ask(AskWindow, textAskDes);
        Play([Wait.Seconds(SecondsToReadQuestion)]);
    }

    private void ClickBack() => Ask(GiveUpWindow, textGiveUpDes);

    /// <param name="outlook">Gets the words on the next super level.</param>
    private void Ask(Node window, Label? outlook = null)
    {
        CloseQuestions();
        // At level 3 with the next super level at 5 this is 2; 0 means the current level is super.
        var toSuper = Ladder.GetSuperNeedLevel();
        outlook?.SetKey(toSuper == 0 ? "GIFT_CARD_15" : "GIFT_CARD_12", toSuper);
        window.Active = true;
    }

    private void CloseQuestions() => LoseWindow.Active = AskWindow.Active = GiveUpWindow.Active = false;

    private void ClickContinuousOrOpenPay()
    {
        // Fails also when the coins just equal the price, and the question then stays open.
        if (!Ladder.TryContinue())
        {
            UIBtnCoin.BtnClick();
            return;
        }
        CloseQuestions();
        // TryContinue keeps losePos, so it still points at the card that lost.
        CardList[Ladder.Run.losePos].Node.Active = false;
        btnBack.Active = Ladder.CanCashOut;
    }

    private void ClickToMain()
    {
        Ladder.GiveUp();
        LeaveGame();
    }

    private void ClickRewardToMain()
    {
        CloseQuestions();
        // CashOut runs before Play does, so the climb has ended in the save before the show
        // begins.
        Play(RewardToMain(Ladder.CashOut()));
    }

    private IEnumerable<Wait> RewardToMain(OwedRewards payout)
    {
        if (payout.Items.Count > 0)
            yield return Award(payout, uncovered: LeaveGame);
        else
            LeaveGame();
    }

    private void LeaveGame()
    {
        CloseQuestions();
        ShowMain();
        // The guide points at a button for starting, so it opens only if ShowMain has left the
        // main panel active.
        if (mainPanel.Active)
            OpenGuide(EGiftCardGuidState.EnterPay, btnPayStart);
    }
}
