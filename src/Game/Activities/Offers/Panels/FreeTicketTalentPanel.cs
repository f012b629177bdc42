/*
 * Shows one ticket item's icon and a sentence with the time from its perk, and closes through
 * CloseUI from both the footer button and the dialog's own close action. OpenWindow stores whether
 * the map should move on, and CloseUI turns that into an event raised when closing has finished.
 */
namespace Veltrane.Game.Activities.Offers;

/// <summary>Explains a free ticket. Its parameters are the item, and whether the map moves on when it closes.</summary>
public sealed class FreeTicketTalentPanel : UiWindow
{
    private Image Icon = null!;
    private Label dec = null!;
    private bool OpenNextMapIndex;

    public override void OpenWindow(object?[] param)
    {
        var item = (int)param[0]!;
        OpenNextMapIndex = param[1] is true;
        ItemIcon.Show(Icon, item);
        // A talent id without a row leaves a null in the list, hence the null test in the search
        // below. Without an item row or an ETalent2 perk, dec keeps the text it had.
        var perks = ItemInfoC.GetDataByID(item)?.Talent.ConvertAll(id => TalentConfigC.GetDataByID(id.Value));
        if (perks?.Find(perk => perk?.type == (int)ETalentType.ETalent2) is { } ticket)
            dec.SetKey("FREE_TICKET30", ticket.time);
    }

    public void CloseUI()
    {
        // The flag is read and cleared before closing, so a second CloseUI passes no callback and
        // one opening moves the map on at most once.
        var movesOn = OpenNextMapIndex;
        OpenNextMapIndex = false;
        CloseUIWindow(
            closeFinish: movesOn ? () => EventListenerManager.Trigger(EGameEvet.OpenNextMapIndex, false) : null
        );
    }

    [Template(nameof(FreeTicketTalentPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<FreeTicketTalentPanel>(
            "ITEM_FREE_TICKET",
            Kit.Small,
            panel =>
                [
                    Kit.Box(170, 150, Kit.Rays(280), Kit.Picture("Icons/Gift", 160).Into(out panel.Icon)),
                    Kit.Body("").Into(out panel.dec),
                    Kit.Footer(Kit.Primary("GAMETECH_BUTTON_START", panel.CloseUI)),
                ],
            panel => panel.CloseUI(),
            ribbon: Tone.Gold
        );
}
