/*
 * One window with two modes, chosen by the first parameter and kept in isNotice. As a gift it
 * offers the items taken from the second parameter, and both the footer button and the close
 * button claim them. As a notice it shows the event's text, and the footer button opens the fan
 * page.
 */
namespace Veltrane.Game.Social;

/// <summary>
/// The gift for a fan of the game's page (parameter 1, then the gift), or the notice of an event on
/// that page (2). Closing the gift claims it too.
/// </summary>
public sealed class FeedbackFBRewardPanel : ClaimPanel
{
    private const int Notice = 2;

    /// <summary>
    /// Build fills these: the row of rewards and the calendar picture, of which one is visible at a
    /// time.
    /// </summary>
    private Node Lief1 = null!,
        Lief2 = null!;
    private Label info = null!,
        activityInfo = null!;
    private bool isNotice;

    public override void OpenWindow(object?[] param)
    {
        // Only the int 2 makes a notice; any other value is treated as a gift.
        isNotice = param[0] is Notice;
        (Lief1.Active, Lief2.Active) = (!isNotice, isNotice);
        info.SetKey(isNotice ? "FACEBOOKACTIVITY" : "BATTLEPASS_COLLECT");
        activityInfo.Text = isNotice ? PlayerDataEntity.Current.FBActivityInfo ?? "" : StrUtil.GetText("FAN_THANKS");
        // The second parameter is read for a gift alone, so a notice can be opened without one.
        if (!isNotice)
            Offer(((FeedbackGift)param[1]!).Take());
    }

    public void CloseBtn()
    {
        if (isNotice)
        {
            CloseUIWindow(isAnimator: false);
            return;
        }
        foreach (var item in Rewards)
            TGATrackManager.ItemChangeDot(item.Id, item.Num, Item_position.renew);
        OnClaimClick();
    }

    protected override void Claimed() => FeedbackRewards.Report(Rewards);

    private void ClaimOrVisit()
    {
        if (!isNotice)
        {
            OnClaimClick();
            return;
        }
        // If the page does not open, the window stays and the visit is not recorded, so the player
        // can press again.
        if (!OpenPanelMangr.OpenWebPage(SDKManager.fanPageURL))
            return;
        PlayerDataEntity.Current.IsFBClick = true;
        CloseUIWindow(isAnimator: false);
    }

    [Template(nameof(FeedbackFBRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<FeedbackFBRewardPanel>(
            "COMMUNITY_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                        20,
                        Kit.Showpiece("Offers/Chatter"),
                        Kit.Body("", 360).Into(out panel.activityInfo).Set<Label>(label => label.RichText = false)
                    ),
                    panel.RewardRow().Into(out panel.Lief1),
                    Kit.Picture("Offers/Calendar", 128).Into(out panel.Lief2),
                    Kit.Footer(Kit.Primary("", panel.ClaimOrVisit).Named("Claim").Into(out panel.info)),
                ],
            panel => panel.CloseBtn(),
            ribbon: Tone.Blue
        );
}
