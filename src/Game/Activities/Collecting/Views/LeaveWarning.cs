namespace Veltrane.Game.Activities;

/// <summary>Shows what an activity would lose if the level were given up, and lets the player stay or go on leaving.</summary>
public abstract class LeaveWarning : UiWindow
{
    private Action? objAction;

    /// <param name="param">First the way out of the level.</param>
    public override void OpenWindow(object?[] param) => objAction = (Action)param[0]!;

    public void BtnClickClose() => CloseUIWindow(isAnimator: false);

    public void OnQuitClick()
    {
        if (objAction is not { } exit)
            return;
        objAction = null;
        CloseUIWindow(closeFinish: exit);
    }

    protected override void OnEnable() => this.Listen(EGameEvet.GameWin, () => CloseUIWindow());

    /// <param name="stake">A picture of what would be lost.</param>
    protected static Node Dialog<T>(string textKey, Func<T, Node> stake)
        where T : LeaveWarning, new() =>
        Kit.Dialog<T>(
            "LEAVE_WARNING_TITLE",
            Kit.Medium,
            panel =>
                [
                    stake(panel),
                    Kit.Body(textKey),
                    Kit.Footer(
                        Kit.Warning("EXIT_LEVEL_LEAVE", panel.OnQuitClick),
                        Kit.Primary("EXIT_LEVEL_STAY", panel.BtnClickClose)
                    ),
                ],
            onClose: panel => panel.BtnClickClose()
        );
}
