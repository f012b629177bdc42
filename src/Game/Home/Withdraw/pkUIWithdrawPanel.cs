/*
 * Keeps one chosen card and shows its text, picture and frame. A tap on the withdraw button first
 * asks for an address, then compares the card's dollars with the balance. If the balance suffices,
 * a busy cover is followed by a notice, and after it perhaps by the next card; if not, the fail
 * panel opens. The delayed steps run in the order withdrawMoneyClick, showCashTips, showSlideCard,
 * and are cancelled when the window is disabled. Events keep the address, the balance and the fail
 * flag up to date.
 */
namespace Veltrane.Game.Home;

/// <summary>
/// Lets the player pick a payout for the cash balance. Nothing is ever paid out or taken, so the game gives it no
/// entrance.
/// </summary>
public sealed partial class pkUIWithdrawPanel : UiWindow
{
    private const float NoticeSeconds = 1;
    private const float ScrollSeconds = 0.5f;

    /// <summary>
    /// The order is that of the grid and of moving on. With a balance of 60 the first card gives
    /// way to the second, which asks for 100 and so stays.
    /// </summary>
    private static readonly Payout[] Cards =
    [
        new(IsCash: true, Dollars: 50, MovesOnFrom: 50),
        new(IsCash: false, Dollars: 50, MovesOnFrom: 100),
        new(IsCash: true, Dollars: 100, MovesOnFrom: 100),
        new(IsCash: false, Dollars: 100, MovesOnFrom: 200),
        new(IsCash: true, Dollars: 200, MovesOnFrom: 200),
        new(IsCash: false, Dollars: 200, MovesOnFrom: 200),
    ];

    /// <summary>
    /// Set while the fail panel has been opened and not yet reported closed, so that more taps do
    /// not open it again. UpdateShow, which that panel triggers after closing by its close button,
    /// clears it.
    /// </summary>
    private bool isFailShow;

    /// <summary>The chosen card.</summary>
    public int position { get; private set; }

    /// <summary>
    /// A missing address counts as empty, so callers need one test.
    /// </summary>
    private static string withdrawEmail => PlayerDataEntity.Current.WithdrawalEmail ?? "";

    private int withdrawMeony => Cards[position].Dollars;

    public override void OpenWindow(object?[] param)
    {
        (isFailShow, mGaLoading.Active) = (false, false);
        cardScrollView.ScrollToStart();
        bindingText.Text = StrUtil.GetText("WITHDRAW_BUTTON_BINDING") + ">";
        changeEmailText.Text = StrUtil.GetText("WITHDRAW_BUTTON_CHANGE") + ">";
        contactText.Text = StrUtil.GetText("WITHDRAW_CONTACT") + ":";
        ShowNotice(false);
        ChooseCard(0);
        ReflashData();
        bindingEmail();
        this.Listen(EGameEvet.BindingEmail, bindingEmail);
        this.Listen(EGameEvet.DollarReflash, ReflashData);
        this.Listen(EGameEvet.UpdateShow, updateShow);
    }

    public static void ChangeEmailButtonClick() => OpenPanelMangr.OpenUIWindow(nameof(pkUIWithdrawBindingPanel));

    public void ChooseCard(int index)
    {
        // Position is set within the lookup, and withdrawMeony and showSlideCard read it
        // afterwards. The index must lie within Cards.
        var card = Cards[position = index];
        foreach (var (place, frame) in frames.Index())
            frame.Active = place == index;
        tipsText.SetKey(card.IsCash ? "WITHDRAW_EXPLAIN_CASHOUT" : "WITHDRAW_EXPLAIN_EXCHANGE", card.Dollars);
        moneyText.SetKey(card.IsCash ? "WITHDRAW_BUTTON_CASHOUT" : "WITHDRAW_BUTTON_EXCHANGE");
        moneyImage.Show(card.Picture);
    }

    public void ScrollButtonClick()
    {
        var from = cardScrollView.VerticalPosition;
        // Positions are shares of the scroll's travel and fall on the way down. With a travel of
        // 400 a row is 0.5, so 0.8 goes to 0.3, and the next press stops at 0.
        var to = Math.Max(0, from - RowPitch / cardScrollView.Travel.Y);
        // The tween counts whole steps from 0 to 100, which the division turns back into a share.
        Tween.Count(0, 100, ScrollSeconds, step => cardScrollView.VerticalPosition = float.Lerp(from, to, step / 100f));
    }

    public void withdrawMoneyClick()
    {
        if (withdrawEmail == "")
            ChangeEmailButtonClick();
        else if (withdrawMeony <= PlayerItemManager.GetDollarCount())
        {
            mGaLoading.Active = true;
            CallAfter(NoticeSeconds, showCashTips);
        }
        else if (!isFailShow)
        {
            isFailShow = true;
            OpenPanelMangr.OpenUIWindow(nameof(pkUIWithdrawFailPanel));
        }
    }

    /// <summary>
    /// Without this, a notice or a change of card could still come after the window has gone.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    private void showCashTips()
    {
        mGaLoading.Active = false;
        ShowNotice(true);
        CallAfter(NoticeSeconds, showSlideCard);
    }

    private void showSlideCard()
    {
        // Below the card's limit the notice stays where the button was. A balance of 120 passes
        // the second card's 100 and goes on to the third.
        if (PlayerItemManager.GetDollarCount() < Cards[position].MovesOnFrom)
            return;
        ShowNotice(false);
        ScrollButtonClick();
        // The remainder leads from the last card, 5, back to 0.
        ChooseCard((position + 1) % Cards.Length);
    }

    /// <summary>
    /// The notice and the withdraw button take turns, so the button cannot be pressed while the
    /// notice is shown.
    /// </summary>
    private void ShowNotice(bool shown) => (cashoutLimitText.Active, mCahsoutBtnObject.Active) = (shown, !shown);

    private void bindingEmail()
    {
        emailText.Text = withdrawEmail;
        emailButton.Active = emailText.Node.Active = withdrawEmail != "";
        bindingButton.Active = withdrawEmail == "";
    }

    private void ReflashData() => balanceValueText.Text = PlayerItemManager.GetFomatPlayerDollarCount();

    private void updateShow() => isFailShow = false;

    /// <param name="IsCash">Money, and not a gift card.</param>
    /// <param name="MovesOnFrom">The balance from which a refused payout gives way to the next card.</param>
    private sealed record Payout(bool IsCash, int Dollars, int MovesOnFrom)
    {
        public string Picture => IsCash ? "Withdraw/Wallet" : "Withdraw/GiftCard";
    }
}
