using Veltrane.Game.Battle;
using Veltrane.Game.Map;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Rewards;

/// <summary>
/// The coin balance, less the boosters picked on the start panel. In a reward window it holds back the gain until the
/// coins land, and where it has a plus it opens the shop.
/// </summary>
public sealed class pkUIBtnCoin() : BalanceButton(commonRewardType.coin)
{
    private const float Width = 230;
    private const float ArrivalSeconds = 1.2f;
    private const float AdvertCheckSeconds = 5;
    private const int ShopEntry = 4;

    private Node AdTip = null!,
        CouponTab = null!;
    private Label upText = null!;
    private Button? Btn_Self;
    private Tween? CoinTextTweener;
    private int tempCoin;

    /// <summary>Coins in the balance whose flight has yet to land here.</summary>
    private int underWay;

    /// <summary>Where flying coins land.</summary>
    public Node CoinIcon => field ??= Node.FindDeep("Icon")!;

    public bool mIsTrggerClickEvent { get; private set; }

    /// <summary>The shown balance waits for coins that have yet to land.</summary>
    public bool IsHeldBack { get; private set; }

    private static bool HasShop => UIManager.IsExitAsset("ShopPanel");

    public static Node Build(bool opensShop = false)
    {
        var coins = new pkUIBtnCoin { mIsTrggerClickEvent = opensShop };
        var pill = Kit.Pill("Icons/Coin", opensShop ? coins.BtnClick : null, opensShop ? Width : Width - 20);
        var amount = pill.FindDeep("Amount")!;
        amount.Parent!.AddChildren(
            Kit.Value("", TextLook.Light.Colored(Palette.PaleGold))
                .Sized(amount.Size.X, amount.Size.Y)
                .Pin(Edge.Left, amount.AnchoredPosition.X)
                .Hidden()
                .Into(out coins.upText),
            Kit.RedDot().Hidden().Into(out coins.AdTip),
            ShopCouponTab.Build(52).At(Edge.BottomLeft, 36, 3).Hidden().Into(out coins.CouponTab)
        );
        coins.Btn_Self = pill.Get<Button>();
        return pill.With(coins);
    }

    public void SetIsTrggerClickEvent(bool isTrigger)
    {
        mIsTrggerClickEvent = isTrigger;
        Btn_Self?.Interactable = isTrigger && HasShop;
        Node.FindDeep("Plus")?.Active = HasShop;
    }

    /// <summary>Freezes the shown balance; from now on it catches up only as coins land.</summary>
    /// <param name="credited">Coins that are in the balance already, but have yet to land.</param>
    public void SetCoinActionState(int credited = 0)
    {
        this.Listen(EGameEvet.PlayCoinAction, OnCoinLanded);
        HoldBack(credited);
    }

    /// <summary>Freezes the shown balance without these coins, which are in it already, whatever lands meanwhile.</summary>
    public void HoldBack(int credited)
    {
        CoinTextTweener?.Kill();
        IsHeldBack = true;
        ShowArriving(true);
        tempCoin = Balance - credited;
        upText.Text = Format(tempCoin);
    }

    /// <summary>Leaves coins out of the shown balance until their flight ends, whatever else is earned meanwhile.</summary>
    public void Await(int coins) => underWay += coins;

    public void ForgetFlights()
    {
        if (underWay == 0)
            return;
        underWay = 0;
        Count(Shown, Balance);
    }

    /// <summary>Shows the real balance again.</summary>
    public void EndCoinActionState()
    {
        ForgetFlights();
        this.StopListening(EGameEvet.PlayCoinAction);
        IsHeldBack = false;
        CoinTextTweener?.Kill();
        ShowArriving(false);
    }

    /// <summary>Counts a frozen balance up to the real one, and then follows that again.</summary>
    public void CatchUp()
    {
        // A late coin would start the count anew, and nothing would then end it.
        this.StopListening(EGameEvet.PlayCoinAction);
        IsHeldBack = false;
        if (tempCoin == Balance)
            EndCoinActionState();
        else
            CountUp().OnComplete(EndCoinActionState);
    }

    public void PlayAddCoinAction() => ArrivalPulse.Play(Node, CoinIcon, 1.5f);

    public void BtnClick()
    {
        if (!MapLevelController.OpenTouchEvent || !mIsTrggerClickEvent)
            return;
        GameDotting.SetAfDotting("shop_click_button");
        ClearTopPanel();
        PurchaseManager.Instance.SetPay_type(ShopEntry);
        OpenPanelMangr.OpenShopPanel();
    }

    /// <summary>The shop is fitted to the height whichever way it is opened.</summary>
    public void BtnClickInTHeight() => BtnClick();

    protected override string Format(int count) => Kit.Grouped(Math.Max(0, count - BoosterPurchases.Total));

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(ShowCoupon, EGameEvet.AddShopCoupon, EGameEvet.RemoveShopCoupon);
        this.Listen(ShowCoupon, EGameEvet.RefreshUIByDataChange, EGameEvet.GameToHome);
        this.Listen(() => Write(Shown), EGameEvet.UpdateCoinUI, EGameEvet.languageRefresh);
        ShowArriving(false);
        SetIsTrggerClickEvent(mIsTrggerClickEvent);
        ShowCoupon();
        StartRoutine(WatchForAdvert());
    }

    protected override void OnDisable()
    {
        EndCoinActionState();
        base.OnDisable();
    }

    protected override void OnChanged(object? sender, EventArgs? args)
    {
        // Only the end of a flight is announced without an amount.
        if (args == null)
            ForgetFlights();
        Count(Shown, Balance - underWay);
    }

    private void OnCoinLanded(object? sender, EventArgs? args)
    {
        PlayAddCoinAction();
        CountUp();
    }

    private Tween CountUp()
    {
        CoinTextTweener?.Kill();
        return CoinTextTweener = Tween.Count(
            tempCoin,
            Balance,
            ArrivalSeconds,
            count => upText.Text = Format(tempCoin = count)
        );
    }

    private void ShowArriving(bool arriving) => (upText.Node.Active, Amount.Node.Active) = (arriving, !arriving);

    private void ShowCoupon() =>
        CouponTab.Active = mIsTrggerClickEvent && HasShop && GameCouponDataEntiy.Current.Holds(ECouponType.ShopCoupon);

    private IEnumerable<Wait> WatchForAdvert()
    {
        while (true)
        {
            AdTip.Active =
                mIsTrggerClickEvent
                && AdsManager.IsNeedShow(GameAdType.motivationa_Video)
                && MotivationalVideoSystem.RestLeft < TimeSpan.Zero;
            yield return Wait.Seconds(AdvertCheckSeconds);
        }
    }
}
