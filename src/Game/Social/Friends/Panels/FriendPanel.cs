/*
 * Hosts the four lists on tabs, with buttons below to refresh, to add a friend and to share an
 * invitation. Build creates the tabs through TabbedLists, OpenWindow starts on the invitations,
 * and ShowTab makes one list active at a time. Data comes from FriendController: UpdateFriend asks
 * it for fresh lists, and its events bring the lists, the dots and the refresh button up to date.
 * The position of a tab is also its FriendTab value, so the two orders must agree. AddFriendPanel
 * and the rows borrow the static tip and sharing methods.
 */
namespace Veltrane.Game.Social;

/// <summary>The friend window: invitations, friends, gifts and requests, each on a tab.</summary>
public sealed class FriendPanel : UiWindow
{
    /// <summary>How often the red dots are looked at.</summary>
    public const float DotSeconds = 2;

    /// <summary>
    /// In FriendTab order, because the index is cast to that enum: index 2 is checked as Gifts.
    /// </summary>
    private readonly List<TabBtnControl> tabsControl = [];
    private ToggleGroup tabs = null!;
    private Button UpBtn = null!;

    /// <summary>The open window, over which its rows show their tips.</summary>
    public static Node? Friend_Panel { get; private set; }

    private static FriendController Service => FriendController.Instance;

    public override void OpenWindow(object?[] param)
    {
        TGATrackManager.AddKeyEvent("friend_show");
        Friend_Panel = Node;
        // The selection is silent, so ShowTab is called by hand to bring up the matching list.
        tabs.SelectSilently((int)FriendTab.Invites);
        ShowTab((int)FriendTab.Invites);
        UpBtn.Interactable = true;
    }

    public void UpdateFriend()
    {
        if (!Service.CheckNetState())
            return;
        DebugEx.Log("更新所有好友列表。。。。");
        // Stays off until a friend list arrives and raises UpdateMyFriendFinish, or until the
        // window is opened again.
        UpBtn.Interactable = false;
        Service.GetFriendRequest();
    }

    public static void OpenAddFriend() => OpenPanelMangr.OpenUIWindow(nameof(AddFriendPanel));

    public void InviteFriend()
    {
        TGATrackManager.AddKeyEvent("friend_invite_click");
        ShareInvitation(Node);
    }

    public void CloseUI() => CloseUIWindow();

    /// <summary>The desktop shares through the clipboard, which shows nothing by itself.</summary>
    internal static void ShareInvitation(Node window)
    {
        // False means that the invitation text has not arrived, and then no tip claims that it was
        // copied.
        if (Service.InviteFriendClick())
            ShowTip(window, "FRIEND_INVITE_COPIED");
    }

    internal static void ShowTip(Node? window, string key) =>
        OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), window, key);

    protected override void OnEnable()
    {
        // The friend list has no part in the dots, as CheckRed is false for its tab; its event
        // only frees the refresh button.
        this.Listen(EGameEvet.UpdateMyFriendFinish, () => UpBtn.Interactable = true);
        this.Listen(
            UpdateRedTip,
            EGameEvet.UpdateInviteFriendFinish,
            EGameEvet.UpdateCoinFriendFinish,
            EGameEvet.UpdateAddFriendFinish
        );
        UpdateRedTip();
        // Rows also change the held lists directly after a reply, which raises no event; the
        // repeated look picks that up.
        CallEvery(DotSeconds, DotSeconds, UpdateRedTip);
    }

    protected override void OnDisable() => CancelCalls();

    private void ShowTab(int chosen)
    {
        foreach (var (index, tab) in tabsControl.Index())
            tab.TabPanel.Active = index == chosen;
    }

    private void UpdateRedTip()
    {
        foreach (var (index, tab) in tabsControl.Index())
            tab.RedPosint.Active = Service.CheckRed((FriendTab)index);
    }

    [Template(nameof(FriendPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<FriendPanel>(
                "HOME_FRIENDS",
                Kit.Large,
                panel =>
                    [
                        panel.TabbedLists(
                            new InviteFriendPanel(),
                            new MyFriendPanel(),
                            new CoinFriendPanel(),
                            new MessageFriendPanel()
                        ),
                        Kit.Footer(
                            Kit.RoundButton("Kit/GlyphRetry", panel.UpdateFriend)
                                .Named("Refresh")
                                .Into(out panel.UpBtn),
                            Kit.Secondary("FRIEND_ADD", OpenAddFriend),
                            Kit.Primary("FRIEND_INVITE", panel.InviteFriend)
                        ),
                    ],
                panel => panel.CloseUI(),
                ribbon: Tone.Green
            )
            .Amid(
                "Wheels/Beach",
                Kit.Picture("Notices/WavingCrab", 230).At(-566, -250),
                Kit.Picture("Friend/Bottle", 210).At(574, -260)
            );

    /// <summary>
    /// Joins captions, lists and tab buttons by position alone. A new tab needs its caption, its
    /// list and its FriendTab value at the same place in each order; Zip would silently leave out a
    /// list that has no button.
    /// </summary>
    private Node TabbedLists(params FriendListPanel[] lists)
    {
        var row = Kit.Tabs(
                ["FRIEND_TAB_INVITES", "FRIEND_TAB_FRIENDS", "FRIEND_TAB_GIFTS", "FRIEND_TAB_REQUESTS"],
                ShowTab,
                204
            )
            .Into(out tabs);
        foreach (var (list, tab) in lists.Zip(tabs.Members))
        {
            tab.Node.AddChildren(Kit.RedDot().At(Edge.TopRight, -18, -6).Into(out Node dot));
            // Each list starts hidden, and OpenWindow shows the first.
            tabsControl.Add(new TabBtnControl(list.Build().Hidden(), dot));
        }
        return Kit.Column(
            0,
            row,
            Kit.Well(FriendListPanel.Width, FriendListPanel.Height).AddChildren(tabsControl.Select(tab => tab.TabPanel))
        );
    }

    private sealed record TabBtnControl(Node TabPanel, Node RedPosint);
}
