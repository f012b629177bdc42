namespace Veltrane.Game.UI;

/// <summary>Asks whether to quit, and reminds the player of any timed bonus that still runs.</summary>
public sealed class UIQuitGame : UiWindow
{
    /// <summary>The free tickets and the extra coins, which run out while the player is away.</summary>
    private static readonly ETalentType[] Bonuses = [ETalentType.ETalent2, ETalentType.ETalent4];

    /// <summary>The prompt that was opened last.</summary>
    public static UIQuitGame? Instance { get; private set; }

    public override void OpenWindow(object?[] param)
    {
        Instance = this;
        var holdsBonus = Bonuses.Any(TalentController.Instance.CheckTalentContains);
        (UI["ToRetain"].Active, UI["Content"].Active) = (holdsBonus, !holdsBonus);
    }

    public void QuitButton() => CloseUIWindow(closeFinish: World.Host.RequestQuit);

    public void UIBtnClose() => CloseUIWindow();

    [Template(nameof(UIQuitGame), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UIQuitGame>(
            "QUIT_GAME_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Notices/WavingCrab"),
                    Kit.Body("QUIT_GAME_QUESTION").Part("Content"),
                    Kit.Body("QUIT_GAME_RETAIN").Part("ToRetain"),
                    Kit.Footer(
                        Kit.Secondary("QUIT_GAME_YES", panel.QuitButton).Part("YesBtn"),
                        Kit.Primary("QUIT_GAME_NO", panel.UIBtnClose).Part("NoBtn")
                    ),
                ]
        );
}
