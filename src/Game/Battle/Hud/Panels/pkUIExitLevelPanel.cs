namespace Veltrane.Game.Battle;

/// <summary>
/// Asks whether to give the level up. In the advanced challenge it says what that does to the chapter. It asks, too, when
/// the window is closed on a level. Leaving then ends the game, and costs the same.
/// </summary>
public sealed class pkUIExitLevelPanel : UiWindow
{
    private static bool isClosing;

    private Node ExitTip = null!,
        AdvancedChallengeExitTip = null!;
    private Label AdvancedChallengeExitText = null!;
    private Image HpIcon = null!;

    /// <summary>From now on the first closing of the window asks, if a level would be lost. The second one loses it.</summary>
    public static void GuardWindow() =>
        World.Host.MayClose = isSignal =>
        {
            if (isSignal || World.IsPaused || !BattleCenter.IsUndecided)
                return true;
            if (isClosing)
            {
                LoseLevel();
                return true;
            }
            isClosing = true;
            pkUIUserGuide.Instance?.SetAside();
            UIManager.Instance.AddUI(nameof(pkUIExitLevelPanel), Ask, refused: Quit);
            return false;
        };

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

    public void ClickExitBtn()
    {
        var wasClosing = isClosing;
        CloseUIWindow(closeFinish: () =>
        {
            GameDotting.SetAfDotting(EAfDottingType.end_game_quitwindow_quit_click);
            if (!wasClosing)
                EventListenerManager.Trigger(EGameEvet.ExitGameLevel);
            else if (!BattleActivities.WarnOfExit(Quit))
                Quit();
        });
    }

    // The last card may still have been in the air when the player asked to leave.
    protected override void OnEnable() => this.Listen(EGameEvet.GameWin, () => CloseUIWindow());

    private static void Quit()
    {
        LoseLevel();
        World.Host.RequestQuit();
    }

    /// <summary>One that is still being dealt is given back at the next start instead, with its price.</summary>
    private static void LoseLevel()
    {
        if (BattleCenter.CurBattling)
            BattleCenter.GameFailed(EEnd_type.settingExit);
    }

    private static void Ask(Node question)
    {
        question.Require<UiObject>().Removed += () => isClosing = false;
        question.Require<pkUIExitLevelPanel>().Init();
    }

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
