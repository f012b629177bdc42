using Veltrane.Game.Activities;
using Veltrane.Game.Battle;
using static Veltrane.Game.Battle.UIForceOpenQueueManager;

namespace Veltrane.Game.UI;

// The panels before and after a level.
public static partial class OpenPanelMangr
{
    /// <summary>Loads the chosen level, then opens the start panel that has no boosters.</summary>
    public static void OpenGuideStartGamePanel(EPageType ePageType) =>
        GameDataCenter.LoadGameStageLevelData(() => OpenUIWindow(nameof(pkUIGuideStartGamePanel), ePageType));

    public static void OpenSkillCardInfoPanel() => OpenUIWindow(nameof(pkUISkillCardInfoPanel));

    /// <summary>Shows the level's result, after the piggy bank when that has taken a share.</summary>
    public static void OpenStorageCoin(ForceType nowDataForceType)
    {
        if (!GameActivitySystemManager.Running<IResultPrelude>().Exists(first => first.ShowBeforeResult()))
            OpenBattleResultPanel(nowDataForceType);
    }

    public static void OpenBattleResultPanel(ForceType forceType) =>
        OpenUIWindow(nameof(pkUIBattleResultPanel), forceType);
}
