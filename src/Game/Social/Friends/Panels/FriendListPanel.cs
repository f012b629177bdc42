/*
 * Draws one of FriendController's lists as rows and draws it afresh when the event for that list
 * is raised. The base class owns the layout and the rebuilding; a subclass supplies the event, the
 * texts, the list, the kind of row and, where there is one, the daily count. Build must run first,
 * as it fills the fields that OnEnable and Rebuild use. Rows are not updated in place from a new
 * list: they are destroyed and made again.
 */
namespace Veltrane.Game.Social;

/// <summary>One tab of the friend window: a line about its list over the rows, or a picture while there are none.</summary>
/// <param name="changed">The event on which it is built again.</param>
public abstract class FriendListPanel(EGameEvet changed, string hintKey, string emptyPicture, string emptyKey)
    : Component
{
    public const float Width = 860,
        Height = 400;

    /// <summary>
    /// The scroll list starts this far down and gets 400 - 54 - 8 = 338 of the height.
    /// </summary>
    private const float HeadHeight = 54;

    private ScrollView scroll = null!;
    private Node InviteTip = null!,
        ViewTip = null!;
    private Label counter = null!;

    protected static FriendController Service => FriendController.Instance;

    /// <summary>
    /// Must be read from the service on each use: a fetch replaces the whole Friends object, so a
    /// kept reference would go on showing the old list.
    /// </summary>
    protected abstract Friends List { get; }

    /// <summary>How much of a daily limit is used, for a list that has one.</summary>
    protected virtual int? UsedToday => null;

    public Node Build() =>
        Kit.Layer(
                GetType().Name,
                Kit.Text(hintKey, TextLook.Body.Sized(22))
                    .Sized(Width - 230, 34)
                    .Aligned(Edge.Left)
                    .Pin(Edge.TopLeft, 30, -14)
                    .Into(out ViewTip),
                Kit.Pill("Icons/Gift", width: 150)
                    .Scaled(0.85f)
                    .Pin(Edge.TopRight, -22, -6)
                    .Named("Counter")
                    .Into(out counter),
                Kit.ScrollList(Width - 20, Height - HeadHeight - 8).Pin(Edge.Top, 0, -HeadHeight).Into(out scroll),
                Kit.Column(10, Kit.Showpiece(emptyPicture, 200), Kit.Body(emptyKey, Width - 160))
                    .At(0, 0)
                    .Into(out InviteTip)
            )
            .With(this);

    protected abstract FriendRow NewRow();

    protected override void OnEnable()
    {
        // The list may have arrived before this tab was shown, so the rows are built at once as
        // well as on the event.
        this.Listen(changed, Rebuild);
        Rebuild();
        scroll.ScrollToStart();
    }

    private void Rebuild()
    {
        // Without a daily limit UsedToday is null and the text comes out as "/5", which is never
        // seen because the next line hides the counter.
        counter.Text = $"{UsedToday}/{FriendController.DailyLimit}";
        Node.Child("Counter").Active = UsedToday != null;
        (InviteTip.Active, ViewTip.Active) = (List.friends.Count == 0, List.friends.Count > 0);
        // ToList takes a copy, so that destroying rows does not change the collection being
        // walked.
        scroll.Content.Children.ToList().ForEach(row => row.DestroyNow());
        scroll.Content.AddChildren(List.friends.ConvertAll(entry => NewRow().Build(entry, Width - 40)));
        // Done after the rows are added, so that they take the panel's layer too.
        scroll.Content.SetLayerDeep(Node.Layer);
    }
}

/// <summary>The players who came by the player's invitation.</summary>
public sealed class InviteFriendPanel()
    : FriendListPanel(
        EGameEvet.UpdateInviteFriendFinish,
        "FRIEND_INVITES_HINT",
        "Friend/Bottle",
        "FRIEND_INVITES_EMPTY"
    )
{
    protected override Friends List => Service.InviteFriends;

    /// <summary>
    /// Rewards collected, not invitations: 2 of them give "2/5".
    /// </summary>
    protected override int? UsedToday => List.today_receive_reward_num;

    protected override FriendRow NewRow() => new InviteFriendItem();
}

/// <summary>The player's friends.</summary>
public sealed class MyFriendPanel()
    : FriendListPanel(
        EGameEvet.UpdateMyFriendFinish,
        "FRIEND_FRIENDS_HINT",
        "Notices/WavingCrab",
        "FRIEND_FRIENDS_HINT"
    )
{
    protected override Friends List => Service.MyFriends;

    protected override int? UsedToday => List.today_give_coin_num;

    protected override FriendRow NewRow() => new MyFriendItem();
}

/// <summary>The gifts that wait for the player.</summary>
public sealed class CoinFriendPanel()
    : FriendListPanel(EGameEvet.UpdateCoinFriendFinish, "FRIEND_GIFTS_HINT", "Offers/Gifts", "FRIEND_GIFTS_EMPTY")
{
    /// <summary>
    /// UsedToday is not overridden for gifts, so this tab has no counter.
    /// </summary>
    protected override Friends List => Service.CoinFriends;

    protected override FriendRow NewRow() => new CoinFriendItem();
}

/// <summary>The open friend requests.</summary>
public sealed class MessageFriendPanel()
    : FriendListPanel(
        EGameEvet.UpdateAddFriendFinish,
        "FRIEND_REQUESTS_HINT",
        "Offers/Chatter",
        "FRIEND_REQUESTS_EMPTY"
    )
{
    protected override Friends List => Service.AddFriends;

    protected override FriendRow NewRow() => new MessageFriendItem();
}
