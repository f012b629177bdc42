/*
 * Opens with the stored address in the field, and on OK checks what was typed against a pattern. A
 * match is stored, announced through the BindingEmail event, on which pkUIWithdrawPanel redraws
 * its account column, and closes the window. Anything else leaves the window open.
 */
using System.Text.RegularExpressions;

namespace Veltrane.Game.Home;

/// <summary>Takes the e-mail address for payouts, which is kept with the player's save.</summary>
public sealed partial class pkUIWithdrawBindingPanel : UiWindow
{
    private const int LongestAddress = 254;

    private TextField EmailInputField = null!;

    /// <summary>
    /// Found by its path inside the field, so it depends on the names of the field's child nodes.
    /// </summary>
    private Label Placeholder => EmailInputField.Node.Child("View/Hint").Require<Label>();

    public static bool IsEmail(string text) => Address().IsMatch(text);

    public override void OpenWindow(object?[] param)
    {
        EmailInputField.Text = PlayerDataEntity.Current.WithdrawalEmail ?? "";
        // Puts back the usual hint, which a refused entry replaces with the error text.
        Placeholder.SetKey("EMAIL_HINT");
    }

    public void OkButtonClick()
    {
        var typed = EmailInputField.Text;
        if (IsEmail(typed))
        {
            // Stored before the event goes out, because the listener reads the address from the
            // player data and not from the event.
            PlayerDataEntity.Current.WithdrawalEmail = typed;
            EventListenerManager.Trigger(EGameEvet.BindingEmail, this);
            CloseUIWindow(isAnimator: false);
            TGATrackManager.TGATrackUserResourceInfoByEvent(ETGAUserEvent.mail_adress, typed);
        }
        else if (typed != "")
        {
            // The hint is the place of the error text, so the refused entry is cleared to make
            // room for it. An empty field changes nothing.
            EmailInputField.Text = "";
            Placeholder.SetKey("WITHDRAW_BINDING_WRONG_INFO");
        }
    }

    /// <summary>
    /// Blanks around the address are accepted. After the @ there must be at least one dot, and the
    /// last part must have two to five word characters.
    /// </summary>
    [GeneratedRegex(@"^\s*([A-Za-z0-9_-]+(\.\w+)*@(\w+\.)+\w{2,5})\s*$")]
    private static partial Regex Address();

    [Template(nameof(pkUIWithdrawBindingPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUIWithdrawBindingPanel>(
            "WITHDRAW_BUTTON_BINDING",
            Kit.Medium,
            panel =>
                [
                    Kit.Showpiece("Offers/Letter"),
                    Kit.Body("WITHDRAW_BINDING_INFO"),
                    Kit.Field(520, "EMAIL_HINT", LongestAddress).Into(out panel.EmailInputField),
                    Kit.Footer(Kit.Primary("WITHDRAW_BINDING_BUTTON_OK", panel.OkButtonClick)),
                ],
            ribbon: Tone.Blue
        );
}
