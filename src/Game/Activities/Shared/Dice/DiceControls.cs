namespace Veltrane.Game.Activities;

/// <summary>The buttons that all dice boards have.</summary>
public static class DiceControls
{
    /// <summary>The face of the roll button, with a die on it that is named "Die".</summary>
    /// <param name="caption">Goes on a plate across its foot.</param>
    public static Node RollFace(Node die, Node caption) =>
        Kit.Box(
            190,
            190,
            Kit.Picture("Kit/RoundGreen", 184).Named("Disc"),
            die.At(0, 22),
            Kit.Plate("Kit/Pill", 176, 46).At(0, -66).AddChildren(caption)
        );

    public static Node ShopButton(string picture, Action open) =>
        Kit.Tappable(
                Kit.Box(
                    120,
                    116,
                    Kit.Picture("Kit/RoundGold", 96).At(0, 8),
                    Kit.Picture(picture, 76).At(0, 12).Pulsing(),
                    Kit.Text("DICE_GET_MORE", TextLook.Outlined.Sized(22)).Sized(150, 30).At(0, -44)
                ),
                open
            )
            .Named("Gift");
}

/// <summary>The tokens held over the price of a roll, in red while they fall short.</summary>
public sealed class RollPrice : Component
{
    private static readonly Color Short = Color.FromBytes(255, 59, 27),
        Enough = Color.FromBytes(24, 255, 0);

    private Label suipianCount = null!,
        suipianCount1 = null!;

    /// <summary>Where flying tokens land.</summary>
    public Node Icon { get; private set; } = null!;

    public static Node Build(string icon)
    {
        var price = new RollPrice { Icon = Kit.Picture(icon, 42) };
        return Kit.Row(
                2,
                price.Icon,
                Kit.Value("", TextLook.Light).Into(out price.suipianCount),
                Kit.Value("", TextLook.Light).Into(out price.suipianCount1)
            )
            .At(0, 0)
            .With(price);
    }

    public void Show(int held, int cost)
    {
        suipianCount.Text = Kit.Grouped(held);
        suipianCount.Color = held < cost ? Short : Enough;
        suipianCount1.Text = $"/{Kit.Grouped(cost)}";
    }
}
