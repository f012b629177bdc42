/*
 * Tracks one pooled node from load to reuse. For picks the subclass for a kind, Adopt ties in the
 * loaded node, and UsePrefab and ReturnPrefab then move it between use and idleness. These methods
 * call the virtual hooks in a fixed order, through which effects and sounds start and stop
 * together with their node.
 */
namespace Veltrane.Game.Core;

/// <summary>A pool's entry for one instance. Kinds that do more on use and return derive from it.</summary>
internal class PrefabBase
{
    public enum EPrefabLiveState
    {
        /// <summary>
        /// Holds until the first use or return, so an entry that is still loading is not idle and
        /// cannot be handed out.
        /// </summary>
        Non = 0,
        Use = 1,
        NoUse = 2,
    }

    public Node? mPrefab { get; private set; }
    public EPrefabLiveState mPrefabState { get; private set; }

    /// <summary>Seconds for which the instance has been idle.</summary>
    public int mCurLifeTimer { get; set; }
    public bool IsIdle => mPrefabState == EPrefabLiveState.NoUse;

    public static PrefabBase For(PrefabType type) =>
        type switch
        {
            PrefabType.Effect => new PrefabEffect(),
            PrefabType.Sound => new PrefabSound(),
            PrefabType.Item => new PrefabItem(),
            _ => new PrefabBase(),
        };

    public void Adopt(Node instance, string loadPath)
    {
        mPrefab = instance;
        OnAdopted(instance);
        instance.Name = loadPath;
        instance.Add<Check>();
    }

    public void UsePrefab(Node? parent, Action<Node>? call)
    {
        var instance = mPrefab!;
        // Without a living parent the node stays where it is, which for a reused one is under the
        // hidden root.
        if (parent.IsAlive())
            instance.SetParent(parent, keepWorld: false);
        Prepare(instance);
        instance.ResetLocal();
        mPrefabState = EPrefabLiveState.Use;
        mCurLifeTimer = 0;

        call?.Invoke(instance);
        // The callback may itself return the instance, as HeldSound does when it was stopped
        // before its sound arrived; starting playback then would leave a parked node playing.
        if (!IsIdle && instance.IsAlive())
            OnUsed();
    }

    public void ReturnPrefab(Node hiddenRoot)
    {
        OnReturned();
        mPrefabState = EPrefabLiveState.NoUse;
        mPrefab!.SetParent(hiddenRoot, keepWorld: false);
        mPrefab.LocalPosition = Vector3.Zero;
    }

    protected virtual void OnAdopted(Node instance) { }

    protected virtual void Prepare(Node instance) { }

    protected virtual void OnUsed() { }

    protected virtual void OnReturned() { }
}

internal class PrefabItem : PrefabBase
{
    protected override void Prepare(Node instance) => instance.GetOrAdd<SetRenderSortOrder>();
}

/// <summary>
/// Derives from PrefabItem so that effects get the sort-order component in Prepare too.
/// </summary>
internal sealed class PrefabEffect : PrefabItem
{
    private LParticleAutoReturn? mLPAR;

    protected override void OnAdopted(Node instance) => mLPAR = instance.GetOrAdd<LParticleAutoReturn>();

    protected override void OnUsed() => mLPAR?.Play();

    protected override void OnReturned() => mLPAR?.Stop();
}

internal sealed class PrefabSound : PrefabBase
{
    private LSoundClip? mLSoundClip;

    protected override void OnAdopted(Node instance) => mLSoundClip = instance.GetOrAdd<LSoundClip>();

    protected override void OnUsed() => mLSoundClip?.PlaySound();

    protected override void OnReturned() => mLSoundClip?.StopSound();
}
