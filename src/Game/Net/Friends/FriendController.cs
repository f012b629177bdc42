namespace Veltrane.Game.Net.Friends;

/// <summary>The client of the server's friend service.</summary>
public sealed class FriendController : DravikSingletion<FriendController>
{
    // Pending: friends
    public void AcceptInvite() { }
}
