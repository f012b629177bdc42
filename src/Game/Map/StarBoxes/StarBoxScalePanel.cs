namespace Veltrane.Game.Map;

/// <summary>A panel that shows the four levels of a star box and offers to replay a level for more stars.</summary>
public abstract class StarBoxScalePanel : UiWindow<StarBoxStanding>
{
    private readonly List<StarLevelBox> markers = [];

    /// <summary>The box's place on the map.</summary>
    protected abstract MapPositionInfo? Position { get; }

    public void OnReplay()
    {
        CloseUI();
        if (Position is { } box)
            CurrentStarBox.PlayAgain(box);
    }

    public void CloseUI() => CloseUIWindow(isAnimator: false);

    public void OpenTipInfo() => OpenPanelMangr.OpenUIWindow(nameof(MapStarBoxTipInfoPanel));

    protected Node Scale() =>
        Kit.Well(620, 156)
            .AddChildren(
                Kit.Row(
                    40,
                    Enumerable
                        .Range(0, FBoxInfo.TopLevel + 1)
                        .Select(level =>
                            StarLevelBox
                                .Build(level)
                                .Named($"StarLevelBox ({level + 1})")
                                .Set<StarLevelBox>(markers.Add)
                        )
                )
            );

    protected Node InfoButton() => Kit.HelpButton(OpenTipInfo).At(Edge.TopLeft, 72, -100);

    protected void ShowScale(FBoxInfo row, int litLevel)
    {
        foreach (var (level, marker) in markers.Index())
            marker.Init(row, level);
        markers.ElementAtOrDefault(litLevel)?.OpenLevelBox();
    }
}

/// <summary>How far the stars of a star box have come.</summary>
public sealed record StarBoxStanding(int Stars, FBoxInfo Row, int BoxLevel, MapPositionInfo? Position);
