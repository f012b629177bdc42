using Veltrane.Dev.Simulator;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Driver;

// Letting the stage simulator play.
public sealed partial class Player
{
    /// <summary>The simulator never gives a level up, so only this ends an attempt that gets nowhere.</summary>
    private const float LongestSimulatedAttempt = 1800;

    /// <summary>Goes to the map and runs the simulator to its end. If that fails, the records so far are still written.</summary>
    public StageSimulator Simulate(SimulatorSettings settings, Action<StageSimulationData>? attemptEnded = null)
    {
        var simulator = new StageSimulator(settings);
        simulator.AttemptEnded += attemptEnded;
        var node = new Node(nameof(StageSimulator)).With(simulator).Spawn();
        try
        {
            GoHome();
            simulator.StartRun();
            while (simulator.IsPlaying)
            {
                var attempts = simulator.CurAllStageSimulationCount;
                WaitUntil(
                    () => !simulator.IsPlaying || simulator.CurAllStageSimulationCount != attempts,
                    LongestSimulatedAttempt / settings.TimeScale,
                    "the simulator to finish an attempt"
                );
            }
            return simulator;
        }
        catch (StalledException stall)
        {
            throw new StalledException($"{stall.Message} at level {GameDataCenter.GameStageLevelID}");
        }
        finally
        {
            node.DestroyNow();
        }
    }
}
