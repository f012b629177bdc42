namespace Veltrane.Game.UI;

/// <summary>An effect that plays its first clip, and goes back to its pool when that is over.</summary>
public sealed class LAutoAnimation : Component
{
    public void PlayAni() => Node.Require<ClipPlayer>().Play();

    protected override void OnUpdate()
    {
        if (Get<ClipPlayer>() is not { IsPlaying: true })
            PoolManager.Instance.RetrunPrefab(Node);
    }
}
