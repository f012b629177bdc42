/*
 * Shows the rules and keeps the booth from taking throws while they are up. It reaches
 * UIBalloonPanel only through events: a pause on opening, its release on closing and, if asked
 * for, the closing of the booth.
 */
namespace Veltrane.Game.Activities.Balloons;

/// <summary>The rules of the balloon booth. Opened with true, it closes the booth as it goes.</summary>
public sealed class UIBalloonTip : BaseUiWindow
{
    private bool isCloseActivityPanel;

    public override void OpenWindow(object?[] param)
    {
        // Null or an empty array does not match, so the booth stays open unless the first value is
        // true.
        isCloseActivityPanel = param is [true, ..];
        EventListenerManager.Trigger(EGameEvet.BalloonPausePanel, true);
    }

    [Template(nameof(UIBalloonTip), PrefabType.UI)]
    private static Node Build() =>
        Kit.HelpSheet<UIBalloonTip>(
            "BALLOON_TITLE",
            [
                (Kit.Picture("ItemIcon/iconItem_1073", 160), "BALLOON_RULE_EARN"),
                (Kit.Picture("Balloons/Poster", 200), "BALLOON_RULE_THROW"),
                (Kit.Picture("ItemIcon/iconItem_1075", 150), "BALLOON_RULE_DROPS"),
                (Kit.Picture("Icons/Trophy", 160), "ARCADE_RULE_RANK"),
            ],
            sheet => sheet.OnClose()
        );

    private void OnClose()
    {
        EventListenerManager.Trigger(EGameEvet.BalloonPausePanel, false);
        if (isCloseActivityPanel)
            EventListenerManager.Trigger(EGameEvet.CloseBalloonPanel, null);
        CloseUI();
    }
}
