/*
 * Opens and starts a level without boosters. OpenWindow hands the page, the title and the map's
 * stars to Show, and the start button calls OnStartGame, which gives Start the action that enters
 * the level. CancelPurchases and Pay stay as the base class has them, so only the entry price is
 * charged.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

/// <summary>The start panel of the first levels, which offer no boosters.</summary>
public sealed class pkUIGuideStartGamePanel : LevelStartPanel
{
    /// <param name="param">The <see cref="EPageType"/>.</param>
    public override void OpenWindow(object?[] param)
    {
        var level = GameDataCenter.GameStageLevelID;
        Show(
            (EPageType)param[0]!,
            StrUtil.GetText("STAGE_TITLT", $"{level}"),
            MapLevelController.Instance.GetLevelStarCount(level)
        );
    }

    /// <summary>
    /// The page decides the way in: RetryBattle after a level, EnterPaidBattle from anywhere else.
    /// </summary>
    public void OnStartGame() =>
        Start(
            Page == EPageType.gameEnd
                ? GameDataCenter.ActiveMode.RetryBattle
                : GameDataCenter.ActiveMode.EnterPaidBattle
        );

    [Template(nameof(pkUIGuideStartGamePanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<pkUIGuideStartGamePanel>(panel =>
            panel.Frame(
                [Kit.Picture("Loading/CardFan", 300, 180), Kit.Heading("START_GOAL").Sized(ContentWidth, 44)],
                Kit.Primary("STAGE_START_BUTTON", panel.OnStartGame, Kit.BigButton)
            )
        );
}
