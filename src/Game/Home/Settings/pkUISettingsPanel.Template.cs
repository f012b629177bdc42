/*
 * Lays out the settings window and fills the fields that the rest of the class works with. Build
 * sets up the tabs, the setting rows, the hidden mail box and the footer. Texts left empty here
 * are written by RefreshUI, which also decides which footer buttons show.
 */
using Veltrane.Game.Social;

namespace Veltrane.Game.Home;

public sealed partial class pkUISettingsPanel
{
    private const float RowWidth = 630;
    private const float RowHeight = 76;

    private ToggleGroup Tabbtns = null!;
    private UIMailBox uiMailBox = null!;
    /// <summary>
    /// LoginBtn and FeedBackButtonGO are the footer buttons as nodes, to show or hide. accountText
    /// and FBText are the labels of those same buttons, to reword.
    /// </summary>
    private Node Setting = null!,
        FeedBackButtonGO = null!,
        LoginBtn = null!,
        editName = null!;
    private Label nameText = null!,
        userIdText = null!,
        currentLanguageText = null!,
        FBText = null!,
        accountText = null!;

    /// <summary>
    /// The names given with Part are the ones that the panel looks up through UI, such as "Red (1)"
    /// for the mail dot. A name changed here must change there too.
    /// </summary>
    [Template(nameof(pkUISettingsPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUISettingsPanel>(
            "SETTING_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Tabs(["SETTING_TITLE", "SETTING_MAIL"], panel.ShowTab, 240)
                        .AddChildren(Kit.RedDot().Part("Red (1)"))
                        .Into(out panel.Tabbtns),
                    panel.SettingRows().Into(out panel.Setting),
                    UIMailBox.Build(RowWidth, 380).Hidden().Into(out panel.uiMailBox),
                    Kit.Footer(
                        Kit.Primary("LOGIN", panel.AccountButtonClick)
                            .Into(out panel.LoginBtn)
                            .Into(out panel.accountText),
                        Kit.Secondary("FEEDBACK", panel.FeedBackButtonClick)
                            .Into(out panel.FeedBackButtonGO)
                            .Into(out panel.FBText)
                    ),
                ],
            onClose: panel => panel.CloseButtonClick(),
            ribbon: Tone.Blue
        );

    /// <summary>
    /// The language button and both labels of the player's row start empty and get their text in
    /// RefreshUI. Rich text is off for the name, so that markup typed by a player shows as plain
    /// characters.
    /// </summary>
    private Node SettingRows() =>
        Kit.Column(
            10,
            Line("Kit/GlyphSound", Kit.Heading("SOUND"), AudioSwitch.Build(new pkUISoundButton())),
            Line("Kit/GlyphMusic", Kit.Heading("MUSIC"), AudioSwitch.Build(new pkUIMusicButton())),
            Line(
                "Kit/GlyphGlobe",
                Kit.Heading("SETTING_LANGUAGE_TITLE"),
                Kit.Secondary("", LanguageButtonClick, new Vector2(200, 62))
                    .Named("Language")
                    .Into(out currentLanguageText)
            ),
            Line(
                "Kit/GlyphPerson",
                Kit.Value("", TextLook.Body).Into(out nameText).Set<Label>(label => label.RichText = false),
                Kit.Value("", TextLook.Caption, maxWidth: 230).High(30).Into(out userIdText),
                Kit.IconButton("Kit/GlyphEdit", () => OpenPanelMangr.OpenUIWindow(nameof(pkUIEditNamePanel)), size: 58)
                    .Into(out editName)
            ),
            Kit.Row(
                10,
                Link("GAMETECH_TITLT", () => OpenPanelMangr.OpenUIWindow(nameof(pkPlayerMethodPanel))),
                Link("PRIVACY_POLICY", PrivacyButtonClick),
                Link("TEAM_OF_SERVICE", TeamButtonClick)
            )
        );

    /// <summary>
    /// The name takes up the spare width of the row, which pushes the controls to its far end.
    /// </summary>
    private static Node Line(string glyph, Node name, params Node[] controls) =>
        Kit.ListRow(RowWidth, [Kit.Picture(glyph, 42).Tinted(Palette.Wood), name.Growing(), .. controls])
            .High(RowHeight);

    /// <summary>
    /// The text key doubles as the part's name. OpenWindow finds the PRIVACY_POLICY and
    /// TEAM_OF_SERVICE links by it, to hide those that have no address.
    /// </summary>
    private static Node Link(string key, Action open) =>
        Kit.Tappable(Kit.Box(200, 44, Kit.Text(key, TextLook.Caption.Colored(Palette.Blue)).Sized(200, 28)), open)
            .Part(key);
}
