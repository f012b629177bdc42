/*
 * Edits the saved display name in a single text field. OpenWindow puts the stored name into the
 * field, and OkButtonClick saves and reports the trimmed text before closing.
 */
namespace Veltrane.Game.Home;

/// <summary>Lets the player choose a display name.</summary>
public sealed class pkUIEditNamePanel : UiWindow
{
    private const int LongestName = 16;

    private TextField input = null!;

    public override void OpenWindow(object?[] param) => input.Text = PlayerDataEntity.Current.PlayerName ?? "";

    public void OkButtonClick()
    {
        // " Ann " is saved as "Ann". Text made only of spaces trims to length 0, so the old name
        // stays and the window still closes.
        if (input.Text.Trim() is { Length: > 0 } name)
        {
            PlayerDataEntity.Current.PlayerName = name;
            TGATrackManager.TGATrackUserResourceInfoByEvent(ETGAUserEvent.role_name, name);
        }
        CloseUIWindow();
    }

    [Template(nameof(pkUIEditNamePanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUIEditNamePanel>(
            "SETTING_LANGUAGE_NAME_INFO",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Notices/WavingCrab"),
                    Kit.Field(420, "SETTING_LANGUAGE_NAME_NAME", LongestName).Into(out panel.input),
                    Kit.Footer(Kit.Primary("SETTING_LANGUAGE_NAME_BUTTON_OK", panel.OkButtonClick)),
                ],
            ribbon: Tone.Blue
        );
}
