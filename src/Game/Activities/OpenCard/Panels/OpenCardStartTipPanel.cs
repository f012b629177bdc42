/*
 * Shows how many tickets the player holds and offers one button that leads to the card game. The
 * count is read from the player's items as the window opens, and the button asks the activity
 * system to open its home entrance through the window queue.
 */
namespace Veltrane.Game.Activities.OpenCard;

/// <summary>Tells a player whose tickets have piled up, and leads them to the table.</summary>
public sealed class OpenCardStartTipPanel : UiWindow
{
    private Label CardCount = null!;

    public override void OpenWindow(object?[] param) =>
        CardCount.Text = Kit.Grouped(PlayerItemManager.GetItemCount(commonRewardType.openCardCount));

    /// <summary>
    /// Without a registered system the null check skips the opening, and the tap just closes this
    /// window.
    /// </summary>
    public void StarOpenCard()
    {
        GameActivitySystemManager.GetSystem((int)EGameActivityId.OpenCard)?.OpenHomeEntranceByQueueWindow();
        CloseUIWindow();
    }

    [Template(nameof(OpenCardStartTipPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<OpenCardStartTipPanel>(
            "OPEN_CARD_NAME",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                        Kit.Box(260, 220, Kit.Rays(360), Kit.Picture("OpenCard/poster", 240)),
                        Kit.Amount(OpenCardActivitySystem.TicketIcon, style: TextLook.Prize.Sized(76))
                            .Into(out panel.CardCount)
                    ),
                    Kit.Body("OPEN_CARD_MANY_TICKETS"),
                    Kit.Footer(Kit.Primary("ACTIVITY_GO", panel.StarOpenCard)),
                ],
            ribbon: Tone.Green
        );
}
