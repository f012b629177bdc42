/*
 * Enters battle through the current game mode.
 */
namespace Veltrane.Game.UI;

// Pending: level flow
public static partial class OpenPanelMangr
{
    /// <summary>
    /// Without a current mode, nothing happens.
    /// </summary>
    public static void OpenGuideStartGamePanel(EPageType ePageType) => GameDataCenter.CurGameMode?.EnterBattle();
}
