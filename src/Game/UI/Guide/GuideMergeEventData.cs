namespace Veltrane.Game.UI.Guide;

/// <summary>What a step of the tutorial points at, and what it says.</summary>
// Pending: tutorial (the step's row, and the five-value constructor)
public sealed class GuideMergeEventData : EventArgs
{
    public GuideMaskType maskType = GuideMaskType.Circl;

    /// <summary>True for a tip that the player dismisses, false for a dark mask with a hole.</summary>
    public bool ShowButton = true;

    /// <summary>The point of the board that the step aims at; zero for none.</summary>
    public Vector3 BeginPos = new(0, 0, -1);

    /// <summary>The highlighted size in canvas units.</summary>
    public Vector2 sizeDelta = new(150);
    public bool IsShowHand = true;

    /// <summary>The key of the tip's text.</summary>
    public string? Info { get; set; }

    public object?[]? InfoParams { get; set; }

    /// <summary>A widget to highlight instead of a point of the board.</summary>
    public Node? GaoLiangGameObject { get; set; }
}
