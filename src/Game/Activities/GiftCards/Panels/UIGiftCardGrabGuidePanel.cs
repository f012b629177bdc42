/*
 * Shows the rules as pages side by side in a horizontal scroll, each as wide as the view. The
 * PageView gets SetPageIndex as its callback, which colours the dots and enables the arrows. The
 * arrows only ask the PageView to move, so a drag and a tap share the same update.
 */
namespace Veltrane.Game.Activities.GiftCards;

/// <summary>The rules of the gift-card grab, on pages that are dragged or turned by arrows.</summary>
public sealed class UIGiftCardGrabGuidePanel : UiWindow
{
    /// <summary>
    /// Must match the number of pages in Drawings, as the dots, the arrow limits and the clamp in
    /// Turn go by it.
    /// </summary>
    private const int Pages = 3;
    private const float PageWidth = 1366,
        PageHeight = 470;

    /// <summary>
    /// Filled in page order while the panel is built, so a dot's index is its page.
    /// </summary>
    private readonly List<Image> pointList = [];
    private PageView rect = null!;
    private Button previous = null!,
        next = null!;

    public override void OpenWindow(object?[] param)
    {
        rect.Init(0, SetPageIndex);
        // Sets the dots and arrows for the first page directly, without relying on Init to report
        // it.
        SetPageIndex(0);
    }

    [Template(nameof(UIGiftCardGrabGuidePanel), PrefabType.UI, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Panel<UIGiftCardGrabGuidePanel>(
            panel =>
                [
                    Kit.ReadingBackdrop(),
                    Kit.Ribbon("ACTIVITY_HOW_TO_PLAY", 620, Tone.Blue).At(0, 290),
                    Kit.Scroll<PageView>(PageWidth, PageHeight, Kit.Row(0, Drawings()), horizontal: true)
                        .At(0, -10)
                        .Into(out panel.rect),
                    Kit.Row([
                            Kit.RoundButton("Kit/GlyphLeft", () => panel.Turn(-1)).Into(out panel.previous),
                            .. Enumerable
                                .Range(0, Pages)
                                .Select(_ => Kit.Picture("Kit/Circle", 22).Set<Image>(panel.pointList.Add)),
                            Kit.RoundButton("Kit/GlyphRight", () => panel.Turn(1)).Into(out panel.next),
                        ])
                        .At(0, -300),
                    Kit.CloseButton(() => panel.CloseUIWindow()).Pin(Edge.TopRight, -20, -16),
                ],
            PanelMotion.Fade
        );

    private static Node[] Drawings() =>
        [
            Page("GIFT_CARD_RULE_PICK", Card("puke1"), Card("puke2", "Icons/Gift"), Card("puke1"), Card("puke1")),
            Page("GIFT_CARD_RULE_LOSE", Card("pukeLost", "ItemIcon/iconItem_1076"), Kit.Showpiece("Icons/CoinsMedium")),
            Page("GIFT_CARD_RULE_SUPER", Card("puke3"), Kit.Showpiece("Icons/Star"), Card("puke3")),
        ];

    private static Node Page(string key, params Node[] pictures) =>
        Kit.Box(
            PageWidth,
            PageHeight,
            Kit.Row(30, pictures).At(0, 70),
            Kit.Text(key, TextLook.Light.Sized(32)).Sized(900, 120).At(0, -160)
        );

    /// <summary>
    /// Without a picture the card shows only its side.
    /// </summary>
    private static Node Card(string side, string? picture = null) =>
        Kit.Picture($"GiftCards/{side}", 190, 262).AddChildren(picture == null ? [] : [Kit.Picture(picture, 124)]);

    /// <summary>
    /// The clamp holds a step past either end: from page 2, a step of 1 gives 3 and is held at 2.
    /// </summary>
    private void Turn(int step) => rect.pageTo(Math.Clamp(rect.currentPageIndex + step, 0, Pages - 1));

    /// <summary>
    /// Page 0 disables the left arrow, and page 2 the right one.
    /// </summary>
    private void SetPageIndex(int index)
    {
        (previous.Interactable, next.Interactable) = (index > 0, index < Pages - 1);
        foreach (var (page, point) in pointList.Index())
            point.Color = page == index ? Palette.Gold : Palette.Grey;
    }
}
