namespace Veltrane.Tests.Support;

/// <summary>
/// Base of tests that use the engine's statics. Each gets a fresh headless world, they run one at a time, and an
/// exception in any callback fails the test.
/// </summary>
[Collection("World")]
public abstract class WorldTest : IDisposable
{
    protected WorldTest() => World.Start(Host);

    protected HeadlessHost Host { get; } = new() { ProfileFolder = IsolatedRun.Current?.Profile ?? "" };

    protected void Step(int steps = 1) => Host.Step(steps);

    protected void Run(float seconds) => Host.Run(seconds);

    public virtual void Dispose()
    {
        World.Quit();
        Host.ThrowIfFaulted();
    }
}
