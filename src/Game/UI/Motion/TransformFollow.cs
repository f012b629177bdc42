namespace Veltrane.Game.UI;

/// <summary>Keeps its node at the world position of another.</summary>
public sealed class TransformFollow : Component
{
    public Node? Target { get; set; }

    protected override void OnLateUpdate()
    {
        if (Target.IsAlive())
            Node.Position = Target.Position;
    }
}
