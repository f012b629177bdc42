namespace Veltrane.Game.Look;

/// <summary>A count in a red capsule, which hides itself at 0.</summary>
public sealed class CountBadge(Label label) : Component
{
    private const int MostShown = 99;

    public int Count
    {
        get;
        set
        {
            field = value;
            label.Text = value > MostShown ? $"{MostShown}+" : Kit.Grouped(value);
            Node.Active = value > 0;
        }
    }
}
