/*
 * Hides itself while the gift is being collected, and comes back if that fails; either way the
 * gifts are fetched again.
 */
namespace Veltrane.Game.Social;

/// <summary>A gift of coins from a friend.</summary>
public sealed class CoinFriendItem : FriendRow
{
    private Node SendBtn = null!;

    public void SendCoinClick()
    {
        if (!Service.CheckNetState())
            return;
        Node.Active = false;
        Service.CollectCoinFriendRequest(new() { give_coin_id = info.id }, info.coin, Collected);
    }

    protected override Node[] Controls() =>
        [
            Kit.Amount("Icons/Coin", Kit.Grouped(info.coin)),
            ActionButton("MAIL_COLLECT", SendCoinClick).Into(out SendBtn),
        ];

    protected override void ShowState() => SendBtn.Active = !info.IsOwn();

    private void Collected(bool isCollected)
    {
        Refresh(isShown: !isCollected);
        // Taken out at once, so that the red dot, which counts entries, need not wait for the
        // fetch.
        if (isCollected)
            Service.CoinFriends.friends.Remove(info);
        Service.GetCoinFriendRequest();
    }
}
