/*
 * Builds a small dialog around a heart that shows the current lives, with a button that leaves for
 * MapPanel.Play through WindowsTaskManager.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Home;

/// <summary>Tells the player that their lives are full, and leads on to the next level.</summary>
public sealed class pkUILifeFullPanel : UiWindow
{
    /// <summary>
    /// Nothing to set up: the texts are fixed keys, and the heart reads the lives itself when it is
    /// enabled.
    /// </summary>
    public override void OpenWindow(object?[] param) { }

    [Template(nameof(pkUILifeFullPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUILifeFullPanel>(
            "GETLIFE_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Box(
                        170,
                        160,
                        Kit.Rays(260),
                        pkUILifeHeartIcon.Build(pkUILifeHeartIcon.ShowState.showNowLifeCount)
                    ),
                    Kit.Body("GETLIFE_ENOUGH_LIFE_INFO"),
                    Kit.Footer(Kit.Primary("GETLIFE_ENOUGH_LIFE_BUTTON", panel.Play)),
                ]
        );

    private void Play() => WindowsTaskManager.Instance.LeaveFor(this, MapPanel.Play, isAnimator: true);
}
