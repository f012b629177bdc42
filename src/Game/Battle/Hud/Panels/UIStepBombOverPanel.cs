namespace Veltrane.Game.Battle;

/// <summary>Ends a level in which a step bomb has run out.</summary>
public sealed class UIStepBombOverPanel : UiWindow
{
    /// <summary>The panel that was opened last.</summary>
    public static UIStepBombOverPanel? Instance { get; private set; }

    public override void OpenWindow(object?[] param) => Instance = this;

    public void EndGameClick()
    {
        // Whatever the player has opened while the fuse burned down goes as well.
        UIManager.Instance.RemvoeCurTopRootUI();
        BattleCenter.GameFailed(EEnd_type.stepBombExit);
    }

    [Template(nameof(UIStepBombOverPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UIStepBombOverPanel>(
            "STEP_BOMB_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Hud/Bomb"),
                    Kit.Body("STEP_BOMB_TEXT"),
                    Kit.Footer(Kit.Warning("END_LEVEL_BUTTON", panel.EndGameClick).Part("EndButton")),
                ],
            closable: false
        );
}
