namespace Veltrane.Game.Look;

/// <summary>What a price button costs.</summary>
public sealed class PriceTag(Image icon, Label label) : Component
{
    public Label Label => label;

    public Button Button => Node.Require<Button>();

    /// <summary>An amount of the currency on the button, or of another one.</summary>
    public void Show(long amount, string? currencySprite = null)
    {
        if (currencySprite != null)
            icon.Show(currencySprite);
        icon.Node.Active = true;
        label.Text = Kit.Grouped(amount);
    }

    /// <summary>A price without an icon: the store's own text, or "Free".</summary>
    public void Show(string text)
    {
        icon.Node.Active = false;
        label.Text = text;
    }
}
