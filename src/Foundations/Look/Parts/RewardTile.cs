namespace Veltrane.Game.Look;

/// <summary>One item of a reward, which can be marked as claimed or locked.</summary>
public sealed class RewardTile(Image icon, Label count, Node tick, Node padlock) : Component
{
    public Image Icon => icon;

    public Label Count => count;

    public bool Claimed
    {
        get => tick.Active;
        set => (tick.Active, icon.Color) = (value, Color.White.WithAlpha(value ? 0.55f : 1));
    }

    public bool Locked
    {
        get => padlock.Active;
        set => padlock.Active = value;
    }

    public void Show(string sprite, string countText)
    {
        icon.Show(sprite);
        count.Text = countText;
    }
}
