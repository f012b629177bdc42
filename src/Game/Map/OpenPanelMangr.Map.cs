/*
 * Decides what entering the marked position means, from showInfo in the map's model. Star boxes
 * and stops are opened by broadcasting an event that their nodes answer; a plain level opens its
 * start panel through the current game mode.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.UI;

// What the map opens.
public static partial class OpenPanelMangr
{
    /// <summary>Enters the position on which the marker stands: its star box, its stop or its level's start panel.</summary>
    public static void OpenEnterBattleTip(EGameMode mode, bool IsOpenBox)
    {
        var map = MapLevelController.Instance;
        if (map.showInfo is not { } position)
            return;

        var isStarBox = position.IsLevel() && map.HasStarBox(position.levelId);
        if (IsOpenBox && isStarBox)
        {
            EventListenerManager.Trigger(EGameEvet.OpenStarBox, null);
            return;
        }

        GameDataCenter.GameMode = mode;
        // A star box gets here only when IsOpenBox is false. The position is sent as the event's
        // sender, and a stop opens only if it holds that same object; a finished stop triggers
        // nothing.
        if (position.posType is MapPositionType.Reward or MapPositionType.MiniGame || isStarBox)
        {
            if (!MapLevelController.IsStopDone(position))
                EventListenerManager.Trigger(EGameEvet.OpenItemPanel, position);
        }
        else
            GameDataCenter.CurGameMode!.OpenStagePanel(pkUIStartGamePanel.PanelShowType.EnterGame, EPageType.homePanel);
    }

    public static void OpenUIStageRewardPanel() => OpenUIWindow(nameof(StageRewardPanel));
}
