/*
 * Shows the line and rewards of the ParamInfo given as the first window argument, and keeps it
 * until the player accepts. OnBtnOK then runs its Paid callback and hands the rewards to the award
 * window, while closing the dialog does neither.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Progression.SignIn;

/// <summary>Lists the rewards of a <see cref="ParamInfo"/> under its line, and pays them if they are accepted.</summary>
public sealed class CommonRewardPanel : UiWindow
{
    private Label TipText = null!;
    private Node ItemNode = null!;
    private ParamInfo? _paramInfo;

    public override void OpenWindow(object?[] param)
    {
        _paramInfo = param.FirstOrDefault() as ParamInfo;
        TipText.Text = _paramInfo?.DecTip ?? "";
        ItemIcon.ShowAll(ItemNode, _paramInfo?.Reward ?? []);
    }

    /// <summary>
    /// The field is cleared before anything else, so a second click, like a window opened without a
    /// ParamInfo, finds null and only closes.
    /// </summary>
    public void OnBtnOK()
    {
        (var accepted, _paramInfo) = (_paramInfo, null);
        ClosePanel();
        if (accepted == null)
            return;
        accepted.Paid?.Invoke();
        OpenPanelMangr.OpenUIGeneralAward(accepted.Reward);
    }

    public void ClosePanel() => CloseUIWindow(isAnimator: false);

    [Template(nameof(CommonRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<CommonRewardPanel>(
            "REWARD_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Value("", TextLook.Body).Into(out panel.TipText),
                    Kit.Row().Into(out panel.ItemNode),
                    Kit.Footer(Kit.Primary("REWARD_CLAIM", panel.OnBtnOK)),
                ],
            panel => panel.ClosePanel()
        );
}
