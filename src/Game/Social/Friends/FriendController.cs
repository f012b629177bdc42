namespace Veltrane.Game.Social;

/// <summary>The client of the server's friend service.</summary>
public sealed class FriendController : DravikSingletion<FriendController>
{
    /// <summary>The text that an invitation shares; empty until the link has arrived.</summary>
    public string InviteUrl { get; set; } = "";

    // Pending: friends
    public void GetFriendRequest() { }

    // Pending: friends
    public void AcceptInvite() { }
}
