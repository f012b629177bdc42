namespace Veltrane.Game.Configuration.Levels;

/// <summary>
/// The levels of the install campaign's cohort. No player is sorted into that cohort, so it is only loaded.
/// </summary>
public sealed class StageInfoInstallC : LevelInfoTable<StageInfoInstallC>;
