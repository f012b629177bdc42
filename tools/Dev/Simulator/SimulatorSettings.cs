namespace Veltrane.Dev.Simulator;

/// <summary>What a run measures.</summary>
public enum SimulationSchema
{
    /// <summary>Faces made by the generator.</summary>
    Nomal,

    /// <summary>The level's difficulty templates, one after another.</summary>
    Verify,

    /// <summary>The level as a player first meets it.</summary>
    InitialDifficultyVerify,
}

/// <summary>Whether levels were given as a range or as a list, which shows in the workbooks' names.</summary>
public enum StageSimulatorAreaType
{
    Area,
    List,
}

/// <summary>A wanted grade, and how many refined layouts of it a level needs.</summary>
public sealed record SetDifficultyData(int DifficultyId, int TruingNum);

/// <summary>All that the developer chooses for a run of the <see cref="StageSimulator"/>.</summary>
/// <param name="SetStageIdS">The levels in the order of play.</param>
public sealed record SimulatorSettings(IReadOnlyList<int> SetStageIdS, string OutputFolder)
{
    public SimulationSchema mSimulationSchema { get; init; }

    public StageSimulatorAreaType SimulatorAreaType { get; init; }

    /// <summary>The game seconds of a step, in sixtieths. The waits after which play counts as stuck grow with it.</summary>
    public float TimeScale { get; init; } = 8;

    /// <summary>Game seconds between two decisions, before <see cref="Accelerate"/> divides them.</summary>
    public float UpdateInterval { get; init; } = 2;

    public float Accelerate { get; init; } = 2;

    /// <summary>Attempts at each level; with templates, rounds through them.</summary>
    public int SetStageSimulationCount { get; init; } = 1;

    /// <summary>Passes over the levels, when their initial difficulty is measured.</summary>
    public int SetStageSimulationLoopCount { get; init; } = 1;

    /// <summary>Replays of a valuable layout.</summary>
    public int SetStageSimulationVerifyCount { get; init; }

    /// <summary>Only layouts of these grades are replayed, and a level is left once it has enough. Empty for any.</summary>
    public IReadOnlyList<SetDifficultyData> SetDifficultyS { get; init; } = [];

    public int SetTemplateSimulationCount { get; init; } = 1;

    /// <summary>The templates in the order of play; empty for all that a level has.</summary>
    public IReadOnlyList<int> SetTemplateIdS { get; init; } = [];

    /// <summary>The difficulties of the templates to keep; empty for all.</summary>
    public IReadOnlyList<int> SetTemplateDifficultyS { get; init; } = [];

    /// <summary>What is set here wins over a level's row in <see cref="StageInfoSimulatorC"/>.</summary>
    public StageInfoSimulatorData Generator { get; init; } = new();

    /// <summary>A level is met for the first time only once in a pass.</summary>
    public int AttemptsAtALevel =>
        mSimulationSchema == SimulationSchema.InitialDifficultyVerify ? 1 : SetStageSimulationCount;
}
