/*
 * Sells and plays the joker, and hints at it when a combo task is one step short. A tap tries
 * stock, coins and an advert in that order, and each success goes through Play with a
 * BuyJokerCardUndo that says how it was paid. Separately, SetCombomNum stores the combo and starts
 * a repeating Bounce, which tests ShouldBounce again at each tick. Disabling the button or
 * resetting it for a level stops that timer.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Game.Battle;

/// <summary>The joker button, which puts a wild card on the pile. It bounces when only that can finish a combo task.</summary>
public sealed class JokerCardJump()
    : HelperButton(EGameEvet.ShowAdSuccess, EGameEvet.masterCardCountReflash, EGameEvet.CoinReflash)
{
    private const commonRewardType Item = commonRewardType.masterCard;
    private const Item_position Source = Item_position.user_joker;
    private const float ScaleDuration = 0.3f;
    private const float FirstBounceDelay = 0.5f;
    private const float BouncePeriod = 2;

    private ClipPlayer jump = null!;
    private Node cardParent = null!;
    private int comboCount;
    private int completeComboCount;

    /// <summary>The tip about this button that the player has yet to see.</summary>
    public static EGuideID? PendingGuide =>
        !NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.JokerCardTip) ? EGuideID.JokerCardTip
        : !NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.JokerCardTip2) ? EGuideID.JokerCardTip2
        : null;

    private static int Price => UIBattelPanel.GetItemPrice(Item, GameDataCenter.CurBuyJokerCount);

    /// <summary>
    /// With a task of 5 the combo must stand at 4. The hint also waits until both tips are
    /// finished, and stays away while an ordinary merge is possible.
    /// </summary>
    private bool ShouldBounce =>
        completeComboCount == comboCount + 1
        && PendingGuide == null
        && HudBoard.CardsLeft > 0
        && !HudBoard.CanMerge
        && LevelOutlook.CanHelp(Item);

    public static Node Build()
    {
        var joker = new JokerCardJump();
        var face = Kit.Picture("Kit/SquarePurple", 112)
            .AddChildren(new Node("CardParent", Kit.Picture("Hud/JesterHat", 86).At(0, 9)).Into(out joker.cardParent));
        return Kit.Tappable(
                Kit.Box(112, 112, face.Named("Body")).With(joker.jump = HelperMotions.Bouncer()),
                joker.OnJokerOkClick
            )
            .Named("Joker")
            .AddChildren(CostMarks.Build().Into(out joker.cost))
            .With(joker);
    }

    public override void RefreshUI()
    {
        // A redraw can be asked for when no stage is loaded; the marks then stay as they were.
        if (GameDataCenter.StageInfoData != null)
            cost.Show(Item, Price);
    }

    /// <summary>Shows the new level's price, and forgets the last level's combo.</summary>
    public void ResetForLevel()
    {
        CancelCalls();
        RefreshUI();
    }

    public void OnJokerOkClick()
    {
        if (!BattleCenter.IsOperation() || !LevelOutlook.CanHelp(Item))
            return;
        // Read once before paying, because Price depends on CurBuyJokerCount, which rises below.
        // The running total and the undo record must both hold the sum that was really paid.
        var price = Price;
        if (LevelWallet.TryUse(Item, Source))
            Play(new BuyJokerCardUndo { buyType = BuyJokerCardUndo.PaidWithItem });
        else if (LevelWallet.TryBuy(Item, price, Source, EAchievementType.EAchievement13))
        {
            GameDataCenter.CurBuyJokerCount++;
            GameDataCenter.CurBuyJokerCountCoin += price;
            Play(new BuyJokerCardUndo { buyType = BuyJokerCardUndo.PaidWithCoins, coinNum = price });
        }
        else if (LevelWallet.HasHelperAdvert())
            LevelWallet.ShowAdvert(GameAdType.match_props, PlayForAdvert, RefreshUI);
        else
            LevelWallet.OpenOfferOrShop(ItemActivityType.PACK_OF_PROPS, LevelWallet.HelperPurchase);
        RefreshUI();
    }

    public void SetCombomNum(int combo, int taskLength)
    {
        (comboCount, completeComboCount) = (combo, taskLength);
        // The counts are stored before this test, so a bounce timer that is already running judges
        // by the new values even when no new one starts.
        if (!IsLive || !ShouldBounce)
            return;
        // Drops the earlier timer, so that repeated combo updates do not stack several bounces.
        CancelCalls();
        CallEvery(FirstBounceDelay, BouncePeriod, Bounce);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        CancelCalls();
    }

    private static void PlaySound() => AudioManager.PlaySound("seJokerBeating");

    private void Bounce()
    {
        // The timer keeps running when the hint no longer applies, so a merge that opens up or a
        // state other than Operation merely skips this tick.
        if (!ShouldBounce || GameMain.CurGameFsmState != EGameFsmState.Operation)
            return;
        jump.Play(HelperMotions.Bounce);
        PlaySound();
    }

    private void PlayForAdvert()
    {
        LevelWallet.ReportAdvertUse(Item, Item_position.user_joker_ad, Source);
        // A play earned by an advert is recorded like one from stock, with no coin amount.
        Play(new BuyJokerCardUndo { buyType = BuyJokerCardUndo.PaidWithItem });
    }

    private void Play(BuyJokerCardUndo payment)
    {
        BattleCenter.BuyJoker(payment);
        PlaySound();
        CardTween();
    }

    private void CardTween()
    {
        // A second joker may come while the hat is still growing, and two tweens would then fight
        // over its scale.
        cardParent.KillTweens();
        // The hat vanishes at once, waits 0.3 seconds and grows for 0.3, so it is back after 0.6.
        cardParent.Scaled(0).ScaleTo(1, ScaleDuration).Eased(Ease.OutBack).After(ScaleDuration);
    }
}
