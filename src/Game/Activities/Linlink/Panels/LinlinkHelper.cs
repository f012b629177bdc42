/*
 * Builds the round button for one helper item, which shows either how many are held or the coin
 * price of the next one. Build makes the nodes and keeps hold of the labels, and Show fills them
 * in; nothing here listens for changes, so Show has to be called again whenever the count or the
 * price may have moved.
 */
namespace Veltrane.Game.Activities.Linlink;

/// <summary>The button of the hint or of the shuffle: how many are held, or else what the next costs.</summary>
public sealed class LinlinkHelper(commonRewardType item) : Component
{
    private Label held = null!;
    private Node priceTag = null!;
    private Label price = null!;

    public commonRewardType Item => item;

    public static Node Build(commonRewardType item, Action onClick)
    {
        var helper = new LinlinkHelper(item);
        var look = TextLook.Light.Sized(22);
        return Kit.Tappable(
                Kit.Box(
                    130,
                    136,
                    Kit.Picture("Kit/RoundBlue", 108).At(0, 14),
                    Kit.Picture($"{ItemIcon.Atlas}/iconItem_{(int)item}", 80).At(0, 19),
                    Kit.Plate("Kit/Pill", 130, 36, scale: 0.8f)
                        .At(0, -48)
                        .AddChildren(
                            Kit.Value("", look).Sized(112, 30).Into(out helper.held),
                            Kit.Amount("Icons/Coin", style: look).Into(out helper.priceTag).Into(out helper.price)
                        )
                ),
                onClick
            )
            .With(helper);
    }

    public void Show(int nextPrice)
    {
        var count = PlayerItemManager.GetItemCount(item);
        // With 2 held, the count shows and the price is hidden; with 0, only the price shows. Its
        // text is set in both cases.
        held.SetKey("LINLINK_LEFT", count);
        (held.Node.Active, priceTag.Active, price.Text) = (count > 0, count <= 0, $"{nextPrice}");
    }
}
