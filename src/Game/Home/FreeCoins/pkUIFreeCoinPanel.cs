/*
 * Offers free coins while the day's free claims last, then coins for videos. CheckShowState picks
 * the picture, button and text from PlayerCoinGetRvRewardManager: on opening, each second, after
 * the coins land and when a video's rest ends. Both buttons lead to Pay, which holds the shown
 * balance back, adds the coins at once and starts the shower; Land then releases the balance and
 * refreshes. While it is held back, the panel keeps its old state.
 */
using static Veltrane.Game.Home.PlayerCoinGetRvRewardManager;

namespace Veltrane.Game.Home;

/// <summary>Gives the day's free coins, and after those coins for a video. Its parameter is what led the player here.</summary>
public sealed class pkUIFreeCoinPanel : UiWindow
{
    private Node FreeBoxObj = null!,
        RvBoxObj = null!,
        Btn_Free = null!,
        Btn_Rv = null!,
        Btn_CD = null!,
        Btn_NoChance = null!;
    private Label Txt_BtnFree = null!,
        Txt_BtnRv = null!,
        Txt_CdText = null!,
        Txt_NoChance = null!,
        amount = null!,
        explanation = null!;
    private ParticleEmitter sparkles = null!;
    private pkUIBtnCoin balance = null!;
    private CoinRewardItem shower = null!;
    private EOpen_source_coins eOpen_Source_Coins;

    public enum PanelShowType
    {
        FreeCoinShow,
        RvCoinShow,
    }

    public PanelShowType panelShowType { get; private set; }

    private static int FreeCoins => ConstConfig.mData.freeCoinsNumber;

    private static int VideoCoins => ConstConfig.mData.freeRvGetCoinsNumber;

    public static void Open(EOpen_source_coins source) =>
        OpenPanelMangr.OpenUIWindow(nameof(pkUIFreeCoinPanel), source);

    public override void OpenWindow(object?[] param)
    {
        // The source is unboxed, so opening the window with a null one throws; Open supplies it.
        eOpen_Source_Coins = (EOpen_source_coins)param[0]!;
        Txt_BtnFree.SetKey("ADD_NUMBER_COINS", FreeCoins);
        CheckShowState();
        // Keeps the countdown moving and picks up a change of day while the panel stays open;
        // OnDisable cancels it.
        CallEvery(1, 1, CheckShowState);
    }

    /// <summary>Shows what there is to have, once the coins of the last claim have landed.</summary>
    public void CheckShowState()
    {
        // IsLive matters because a video's rest can end, and call this, after the panel has
        // closed.
        if (!IsLive || balance.IsHeldBack)
            return;
        var isFree = CheckFreeCoinState();
        // Null means a free claim is left. It equals none of the states, so the three video
        // buttons below stay hidden, and the explanation takes its first arm.
        RewardState? video = isFree ? null : CheckRvCoinState();
        panelShowType = isFree ? PanelShowType.FreeCoinShow : PanelShowType.RvCoinShow;
        (FreeBoxObj.Active, Btn_Free.Active, RvBoxObj.Active) = (isFree, isFree, !isFree);
        Btn_Rv.Active = video == RewardState.CanShowRV;
        Btn_CD.Active = video == RewardState.CD;
        Btn_NoChance.Active = video == RewardState.NoChance;
        amount.Text = Kit.Grouped(isFree ? FreeCoins : VideoCoins);
        explanation.SetKey(
            video switch
            {
                null => "FREE_COINS_GIFT",
                RewardState.NoChance => "FREE_COINS_TOMORROW",
                _ => "FREE_COINS_VIDEO",
            }
        );
        // Outside the rest this writes the ready text or nothing, on a label whose button is then
        // hidden.
        Txt_CdText.Text = GetTimerFormat();
        ReflashCount();
    }

    public void BtnClickFree()
    {
        // A claim is paid only if it could be used up, so a click after the last one gives
        // nothing.
        if (SetFreeCoinOnce())
            Pay(FreeCoins, EAdd_coins_cost_type.free);
    }

