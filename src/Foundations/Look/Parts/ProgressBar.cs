namespace Veltrane.Game.Look;

/// <summary>A bar whose fill keeps its round ends at any length.</summary>
public sealed class ProgressBar(Node fill, Label label) : Component
{
    public Label Label => label;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            Redraw();
        }
    }

    /// <summary>Fills the bar to a share and writes it.</summary>
    public void Show(long current, long total)
    {
        Tween.KillAll(this);
        Value = total > 0 ? (float)current / total : 1;
        Write(current, total);
    }

    /// <summary>Writes a share as "3/10". What goes beyond the goal is left out.</summary>
    public void Write(long current, long total) =>
        label.Text = $"{Kit.Grouped(Math.Min(current, total))}/{Kit.Grouped(total)}";

    public Tween FillTo(float target, float seconds = 0.4f)
    {
        Tween.KillAll(this);
        return Tween.To(() => Value, value => Value = value, target, seconds, this);
    }

    protected override void OnCreate() => Redraw();

    private void Redraw()
    {
        var shortest = fill.Parent!.Size.Y;
        fill.Active = Value > 0;
        (fill.AnchorMin, fill.AnchorMax, fill.Pivot) = (Vector2.Zero, new Vector2(Value, 1), Edge.Left);
        fill.OwnSize = new Vector2(shortest * (1 - Value), 0);
    }
}
