namespace Veltrane.Game.UI;

/// <summary>Asks whether to quit, and reminds the player of any bonuses that they still hold.</summary>
public sealed class UIQuitGame : UiWindow
{
    private static readonly commonRewardType[] Bonuses =
    [
        commonRewardType.freeTicket,
        commonRewardType.freeTicket1,
        commonRewardType.freeTicket2,
        commonRewardType.battleResultAddCoin1,
        commonRewardType.battleResultAddCoin2,
        commonRewardType.battleResultAddCoin3,
    ];

    /// <summary>The prompt that was opened last.</summary>
    public static UIQuitGame? Instance { get; private set; }

    public override void OpenWindow(object?[] param)
    {
        Instance = this;
        var holdsBonus = Bonuses.Any(item => PlayerItemManager.GetItemCount(item) > 0);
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
