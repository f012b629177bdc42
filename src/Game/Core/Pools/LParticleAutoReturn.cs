namespace Veltrane.Game.Core.Pools;

/// <summary>Plays the particles of a pooled instance and gives it back when they have all finished.</summary>
public sealed class LParticleAutoReturn : Component
{
    private const float PollSeconds = 0.5f;

    // Pending: drawing

    public void Play()
    {
        CancelCalls(CheckPlay);
        CallEvery(0, PollSeconds, CheckPlay);
    }

    public void Stop()
    {
        CancelCalls(CheckPlay);
    }

    protected override void OnCreate() => Stop();

    private void CheckPlay()
    {
        CancelCalls(CheckPlay);
        PoolManager.Instance.RetrunPrefab(Node);
    }
}
