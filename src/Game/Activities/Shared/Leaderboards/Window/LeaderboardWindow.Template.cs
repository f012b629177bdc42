/*
 * Builds the node tree that the rest of the class animates and fills. Build makes the panel and,
 * while the tree is put together, stores the parts needed later in the panel's fields; BuildList
 * does the same for the scrolling list. The fields are null until then, so nothing may read them
 * earlier. Parts that come later are drawn in front, which puts the reward tip last. The callback
 * for further parts therefore runs before RewardTip is set, and may use it only in handlers that
 * fire later.
 */
namespace Veltrane.Game.Activities;

public abstract partial class LeaderboardWindow
{
    protected const float ShortList = 420,
        TallList = 508;

    /// <summary>The middle of the room beside the list.</summary>
    protected const float SideX = -410;

    private ScrollView view = null!;
    private Node Content = null!;
    /// <summary>
    /// One spare row with two uses: it travels during the climb, and afterwards stands in at the
    /// edge while the player's own row is out of view.
    /// </summary>
    private RankingItem UserItem = null!;
    private ActivityClock TimeText = null!;
    private Podium podium = null!;
    private Node landing = null!;
    private RewardTipSlot _RewardTip = null!;
    /// <summary>
    /// Kept because FillList builds further rows with it whenever a board has more entries than
    /// rows.
    /// </summary>
    private string scoreIcon = "";

    protected RewardTipSlot RewardTip => _RewardTip;

    /// <summary>The framed list with the podium beside it.</summary>
    /// <param name="scoreIcon">The picture of what is counted.</param>
    /// <param name="scene">A picture that fills the screen; without one the screen is dimmed.</param>
    /// <param name="more">Further parts, placed from the middle of the screen.</param>
    protected static Node Build<T>(
        string title,
        string scoreIcon,
        Tone ribbon,
        float listHeight = ShortList,
        string? scene = null,
        Func<T, Node[]>? more = null
    )
        where T : LeaderboardWindow, new() =>
        Kit.Panel<T>(panel =>
            [
                scene == null
                    ? Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.86f))
                    : Kit.Scenery(scene).AddChildren(Kit.Twinkles(1300, 700)),
                Kit.Layer(
                    PanelMotions.WindowName,
                    [
                        Podium.Build().At(SideX, more == null ? -30 : 8).Into(out panel.podium),
                        Kit.Window(
                                title,
                                new Vector2(740, listHeight + 128),
                                [panel.BuildList(scoreIcon, listHeight)],
                                panel.ClosePanel,
                                ribbon
                            )
                            .Named("List")
                            .At(232, -22)
                            .AddChildren(ActivityClock.Build().At(Edge.Bottom, 0, 16).Into(out panel.TimeText)),
                        .. more?.Invoke(panel) ?? [],
                        RewardTipSlot.Build().Into(out panel._RewardTip),
                    ]
                ),
            ]
        );

    /// <summary>
    /// Content starts with no height, and FillList sets it from the number of entries. The spare
    /// row and the sparkles lie outside the scroll view, so they stay put while the list slides
    /// beneath them.
    /// </summary>
    private Node BuildList(string icon, float height)
    {
        scoreIcon = icon;
        var list = Kit.Box(
            RankingItem.Width,
            height,
            Kit.Well(RankingItem.Width + 16, height + 12),
            Kit.Scroll(RankingItem.Width, height, Kit.Box(RankingItem.Width, 0).Into(out Content)).Into(out view),
            RankingItem.Build(icon).Named("UserItem").Into(out UserItem),
            Kit.Box(0, 0, Kit.SparkleBurst().At(-220, 0), Kit.SparkleBurst(), Kit.SparkleBurst().At(220, 0))
                .Hidden()
                .Into(out landing)
        );
        // A tip is placed once, at its target's position, so it would hang in the wrong place
        // after a scroll.
        view.Scrolled += _ => _RewardTip.Remove();
        return list;
    }
}
