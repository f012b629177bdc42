namespace Veltrane.Game.Shop;

/// <summary>The look of a shop row that takes a whole column.</summary>
public static class ShopColumn
{
    public const float Width = 280;
    public const float Height = 570;

    /// <summary>Room above the rows for their tags.</summary>
    public const float Headroom = 16;

    /// <summary>A golden card under the heading "Name". Its children are placed by hand, below y = 210.</summary>
    public static Node Build(string titleKey, params IEnumerable<Node> children) =>
        Kit.Card(Width, Height, golden: true)
            .AddChildren([
                Kit.Text(titleKey, TextLook.Title.On(Tone.Gold).Sized(30))
                    .Sized(Width - 36, 44)
                    .At(Edge.Top, 0, -46)
                    .Named("Name"),
                .. children,
            ]);
}

/// <summary>The component of a shop column that leads to another feature.</summary>
public interface IShopEntrance
{
    /// <summary>Runs each time the shop has placed the row.</summary>
    void Init();
}
