namespace Veltrane.Game.Battle;

/// <summary>What the next use of a helper costs, on its button: one of the stock, a price, or an advert.</summary>
public sealed class CostMarks : Component
{
    public static readonly TextLook Lettering = TextLook.Light.Sized(20);

    private Node stockMark = null!,
        priceMark = null!,
        advertMark = null!;
    private Label stockText = null!,
        priceText = null!;

    /// <summary>The stock or price that is written on the button; empty when there is neither.</summary>
    public string Text =>
        stockMark.Active ? stockText.Text
        : priceMark.Active ? priceText.Text
        : "";

    /// <summary>Goes on a button as its child.</summary>
    public static Node Build()
    {
        var marks = new CostMarks();
        return Kit.Layer(
                nameof(CostMarks),
                Capsule("Kit/Badge", 36, Kit.Value("", Lettering).Into(out marks.stockText))
                    .Named("Stock")
                    .At(Edge.TopRight, -8, -8)
                    .Into(out marks.stockMark),
                Tag(Kit.Picture("Icons/Coin", 24), Kit.Value("", Lettering).Into(out marks.priceText))
                    .Named("Price")
                    .Into(out marks.priceMark),
                Tag(Kit.Picture("Kit/GlyphVideo", 26)).Named("Video").Into(out marks.advertMark)
            )
            .With(marks);
    }

    /// <summary>A dark label on the lower edge of a button, at first hidden.</summary>
    public static Node Tag(params Node[] content) => Capsule("Kit/Pill", 30, content).At(Edge.Bottom, 0, -4);

    /// <summary>Shows the stock if there is any, else the price, or the advert when the coins fall short.</summary>
    public void Show(commonRewardType item, int price)
    {
        if (PlayerItemManager.GetItemCount(item) is > 0 and var stock)
            ShowStock(stock);
        else if (!PlayerItemManager.CheckPlayerCoin(price) && LevelWallet.HasHelperAdvert())
            ShowOnly(advertMark);
        else
            ShowPrice(price);
    }

    public void ShowStock(int stock)
    {
        stockText.SetKey("LEFT_COUNT", stock);
        ShowOnly(stockMark);
    }

    public void ShowPrice(int price)
    {
        priceText.Text = Kit.Grouped(price);
        ShowOnly(priceMark);
    }

    public void Hide() => ShowOnly(null);

    private static Node Capsule(string sprite, float height, params Node[] content) =>
        Kit.Plate(sprite, height, height, height / Sprite.Named(sprite).Size.Y)
            .With(
                new RowLayout
                {
                    FitWidth = true,
                    Spacing = 4,
                    MinSize = new Vector2(height),
                    Padding = new Margins(9, 0, 10, 1),
                }
            )
            .AddChildren(content)
            .Hidden();

    private void ShowOnly(Node? mark)
    {
        stockMark.Active = mark == stockMark;
        priceMark.Active = mark == priceMark;
        advertMark.Active = mark == advertMark;
    }
}
