namespace Veltrane.Game.Guides;

/// <summary>What a step of the tutorial points at, and what it says.</summary>
public sealed class GuideMergeEventData() : EventArgs
{
    /// <summary>The <see cref="BeginPos"/> of a step that points at nothing.</summary>
    public static readonly Vector3 Nowhere = new(0, 0, -1);

    /// <summary>
    /// A tip that goes at any tap lets that tap press the highlighted button only if this says that it costs nothing.
    /// </summary>
    public bool IsTargetFree;

    /// <summary>Set by the overlay while it listens to a button under its hole.</summary>
    public bool ShowButtonHoleDigging;
    public GuideMaskType maskType = GuideMaskType.Circl;

    /// <summary>True for a tip that the player dismisses, false for a dark mask with a hole.</summary>
    public bool ShowButton = true;

    /// <summary>The point of the board that the step aims at.</summary>
    public Vector3 BeginPos = Nowhere;

    /// <summary>The highlighted size in canvas units.</summary>
    public Vector2 sizeDelta = new(150);
    public bool IsShowHand = true;
    public GuideLibraryData? CurStepData = GuideFsm.CurStepData;

    public GuideMergeEventData(string? info, bool showButton, Vector3 beginPos, Vector3 endPos, object?[]? infoParams)
        : this()
    {
        Info = info;
        ShowButton = showButton;
        BeginPos = beginPos;
        EndPos = endPos;
        InfoParams = infoParams;
        TipsPanelPos = pkUIUserGuide.TipsPanelPos1;
    }

    /// <summary>The key of the tip's text.</summary>
    public string? Info { get; set; }

    public object?[]? InfoParams { get; set; }

    /// <summary>Where the card that the step aims at will go.</summary>
    public Vector3 EndPos { get; set; }

    public Vector2 TipsPanelPos { get; set; }

    /// <summary>A widget to highlight instead of a point of the board.</summary>
    public Node? GaoLiangGameObject { get; set; }

    /// <summary>The button whose click ends the step, if it is not the highlighted widget's own.</summary>
    public Button? BtnObject { get; set; }
}
