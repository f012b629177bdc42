/*
 * Asks the player for a name or a code and hands the resulting account to the visit that opened
 * the window. Create and SignIn both go through Ask, which sends one request at a time and puts
 * the reply in the account field. A new account leads to the welcome page with its code, while a
 * known one closes the window at once. The answer itself is given only when the node is removed,
 * from whatever the account field holds then.
 */
namespace Veltrane.Game.Platform;

/// <summary>
/// Where the <see cref="LocalSignIn"/> makes an account for a name, or opens one by its code. However it goes away, the
/// sign-in gets exactly one answer.
/// </summary>
public sealed class LocalSignInDialog : UiWindow<LocalSignInDialog.Visit>
{
    private const int LongestName = 16;
    private const int LongestCode = 20;
    private const float FieldWidth = 340;

    private Image badge = null!;
    private TextField nameField = null!,
        codeField = null!;
    private Label shownCode = null!;
    private Node form = null!,
        welcome = null!;
    private Visit visit = null!;
    /// <summary>
    /// Null until a reply brings an account, and what the removal reports: null there means that
    /// the player backed out.
    /// </summary>
    private OutsideAccount? account;
    private bool isAsking;

    /// <param name="Done">Gets null when the player has backed out.</param>
    public sealed record Visit(LocalSignIn Provider, Action<OutsideAccount?> Done);

    protected override void OpenWindow(Visit arguments)
    {
        (visit, account, isAsking) = (arguments, null, false);
        Part<Label>("Title").SetKey(ProviderLook.NameKeyOf(visit.Provider.Platform));
        badge.Show(ProviderLook.IconOf(visit.Provider.Platform));
        (nameField.Text, codeField.Text) = (PlayerDataEntity.Current.PlayerName ?? "", visit.Provider.LastCode);
        (form.Active, welcome.Active) = (true, false);
        // Answering on removal covers each way of closing. The account is copied before the post
        // and the visit comes from the captured arguments, so opening the window again, which
        // resets the fields, cannot change an answer still on its way.
        Node.Require<UiObject>().Removed += () =>
        {
            var chosen = account;
            World.Post(() => arguments.Done(chosen));
        };
    }

    private void Create()
    {
        // A name of blanks is stopped here without a request. Trimming serves the test only; the
        // text goes out as it was typed.
        if (nameField.Text.Trim() == "")
            ShowTip("SETTING_LANGUAGE_NAME_NAME");
        else
            Ask(
                visit.Provider.Create,
                nameField.Text,
                made =>
                {
                    // The window stays open so that the player can note the code. The account is
                    // already set, so closing from here on signs in, whichever way it is done.
                    shownCode.Text = made.code;
                    (form.Active, welcome.Active) = (false, true);
                }
            );
    }

    /// <summary>
    /// The player knows this code already, so there is nothing to show and closing delivers the
    /// account.
    /// </summary>
    private void SignIn() => Ask(visit.Provider.Open, codeField.Text, _ => CloseUIWindow());

    private void Ask(
        Action<string, Action<LocalSignIn.AccountReply?>> send,
        string typed,
        Action<OutsideAccount> opened
    )
    {
        // Without this, a second tap during a request could make a second account, and a late one
        // could replace the account already received.
        if (isAsking || account != null)
            return;
        isAsking = true;
        // Remembers who asked, as the visit field changes when the window is opened again.
        var asker = visit;
        send(
            typed,
            reply =>
            {
                // A late reply must not fill in a window that has closed or now serves another
                // visit.
                if (!IsLive || !ReferenceEquals(visit, asker))
                    return;
                (isAsking, account) = (false, reply?.data);
                // A missing reply has no code to match ParameterError, so it shows NO_INTERNET, as
                // does any other refusal.
                if (account != null)
                    opened(account);
                else
                    ShowTip(reply?.code == (int)ENetCodeType.ParameterError ? "ACCOUNT_CODE_WRONG" : "NO_INTERNET");
            }
        );
    }

    private void ShowTip(string key) => OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), Node, key);

    /// <summary>
    /// Each Into fills a field of the dialog while the tree is built, so OpenWindow can rely on
    /// them. The badge's first picture is only a filler until OpenWindow shows the provider's own.
    /// </summary>
    [Template(nameof(LocalSignInDialog), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<LocalSignInDialog>(
            "",
            Kit.Medium,
            dialog =>
                [
                    Kit.Row(
                        20,
                        Kit.Picture(ProviderLook.IconOf(LoginPlatformType.FaceBook), 110).Into(out dialog.badge),
                        Kit.Text("ACCOUNT_STAND_IN", TextLook.Body.Sized(22), 500).Aligned(Edge.Left)
                    ),
                    Kit.Column(
                            12,
                            Way(
                                "ACCOUNT_NEW",
                                Kit.Field(FieldWidth, "SETTING_LANGUAGE_NAME_NAME", LongestName)
                                    .Named("Name")
                                    .Into(out dialog.nameField),
                                Kit.Primary("ACCOUNT_CREATE", dialog.Create, Kit.SmallButton)
                            ),
                            Way(
                                "ACCOUNT_KNOWN",
                                Kit.Field(FieldWidth, "ACCOUNT_CODE_HINT", LongestCode)
                                    .Named("Code")
                                    .Into(out dialog.codeField),
                                Kit.Secondary("LOGIN", dialog.SignIn, Kit.SmallButton)
                            )
                        )
                        .Into(out dialog.form),
                    Kit.Column(
                            Kit.Body("ACCOUNT_KEEP_CODE"),
                            Kit.Card(560, 100, golden: true)
                                .AddChildren(
                                    Kit.Value("", TextLook.Heading.Sized(46))
                                        .Sized(510, 64)
                                        .At(0, 3)
                                        .Into(out dialog.shownCode)
                                ),
                            Kit.Primary("SETTING_LANGUAGE_NAME_BUTTON_OK", () => dialog.CloseUIWindow())
                                .Named("Continue")
                        )
                        .Into(out dialog.welcome),
                ],
            ribbon: Tone.Blue
        );

    /// <summary>
    /// The widths have to fit the 640 of the well: a field of 340 set in by 24 and a button of 230
    /// set in by 24 leave 22 between them.
    /// </summary>
    private static Node Way(string key, Node field, Node button) =>
        Kit.Well(640, 130)
            .AddChildren(
                Kit.Body(key).Sized(590, 34).Aligned(Edge.Left).Pin(Edge.TopLeft, 26, -12),
                field.Pin(Edge.BottomLeft, 24, 19),
                button.Wide(230).Pin(Edge.BottomRight, -24, 14)
            );
}
