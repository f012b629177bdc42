/*
 * Runs the settings window, whose layout and fields are in the other half of the class. OpenWindow
 * records whether a level is being played and selects the settings tab. Each change of tab goes
 * through ShowTab, which sets what is visible and then calls RefreshUI to redraw names, captions
 * and footer buttons from the saved data. While the panel is enabled, sign-in and language events
 * also call RefreshUI, and a won level closes the panel.
 */
using System.Runtime.InteropServices;
using Veltrane.Game.Social;

namespace Veltrane.Game.Home;

/// <summary>The settings: sound, music, language, name, account, links and feedback, with the mail on a second tab.</summary>
public sealed partial class pkUISettingsPanel : UiWindow
{
    /// <summary>
    /// These are positions in the caption list given to Kit.Tabs, so the two must be kept in step.
    /// </summary>
    private const int SettingsTab = 0,
        MailTab = 1;

    /// <summary>Opened during a level, the panel offers to quit that in place of feedback.</summary>
    public bool isGameing { get; private set; }

    private static LoginPlatformType Account => UserDataEntity.Current.LoginPlatformType;

    public static void Open(bool isGameing) => OpenPanelMangr.OpenUIWindow(nameof(pkUISettingsPanel), isGameing);

    public override void OpenWindow(object?[] param)
    {
        // True only if the first argument is the boolean true; a null or empty array, or another
        // first value, gives false. It must be set before UpdateSetting, which reads it through
        // RefreshUI.
        isGameing = param is [true, ..];
        Tabbtns.Node.Active = UIManager.IsExitAsset("UIMailBoxPanel");
        UI["PRIVACY_POLICY"].Active = SDKManager.privacyURL != "";
        UI["TEAM_OF_SERVICE"].Active = SDKManager.termsURL != "";
        UpdateSetting();
        UpdateMailBoxRed();
    }

    public override void PassiveOpenPanelOver() => RefreshUI();

    public void UpdateSetting() => ShowTab(SettingsTab);

    public void UpdateMailBox() => ShowTab(MailTab);

    public void UpdateMailBoxRed() => UI["Red (1)"].Active = PlayerDataEntity.Current.MailBoxRewardInfos.Count > 0;

    public void RefreshUI()
    {
        // The visible tab is read from the node itself, so ShowTab has to switch the nodes before
        // it calls this.
        var onSettings = Setting.Active;
        nameText.Text = UserManager.Instance.GetUserName();
        // A connected account brings its own name, which others see in place of a chosen one.
        editName.Active = Account == LoginPlatformType.Visitors;
        userIdText.Text = $"{StrUtil.GetText("USER_ID")} {UserDataEntity.Current.UserId}";
        currentLanguageText.Text = LanguageItemModel.SettingsLabel(SetDataEntity.TextLanguage);
        FBText.SetKey(isGameing ? "STAGE_QUIT_LEVEL_BUTTON_QUIT" : "FEEDBACK");
        // During a level the button quits and needs no mail address; otherwise it shows only when
        // there is one. On the mail tab it is hidden either way.
        FeedBackButtonGO.Active = onSettings && (isGameing || SDKManager.feedbackEmail != "");
        LoginBtn.Active = onSettings && !isGameing && Accounts.AreOffered;
        accountText.SetKey(Account == LoginPlatformType.Visitors ? "LOGIN" : "LOG_OUT");
    }

    public void FeedBackButtonClick()
    {
        if (!isGameing)
        {
            World.Host.OpenLink(FeedbackMail());
            // The desktop does not tell whether a program has taken the link.
            OpenPanelMangr.OpenGameTextTip(
                nameof(GameTextTip),
                Node,
                StrUtil.GetText("FEEDBACK_ADDRESS", SDKManager.feedbackEmail)
            );
            return;
        }
        GameDotting.SetAfDotting(EAfDottingType.setting_quitwindow_quit_click);
        // The exit panel is passed as closeFinish, so that it opens after this window has closed
        // and not over it.
        CloseUIWindow(closeFinish: OpenPanelMangr.OpenExitLevelPanel);
    }

    public static void PrivacyButtonClick() => OpenPanelMangr.OpenWebPage(SDKManager.privacyURL);

    public static void TeamButtonClick() => OpenPanelMangr.OpenWebPage(SDKManager.termsURL);

    public static void LanguageButtonClick() => OpenPanelMangr.OpenUIWindow(nameof(pkUILanguagesPanel));

    public void CloseButtonClick() => CloseUIWindow();

    /// <summary>A visitor signs in; anyone else is asked whether to sign out.</summary>
    public void AccountButtonClick() =>
        CloseUIWindow(closeFinish: () =>
        {
            // Read once the window has closed, not at the tap. The sign-out callback reads Account
            // again when the player confirms.
            if (Account == LoginPlatformType.Visitors)
                FBLoginTools.DealFacebookLogin();
            else
                OpenPanelMangr.OpenFBLogoutConfirmPanel(() => Accounts.SignOut(Account), null);
        });

    protected override void OnEnable()
    {
        this.Listen(UpdateMailBoxRed, EGameEvet.UpdateMailBoxRed);
        // Wrapped in a lambda because CloseUIWindow has optional parameters, and such a method
        // does not convert to a plain Action.
        this.Listen(EGameEvet.GameWin, () => CloseUIWindow());
        this.Listen(
            RefreshUI,
            EGameEvet.LanguageChangeAction,
            EGameEvet.FBLoginSus,
            EGameEvet.GuestLoginSus,
            EGameEvet.GoogleLoginSus,
            EGameEvet.iOSLoginSus
        );
    }

    private static string FeedbackMail()
    {
        var (system, version) = (PlatformUtils.IsIniOS ? "iOS" : "Android", GameSetting.Instance.GetBundleVersion());
        var subject = $"System:{system} App Version:{version}>";
        var body =
            $"System:{system}\nApp Version:{version}\nuserID:{UserDataEntity.Current.UserId}\n"
            + $"DeviceModel:{RuntimeInformation.OSDescription}\nDeviceID:{DeviceDataEntity.Current.DeviceId}\n";
        var address = string.Join('@', SDKManager.feedbackEmail.Split('@').Select(Uri.EscapeDataString));
        return $"mailto:{address}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
    }

    private void ShowTab(int tab)
    {
        // Selected silently, so that the tab group does not call ShowTab again from within itself.
        Tabbtns.SelectSilently(tab);
        (Setting.Active, uiMailBox.Node.Active) = (tab == SettingsTab, tab == MailTab);
        RefreshUI();
        if (tab == MailTab)
            uiMailBox.InitWindow();
    }
}
