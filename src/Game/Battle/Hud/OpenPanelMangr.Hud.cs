/*
 * Opens two overlays by template name: the bomb panel unless a live one exists, the move effect
 * with its arguments passed on once the panel's node is handed over.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.UI;

// What opens over a running level.
public static partial class OpenPanelMangr
{
    public static void OpenUIStepBombOverPanel()
    {
        // The panel does not clear Instance when it goes, so IsLive tells a removed panel from an
        // open one.
        if (UIStepBombOverPanel.Instance is not { IsLive: true })
            OpenUIWindow(nameof(UIStepBombOverPanel));
    }

    /// <inheritdoc cref="pkUIResMoveEffectPanel.Info"/>
    public static void OpenUIResMoveEffectPanel(
        commonRewardType rewardType,
        float moveTime,
        Vector3[] poss,
        PathShape path
    ) =>
        UIManager.Instance.AddUI(
            nameof(pkUIResMoveEffectPanel),
            panel => panel.Require<pkUIResMoveEffectPanel>().Info(rewardType, moveTime, poss, path)
        );
}
