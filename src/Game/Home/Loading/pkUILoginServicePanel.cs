/*
 * Shows a consent dialog that Build lays out and Init sets up: Init stores two callbacks, hides
 * links without an address, reports the display and opens the panel. Agreeing records the choice
 * and starts the closing, with the close action in its callback and the start action right behind
 * it. The refusal notice gets the same two callbacks through serviceTipsCallBack, so Init has to
 * come first.
 */
namespace Veltrane.Game.Home;

/// <summary>Asks for consent to the terms and the privacy policy. Start-up does not ask, as nothing leaves the machine.</summary>
public sealed class pkUILoginServicePanel : Component, IUIAnimatorInter
{
    private Node privacyLink = null!;
    private Node termsLink = null!;
    private Action? StartAction;
    private Action? CloseAction;

    public void Init(Action? action, Action? cAction)
    {
        (StartAction, CloseAction) = (action, cAction);
        // A link button passes its address straight to the host, so it shows only when there is
        // one.
        privacyLink.Active = SDKManager.privacyURL != "";
        termsLink.Active = SDKManager.termsURL != "";
        GameDotting.SetAfDotting(EAfDottingType.loading_welcome);
        TGATrackManager.TGATrackEvent(ETGAEvent.loading_window_show);
        this.openPanel(Node);
    }

    public void serviceTipsCallBack(Node tips, object?[] _) =>
        tips.Require<pkUIServicetipsPanel>().Init(StartAction, CloseAction);

    private static void ClickPrivacyBtn() => World.Host.OpenLink(SDKManager.privacyURL);

    private static void ClickTermsBtn() => World.Host.OpenLink(SDKManager.termsURL);

    private void ClickAgreeBtn()
    {
        // Agreement is stored as false, not true, and before either callback can run.
        SetDataEntity.Current.ServiceState = false;
        GameDotting.SetAfDotting(EAfDottingType.loading_welcome_agree);
        TGATrackManager.TGATrackEvent(ETGAEvent.loading_window_agree);
        // Removal and the close action wait in this callback, while the start action follows the
        // call itself. Neither action should count on the other having run.
        this.closePanel(
            Node,
            () =>
            {
                UIManager.Instance.RemoveUI(Node);
                CloseAction?.Invoke();
            }
        );
        StartAction?.Invoke();
    }

    [Template("pkUILoginServicePanel", PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUILoginServicePanel>(
            "LOGIN_WELCOME",
            Kit.Medium,
            panel =>
                [
                    Kit.Picture("Notices/WavingCrab", 150),
                    Kit.Body("LOGIN_CONSENT"),
                    Kit.Row(
                        Kit.Secondary("LOGIN_PRIVACY", ClickPrivacyBtn).Into(out panel.privacyLink),
                        Kit.Secondary("LOGIN_TERMS", ClickTermsBtn).Into(out panel.termsLink)
                    ),
                    Kit.Footer(Kit.Primary("LOGIN_BUTTON_AGREE", panel.ClickAgreeBtn)),
                ],
            closable: false
        );
}
