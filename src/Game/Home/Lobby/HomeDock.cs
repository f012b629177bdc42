namespace Veltrane.Game.Home;

/// <summary>The pane of dark glass that sets a line of entrances off from the scenery. It shows while any of them does.</summary>
public sealed class HomeDock(Node line) : Component
{
    /// <summary>Between the entrances and the pane's edge.</summary>
    public const float Rim = 6;

    private Image pane = null!;

    /// <summary>Puts a row or a column on a pane that grows and shrinks with it.</summary>
    public static Node Under(Node line)
    {
        var dock = new HomeDock(line);
        var pane = Kit.Plate("Kit/Dock").Stretch(-Rim, -Rim, -Rim, -Rim).With(dock).Into(out dock.pane);
        line.AddChildren(pane);
        pane.SiblingIndex = 0;
        return line;
    }

    protected override void OnLateUpdate()
    {
        var isNeeded = false;
        for (var i = 1; i < line.Children.Count; i++)
            isNeeded |= line.Children[i].Active;
        pane.Enabled = isNeeded;
    }
}
