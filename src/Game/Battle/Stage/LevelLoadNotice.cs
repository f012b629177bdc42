using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

/// <summary>Tells the player that a level could not be loaded.</summary>
public sealed class LevelLoadNotice : UiWindow
{
    /// <summary>The time that the map's curtain takes to come up.</summary>
    private const float CurtainTime = 0.2f;

    /// <summary>Waits for the map, whose loading would take the notice away.</summary>
    public static void Show() => GameMain.Instance.StartRoutine(ShowInLobby());

    public override void OpenWindow(object?[] param) { }

    private static IEnumerable<Wait> ShowInLobby()
    {
        yield return Wait.Until(() => GameMain.CurGameFsmState == EGameFsmState.LobbyFinish);
        yield return Wait.Seconds(CurtainTime);
        yield return Wait.Until(() => !MapLoadingPanel.Exists && !LoadingManager.Instance.IsShown);
        OpenPanelMangr.OpenUIWindow(nameof(LevelLoadNotice));
    }

    [Template(nameof(LevelLoadNotice), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<LevelLoadNotice>(
            "LEVEL_UNREADABLE_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Notices/RainCloud", 150),
                    Kit.Body("LEVEL_UNREADABLE"),
                    Kit.Footer(Kit.Primary("LEVEL_UNREADABLE_OK", () => panel.CloseUIWindow())),
                ]
        );
}
