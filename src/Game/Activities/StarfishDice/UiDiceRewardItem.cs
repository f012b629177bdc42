/*
 * Draws one cell of the track from its table row. Build makes an empty cell, and Init must then be
 * given the cell's number, from 1, to choose the pad, icon and amount. It can be called again, as
 * happens each time the panel is shown.
 */
namespace Veltrane.Game.Activities.StarfishDice;

/// <summary>One cell of the trail: a stepping stone in the colour of its kind, under what it pays.</summary>
public sealed class UiDiceRewardItem : Component
{
    private Image pad = null!,
        icon = null!;
    private Label text = null!;

    /// <summary>
    /// Null before Init, and after it when the table has no row for the cell. Collect reads it to
    /// choose where a prize flies.
    /// </summary>
    public DiceMapItemData? DiceMapItemData { get; private set; }

    public static Node Build()
    {
        var cell = new UiDiceRewardItem();
        return Kit.Box(
                0,
                0,
                Kit.Picture("Dice/PadSand").Into(out cell.pad),
                Kit.Picture("Icons/Coin", 58).At(0, 22).Into(out cell.icon),
                Kit.Value("", TextLook.Outlined.Sized(24)).Sized(90, 30).At(0, -16).Into(out cell.text)
            )
            .Named("pkUiDiceRewardItem")
            .With(cell);
    }

    public void Init(int index)
    {
        var row = DiceMapItemData = DiceMapC.GetDataById(index);
        // The panel shows the big prize itself.
        pad.Enabled = index != StarfishTrack.LastCell;
        // An icon needs a visible pad and a named picture, so a missing row shows none.
        icon.Enabled = pad.Enabled && row is { icon: not "" };
        // An amount of 1 is left blank, and a missing row compares as false.
        text.Text = pad.Enabled && row?.rewardNumber > 1 ? $"{row.rewardNumber}" : "";
        if (icon.Enabled)
            icon.Show($"{ItemIcon.Atlas}/{row!.icon}");
        pad.Show(
            (EDiceRewardType?)row?.rewardType switch
            {
                EDiceRewardType.Coin => "Dice/PadGreen",
                EDiceRewardType.Collection => "Dice/PadBlue",
                EDiceRewardType.Non or null => "Dice/PadSand",
                _ => "Dice/PadViolet",
            }
        );
    }
}
