/*
 * Shows the player's level, stars, id, name, picture and item balances, and after closing may open
 * a shop or an offer. Build creates the labels and one icon cell for each entry of Balances, and
 * OpenWindow fills them with current values at each opening. OpenWindow also raises
 * OpenUserInfoCount, which FollowUp reads once the closing has finished, so the two depend on that
 * order.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Map;
using static Veltrane.Game.Core.commonRewardType;

namespace Veltrane.Game.Social;

/// <summary>The player's profile: their progress, id and balances. Its first close leads on to what they are short of.</summary>
public sealed class UserInfoPanel : UiWindow
{
    /// <summary>
    /// Stars of levels with an id up to and including 10000 count towards the map total; those of
    /// level 10001 do not.
    /// </summary>
    private const int LastMapLevelId = 10000;
    private const int MostCoinsForShop = 9999;

    /// <summary>
    /// The order here is the order of the cells in the grid of three columns.
    /// </summary>
    private static readonly commonRewardType[] Balances =
    [
        bigBossCard,
        Hurricane,
        dice,
        masterCard,
        addCardItem,
        removeObstacles,
        goBackItem,
        life,
        coin,
    ];

    /// <summary>
    /// Filled by Cell during Build, one icon for each entry of Balances and in the same order.
    /// OpenWindow pairs the two lists by position, and Zip would silently drop the surplus of a
    /// longer one.
    /// </summary>
    private readonly List<ItemIcon> ItemCount = [];
    private Label MapLevel = null!,
        MapStar = null!,
        ChallengeLevel = null!,
        ChallengeStar = null!,
        userId = null!,
        userName = null!;
    private Image Head = null!;

    public override void OpenWindow(object?[] param)
    {
        TGATrackManager.AddKeyEvent("person_show");
        // Raised on opening, so during the first visit the count is already 1, the value that
        // FollowUp tests for.
        PlayerDataEntity.Current.OpenUserInfoCount++;

        var (map, challenges) = (MapDataEntity.Current, ChallengeTaskChapterEntity.Current.GetFinishInfo());
        MapLevel.SetKey("PROFILE_LEVEL", $"{map.LevelID}");
        MapStar.Text =
            $"{map.LeverStarCount.Where(level => level.Key <= LastMapLevelId).Sum(level => (long)level.Value)}";
        ChallengeLevel.SetKey("PROFILE_LEVEL", challenges.LevelCount);
        ChallengeStar.Text = Kit.Grouped(challenges.StarCount);
        userId.Text = $"ID: {UserDataEntity.Current.UserId}";
        userName.Text = UserManager.Instance.GetUserName();
        // The picture comes through a callback, and a null one is replaced by the default head.
        UserManager.Instance.GetUserHeadImage(picture => Head.Sprite = picture ?? Sprite.Named("Friend/head_friend"));

        foreach (var (item, cell) in Balances.Zip(ItemCount))
        {
            cell.InitHideCount((int)item);
            cell.countText.Text = ItemIcon.CountText((int)item, PlayerItemManager.GetItemCount(item), prefix: "");
        }
    }

    public static void OpenShop() => OpenPanelMangr.OpenShopPanel();

    /// <summary>
    /// The follow-up is passed as closeFinish, so that a shop or offer opens after this window has
    /// closed and not on top of it.
    /// </summary>
    public void CloseUI() => CloseUIWindow(closeFinish: FollowUp);

    private static void FollowUp()
    {
        if (PlayerDataEntity.Current.OpenUserInfoCount != 1)
            return;
        // At most one window opens, and coins come first: 9999 coins lead to the shop, whatever
        // the items. With 10000 the master cards are checked, then the obstacle removers, and a
        // player who has some of both sees nothing.
        if (PlayerItemManager.GetCoinCout() <= MostCoinsForShop)
            OpenShop();
        else if (PlayerItemManager.GetItemCount(masterCard) == 0)
            GameActivityController.OpenActivity((int)ItemActivityType.PACK_OF_PROPS, isOpen: true, isTop: false);
        else if (PlayerItemManager.GetItemCount(removeObstacles) == 0)
            GameActivityController.OpenActivity((int)ItemActivityType.CLEAR_UP_OBSTACLES, isOpen: true, isTop: false);
    }

    [Template(nameof(UserInfoPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UserInfoPanel>(
            "PROFILE_TITLE",
            Kit.Large,
            panel =>
                [
                    Kit.Row(
                        20,
                        Kit.Column(
                            12,
                            panel.Portrait(),
                            Record("Map/Pin", "PROFILE_MAP", out panel.MapLevel, out panel.MapStar),
                            Record("Icons/Trophy", "HOME_CHALLENGE", out panel.ChallengeLevel, out panel.ChallengeStar)
                        ),
                        Kit.Well(410, 410).AddChildren(Kit.Grid(3, 10, [.. Balances.Select(_ => panel.Cell())]))
                    ),
                    Kit.Footer(Kit.Primary("HOME_SHOP", OpenShop)),
                ],
            panel => panel.CloseUI(),
            ribbon: Tone.Blue
        );

    /// <summary>
    /// Hands its two labels back through out parameters, because their texts are set only in
    /// OpenWindow.
    /// </summary>
    private static Node Record(string picture, string key, out Label level, out Label stars) =>
        Kit.CardRow(
            430,
            Kit.Picture(picture, 64),
            Kit.Column(
                0,
                Kit.Caption(key).Sized(190, 28).Aligned(Edge.Left),
                Kit.Heading("").Sized(190, 42).Aligned(Edge.Left).Into(out level)
            ),
            Kit.Amount("Icons/Star").Into(out stars)
        );

    /// <summary>
    /// Rich text is off for the name, so that markup typed into it shows as plain characters.
    /// </summary>
    private Node Portrait() =>
        Kit.Card(430, 178, golden: true)
            .AddChildren(
                RankArt.Avatar(136, out Head).At(-128, 3),
                Kit.Value("", TextLook.Heading)
                    .Sized(244, 44)
                    .At(74, 26)
                    .Into(out userName)
                    .Set<Label>(label => label.RichText = false),
                Kit.Value("", TextLook.Body).Sized(244, 36).At(74, -20).Into(out userId)
            );

    /// <summary>
    /// Must run once for each balance, since it also registers the icon in ItemCount.
    /// </summary>
    private Node Cell() => Kit.Picture("Kit/Tile", 120).AddChildren(ItemIcon.Build().Set<ItemIcon>(ItemCount.Add));
}
