/*
 * Play starts the emitters and a half-second poll, CheckPlay, which gives the node back to
 * PoolManager once no emitter is playing.
 */
namespace Veltrane.Game.Core;

/// <summary>Plays the particles of a pooled instance and gives it back when they have all finished.</summary>
public sealed class LParticleAutoReturn : Component
{
    private const float PollSeconds = 0.5f;

    /// <summary>
    /// Collected on first use and then kept, so emitters added later are not noticed.
    /// </summary>
    private ParticleEmitter[] mParticleSystems =>
        field ??= [.. Node.GetAllInChildren<ParticleEmitter>(includeInactive: true)];

    public void Play()
    {
        // Drops a poll left from an earlier Play, so that only one runs.
        CancelCalls(CheckPlay);
        CallEvery(0, PollSeconds, CheckPlay);
        foreach (var emitter in mParticleSystems)
            emitter.Play();
    }

    /// <summary>
    /// Also ends the poll, so a stopped instance is not given back from here.
    /// </summary>
    public void Stop()
    {
        CancelCalls(CheckPlay);
        foreach (var emitter in mParticleSystems)
            emitter.Stop(clear: true);
    }

    protected override void OnCreate() => Stop();

    private void CheckPlay()
    {
        if (mParticleSystems.Any(emitter => emitter.IsPlaying))
            return;

        CancelCalls(CheckPlay);
        PoolManager.Instance.RetrunPrefab(Node);
    }
}
