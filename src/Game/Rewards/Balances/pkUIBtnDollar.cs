/*
 * Shows the dollar balance as a pill inside a box and opens the withdrawal panel when pressed.
 * Enabling it subscribes to balance and campaign events and decides whether the pill is visible,
 * which is decided again at each campaign callback.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Rewards;

/// <summary>The cash balance, which players who came through a campaign see, and which opens the withdrawal.</summary>
public sealed class pkUIBtnDollar() : BalanceButton(commonRewardType.dollar)
{
    private const float CentsInDollar = 100;

    private Node gmObject = null!;

    public static Node Build()
    {
        var cash = new pkUIBtnDollar();
        // The component sits on the outer box and only the pill is toggled, so hiding the pill
        // leaves the component listening for the callback that may show it.
        var pill = Kit.Pill("ItemIcon/iconItem_0", cash.BtnClick).Into(out cash.gmObject);
        return Kit.Box(pill.Size.X, pill.Size.Y, pill).With(cash);
    }

    public void BtnClick()
    {
        ClearTopPanel();
        pkUIBtnMoney.ClickMoneyBtn();
    }

    /// <summary>
    /// The count is in cents, and the float divisor keeps the fraction: 1234 becomes 12.34.
    /// </summary>
    protected override string Format(int count) => PlayerItemManager.GetRewardFomatDollarCount(count / CentsInDollar);

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(EGameEvet.DollarReflash, OnChanged);
        this.Listen(ShowIfInvited, EGameEvet.AppsFlyerCallback);
        ShowIfInvited();
    }

    private void ShowIfInvited() => gmObject.Active = !AFPlayerDataEntity.Current.IsOrganicUser;
}

/// <summary>The action of every cash button.</summary>
public static class pkUIBtnMoney
{
    public static void ClickMoneyBtn() => OpenPanelMangr.OpenUIWindow(nameof(pkUIWithdrawPanel));
}
