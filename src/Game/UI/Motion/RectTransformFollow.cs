namespace Veltrane.Game.UI;

/// <summary>Keeps a background hugging a text of changing length.</summary>
public sealed class RectTransformFollow : Component
{
    public Label? Target { get; set; }

    /// <summary>How much larger than the text the background is.</summary>
    public Vector2 SizeOffest { get; set; }

    protected override void OnLateUpdate()
    {
        if (Target.IsAlive())
            (Node.Position, Node.Size) = (Target.Node.Position, Target.GetPreferredSizeDelta() + SizeOffest);
    }
}
