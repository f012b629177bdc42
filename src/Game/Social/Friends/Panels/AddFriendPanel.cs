/*
 * Checks a typed player id against the friend list held by FriendController before anything is
 * sent, then has the service send the request. AddFriendClick switches the button off, and
 * Answered or a timer switches it on again. Success refetches the requests and the friends and
 * closes the window; failure shows a tip and leaves it open.
 */
using System.Globalization;

namespace Veltrane.Game.Social;

/// <summary>Asks for another player's id, and sends them a friend request.</summary>
public sealed class AddFriendPanel : UiWindow
{
    private const float RetrySeconds = 3;
    /// <summary>
    /// More digits than an int can hold: 999999999999 overflows, fails the parse and gets the
    /// ID_WRONG tip.
    /// </summary>
    private const int LongestId = 12;

    private Button AddBtn = null!;
    private TextField InputField = null!;
    private Label IdText = null!;

    private static FriendController Service => FriendController.Instance;

    public override void OpenWindow(object?[] param)
    {
        (AddBtn.Interactable, InputField.Text) = (true, "");
        IdText.SetKey("FRIEND_YOUR_ID", $"{UserDataEntity.Current.UserId}");
    }

    public override void OpenPanelOver() => InputField.Focus();

    public void AddFriendClick()
    {
        if (!Service.CheckNetState())
            return;
        var friends = Service.MyFriends.friends;
        if (friends.Count >= FriendController.MostFriends)
            FriendPanel.ShowTip(Node, "FRIEND_UPPER");
        else if (!int.TryParse(InputField.Text, CultureInfo.InvariantCulture, out var id))
            FriendPanel.ShowTip(Node, "ID_WRONG");
        else if (friends.Exists(friend => friend.friend_id == id))
            FriendPanel.ShowTip(Node, "ADD_WRONG");
        else
        {
            // This comes before the request because, without a login, Answered(false) runs inside
            // the call itself; switching off afterwards would undo its switching on.
            AddBtn.Interactable = false;
            // Brings the button back even if no reply has come by then.
            CallAfter(RetrySeconds, () => AddBtn.Interactable = true);
            Service.AddFriendRequest(id, Answered);
        }
    }

    public void InviteClick() => FriendPanel.ShareInvitation(Node);

    public void CloseUI() => CloseUIWindow();

    private void Answered(bool isSent)
    {
        if (isSent)
        {
            Service.GetAddFriendRequest();
            // If they had asked first, the two are friends now.
            Service.GetMyFriendRequest();
        }
        // The refetches above serve the shared lists, so they run even when the window has gone;
        // what follows touches its own controls.
        if (!IsLive)
            return;
        AddBtn.Interactable = true;
        if (isSent)
            CloseUI();
        else
            FriendPanel.ShowTip(Node, "ID_WRONG");
    }

    [Template(nameof(AddFriendPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<AddFriendPanel>(
            "FRIEND_ADD",
            Kit.Medium,
            panel =>
                [
                    Kit.Picture("Friend/Bottle", 150),
                    Kit.Field(460, "FRIEND_ID_HINT", LongestId).Into(out panel.InputField),
                    Kit.Body("").Into(out panel.IdText),
                    Kit.Footer(
                        Kit.Secondary("FRIEND_INVITE", panel.InviteClick),
                        Kit.Primary("FRIEND_SEND", panel.AddFriendClick).Into(out panel.AddBtn)
                    ),
                ],
            panel => panel.CloseUI(),
            ribbon: Tone.Green
        );
}
