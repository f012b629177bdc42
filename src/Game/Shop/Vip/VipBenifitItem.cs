/*
 * Writes one benefit as a ticked line of text, which stays empty from Build until Init is called.
 */
namespace Veltrane.Game.Shop;

/// <summary>One benefit on a page of the VIP window.</summary>
public sealed class VipBenifitItem : Component
{
    private Label dec = null!;

    /// <summary>
    /// The id picks the text and the type picks the number's form: id 3 of type 1 with 0.2 gives
    /// VIP_BENIFIT3 with 20%.
    /// </summary>
    public void Init(VipBenifits benefit) => dec.SetKey($"VIP_BENIFIT{benefit.id}", VipLook.Value(benefit));

    [Template(nameof(VipBenifitItem), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var line = new VipBenifitItem();
        return Kit.Box(
                480,
                42,
                Kit.Picture("Kit/Tick", 34).At(Edge.Left, 20),
                Kit.Value("", TextLook.Body.Sized(23))
                    .Sized(430, 40)
                    .Aligned(Edge.Left)
                    .Pin(Edge.Left, 48)
                    .Into(out line.dec)
            )
            .With(line);
    }
}
