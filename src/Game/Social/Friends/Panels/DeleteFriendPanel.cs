/*
 * Holds the removal until the player confirms: OpenWindow stores it, DeleteClick hands it to the
 * closing of the window as closeFinish, and CloseUI closes without it.
 */
namespace Veltrane.Game.Social;

/// <summary>Asks before a friend is removed. It is opened with their name and the removal.</summary>
public sealed class DeleteFriendPanel : UiWindow
{
    private Action? _event;

    public override void OpenWindow(object?[] param)
    {
        _event = param[1] as Action;
        // Build turns rich text off on this label, so that tags in a player's name are not
        // interpreted.
        Part<Label>("Dec").SetKey("FRIEND_DELETE", param[0]);
    }

    public void DeleteClick() => CloseUIWindow(closeFinish: _event);

    public void CloseUI() => CloseUIWindow();

    [Template(nameof(DeleteFriendPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<DeleteFriendPanel>(
            "HOME_FRIENDS",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Notices/WavingCrab"),
                    Kit.Body("").Set<Label>(label => label.RichText = false).Part("Dec"),
                    Kit.Footer(Kit.Secondary("QUIT_NO", panel.CloseUI), Kit.Warning("QUIT_YES", panel.DeleteClick)),
                ]
        );
}
