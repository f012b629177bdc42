namespace Veltrane.Engine.Drawing;

/// <summary>A streak that follows its node, and thins and fades behind it.</summary>
public sealed class Trail : LineRenderer
{
    public Trail()
    {
        InWorldSpace = true;
        Width = 24;
        EndWidth = 0;
        EndTint = Color.White.WithAlpha(0);
    }

    /// <summary>How many seconds of the node's way show.</summary>
    public float Duration { get; set; } = 0.3f;

    /// <summary>Forgets the way so far, for a node that was put somewhere rather than moved there.</summary>
    public void Clear() => Points.Clear();

    protected override void OnDisable() => Clear();

    protected internal override void OnLateUpdate()
    {
        if (Clock.Delta == 0)
            return;
        Points.Insert(0, Node.Position.XY());
        var kept = (int)MathF.Round(Duration / Clock.Delta) + 1;
        if (Points.Count > kept)
            Points.RemoveRange(kept, Points.Count - kept);
    }
}
