namespace Veltrane.Game.Map;

/// <summary>What draws over what on the map. All of it lies on one sort layer, under every panel.</summary>
public static class MapOrder
{
    public const string Layer = "MapLayer";
    public const int Sea = -30;
    public const int Scenery = -20;
    public const int Nodes = -10;
    public const int StarSlider = -5;
    public const int Marker = -3;
    public const int GainingNode = -1;
    public const int Panel = 0;

    public static Canvas Canvas(int order) =>
        new()
        {
            OwnSorting = true,
            SortLayer = Layer,
            SortOrder = order,
        };
}
