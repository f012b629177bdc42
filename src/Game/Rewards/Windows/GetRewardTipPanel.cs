/*
 * Shows the reward list passed as parameter 0. The button closes this window first, then opens the
 * general award window with the rewards and reports their ids.
 */
namespace Veltrane.Game.Rewards;

/// <summary>A preview of rewards, whose button hands them to the reward window.</summary>
public sealed class GetRewardTipPanel : UiWindow
{
    private Node ItemNode = null!;
    private List<GeneralItemData> rewards = [];

    /// <summary>
    /// Keeps the caller's list itself, and fails on a parameter of another type.
    /// </summary>
    public override void OpenWindow(object?[] param) =>
        ItemIcon.ShowAll(ItemNode, rewards = (List<GeneralItemData>)param[0]!);

    public void OnBtnOK()
    {
        ClosePanel();
        // The spread makes a new list, so adding to or removing from it leaves the one reported
        // below unchanged.
        OpenPanelMangr.OpenUIGeneralAward([.. rewards]);
        RewardFlightPanel.ReportCollected(rewards);
    }

    public void ClosePanel() => CloseUIWindow(isAnimator: false);

    [Template(nameof(GetRewardTipPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<GetRewardTipPanel>(
            "REWARD_TITLE",
            new Vector2(740, 340),
            panel => [Kit.Row().Into(out panel.ItemNode), Kit.Footer(Kit.Primary("REWARD_CLAIM", panel.OnBtnOK))],
            onClose: panel => panel.ClosePanel(),
            ribbon: Tone.Gold
        );
}
