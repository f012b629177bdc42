/*
 * Lays out the VIP window and its help sheet, and keeps the nodes that change in fields. Build
 * stacks three blocks: the progress bar between two level emblems, the scrolling level pages with
 * their arrows, and a hidden level-up burst. The fields are filled while the blocks are built, so
 * they are null before that. Emblems and empty texts set here are only starting values.
 */
namespace Veltrane.Game.Shop;

public sealed partial class GameVipPanel
{
    private const string TipPanel = "VipTipPanel";

    /// <summary>
    /// Filled in level order from 0, so an index in this list is also the level of its page.
    /// </summary>
    private readonly List<VipItem> pages = [];
    private Label vipValueText = null!,
        upVipTip = null!;
    private Image NewLeve = null!,
        levelTip = null!,
        NextLevelTip = null!;
    private Node UpEff = null!,
        LeftBtn = null!,
        RightBtn = null!;
    /// <summary>
    /// Taken from the same node as vipValueText: the progress bar carries its own label, so moving
    /// or hiding one affects both.
    /// </summary>
    private ProgressBar LevelSlider = null!;
    private PageView pageView = null!;

    /// <summary>What the club is about, in pictures.</summary>
    internal static (string Picture, string TextKey)[] HelpSteps =>
        [
            ("ShopPanel/img_shop_basket", "VIP_HELP_BUY"),
            (VipLook.Emblem(5), "VIP_HELP_RISE"),
            ("ShopPanel/img_gift_2", "VIP_HELP_ENJOY"),
        ];

    [Template(nameof(GameVipPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<GameVipPanel>(
            "VIP_TITLE",
            Kit.Wide,
            panel => [panel.Progress(), panel.Pages(), panel.LevelUp()],
            panel => panel.CloseUI(),
            ribbon: Tone.Purple
        );

    /// <summary>
    /// The sheet needs no behaviour of its own, so it uses the plain window class. Its pictures and
    /// texts come from HelpSteps.
    /// </summary>
    [Template(TipPanel, PrefabType.UI)]
    private static Node BuildHelp() =>
        Kit.HelpSheet<BaseUiWindow>(
            "VIP_TITLE",
            HelpSteps.Select(step => (Kit.Picture(step.Picture, 190), step.TextKey))
        );

    /// <summary>
    /// The bar is 580 wide around -60, so it runs from -350 to 230. The 96-wide emblems end at -362
    /// and begin at 242, which leaves 12 on both sides; a new bar width means moving them too.
    /// </summary>
    private Node Progress() =>
        Kit.Box(
            1080,
            96,
            Kit.HelpButton(OpenVipTip).At(Edge.Left, 30),
            Kit.Picture(VipLook.Emblem(0), 96).At(-410, 0).Into(out levelTip),
            Kit.Value("", TextLook.Body.Sized(24)).Sized(580, 34).At(-60, 22).Into(out upVipTip),
            Kit.Progress(580, Tone.Gold, 36).At(-60, -18).Into(out LevelSlider).Into(out vipValueText),
            Kit.Picture(VipLook.Emblem(1), 96).At(290, 0).Into(out NextLevelTip),
            Kit.Secondary("HOME_SHOP", OnShowShop, Kit.SmallButton).Wide(170).At(Edge.Right, -90)
        );

    /// <summary>
    /// One page is built for each level including 0, hence the 1 added to the highest level. The
    /// scroll view is as wide as a single page, so one level fills it at a time.
    /// </summary>
    private Node Pages() =>
        Kit.Box(
            1080,
            VipItem.Height,
            Kit.Scroll<PageView>(
                    VipItem.Width,
                    VipItem.Height,
                    Kit.Row(
                        0,
                        Enumerable
                            .Range(0, VipDataEntity.HighestLevel + 1)
                            .Select(level => VipItem.Build().Named($"VipItem ({level})").Set<VipItem>(pages.Add))
                    ),
                    horizontal: true
                )
                .Into(out pageView),
            Kit.RoundButton("Kit/GlyphLeft", () => OnPageTurning(isLeft: true), size: 64)
                .At(Edge.Left, 14)
                .Into(out LeftBtn),
            Kit.RoundButton("Kit/GlyphRight", () => OnPageTurning(isLeft: false), size: 64)
                .At(Edge.Right, -14)
                .Into(out RightBtn)
        );

    /// <summary>
    /// Starts hidden and has no size of its own, so its parts are centred on one point. The -410
    /// matches the offset of levelTip in Progress, so change the two together to keep the burst in
    /// line with the current level's emblem.
    /// </summary>
    private Node LevelUp() =>
        Kit.Box(
                0,
                0,
                Kit.Rays(280),
                Kit.Picture(VipLook.Emblem(1), 124).Pulsing(0.12f).Into(out NewLeve),
                Kit.SparkleBurst()
            )
            .At(Edge.Top, -410, -126)
            .Hidden()
            .Into(out UpEff);
}
