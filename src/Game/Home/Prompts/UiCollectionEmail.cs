/*
 * Offers coins to a paying player in return for an e-mail address. IsOpen decides who is asked,
 * and BtLink reports the text if it looks like an address, then pays in either case. Both ways out
 * end in BtClose, whose saved flag keeps IsOpen false from then on.
 */
using System.Text.RegularExpressions;

namespace Veltrane.Game.Home;

/// <summary>Asks a paying player once for an e-mail address, and thanks them with coins whatever they type.</summary>
public sealed partial class UiCollectionEmail : UiWindow
{
    private const int FirstLevel = 50;
    private const int Coins = 10_000;
    private const int LongestAddress = 254;

    private TextField inputField = null!;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    /// <summary>
    /// Level 50 itself qualifies, and one payment is enough.
    /// </summary>
    public static bool IsOpen() =>
        Player is { UiCollectionEmail: false, payCount: >= 1 }
        && MapDataEntity.Current.LevelID >= FirstLevel
        && NetworkHelper.checkNetwork();

    public static bool CheckEmail(string? email) => Address().IsMatch(email?.Trim() ?? "");

    public override void OpenWindow(object?[] param) => inputField.Text = "";

    public void BtLink()
    {
        // A mismatch skips only the report. The coins and the closing follow regardless.
        if (CheckEmail(inputField.Text))
            TgaDotingMapShow();
        TGATrackManager.ItemChangeDot((int)commonRewardType.coin, Coins, Item_position.email);
        OpenPanelMangr.OpenUIGeneralAward([new(commonRewardType.coin, Coins)]);
        // Sets the flag that prevents the question, and so the payment, from coming again.
        BtClose();
    }

    public void BtClose()
    {
        // Runs for the close button as well, so dismissing the window without an answer also ends
        // the asking.
        Player.UiCollectionEmail = true;
        CloseUIWindow(isAnimator: false);
    }

    // The pattern nests repetitions, on which a backtracking search can take for ever.
    [GeneratedRegex(
        @"^([0-9a-zA-Z]([-.\w]*[0-9a-zA-Z])*@([0-9a-zA-Z][-\w]*[0-9a-zA-Z]\.)+[a-zA-Z]{2,9})$",
        RegexOptions.NonBacktracking
    )]
    private static partial Regex Address();

    [Template(nameof(UiCollectionEmail), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UiCollectionEmail>(
            "EMAIL_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                        30,
                        Kit.Showpiece("Offers/Letter"),
                        Kit.Amount("Icons/Coin", Kit.Grouped(Coins), TextLook.Prize)
                    ),
                    Kit.Body("EMAIL_TEXT"),
                    Kit.Field(520, "EMAIL_HINT", LongestAddress).Into(out panel.inputField),
                    Kit.Footer(Kit.Primary("EMAIL_SEND", panel.BtLink)),
                ],
            panel => panel.BtClose(),
            ribbon: Tone.Blue
        );

    private void TgaDotingMapShow() => TGATrackManager.AddKeyEvent("UserEmail", "UserEmailName", inputField.Text);
}
