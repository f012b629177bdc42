namespace Veltrane.Game.Battle.Stage;

/// <summary>Tells the player that a level could not be loaded.</summary>
public sealed class LevelLoadNotice : UiWindow
{
    public static void Show() => OpenPanelMangr.OpenUIWindow(nameof(LevelLoadNotice));

    public override void OpenWindow(object?[] param) { }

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
