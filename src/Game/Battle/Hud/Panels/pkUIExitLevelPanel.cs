namespace Veltrane.Game.Battle;

/// <summary>Asks whether to give the level up. In the advanced challenge it says what that does to the chapter.</summary>
public sealed class pkUIExitLevelPanel : UiWindow
{
    private Node ExitTip = null!,
        AdvancedChallengeExitTip = null!;
    private Label AdvancedChallengeExitText = null!;
    private Image HpIcon = null!;

    public override void OpenWindow(object?[] param)
    {
        var isAdvanced = GameDataCenter.GameMode == EGameMode.AdvancedChallenge;
        (ExitTip.Active, AdvancedChallengeExitTip.Active) = (!isAdvanced, isAdvanced);
        if (!isAdvanced)
            return;
        var isLast = GameDataCenter.ActiveMode.Host?.LivesLeft <= 1;
        AdvancedChallengeExitText.SetKey(isLast ? "QUIT_ZERO" : "QUIT_CHANCE");
        HpIcon.Show(isLast ? "Map/zeroHp" : "Map/useHp");
    }

    public void ClickPlayBtn() => CloseUIWindow();

    public void ClickExitBtn() =>
        CloseUIWindow(closeFinish: () =>
        {
            GameDotting.SetAfDotting(EAfDottingType.end_game_quitwindow_quit_click);
            EventListenerManager.Trigger(EGameEvet.ExitGameLevel);
        });

    // The last card may still have been in the air when the player asked to leave.
    protected override void OnEnable() => this.Listen(EGameEvet.GameWin, () => CloseUIWindow());

    [Template(nameof(pkUIExitLevelPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUIExitLevelPanel>(
            "EXIT_LEVEL_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Column(Kit.Picture("Hud/WhiteFlag"), Kit.Body("EXIT_LEVEL_TEXT")).Into(out panel.ExitTip),
                    Kit.Column(
                            Kit.Picture("Map/useHp").Into(out panel.HpIcon),
                            Kit.Body("QUIT_CHANCE").Into(out panel.AdvancedChallengeExitText)
                        )
                        .Hidden()
                        .Into(out panel.AdvancedChallengeExitTip),
                    Kit.Footer(
                        Kit.Warning("EXIT_LEVEL_LEAVE", panel.ClickExitBtn),
                        Kit.Primary("EXIT_LEVEL_STAY", panel.ClickPlayBtn)
                    ),
                ]
        );
}
