namespace Veltrane.Game.Map;

/// <summary>The scrolled strip of a chapter: its islands, and an anchor for each position along their road.</summary>
public sealed class GameMapContent(IReadOnlyList<Node> islands, Node farShore) : Component
{
    /// <summary>The open water before the first island and after the last, where the chapter buttons float.</summary>
    public const float Margin = 420;

    /// <summary>How far from the end of a jetty a chapter button is moored.</summary>
    public const float RaftClearance = 60;

    private int islandCount = islands.Count;

    public static string AnchorName(int posIndex) => $"level ({posIndex})";

    public static float IslandCentre(int island) => Margin + (island + 0.5f) * IslandPlan.Width;

    public Node? GetLevelTransform(int posIndex) => Node.Find(AnchorName(posIndex));

    /// <summary>Ends the strip after the island of the last position, since the last chapter may be short.</summary>
    public void FitTo(int positionCount)
    {
        islandCount = (positionCount - 1) / IslandPlan.Positions + 1;
        var end = Margin + islandCount * IslandPlan.Width;
        Node.Size = Node.Size with { X = end + Margin };
        farShore.AnchoredPosition = farShore.AnchoredPosition with { X = end + RaftClearance };
        if (GetLevelTransform(positionCount + 1) is { } next && positionCount % IslandPlan.Positions > 0)
            Island.EndRoadAt(islands[islandCount - 1], next.AnchoredPosition.X - IslandCentre(islandCount - 1));
    }

    /// <summary>Switches off the islands that are out of view, so that they are neither sorted nor animated.</summary>
    public void ShowIslandsWithin(float viewWidth)
    {
        var middle = viewWidth / 2 - Node.LocalPosition.X;
        var reach = (viewWidth + IslandPlan.Width) / 2 + IslandPlan.Overhang;
        for (var i = 0; i < islands.Count; i++)
            islands[i].Active = i < islandCount && Math.Abs(IslandCentre(i) - middle) < reach;
    }
}
