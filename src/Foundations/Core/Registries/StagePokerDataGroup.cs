namespace Veltrane.Game.Core;

public sealed record StagePokerData(string name, string path);

/// <summary>The registry of difficulty-template tables, by the id of their level.</summary>
public sealed class StagePokerDataGroup : DataGroup<StagePokerDataGroup, StagePokerData>
{
    protected override (string Name, string Path) KeysOf(StagePokerData row) => (row.name, row.path);
}
