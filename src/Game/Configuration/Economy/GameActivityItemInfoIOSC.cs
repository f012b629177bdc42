namespace Veltrane.Game.Configuration.Economy;

/// <summary>A second offer table. Loaded, but no feature reads it.</summary>
public sealed class GameActivityItemInfoIOSC : Table<GameActivityItemInfoIOSC, FActivityItemInfo>;
