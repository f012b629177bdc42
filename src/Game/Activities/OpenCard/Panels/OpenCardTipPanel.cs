/*
 * Lays out the help sheet of the card game as four pairs of a picture and a text key, covering
 * tickets, turning cards, boxes and the prize, with no state or logic of its own.
 */
namespace Veltrane.Game.Activities.OpenCard;

/// <summary>How open card is played.</summary>
public sealed class OpenCardTipPanel : BaseUiWindow
{
    [Template(nameof(OpenCardTipPanel), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.HelpSheet<OpenCardTipPanel>(
            "OPEN_CARD_NAME",
            [
                (Kit.Picture(OpenCardActivitySystem.TicketIcon, 170), "OPEN_CARD_HELP_TICKETS"),
                (Kit.Picture("OpenCard/poster", 220), "OPEN_CARD_HELP_TURN"),
                (Kit.Picture("Chests/box3opened", 190), "RANK_HELP_BOXES"),
                (Kit.Picture("Icons/Trophy", 160), "RANK_HELP_PRIZE"),
            ]
        );
}
