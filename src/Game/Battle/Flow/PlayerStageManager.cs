namespace Veltrane.Game.Battle.Flow;

/// <summary>The way into a level and out of it.</summary>
// Pending: level flow
public static class PlayerStageManager
{
    public static void OpenStagePanelEx(pkUIStartGamePanel.PanelShowType showType, EPageType ePageType) =>
        GameDataCenter.CurGameMode?.EnterBattle();
}
