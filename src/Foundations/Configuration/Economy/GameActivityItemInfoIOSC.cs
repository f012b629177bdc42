namespace Veltrane.Game.Configuration;

/// <summary>A second offer table. Loaded, but no feature reads it.</summary>
[Form("ItemBuyInfoIOS")]
public sealed class GameActivityItemInfoIOSC : Table<GameActivityItemInfoIOSC, FActivityItemInfo>;
