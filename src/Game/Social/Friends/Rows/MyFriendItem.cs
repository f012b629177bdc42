/*
 * A row of the friend list, from which the player sends a friend a daily gift or deletes them.
 * Controls builds the buttons and marks once, and ShowState then picks which of them are visible
 * from the friend's record and the shared Service.MyFriends counters. Both requests start only if
 * Service.CheckNetState passes, and a success ends in a new request for the friend list.
 */
namespace Veltrane.Game.Social;

/// <summary>A friend, who can be sent a gift once a day.</summary>
public sealed class MyFriendItem : FriendRow
{
    private Node RemoveBtn = null!,
        SendBtn = null!,
        GrayBtn = null!,
        FinishSend = null!,
        CoinTip = null!;

    public void SendCoinClick()
    {
        if (Service.CheckNetState())
            Service.SendCoinRequest(
                new()
                {
                    recipient_id = info.friend_id,
                    is_robot = info.is_robot,
                    is_system = info.is_system,
                },
                Sent
            );
    }

    /// <summary>
    /// The deletion itself runs only if DeleteFriendPanel invokes the Remove callback that it is
    /// given here.
    /// </summary>
    public void RemoveFriendClick()
    {
        if (Service.CheckNetState())
            OpenPanelMangr.OpenUIWindow(nameof(DeleteFriendPanel), Name.Text, (Action)Remove);
    }

    public static void ErrorTip() => FriendPanel.ShowTip(FriendPanel.Friend_Panel, "FRIEND_SEND_UPPER");

    protected override Node[] Controls() =>
        [
            Kit.Amount("Icons/Coin", Kit.Grouped(Service.MyFriends.give_coin)).Into(out CoinTip),
            ActionButton("FRIEND_SEND", SendCoinClick).Into(out SendBtn),
            ActionButton("FRIEND_SEND", ErrorTip, Tone.Grey).Named(nameof(GrayBtn)).Into(out GrayBtn),
            Mark("Kit/Tick", "FRIEND_SENT").Into(out FinishSend),
            Kit.Box(52, 52, CrossButton(RemoveFriendClick).Into(out RemoveBtn)),
        ];

    protected override void ShowState()
    {
        // Exactly one of tick, live button and grey button shows: a gift already sent gives the
        // tick even at the daily limit, and only an unsent one is split by the limit.
        var isOpen = info.is_today_give_coin != 1;
        var isAtLimit = Service.MyFriends.today_give_coin_num >= FriendController.DailyLimit;
        (FinishSend.Active, SendBtn.Active, GrayBtn.Active) = (!isOpen, isOpen && !isAtLimit, isOpen && isAtLimit);
        (CoinTip.Active, RemoveBtn.Active) = (isOpen, info.is_system != 1);
    }

    private void Sent(bool isSent)
    {
        if (!isSent)
            return;
        TGATrackManager.AddKeyEvent("friend_send_coins");
        AudioManager.PlaySound("friendGift");
        // The local record and the day's count change before Refresh, so the row need not wait for
        // the list requested below.
        info.is_today_give_coin = 1;
        Service.MyFriends.today_give_coin_num++;
        Refresh();
        Service.GetMyFriendRequest();
    }

    /// <summary>
    /// Deletion goes by info.id, while a gift is addressed by info.friend_id.
    /// </summary>
    private void Remove() =>
        Service.DeleteFriendRequest(
            info.id,
            isRemoved =>
            {
                if (isRemoved)
                    Service.GetMyFriendRequest();
            }
        );
}
