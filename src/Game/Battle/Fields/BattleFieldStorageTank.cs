namespace Veltrane.Game.Battle.Fields;

/// <summary>A parking place for one card.</summary>
// Pending: boosters (the tank)
public sealed class BattleFieldStorageTank() : BattleFieldBase(EBattleFieldType.StorageTank);
