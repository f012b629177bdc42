namespace Veltrane.Dev.Driver;

/// <summary>The headless host of a <see cref="Player"/>, on which a tool can time or draw each step.</summary>
public sealed class PlayerHost : HeadlessHost
{
    /// <summary>What a step is. A replacement must step the world once.</summary>
    public Action Stepper { get; set; } = World.Step;

    protected override void RunStep() => Stepper();
}
