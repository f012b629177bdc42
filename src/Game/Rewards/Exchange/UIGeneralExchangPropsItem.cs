/*
 * Draws one exchanged item next to the coins it is worth. Build makes the nodes, Init fills them
 * with the starting values, and PlayTween then runs both counts; Init has to come first, as the
 * counts start from what it stored.
 */
namespace Veltrane.Game.Rewards;

/// <summary>A row of the exchange, in which an item counts down while its coins count up.</summary>
public sealed class UIGeneralExchangPropsItem : BaseUI
{
    private Label Item1Num = null!,
        Item2Num = null!;
    private Node sparkles = null!;
    private GeneralItemData itemData = new();

    /// <summary>
    /// The window adds this up over its rows to get the number of coins that fly.
    /// </summary>
    public int ExchangeNum { get; private set; }

    public static Node Build()
    {
        var row = new UIGeneralExchangPropsItem();
        return Kit.Box(
                620,
                124,
                Kit.Card(620, 124),
                Kit.Picture("Icons/Gift", 92).At(-240, 2).Part("Item1Icon"),
                Kit.Value("", TextLook.Heading.Sized(42)).Sized(130, 56).At(-122, 2).Into(out row.Item1Num),
                Kit.Picture("UIMapCollect/arrow", 56).At(-16, 2),
                Kit.Picture("Icons/Coin", 84).At(76, 2),
                Kit.Value("", TextLook.Heading.Sized(42)).Sized(170, 56).At(208, 2).Into(out row.Item2Num),
                Kit.Twinkles(600, 110).Into(out row.sparkles)
            )
            .With(row);
    }

    public override void Init(params object?[] param)
    {
        itemData = (GeneralItemData)param[0]!;
        // The item's exchange rate times its number: 3 items at a rate of 20 give 60. An item
        // without a data entry gives 0.
        ExchangeNum = ExchangedItems.CoinsFor(itemData);
        ItemIcon.Show(Part<Image>("Item1Icon"), itemData.Id);
        (Item1Num.Text, Item2Num.Text, sparkles.Active) = ($"{itemData.Num}", "0", false);
    }

    public void PlayTween(float duration)
    {
        sparkles.Active = true;
        // Both counts share one duration, so the items reach 0 just as the coins reach their
        // total.
        Tween.Count(itemData.Num, 0, duration, count => Item1Num.Text = Kit.Grouped(count));
        Tween.Count(0, ExchangeNum, duration, coins => Item2Num.Text = Kit.Grouped(coins));
    }
}
