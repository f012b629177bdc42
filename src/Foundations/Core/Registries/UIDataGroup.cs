namespace Veltrane.Game.Core;

public sealed class UIData : PrefabData
{
    public UiType Type { get; init; }
    public UIMatchType MatchType { get; init; }
    public int PopUpPriority { get; init; }
    public LoadType LoadType { get; init; }
}

/// <summary>The registry of panels and cells, with the layer, fit and curtain of each.</summary>
public sealed class UIDataGroup : PrefabDataGroup<UIDataGroup, UIData>;