    public void BtnClickRv() => RewardedVideo.Watch(GameAdType.FreeCoins, Node, RvCallBack);

    protected override void OnDisable() => CancelCalls();

    [Template(nameof(pkUIFreeCoinPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUIFreeCoinPanel>(
                "FREE_COINS_TITLE",
                Kit.Medium,
                panel =>
                    [
                        Kit.Row(
                            30,
                            Kit.Showpiece("ShopPanel/img_coins_5").Into(out panel.FreeBoxObj),
                            Kit.Showpiece("ShopPanel/img_coins_4")
                                .AddChildren(Kit.Picture("StartGamePanel/VideoTicket", 100).At(56, -52))
                                .Into(out panel.RvBoxObj),
                            Kit.Amount("Icons/Coin", style: TextLook.Prize).Into(out panel.amount)
                        ),
                        Kit.SparkleBurst(220).Hidden().Into(out panel.sparkles),
                        Kit.Body("").Sized(620, 70).Into(out panel.explanation),
                        Kit.Footer(
                            Kit.Primary("", panel.BtnClickFree)
                                .Named("TakeCoins")
                                .With(new BusyGrey(() => panel.balance.IsHeldBack))
                                .Into(out panel.Btn_Free)
                                .Into(out panel.Txt_BtnFree),
                            Kit.Advert("", panel.BtnClickRv)
                                .Named("WatchForCoins")
                                .With(new BusyGrey(() => panel.balance.IsHeldBack))
                                .Hidden()
                                .Into(out panel.Btn_Rv)
                                .Into(out panel.Txt_BtnRv),
                            Waiting("Icons/Clock").Into(out panel.Btn_CD).Into(out panel.Txt_CdText),
                            Waiting("Kit/GlyphVideo").Into(out panel.Btn_NoChance).Into(out panel.Txt_NoChance)
                        ),
                    ],
                ribbon: Tone.Gold
            )
            .Set<pkUIFreeCoinPanel>(panel =>
                panel.Node.AddChildren(
                    pkUIBtnCoin.Build(opensShop: true).Pin(Edge.TopLeft, 22, -14).Into(out panel.balance),
                    CoinRewardItem.Build().Into(out panel.shower)
                )
            );

    /// <summary>
    /// Looks like a button but cannot be pressed; it carries the countdown or the notice that no
    /// video is left.
    /// </summary>
    private static Node Waiting(string icon) =>
        Kit.TextButton("", Tone.Grey, icon: icon).Set<Button>(button => button.Interactable = false).Hidden();

    private void ReflashCount()
    {
        GetCountAndMaxCount(out var watched, out var limit);
        var isLimited = limit != VideoAllowance.NoLimit;
        // With a limit of 5 and 2 watched this reads (3/5); without a limit it names the coins
        // instead.
        Txt_BtnRv.Text = isLimited ? $"({limit - watched}/{limit})" : StrUtil.GetText("ADD_NUMBER_COINS", VideoCoins);
        Txt_NoChance.Text = StrUtil.GetText("FREE_COINS_BUTTON_2") + (isLimited ? $" (0/{limit})" : "");
    }

    private void RvCallBack()
    {
        // Recording first starts the rest, so the refresh in Land already finds the video used.
        // CheckShowState is passed on to run again when the rest is over.
        SetShowRVOnce(CheckShowState);
        Pay(VideoCoins, EAdd_coins_cost_type.rv);
    }

    private void Pay(int coins, EAdd_coins_cost_type cost)
    {
        // Holding back comes before the balance changes, so the number does not jump ahead of the
        // flying coins.
        balance.SetCoinActionState();
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, coins);
        shower.Init(amount.Node.Position, balance.CoinIcon.Position, coins, Land);
        TGATrackManager.TGATrack_Add_coins((int)eOpen_Source_Coins, (int)cost);
        CommonRewardManager.OpenRewardPanel([new(commonRewardType.coin, coins)]);
        sparkles.Node.Active = true;
        sparkles.Play();
    }

    private void Land()
    {
        // CheckShowState returns early while the balance is held back, so it must be released
        // first.
        balance.CatchUp();
        CheckShowState();
    }
}
