/*
 * Presents the wheel that is paid for with CollectCard items and hands out what it lands on. The
 * state of a spin lives in TurntableSystem: while IsMove is set, the window refuses to close and
 * the counter ignores item changes. When RTurnOverCC reports the stop, RTurnOver refreshes the
 * counter and schedules Pay, which opens the award window. Only that window's callback, or
 * disabling the panel, clears IsMove here.
 */
namespace Veltrane.Game.Activities.CardTable;

/// <summary>The wheel that repeated cards pay for. It cannot be closed from a spin's start until its prize is claimed.</summary>
public sealed class UICollectCardTurntablePanel : UiWindow
{
    public const string TokenIcon = "ItemIcon/iconItem_1108";

    private const float SecondsToPrize = 0.6f;

    private UITurntableController controller = null!;
    private Label txtSpinCount = null!;
    private Label cost = null!;

    private static TurntableSystem Rules => TurntableSystem.Instance;

    public override void OpenWindow(object?[] param)
    {
        controller.Init(ETurntableType.CollectCardActivity);
        // Reads the price from the first system that offers this wheel, so at least one must
        // exist.
        cost.SetKey("CARD_TABLE_SPIN_COST", GameActivitySystemManager.GetSystems<ICollectCardWheel>()[0].OneLuckCount);
        UpdateUI();
    }

    public void CloseUI()
    {
        if (!Rules.IsMove)
            CloseUIWindow(isAnimator: false);
    }

    protected override void OnEnable()
    {
        Rules.RTurnOverCC += RTurnOver;
        this.Listen(OnItemsChanged, PlayerItemManager.GetItemGameEvent((int)commonRewardType.CollectCard));
    }

    protected override void OnDisable()
    {
        Rules.RTurnOverCC -= RTurnOver;
        CancelCalls();
        // Disabled in the middle of a spin, the panel can no longer reach Pay, whose delayed call
        // has just been cancelled. The prize, if there is one yet, is settled here instead, and
        // IsMove is released for the next opening.
        if (Rules.IsMove)
            Rules.Prize?.Settle();
        Rules.IsMove = false;
    }

    [Template(nameof(UICollectCardTurntablePanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<UICollectCardTurntablePanel>(panel =>
            [
                Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                Kit.Layer(
                    "Window",
                    new UITurntableController()
                        .Build(WheelLook.Lagoon with { Disc = "Ruby" })
                        .At(0, 10)
                        .Into(out panel.controller),
                    Kit.Showpiece(TokenIcon, 150).At(-490, 90),
                    Kit.Value("", TextLook.Prize).At(-490, -26).Into(out panel.txtSpinCount),
                    Kit.Value("", TextLook.Light).Sized(300, 110).Aligned(Edge.Top).At(-490, -130).Into(out panel.cost),
                    GameScene.Swaying(Kit.Picture("CardTable/cat", 280), 1.5f, 4).At(480, -200)
                ),
                Kit.CloseButton(panel.CloseUI).With(new BusyGrey(() => Rules.IsMove)).Pin(Edge.TopRight, -20, -16),
            ]
        );

    private void UpdateUI() =>
        txtSpinCount.Text = Kit.Grouped(PlayerItemManager.GetItemCount(commonRewardType.CollectCard));

    /// <summary>What a spin costs leaves the counter as the wheel stops.</summary>
    private void OnItemsChanged()
    {
        if (!Rules.IsMove)
            UpdateUI();
    }

    private void RTurnOver(FSpin_Coin_CollectCardCData row, int ResultIndex)
    {
        // Called directly, because IsMove is still set and OnItemsChanged would skip the refresh.
        UpdateUI();
        CallAfter(SecondsToPrize, Pay);
    }

    private void Pay()
    {
        // Expects a prize with at least one item. Only the first item is reported to tracking,
        // while the whole prize goes to the award window.
        var prize = Rules.Prize!;
        var won = prize.Items[0];
        if (won.IsCoins())
            TGATrackManager.AddCoinEvent("spin", won.Num);
        TGATrackManager.ItemChangeDot(won.Id, won.Num, Item_position.collectcardactivity);
        OpenPanelMangr.OpenUIGeneralAward(
            prize,
            () =>
            {
                // Closing is allowed from here on. The refresh after it picks up token changes
                // that were ignored during the spin, such as tokens won as the prize.
                Rules.IsMove = false;
                UpdateUI();
            }
        );
    }
}
