/*
 * Shows an accept button on another player's request and a waiting mark on the player's own. Both
 * clicks go through SendCoinClick, which hides the row until Answered either drops the entry or
 * brings the row back.
 */
namespace Veltrane.Game.Social;

/// <summary>A friend request: someone else's to answer, or the player's own to withdraw.</summary>
public sealed class MessageFriendItem : FriendRow
{
    private Node SendBtn = null!,
        WaitTip = null!;

    public void SendCoinClick(int status)
    {
        if (!Service.CheckNetState())
            return;
        // Hidden before sending, because without a login Answered(false) runs within the call and
        // must be the last to set this.
        Node.Active = false;
        // Withdrawing deletes the request, so status is ignored here.
        if (info.IsOwn())
            Service.DeleteFriendRequest(info.id, Answered);
        else
            Service.AcceptAddFriendRequest(new() { data_id = info.id, status = status }, Answered);
    }

    protected override Node[] Controls() =>
        [
            ActionButton("FRIEND_ACCEPT", () => SendCoinClick(AcceptAddFriendReqData.Accept)).Into(out SendBtn),
            Mark("Icons/Clock", "FRIEND_WAITING").Into(out WaitTip),
            CrossButton(() => SendCoinClick(AcceptAddFriendReqData.Remove)),
        ];

    protected override void ShowState() => (WaitTip.Active, SendBtn.Active) = (info.IsOwn(), !info.IsOwn());

    private void Answered(bool isDone)
    {
        Refresh(isShown: !isDone);
        if (!isDone)
            return;
        Service.AddFriends.friends.Remove(info);
        // An accepted request also makes a new friend.
        Service.GetMyFriendRequest();
        Service.GetAddFriendRequest();
    }
}
