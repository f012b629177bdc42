/*
 * Offers the reward for one invitation and shows one of three controls: collect, a grey button
 * that explains the daily limit, or a collected mark. The click sends the claim, and Collected
 * records the result and refetches the list.
 */
namespace Veltrane.Game.Social;

/// <summary>Someone who came by the player's invitation, and the reward for that.</summary>
public sealed class InviteFriendItem : FriendRow
{
    private Button SendBtn = null!;
    private Node GrayBtn = null!,
        FinishTip = null!;

    public void SendCoinClick()
    {
        if (!Service.CheckNetState())
            return;
        SendBtn.Interactable = false;
        Service.CollectInviteFriendCoinRequest(new() { invite_id = info.id }, info.inviter_coin, Collected);
    }

    public static void ErrorTip() => FriendPanel.ShowTip(FriendPanel.Friend_Panel, "INVITE_UPPER");

    protected override Node[] Controls() =>
        [
            Kit.Amount("Icons/Coin", Kit.Grouped(info.inviter_coin)),
            ActionButton("MAIL_COLLECT", SendCoinClick).Into(out SendBtn),
            ActionButton("MAIL_COLLECT", ErrorTip, Tone.Grey).Named(nameof(GrayBtn)).Into(out GrayBtn),
            Mark("Kit/Tick", "FRIEND_COLLECTED").Into(out FinishTip),
        ];

    protected override void ShowState()
    {
        var isOpen = info.reward_status != 1;
        // With a limit of 5, the fifth reward of the day turns the remaining open rows grey once
        // the new count is fetched and they are rebuilt.
        var isAtLimit = Service.InviteFriends.today_receive_reward_num >= FriendController.DailyLimit;
        (FinishTip.Active, SendBtn.Node.Active, GrayBtn.Active) = (!isOpen, isOpen && !isAtLimit, isOpen && isAtLimit);
        SendBtn.Interactable = true;
    }

    private void Collected(bool isCollected)
    {
        // Marked on the held entry, so that Refresh shows the tick before the new list arrives.
        if (isCollected)
            info.reward_status = 1;
        Service.GetInviteFriendRequest();
        Refresh();
    }
}
