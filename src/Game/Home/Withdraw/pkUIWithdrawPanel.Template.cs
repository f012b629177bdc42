/*
 * Builds the payout window: a scrolling grid of cards on the left, the account column on the right
 * and a busy cover over both. While building, Into stores the labels and nodes in this part's
 * fields, and the window's other part later fills, shows and hides them. The cards come from the
 * Cards table, and the index of each ties its tap to its entry there and to its golden frame.
 */
namespace Veltrane.Game.Home;

public sealed partial class pkUIWithdrawPanel
{
    /// <summary>
    /// The distance from one row to the next: a card of 186 and a gap of 14. ScrollButtonClick
    /// moves by the same amount, so a change here keeps both in step.
    /// </summary>
    private const float RowPitch = 200;
    private const float CardGap = 14;
    private const float SideWidth = 400;

    /// <summary>
    /// One golden frame per card, in the order of Cards, since ChooseCard compares the place in
    /// this list with the chosen index.
    /// </summary>
    private readonly List<Node> frames = [];
    private ScrollView cardScrollView = null!;
    private Image moneyImage = null!;
    private Label balanceValueText = null!,
        contactText = null!,
        emailText = null!,
        bindingText = null!,
        changeEmailText = null!,
        tipsText = null!,
        moneyText = null!;
    private Node bindingButton = null!,
        emailButton = null!,
        cashoutLimitText = null!,
        mCahsoutBtnObject = null!,
        mGaLoading = null!;

    /// <summary>
    /// The busy cover is added to the window's own node after the dialog has been built, and so is
    /// not laid out as part of the row.
    /// </summary>
    [Template(nameof(pkUIWithdrawPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUIWithdrawPanel>(
                "WITHDRAW_TITLE",
                Kit.Large,
                panel => [Kit.Row(24, panel.CardList(), panel.Account())],
                ribbon: Tone.Green
            )
            .Set<pkUIWithdrawPanel>(panel =>
                panel.Node.AddChildren(
                    Kit.Backdrop()
                        .Named("Busy")
                        .AddChildren(Kit.Picture("Icons/Clock", 96).Pulsing(0.15f))
                        .Into(out panel.mGaLoading)
                )
            );

    /// <summary>
    /// Six cards in two columns make three rows, 3 x 186 + 2 x 14 = 586 high in a view of 460,
    /// hence the scrolling and the button at the lower edge.
    /// </summary>
    private Node CardList() =>
        Kit.Box(
            430,
            460,
            Kit.Scroll(430, 460, Kit.Grid(2, CardGap, Cards.Select(Card))).Into(out cardScrollView),
            Kit.RoundButton("Kit/GlyphDown", ScrollButtonClick, size: 52).At(Edge.Bottom)
        );

    private Node Card(Payout payout, int index)
    {
        const float width = 200,
            height = RowPitch - CardGap;
        var frame = Kit.Card(width, height, golden: true)
            .AddChildren(Kit.Picture("Kit/Tick", 44).At(Edge.TopRight, -28, -28));
        // Building a card also registers its frame, so each card must be built once and in order,
        // or the frames would no longer match the indices.
        frames.Add(frame);
        var face = Kit.Card(width, height)
            .AddChildren(
                frame,
                Kit.Picture(payout.Picture, 110).At(0, 26),
                Kit.Value($"${payout.Dollars}", TextLook.Prize.Sized(40)).At(0, -52)
            );
        // The index is captured for the tap, and the same number goes into the node's name.
        return Kit.Tappable(face, () => ChooseCard(index)).Named($"Payout{index}");
    }

    /// <summary>
    /// The bind and change buttons share one handler, and bindingEmail shows one of them at a time.
    /// For each, Into takes both the node, to show or hide it, and the label, to set its text. The
    /// withdraw button makes its own icon, so moneyImage has to be looked up by the name Icon after
    /// the button exists.
    /// </summary>
    private Node Account() =>
        Kit.Column(
            10,
            Kit.Heading("WITHDRAW_BALANCE").Sized(SideWidth, 42),
            Kit.Amount("ItemIcon/iconItem_0", style: TextLook.Prize).Into(out balanceValueText),
            Kit.Caption("").Into(out contactText),
            Kit.Body("").Sized(SideWidth, 36).Into(out emailText),
            Kit.Secondary("", ChangeEmailButtonClick, Kit.SmallButton)
                .Named("Bind")
                .Wide(300)
                .Into(out bindingButton)
                .Into(out bindingText),
            Kit.Secondary("", ChangeEmailButtonClick, Kit.SmallButton)
                .Named("Change")
                .Wide(300)
                .Into(out emailButton)
                .Into(out changeEmailText),
            Kit.Body("").Sized(SideWidth, 68).Into(out tipsText),
            Kit.TextButton("", Tone.Green, withdrawMoneyClick, icon: "Withdraw/Wallet")
                .Named("Withdraw")
                .Into(out mCahsoutBtnObject)
                .Into(out moneyText)
                .Set<Button>(button => button.Node.FindDeep("Icon")!.Into(out moneyImage)),
            Kit.Text("WITHDRAW_BUTTON_CANNOT_CASHOUT", TextLook.Body.Colored(Palette.Coral))
                .Sized(SideWidth, 84)
                .Into(out cashoutLimitText)
        );
}
