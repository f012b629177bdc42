/*
 * Opens one of two web pages from a single window, whose wording and target follow the kind kept
 * in opentype. OpenWindow stores that kind before BtJoin or BtClose reads it. Joining ends in
 * BtClose, so both ways out save that an invitation has been dealt with.
 */
namespace Veltrane.Game.Home;

/// <summary>Invites the player to the game's community, once, or to an event on its fan page. Its parameter says which.</summary>
public sealed class UiConnectFb : UiWindow
{
    public const int Invitation = 1,
        EventNotice = 2;

    private const int FirstLevel = 50;

    private Label Text = null!,
        BtnShowText = null!;
    private int opentype;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    /// <summary>
    /// Speaks for the invitation: the flag it reads is set by closing an invitation, not an event
    /// notice.
    /// </summary>
    public static bool IsOpen() =>
        MapDataEntity.Current.LevelID >= FirstLevel && NetworkHelper.checkNetwork() && !Player.UiConnectFbWeb;

    public override void OpenWindow(object?[] param)
    {
        // The first parameter must be a boxed int, or the cast throws.
        opentype = (int)param[0]!;
        Text.Text = opentype == EventNotice ? Player.FBActivityInfo ?? "" : StrUtil.GetText("VIP_FB");
        BtnShowText.SetKey(opentype == EventNotice ? "FACEBOOKACTIVITY" : "FACEBOOK_JOIN");
    }

    public void BtJoin()
    {
        // If the page does not open, the window stays and no flag changes.
        if (!OpenPanelMangr.OpenWebPage(opentype == EventNotice ? SDKManager.fanPageURL : SDKManager.communityURL))
            return;
        // Or-ing keeps an earlier click when the window is an invitation.
        Player.IsFBClick |= opentype == EventNotice;
        BtClose();
    }

    public void BtClose()
    {
        Player.UiConnectFbWeb |= opentype == Invitation;
        CloseUIWindow(isAnimator: false);
    }

    [Template(nameof(UiConnectFb), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UiConnectFb>(
            "COMMUNITY_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Showpiece("Offers/Chatter"),
                    Kit.Body("").Sized(620, 76).Into(out panel.Text),
                    Kit.Footer(Kit.Primary("", panel.BtJoin).Named("Join").Into(out panel.BtnShowText)),
                ],
            panel => panel.BtClose(),
            ribbon: Tone.Blue
        );
}
