/*
 * Shows what EntryCost.Current asks for and keeps it up to date. ShowCost picks one of four forms
 * (free ticket, coins, lives, or both), and CheckAVShow lays the video discount over it. This runs
 * once without animation when the panel opens, then again when a subscribed event may have changed
 * the price or AvFinishPlay starts the discount.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Battle;

// The price in its four forms, and the discount that a video buys.
public abstract partial class LevelStartPanel
{
    private const float CoinTipOffx = -150;
    private const float SlideSeconds = 1;

    private Node CoinTip = null!;
    private Node priceCaption = null!;
    private Node CostCoin = null!;
    private Label CostNum = null!;
    private Node CostLife = null!;
    private Label lifePrice = null!;
    private Label LifeNum = null!;
    private LifeCoinTip LifeCoinTip = null!;
    private Node LifeTalentTip = null!;
    private AVBtn videoButton = null!;
    private StarGameAvTip StarGameAvTip = null!;

    private static void ShwoStartAdPanel() =>
        OpenPanelMangr.OpenUIWindow(nameof(StartGameADPanel), StartVideoBonus.DiscountPercent);

    private void OnPriceChanged(object? sender, EventArgs? args) => ShowCost(animated: true);

    private void AvFinishPlay(object? sender, EventArgs? args)
    {
        // The sender carries the kind of video that ended, and other kinds must not start the
        // discount.
        if (sender is not GameAdType.game_start)
            return;

        StartVideoBonus.Begin();
        ShowCost(animated: true);
    }

    private void ShowCost(bool animated)
    {
        // With a ticket of 3, 2 usable lives, 100 coins per life and 50 percent, Lives is 2 and
        // FullCoins is 100, so the mixed form shows; the payment takes the reduced 50.
        var cost = EntryCost.Current;
        LifeTalentTip.Active = cost.IsFreeTicket;
        CostCoin.Active = cost is { IsFreeTicket: false, Lives: 0 };
        CostLife.Active = cost is { Lives: > 0, FullCoins: 0 };
        LifeCoinTip.Node.Active = false;
        if (cost is { Lives: > 0, FullCoins: > 0 })
            LifeCoinTip.Init(cost.Lives, cost.FullCoins);

        // Zero lives with zero coins also lands in the coin form, as for a challenge without start
        // coins, and gets the text instead of a 0.
        CostNum.Text = cost.FullCoins == 0 ? StrUtil.GetText("LIFE_FREE_PLAY") : Kit.Grouped(cost.FullCoins);
        lifePrice.Text = $"{cost.Lives}";
        LifeNum.SetKey("LEFT_COUNT", PlayerItemManager.GetLifeCount());
        StarGameAvTip.Show(cost);
        videoButton.ChageShow();
        CheckAVShow(cost, animated);
    }

    /// <summary>While the discount runs, a full price in coins is struck through and makes room for the reduced one.</summary>
    private void CheckAVShow(EntryCost cost, bool animated)
    {
        var running = StartVideoBonus.IsRunning && cost.FullCoins > 0;
        StarGameAvTip.Node.Active = CostCoin.Child("Line").Active = LifeCoinTip.Node.FindDeep("Line")!.Active = running;

        priceCaption.Active = !running && !LifeTalentTip.Active;

        var place = new Vector2(running ? CoinTipOffx : 0, 0);
        // A slide that is still running would go on moving the tip away from its new place.
        CoinTip.KillTweens();
        if (animated)
            CoinTip.MoveAnchoredTo(place, SlideSeconds).Eased(Ease.OutQuart);
        else
            CoinTip.AnchoredPosition = place;
    }
}
