namespace Veltrane.Game.Configuration;

/// <summary>
/// The levels of the install campaign's cohort. No player is sorted into that cohort, so it is only loaded.
/// </summary>
[Form("stageInfoInstall")]
public sealed class StageInfoInstallC : LevelInfoTable<StageInfoInstallC>;
