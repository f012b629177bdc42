/*
 * Shows how long the coin bonus still runs, refreshed each second until the window is disabled.
 * Closing it announces the bonus and, if the opener asked for that, lets the map move on.
 */
namespace Veltrane.Game.Battle;

/// <summary>Tells the player that wins pay more coins, and for how long.</summary>
public sealed class BattleResultTalentPanel : UiWindow
{
    private Label EndTime = null!;
    private bool OpenNextMapIndex;

    /// <param name="param">Whether the map walks on afterwards.</param>
    public override void OpenWindow(object?[] param)
    {
        // The array needs at least one element; a null or anything but a true bool counts as no.
        OpenNextMapIndex = param[0] is true;
        UpdateTime();
        CallEvery(firstDelay: 1, period: 1, UpdateTime);
    }

    public void CloseUI()
    {
        EventListenerManager.Trigger(EGameEvet.GetResultAddCoinTalent);
        // The map event waits until the window has finished closing, while the bonus event above
        // goes out at once.
        CloseUIWindow(closeFinish: () =>
        {
            if (OpenNextMapIndex)
                EventListenerManager.Trigger(EGameEvet.OpenNextMapIndex, false);
        });
    }

    protected override void OnDisable() => CancelCalls();

    [Template(nameof(BattleResultTalentPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<BattleResultTalentPanel>(
            "ITEM_COIN_BONUS",
            Kit.Small,
            panel =>
                [
                    Kit.Box(170, 150, Kit.Rays(260), Kit.Picture("Icons/CoinsLarge", 150)),
                    Kit.Body("ITEM_COIN_BONUS_INFO"),
                    Kit.Amount("Icons/Clock").Into(out panel.EndTime),
                ],
            panel => panel.CloseUI()
        );

    private void UpdateTime() => EndTime.Text = TalentController.Instance.GetTalentEndTime(ETalentType.ETalent4);
}
