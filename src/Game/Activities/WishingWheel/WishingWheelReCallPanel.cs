/*
 * Shows a leaving player the package, its value, the current bonus and the time left, in a dialog
 * opened by the wheel window's AskToClose. Build lays out the nodes and fills the panel's fields,
 * which OpenWindow then sets from its two parameters. Both the close button and a purchase result
 * end in ClosePanel, which records that the recall has been seen.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.WishingWheel;

/// <summary>Offers the first package once more to a player who is leaving. Opened with the offer's record and the package.</summary>
public sealed class WishingWheelReCallPanel : UiWindow
{
    /// <summary>
    /// These fields are null until Build has assigned them through its out parameters, so nothing
    /// may use them earlier.
    /// </summary>
    private VipValueTab ValueTab = null!;
    private GrayBtn Btn = null!;
    private CountdownLabel endTime = null!;
    private Node dispoint = null!;
    private Label discount = null!;

    public override void OpenWindow(object?[] param)
    {
        var (offer, buyId) = ((OpenActivityInfo)param[0]!, (int)param[1]!);
        endTime.Format = CountdownLabel.Precise;
        // The time left is passed as a function, not as a number, so the label can ask for it
        // anew.
        endTime.Run(() => GameActivityController.GetTimeLeft(offer.activityId));
        Btn.Init(buyId);
        ValueTab.InitTab(buyId);
        dispoint.Active = offer.mdiscount > WishingWheelBuyPanel.NoBonus;
        discount.Text = StrUtil.Percent(offer.mdiscount - WishingWheelBuyPanel.NoBonus);
        // ClosePanel takes no result, so the panel closes whether the purchase succeeded or not.
        this.Listen(ClosePanel, EGameEvet.PurchaseProcessingResult);
    }

    public void ClosePanel()
    {
        // Stops listening first, so that a later purchase result can't count this closing twice.
        this.StopListening(EGameEvet.PurchaseProcessingResult);
        // AskToClose tests this count for 0, so raising it lets the player's next try to leave go
        // through.
        PlayerDataEntity.Current.WishingWheelReCall++;
        CloseUIWindow();
    }

    [Template(nameof(WishingWheelReCallPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<WishingWheelReCallPanel>(
            "WHEEL_STAY_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                        40,
                        Kit.Showpiece("Icons/CoinsLarge", 220)
                            .AddChildren(
                                WishingWheelBuyPanel
                                    .BonusBurst(out panel.discount)
                                    .Scaled(0.75f)
                                    .At(80, 70)
                                    .Into(out panel.dispoint),
                                VipValueTab.Build().At(-85, -70).Into(out panel.ValueTab)
                            ),
                        Kit.Column(Kit.Heading("WISH_RECALL", 340), Kit.Countdown(200).Into(out panel.endTime))
                    ),
                    Kit.Footer(GrayBtn.Build(Kit.BigButton).Into(out panel.Btn)),
                ],
            onClose: panel => panel.ClosePanel(),
            ribbon: Tone.Purple
        );
}
